using static Rules.Enums;

namespace Backend;

/// <summary>The two endless tracks: for days played and for account levels.</summary>
static class MilestoneFunctions
{
    [ServerFunction, EarnedReward]
    static Claims CollectDailyMilestones(Player player, DailyMilestonesCall request) =>
        Collect(
            player,
            request.Attempts,
            "DailyMilestone",
            player.Records.Object(UserDataType.DailyGiftData).Int("DayStreak"),
            TuningStats.Daily_Milestones_Requirements,
            EndlessTrack.DailyReward
        );

    [ServerFunction, EarnedReward]
    static Claims CollectXpMilestones(Player player, XpMilestonesCall request) =>
        Collect(player, request.Attempts, "XpMilestone", player.XpLevel, TuningStats.Xp_Milestones_Requirements, EndlessTrack.XpReward);

    static Claims Collect(
        Player player,
        int attempts,
        string track,
        int reached,
        TuningStats requirements,
        Func<TuningTable, int, Reward> reward
    )
    {
        var gifts = player.Records.Object(UserDataType.DailyGiftData);
        for (var i = 0; i < attempts; i++)
        {
            var collected = gifts.Int(track);
            if (reached < EndlessTrack.Requirement(player.Tuning, requirements, collected))
                throw new Refusal("This milestone is not reached yet.");
            player.Pay(reward(player.Tuning, collected));
            gifts[track] = collected + 1;
        }
        return player.Claims;
    }
}
