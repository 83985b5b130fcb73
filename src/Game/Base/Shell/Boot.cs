namespace Game;

/// <summary>The first scene at start and after each relaunch. It creates the managers that all other scenes need.</summary>
public sealed class Boot : Component
{
    /// <summary>Boot, the game itself, the logo that waits for the login, the loading bar.</summary>
    public enum Scenes
    {
        Boot,
        Restaurant,
        Quorvi,
        TitleIntro,
    }

    [Layout("Scenes/Boot")]
    static Node Build(Boot scene) => new("boot");

    protected override void Awake()
    {
        GeneralManager.IsRebooting = false;
        Stage.Root.Add(
            new Node("events").With(new Events()),
            new Node("language").With(new LanguageManager()),
            new Node("sound").With(new SoundManager()),
            new Node("app").With(new GeneralManager(), new AndroidBackButton(), new MivvoServerAssistant())
        );
        GeneralManager.Instance!.LoginWithPlayFab();
        Engine.Scenes.Load((int)Scenes.Quorvi);
    }
}
