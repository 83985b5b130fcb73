using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>The lantern on the program's file: Windows wants a picture for each size in which it shows files.</summary>
sealed class ProgramIconMaker : IMaker
{
    const int Largest = 256;
    static readonly int[] sizes = [16, 24, 32, 48, 64, Largest];

    public IEnumerable<Job> Jobs() =>
    [
        new Job("program", output =>
        {
            using var writer = new BinaryWriter(File.Create(output.FileFor("icon.ico")));
            var pictures = sizes.Select(Picture).ToList();
            foreach (var number in new[] { 0, 1, sizes.Length }) writer.Write((short)number);
            var place = 6 + 16 * sizes.Length;
            foreach (var (size, picture) in sizes.Zip(pictures))
            {
                writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);   // 256 is written as 0
                writer.Write(picture.Length);
                writer.Write(place);
                place += picture.Length;
            }
            pictures.ForEach(writer.Write);
        }),
    ];

    static byte[] Picture(int size)
    {
        using var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(size / 104f);
        new Brush(canvas).Lantern(52, 48, 1, 0);
        if (size == Largest) return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();

        // The small ones are bitmaps with their last row first, and an unused mask of one bit a pixel behind them.
        using var writer = new BinaryWriter(new MemoryStream());
        foreach (var number in new[] { 40, size, 2 * size, 1 | 32 << 16, 0, 0, 0, 0, 0, 0 }) writer.Write(number);
        for (var y = size - 1; y >= 0; y--)
        for (var x = 0; x < size; x++)
            writer.Write((uint)bitmap.GetPixel(x, y));
        writer.Write(new byte[(size + 31) / 32 * 4 * size]);
        return ((MemoryStream)writer.BaseStream).ToArray();
    }
}
