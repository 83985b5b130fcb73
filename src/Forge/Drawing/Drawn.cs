using System.Numerics;
using SkiaSharp;

namespace Forge.Drawing;

/// <summary>A bitmap around a drawing whose own origin lies somewhere inside it.</summary>
public sealed class Drawn : IDisposable
{
    public SKBitmap Bitmap { get; }

    /// <summary>Where the drawing's 0,0 stands on the bitmap.</summary>
    public SKPoint Origin { get; }
    public float Scale { get; }

    /// <param name="bounds">What the drawing covers, in its own units.</param>
    /// <param name="scale">Pixels to the drawing's unit.</param>
    public Drawn(SKRect bounds, float scale, Action<SKCanvas> draw)
    {
        Scale = scale;
        Origin = new SKPoint(MathF.Ceiling(-bounds.Left * scale), MathF.Ceiling(-bounds.Top * scale));
        Bitmap = Blank((int)(Origin.X + MathF.Ceiling(bounds.Right * scale)), (int)(Origin.Y + MathF.Ceiling(bounds.Bottom * scale)));
        Add(draw);
    }

    /// <summary>Draws more on top.</summary>
    public void Add(Action<SKCanvas> draw)
    {
        using var canvas = new SKCanvas(Bitmap);
        canvas.Translate(Origin);
        canvas.Scale(Scale);
        draw(canvas);
    }

    public bool IsEmpty => Bitmap.GetPixelSpan().IndexOfAnyExcept((byte)0) < 0;

    /// <summary>How far the bitmap reaches beyond a part of the drawing: left, bottom, right, top, in units of the given density.</summary>
    public Vector4 Around(SKRect part, float density) => new Vector4(
        Origin.X + part.Left * Scale, Bitmap.Height - Origin.Y - part.Bottom * Scale,
        Bitmap.Width - Origin.X - part.Right * Scale, Origin.Y + part.Top * Scale) / density;

    /// <summary>The format of all sprites: premultiplied RGBA.</summary>
    public static SKBitmap Blank(int width, int height) => new(Math.Max(1, width), Math.Max(1, height), SKColorType.Rgba8888, SKAlphaType.Premul);

    public void Dispose() => Bitmap.Dispose();
}
