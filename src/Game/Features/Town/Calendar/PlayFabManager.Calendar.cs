/*
 * Sends the claims for daily rewards and both milestone tracks, each with the current day streak;
 * milestones also pass on attempts.
 */
namespace Game;

// The login calendar and the two endless tracks.
public static partial class PlayFabManager
{
    public static void CollectDailyRewards() => Send(new DailyGiftCall(UserData.Daily.DayStreak));

    public static void CollectDailyMilestone(int attempts) => Send(new DailyMilestonesCall(attempts, UserData.Daily.DayStreak));

    public static void CollectXpMilestone(int attempts) => Send(new XpMilestonesCall(attempts, UserData.Daily.DayStreak));
}
