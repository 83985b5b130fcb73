using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

public sealed partial class Painter
{
    public void Stars(float n = 110, float down = 0.75f) => p.Shine(() =>
    {
        if (hour.Lamps == 0) return;
        for (var i = 0; i < n; i++)
        {
            float x = Any(L, R), y = Any(0, floor * down), r = Any(0.7f, 2.3f);
            var a = Any(0.35f, 0.95f) * (1 - y / floor * 0.8f);
            p.Fill(Oval(x, y, r, r), Cream.Fade(a));
            if (r > 2.1f)
            {
                p.Glow(x, y, 14, hour.Light, 0.7f);
                p.Line(x - 6, y, x + 6, y, SKColors.White.Fade(a * 0.7f), 1.2f);
                p.Line(x, y - 6, x, y + 6, SKColors.White.Fade(a * 0.7f), 1.2f);
            }
        }
    });

    /// <summary>By day it is the sun.</summary>
    public void Moon(float x, float y, float r, SKColor? colour = null) => p.Shine(() =>
    {
        if (hour.Lamps == 0) { Sun(x, y, r * 0.8f); return; }
        var c = colour ?? Hex(0xFFEBC0);
        p.Glow(x, y, r * 5.2f, c, 0.5f);
        p.Glow(x, y, r * 2.1f, c, 0.8f);
        var moon = Oval(x, y, r, r);
        p.Across(moon, 0.7f, 1, Mix(c, SKColors.White, 0.75f), c, Mix(c, Hex(0xE08A7A), 0.4f));
        p.Clip(moon, () =>
        {
            foreach (var (dx, dy, q) in new[] { (-.34f, -.22f, .25f), (.34f, .06f, .2f), (-.08f, .46f, .22f), (.18f, -.55f, .13f), (-.62f, .3f, .12f), (.6f, .5f, .16f), (.02f, -.08f, .08f) })
            {
                p.Fill(Oval(x + dx * r, y + dy * r, q * r, q * r * 0.92f), Mix(c, Hex(0xC87868), 0.4f).Fade(0.42f));
                p.Fill(Oval(x + dx * r + q * r * 0.14f, y + dy * r + q * r * 0.18f, q * r * 0.84f, q * r * 0.74f), c.Fade(0.5f));
            }
            p.Soft(Oval(x + r * 0.7f, y + r * 0.8f, r, r), Mix(c, Hex(0xA0507A), 0.6f).Fade(0.35f), r * 0.8f);
        });
    });

    public void Sun(float x, float y, float r, SKColor? colour = null) => p.Shine(() =>
    {
        var c = colour ?? Hex(0xFFE9A0);
        p.Glow(x, y, r * 8, c, 0.55f);
        p.Glow(x, y, r * 3.2f, c, 0.9f);
        p.Fill(Oval(x, y, r, r), Mix(c, SKColors.White, 0.85f), Mix(c, SKColors.White, 0.35f));
    });

    /// <summary>Beams from one point. They widen and fade with the distance.</summary>
    public void Rays(float x, float y, float reach = 900, int n = 18, SKColor? colour = null, float strength = 0.4f) => p.Shine(() =>
    {
        var c = colour ?? hour.Light;
        var warm = c.Red > c.Blue && hour.Lamps > 0 ? Hex(0xFF5A8A) : c; // gold that fades on violet would turn brown
        using var shader = SKShader.CreateRadialGradient(new(x, y), reach, [c.Fade(strength), Mix(c, warm, 0.45f).Fade(strength * 0.6f), warm.Fade(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, BlendMode = SKBlendMode.Screen };
        for (var i = 0; i < n; i++)
        {
            var a = (i + Any(-0.2f, 0.2f)) * MathF.Tau / n;
            var w = Any(0.3f, 0.56f) * MathF.PI / n;
            var far = reach * 1.1f;
            p.C.DrawPath(Poly(x, y, x + MathF.Cos(a - w) * far, y + MathF.Sin(a - w) * far, x + MathF.Cos(a + w) * far, y + MathF.Sin(a + w) * far), paint);
        }
    });

    /// <summary>A heap of round puffs, lit from the top left, melting away at its base.</summary>
    void Cumulus(float x, float y, float w, SKColor light, SKColor shade, float alpha, float tall = 0.42f)
    {
        var h = w * tall;
        var puffs = new List<(float X, float Y, float R)>();
        for (var i = 0; i < 15; i++)
        {
            var t = (i + 0.5f) / 15 * 2 - 1;
            var hump = (1 - t * t) * (0.7f + 0.3f * MathF.Sin(t * 7 + x));
            for (var q = 0; q < 2; q++)
                puffs.Add((x + t * w * 0.46f + Any(-.02f, .02f) * w, y - h * hump * (q == 0 ? 0.8f : 0.3f), w * (0.055f + 0.075f * hump) * Any(0.8f, 1.2f)));
        }
        using var layer = new SKPaint { Color = SKColors.White.Fade(alpha) };
        p.C.SaveLayer(new SKRect(x - w * 0.7f, y - h * 1.7f, x + w * 0.7f, y + h * 0.6f), layer);
        foreach (var (px, py, pr) in puffs.OrderBy(q => q.Y))
            p.Across(Oval(px, py, pr, pr * 0.94f), 0.55f, 1, light, Mix(light, shade, 0.32f), shade);
        using var shader = SKShader.CreateLinearGradient(new(0, y - h * 0.35f), new(0, y + h * 0.24f), [SKColors.White, SKColors.White.Fade(0)], SKShaderTileMode.Clamp);
        using var melt = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        p.C.DrawRect(x - w, y - h * 2, w * 2, h * 3, melt);
        p.C.Restore();
    }

    /// <summary>Clouds across the sky; up and down are shares of the height above the horizon.</summary>
    public void Clouds(int n = 6, float size = 240, SKColor? light = null, SKColor? shade = null, float alpha = 0.85f, float from = 0.16f, float to = 0.72f) => p.Shine(() =>
    {
        var day = hour.Lamps < 0.1f;
        for (var i = 0; i < n; i++)
        {
            var y = floor * (from + (to - from) * (i + 0.5f) / n);
            var k = y / floor;
            var sky = hour.Sky[Math.Min(hour.Sky.Length - 1, (int)(k * hour.Sky.Length))];
            Cumulus(L + (i * 0.618f + 0.2f + Any(-.05f, .05f)) % 1 * Width, y, size * Any(0.7f, 1.25f) * (1.15f - k * 0.6f), light ?? (day ? Mix(Cream, SKColors.White, 0.6f) : Mix(Mix(sky, hour.Haze, 0.62f), hour.Light, 0.34f + k * 0.3f)), shade ?? (day ? Mix(Mix(sky, hour.Haze, 0.5f), Hex(0xE8E0FF), 0.45f) : Mix(sky, hour.Haze, 0.5f)), alpha);
        }
    });

    /// <summary>A wall of cloud along the horizon.</summary>
    public void Bank(float up = 0, float size = 300, SKColor? light = null, SKColor? shade = null, float alpha = 1) => p.Shine(() =>
    {
        for (var i = 0; i < 6; i++)
            Cumulus(L + (i * 2 % 6 + 0.5f + Any(-.2f, .2f)) * Width / 6, ground - up + Any(-14, 14), size * Any(0.85f, 1.25f), light ?? Mix(hour.Haze, hour.Light, 0.75f), shade ?? hour.Haze, alpha, Any(0.4f, 0.62f));
    });

    public void Streaks(int n = 8, SKColor? colour = null, float alpha = 0.3f) => p.Shine(() =>
    {
        for (var i = 0; i < n; i++)
        {
            float y = Any(floor * 0.15f, floor * 0.85f), w = Any(160, 420), x = Any(L, R), h = Any(5, 15);
            p.Fill(Svg($"M{x - w},{y} Q{x - w * .3f},{y - h} {x},{y - h * .4f} Q{x + w * .5f},{y - h * 1.2f} {x + w},{y} Q{x + w * .4f},{y + h * .5f} {x},{y + h * .3f} Q{x - w * .5f},{y + h * .8f} {x - w},{y} Z"), (colour ?? hour.Light).Fade(alpha * Any(0.4f, 1)));
        }
    });

    public void Aurora(SKColor? one = null, SKColor? two = null) => p.Shine(() =>
    {
        foreach (var (y, c, ph) in new[] { (210f, one ?? Hex(0x58FFC8), 0f), (290f, two ?? Hex(0x7A8CFF), 2f), (150f, one ?? Hex(0x58FFC8), 4f) })
            for (var x = L; x < R; x += 5)
            {
                var t = x / 130 + ph;
                var top = y + MathF.Sin(t) * 46 + MathF.Sin(t * 2.3f) * 18;
                var h = 130 + 60 * MathF.Sin(t * 1.7f + 1);
                p.Fill(Box(x, MathF.Floor(top - h), 5, MathF.Floor(h * 1.14f)), c.Fade(0), c.Fade(0.14f + 0.08f * MathF.Sin(t * 5)), c.Fade(0.42f + 0.14f * MathF.Sin(t * 9)), c.Fade(0));
            }
    });

    public void Planet(float x, float y, float r, SKColor? colour = null, string ring = "") => p.Shine(() =>
    {
        var c = colour ?? Hex(0xFF9A7A);
        var ball = Oval(x, y, r, r);
        var hoop = Oval(0, 0, r * 1.75f, r * 0.42f);
        p.Glow(x, y, r * 2.4f, c, 0.55f);
        void Hoop(bool front) => p.At(x, y, () => p.Clip(Box(-r * 2, front ? 0 : -r, r * 4, r), () =>
        {
            p.Line(hoop, c.Up(0.5f).Fade(0.85f), r * 0.17f);
            p.Line(Oval(0, 0, r * 1.5f, r * 0.33f), Mix(c, Hex(0xFFFFFF), 0.2f).Fade(0.5f), r * 0.07f);
        }), 1, -18);
        if (ring != "") Hoop(false);
        p.Across(ball, 0.8f, 1, c.Up(0.6f), c, c.Down(0.7f));
        p.Clip(ball, () => p.At(x, y, () =>
        {
            for (var i = -5; i < 6; i++)
                p.Fill(Svg($"M{-r * 1.2f},{i * r * .2f} q{r * .7f},{Any(-.14f, .14f) * r} {r * 1.2f},0 t{r * 1.2f},0 v{Any(.05f, .13f) * r} q{-r * .7f},{Any(-.1f, .1f) * r} {-r * 1.2f},0 t{-r * 1.2f},0 Z"), (i % 2 == 0 ? c.Up(0.5f) : c.Down(0.35f)).Fade(0.32f));
            p.Soft(Oval(r * 0.62f, r * 0.62f, r * 1.05f, r * 1.05f), c.Down(0.85f).Fade(0.6f), r * 0.7f);
        }, 1, -18));
        if (ring != "") Hoop(true);
    });

    public void Nebula(SKColor? one = null, SKColor? two = null) => p.Shine(() =>
    {
        for (var i = 0; i < 26; i++)
        {
            var t = i / 25f;
            p.Glow(L + t * Width + Any(-60, 60), floor * (0.75f - t * 0.55f) + Any(-90, 90), Any(110, 260), i % 2 == 0 ? one ?? Hex(0xFF5AA8) : two ?? Hex(0x5A7CFF), Any(0.16f, 0.42f), Any(60, 130));
        }
    });

    public void Bolt(float x, float reach = 0.8f) => p.Shine(() =>
    {
        var d = $"M{x},-10";
        float bx = x, by = -10;
        var side = new List<string>();
        while (by < floor * reach)
        {
            by += Any(24, 52);
            bx += Any(-38, 38);
            d += $"L{bx},{by}";
            if (Chance(0.4f)) side.Add($"M{bx},{by}l{Any(-50, 50)},{Any(24, 50)}l{Any(-30, 30)},{Any(20, 50)}");
        }
        p.Glow(x, floor * 0.3f, 420, hour.Light, 0.5f);
        foreach (var s in side) p.Line(Svg(s), hour.Light.Fade(0.7f), 2);
        p.Line(Svg(d), hour.Light.Fade(0.4f), 14);
        p.Line(Svg(d), SKColors.White, 4.5f);
    });

    /// <summary>Paper lanterns that rise into the sky.</summary>
    public void Wishes(int n = 20) => p.Shine(() =>
    {
        for (var i = 0; i < n; i++) { var s = Any(0.12f, 0.42f); Lamp(Any(L, R), Any(60, floor * 0.9f), s, 0.9f, One(0, 0, 1)); }
    });

    public void Birds(float x, float y, int n = 5)
    {
        for (var i = 0; i < n; i++)
        {
            float bx = x + i * Any(22, 40), by = y + Any(-22, 22), w = Any(7, 13);
            p.Line(Svg($"M{bx - w},{by - w * .4f} q{w * .6f},{-w * .3f} {w},{w * .4f} q{w * .4f},{-w * .7f} {w},{-w * .4f}"), Ink.Fade(0.6f), 2.4f);
        }
    }

    /// <summary>A soft light among the things of any layer.</summary>
    public void Light(float x, float up, float wide = 200, SKColor? colour = null, float strength = 0.6f) => p.Shine(() => p.Glow(x, ground - up, wide, colour ?? hour.Light, strength));

    // What drifts through the air, one piece around 0,0. The game lets many of them fall, fly or rise.

    public void Raindrop() => p.Shine(() => p.Line(5, -22, -5, 22, Hex(0xC8E0FF, 0.55f), 2));
    public void Snowflake() => p.Shine(() => p.Fill(Oval(0, 0, 5, 5), SKColors.White, SKColors.White.Fade(0.7f)));

    public void Petal(SKColor? colour = null)
    {
        var c = colour ?? Hex(0xFF8ABF);
        p.At(-11, 2, () => p.Fill(Svg("M0,0 Q6,-7 12,0 Q6,5 0,0 Z"), c.Up(0.3f), c), 1.8f);
    }

    public void Ember(SKColor? colour = null)
    {
        var c = colour ?? Hex(0xFF8A30);
        p.Shine(() =>
        {
            p.Glow(0, 0, 22, c, 0.8f);
            p.Fill(Oval(0, 0, 3, 3), c.Up(0.6f));
        });
    }

    public void Firefly(SKColor? colour = null) => Ember(colour ?? Hex(0xFFD070));
}
