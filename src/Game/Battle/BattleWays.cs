namespace Game.Battle;

/// <summary>
/// On a static method that leads back to the start of a mode's fights: <c>[BattleRetry(BattleMode.Campaign)] static ScreenState Retry()</c>.
/// It prepares its screens and says where the player goes.
/// </summary>
public sealed class BattleRetryAttribute(params BattleMode[] modes) : AnnouncementAttribute
{
    public IReadOnlyCollection<BattleMode> Modes => modes;
}

/// <summary>
/// On a static method that takes the player on from the results of a mode: <c>[BattleReturn(BattleMode.Campaign)] static ScreenState Return(bool won)</c>.
/// It brings its screens back and says where the player is then. After a lost fight that may be repeated it leads to the team.
/// </summary>
public sealed class BattleReturnAttribute(params BattleMode[] modes) : AnnouncementAttribute
{
    public IReadOnlyCollection<BattleMode> Modes => modes;
}

/// <summary>On a static method that closes a feature's screens behind the battle, when the player goes straight to the lobby.</summary>
public sealed class BattleQuitAttribute : AnnouncementAttribute;

/// <summary>Where the player comes out of a battle. Each feature knows its own way.</summary>
public static class BattleWays
{
    static readonly Lazy<List<(BattleRetryAttribute Mark, Func<ScreenState> Call)>> retries = new(
        Announced.Find<BattleRetryAttribute, Func<ScreenState>>
    );
    static readonly Lazy<List<(BattleReturnAttribute Mark, Func<bool, ScreenState> Call)>> returns = new(
        Announced.Find<BattleReturnAttribute, Func<bool, ScreenState>>
    );
    static readonly Lazy<List<(BattleQuitAttribute Mark, Action Call)>> quits = new(Announced.Find<BattleQuitAttribute, Action>);

    public static void CloseBehind()
    {
        foreach (var (_, close) in quits.Value)
            close();
    }

    /// <summary>Straight to the lobby, whatever screens lie behind the battle.</summary>
    public static void GoHome()
    {
        CloseBehind();
        BattleManager.Instance?.Leave(ScreenState.MainLobby);
    }

    /// <summary>Where the mode leads after its results; to the lobby where it does not say.</summary>
    public static void GoOn(bool isVictorious)
    {
        if (returns.Value.Find(found => found.Mark.Modes.Contains(BattleManager.BattleMode)).Call is { } way)
            BattleManager.Instance?.Leave(way(isVictorious));
        else
            GoHome();
    }

    /// <summary>Back to the choice of the team; to the lobby where the mode has no such way.</summary>
    public static void Retry()
    {
        var mode = BattleManager.BattleMode == BattleMode.Training ? BattleManager.TrainingMode : BattleManager.BattleMode;
        var way = retries.Value.Find(found => found.Mark.Modes.Contains(mode)).Call;
        if (way is null)
            Core.Log("MODE NOT HOOKED UP? {0} // {1}", mode, BattleManager.BattleMode);
        BattleManager.Instance?.Leave(way?.Invoke() ?? ScreenState.MainLobby);
    }
}
