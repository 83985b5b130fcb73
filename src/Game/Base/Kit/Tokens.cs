namespace Game;

/// <summary>What a part means. Amber = what the player most likely wants, one per screen; teal = the other way; vermilion = loses something; steel = not now.</summary>
public enum Style
{
    Amber,
    Teal,
    Vermilion,
    Leaf,
    Steel,
    Night,
    Cream,
    Pink,
    Blue,
    Purple,
    Primary = Amber,
    Secondary = Teal,
    Danger = Vermilion,
    Disabled = Steel,
}

/// <summary>Every colour and size that a screen may use. Nothing outside the kit writes its own numbers for these.</summary>
public static class Token
{
    public const float S4 = 4,
        S8 = 8,
        S12 = 12,
        S16 = 16,
        S24 = 24,
        S32 = 32,
        S48 = 48;

    /// <summary>The smallest thing that a finger may have to hit.</summary>
    public const float Touch = 72;
    public const float Caption = 20,
        Body = 24,
        Heading = 28,
        Title = 36,
        Show = 56;
    public const float ButtonRow = 72,
        ButtonNormal = 88,
        ButtonPrompt = 104,
        ButtonBig = 128;

    public static readonly Colour Ink = Colour.Hex(0x1D1033),
        Gold = Colour.Hex(0xFFCB52),
        TextLight = Colour.Hex(0xFFF8E8),
        TextSoft = Colour.Hex(0xC9B6EC),
        TextDark = Colour.Hex(0x44264F),
        TextMuted = Colour.Hex(0x8A6470),
        NumberOnPaper = Colour.Hex(0xD2450C),
        Spent = new(0.8f, 0.76f, 0.84f),
        Good = Colour.Hex(0xB8EE62),
        Bad = Colour.Hex(0xFF7D5A),
        Dim = Colour.Hex(0x0E0622, 0.66f),
        Flash = Colour.Hex(0xFFC880, 0.4f),
        Locked = new(0.6f, 0.56f, 0.74f);

    /// <summary>The body colour of a role; for bars, sparks and light.</summary>
    public static Colour Of(Style style) =>
        Colour.Hex(
            style switch
            {
                Style.Amber => 0xFFA827,
                Style.Teal => 0x1FB0A8,
                Style.Vermilion => 0xE23F32,
                Style.Leaf => 0x5FC13A,
                Style.Steel => 0x9990AE,
                Style.Night => 0x3A2672,
                Style.Cream => 0xFFF0CF,
                Style.Pink => 0xF2388F,
                Style.Blue => 0x2E82E4,
                _ => 0x9446DA,
            }
        );

    public static string Word(this Style style) => style.ToString().ToLowerInvariant();
}
