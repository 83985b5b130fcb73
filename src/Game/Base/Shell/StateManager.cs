namespace Game;

/// <summary>Which screen the player is on, and where the way back leads.</summary>
public static class StateManager
{
    public static ScreenState ScreenState { get; private set; }
    public static ScreenState PreviousState { get; private set; }

    /// <summary>The screens that have sent the player elsewhere and wait for them, the first one first.</summary>
    static readonly List<ScreenState> senders = [];

    /// <summary>Where the back key leads from a place to which a quest, an event's task or the bag may have sent the player.</summary>
    public static ScreenState WayBack => senders.Count > 0 ? senders[^1] : ScreenState.MainLobby;

    /// <summary>Leaves the present screen and goes to another one.</summary>
    /// <param name="pass">What the other one shows: a level, a hero, a battle mode.</param>
    /// <returns>The player is there now. False: a new day has to begin first.</returns>
    public static bool GoTo(ScreenState state, object? pass = null)
    {
        if (state == ScreenState)
        {
            if (state == ScreenState.HallOfFame)
                Events.Instance?.Launch(state, true, pass);
            else if (state != ScreenState.Loading)
                Core.LogWarning("Already set to: {0}", state);
            return true;
        }
        if (state == ScreenState.Loading)
        {
            Clear();
            return true;
        }

        // A won battle must show its results, even when they come after midnight.
        if (state != ScreenState.Results && MivvoHelper.CheckForDailyReset())
            return false;
        var left = ScreenState;
        SetTo(state);
        if (Events.Instance is not { } events)
            return true;
        events.Launch(left, false, pass);
        if (state == ScreenState.InBattle)
            Screens.Spawn<UI_VantorTransition>();
        events.Launch(state, true, pass);
        return true;
    }

    /// <summary>Sets the state without raising events, for screens that open or close themselves.</summary>
    public static void SetTo(ScreenState state)
    {
        (PreviousState, ScreenState) = (ScreenState, state);
        if (state == ScreenState.MainLobby)
            senders.Clear();
        else if (senders.IndexOf(state) is >= 0 and var place)
            senders.RemoveRange(place, senders.Count - place);
        else if (PreviousState is ScreenState.Quests or ScreenState.Events or ScreenState.Inventory)
            senders.Add(PreviousState);
    }

    [Reset]
    public static void Clear()
    {
        ScreenState = PreviousState = ScreenState.Loading;
        senders.Clear();
    }
}
