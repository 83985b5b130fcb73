namespace Game;

/// <summary>
/// On the static method that opens the screen of a state, or brings the open one back:
/// <c>[Screen(ScreenState.Heroes)] static void Launch(object? pass)</c>. The pass is what <see cref="StateManager.GoTo"/> was given.
/// </summary>
public sealed class ScreenAttribute(ScreenState state) : AnnouncementAttribute
{
    public ScreenState State { get; } = state;
}

/// <summary>Opens screens, and knows which are open.</summary>
public static class Screens
{
    static readonly Lazy<Dictionary<ScreenState, Action<object?>>> all = new(() =>
        Announced.Find<ScreenAttribute, Action<object?>>().ToDictionary(found => found.Mark.State, found => found.Call)
    );

    /// <summary>The states that open a screen.</summary>
    public static IReadOnlyCollection<ScreenState> All => all.Value.Keys;

    internal static void Launch(ScreenState state, object? pass) => all.Value.GetValueOrDefault(state)?.Invoke(pass);

    /// <summary>
    /// Opens a screen over all others: <c>Screens.Open&lt;UI_ArtifactUpgradeScreen&gt;(s => s.SelectedArtifact = dragon)</c>.
    /// From this moment on no tap reaches the screens behind it. While one of its class is open, nothing happens and the result is null.
    /// </summary>
    /// <param name="setup">Tells it what to show. Its layout is built afterwards, so it may only set values.</param>
    /// <param name="closed">
    /// Runs when it closes, unless it is a method of a component that is gone by then. A screen that only shows what has changed
    /// overrides <see cref="PopupHelper.OnReturn"/> instead.
    /// </param>
    /// <param name="layout">The name of the layout, for a class that has several.</param>
    public static T? Open<T>(Action<T>? setup = null, Action? closed = null, string? layout = null)
        where T : Component
    {
        if (PopupHelper.PopupNest is not { } nest || Find<T>() is not null)
            return null;
        var path = Layouts.PathOf(typeof(T), layout);
        var root = Layouts.Build(path, screen => setup?.Invoke((T)screen))!;
        if (closed is not null)
            root.Get<PopupHelper>()!
                .RegisterQuitCallback(
                    () =>
                    {
                        if (closed.Target is not Component { Destroyed: true })
                            closed();
                    },
                    destroySelf: true
                );
        return PutOnStage<T>(root, path, nest);
    }

    /// <summary>Shows a layout that is no screen, such as a tooltip or a transition. Without a parent it lies among the screens.</summary>
    public static T? Spawn<T>(Node? parent = null, string? layout = null)
        where T : Component
    {
        var path = Layouts.PathOf(typeof(T), layout);
        return (parent ?? PopupHelper.PopupNest) is { } nest ? PutOnStage<T>(Layouts.Build(path)!, path, nest) : null;
    }

    static T PutOnStage<T>(Node root, string path, Node nest)
        where T : Component
    {
        var screen = root.Get<T>()!;
        PopupHelper.PutOnStage(root, path[(path.LastIndexOf('/') + 1)..], nest);
        return screen;
    }

    /// <summary>The open screen of this class. One that is closing no longer counts.</summary>
    public static T? Find<T>()
        where T : class
    {
        if (PopupHelper.PopupNest is { } nest)
            foreach (var child in nest.Children)
                if (child.Get<T>() is { } screen and not PopupHelper { quitClicked: true })
                    return screen;
        return null;
    }

    /// <summary>Tells each screen whether something lies over it. Runs once a frame.</summary>
    internal static void WatchTop()
    {
        if (PopupHelper.PopupNest is not { } nest)
            return;
        PopupHelper? top = null;
        var isCovered = StateManager.ScreenState == ScreenState.InBattle; // a battle lies over all of them
        for (var i = nest.Children.Count - 1; i >= 0; i--)
        {
            if (nest.Children[i].Get<PopupHelper>() is not { } screen)
                continue;
            if (isCovered || !screen.Node.Active)
                screen.Cover(true);
            else
                (top, isCovered) = (screen, true);
        }
        top?.Cover(false); // last, since it may open or close others
    }

    /// <summary>What lies over all other screens: a screen, a prompt, an announcement or a transition.</summary>
    public static Node? Top
    {
        get
        {
            Node? top = null;
            if (PopupHelper.PopupNest is { } nest)
                foreach (var child in nest.Children)
                    if (child.Active && child.Get<Prompt>() is not { IsWaiting: true } && (top is null || LayerOf(child) >= LayerOf(top)))
                        top = child;
            return top;

            static int LayerOf(Node screen) => screen.Get<Panel>()?.Layer ?? 0;
        }
    }
}
