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

    static readonly HashSet<string> visitorsWords =
    [
        "open",
        "event",
        "tap",
        "scroll",
        "type",
        "key",
        "wait",
        "until",
        "board",
        "profile",
        "chat",
    ];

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
                HurryOn();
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

    /// <summary>
    /// The same for the player who plays now, whoever that is ("resume" brings a save): as far as the samples give nothing and no time
    /// passes in them. Says what cannot be reached.
    /// </summary>
    [Command("visit [NAME …]")]
    static IEnumerator Visit(string names)
    {
        var host = WindowCommands.Host;
        foreach (var (_, sample) in Samples.Tour(names.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
        {
            if (!sample.Script.Split(';').All(static line => visitorsWords.Contains(line.Trim().Split(' ')[0])))
                continue;
            host.SkipsDrawing = true;
            string? stop = null;
            for (var player = new Player($"leave; {sample.Steps}".Split(';')); stop is null; )
            {
                try
                {
                    if (!player.Step())
                        break;
                }
                catch (ScriptException error)
                {
                    stop = error.Message.Split('\n')[0];
                }
                HurryOn();
                yield return null;
            }
            host.SkipsDrawing = false;
            Console.WriteLine($"{sample.Name} {stop}");
            yield return WindowCommands.Camera.Shoot(sample.Name);
            for (var player = new Player(["overflow"]); player.Step(); )
                yield return null;
        }
        host.FrameLength = null;
    }

    /// <summary>The next frame may be a long one, unless somebody waits for the backend: it has its own thread, and the game would give up.</summary>
    internal static void HurryOn()
    {
        var isWaiting = !GeneralManager.IsGucci || Scenes.Current != (int)Boot.Scenes.Restaurant || PlayFabController.IsAnyQueued();
        WindowCommands.Host.FrameLength = isWaiting ? null : Hurry;
        if (isWaiting)
            Thread.Sleep(10);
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
