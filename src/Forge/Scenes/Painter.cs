using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

/// <summary>Paints one layer of a scene. Its public methods are the words of the recipes; x runs from 0 to 750 on the visible stage.</summary>
public sealed partial class Painter
{
    public const int Reserve = 113, Above = 30, Height = 1394;
    const float Bow = 20;
    const float L = -Reserve, R = 750 + Reserve, Width = R - L, Mid = 375;

    readonly Pen p;
    readonly Hour hour;
    readonly float floor;
    readonly Random rnd;
    /// <summary>Where things of this layer stand.</summary>
    float ground;

    Painter(Pen pen, Recipe recipe, string layer)
    {
        (p, hour, floor) = (pen, recipe.Hour, recipe.Floor);
        rnd = new(recipe.Name.Concat(layer).Aggregate(17, (h, c) => h * 31 + c));
        (var depth, var rim, ground) = layer switch
        {
            "far" => (0.52f, 0f, floor - 64), "middle" => (0.2f, 2f, floor - 24), "near" => (0.03f, 3f, floor + 8), "floor" or "edge" => (0f, 3.5f, floor + 40), _ => (0f, 0f, floor),
        };
        p.Air = layer == "sky" ? new(SKColors.White, hour.Haze, 0, 0) : new(hour.Ambient, hour.Haze, depth, rim);
    }

    /// <summary>Where the floor ends at the back: a wide arc, as if the place were round.</summary>
    float Edge(float x) => floor - Bow * (1 - (x - Mid) * (x - Mid) / (Width * Width / 4));

    float Any(float a, float b) => a + (float)rnd.NextDouble() * (b - a);
    bool Chance(float share) => rnd.NextDouble() < share;
    T One<T>(params T[] of) => of[rnd.Next(of.Length)];

    /// <summary>Paints a layer with transparent surroundings; 0,0 is the upper left corner of the visible stage.</summary>
    public static void Paint(SKCanvas c, Recipe recipe, string layer)
    {
        var painter = new Painter(new(c), recipe, layer);
        if (layer is not ("floor" or "edge")) c.ClipRect(new(L, -Above, R, recipe.Floor + 70));
        if (layer == "sky") painter.Gradient(-Above, recipe.Floor + 70, recipe.Hour.Sky);
        foreach (var word in recipe.Layers.GetValueOrDefault(layer, []))
            if (word.Count == 1) Recipe.Say(painter, word);
            else for (var i = 0; i < word.Count; i++)
                Recipe.Say(painter, word, word.Step > 0 ? (i + 0.5f) * word.Step : L + (i + 0.5f + painter.Any(-0.28f, 0.28f)) * Width / word.Count);
        if (layer != "edge") painter.Finish(layer);
    }

    /// <summary>Paints single things around 0,0, which lies on the ground; x = 0 is the middle of a thing.</summary>
    public static void Single(SKCanvas c, string name, Hour hour, string layer, Action<Painter> paint)
    {
        var painter = new Painter(new(c), new Recipe(name, hour, 0, "", []), layer) { ground = 0 };
        paint(painter);
    }

    /// <summary>Scenery that ends in the haze beyond both sides of the stage, so that it can give way to other scenery.</summary>
    public void MeltSides()
    {
        using var shader = SKShader.CreateLinearGradient(new(-145, 0), new(895, 0), [SKColors.Empty, SKColors.White, SKColors.White, SKColors.Empty], [0, 0.13f, 0.87f, 1], SKShaderTileMode.Clamp);
        using var melt = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        p.C.DrawRect(-300, -900, 1400, 1200, melt);
    }

    /// <summary>Bends the back of a floor that was painted flat, so that its edge is the arc that <see cref="Edge"/> says.</summary>
    public static void Bend(SKBitmap floor, Recipe recipe)
    {
        const int strip = 4, deep = 300;
        var top = Above + recipe.Floor;
        using var flat = floor.Copy();
        using var image = SKImage.FromBitmap(flat);
        using var canvas = new SKCanvas(floor);
        using var replace = new SKPaint { BlendMode = SKBlendMode.Src };
        for (var x = 0; x < floor.Width; x += strip)
        {
            float off = x + strip / 2f - floor.Width / 2f, up = Bow * (1 - off * off / (floor.Width * floor.Width / 4f));
            // The edge rises, the floor below it is stretched to follow.
            canvas.DrawImage(image, SKRect.Create(x, top - 40, strip, 40), SKRect.Create(x, top - 40 - up, strip, 40), new SKSamplingOptions(SKFilterMode.Linear), replace);
            canvas.DrawImage(image, SKRect.Create(x, top, strip, deep), SKRect.Create(x, top - up, strip, deep + up), new SKSamplingOptions(SKFilterMode.Linear), replace);
        }
    }

    /// <summary>One light over the whole layer, from the top left, and a little grain so that it looks brushed.</summary>
    void Finish(string layer)
    {
        if (layer is "middle" or "near")
        {
            using var shader = SKShader.CreateLinearGradient(new(0, floor - 480), new(620, floor + 40), [hour.Light.Fade(0.26f), hour.Light.Fade(0), Ink.Fade(0.26f)], SKShaderTileMode.Clamp);
            using var light = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcATop };
            p.C.DrawRect(L, -Above, Width, floor + 70 + Above, light);
        }
        if (layer == "floor") Dim();
        using var noise = grain.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);
        using var brush = new SKPaint { Shader = noise, BlendMode = SKBlendMode.SrcATop };
        p.C.DrawRect(L, -Above, Width, Height + Above, brush);
    }

    static readonly SKImage grain = Brushed();
    static SKImage Brushed()
    {
        using var surface = SKSurface.Create(new SKImageInfo(512, 512, SKColorType.Rgba8888, SKAlphaType.Premul));
        foreach (var (tone, sign) in new[] { (Cream, 1f), (Ink, -1f) })
        {
            using var paint = new SKPaint { Shader = SKShader.CreatePerlinNoiseFractalNoise(0.012f, 0.06f, 3, 3, new SKSizeI(512, 512)) };
            paint.ColorFilter = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, tone.Red / 255f, 0, 0, 0, 0, tone.Green / 255f, 0, 0, 0, 0, tone.Blue / 255f, 0, sign * 0.11f, 0, 0, sign * -0.055f]);
            surface.Canvas.DrawRect(0, 0, 512, 512, paint);
        }
        return surface.Snapshot();
    }

    void Gradient(float y0, float y1, params SKColor[] c) => p.Fill(Box(L, y0, Width, y1 - y0), c);

    /// <summary>Moves the ground line of this layer up (negative) or down for what follows.</summary>
    public void Step(float by) => ground += by;

    /// <summary>Puts what follows further into the haze (0 near, 1 gone).</summary>
    public void Depth(float depth, float rim = -1) => p.Air = p.Air with { Depth = depth, Rim = rim < 0 ? p.Air.Rim : rim };

    /// <summary>A soft band of haze around a height above the ground.</summary>
    public void Mist(float up = 0, float high = 90, float strength = 0.6f, SKColor? c = null)
    {
        var k = c ?? hour.Haze;
        p.Shine(() => p.Fill(Box(L, ground - up - high, Width, high * 2), k.Fade(0), k.Fade(strength * 0.5f), k.Fade(strength), k.Fade(strength * 0.5f), k.Fade(0)));
    }
}
