namespace Game;

// Ship Breaker. The shots and claims are paid already: these calls report them.
public static partial class PlayFabManager
{
    /// <param name="attempts">As in <see cref="BattleshipAttemptsCall.AttemptList"/>.</param>
    public static void BattleshipSendAttempts(List<int> attempts) => Send(new BattleshipAttemptsCall([.. attempts]));

    public static void BattleshipCollectMilestones(int attempts) => Send(new BattleshipMilestonesCall(attempts));

    public static void CollectBattleshipDaily() => Send(new BattleshipDailyCall());
}
