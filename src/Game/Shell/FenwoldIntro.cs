using System.Collections;

namespace Game;

/// <summary>
/// The title with its bar. In the loading scene it flies in while the game is made ready; a second one in the game itself begins
/// where that one ended, and clears the view.
/// </summary>
public sealed partial class FenwoldIntro : Component
{
    const string FIRST_LOAD = "TitleIntroSeen";

    /// <summary>The opening is due.</summary>
    public static bool Intro { get; set; }
    public static int SceneToLoad { get; set; } = (int)Boot.Scenes.Restaurant;

    Widget fader = null!, bg = null!;
    Node loadingBar = null!;

    protected override void Start() => StartRoutine(Intro ? Open() : Close());

    IEnumerator Open()
    {
        loadingBar.Scale = new(0, 1);
        var scene = Scenes.Prepare(SceneToLoad);
        yield return loadingBar.ScaleTo(new System.Numerics.Vector2(0.8f, 1), 0.3f).Wait();
        while (scene.Progress < 0.9f) yield return null;
        Intro = false;
        scene.Activate = true;
    }

    IEnumerator Close()
    {
        loadingBar.Scale = new(0.8f, 1);
        loadingBar.ScaleTo(new System.Numerics.Vector2(1, 1), 0.2f).Ease(Ease.InQuint);
        yield return fader.AlphaTo(0, 0.35f).Wait();
        Node.Destroy();
    }

    protected override void OnDestroy() => Clear();

    [Reset] public static void Clear() => (SceneToLoad, Intro) = ((int)Boot.Scenes.Restaurant, false);
}
