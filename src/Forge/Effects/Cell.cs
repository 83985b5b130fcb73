using System.Numerics;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>What a field says about a point: how deep inside the shape it lies (units, negative outside) and which tone it has (0 to 1).</summary>
readonly record struct Hit(float Edge, float Tone);

/// <summary>One frame in three sheets: light behind, matter with an ink rim, light in front.</summary>
sealed class Cell : IDisposable
{
    public const float Density = 1;
    const float Rim = 2.5f;

    readonly SKSurface?[] sheets = new SKSurface?[3];
    readonly SKMatrix units;
    public int Width { get; }
    public int Height { get; }
    public SKCanvas Back => Sheet(0).Canvas;
    public SKCanvas Matter => Sheet(1).Canvas;
    public SKCanvas Front => Sheet(2).Canvas;

    /// <param name="origin">Where 0,0 lies, in units from the upper left corner.</param>
    public Cell(float width, float height, SKPoint origin)
    {
        (Width, Height) = ((int)(width * Density), (int)(height * Density));
        units = SKMatrix.CreateScaleTranslation(Density, Density, origin.X * Density, origin.Y * Density);
    }

    SKSurface Sheet(int i)
    {
        if (sheets[i] is { } made) return made;
        var s = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        s.Canvas.SetMatrix(units);
        return sheets[i] = s;
    }

    /// <summary>Fills a box from a field, point by point.</summary>
    public void Paint(SKCanvas canvas, SKRect box, Material material, float alpha, Func<float, float, Hit> field, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        var px = units.MapRect(box);
        int left = Math.Max(0, (int)px.Left), top = Math.Max(0, (int)px.Top);
        int w = Math.Min(Width, (int)px.Right + 1) - left, h = Math.Min(Height, (int)px.Bottom + 1) - top;
        if (w <= 0 || h <= 0) return;
        using var bitmap = new SKBitmap(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var pixels = bitmap.GetPixelSpan();
        for (int y = 0, i = 0; y < h; y++)
            for (int x = 0; x < w; x++, i += 4)
            {
                var hit = field((left + x + .5f - units.TransX) / Density, (top + y + .5f - units.TransY) / Density);
                float cover = Math.Min(1, hit.Edge * Density + .5f) * alpha;
                if (cover <= 0) { pixels[i + 3] = 0; continue; }
                var c = material.At(hit.Tone);
                (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (c.Red, c.Green, c.Blue, (byte)(c.Alpha * cover));
            }
        canvas.Save();
        canvas.ResetMatrix();
        using var paint = new SKPaint { BlendMode = mode };
        canvas.DrawBitmap(bitmap, left, top, SKSamplingOptions.Default, paint);
        canvas.Restore();
    }

    /// <summary>Eats holes into what the current layer holds, from 0 (nothing) to 1 (all): matter breaks up, it never just fades.</summary>
    public void Erode(SKCanvas canvas, SKPoint at, float r, float amount, int seed)
    {
        if (amount <= 0) return;
        Paint(canvas, SKRect.Create(at.X - r, at.Y - r, 2 * r, 2 * r), Eraser, 1,
            (x, y) => new((amount * 1.1f - .05f - Chance.Noise(x * 1.7f + seed * 37, y * 1.7f + seed)) * 24, 1), SKBlendMode.DstOut);
    }

    static readonly Material Eraser = new(SKColors.White, SKColors.White, SKColors.White, SKColors.White);

    /// <summary>Puts the sheets together; everything solid gets one common ink rim.</summary>
    public SKImage Finish(bool ink)
    {
        if (ink && sheets[1] != null) DrawRim(sheets[1]!.PeekPixels());
        var whole = Sheet(0).Canvas;
        whole.ResetMatrix();
        foreach (var sheet in sheets.Skip(1))
            if (sheet != null) whole.DrawSurface(sheet, 0, 0);
        return sheets[0]!.Snapshot();
    }

    /// <summary>Ink wherever something solid lies within the width of the rim.</summary>
    void DrawRim(SKPixmap map)
    {
        var pixels = map.GetPixelSpan<byte>();
        int pad = (int)(Rim * Density) + 1, stride = Width + 2 * pad;
        var solid = new byte[stride * (Height + 2 * pad)];
        var rim = new byte[Width];
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++) solid[(y + pad) * stride + x + pad] = pixels[(y * Width + x) * 4 + 3];
        var near = Enumerable.Range(0, 16).Select(i => (int)MathF.Round(MathF.Sin(i * MathF.Tau / 16) * Rim * Density) * stride + (int)MathF.Round(MathF.Cos(i * MathF.Tau / 16) * Rim * Density)).ToArray();
        for (int y = 0; y < Height; y++)
        {
            int row = (y + pad) * stride + pad;
            solid.AsSpan(row, Width).CopyTo(rim);
            foreach (int by in near) Highest(rim, solid.AsSpan(row + by, Width));
            for (int x = 0, i = y * Width * 4; x < Width; x++, i += 4)
            {
                int add = rim[x] * (255 - pixels[i + 3]) / 255;
                if (add == 0) continue;
                pixels[i] += (byte)(Material.Ink.Red * add / 255);
                pixels[i + 1] += (byte)(Material.Ink.Green * add / 255);
                pixels[i + 2] += (byte)(Material.Ink.Blue * add / 255);
                pixels[i + 3] += (byte)add;
            }
        }
    }

    static void Highest(Span<byte> into, ReadOnlySpan<byte> other)
    {
        int i = 0, wide = Vector<byte>.Count;
        for (; i + wide <= into.Length; i += wide) Vector.Max(new Vector<byte>(into[i..]), new Vector<byte>(other[i..])).CopyTo(into[i..]);
        for (; i < into.Length; i++) into[i] = Math.Max(into[i], other[i]);
    }

    public void Dispose()
    {
        foreach (var sheet in sheets) sheet?.Dispose();
    }
}
