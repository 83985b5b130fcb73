namespace Game;

/// <summary>The game's own curves, by name. All run from 0 to 1 unless their remark says otherwise.</summary>
public static class AnimationList
{
    public enum AnimType
    {
        Elastic,
        Bobble,
        FlashingFade,
        BounceJump,
        DmgFontSize,
        ZigZag,
        MivvoBounce,
        FlyingLoot,
        NewChincane,
        QuickFlash,
        TopChincane,
        FullCircle,
    }

    /// <summary>Springs past the middle and settles there: bars aim as far behind their value as they are before it.</summary>
    public static readonly Curve Elastic = static t => Ease.OutElastic(t) / 2;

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

    /// <summary>Hangs back for a moment, then shoots off.</summary>
    public static readonly Curve FlyingLoot = static t => t * t * t * 0.6f + t * t * 0.4f;

    /// <summary>Quick in, a little too far, and back.</summary>
    public static readonly Curve NewChincane = Ease.Through((0, 0), (0.35f, 1.04f), (0.6f, 0.99f), (1, 1));

    /// <summary>One short flash and a long dark pause.</summary>
    public static readonly Curve QuickFlash = Ease.Through((0, 0), (0.05f, 1), (0.16f, 0), (1, 0));

    /// <summary>Arrives fast, lingers, and goes.</summary>
    public static readonly Curve TopChincane = Ease.Through((0, 0), (0.2f, 0.84f), (0.85f, 0.93f), (1, 1));

    /// <summary>Springs open and breathes out.</summary>
    public static readonly Curve FullCircle = Ease.Through((0, 0), (0.25f, 1.08f), (0.5f, 0.98f), (1, 1));

    /// <summary>Null for a type without a curve.</summary>
    public static Curve? GetCurve(AnimType type)
    {
        Curve? curve = type switch
        {
            AnimType.Elastic => Elastic,
            AnimType.Bobble => Bobble,
            AnimType.FlashingFade => FlashingFade,
            AnimType.DmgFontSize => DmgFontSize,
            AnimType.ZigZag => ZigZag,
            AnimType.MivvoBounce => MivvoBounce,
            AnimType.FlyingLoot => FlyingLoot,
            AnimType.NewChincane => NewChincane,
            AnimType.QuickFlash => QuickFlash,
            AnimType.TopChincane => TopChincane,
            AnimType.FullCircle => FullCircle,
            _ => null,
        };
        if (curve is null)
            Core.LogError("There is no curve {0}.", type);
        return curve;
    }
}
