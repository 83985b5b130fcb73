using System.Text.Json;
using System.Text.Json.Nodes;
using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>The week of the player's guild: its rivals, their attacks, and the end. Nothing is computed for a player below its level.</summary>
sealed class SmashEvent : GuildEvent
{
    const string OpenKind = "smash open",
        BestKind = "smash best";

    const double StepsPerDay = 24 * 60 / GuildClock.StepMinutes,
        RivalAttacksPerDay = 12,
        RepairsPerDay = 10,
        BundlesPerDay = 0.3;

    const int BossAttacksShown = 20;

    /// <summary>An event that an account has entered and has not been paid for yet.</summary>
    sealed record Open(int Week, string GuildId);

    sealed record Best(int Place, int Points);

    public static bool IsOn(Player player) => !GuildRules.IsBossWeek(player.Week) && GuildClock.IsEventOn(player);

    static bool IsUnlocked(Player player) => Unlocks.IsOpen(player, Unlock.Charms);

    static bool IsLate(Player player, GuildInfo guild) =>
        new SmashRules(player.Tuning).IsJoinDateCheckOn
        && Guilds.JoinDate(player, guild, player.World.Me) > GuildClock.EventStart(player, player.Week);

    /// <summary>The running event of a guild in which the player takes part.</summary>
    public static SmashClub? Running(Player player, GuildInfo guild) =>
        IsOn(player) && IsUnlocked(player) && !IsLate(player, guild) ? SmashClub.Load(player.World, player.Week, guild.Id) : null;

    public override void Advance(Player player, GuildInfo guild)
    {
        if (!IsUnlocked(player))
            return;
        var world = player.World;
        if (
            !IsOn(player)
            || IsLate(player, guild)
            || (SmashClub.Load(world, player.Week, guild.Id) ?? Enrol(player, guild)) is not { } club
        )
            return;
        if (world.Store.Get<Open>(OpenKind, player.Id) != new Open(player.Week, guild.Id))
            world.Store.Set(OpenKind, player.Id, new Open(player.Week, guild.Id));
        // An account's days bring points when it claims them; a generated player, who has no list, gets them at once.
        if (club.Claimed.TryAdd(player.Id, []) | Defend(player, guild.Id, club, player.Week))
            club.Save(world, player.Week, guild.Id);
    }

    /// <summary>Matches a guild with four of those that have about as much playing time behind them.</summary>
    static SmashClub? Enrol(Player player, GuildInfo guild)
    {
        var (world, week) = (player.World, player.Week);
        var members = world.MembersOf(guild.Id);
        if (!SmashWeek.IsQualified(world, guild, members.Count, members.Count(static who => who.HasUnlocked(XpUnlockType.Charms)), week))
            return null;
        var (own, luck) = (Strength(guild.Id), world.Luck.About("smash rivals").About(guild.Id).About(week));
        var rivals = SmashWeek
            .Of(world, week)
            .Ranking.Select(static entry => entry.GuildId)
            .Where(id => id != guild.Id)
            .OrderBy(id => Math.Abs(Strength(id) - own))
            .Take(2 * SmashRules.Rivals)
            .OrderBy(id => luck.About(id).Share)
            .Take(SmashRules.Rivals)
            .ToList();
        if (!world.Store.All<Open>(OpenKind).ContainsValue(new(week - 4, guild.Id)))
            world.Store.Remove(SmashClub.Kind(week - 4), guild.Id);
        return rivals.Count > 0 ? new() { Rivals = rivals } : null;

        double Strength(string id) =>
            world.MembersOf(id).Where(static who => who.HasUnlocked(XpUnlockType.Charms)).Sum(static who => (who as Resident)?.Pace ?? 1);
    }

    /// <summary>Plays the rivals' attacks and the guildmates' repairs and purchases up to now. False: there were none.</summary>
    static bool Defend(Player player, string guildId, SmashClub club, int week)
    {
        var (world, changed) = (player.World, false);
        var start = GuildClock.EventStart(player, week);
        foreach (var (at, luck) in GuildClock.Steps(player, guildId, "smash", start).Where(step => step.At < GameCalendar.EndOfWeek(week)))
        {
            if (luck.About("repair").Chance(RepairsPerDay / StepsPerDay))
            {
                // A guildmate's win puts up a shield.
                var repaired = luck.About("repaired").Below(SmashRules.Locations);
                club.Shields[repaired] = Math.Max(club.Shields[repaired], SmashRules.STARTING_SHIELDS);
                changed = true;
            }
            if (luck.About("bundle").Chance(BundlesPerDay / StepsPerDay) && Anyone(guildId, at, luck.About("buyer")) is Resident buyer)
            {
                club.Bundles.Raise(buyer.Id, 1);
                changed = true;
            }
            if (
                !luck.Chance(RivalAttacksPerDay / StepsPerDay)
                || Anyone(luck.About("rival").Pick(club.Rivals), at, luck.About("attacker")) is not Resident attacker
            )
                continue;
            var location = luck.About("location").Below(SmashRules.Locations);
            var (isWin, shields, points) = (luck.About("wins").Chance(0.5), club.Shields[location], 0);
            if (isWin && shields > 0)
                club.Shields[location]--;
            else if (isWin && Anyone(guildId, at, luck.About("victim")) is { } victim && HasPoints(victim))
                (points, club.Lost[victim.Id]) = (-1, club.Lost.GetValueOrDefault(victim.Id) + 1);
            club.Log.Add(
                new(
                    at,
                    Raider: null,
                    new(attacker.Id, attacker.Name, attacker.Avatar),
                    (ClubSmashLocation)location,
                    (ColorType)luck.About("defenders").Below(SmashRules.Factions),
                    (ColorType)luck.About("attackers").Below(SmashRules.Factions),
                    isWin,
                    shields,
                    isWin && shields > 0 ? false : null,
                    points
                )
            );
            changed = true;
        }
        return changed;

        // An account can only lose points that it has won itself, and never the last one: without a point it has not taken part.
        bool HasPoints(Profile who) =>
            who is Resident || club.Log.Sum(raid => raid.Raider == who.Id ? raid.Points : 0) > club.Lost.GetValueOrDefault(who.Id) + 1;

        Profile? Anyone(string of, DateTime at, Luck luck) =>
            world.At(at).MembersOf(of).FindAll(static who => who.HasUnlocked(XpUnlockType.Charms)) is { Count: > 0 } members
                ? luck.Pick(members)
                : null;
    }

    // ---------- the end ----------

    /// <summary>
    /// Once the event is over: fixes the guild's result, mails what the player left unclaimed and the rivals' reward, and owes them the season's.
    /// They may have left the guild.
    /// </summary>
    public static void Close(Player player)
    {
        if (player.World.Store.Get<Open>(OpenKind, player.Id) is not var (week, guildId) || week >= player.Week)
            return;
        var (world, rules, lastDay) = (player.World, new SmashRules(player.Tuning), GameCalendar.Day(GameCalendar.EndOfWeek(week)) - 1);
        var local = player.Records.Get(ClubSmashLocal.Key).On(lastDay, rules); // until the first claim of an event it is of an older one
        world.Store.Remove(OpenKind, player.Id);
        if (
            player.Purchases.CountOf(PurchaseType.ClubSmashPass, week) > 0
            && SmashWeek.Days(world) - local.CollectionSmashPassDays is > 0 and var left
        )
            Mail.Send(player, "club_smash_title", "smash_pass_mail_msg", rules.PassDays(left));
        if (SmashClub.Load(world, week, guildId) is not { } club)
            return;
        if (club.Final is null)
        {
            Defend(player, guildId, club, week);
            club.Save(world, week, guildId);
            var all = SmashWeek.Of(world, week);
            if (all[guildId] is not { } entry)
                return;
            (club.Final, club.FinalBoards) = (DataOf(world, all, entry, club), entry.Boards);
            club.Save(world, week, guildId);
            var best = world.Store.All<Best>(BestKind);
            foreach (var one in all.Ranking.Where(one => !best.TryGetValue(one.GuildId, out var old) || one.Place < old.Place))
                world.Store.Set(BestKind, one.GuildId, new Best(one.Place, one.Boards.TotalPoints));
        }

        var (results, boards) = (club.Final.SeasonResults, club.FinalBoards!);
        foreach (var (day, place) in results.GuildDailyPositions.Index())
            if (!club.Claimed[player.Id].Contains(day) && boards.GetSmashBossDmgPosition(day, player.Id) is >= 0 and var rank)
            {
                player.Counters[MivvoStats.ClubSmashTotalEarnPoints] += rules.DayPoints(rank, place, day);
                Mail.Send(
                    player,
                    new Letter("club_smash_title", "smash_day_mail_msg", rules.GetSmashDailyRewards(rules.GetClubBracketTier(place)))
                    {
                        ExtraData = $"{day + 1}",
                    }
                );
            }
        GuildSeasons.MailMilestones(
            player,
            [
                .. SmashRules.Ready(rules.Milestones(isLocal: true), local.MilestoneLocal, boards.Earned(player.Id)),
                .. SmashRules.Ready(rules.Milestones(isLocal: false), local.MilestoneBoss, boards.Earned(null)),
                .. SmashRules.Ready(rules.Perks, local.CollectionPerkTickets, boards.Earned(null)),
                .. club
                    .Bundles.Where(bundle => bundle.Key != player.Id)
                    .Select(bundle => rules.Gifts(bundle.Value - local.BundleMailCollections.GetValueOrDefault(bundle.Key))),
            ]
        );
        if (boards.Earned(player.Id) <= 0)
            return;
        if (rules.RivalRewards(results.LocalRivalsPosition) is { Count: > 0 } prize)
            Mail.Send(
                player,
                new Letter("club_smash_title", "smash_rivals_mail_msg", prize) { ExtraData = $"{results.LocalRivalsPosition + 1}" }
            );
        RecordRanks(player, week, boards);
        var bracket = rules.GetClubBracketTier(results.FinalPosition!.Value);
        GuildSeasons.Owe(
            player,
            MivvoStats.ClubSmashFinaleCollection,
            week,
            [
                .. rules.GetClubSeasonRewards(bracket),
                .. rules.GetIndividualReward(bracket, SmashRules.GetPlayerBracketTier(boards.GetPlayerPosition(player.Id))),
            ]
        );
    }

    /// <summary>The player's places among all players, for the hall of fame.</summary>
    static void RecordRanks(Player player, int week, SmashLeaderboards own)
    {
        var all = SmashWeek.Of(player.World, week).Ranking.ConvertAll(static entry => entry.Boards);
        var (points, damage) = (own.SmashPoints[player.Id], own.SmashBossDamage.GetValueOrDefault(player.Id)?.Sum() ?? 0);
        var place = all.Sum(boards => boards.SmashPoints.Values.Count(other => other > points));
        BestRanks.Record(player, HofEvents.SmashPoints, week, place, points);
        if (damage == 0)
            return;
        place = all.Sum(boards => boards.SmashBossDamage.Values.Count(other => other.Sum() > damage));
        BestRanks.Record(player, HofEvents.SmashBoss, week, place, own.Statistic(player.Id, StatisticsType.ClubSmashDamageTotal));
    }

    // ---------- the guild object ----------

    static ClubSmashData DataOf(Population world, SmashWeek all, SmashWeek.Entry own, SmashClub club)
    {
        // A rival that has ended keeps its number, by which the rolls name it.
        List<SmashRival> rivals =
        [
            .. from id in club.Rivals
            let guild = world.FindGuild(id)
            let entry = all[id]
            select new SmashRival(
                id,
                guild?.Name ?? "",
                entry?.Boards.TotalPoints ?? 0,
                entry?.Place ?? all.Ranking.Count,
                guild?.Badge ?? 0,
                guild?.BadgeSec ?? 0,
                guild?.Crest ?? 0
            ),
        ];
        var localPlace = rivals.Count(rival => rival.Position < own.Place);
        return new(all.Week, rivals, new(own.DayPlaces[..all.DaysOver], localPlace, world.Week > all.Week ? own.Place : null));
    }

    public override void Describe(Player player, GuildInfo guild, JsonObject json)
    {
        if (!IsUnlocked(player))
            return;
        if (player.World.Store.Get<Best>(BestKind, guild.Id) is { } best)
            (json[SmashKeys.BestPosition], json[SmashKeys.BestPoints]) = ($"{best.Place}", $"{best.Points}");
        if (SmashWeek.Of(player.World, SmashWeek.ShownWeek(player.World)) is not { } all || all[guild.Id] is not { } entry)
            return;
        json[SmashKeys.TotalPoints] = $"{StatisticsRules.FormatWeekly(all.Week, Math.Max(0, entry.Boards.TotalPoints))}";
        json[SmashKeys.Position] = $"{entry.Place}";
        json[SmashKeys.TotalDamage] = $"{entry.Boards.Damage(null)}";
    }

    public override void DescribeOwn(Player player, GuildInfo guild, JsonObject json)
    {
        var world = player.World;
        if (GuildRules.IsBossWeek(player.Week) && IsUnlocked(player))
        {
            if (SmashClub.Load(world, player.Week - 1, guild.Id) is not { Final: { } final } last)
                return;
            json[ClubSmashData.Key] = JsonSerializer.Serialize(final);
            json[SmashLeaderboards.Key] = JsonSerializer.Serialize(last.FinalBoards);
            json[SmashKeys.Position] = $"{final.SeasonResults.FinalPosition}";
        }
        if (Running(player, guild) is not { } club)
            return;
        var all = SmashWeek.Of(world, player.Week);
        var entry = all[guild.Id]!;
        json[ClubSmashData.Key] = JsonSerializer.Serialize(DataOf(world, all, entry, club));
        json[SmashLeaderboards.Key] = JsonSerializer.Serialize(entry.Boards);
        json[SmashKeys.BossAttacks] = $"{entry.BossAttacks.Count}";
        if (all.DaysOver < entry.DayPlaces.Count)
            json[SmashKeys.GetSmashBossKey(all.DaysOver)] = $"{entry.DayPlaces[^1]}";
        json[SmashPayload.Key] = JsonSerializer.Serialize(
            new SmashPayload(
                [.. entry.BossAttacks.OrderBy(static attack => attack.Time).TakeLast(BossAttacksShown).Reverse()],
                club.Log.FindAll(raid => raid.Raider is null || raid.Raider == player.Id),
                club.Shields,
                club.Bundles.Where(bundle => bundle.Key != player.Id).ToDictionary()
            )
        );
    }
}
