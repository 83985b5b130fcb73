using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Scenes;

/// <summary>
/// The stalls of the market street and what stands around them, one job for each stage. A stall is a ground floor, and a top floor
/// that stands on it and grows with the stars.
/// </summary>
sealed class StreetMaker : IMaker
{
    const string File = "assets/art/scenes/street.txt";

    /// <summary>The street is enlarged twice.</summary>
    const float StreetScale = 2;

    const float StallSize = 1.2f, GroundFloor = 446;

    /// <summary>The evening in which everything is painted; the game dims it when a stall closes.</summary>
    static readonly Hour evening = new(1, new SKColor(0xFFF0DCE8), new SKColor(0xFFC880A0), new SKColor(0xFFFFC078),
        [new SKColor(0xFF2A1A6E), new SKColor(0xFF5B2C92), new SKColor(0xFFA9459A), new SKColor(0xFFF07C74)]);

    static readonly string[] styles = ["city", "temple", "jungle", "desert"];

    sealed record Stall(string Stage, string Place, SKColor Cloth, SKColor Wall, string Wares)
    {
        public string Name => $"store_{Stage}_{Place}";
        public string Style => styles[int.Parse(Stage)];
        public string Icon => Wares.Split('+')[0];
    }

    public IEnumerable<Job> Jobs()
    {
        var lines = Notation.Rows(Repo.PathOf(File)).ToList();
        var stalls = lines.Where(line => line[0] == "stall").Select(line => new Stall(line[1], line[2], SKColor.Parse(line[3]), SKColor.Parse(line[4]), line[5]));
        foreach (var stall in stalls)
            yield return new Job($"street/{stall.Name}", output => MakeStall(stall, output)) { Recipe = stall.ToString() };
        foreach (var stage in lines.Where(line => line[0] != "stall").GroupBy(line => line[0].Split('_').First(word => word is "00" or "01" or "02" or "03")))
            yield return new Job($"street/{stage.Key}", output => MakeScenery(stage, output)) { Recipe = string.Join('\n', stage.Select(line => string.Join(' ', line))) };
        yield return new Job("street/lights", MakeLights);
    }

    static void MakeStall(Stall stall, Output output)
    {
        Add(output, $"{stall.Name}_base", "near", new(-300, -560, 300, 40), painter =>
            painter.Stall(0, StallSize, stall.Cloth, stall.Wall, stall.Wares, "front", GroundFloor));
        for (var stars = 1; stars <= 6; stars++)
            Add(output, $"{stall.Name}_roof_{stars - 1:00}", "near", new(-330, -620, 330, 130), painter =>
                painter.TopFloor(0, StallSize, stall.Style, stars, stall.Cloth, stall.Wall, stall.Icon));
        for (var i = 0; i < Painter.Wares; i++)
            Add(output, $"{stall.Name}_props_{i:00}", "near", new(-60, -100, 60, 20), painter => painter.Ware(stall.Wares, i, size: StallSize));
        Add(output, $"{stall.Name}_locked", "near", new(-90, -130, 90, 20), painter => painter.LockedSign(0, 1, stall.Cloth, stall.Icon));
    }

    static void MakeScenery(IEnumerable<string[]> sprites, Output output)
    {
        foreach (var line in sprites)
        {
            var words = string.Join(' ', line[2..]).Split(',', StringSplitOptions.TrimEntries).Select(Recipe.Read).ToList();
            var wide = line[0].Split('_')[0] is "mountains" or "houses" or "bush";
            var layer = line[0].Split('_')[0] switch { "mountains" => "far", "houses" => "middle", _ => "near" };
            // Far things rise above near ones although all are put on the same line.
            var low = layer switch { "far" => 130, "middle" => 40, _ => 0 };
            Add(output, line[0], layer, wide ? new(-150, -460, 900, 6) : new(-220, -420, 220, 30), painter =>
            {
                foreach (var word in words) Recipe.Say(painter, word);
                if (wide) painter.MeltSides();
            }, size: wide ? SKRect.Create(0, -400 + low, 750, 400) : null);
        }
        var stage = sprites.First()[0].Split('_').First(word => word is "00" or "01" or "02" or "03");
        if (int.TryParse(stage, out var number))
            Add(output, $"ground_{stage}", "floor", new(0, 0, 750, 420), painter => painter.Road(number), tile: true);
    }

    static void MakeLights(Output output)
    {
        // Lanterns hang from their pivot. Hues: red, amber, jade, pink.
        var lantern = new SKRect(-36, 0, 36, 100);
        for (var frame = 0; frame < 4; frame++)
        {
            var flicker = 1 - .12f * MathF.Sin(frame * MathF.Tau / 4);
            Add(output, $"lantern_fx_on_{frame:00}", "near", new(-110, -60, 110, 160), painter => painter.HungLantern(flicker), size: lantern, hangs: true);
        }
        for (var hue = 0; hue < 4; hue++)
        {
            Add(output, $"street_lantern_{hue}", "near", new(-110, -60, 110, 160), painter => painter.HungLantern(.8f, hue), size: lantern, hangs: true);
            Add(output, $"street_lantern_{hue}_off", "near", new(-110, -60, 110, 160), painter => painter.HungLantern(0, hue), size: lantern, hangs: true);
        }
        Add(output, "street_rope", "near", new(-10, -10, 410, 90), painter => painter.Rope(400, 36), size: new(0, 0, 400, 40), hangs: true);
        Add(output, "street_drop", "near", new(-25, -25, 25, 25), painter => painter.FallingDrop());
        Add(output, "street_splash", "near", new(-25, -25, 25, 25), painter => painter.Splash());
        Add(output, "street_mast", "near", new(-50, -720, 50, 20), painter => painter.Mast(690));
        Add(output, "street_blind", "near", new(-220, -340, 220, 20), painter => painter.Blind(StallSize));
        Add(output, "store_locked", "near", new(-300, -560, 300, 40), painter => painter.Shutters(0, StallSize));
        AddRainbow(output);
        for (var i = 0; i < 3; i++)
            Add(output, $"street_cloud_{i}", $"cloud{i}", new(-220, -220, 220, 80), painter => painter.WhiteCloud(300));
    }

    /// <summary>
    /// A narrow piece of a rainbow. Laid side by side, turned by <see cref="RainbowStep"/> each, the pieces make an arc without a seam:
    /// where two overlap they cover exactly as much as one alone in its middle.
    /// </summary>
    static void AddRainbow(Output output)
    {
        const float inner = 286, outer = 366, cover = 0.86f;
        SKColor[] bands = [new(0xFF9446DA), new(0xFF2E82E4), new(0xFF1FB0A8), new(0xFF8EDB4E), new(0xFFFFD95A), new(0xFFFF9A2E), new(0xFFF0402F)];
        using var drawn = new Drawn(new(-52, -outer - 2, 52, 4 - inner), 1, static _ => { });
        for (var row = 0; row < drawn.Bitmap.Height; row++)
            for (var column = 0; column < drawn.Bitmap.Width; column++)
            {
                float x = column + 0.5f - drawn.Origin.X, y = drawn.Origin.Y - row - 0.5f;
                var share = 1 - MathF.Abs(MathF.Atan2(x, y)) * 180 / MathF.PI / RainbowStep;
                var height = (MathF.Sqrt(x * x + y * y) - inner) / (outer - inner) * bands.Length;
                if (share <= 0 || height <= 0 || height >= bands.Length) continue;
                // Soft at both rims, and each band passes into the next within a fifth of its width.
                var rim = Math.Clamp(Math.Min(height, bands.Length - height) / 0.7f, 0, 1);
                var band = Math.Min((int)height, bands.Length - 1);
                var colour = Brush.Mix(bands[band], bands[Math.Min(band + 1, bands.Length - 1)], Math.Clamp((height - band - 0.8f) / 0.2f, 0, 1));
                var alpha = 1 - MathF.Pow(1 - cover * rim, share);
                drawn.Bitmap.SetPixel(column, row, colour.WithAlpha((byte)MathF.Round(alpha * 255)));
            }
        output.Add("Street", "street_rainbow", drawn.Bitmap, new Placing { Density = 1, Pivot = new(0.5f, 0) });
    }

    /// <summary>Degrees between two pieces. The game's Rainbow uses the same number.</summary>
    const float RainbowStep = 7.5f;

    /// <summary>Paints around 0,0 on the ground line. The sprite is as high as what stands on that line, and its middle is x = 0.</summary>
    static void Add(Output output, string name, string layer, SKRect room, Action<Painter> paint, Hour? hour = null, bool tile = false, SKRect? size = null, bool hangs = false)
    {
        using var drawn = new Drawn(room, 1, canvas => Painter.Single(canvas, name, hour ?? evening, layer, paint));
        var seen = drawn.Seen();
        var half = Math.Max(-seen.Left, seen.Right);
        var box = tile ? room : size ?? new SKRect(-half, seen.Top, half, 0);
        output.Add("Street", name, drawn.Bitmap, new Placing { Density = StreetScale, Pivot = new(.5f, hangs ? 1 : 0), Margin = drawn.Around(box, StreetScale), Tile = tile });
    }
}
