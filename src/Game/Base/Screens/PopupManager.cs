namespace Game;

/// <summary>
/// Turns states into screens: when one is entered, the method that announced itself with <see cref="ScreenAttribute"/> opens its
/// screen. A screen leaves its state with <see cref="PopupHelper.LeaveTo"/>.
/// </summary>
public sealed class PopupManager : Component
{
    const float LongestEmptyState = 1;

    static Ref<Node> battleNest;
    float emptyFor;

    /// <summary>Battles lie below all screens.</summary>
    public static Node? BattleNest
    {
        get => battleNest.Value;
        set => battleNest = value;
    }

    protected override void Awake() => Listen(Events.On_StateEntered, Screens.Launch);

    protected override void Update()
    {
        Screens.WatchTop();
        KeepStateFilled();
    }

    /// <summary>A state whose screen is gone would lock the game: the lobby takes no taps outside its own state.</summary>
    void KeepStateFilled()
    {
        var isEmpty =
            StateManager.ScreenState is not (ScreenState.MainLobby or ScreenState.Loading)
            && PopupHelper.PopupNest is { Children.Count: 0 }
            && BattleNest is { Children.Count: 0 }
            && GeneralManager.IsGucci;
        emptyFor = isEmpty ? emptyFor + Time.RealDelta : 0;
        if (emptyFor < LongestEmptyState)
            return;
        Core.LogError("The state {0} has no screen. Going back to the lobby.", StateManager.ScreenState);
        StateManager.GoTo(ScreenState.MainLobby);
    }
}
