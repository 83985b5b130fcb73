namespace Game;

// Opens screens by name, for scripts and tools.
public sealed partial class GeneralManager
{
    /// <summary>Opens a screen by its name; the callback runs when it closes, or at once when there is none.</summary>
    public static Node? LoadScreen(string screenName, Action? callback = null)
    {
#pragma warning disable RS0030 // by name, for scripts and tools
        var screen = PopupHelper.LoadUIAsset(screenName);
#pragma warning restore RS0030
        if (screen is null)
        {
            Core.LogWarning("There is no screen '{0}'.", screenName);
            callback?.Invoke();
        }
        else if (callback is not null)
            (screen.Get<PopupHelper>() ?? screen.Add<PopupHelper>()).RegisterQuitCallback(callback, true);
        return screen;
    }
}
