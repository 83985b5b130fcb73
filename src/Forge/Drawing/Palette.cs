using SkiaSharp;

namespace Forge.Drawing;

/// <summary>Three steps of one colour: light for the top of a form, mid for its body, dark for its lower edge.</summary>
public readonly record struct Ramp(SKColor Light, SKColor Mid, SKColor Dark)
{
    public static Ramp Of(uint light, uint mid, uint dark) => new(Hex(light), Hex(mid), Hex(dark));

    public static SKColor Hex(uint rgb, float alpha = 1) =>
        new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, (byte)MathF.Round(alpha * 255));

    /// <summary>Pale ramps carry a stronger gloss than dark ones.</summary>
    public bool IsBright { get { Light.ToHsl(out _, out _, out var l); return l > 60; } }
}

/// <summary>Every colour of the interface, by role. Nothing outside writes its own numbers for these.</summary>
public static class Palette
{
    public static readonly SKColor Ink = Ramp.Hex(0x1D1033);
    public static readonly SKColor Paper = Ramp.Hex(0xFFF4DC);
    public static readonly SKColor Gold = Ramp.Hex(0xFFCB52);

    public static readonly Ramp Amber = Ramp.Of(0xFFD95A, 0xFFA827, 0xC2570C);
    public static readonly Ramp Teal = Ramp.Of(0x5FE3CF, 0x1FB0A8, 0x0B6275);
    public static readonly Ramp Vermilion = Ramp.Of(0xFF7D5A, 0xE23F32, 0x8E1B30);
    public static readonly Ramp Leaf = Ramp.Of(0xB8EE62, 0x5FC13A, 0x21783A);
    public static readonly Ramp Steel = Ramp.Of(0xC9C3D6, 0x9990AE, 0x625A7C);
    public static readonly Ramp Night = Ramp.Of(0x5B3F9C, 0x3A2672, 0x21134A);
    public static readonly Ramp Cream = Ramp.Of(0xFFFFFF, 0xFFF0CF, 0xE5BE84);
    public static readonly Ramp Alert = Ramp.Of(0xFF8369, 0xF0322F, 0xC21832);
    public static readonly Ramp Pink = Ramp.Of(0xFFC4E4, 0xF55FA8, 0x96207A);
    public static readonly Ramp Lacquer = Ramp.Of(0x8A4FC0, 0x512C8C, 0x34195F);

    public static readonly Ramp Red = Ramp.Of(0xFF8A66, 0xE0383C, 0x861838);
    public static readonly Ramp Green = Ramp.Of(0xA9E86C, 0x3DAA4C, 0x14603F);
    public static readonly Ramp Yellow = Ramp.Of(0xFFE680, 0xF2AC26, 0xA35A10);
    public static readonly Ramp Blue = Ramp.Of(0x84D2FF, 0x2E82E4, 0x1C3C92);
    public static readonly Ramp Purple = Ramp.Of(0xDDA4FF, 0x9446DA, 0x4B1A86);
    public static readonly Ramp White = Ramp.Of(0xFFFFFF, 0xC6D2E6, 0x7583A6);

    public static readonly Ramp Bronze = Ramp.Of(0xE9A878, 0xB26A42, 0x6A3426);
    public static readonly Ramp Silver = Ramp.Of(0xFFFFFF, 0xB9C4DA, 0x66708F);
    public static readonly Ramp Gilt = Ramp.Of(0xFFF0A0, 0xF5B32E, 0x9C560F);
    public static readonly Ramp Jade = Ramp.Of(0xD2FFE9, 0x35CFA0, 0x0C6A68);
    public static readonly Ramp Dragon = Ramp.Of(0xFFE98C, 0xF0403C, 0x86123E);

    public static readonly Ramp Common = Ramp.Of(0xD8D4E2, 0x9A93AE, 0x5D5676);
    public static readonly Ramp Fine = Ramp.Of(0xB6EE7C, 0x58B847, 0x1F6A3E);
    public static readonly Ramp Rare = Ramp.Of(0x8AD6FF, 0x2F8AE8, 0x1C4396);
    public static readonly Ramp Epic = Ramp.Of(0xE2A8FF, 0x9D4BE2, 0x501C8C);
    public static readonly Ramp Legend = Ramp.Of(0xFFE98A, 0xFFAE2B, 0xB2560C);

    /// <summary>Colour never speaks alone: every faction also has a sign.</summary>
    public static readonly (string Name, Ramp Ramp, string Sign)[] Factions =
    [
        ("red", Red, "flame"), ("green", Green, "linden-leaf"), ("yellow", Yellow, "sun"),
        ("blue", Blue, "water-drop"), ("purple", Purple, "moon"), ("white", White, "feather"),
    ];

    public static readonly (string Name, string Sign)[] Classes =
    [
        ("tank", "shield"), ("brawler", "fist"), ("finisher", "plain-dagger"), ("mage", "polar-star"), ("support", "hearts"),
    ];

    /// <summary>Metals of frames, from the first rank to the last.</summary>
    public static readonly (string Name, Ramp Ramp)[] Metals =
        [("bronze", Bronze), ("silver", Silver), ("gold", Gilt), ("jade", Jade), ("dragon", Dragon)];

    public static readonly (string Name, Ramp Ramp)[] Rarities =
        [("common", Common), ("fine", Fine), ("rare", Rare), ("epic", Epic), ("legend", Legend)];

    /// <summary>The colours in which buttons, keys, bars and badges come.</summary>
    public static readonly (string Name, Ramp Ramp)[] Roles =
    [
        ("amber", Amber), ("teal", Teal), ("vermilion", Vermilion), ("leaf", Leaf), ("steel", Steel), ("night", Night),
        ("cream", Cream), ("pink", Pink), ("blue", Blue), ("purple", Purple),
    ];

    static readonly Dictionary<string, Ramp> tones = Tones();

    static Dictionary<string, Ramp> Tones()
    {
        var all = new Dictionary<string, Ramp>
        {
            ["lacquer"] = Lacquer, ["alert"] = Alert, ["gold"] = Gilt, ["platinum"] = Ramp.Of(0xF4FFFF, 0xA8DCEC, 0x4A7A9C),
            ["wood"] = Ramp.Of(0xE8B878, 0xB5763A, 0x6E3E1C), ["skin"] = Ramp.Of(0xFFE0C0, 0xF2B084, 0xB56A4C),
            ["lime"] = Ramp.Of(0xEEFF8A, 0xA6E22A, 0x4A8A12), ["sky"] = Ramp.Of(0xD8F6FF, 0x6CCBF5, 0x2470A8),
            ["rose"] = Ramp.Of(0xFFD0E0, 0xFF6F9C, 0xB02456), ["ink"] = Ramp.Of(0x6A5890, 0x33224F, 0x1D1033),
            ["orange"] = Ramp.Of(0xFFD08A, 0xFF8426, 0xB23A0C), ["bone"] = Ramp.Of(0xFFFBEA, 0xEADBB4, 0xA8905E),
        };
        foreach (var (name, ramp) in Roles.Concat(Metals).Concat(Rarities)) all.TryAdd(name, ramp);
        foreach (var (name, ramp, _) in Factions) all.TryAdd(name, ramp);
        return all;
    }

    /// <summary>A ramp by the name that texts use for it.</summary>
    public static Ramp Tone(string name, Ramp usual = default) => name == "" ? usual
        : tones.TryGetValue(name, out var ramp) ? ramp : throw new FormatException($"there is no colour '{name}'");
}
