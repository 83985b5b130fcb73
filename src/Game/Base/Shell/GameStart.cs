namespace Game;

/// <summary>Begins the game on an empty stage, in a window or without one.</summary>
public static class GameStart
{
    public const string Title = "Lantern Row";

    /// <param name="backend">The link to the backend.</param>
    /// <param name="findDevice">Tells the id that identifies the player's account, the same on every start of this installation.</param>
    public static void Begin(IBackendLink backend, Func<Task<string>> findDevice)
    {
        Layouts.Scan(typeof(GameStart).Assembly);
        GeneralManager.LoadOff();
        DamagedFiles.Watch();
        Texts.Folder = Path.Combine(ContentFolder.Find(), "texts");
        Kit.Translate = static text => LanguageManager.HasKey(text) ? LanguageManager.Get(text) : text;
        PlayFabLogin.FindDevice = findDevice;
        ServerLink.Connect(backend);
        HighRefreshRateManager.Apply();
        Stage.IsBusy = static () => PlayFabController.IsBusy;
        foreach (var scene in Enum.GetValues<Boot.Scenes>())
            Scenes.Register(
                (int)scene,
                () => Layouts.Build($"Scenes/{scene}") ?? throw new InvalidOperationException($"There is no layout Scenes/{scene}.")
            );
        Scenes.Load((int)Boot.Scenes.Boot);
    }
}
