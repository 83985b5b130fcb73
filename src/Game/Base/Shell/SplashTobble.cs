/*
 * Animates the full sign in one routine, AnimateLogo, which starts in Awake and talks to
 * SplashSupport through flags. IsIntroCompleted lets SplashSupport go on, GoodToGo answers when
 * the login is complete, and IsOutroCompleted frees the way to the title scene. In between, the
 * glow follows the lantern, which SplashSupport dims and lights.
 */
namespace Game;

/// <summary>The whole sign, for the first time in a while: the lantern comes down, is lit, and the letters gather in its light.</summary>
public sealed class SplashTobble : Component
{
    const float Entrance = 1.1f,
        Drop = 620;

    Sprite glow = null!,
        rays = null!;

    public TitleSign Sign { get; private set; } = null!;

    public bool IsIntroCompleted { get; private set; }

    /// <summary>The login is complete and the sign has faded out.</summary>
    public bool IsOutroCompleted { get; private set; }

    [Layout("Prefabs/QuorviLogo")]
    static Node Build(SplashTobble s)
    {
        // Starts unlit because AnimateLogo lights the lantern only after it has landed.
        s.Sign = TitleSign.Make(lit: false);
        return new(
            "logo",
            s.rays = Kit.Part("rays_gold").Scaled(2.6f).Faded(0).At(2, -92).Spinning(10),
            s.glow = Kit.Part("glow_gold").Scaled(3).Faded(0).At(2, -92),
            s.Sign
        );
    }

    protected override void Awake() => StartRoutine(AnimateLogo());

    IEnumerator AnimateLogo()
    {
        var light = Sign.Light;
        var lamp = Sign.Lantern;
        foreach (var letter in Sign.Letters)
            letter.Alpha = 0;
        lamp.Position = new(0, Drop);
        if (SoundManager.IsSfxOn)
            SoundManager.PlayPitchedSfx(Enums.SFX.SlideSlow, 1, 0.7f);
        yield return lamp.MoveYTo(0, Entrance).Ease(Ease.OutBounce).Wait();

        // A flicker, and then it burns.
        SoundManager.PlayPitchedSfx(Enums.SFX.FireBurst, 1.3f, 0.35f);
        light.AlphaTo(1, 0.35f).Ease(AnimationList.FlashingFade);
        glow.AlphaTo(1, 0.5f).Ease(AnimationList.FlashingFade);
        yield return Wait.Seconds(0.3f);
        SoundManager.PlayPitchedSfx(Enums.SFX.CollectShimmer, 1, 0.8f);
        rays.AlphaTo(0.55f, 0.8f);
        for (var i = 0; i < Sign.Letters.Length; i++)
        {
            var letter = Sign.Letters[i];
            letter.AlphaTo(1, 0.15f);
            // Each letter starts 12 lower than the one before, the first at -40 and the fourth at
            // -76, yet all rise in 0.3 seconds. A new one sets off every 0.07 seconds, so several
            // are moving at once.
            letter.Node.Position = new(0, -40 - 12 * i);
            letter.Node.MoveYTo(0, 0.3f).Ease(Ease.OutBack);
            Core.GlowMe(letter, 0.5f, 3);
            SoundManager.PlayPitchedSfx(Enums.SFX.StarUpdate, 0.8f + 0.06f * i, 0.3f);
            yield return Wait.Seconds(0.07f);
        }
        Core.PunchMeSoft(Node);
        yield return Wait.Seconds(0.5f);
        IsIntroCompleted = true;

        // Sets both alphas every frame from the lantern: at half light the glow has 0.5 and the
        // rays 0.275.
        while (!SplashSupport.GoodToGo)
        {
            (rays.Alpha, glow.Alpha) = (0.55f * Sign.Light.Alpha, Sign.Light.Alpha); // no light without the lantern
            yield return null;
        }
        rays.AlphaTo(0, 0.2f);
        glow.AlphaTo(0, 0.2f);
        Core.PunchMeSoft(Node);
        // Waits for half of the 0.2 second fade, so the sign can start to move while the last
        // light goes.
        yield return Wait.Seconds(0.1f);
        IsOutroCompleted = true;
    }
}
