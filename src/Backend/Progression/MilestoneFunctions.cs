using static Rules.Enums;

namespace Backend;

/// <summary>The two endless tracks: for days played and for account levels.</summary>
static class MilestoneFunctions
{
    [ServerFunction, EarnedReward]
    static Claims CollectDailyMilestones(Player player, DailyMilestonesCall request)
    {
        var gifts = player.Records.Get(DailyGiftRecord.Key);
        for (var i = 0; i < request.Attempts; i++)
            Pay(player, gifts.DailyMilestone++, gifts.DayStreak, TuningStats.Daily_Milestones_Requirements, EndlessTrack.DailyReward);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectXpMilestones(Player player, XpMilestonesCall request)
    {
        var gifts = player.Records.Get(DailyGiftRecord.Key);
        for (var i = 0; i < request.Attempts; i++)
            Pay(player, gifts.XpMilestone++, player.XpLevel, TuningStats.Xp_Milestones_Requirements, EndlessTrack.XpReward);
        return player.Claims;
    }

    static void Pay(Player player, int milestone, int reached, TuningStats requirements, Func<TuningDB, int, Reward> reward)
    {
        if (reached < EndlessTrack.Requirement(player.Tuning, requirements, milestone))
            throw new Refusal("This milestone is not reached yet.");
        player.Pay(reward(player.Tuning, milestone));
    }
}
