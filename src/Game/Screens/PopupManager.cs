/*
 * Listens to the state events while enabled and opens a screen through Screens.Open when its state
 * is entered. Most states share one kind of handler, which has no pass to give; hero details,
 * level details and battles have events of their own that bring a hero, a level or a mode along.
 * OnDisable takes back what OnEnable has subscribed.
 */
using Game.Progression;

namespace Game;

/// <summary>
/// Turns states into screens: when one is entered, the method that announced itself with <see cref="ScreenAttribute"/> opens its
/// screen. Leaving a state is each screen's own business.
/// </summary>
public sealed class PopupManager : Component
{
    static Ref<Node> battleNest;
    /// <summary>
    /// Each state gets a delegate of its own, so the same one has to be kept here for Leave.
    /// </summary>
    readonly List<(ScreenState state, Action<bool> handler)> followed = [];

    /// <summary>Battles lie below all screens.</summary>
    public static Node? BattleNest
    {
        get => battleNest.Value;
        set => battleNest = value;
    }

    protected override void OnEnable()
    {
        if (Events.Instance is not { } events)
            return;
        foreach (var state in Screens.All)
        {
            // The first three need a pass, which the shared handler cannot give, and are
            // subscribed below instead. The shop gets no handler here.
            if (state is ScreenState.HeroDetails or ScreenState.LevelDetails or ScreenState.InBattle or ScreenState.Shop)
                continue;
            Action<bool> open = on =>
            {
                if (on)
                    Screens.Open(state, null);
            };
            followed.Add((state, open));
            events.Follow(state, open);
        }
        events.UI_On_HeroDetails += OpenHero;
        events.UI_On_LevelDetails += OpenLevel;
        events.On_Battle += OpenBattle;
    }

    protected override void OnDisable()
    {
        if (Events.Instance is { } events)
        {
            foreach (var (state, handler) in followed)
                events.Leave(state, handler);
            events.UI_On_HeroDetails -= OpenHero;
            events.UI_On_LevelDetails -= OpenLevel;
            events.On_Battle -= OpenBattle;
        }
        // Emptied even when Events is gone, so that the next OnEnable does not add to stale
        // handlers.
        followed.Clear();
    }

    static void OpenHero(bool on, HeroData? hero)
    {
        if (on)
            Screens.Open(ScreenState.HeroDetails, hero);
    }

    static void OpenLevel(bool on, LevelData? level)
    {
        if (on)
            Screens.Open(ScreenState.LevelDetails, level);
    }

    static void OpenBattle(bool on, BattleMode mode)
    {
        if (on)
            Screens.Open(ScreenState.InBattle, mode);
    }
}
