using static Rules.Enums;

namespace Backend;

/// <summary>The two endless tracks: for days played and for account levels.</summary>
static class MilestoneFunctions
{
    public sealed record MilestoneRequest(int Attempts);

    [ServerFunction("COLLECT_ACTION", "dailyMilestone")]
    static Claims CollectDailyMilestones(Player player, MilestoneRequest request) =>
        Collect(
            player,
            request,
            "DailyMilestone",
            player.Records.Object(UserDataType.DailyGiftData).Int("DayStreak"),
            TuningStats.Daily_Milestones_Requirements,
            EndlessTrack.DailyReward
        );

    [ServerFunction("COLLECT_ACTION", "xpMilestone")]
    static Claims CollectXpMilestones(Player player, MilestoneRequest request) =>
        Collect(player, request, "XpMilestone", player.XpLevel, TuningStats.Xp_Milestones_Requirements, EndlessTrack.XpReward);

    static Claims Collect(
        Player player,
        MilestoneRequest request,
        string track,
        int reached,
        TuningStats requirements,
        Func<TuningTable, int, Reward> reward
    )
    {
        var gifts = player.Records.Object(UserDataType.DailyGiftData);
        for (var i = 0; i < request.Attempts; i++)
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
