namespace Game;

// Car Smash. The hits and claims are paid already: these calls report them.
public static partial class PlayFabManager
{
    /// <param name="collectList">The gifts that were taken after the hits.</param>
    public static void CarSmashAttempt(int attempts, List<int> collectList) =>
        Send(new CarSmashAttemptCall(attempts, collectList.Count > 0 ? [.. collectList] : null));

    public static void CarSmashPickCar(int carPick) => Send(new CarSmashPickCarCall(carPick));

    public static void CarSmashCollectMilestone(int attempts) => Send(new CarSmashMilestonesCall(attempts));

    public static void CarSmashCollectFriendsMilestone() => Send(new CarSmashFriendsMilestoneCall());

    public static void CarSmashSendHammers(List<string> ids) => Send(new CarSmashSendHammersCall([.. ids]));

    public static void CarSmashReceiveHammers(List<string> ids) => Send(new CarSmashReceiveHammersCall([.. ids]));

    public static void CollectCarSmashDaily() => Send(new CarSmashDailyCall());
}
