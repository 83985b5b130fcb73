namespace Game;

/// <summary>The game itself: lobby, screens, and what lies over them.</summary>
public sealed class GameScene : Component
{
    [Layout("Scenes/Restaurant")]
    static Node Build(GameScene scene) =>
        new(
            "restaurant",
            Layouts.Build("Prefabs/HeroWidgets"),
            Layouts.Build("UI/MainScreen"),
            Layouts.Build("UI/Buffer"),
            Layouts.Build("Scenes/TitleIntro")
        );
}
