using System.Globalization;

namespace Game;

/// <summary>The palette of the factions, ranks and rarities. Interface surfaces and texts take their colours from the style kit.</summary>
public static partial class ColorList
{
    // By faction: red, yellow, blue, purple, green, white.
    static readonly string[] highlightColors = ["FF3838FF", "FFD800FF", "67E5FFFF", "AA4AFFFF", "00FF17FF", "FFFFFFFF"],
        fontColors = ["FF6868FF", "FFE365FF", "82EBFFFF", "C095FFFF", "C1E160FF", "F5F2FFFF"],
        secondaryColors = ["3E1010FF", "41390CFF", "2F2E6AFF", "2F163AFF", "2D4524FF", "85829FFF"],
        idleColors = ["4E3636FF", "585050FF", "43496CFF", "433C68FF", "3C4E69FF", "565C66FF"];

    [SurvivesRelaunch("A cache of parsed constants")]
    static readonly Dictionary<string, Colour> colorCache = [];

    public const string NewRedStringFormatted = "[FF5656]";

    public static readonly Colour Teal = new(0.31f, 1, 0.85f),
        Sand = new(222 / 255f, 198 / 255f, 148 / 255f, 0.5f),
        LightOrange = new(1, 200 / 255f, 125 / 255f),
        GemFontColor = new(1, 0.85f, 1),
        OffNightColor = new(0.65f, 0.65f, 0.8f),
        GoldFontColor = new(1, 217 / 255f, 94 / 255f);

    /// <summary>Far brighter than white: what is tinted with it flashes up.</summary>
    public static readonly Colour Bleach = Colour.Grey(12),
        BleachHalf = Colour.Grey(6);

    /// <summary>The place of a faction in the colour tables; red for None.</summary>
    public static int IndexByType(ColorType type) =>
        type switch
        {
            ColorType.Yellow => 1,
            ColorType.Blue => 2,
            ColorType.Purple => 3,
            ColorType.Green => 4,
            ColorType.White => 5,
            _ => 0,
        };

    public static Colour GetHighlightColor(ColorType type, float alpha = 1) => Find(highlightColors, type, alpha);

    public static Colour GetFontColor(ColorType type, float alpha = 1) => Find(fontColors, type, alpha);

    public static Colour GetIdleColor(ColorType type, float alpha = 1) =>
        Core.BrightenColor(Find(idleColors, type, 1), 1.1f).WithAlpha(alpha);

    public static Colour GetSecondaryColor(ColorType type, float alpha = 1) =>
        Core.BrightenColor(Find(secondaryColors, type, 1), 1.1f).WithAlpha(alpha);

    public static Colour GetWashedColor(ColorType type) => Colour.Lerp(GetFontColor(type), Colour.White, 0.5f);

    public static string GetFontString(ColorType type, bool formatted) => Write(fontColors, type, formatted);

    public static Colour GetColor(string key, out Colour colour)
    {
        if (!colorCache.TryGetValue(key, out colour))
            colorCache[key] = colour = HexToColor(key);
        return colour;
    }

    /// <summary>A text of three, four, six or eight digits, with or without "#"; clear black when it is none.</summary>
    public static Colour HexToColor(string hex)
    {
        var digits = hex.TrimStart('#');
        if (digits.Length is 3 or 4)
            digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        if (digits.Length == 6)
            digits += "FF";
        if (digits.Length == 8 && uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return Colour.Hex(value >> 8, (value & 255) / 255f);
        Core.LogError("'{0}' is no colour.", hex);
        return default;
    }

    static Colour Find(string[] table, ColorType type, float alpha) => GetColor(table[IndexByType(type)], out _).WithAlpha(alpha);

    static string Write(string[] table, ColorType type, bool formatted) =>
        table[IndexByType(type)] is var text && formatted ? $"[{text}]" : text;
}
