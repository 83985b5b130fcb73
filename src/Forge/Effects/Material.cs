using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Four tones of one material, from its shaded edge to its bright heart. Tones are flat bands, as on the figures.</summary>
sealed record Material(SKColor Deep, SKColor Main, SKColor Light, SKColor Core)
{
    public static readonly SKColor Ink = new(0x1E, 0x10, 0x30);

    public static Material Parse(string[] hex) => new(SKColor.Parse(hex[0]), SKColor.Parse(hex[1]), SKColor.Parse(hex[2]), SKColor.Parse(hex[3]));

    public Material Toward(Material o, float t) => t <= 0 ? this : t >= 1 ? o : new(Mix(Deep, o.Deep, t), Mix(Main, o.Main, t), Mix(Light, o.Light, t), Mix(Core, o.Core, t));

    /// <summary>The colour of a tone from 0 (edge) to 1 (heart); the steps are softened just enough to look drawn.</summary>
    public SKColor At(float tone) =>
        tone < .28f ? Mix(Deep, Main, Step(tone, .24f)) : tone < .62f ? Mix(Main, Light, Step(tone, .58f)) : Mix(Light, Core, Step(tone, .86f));

    static float Step(float tone, float at) => Math.Clamp((tone - at) / .04f, 0, 1);

    public static SKColor Mix(SKColor a, SKColor b, float t) => t <= 0 ? a : t >= 1 ? b : new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t), (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));
}
