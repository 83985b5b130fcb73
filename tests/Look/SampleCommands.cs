using System.Collections;
using Engine;
using Game;
using PlayTests;
using Script;
using SkiaSharp;

namespace Look;

/// <summary>The samples of tests/Play in the real window.</summary>
static class SampleCommands
{
    const int Columns = 6,
        PerSheet = 18,
        Width = 320,
        Height = 569,
        Caption = 26;

    /// <summary>Seconds of game time in each frame on the way to a screen.</summary>
    const float Hurry = 1 / 20f;

    /// <summary>
    /// "samples", "samples Bag Stall", "samples Bag_Box": a picture of each, what `overflow` says about it, and contact sheets.
    /// The last one stays open.
    /// </summary>
    [Command("samples [NAME …]")]
    static IEnumerator Shoot(string names)
    {
        var tour = Samples.Tour(names.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToList();
        if (tour.Count == 0)
            throw new InvalidOperationException(
                $"there is no such sample. There are: {string.Join(", ", Samples.Tour().Select(static stop => stop.Sample.Name))}."
            );
        var host = WindowCommands.Host;
        foreach (var (before, sample) in tour)
        {
            host.SkipsDrawing = true;
            for (var player = new Player($"{before}; {sample.Steps}".Split(';')); player.Step(); )
            {
                // The backend has its own thread: a game that hurried on would give up waiting for it.
                var isWaiting = !GeneralManager.IsGucci || Scenes.Current != (int)Boot.Scenes.Restaurant || PlayFabController.IsAnyQueued();
                host.FrameLength = isWaiting ? null : Hurry;
                if (isWaiting)
                    Thread.Sleep(10);
                yield return null;
            }
            host.SkipsDrawing = false;
            yield return WindowCommands.Camera.Shoot(sample.Name);
            for (var player = new Player(["overflow"]); player.Step(); )
                yield return null;
        }
        host.FrameLength = null;
        if (tour.Count > Columns)
            foreach (var (index, sheet) in tour.Select(static stop => stop.Sample.Name).Chunk(PerSheet).Index())
                SaveSheet(sheet, WindowCommands.Camera.FileOf($"contact_{index + 1}"));
    }

    static void SaveSheet(string[] names, string file)
    {
        using var sheet = new SKBitmap(Columns * Width, (names.Length + Columns - 1) / Columns * (Height + Caption));
        using var canvas = new SKCanvas(sheet);
        using var face = SKTypeface.FromFile(
            Directory
                .EnumerateFiles(
                    Path.Combine(Game.ContentFolder.Find(), "node_modules"),
                    "MPLUSRounded1c_800*.ttf",
                    SearchOption.AllDirectories
                )
                .First()
        );
        using var font = new SKFont(face, 17);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(SKColors.Black);
        foreach (var (index, name) in names.Index())
        {
            var (x, y) = (index % Columns * Width, index / Columns * (Height + Caption));
            using var picture = SKImage.FromEncodedData(WindowCommands.Camera.FileOf(name));
            var width = Math.Min(Width - 4, (float)Height * picture.Width / picture.Height);
            canvas.DrawImage(
                picture,
                SKRect.Create(x + (Width - width) / 2, y, width, Height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
            canvas.DrawText(name, x + Width / 2, y + Height + 18, SKTextAlign.Center, font, ink);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
        Console.WriteLine(file);
    }
}
