/*
 * Gives each faction its colours, both as Colour values and as hex texts. The tables at the top
 * are parallel: IndexByType turns a faction into a position from 0 to 5, and that position must
 * mean the same faction in each of them. The colour getters go through Find, which takes the hex
 * text from a table, has GetColor parse it once and cache it, and then sets the alpha; some of
 * them brighten or blend the result afterwards. The string getters go through Write, which hands
 * out the table's text untouched.
 */
using System.Globalization;

namespace Game;

/// <summary>The palette of the factions, ranks and rarities. Interface surfaces and texts take their colours from the style kit.</summary>
public static partial class ColorList
{
    // By faction: red, yellow, blue, purple, green, white.
    static readonly string[] highlightColors = ["FF3838FF", "FFD800FF", "67E5FFFF", "AA4AFFFF", "00FF17FF", "FFFFFFFF"],
        fontColors = ["FF6868FF", "FFE365FF", "82EBFFFF", "C095FFFF", "C1E160FF", "F5F2FFFF"],
        secondaryColors = ["3E1010FF", "41390CFF", "2F2E6AFF", "2F163AFF", "2D4524FF", "85829FFF"],
        idleColors = ["4E3636FF", "585050FF", "43496CFF", "433C68FF", "3C4E69FF", "565C66FF"],
        newTierColors = ["FF8383FF", "FFD883FF", "83D6FFFF", "C895E8FF", "B7E895FF", "F5F2FFFF"],
        newIdleColors = ["BF7272FF", "BCA677FF", "7FA9BDFF", "A28AB2FF", "97B284FF", "FFFFFFFF"];

    /// <summary>
    /// Keyed by the text exactly as it was passed, so "#FF5656" and "FF5656" are two entries with
    /// the same colour. A value depends on nothing but its key, so entries stay right across a
    /// relaunch.
    /// </summary>
    [SurvivesRelaunch("A cache of parsed constants")]
    static readonly Dictionary<string, Colour> colorCache = [];

    /// <summary>
    /// Six digits without alpha, which HexToColor reads as opaque. The same colour as NewRed, whose
    /// 86 is hexadecimal 56, so change the two together.
    /// </summary>
    public const string NewRedString = "FF5656",
        NewRedStringFormatted = "[FF5656]";
    /// <summary>
    /// The same colour as NewGreen: hexadecimal 84, FF and 49 are 132, 255 and 73.
    /// </summary>
    public const string NewGreenString = "84FF49FF",
        NewGreenStringFormatted = "[84FF49FF]";

    /// <summary>
    /// Channels run from 0 to 1, and a division by 255f turns a byte value into that range. Sand is
    /// half transparent through its fourth argument. Transparent is white with alpha 0, unlike the
    /// clear black that HexToColor returns for an unreadable text.
    /// </summary>
    public static readonly Colour Teal = new(0.31f, 1, 0.85f),
        Pink = new(1, 0.64f, 0.99f),
        Sand = new(222 / 255f, 198 / 255f, 148 / 255f, 0.5f),
        Brown = new(0.54f, 0.23f, 0.2f),
        Orange = new(1, 0.5f, 0),
        NewRed = new(1, 86 / 255f, 86 / 255f),
        DarkRed = new(0.6f, 0, 0),
        NewGreen = new(132 / 255f, 1, 73 / 255f),
        DarkTeal = new(0, 0.36f, 0.42f),
        LightGray = new(0.66f, 0.66f, 0.66f),
        Transparent = new(1, 1, 1, 0),
        LightOrange = new(1, 200 / 255f, 125 / 255f),
        GemFontColor = new(1, 0.85f, 1),
        OffNightColor = new(0.65f, 0.65f, 0.8f),
        GoldFontColor = new(1, 217 / 255f, 94 / 255f),
        EnergyFontColor = new(1, 0.69f, 0.58f),
        CashColor = new(0.77f, 1, 0.85f);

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

    /// <summary>
    /// The alpha replaces the one in the table, where each entry ends in FF, so without an argument
    /// the colour is opaque.
    /// </summary>
    public static Colour GetHighlightColor(ColorType type, float alpha = 1) => Find(highlightColors, type, alpha);

    public static Colour GetFontColor(ColorType type, float alpha = 1) => Find(fontColors, type, alpha);

    public static Colour GetNewTierColors(ColorType type, float alpha = 1) => Find(newTierColors, type, alpha);

    public static Colour GetNewIdleColors(ColorType type, float alpha = 1) => Find(newIdleColors, type, alpha);

    /// <summary>
    /// Brightening makes the colour opaque, so the wanted alpha has to be set after it. For red,
    /// the 4E (78) in the table becomes 78 × 1.1 = 85.8 of 255.
    /// </summary>
    public static Colour GetIdleColor(ColorType type, float alpha = 1) =>
        Core.BrightenColor(Find(idleColors, type, 1), 1.1f).WithAlpha(alpha);

    /// <summary>
    /// Brightened like the idle colour, with the alpha set last for the same reason: red's 3E (62)
    /// becomes 68.2 of 255.
    /// </summary>
    public static Colour GetSecondaryColor(ColorType type, float alpha = 1) =>
        Core.BrightenColor(Find(secondaryColors, type, 1), 1.1f).WithAlpha(alpha);

    /// <summary>
    /// Starts from the brightened idle colour, not the table's entry: red's first channel goes from
    /// 85.8 halfway to 255, which is 170.4.
    /// </summary>
    public static Colour GetHybridColor(ColorType type, float alpha = 1) =>
        Colour.Lerp(GetIdleColor(type), Colour.White, 0.5f).WithAlpha(alpha);

    /// <summary>
    /// Halfway to white: red's green channel, 68 (104), becomes 179.5 of 255.
    /// </summary>
    public static Colour GetWashedColor(ColorType type) => Colour.Lerp(GetFontColor(type), Colour.White, 0.5f);

    /// <summary>
    /// Halfway to middle grey, so strong channels sink and weak ones rise: for red, 1 becomes 0.75
    /// and 104 / 255 (about 0.41) becomes about 0.45.
    /// </summary>
    public static Colour GetGrayedOutColor(ColorType type, float alpha = 1) =>
        Colour.Lerp(GetFontColor(type), Colour.Grey(0.5f), 0.5f).WithAlpha(alpha);

    /// <summary>
    /// The secondary half is already brightened by 1.1, so red's first channel is (255 + 68.2) / 2
    /// = 161.6.
    /// </summary>
    public static Colour GetMidWayColor(ColorType type) => Colour.Lerp(GetFontColor(type), GetSecondaryColor(type), 0.5f);

    /// <param name="formatted">As a colour code for texts, such as [FF6868FF].</param>
    public static string GetHighlightString(ColorType type, bool formatted) => Write(highlightColors, type, formatted);

    /// <summary>
    /// The text of the table without the brightening of GetSecondaryColor, so a text coloured with
    /// it is slightly darker than a surface tinted with that colour.
    /// </summary>
    public static string GetSecondaryString(ColorType type, bool formatted) => Write(secondaryColors, type, formatted);

    public static string GetFontString(ColorType type, bool formatted) => Write(fontColors, type, formatted);

    /// <summary>
    /// Not brightened either, unlike GetIdleColor: red gives 4E3636FF as it stands in the table.
    /// </summary>
    public static string GetIdleString(ColorType type, bool formatted) => Write(idleColors, type, formatted);

    public static string GetNewTierString(ColorType type, bool formatted) => Write(newTierColors, type, formatted);

    public static string GetNewIdleString(ColorType type, bool formatted) => Write(newIdleColors, type, formatted);

    public static Colour White(float a) => Colour.White.WithAlpha(a);

    /// <summary>Mixes so many parts of white into one part of the colour.</summary>
    public static Colour WhiteWashColor(Colour originalColor, float amount) =>
        new(
            (originalColor.R + amount) / (amount + 1),
            (originalColor.G + amount) / (amount + 1),
            (originalColor.B + amount) / (amount + 1),
            originalColor.A
        );

    /// <summary>
    /// The result comes back both as return value and through the out parameter, so a call fits
    /// into an expression as well as a statement. The key must not be null, since the dictionary
    /// throws on it.
    /// </summary>
    public static Colour GetColor(string key, out Colour colour)
    {
        // A text that cannot be parsed is stored too, as clear black. Its error is therefore
        // logged at the first request, and later ones are answered from the cache.
        if (!colorCache.TryGetValue(key, out colour))
            colorCache[key] = colour = HexToColor(key);
        return colour;
    }

    /// <summary>A text of three, four, six or eight digits, with or without "#"; clear black when it is none.</summary>
    public static Colour HexToColor(string hex)
    {
        var digits = hex.TrimStart('#');
        // The short form doubles each digit: "f80" becomes "ff8800" and "f80c" becomes "ff8800cc".
        // This has to come before the next step, which gives the six-digit result its alpha.
        if (digits.Length is 3 or 4)
            digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        if (digits.Length == 6)
            digits += "FF";
        // The length is tested because the parser would also accept fewer digits; the hex style
        // rejects signs, spaces and a "0x" prefix. The upper 24 bits are the colour and the lowest
        // 8 the alpha: 84FF49FF splits into 84FF49 and 255 / 255 = 1.
        if (digits.Length == 8 && uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return Colour.Hex(value >> 8, (value & 255) / 255f);
        // Logs the text as it was passed, not the trimmed or expanded digits, so that it can be
        // searched for.
        Core.LogError("'{0}' is no colour.", hex);
        return default;
    }

    /// <summary>
    /// The alpha is applied after the cache, so one entry per text serves all alphas. The table
    /// needs an entry for each of the six positions, or the access throws.
    /// </summary>
    static Colour Find(string[] table, ColorType type, float alpha) => GetColor(table[IndexByType(type)], out _).WithAlpha(alpha);

    /// <summary>
    /// The "is var" pattern always matches and only names the entry, so "formatted" alone decides
    /// whether the brackets are added.
    /// </summary>
    static string Write(string[] table, ColorType type, bool formatted) =>
        table[IndexByType(type)] is var text && formatted ? $"[{text}]" : text;
}
