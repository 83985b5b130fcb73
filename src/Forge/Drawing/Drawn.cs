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

    /// <summary>What is drawn, in the drawing's own units.</summary>
    public SKRect Seen()
    {
        var pixels = Bitmap.GetPixelSpan();
        int left = Bitmap.Width, top = Bitmap.Height, right = 0, bottom = 0;
        for (var y = 0; y < Bitmap.Height; y++)
        {
            var row = pixels.Slice(y * Bitmap.RowBytes, Bitmap.Width * 4);
            if (row.IndexOfAnyExcept((byte)0) is not (>= 0 and var first)) continue;
            (left, right) = (Math.Min(left, first / 4), Math.Max(right, row.LastIndexOfAnyExcept((byte)0) / 4 + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return new SKRect((left - Origin.X) / Scale, (top - Origin.Y) / Scale, (right - Origin.X) / Scale, (bottom - Origin.Y) / Scale);
    }

    /// <summary>How far the bitmap reaches beyond a part of the drawing: left, bottom, right, top, in units of the given density.</summary>
    public Vector4 Around(SKRect part, float density) => new Vector4(
        Origin.X + part.Left * Scale, Bitmap.Height - Origin.Y - part.Bottom * Scale,
        Bitmap.Width - Origin.X - part.Right * Scale, Origin.Y + part.Top * Scale) / density;

    /// <summary>The format of all sprites: premultiplied RGBA.</summary>
    public static SKBitmap Blank(int width, int height) => new(Math.Max(1, width), Math.Max(1, height), SKColorType.Rgba8888, SKAlphaType.Premul);

    public void Dispose() => Bitmap.Dispose();
}
