using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Scenes;

/// <summary>
/// The stalls of the market street and what stands around them, one sheet for each stage. A stall is a ground floor, and a top floor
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
        foreach (var stage in lines.Where(line => line[0] != "stall").GroupBy(line => line[0].Split('_').FirstOrDefault(word => word is "00" or "01" or "02" or "03") ?? "all"))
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
        var stage = sprites.First()[0].Split('_').First(word => word is "00" or "01" or "02" or "03" || word == "lamp" || word == "mat");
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
            Add(output, $"lantern_fx_off_{frame:00}", "near", new(-110, -60, 110, 160), painter => painter.HungLantern(.35f * flicker), size: lantern, hangs: true);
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
        Add(output, "street_lamp_off", "near", new(-120, -320, 120, 20), painter => painter.Post(0), evening with { Lamps = 0 });
        Add(output, "store_locked", "near", new(-300, -560, 300, 40), painter => painter.Shutters(0, StallSize));
        for (var i = 0; i < 3; i++)
            Add(output, $"street_cloud_{i}", $"cloud{i}", new(-220, -220, 220, 80), painter => painter.WhiteCloud(300));
    }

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
