/*
 * Plays one animated sprite effect as described by a row of FxTable. UpdateByType or UpdateByLook
 * comes first: it resets the object and applies the row's tint, flip, depth, scale and speed.
 * AnimateFrames then picks the sheet, plays it and adds the glow, fade or punch. Objects are used
 * again and again, so Reset has to clear what the previous effect left behind. CurrentColor is
 * read while the look is applied, so setting it later has no effect on that use.
 */
using System.Globalization;
using Game.Battle;

namespace Game;

/// <summary>One effect on the screen: a splash, a spark, a cloud, a glow. The effects service lends it out and takes it back when it has played.</summary>
public sealed class AnimatedFXobj : Component
{
    /// <summary>The tint of the kinds that follow their caller's colour. Set it just before they are shown.</summary>
    [SurvivesRelaunch("Set before each use")]
    public static Colour CurrentColor { get; set; } = Colour.White;

    public required Sprite Texture { get; init; }
    public required UISpriteAnimation Anim { get; init; }

    FxLook? look;

    /// <summary>The effect is depth-sorted with the fighters.</summary>
    public bool isBattle { get; private set; }
    public bool HasOwnDepth => look?.Depth is not null;

    /// <summary>
    /// Tweens are killed before the values are restored, or one still running could change them
    /// again. A new property that UpdateByLook sets only for some rows must be restored here too.
    /// </summary>
    public void Reset()
    {
        (look, isBattle) = (null, false);
        Tweens.Kill(Texture);
        Tweens.Kill(Texture.Node);
        Tweens.Kill(Node);
        Anim.Reset();
        (Texture.Pivot, Texture.Flip, Texture.Fill, Texture.Colour, Texture.Name) = (
            new Vector2(0.5f),
            Flip.None,
            SpriteFill.Simple,
            Colour.White,
            ""
        );
        (Texture.Additive, Texture.Depth, Texture.Node.Position, Texture.Node.Scale, Texture.Node.Rotation) = (
            true,
            110,
            Vector2.Zero,
            Vector2.One,
            0
        );
        (Node.Scale, Node.Rotation) = (Vector2.One, 0);
    }

    /// <summary>Takes the look of a kind, without playing it.</summary>
    public void UpdateByType(FXtype type) => UpdateByLook(FxTable.Find(type));

    /// <summary>
    /// A null row leaves the object reset and without a look, so AnimateFrames returns false.
    /// </summary>
    public void UpdateByLook(FxLook? row)
    {
        Reset();
        if (row is null)
            return;
        look = row;
        isBattle = row.Is("battle");
        Texture.Additive = row.IsAdditive;
        Texture.Colour = ReadTint(row.Tint);
        // Follows the tint because assigning Colour would replace the alpha.
        if (row.Alpha is { } alpha)
            Texture.Alpha = alpha;
        // Pivots at the middle of the lower edge, so the picture stands on its position.
        if (row.Is("foot"))
            Texture.Pivot = new Vector2(0.5f, 0);
        // "mirror" always flips sideways, and "mirror?" does so half of the time. "mirror??" draws
        // for each axis separately, so each of the four results has a chance of one in four.
        var chance = row.Is("mirror?") || row.Is("mirror??");
        var mirrorX = row.Is("mirror") || chance && GameRandom.Shared.Next(2) == 0;
        var mirrorY = row.Is("mirror??") && GameRandom.Shared.Next(2) == 0;
        Texture.Flip = (mirrorX, mirrorY) switch
        {
            (true, true) => Flip.Both,
            (true, false) => Flip.Horizontal,
            (false, true) => Flip.Vertical,
            _ => Flip.None,
        };
        Texture.Depth = row.Depth ?? (row.IsAdditive ? 110 : 90);
        Node.Scale = new Vector2(row.Scale);
        // A row with FpsInBattle has fixed speeds: that value while a BattleManager exists,
        // otherwise the highest of its range. Other rows draw at random, and the + 1 is needed
        // because Next excludes its upper bound: 12 to 15 calls Next(12, 16).
        Anim.framesPerSecond = row.FpsInBattle is { } slower
            ? BattleManager.Instance is null
                ? row.Fps.Most
                : slower
            : GameRandom.Shared.Next(row.Fps.Least, row.Fps.Most + 1);
        Anim.UsesPictureSize = row.Stretched is null;
        if (row.Stretched is [var width, var height])
            (Texture.Fill, Texture.Size) = (SpriteFill.Sliced, new Vector2(width, height));
    }

    /// <summary>Plays once from the start. A kind without pictures is over at once.</summary>
    /// <returns>Whether there is anything to see.</returns>
    public bool AnimateFrames()
    {
        if (look is null)
            return false;
        Anim.IsReverse = look.Is("reverse");
        Anim.loop = false;
        // A single sheet is always index 0. With more, AlternateMe decides between the first
        // (true) and the second (false).
        Anim.namePrefix = look.Sheets[look.Sheets.Length > 1 && !MivvoHelper.AlternateMe ? 1 : 0];
        if (Anim.frames == 0)
        {
            Core.LogError("PREFIX IS BAD: {0}", Anim.namePrefix);
            return false;
        }
        // Repeats are added as frames because loop stays off and the effect has to end. This must
        // precede the reading of Duration, which times the tweens below.
        if (look.Loops > 1)
            Anim.AddRepeatingFrames(look.Loops);
        Anim.ResetToBeginningAndPlay();
        var duration = Anim.Duration;
        // From() turns the tween round: the picture starts bleached and settles into its tint.
        // Glow and fade exclude each other, but punch can join either.
        if (look.Is("glow"))
            Texture.ColourTo(ColorList.BleachHalf, duration).From().Ease(Ease.OutQuint);
        else if (look.Is("fade"))
            Texture.AlphaTo(0, duration).Ease(Ease.InQuint);
        if (look.Is("punch"))
            Texture.Node.PunchScale(new Vector2(0.15f), duration, 5, 0.5f);
        return true;
    }

    public void SetAsSmoothAdditive() => Texture.Additive = true;

    static Colour ReadTint(string tint) =>
        tint switch
        {
            "" => Colour.White,
            "current" => CurrentColor,
            "red" => new Colour(1, 0, 0),
            "green" => new Colour(0, 1, 0),
            "magenta" => new Colour(1, 0, 1),
            "cyan" => new Colour(0, 1, 1),
            "paleyellow" => new Colour(1, 0.9608f, 0.5078f),
            "yellow..red" => Colour.Lerp(new Colour(1, 0.9216f, 0.0157f), new Colour(1, 0, 0), GameRandom.Shared.NextSingle()),
            "sand" => ColorList.Sand,
            "font_purple" => ColorList.GetFontColor(ColorType.Purple, 0.5f),
            _ => ReadNumbers(tint),
        };

    /// <summary>
    /// Expects four numbers parted by slashes, such as 1/0.5/0/1. The invariant culture keeps the
    /// dot as the decimal sign on every device; fewer parts or other text throw.
    /// </summary>
    static Colour ReadNumbers(string tint)
    {
        var parts = Array.ConvertAll(tint.Split('/'), part => float.Parse(part, CultureInfo.InvariantCulture));
        return new Colour(parts[0], parts[1], parts[2], parts[3]);
    }
}
