namespace Game;

/// <summary>The game's own curves, by name. All run from 0 to 1 unless their remark says otherwise.</summary>
public static class AnimationList
{
    /// <summary>Slow at both ends, for hovering things.</summary>
    public static readonly Curve Bobble = Ease.InOutSine;

    /// <summary>A flickering fade.</summary>
    public static readonly Curve FlashingFade = Ease.Through(
        (0, 0),
        (0.14f, 0.8f),
        (0.24f, 0.15f),
        (0.38f, 0.85f),
        (0.48f, 0.3f),
        (0.62f, 0.92f),
        (0.72f, 0.55f),
        (1, 1)
    );

    /// <summary>From the share of the largest damage to the growth of its number.</summary>
    public static readonly Curve DmgFontSize = static t => t <= 0 ? 0 : Ease.OutQuad(Math.Min(t, 1));

    /// <summary>There and back, ending where it began.</summary>
    public static readonly Curve ZigZag = static t => (1 - MathF.Cos(t * 2 * MathF.PI)) / 2;

    /// <summary>Falls shut and rebounds once, softly.</summary>
    public static readonly Curve MivvoBounce = Ease.Through((0, 0), (0.5f, 1), (0.68f, 0.93f), (0.84f, 1), (0.92f, 0.985f), (1, 1));

    /// <summary>Starts slowly, then accelerates.</summary>
    public static readonly Curve FlyingLoot = static t => t * t * t * 0.6f + t * t * 0.4f;

    /// <summary>Quick in, a little too far, and back.</summary>
    public static readonly Curve NewChincane = Ease.Through((0, 0), (0.35f, 1.04f), (0.6f, 0.99f), (1, 1));

    /// <summary>One short flash and a long dark pause.</summary>
    public static readonly Curve QuickFlash = Ease.Through((0, 0), (0.05f, 1), (0.16f, 0), (1, 0));
}
