namespace Game;

/// <summary>
/// The title with its bar. In the loading scene it flies in while the game is made ready; a second one, in the game itself, begins
/// where that one ended and clears the view.
/// </summary>
public sealed partial class FenwoldIntro : Component
{
    const string SEEN = "TitleSeen";
    const float Prepared = 0.37f,
        Loaded = 0.8f;

    Widget fader = null!,
        bg = null!;
    Node[] heroes = [];
    Node barNode = null!;
    TitleSign sign = null!;
    Bar bar = null!;
    Sprite lamp = null!;
    Particles air = null!;

    /// <summary>The intro should play.</summary>
    public static bool Intro { get; set; }
    public static int SceneToLoad { get; set; } = (int)Boot.Scenes.Restaurant;

    protected override void Awake() => ShowProgress(Intro ? 0 : Loaded);

    protected override void Start()
    {
        air.Emit(40);
        StartRoutine(Intro ? Open() : Close());
    }

    void ShowProgress(float share)
    {
        bar.Set(share);
        lamp.Node.X = (share - 0.5f) * (BarWidth - 12);
    }

    Tween RunTo(float share, float seconds, Curve curve) =>
        Tweens.Value(bar, bar.Value, share, seconds, ShowProgress).Ease(curve).RealTime();

    IEnumerator Open()
    {
        // Only the first start of an installation takes its time: later starts skip the pause.
        var isFirst = !Settings.Has(SEEN);
        Settings.SetInteger(SEEN, 1);

        SoundManager.FastShoosh(false);
        bg.ColourTo(Colour.Grey(0), 0.15f).From().Ease(Ease.OutQuart);
        Core.PunchMeSoft(sign);
        RunTo(Prepared, 0.3f, Ease.InOutQuad);
        SoundManager.PlayPitchedSfx(Enums.SFX.HeroLevelButton, 1, 0.85f);
        foreach (var hero in heroes)
            hero.Scale = Vector2.Zero;
        var scene = Scenes.Prepare(SceneToLoad);
        for (var i = 0; i < heroes.Length; i++)
        {
            var hero = heroes[i];
            hero.ScaleTo(1, 0.25f)
                .Ease(Ease.BackOut(1.6f))
                .OnComplete(() => hero.ScaleTo(new Vector2(0.99f, 1.025f), 0.7f).Ease(Ease.InOutSine).Loop(yoyo: true)); // then an idle pulse
            Core.SlideMe(hero, -60, 0.25f);
            foreach (var sprite in hero.FindAll<Sprite>())
                Core.GlowMe(sprite, 0.4f, 3);
            yield return Wait.Seconds(isFirst ? 0.1f : 0.03f);
        }
        if (isFirst)
            yield return Wait.Seconds(1);
        for (; scene.Progress < 0.9f; ShowProgress(Math.Max(bar.Value, Prepared + (Loaded - Prepared) * scene.Progress)))
            yield return null;
        yield return RunTo(Loaded, 0.1f, Ease.OutQuart).Wait();
        scene.Activate = true;
    }

    IEnumerator Close()
    {
        // The lobby behind it lays itself out, and the last of its pictures arrive. A slow disk is no reason to wait for ever.
        var end = Time.RealNow + 1;
        do yield return null;
        while (Pictures.OnTheirWay > 0 && Time.RealNow < end);
        RunTo(1, 0.2f, Ease.InQuint);
        barNode.Get<Widget>()!.AlphaTo(0, 0.15f).Delay(0.15f).RealTime();
        SoundManager.Flip();
        for (var i = 0; i < heroes.Length; i++)
        {
            Tweens.Kill(heroes[i]);
            heroes[i].ScaleTo(0, 0.2f).Delay(i * 0.02f).Ease(Ease.InQuint).RealTime();
        }
        sign.Node.ScaleTo(0, 0.25f).Delay(0.1f).Ease(Ease.InQuint).RealTime();
        var gone = fader.AlphaTo(0, 0.35f).Ease(Ease.InExpo).RealTime();
        // Taps are accepted at once, before the intro has cleared.
        foreach (var button in Node.FindAll<Button>())
            button.Enabled = false;
        foreach (var area in Node.FindAll<TouchArea>())
            area.Enabled = false;
        Log.Write($"Lobby after {Time.SinceStart} ms.");
        yield return gone.Wait();
        Node.Destroy();
    }

    protected override void OnDestroy() => Clear();

    [Reset]
    public static void Clear() => (SceneToLoad, Intro) = ((int)Boot.Scenes.Restaurant, false);
}
