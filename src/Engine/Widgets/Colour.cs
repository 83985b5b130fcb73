using System.Numerics;

namespace Engine;

/// <summary>Red, green, blue and alpha as floats. They may exceed 1: every flash relies on it, and only the output clamps.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1),
        Clear = new(1, 1, 1, 0),
        Black = new(0, 0, 0);

    /// <summary>0xRRGGBB.</summary>
    public static Colour Hex(uint rgb, float alpha = 1) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    public static Colour Grey(float value, float alpha = 1) => new(value, value, value, alpha);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    public Vector4 Vector => new(R, G, B, A);

    public static Colour Lerp(Colour a, Colour b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Brighter or darker; alpha stays.</summary>
    public static Colour operator *(Colour a, float light) => new(a.R * light, a.G * light, a.B * light, a.A);
}
