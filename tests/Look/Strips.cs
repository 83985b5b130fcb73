using System.Collections;
using System.Globalization;
using Engine;
using Script;
using SkiaSharp;

namespace Look;

/// <summary>Motion, picture by picture on one sheet.</summary>
static class Strips
{
    /// <summary>
    /// "strip blow 12 0.05" puts twelve pictures on blow.png, five hundredths of a second apart; "strip blow 12 0.05 450 1100" only
    /// what lies between these heights of the screen.
    /// </summary>
    [Command("strip NAME COUNT SECONDS [TOP BOTTOM]")]
    static IEnumerator Strip(string rest)
    {
        var words = rest.Split(' ');
        double Number(int place) => double.Parse(words[place], CultureInfo.InvariantCulture);
        yield return WindowCommands.Film(string.Join(' ', words[..3]));
        var names = Enumerable.Range(0, (int)Number(1)).Select(i => $"{words[0]}_{i:00}");
        var (top, bottom) = words.Length > 4 ? (Number(3) / ScreenX.Height, Number(4) / ScreenX.Height) : (0, 1);
        Join([.. names.Select(WindowCommands.Camera.FileOf)], WindowCommands.Camera.FileOf(words[0]), (float)top, (float)bottom, 6, 0.45f);
    }

    /// <summary>Puts what lies between two heights of each picture (shares of it) side by side, this many in a row, and deletes the pictures.</summary>
    public static void Join(string[] files, string sheet, float top, float bottom, int columns, float scale)
    {
        var pictures = Array.ConvertAll(files, SKBitmap.Decode);
        var part = new SKRect(0, pictures[0].Height * top, pictures[0].Width, pictures[0].Height * bottom);
        var size = new SKSize(part.Width * scale, part.Height * scale);
        using var joined = new SKBitmap(
            (int)size.Width * Math.Min(columns, files.Length),
            (int)size.Height * ((files.Length + columns - 1) / columns)
        );
        using (var canvas = new SKCanvas(joined))
            for (var i = 0; i < pictures.Length; i++)
            {
                using var image = SKImage.FromBitmap(pictures[i]);
                canvas.DrawImage(
                    image,
                    part,
                    SKRect.Create(i % columns * (int)size.Width, i / columns * (int)size.Height, size.Width, size.Height),
                    new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
                );
                pictures[i].Dispose();
                File.Delete(files[i]);
            }
        using var file = File.Create(sheet);
        joined.Encode(file, SKEncodedImageFormat.Png, 100);
        Console.WriteLine(sheet);
    }
}
