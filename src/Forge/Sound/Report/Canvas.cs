/*
 * Paints report pictures into one bitmap: callers place dots, boxes and text, then write the
 * result out as PNG with Save. Boxes go through Dot, which does the clipping, and colours are
 * plain 0xRRGGBB numbers made opaque on the way in.
 */
using SkiaSharp;

namespace Forge.Sound;

/// <summary>A picture made of pixels and small text, for reports.</summary>
public sealed class Canvas(int width, int height)
{
    static readonly SKTypeface face = Drawing.Icons.Black;
    readonly SKBitmap bitmap = new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);

    static SKColor Opaque(int colour) => new(0xFF000000 | (uint)colour);

    public void Dot(int x, int y, int colour)
    {
        // The cast turns a negative coordinate into a huge number, so one comparison checks both
        // edges; pixels outside are dropped.
        if ((uint)x < width && (uint)y < height) bitmap.SetPixel(x, y, Opaque(colour));
    }

    public void Box(int x, int y, int w, int h, int colour)
    {
        for (int j = y; j < y + h; j++)
            for (int i = x; i < x + w; i++) Dot(i, j, colour);
    }

    public void Text(int x, int y, string text, int colour, int size = 1)
    {
        using var canvas = new SKCanvas(bitmap);
        using var font = new SKFont(face, 10 * size);
        using var paint = new SKPaint { Color = Opaque(colour), IsAntialias = true };
        canvas.DrawText(text, x, y + 8 * size, SKTextAlign.Left, font, paint);
    }

    /// <summary>From night over violet and vermilion to lantern light, for 0 to 1.</summary>
    public static int Heat(double t)
    {
        int[] stops = [0x0D0820, 0x3A1C71, 0xA0307E, 0xF0603A, 0xFFC04A, 0xFFFBE0];
        // Stopping short of 1 keeps i at 4 or less, so stops[i + 1] exists. A t of .5 gives 2.5:
        // halfway between the third and fourth stops.
        double at = Math.Clamp(t, 0, .9999) * 5;
        int i = (int)at, colour = 0;
        for (int shift = 16; shift >= 0; shift -= 8)
            colour |= (int)double.Lerp(stops[i] >> shift & 255, stops[i + 1] >> shift & 255, at - i) << shift;
        return colour;
    }

    public void Save(string file)
    {
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 90);
    }
}
