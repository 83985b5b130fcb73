using static Rules.Enums;

namespace Backend;

/// <summary>Keys, milestones and guild achievements.</summary>
static class BossRewardFunctions
{
    const int MostTrades = 100_000;

    static Scores RequireEvent(Player player)
    {
        Guilds.Require(player);
        return Hunts.IsEventOn(player) ? new(player) : throw new Refusal("The boss hunt is not running.");
    }

    [ServerFunction, FreeGift]
    static Claims SoloGift(Player player, DailySoloKeysCall _) => Gift(player, isSolo: true);

    [ServerFunction, FreeGift]
    static Claims GuildGift(Player player, DailyGuildKeysCall _) => Gift(player, isSolo: false);

    static Claims Gift(Player player, bool isSolo)
    {
        var scores = RequireEvent(player);
        if (scores.IsUsed(BossKeys.GiftOf(isSolo)))
            return player.Claims;
        scores.Use(BossKeys.GiftOf(isSolo));
        player.Pay(BossKeys.Gift(player.Tuning, isSolo));
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims Welcome(Player player, FirstKeysCall _)
    {
        var scores = RequireEvent(player);
        if (BossKeys.IsWelcomeReady(scores, player.Week))
            player.Pay(BossKeys.TakeWelcome(player.Tuning, scores, player.Week));
        return player.Claims;
    }

    internal static Claims BuyKeys(Player player, int index, int count)
    {
        var scores = RequireEvent(player);
        if (index is < 0 or >= BossKeys.Packages || count is < 1 or > BossKeys.MAX_ATTEMPTS)
            throw new Refusal("There is no such package of keys.");
        var (keys, gems, limit) = BossKeys.Package(player.Tuning, index, count);
        if (limit != DailyKeys.None && (count > 1 || scores.IsUsed(limit)))
            throw new Refusal("This package is sold once a day.");
        player.Charge(Currency.Gems, gems);
        scores.Use(limit);
        player.Pay(keys);
        return player.Claims;
    }

    /// <param name="count">Negative when guild keys are paid.</param>
    internal static Claims TradeKeys(Player player, int count)
    {
        RequireEvent(player);
        if (count is 0 or < -MostTrades or > MostTrades)
            throw new Refusal("This is no number of trades.");
        var (paid, price, keys) = BossKeys.Trade(player.Tuning, count < 0, Math.Abs(count));
        player.Charge(paid, price);
        player.Pay(keys);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims SoloMilestones(Player player, SoloMilestoneCall request) => Milestones(player, isSolo: true, request.Attempts);

    [ServerFunction, EarnedReward]
    static Claims BossMilestones(Player player, BossMilestoneCall request) => Milestones(player, isSolo: false, request.Attempts);

    /// <summary>Milestones belong to the week of the solo record, which a claim just after midnight still has.</summary>
    static Claims Milestones(Player player, bool isSolo, int count)
    {
        var solo = player.Records.Get(SoloBossData.Key);
        var ready = ReadyMilestones(player, Guilds.Of(player), solo, isSolo);
        if (count < 1 || count > ready.Count)
            throw new Refusal("This milestone is not reached yet.");
        solo.Claim(isSolo, count);
        player.Pay(ready.Take(count));
        return player.Claims;
    }

    /// <summary>Reached in the record's week and not claimed.</summary>
    static List<Reward> ReadyMilestones(Player player, GuildInfo? guild, SoloBossData solo, bool isSolo)
    {
        var reached = isSolo ? solo.SoloLevel : 0;
        if (!isSolo && guild is not null && GuildRules.IsBossWeek(solo.WeekID))
        {
            Hunts.Of(player, guild); // the guildmates go on until the week's end
            reached = GuildBoard.ScoreOf(player, guild, solo.WeekID).Kills;
        }
        return
        [
            .. GuildBossRules
                .Milestones(player.Tuning, isSolo)
                .Skip(solo.Claimed(isSolo))
                .TakeWhile(step => step.Needs <= reached)
                .Select(step => step.Reward),
        ];
    }

    /// <summary>
    /// What a player who was there during the hunt could have claimed. Runs before the record is renewed, and before the weekly quests end:
    /// the leviathans that come by mail count for them.
    /// </summary>
    [NewDay(Order = -2)]
    static void MailMilestones(Player player, NewDay day)
    {
        var solo = player.Records.Get(SoloBossData.Key);
        if (solo.WeekID == player.Week)
            return;
        var lastLogin = GameCalendar.StartOfDay(player.Counters[MivvoStats.LastUpdate]);
        var wasThere = GameCalendar.Week(lastLogin) == solo.WeekID && lastLogin >= GuildClock.EventStart(player, solo.WeekID);
        if (!wasThere && solo.SoloLevel == 0)
            return;
        var guild = Hunts.GuildOf(player);
        GuildSeasons.MailMilestones(
            player,
            [.. ReadyMilestones(player, guild, solo, isSolo: true), .. ReadyMilestones(player, guild, solo, isSolo: false)]
        );
    }

    [ServerFunction, EarnedReward]
    static Claims Achievements(Player player, GuildAchievementsCall request)
    {
        var claimed = player.Records.Get(GuildAchievement.Key);
        foreach (var (counter, count) in request.GuildAchievements)
        {
            var achievement =
                GuildAchievement.All.FirstOrDefault(one => one.Counter.ToString() == counter)
                ?? throw new Refusal("There is no such guild achievement.");
            for (var i = 0; i < count; i++)
            {
                var stage = claimed.GetValueOrDefault(achievement.Name);
                if (new Scores(player)[achievement.Counter] < achievement.TargetOf(player.Tuning, stage))
                    throw new Refusal("This guild achievement is not reached yet.");
                claimed[achievement.Name] = stage + 1;
                player.Pay(achievement.RewardOf(player.Tuning, stage));
            }
        }
        return player.Claims;
    }
}
