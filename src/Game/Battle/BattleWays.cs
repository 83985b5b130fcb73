using static Rules.Enums;

namespace Game;

/// <summary>
/// On a static method that leads back to the start of a mode's fights: <c>[BattleRetry(BattleMode.Campaign)] static ScreenState Retry()</c>.
/// It prepares its screens and says where the player goes.
/// </summary>
public sealed class BattleRetryAttribute(params BattleMode[] modes) : AnnouncementAttribute
{
    public IReadOnlyCollection<BattleMode> Modes => modes;
}

/// <summary>On a static method that closes a feature's screens behind the battle, when the player goes straight to the lobby.</summary>
public sealed class BattleQuitAttribute : AnnouncementAttribute;

/// <summary>Where the player comes out of a battle. Each feature knows its own way.</summary>
public static class BattleWays
{
    static readonly Lazy<List<(BattleRetryAttribute Mark, Func<ScreenState> Call)>> retries = new(Announced.Find<BattleRetryAttribute, Func<ScreenState>>);
    static readonly Lazy<List<(BattleQuitAttribute Mark, Action Call)>> quits = new(Announced.Find<BattleQuitAttribute, Action>);

    public static void CloseBehind() { foreach (var (_, close) in quits.Value) close(); }

    /// <summary>Back to the choice of the team; to the lobby where the mode has no such way.</summary>
    public static void Retry()
    {
        var mode = BattleManager.BattleMode == BattleMode.Training ? BattleManager.TrainingMode : BattleManager.BattleMode;
        var way = retries.Value.Find(found => found.Mark.Modes.Contains(mode)).Call;
        if (way is null) Core.Log("MODE NOT HOOKED UP? {0} // {1}", mode, BattleManager.BattleMode);
        BattleManager.Instance?.Leave(way?.Invoke() ?? ScreenState.MainLobby);
    }
}
