namespace Game;

/// <summary>
/// On the static method that opens the screen of a state, or brings the open one back:
/// <c>[Screen(ScreenState.Heroes)] static void Launch(object? pass)</c>. The pass is what <see cref="StateManager.GoTo"/> was given.
/// A state without such a method is a screen that does not exist yet: nobody can go there, and its button is grey.
/// </summary>
public sealed class ScreenAttribute(ScreenState state) : AnnouncementAttribute
{
    public ScreenState State { get; } = state;
}

public static class Screens
{
    static readonly Lazy<Dictionary<ScreenState, Action<object?>>> all = new(() =>
        Announced.Find<ScreenAttribute, Action<object?>>().ToDictionary(found => found.Mark.State, found => found.Call)
    );

    /// <summary>The states whose screens exist.</summary>
    public static IReadOnlyCollection<ScreenState> All => all.Value.Keys;

    public static bool IsBuilt(ScreenState state) =>
        state switch
        {
            ScreenState.MainLobby => true,
            ScreenState.Mail => Layouts.Exists("UI/MailScreen"), // opened by name, because nobody else has to hear of it
            _ => !Events.HasScreen(state) || all.Value.ContainsKey(state),
        };

    public static void Open(ScreenState state, object? pass)
    {
        if (all.Value.TryGetValue(state, out var open))
            open(pass);
    }
}
