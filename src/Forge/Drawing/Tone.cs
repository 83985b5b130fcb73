using SkiaSharp;

namespace Forge.Drawing;

/// <summary>How a colour behaves in our light: warm lanterns above, violet night below.</summary>
public static class Tone
{
    public static SKColor Mix(this SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t), (byte)(a.Blue + (b.Blue - a.Blue) * t), a.Alpha);

    /// <summary>Shadow tone: darker and pulled towards night violet, never towards grey.</summary>
    public static SKColor Shade(this SKColor c) =>
        new SKColor((byte)(c.Red * .68f), (byte)(c.Green * .60f), (byte)(c.Blue * .74f), c.Alpha).Mix(new(0x4A, 0x1E, 0x7A), .16f);

    /// <summary>Lit tone: towards the brightest version of the same hue, warmed by lantern light; never grey, never neon.</summary>
    public static SKColor Light(this SKColor c)
    {
        float top = 255f / new[] { 40, c.Red, c.Green, c.Blue }.Max();
        static byte Byte(float v) => (byte)Math.Min(255, v);
        var pure = new SKColor(Byte(c.Red * top), Byte(c.Green * top), Byte(c.Blue * top)).Mix(new(0xFF, 0xF4, 0xDC), .5f);
        return c.Mix(pure, c.Red + c.Green + c.Blue < 300 ? .36f : .6f);
    }
}
