/*
 * Keeps pictures attached to a fighter, in two components that adjust themselves in each
 * LateUpdate. Worn puts its fader on an outer node and its picture on an inner one, so that fading
 * out during an attack does not disturb the picture's colour tweens. Its position and scale change
 * only when FitToBody is called, while depth and alpha follow the hero by themselves.
 * Hero_StunHelper moves four stars around an ellipse and sorts them before or behind the hero's
 * sprite.
 */
namespace Game.Battle;

/// <summary>Something that hangs on a fighter: it lies right before or behind it, wherever the fighter goes.</summary>
sealed class Worn : Component
{
    Hero hero = null!;
    Widget fader = null!;
    bool isBehind,
        fades,
        pulses;

    public Sprite Picture { get; private init; } = null!;

    public Vector2 Offset { get; set; }
    public float Height { get; set; }
    /// <summary>
    /// Starts at 0, which would scale the node to nothing, so it has to be set before FitToBody.
    /// </summary>
    public float Size { get; set; }

    public static Worn Build(Hero hero, string sheet, bool isBehind, bool fades)
    {
        // Without frames in Effects the picture falls back to Kit.Atlas with a centred pivot and
        // no animation, and its name is left for the caller to set.
        var frames = Pictures.StartingWith("Effects", sheet);
        var picture = new Sprite
        {
            Atlas = frames.Length > 0 ? "Effects" : Kit.Atlas,
            Pivot = frames.Length > 0 ? frames[0].Pivot : new Vector2(0.5f),
        };
        var look = new Worn
        {
            hero = hero,
            isBehind = isBehind,
            fades = fades,
            fader = new Widget(),
            Picture = picture,
        };
        var node = new Node("picture").With(picture);
        if (frames.Length > 0)
            node.Add(new UISpriteAnimation(sheet, 11));
        new Node(sheet, node).With(look.fader, look);
        return look;
    }

    public void FitToBody()
    {
        Node.Position = Offset + new Vector2(0, Height * hero.BodyHeight);
        // Only fading pieces grow with the body: a height of 65 gives 1.25, while 40 would give
        // 0.77 and is held at 0.9.
        Node.Scale = new Vector2(hero.Dir, 1) * Size * (fades ? Math.Clamp(hero.BodyHeight / 52, 0.9f, 1.4f) : 1); // pictures are never mirrored
    }

    /// <summary>From now on it glows and dims in turn.</summary>
    public void Pulse()
    {
        pulses = true;
        Tweens.Kill(Picture);
        Picture.Colour = Colour.Grey(0.8f);
        Picture.ColourTo(Colour.Grey(1.25f), 0.5f).Ease(Ease.Linear).Loop(yoyo: true);
    }

    /// <summary>It lights up and swells under a hit.</summary>
    public void Flash()
    {
        if (!Node.Active)
            return;
        Core.PunchMe(Picture, 0.3f, 0.3f);
        // This also ends a running pulse, which is why the pulse is started again once the flash
        // has faded.
        Tweens.Kill(Picture);
        Picture.Colour = new Colour(3, 3, 3, 2);
        var fading = Picture.ColourTo(Colour.White, 0.35f);
        if (pulses)
            fading.OnComplete(Pulse);
    }

    /// <summary>
    /// Each time it is enabled it starts unseen, and LateUpdate fades it in.
    /// </summary>
    protected override void OnEnable() => fader.Alpha = 0;

    protected override void LateUpdate()
    {
        Picture.Depth = hero.HeroSprite.Depth + (isBehind ? -1 : 1);
        var wanted = fades && hero.IsAttacking ? 0.15f : 1;
        // Each frame closes a part of the gap: a Delta of 1/60 gives a fifth of it. The cap of 1
        // keeps a long frame from overshooting, and the snap below 0.02 lets the alpha reach its
        // goal exactly.
        if (fader.Alpha != wanted)
            fader.Alpha =
                Math.Abs(fader.Alpha - wanted) < 0.02f ? wanted : fader.Alpha + (wanted - fader.Alpha) * Math.Min(Time.Delta * 12, 1);
    }
}

/// <summary>Four stars circle the head of whoever is stunned. Those behind it are darker.</summary>
sealed class Hero_StunHelper : Component
{
    const float ORBIT_X = 14,
        ORBIT_Y = 4,
        ORBIT_DURATION = 1.8f;

    static readonly Colour backColor = new(0.75f, 0.65f, 0.85f);

    readonly Sprite[] starSprites = new Sprite[4];
    Sprite heroSprite = null!;
    float angle;

    public static Hero_StunHelper Build(Sprite heroSprite)
    {
        var stars = new Hero_StunHelper { heroSprite = heroSprite };
        var node = new Node("stars").With(stars);
        for (var i = 0; i < stars.starSprites.Length; i++)
        {
            stars.starSprites[i] = new Sprite { Atlas = "Effects" };
            node.Add(new Node("star").With(stars.starSprites[i], new UISpriteAnimation("worn_stun_", 6 + i)));
        }
        return stars;
    }

    protected override void LateUpdate()
    {
        angle += Time.Delta / ORBIT_DURATION * MathF.Tau;
        for (var i = 0; i < starSprites.Length; i++)
        {
            // SinCos returns the sine first, hence y before x. The upper half of the ellipse
            // counts as the back: at y = 1 a star has scale 0.85, the back colour and a depth
            // below the hero, at y = -1 scale 1.15, white and a depth above.
            var (y, x) = MathF.SinCos(angle + i * MathF.Tau / starSprites.Length);
            var star = starSprites[i];
            star.Node.Position = new Vector2(x * ORBIT_X, y * ORBIT_Y);
            star.Node.Scale = new Vector2(1 - 0.15f * y);
            star.Depth = heroSprite.Depth + (y > 0 ? -1 : 2);
            star.Colour = Colour.Lerp(Colour.White, backColor, Math.Clamp(y, 0, 1));
        }
    }
}
