using System.Security.Cryptography;
using Engine.Art;
using K4os.Compression.LZ4;
using SkiaSharp;

namespace Forge.Build;

/// <summary>What is left of a picture without its empty margins.</summary>
sealed class Cutting
{
    public required byte[] Pixels { get; init; }
    public required int Left { get; init; }
    public required int Top { get; init; }
    public required int Width { get; init; }
    public required int Height { get; init; }
    public required int FullWidth { get; init; }
    public required int FullHeight { get; init; }

    /// <summary>The outermost pixels are repeated around the picture, so that neighbours never shine through at its edge.</summary>
    public required bool Whole { get; init; }

    public static Cutting From(SKBitmap picture, bool keepAll)
    {
        if (picture.ColorType != SKColorType.Rgba8888 || picture.AlphaType != SKAlphaType.Premul)
            throw new ArgumentException("Sprites are drawn on premultiplied RGBA bitmaps.");
        var pixels = picture.GetPixelSpan();
        var (width, height, stride) = (picture.Width, picture.Height, picture.RowBytes);
        int left = 0, top = 0, right = width, bottom = height;
        if (!keepAll)
        {
            while (top < bottom && IsEmpty(pixels.Slice(top * stride, width * 4))) top++;
            while (bottom > top && IsEmpty(pixels.Slice((bottom - 1) * stride, width * 4))) bottom--;
            left = width;
            right = 0;
            for (var y = top; y < bottom; y++)
            {
                var row = pixels.Slice(y * stride, width * 4);
                if (row.IndexOfAnyExcept((byte)0) is var first and >= 0) left = Math.Min(left, first / 4);
                if (row.LastIndexOfAnyExcept((byte)0) is var last and >= 0) right = Math.Max(right, last / 4 + 1);
            }
            if (top == bottom) (left, top, right, bottom) = (0, 0, 1, 1);   // an empty picture is still a picture
            // One empty pixel stays, so that an enlarged picture fades out instead of ending in steps.
            left = Math.Max(0, left - 1);
            top = Math.Max(0, top - 1);
            right = Math.Min(width, right + 1);
            bottom = Math.Min(height, bottom + 1);
        }
        var cut = new byte[(right - left) * (bottom - top) * 4];
        for (var y = top; y < bottom; y++)
            pixels.Slice(y * stride + left * 4, (right - left) * 4).CopyTo(cut.AsSpan((y - top) * (right - left) * 4));
        return new Cutting
        {
            Pixels = cut, Left = left, Top = top, Width = right - left, Height = bottom - top,
            FullWidth = width, FullHeight = height, Whole = keepAll,
        };
    }

    /// <summary>Equal cuttings are stored once.</summary>
    public (ulong, int, int, bool) Key => (BitConverter.ToUInt64(SHA256.HashData(Pixels)), Width, Height, Whole);

    /// <summary>With its frame and compressed, as <see cref="ArtPixels"/> reads it.</summary>
    public ReadOnlySpan<byte> Packed()
    {
        if (Width > 4094 || Height > 4094)
            throw new InvalidOperationException($"A picture of {Width}x{Height} fits no texture: draw it in pieces.");
        var (row, stride) = (Width * 4, (Width + 2) * 4);
        var framed = new byte[stride * (Height + 2)];
        for (var y = Whole ? -1 : 0; y < (Whole ? Height + 1 : Height); y++)
        {
            var from = Pixels.AsSpan(Math.Clamp(y, 0, Height - 1) * row, row);
            var to = framed.AsSpan((y + 1) * stride, stride);
            from.CopyTo(to[4..]);
            if (!Whole) continue;
            from[..4].CopyTo(to);
            from[^4..].CopyTo(to[^4..]);
        }
        var packed = new byte[LZ4Codec.MaximumOutputSize(framed.Length)];
        return packed.AsSpan(0, LZ4Codec.Encode(framed, packed, LZ4Level.L03_HC));
    }

    static bool IsEmpty(ReadOnlySpan<byte> row) => row.IndexOfAnyExcept((byte)0) < 0;
}
