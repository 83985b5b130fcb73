using System.Text.Json.Nodes;
using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>A player's part in the running Club Smash, for one call.</summary>
sealed record SmashTurn(Player Player, GuildInfo Guild, SmashClub Club)
{
    /// <summary>Refuses the call unless the event runs and the player's guild takes part. The guild stays as the player last saw it.</summary>
    public static SmashTurn Of(Player player)
    {
        var guild = Guilds.Require(player);
        return new(player, guild, SmashEvent.Running(player, guild) ?? throw new Refusal("This guild is not in a running Club Smash."));
    }

    public SmashRules Rules => new(Player.Tuning);
    public ClubSmashLocal Local => Player.Records.Get(ClubSmashLocal.Key).On(Player.Day, Rules);
    public int Day => Player.Day - GameCalendar.Day(GuildClock.EventStart(Player, Player.Week));
    public bool IsLastDay => Day == SmashWeek.Days(Player.World) - 1;
    public SmashWeek.Entry Standing => SmashWeek.Of(Player.World, Player.Week)[Guild.Id]!;

    public void Save() => Club.Save(Player.World, Player.Week, Guild.Id);

    /// <summary>Counts points that the player has just gained, once they are saved.</summary>
    public void CountPoints(int gained)
    {
        var counters = Player.Counters;
        counters[MivvoStats.ClubSmashTotalEarnPoints] += gained;
        counters.Raise(MivvoStats.Best_SmashPoints, Standing.Boards.SmashPoints.GetValueOrDefault(Player.Id));
    }
}

/// <summary>Tickets, rerolls, all that is claimed, the shop and the guilds' boards.</summary>
static class SmashFunctions
{
    const int BoardRows = 30;

    /// <summary>A faction is asked for only when the player has this many different fighters of it, or no faction has.</summary>
    const int SmallestTeam = 3;

    [Roller(MivvoRolls.ClubSmashRolls, stock: 100)]
    static void DrawRaid(Player player, List<int> queue)
    {
        var teams = player
            .Heroes.DistinctBy(static hero => hero.Name)
            .CountBy(hero => SmashRules.TeamOf(player.Content.Hero(hero.Name)._type))
            .DefaultIfEmpty()
            .ToList();
        var enough = Math.Min(SmallestTeam, teams.Max(static team => team.Value));
        teams.RemoveAll(team => team.Value < enough);
        var random = player.Random;
        queue.Add(
            new ClubSmashRollData(
                random.Next(SmashRules.Rivals),
                (ClubSmashLocation)random.Next(SmashRules.Locations),
                teams[random.Next(teams.Count)].Key,
                (ColorType)random.Next(SmashRules.Factions)
            ).Number
        );
    }

    [Roller(MivvoRolls.SmashBossRolls, stock: 100)]
    static void DrawBoss(Player player, List<int> queue) => queue.Add(player.Random.Next(SmashRules.Factions));

    [NewDay]
    static void BeginDay(Player player, NewDay day)
    {
        PayQuests(player);
        SmashEvent.Close(player);
        // Some levels early, for somebody who unlocks the event today.
        if (player.XpLevel + 10 < GetUnlocksAtLevel(player.Tuning, XpUnlockType.Charms))
            return;
        player.Counters[MivvoStats.ClubSmashDailySmashes] = 0;
        if (SmashEvent.IsOn(player))
            player.Rolls.Renew(MivvoRolls.ClubSmashRolls); // the rolls depend on the fighters that the player owns
    }

    /// <summary>Quests that were done and not claimed on the player's last day.</summary>
    static void PayQuests(Player player)
    {
        var (last, raids) = (player.Counters[MivvoStats.LastUpdate], player.Counters[MivvoStats.ClubSmashDailySmashes]);
        if (raids == 0)
            return;
        var (rules, isLastDay) = (new SmashRules(player.Tuning), GameCalendar.WeekOfDay(last + 1) > GameCalendar.WeekOfDay(last));
        var local = player.Records.Get(ClubSmashLocal.Key).On(last, rules);
        GiftFunctions.PayUnclaimed(player, SmashRules.Ready(rules.Quests(isLastDay), local.CollectionDailyQuests, raids));
    }

    // ---------- tickets and rerolls ----------

    [ServerFunction, FreeGift]
    static Claims CollectTickets(Player player, SmashTicketsCall _)
    {
        var turn = SmashTurn.Of(player);
        if (turn.Local.CollectionDailyTickets >= player.Day)
            return player.Claims;
        player.Grant(Currency.SmashTickets, turn.Rules.DailyTickets(turn.Day));
        turn.Local.CollectionDailyTickets = player.Day;
        return player.Claims;
    }

    [ServerFunction]
    static Claims BuyTickets(Player player, SmashBuyTicketsCall _)
    {
        var turn = SmashTurn.Of(player);
        if (turn.Local.PurchasedSmashTickets >= turn.Rules.MaxTicketPurchases)
            throw new Refusal("Today's tickets are all bought.");
        player.Charge(Currency.Gems, turn.Rules.SmashTicketsPrice(turn.Local.PurchasedSmashTickets++));
        player.Grant(Currency.SmashTickets, turn.Rules.BoughtTickets);
        return player.Claims;
    }

    [ServerFunction]
    static Claims Reroll(Player player, SmashSpinsCall request)
    {
        var local = SmashTurn.Of(player).Local;
        if (request.Attempts < 1 || request.Attempts > local.Refreshies)
            throw new Refusal($"{local.Refreshies} rerolls are left.");
        local.Refreshies -= request.Attempts;
        player.Rolls.Take(MivvoRolls.ClubSmashRolls, request.Attempts);
        return player.Claims;
    }

    [ServerFunction]
    static Claims BuyRerolls(Player player, SmashBuySpinsCall _)
    {
        var turn = SmashTurn.Of(player);
        if (turn.Local.Refreshies > 0)
            throw new Refusal("There are rerolls left.");
        player.Charge(Currency.Gems, turn.Rules.ReSpinsPrice);
        turn.Local.Refreshies = turn.Rules.ReSpinsRefillAmount;
        return player.Claims;
    }

    // ---------- ladders ----------

    [ServerFunction, EarnedReward]
    static Claims Quests(Player player, SmashQuestsCall _)
    {
        var turn = SmashTurn.Of(player);
        var raids = player.Counters[MivvoStats.ClubSmashDailySmashes];
        var ready = SmashRules.Ready(turn.Rules.Quests(turn.IsLastDay), turn.Local.CollectionDailyQuests, raids);
        turn.Local.CollectionDailyQuests += ready.Count;
        player.Pay(ready);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims OwnMilestones(Player player, SmashOwnMilestonesCall request) => Milestones(player, isLocal: true, request.Attempts);

    [ServerFunction, EarnedReward]
    static Claims GuildMilestones(Player player, SmashGuildMilestonesCall request) => Milestones(player, isLocal: false, request.Attempts);

    static Claims Milestones(Player player, bool isLocal, int count)
    {
        var turn = SmashTurn.Of(player);
        Pay(turn, turn.Rules.Milestones(isLocal), turn.Local.MilestonesOf(isLocal), count, isLocal);
        turn.Local.CollectMilestones(isLocal, count);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims Perks(Player player, SmashPerksCall request)
    {
        var turn = SmashTurn.Of(player);
        Pay(turn, turn.Rules.Perks, turn.Local.CollectionPerkTickets, request.Attempts, isLocal: false);
        turn.Local.CollectionPerkTickets += request.Attempts;
        return player.Claims;
    }

    static void Pay(SmashTurn turn, List<SmashStep> ladder, int claimed, int count, bool isLocal)
    {
        var ready = SmashRules.Ready(ladder, claimed, turn.Standing.Boards.Earned(isLocal ? turn.Player.Id : null));
        if (count < 1 || count > ready.Count)
            throw new Refusal($"The points reach {ready.Count} more steps.");
        turn.Player.Pay(ready.Take(count));
    }

    // ---------- results ----------

    [ServerFunction, EarnedReward]
    static Claims DayResult(Player player, SmashDayResultCall request)
    {
        var (turn, day) = (SmashTurn.Of(player), request.Index);
        var own = turn.Standing;
        if (day < 0 || day >= turn.Day || own.Boards.GetSmashBossDmgPosition(day, player.Id) is not (>= 0 and var rank))
            throw new Refusal("There is no result of this day.");
        if (!turn.Local.DailyResultCollections.Contains(day))
        {
            turn.Local.DailyResultCollections.Add(day);
            turn.Club.Claimed[player.Id] = turn.Local.DailyResultCollections;
            turn.Save();
            turn.CountPoints(turn.Rules.DayPoints(rank, own.DayPlaces[day], day));
            player.Pay(turn.Rules.GetSmashDailyRewards(turn.Rules.GetClubBracketTier(own.DayPlaces[day])));
        }
        return Guilds.Tell(player);
    }

    [ServerFunction, EarnedReward]
    static Claims Season(Player player, SmashSeasonCall _)
    {
        Guilds.Advance(player);
        GuildSeasons.Claim(player, MivvoStats.ClubSmashFinaleCollection);
        return player.Claims;
    }

    // ---------- the shop ----------

    [Sells(PurchaseType.ClubSmashPass), Sells(PurchaseType.ClubSmashBundle)]
    static Offer? Sell(Player player, Order order)
    {
        if (Guilds.Of(player) is not { } guild || SmashEvent.Running(player, guild) is not { } club)
            return null;
        var turn = new SmashTurn(player, guild, club);
        return order.Product == PurchaseType.ClubSmashPass
            ? new(turn.Rules.PassBonus) { Index = player.Week, Then = () => _ = turn.Local } // the week in the log entry tells whether the pass is still valid
            : new(turn.Rules.Bundle)
            {
                Index = player.Week,
                Limit = 0,
                Then = () =>
                {
                    club.Bundles.Raise(player.Id, 1);
                    turn.Save();
                },
            };
    }

    [ServerFunction, EarnedReward]
    static Claims PassDays(Player player, SmashPassCall request)
    {
        var turn = SmashTurn.Of(player);
        if (player.Purchases.CountOf(PurchaseType.ClubSmashPass, player.Week) == 0)
            throw new Refusal("This needs the Smash Pass.");
        if (request.Attempts < 1 || request.Attempts > turn.Day + 1 - turn.Local.CollectionSmashPassDays)
            throw new Refusal("So many days of the pass are not due.");
        turn.Local.CollectionSmashPassDays += request.Attempts;
        player.Pay(turn.Rules.PassDays(request.Attempts));
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims Gifts(Player player, SmashGiftsCall request)
    {
        var turn = SmashTurn.Of(player);
        foreach (var (sender, count) in request.AttemptDictRaw)
        {
            var waiting = turn.Club.Bundles.GetValueOrDefault(sender) - turn.Local.BundleMailCollections.GetValueOrDefault(sender);
            if (sender == player.Id || count < 1 || count > waiting)
                throw new Refusal("This guildmate has not sent so many gifts.");
            turn.Local.CollectBundleMail(sender, count);
            player.Pay(turn.Rules.Gifts(count));
        }
        return player.Claims;
    }

    // ---------- the guilds' boards ----------

    [ServerFunction]
    static Claims PointsBoard(Player player, SmashBoardCall _) => Board(player, null);

    [ServerFunction]
    static Claims DamageBoard(Player player, SmashDamageBoardCall request) =>
        request.Index >= 0 && request.Index < SmashWeek.Days(player.World) - 1
            ? Board(player, request.Index)
            : throw new Refusal("There is no boss on this day.");

    /// <summary>The best guilds followed by the player's own, and that one among its rivals. The guild comes along, so that both agree.</summary>
    static Claims Board(Player player, int? day)
    {
        Guilds.Tell(player);
        var (world, own) = (player.World, Guilds.Of(player)?.Id);
        var all = SmashWeek.Of(world, SmashWeek.ShownWeek(world));
        var ranking = day is null ? all.Ranking : all.ByDamage(day.Value);
        var rivals = (own is null ? null : SmashClub.Load(world, all.Week, own)?.Rivals) ?? [];
        var (top, near) = day is null ? (SmashKeys.Global, SmashKeys.Local) : (SmashKeys.GlobalDamage, SmashKeys.LocalDamage);
        player.Claims[top] = Rows(ranking.Index().Where(one => one.Index < BoardRows || one.Item.GuildId == own));
        player.Claims[near] = Rows(ranking.Where(entry => entry.GuildId == own || rivals.Contains(entry.GuildId)).Index());
        return player.Claims;

        JsonArray Rows(IEnumerable<(int Index, SmashWeek.Entry Item)> places) =>
            [
                .. places.Select(one => new JsonObject
                {
                    ["rawGuildData"] = Guilds.Summary(player, world.FindGuild(one.Item.GuildId)!),
                    ["position"] = one.Index,
                    ["score"] = day is null ? one.Item.Boards.TotalPoints : one.Item.Boards.Damage(day),
                }),
            ];
    }
}
