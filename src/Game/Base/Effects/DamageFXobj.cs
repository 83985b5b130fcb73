/*
 * Draws one floating number or word of a battle from three layers: a glow, a starburst and the
 * text. Build creates the layers, StyleOf picks the colours for a kind of hit, Show applies them
 * with the text, and SetDepth stacks the layers. The order of the cases in StyleOf matters:
 * critical hits on the player's own fighter are caught first, before the general cases for
 * criticals. Kinds such as Heal or Poison look the same for both sides, and whatever is not listed
 * ends in the last two cases.
 */
namespace Game;

/// <summary>One number or word that floats over a fighter.</summary>
public sealed class DamageFXobj : Component
{
    /// <summary>The colours of a number: its face from top to bottom, its rim, and the light behind it.</summary>
    public readonly record struct AttackStyle(Colour ColorTop, Colour ColorBottom, Colour ColorBorder, Colour ColorGlow);

    public required Label Face { get; init; }
    public required Sprite Glow { get; init; }

    /// <summary>The starburst behind a critical hit.</summary>
    public required Sprite Burst { get; init; }

    public int Rank { get; set; }
    public int Slot { get; set; }

    internal static DamageFXobj Build()
    {
        var face = new Label
        {
            Heavy = true,
            Overflow = Overflow.Grow,
            ShadowColour = Token.Ink,
        };
        var glow = new Sprite("Effects", "Big_Glow_1") { Size = new Vector2(180, 120), Additive = true };
        var burst = Kit.Part("burst");
        var number = new DamageFXobj
        {
            Face = face,
            Glow = glow,
            Burst = burst,
        };
        // The component sits on the parent node, so scaling that node scales all three layers
        // together.
        return new Node("number", new Node("glow").With(glow), burst.Node, new Node("face").With(face)).Add(number);
    }

    /// <summary>
    /// Prepares the object for its next number, whatever state the last one left it in. isLoud
    /// switches the starburst on, and isTaken only tints it, since the other colours come ready in
    /// the style.
    /// </summary>
    public void Show(string text, int size, in AttackStyle style, bool isLoud, bool isTaken)
    {
        // Tweens of the previous number would otherwise go on changing the new one.
        foreach (var widget in new Widget[] { Face, Glow, Burst })
            Tweens.Kill(widget);
        Tweens.Kill(Node);
        Tweens.Kill(Burst.Node);
        (Face.Text, Face.FontSize, Face.Colour, Face.Outline, Face.OutlineColour) = (
            text,
            size,
            Colour.White,
            Kit.Rim(size),
            style.ColorBorder
        );
        Face.Gradient = (style.ColorTop, style.ColorBottom);
        // The shadow drops further for larger text, in whole steps because size / 16 is an integer
        // division: size 40 gives -5, size 48 gives -6.
        Face.Shadow = new Vector2(0, -3 - size / 16);
        Glow.Colour = style.ColorGlow;
        Burst.Colour = isTaken ? Colour.Hex(0x70386A) : Colour.White;
        Burst.Node.Active = isLoud;
        // Measured from the label, so text and font size must be set before. A text 100 wide at
        // size 40 gets a burst of 170 by 80.
        Burst.Size = new Vector2(TextMeasure.Width(Face) * 1.2f + 50, size * 2);
        Burst.Node.Rotation = 8;
        Node.Scale = Vector2.One;
    }

    /// <summary>
    /// One number takes up three depths in a row. Another needs a depth at least 3 higher to lie
    /// wholly above it.
    /// </summary>
    public void SetDepth(int depth) => (Glow.Depth, Burst.Depth, Face.Depth) = (depth, depth + 1, depth + 2);

    /// <param name="isTaken">The player's own fighter is hit: such blows are red, those that the team deals are gold.</param>
    public static AttackStyle StyleOf(DamageFXType type, bool isTaken) =>
        type switch
        {
            DamageFXType.SmallCrit or DamageFXType.Crit or DamageFXType.DoubleCrit when isTaken => Make(
                0xFF8A7A,
                0xE8202E,
                0x2A0614,
                0xE23F32,
                0.7f
            ),
            DamageFXType.Heal => Make(0xE9FFB8, 0x7BDC4E, 0x123A1E, 0x5FC13A, 0.4f),
            DamageFXType.Nerfed => Make(0xE4DDF2, 0x9C92B8, 0x1D1033, 0x9990AE, 0.15f),
            DamageFXType.SmallCrit => Make(0xFFF3B8, 0xFFB52E, 0x3A1410, 0xFFA827, 0.5f),
            DamageFXType.Crit or DamageFXType.DoubleCrit => Make(0xFFFFFF, 0xFFF0CF, 0x1D1033, 0xFF7D5A, 0.8f),
            DamageFXType.Block => Make(0xFFFFFF, 0x8AD6FF, 0x142C5C, 0x2F8AE8, 0.3f),
            DamageFXType.Poison => Make(0xDFFF9A, 0x6FC53A, 0x163A1A, 0x58B847, 0.4f),
            DamageFXType.Burn => Make(0xFFE08A, 0xFF6A2E, 0x4A1210, 0xE23F32, 0.5f),
            DamageFXType.Bleed => Make(0xFFB0A0, 0xE2303C, 0x430A1C, 0xC21832, 0.4f),
            DamageFXType.Curse => Make(0xE7C2FF, 0x9D4BE2, 0x2A0C4C, 0x9446DA, 0.5f),
            DamageFXType.Frostbite => Make(0xFFFFFF, 0x7BD0FF, 0x12306A, 0x2E82E4, 0.4f),
            DamageFXType.VineSnare => Make(0xD9FFB0, 0x3DAA4C, 0x10361C, 0x3DAA4C, 0.4f),
            DamageFXType.DinoOrb => Make(0xC8FFF4, 0x1FB0A8, 0x0B3A48, 0x1FB0A8, 0.5f),
            DamageFXType.Miss => Make(0xFFFFFF, 0xC9B6EC, 0x2A1A4C, 0x9990AE, 0.2f),
            _ when isTaken => Make(0xFF9C8C, 0xF5323C, 0x2A0614, 0xE23F32, 0.3f),
            _ => Make(0xFFF8E0, 0xFFD98A, 0x2E1424, 0xFFA827, 0.25f),
        };

    /// <summary>
    /// The light value goes to the glow colour only; the face and the rim use the default of
    /// Colour.Hex.
    /// </summary>
    static AttackStyle Make(uint top, uint bottom, uint border, uint glow, float light) =>
        new(Colour.Hex(top), Colour.Hex(bottom), Colour.Hex(border), Colour.Hex(glow, light));
}
