using System.Numerics;
using Forge.Build;
using SkiaSharp;

namespace Forge.Drawing;

/// <summary>
/// A sprite to draw: its name, its size in interface units, and how. Light and shadow may leave the size by <see cref="Margin"/>.
/// A picture with an <see cref="Edge"/> is sliced: that much of each side keeps its size, the rest stretches.
/// </summary>
public sealed record Picture(string Name, float Width, float Height, Action<Brush> Draw)
{
    public Edges Margin { get; init; }
    public Edges Edge { get; init; }

    /// <summary>A picture under an enlarged node, such as the battle's, counts in the larger units of that node.</summary>
    public float Enlarged { get; init; } = 1;

    /// <summary>Pixels to the unit. Scenery behind a whole screen needs fewer.</summary>
    public float Density { get; init; } = 1.5f;
}

public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Edges(float all) => new(all, all, all, all);

    /// <summary>The order of the manifest, whose y points up.</summary>
    public Vector4 Upwards => new(Left, Bottom, Right, Top);
}

public static class Pictures
{
    public const string Atlas = "Interface";

    public static Job Job(string name, Func<IEnumerable<Picture>> pictures) => new(name, output =>
    {
        foreach (var picture in pictures()) Draw(output, picture);
    });

    static void Draw(Output output, Picture p)
    {
        var (w, h) = (p.Width + p.Margin.Left + p.Margin.Right, p.Height + p.Margin.Top + p.Margin.Bottom);
        using var bitmap = new SKBitmap((int)MathF.Ceiling(w * p.Density), (int)MathF.Ceiling(h * p.Density), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(p.Density);
        canvas.Translate(p.Margin.Left, p.Margin.Top);
        p.Draw(new Brush(canvas));
        output.Add(Atlas, p.Name, bitmap, new Placing
        {
            Density = p.Density * p.Enlarged, Margin = p.Margin.Upwards / p.Enlarged, Border = p.Edge.Upwards / p.Enlarged,
        });
    }
}
