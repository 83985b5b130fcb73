using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

/// <summary>The stage floor: calm, in perspective, darker towards the foot of the screen where the controls lie.</summary>
public sealed partial class Painter
{
    const float Span = 1250;
    float Deep => 1.9f * (Height - floor + 520) * ((Height - floor + 520) / 520 - 1);

    /// <summary>Draws on the floor as if seen from above: x from -1250 to 1250, y from 0 at the back edge to Deep at the screen's foot.</summary>
    void Plane(Action draw)
    {
        float eye = floor - 520, h = Height - eye, front = 1.9f * h, back = front * h / 520, a = -1 / front, b = back / front;
        p.C.Save();
        p.C.ClipRect(new(L, floor, R, Height));
        p.C.Concat(new SKMatrix(1, Mid * a, Mid * b, 0, eye * a, eye * b + h, 0, a, b));
        draw();
        p.C.Restore();
    }

    /// <summary>The floor's own colour: warm where the light falls at the back, cool in front.</summary>
    void Base(SKColor c) => p.Fill(Box(L, floor, Width, Height - floor), Mix(c, hour.Light, 0.24f), c, c.Down(0.14f), c.Down(0.36f));

    void Dim()
    {
        p.Shine(() =>
        {
            p.Fill(Box(L, floor, Width, 34), Ink.Fade(0.3f), Ink.Fade(0));
            p.Fill(Box(L, 1060, Width, Height - 1060), Hex(0x140A30, 0), Hex(0x140A30, 0.62f));
            foreach (var (x, s) in new[] { (L, 1f), (R, -1f) })
                p.Across(Box(Math.Min(x, x + s * 250), floor, 250, Height - floor), 1, 0, Hex(0x140A30, s > 0 ? 0.4f : 0), Hex(0x140A30, s > 0 ? 0 : 0.4f));
        });
    }

    /// <summary>The front edge of the stage, seen as a low step.</summary>
    public void Kerb(SKColor? colour = null, float high = 16)
    {
        var c = colour ?? Stone;
        p.Fill(Box(L, floor - high, Width, high), Mix(c, hour.Light, 0.4f), c);
        p.Line(L, floor - high, R, floor - high, Ink, 4);
        p.Line(L, floor - high + 4, R, floor - high + 4, c.Up(0.6f).Fade(0.7f), 2.5f);
        p.Line(L, floor, R, floor, Ink.Fade(0.6f), 4);
    }

    public void Planks(SKColor? colour = null, float wide = 150)
    {
        var c = colour ?? Hex(0xB9744E);
        Base(c);
        Plane(() =>
        {
            for (var x = -Span - 200; x < Span + 200; x += wide)
            {
                p.Fill(Box(x, 0, wide, Deep), (Chance(0.5f) ? Cream : Ink).Fade(Any(0.02f, 0.1f)));
                for (var i = 0; i < 3; i++) { var q = x + Any(20, wide - 20); p.Line(q, 0, q + Any(-10, 10), Deep, Ink.Fade(0.06f), Any(3, 8)); }
                p.Line(x, 0, x, Deep, Ink.Fade(0.5f), 6);
                p.Line(x + 6, 0, x + 6, Deep, c.Up(0.5f).Fade(0.3f), 4);
                for (var y = Any(100, 700); y < Deep; y += Any(600, 1100))
                {
                    p.Line(x, y, x + wide, y, Ink.Fade(0.5f), 9);
                    foreach (var q in new[] { 0.18f, 0.82f }) p.Fill(Oval(x + wide * q, y + 36, 6, 11), Ink.Fade(0.45f));
                }
            }
        });
    }

    /// <summary>Stones in rows. Kinds: cobbles, slabs, tiles (checked), mats.</summary>
    public void Stones(string kind = "slabs", SKColor? colour = null, SKColor? second = null, float size = 230)
    {
        var c = colour ?? Hex(0x8A6A9A);
        Base(c);
        var two = second ?? c.Down(0.16f);
        var gap = kind == "tiles" ? 3f : 7;
        Plane(() =>
        {
            var row = 0;
            float wide = kind switch { "cobbles" => 150, "mats" => size * 2, _ => size }, high = kind == "cobbles" ? 108 : size;
            for (float y = 0; y < Deep + 60; y += high, row++)
                for (var x = -Span - wide * (kind is "cobbles" or "slabs" ? 1 + row % 2 * 0.5f : 1) + (kind == "mats" ? row % 2 * size : 0); x < Span; x += wide)
                {
                    var t = kind == "tiles" ? ((int)MathF.Round((x + Span) / wide) + row & 1) : Any(0, 0.8f);
                    var k = Mix(c, two, t);
                    var r = kind == "cobbles" ? 38f : kind == "slabs" ? 12 : 1;
                    p.Fill(Round(x + gap, y + gap, wide - gap * 2, high - gap * 2, r), k.Down(0.3f).Fade(0.85f));
                    p.Fill(Round(x + gap, y + gap, wide - gap * 2, high - gap * 2 - 9, r), k.Up(0.16f).Fade(0.75f), k.Fade(0.75f));
                    if (kind == "mats")
                    {
                        foreach (var q in new[] { gap + 4, high - gap - 16 })
                            p.Fill(Box(x + gap, y + q, wide - gap * 2, 12), c.Down(0.62f).Fade(0.6f));
                    }
                    if (kind == "slabs" && Chance(0.12f))
                        p.Line(Svg($"M{x + Any(20, wide - 20)},{y + 10} l{Any(-40, 40)},{high * .4f} l{Any(-50, 50)},{high * .3f}"), Ink.Fade(0.32f), 5);
                }
        });
        p.Shine(() => p.Fill(Box(L, floor, Width, 330), Mix(hour.Light, c, 0.35f).Fade(0.2f), hour.Light.Fade(0)));
    }

    /// <summary>Rounded paving without a vanishing point, for streets that scroll.</summary>
    public void Paving(SKColor? colour = null)
    {
        var c = (colour ?? Hex(0x8A6494)).Up(0.35f * (1 - hour.Lamps));
        Base(c);
        float y = floor + 14, h = 15;
        while (y < Height)
        {
            for (var x = L - Any(0, h * 2.5f); x < R;)
            {
                var w = h * 2.5f * Any(0.75f, 1.2f);
                var k = Mix(c, c.Down(0.25f), Any(0, 1)).Down((y - floor) / 900);
                p.Fill(Round(x + 2, y + 2, w - 4, h - 3, h * 0.32f), k.Down(0.45f));
                p.Fill(Round(x + 2, y + 1, w - 4, h - 6, h * 0.3f), Mix(k, hour.Light, 0.3f), k);
                x += w;
            }
            y += h;
            h *= 1.16f;
        }
    }

    /// <summary>Soft ground with a ragged back edge. Kinds: sand, snow, grass, earth, ash, cloud.</summary>
    public void Soil(string kind = "sand", SKColor? colour = null)
    {
        var c = colour ?? kind switch { "snow" => Hex(0xC8D8F4), "grass" => Hex(0x6AA85A), "earth" => Hex(0xA87858), "ash" => Hex(0x6A4A60), "cloud" => Hex(0xE8C8E8), _ => Hex(0xE0B070) };
        var edge = Make(q =>
        {
            q.MoveTo(L, Height);
            q.LineTo(L, floor);
            var y = floor;
            for (var x = L; x < R + 40; x += 38) { q.QuadTo(x + 19, floor - Any(9, 20), x + 38, y = floor + Any(-4, 3)); }
            q.LineTo(R, Height);
            q.Close();
        });
        p.Line(edge, Ink.Fade(0.8f), 5);
        p.Fill(edge, Mix(c, hour.Light, 0.3f).Up(0.08f), c, c.Down(0.14f), c.Down(0.36f));
        p.Line(edge, c.Up(0.7f).Fade(0.55f), 3);
        for (var i = 0; i < 54; i++)
        {
            float t = Any(0, 1), y = floor + 26 + t * t * (Height - floor), k = 0.4f + (y - floor) / 700, x = Any(L, R);
            float w = Any(60, 190) * k;
            if (kind == "cloud") p.Soft(Oval(x, y, w * 0.8f, w * 0.2f), (i % 3 == 0 ? c.Down(0.35f) : SKColors.White).Fade(0.22f), 16 * k);
            else if (kind is "sand" or "snow")
            {
                p.Line(Svg($"M{x - w},{y} q{w * .5f},{-9 * k} {w},0 t{w},0"), c.Down(0.4f).Fade(0.2f), 5 * k);
                p.Line(Svg($"M{x - w},{y + 5 * k} q{w * .5f},{-9 * k} {w},0 t{w},0"), c.Up(0.7f).Fade(0.3f), 3 * k);
            }
            else p.Fill(Oval(x, y, w * 0.7f, w * 0.16f), (i % 2 == 0 ? c.Up(0.3f) : c.Down(0.4f)).Fade(0.16f));
            if (kind == "grass")
                for (var q = 0; q < 4; q++)
                {
                    float gx = x + Any(-30, 30) * k;
                    p.Line(Svg($"M{gx},{y} q{Any(-5, 5)},{-9 * k} {Any(-8, 8)},{-17 * k}"), (q % 2 == 0 ? c.Up(0.35f) : c.Down(0.35f)).Fade(0.5f), 3.2f * k);
                }
            if (kind is "earth" or "ash")
            {
                p.Fill(Oval(x, y + 3, 8 * k, 4 * k), Ink.Fade(0.4f));
                p.Fill(Oval(x, y, 8 * k, 5 * k), c.Up(0.24f), c.Down(0.2f));
            }
        }
        if (kind == "grass")
            for (var x = L; x < R; x += 9)
                p.Line(Svg($"M{x},{floor + 4} q{Any(-4, 4)},-10 {Any(-8, 8)},{-Any(12, 24)}"), Mix(c, hour.Light, Any(0, 0.4f)), 4);
    }

    /// <summary>Cracks that glow, along the sides of any floor.</summary>
    public void Cracks(int n = 9, SKColor? colour = null) => p.Shine(() =>
    {
        var c = colour ?? Hex(0xFF6A28);
        for (var i = 0; i < n; i++)
        {
            float side = i % 2 == 0 ? -1 : 1, y = floor + 24 + (i + Any(0, 0.8f)) * 520 / n, k = 0.5f + (y - floor) / 700;
            float x = Mid + side * Any(400, 480);
            var line = new List<SKPoint>();
            for (var q = 0; q <= 7; q++) { line.Add(new(x, y)); x -= side * Any(10, 38) * k; y += Any(-11, 15) * k; }
            SKPath Gap(float w) => Make(b =>
            {
                b.MoveTo(line[0]);
                for (var q = 1; q < 8; q++) b.LineTo(line[q].X, line[q].Y - w * k * (7 - q) / 7);
                for (var q = 6; q > 0; q--) b.LineTo(line[q].X, line[q].Y + w * k * (7 - q) / 7 * (q % 2 == 0 ? 1.5f : 0.7f));
                b.Close();
            });
            p.Soft(Gap(16), c.Fade(0.5f), 18 * k);
            p.Fill(Gap(8), c.Down(0.45f));
            p.Fill(Gap(5), c);
            p.Fill(Gap(2), c.Up(0.7f));
        }
    });

    /// <summary>Metal plates with rivets.</summary>
    public void Plates(SKColor? colour = null, SKColor? stripes = null)
    {
        var c = colour ?? Hex(0x7A7A9A);
        Base(c);
        Plane(() =>
        {
            for (float y = 0; y < Deep; y += 420) for (var x = -Span - 150; x < Span; x += 420)
            {
                p.Fill(Box(x + 6, y + 6, 408, 408), (Chance(0.5f) ? Cream : Ink).Fade(Any(0.03f, 0.1f)));
                p.Line(Box(x + 2, y + 2, 416, 416), Ink.Fade(0.5f), 8);
                p.Line(x + 10, y + 12, x + 410, y + 12, Cream.Fade(0.22f), 6);
                foreach (var (a, b) in new[] { (34, 34), (386, 34), (34, 386), (386, 386), (210, 34), (210, 386) })
                {
                    p.Fill(Oval(x + a, y + b + 3, 12, 12), Ink.Fade(0.4f));
                    p.Fill(Oval(x + a, y + b, 11, 11), c.Up(0.3f));
                }
            }
            if (stripes is { } s)
                foreach (var y in new[] { 40f, 2900 })
                {
                    p.Fill(Box(-Span - 300, y, Span * 2 + 600, 120), Ink.Fade(0.6f));
                    for (var x = -Span - 300; x < Span + 300; x += 150)
                        p.Fill(Poly(x, y, x + 75, y, x + 15, y + 120, x - 60, y + 120), s.Fade(0.85f));
                }
        });
    }

    /// <summary>Lines of light on dark glass.</summary>
    public void Grid(SKColor? colour = null, SKColor? glass = null)
    {
        var c = colour ?? Hex(0xFF4FA8);
        var g = glass ?? Hex(0x3A2474);
        Base(g);
        Plane(() => p.Shine(() =>
        {
            for (float y = 0; y < Deep; y += 260)
                for (var x = -Span - 50; x < Span + 200; x += 260) if (Chance(0.16f)) p.Fill(Box(x + 12, y + 12, 236, 236), c.Fade(Any(0.06f, 0.2f)));
            for (var x = -Span - 50; x < Span + 200; x += 260)
            {
                p.Line(x, 0, x, Deep, c.Fade(0.18f), 24);
                p.Line(x, 0, x, Deep, c.Up(0.2f).Fade(0.6f), 5);
            }
            for (float y = 0; y < Deep; y += 260)
            {
                p.Line(-Span - 300, y, Span + 300, y, c.Fade(0.18f), 24);
                p.Line(-Span - 300, y, Span + 300, y, c.Up(0.2f).Fade(0.6f), 5);
            }
        }));
    }

    /// <summary>A ring with a sign, laid into the middle of the floor.</summary>
    public void Ring(string icon = "", SKColor? colour = null, float strength = 0.3f, float size = 620) => Plane(() =>
    {
        var c = (colour ?? Gold).Fade(strength);
        var y = Deep * 0.54f;
        p.Line(Oval(0, y, size, size * 1.2f), c, 24);
        p.Line(Oval(0, y, size * 0.9f, size * 1.08f), c, 8);
        if (icon == "") return;
        var (shape, _) = Drawing.Icons.Get(icon);
        p.C.Translate(-size * 0.62f, y - size * 0.78f);
        p.C.Scale(size * 1.24f / 512, size * 1.56f / 512);
        p.Fill(shape, c);
    });

    /// <summary>White lines of a playing field with stripes of mown turf.</summary>
    public void Turf(SKColor? colour = null)
    {
        var c = colour ?? Hex(0x4E9A58);
        Base(c);
        Plane(() =>
        {
            for (var i = 0; i < 12; i++) if (i % 2 == 0) p.Fill(Box(-Span - 400, i * 300, Span * 2 + 800, 300), Cream.Fade(0.11f));
            p.Line(Oval(0, Deep * 0.5f, 520, 640), Cream.Fade(0.45f), 20);
            p.Line(-Span - 400, Deep * 0.5f, Span + 400, Deep * 0.5f, Cream.Fade(0.45f), 20);
            p.Line(Box(-1060, 130, 2120, Deep), Cream.Fade(0.45f), 20);
        });
    }

    /// <summary>Light lying on the floor.</summary>
    public void Pool(float x = 375, float down = 230, float wide = 420, SKColor? colour = null, float strength = 0.4f) => p.Shine(() =>
    {
        var c = colour ?? hour.Light;
        p.C.Save();
        p.C.ClipRect(new(L, floor, R, Height));
        p.C.Translate(x, floor + down);
        p.C.Scale(1, 0.5f);
        using var shader = SKShader.CreateRadialGradient(default, wide, [c.Fade(strength * 0.62f), c.Fade(strength * 0.5f), c.Fade(strength * 0.2f), c.Fade(0)], [0, 0.3f, 0.65f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SoftLight };
        p.C.DrawCircle(0, 0, wide, paint);
        paint.BlendMode = SKBlendMode.Screen;
        paint.Color = SKColors.White.Fade(0.5f);
        p.C.DrawCircle(0, 0, wide, paint);
        p.C.Restore();
    });

    /// <summary>A band that runs from the back edge to the viewer: carpet or water.</summary>
    public void Lane(string kind = "carpet", SKColor? colour = null, float half = 420) => Plane(() =>
    {
        var c = colour ?? Hex(0xB8384C);
        var body = Box(-half, -10, half * 2, Deep + 20);
        p.Line(body, Ink.Fade(0.35f), 16);
        p.Fill(body, c.Up(0.06f).Fade(0.62f), c.Fade(0.62f), c.Down(0.2f).Fade(0.62f));
        if (kind == "carpet")
            foreach (var (d, w, k) in new[] { (34f, 14f, Gold.Fade(0.7f)), (70f, 5f, Gold.Fade(0.55f)) })
                foreach (var s in new[] { -1, 1 }) p.Line(s * (half - d), 0, s * (half - d), Deep, k, w);
        if (kind == "water")
            p.Shine(() =>
            {
                for (var i = 0; i < 40; i++)
                {
                    float x = Any(-half, half) * 0.9f, y = Any(0, Deep);
                    p.Line(x, y, x, y + Any(60, 260), c.Up(0.5f).Fade(0.2f), Any(4, 12));
                }
            });
    });

    /// <summary>Light that falls through windows in the back wall and lies slanted on the floor.</summary>
    public void Panes(int n = 3, SKColor? colour = null, float strength = 0.3f) => Plane(() => p.Shine(() =>
    {
        var c = (colour ?? hour.Light).Fade(strength);
        for (var i = 0; i < n; i++) for (var a = 0; a < 3; a++) for (var b = 0; b < 4; b++)
        {
            float x = (i - (n - 1) / 2f) * 1900 / n - 210 + a * 130, y = 120 + b * 250, k = 0.32f;
            SKPoint P(float u, float v) => new(u + v * k, v);
            var (p1, p2, p3, p4) = (P(x, y), P(x + 116, y), P(x + 116, y + 234), P(x, y + 234));
            p.Fill(Poly(p1.X, p1.Y, p2.X, p2.Y, p3.X, p3.Y, p4.X, p4.Y), c.Fade(strength * (1 - b * 0.22f)));
        }
    }));

    /// <summary>Shadows of leaves and twigs, thickest at the sides.</summary>
    public void Dapple(float strength = 0.2f)
    {
        p.C.Save();
        p.C.ClipRect(new(L, floor + 6, R, Height));
        for (var i = 0; i < 30; i++)
        {
            float t = (i + Any(0, 1)) / 30, y = floor + 10 + t * t * 620, k = 0.6f + (y - floor) / 520;
            float x = Mid + One(-1, 1) * (160 + 330 * MathF.Sqrt(Any(0, 1)));
            p.C.Save();
            p.C.Translate(x, y);
            p.C.Scale(k, k * 0.42f);
            p.C.RotateDegrees(Any(-30, 30));
            for (var q = 0; q < 9; q++)
                p.At(q * 15 - 60, Any(-9, 9), () => p.Fill(Svg("M0,0 Q16,-13 42,2 Q18,11 0,0 Z"), Ink.Fade(strength)), Any(0.8f, 1.4f), Any(-70, 70) + q % 2 * 180);
            p.C.Restore();
        }
        p.C.Restore();
    }

    /// <summary>A lamp mirrored in wet ground.</summary>
    public void Mirror(float x, SKColor? colour = null, float long_ = 260, float wide = 60, float strength = 0.55f) => p.Shine(() =>
    {
        if (hour.Lamps == 0) return;
        var c = colour ?? Hex(0xFF8A40);
        p.C.Save();
        p.C.ClipRect(new(L, floor, R, Height));
        p.Glow(x, floor + 30, wide * 2.6f, c, strength * 0.8f, 70);
        for (var i = 0; i < 12; i++)
        {
            var t = i / 12f;
            p.Soft(Oval(x + Any(-5, 5), floor + 12 + long_ * t, wide * (1 - t * 0.5f) * Any(0.3f, 0.5f), long_ / 30), c.Fade(strength * (1 - t)), 7, SKBlendMode.Screen);
        }
        p.C.Restore();
    });

    public void Puddles(int n = 6, SKColor? colour = null)
    {
        for (var i = 0; i < n; i++)
        {
            float y = floor + 50 + i * 620f / n + Any(0, 30), k = 0.5f + (y - floor) / 700;
            float x = i % 2 == 0 ? Any(L + 40, 190) : Any(560, R - 40), w = Any(54, 100) * k;
            var c = colour ?? Mix(hour.Sky[hour.Sky.Length / 2], hour.Light, 0.2f);
            var d = Svg($"M{x - w},{y} Q{x - w * .8f},{y - w * .2f} {x - w * .2f},{y - w * .16f} Q{x + w * .3f},{y - w * .3f} {x + w * .8f},{y - w * .12f} Q{x + w * 1.2f},{y + w * .08f} {x + w * .5f},{y + w * .16f} Q{x - w * .1f},{y + w * .26f} {x - w},{y} Z");
            p.Line(d, Ink.Fade(0.4f), 4);
            p.Shine(() =>
            {
                p.Fill(d, c.Up(0.2f).Fade(0.72f), c.Down(0.3f).Fade(0.72f));
                p.Line(x - w * 0.5f, y - w * 0.05f, x + w * 0.1f, y - w * 0.07f, Cream.Fade(0.6f), 2.5f * k);
            });
        }
    }

    /// <summary>Things strewn over the sides of the floor: petals, leaves, bones, coins, shells.</summary>
    public void Strew(string kind = "petals", int n = 60, SKColor? colour = null)
    {
        for (var i = 0; i < n; i++)
        {
            float t = Any(0, 1), y = floor + 12 + t * t * 560, k = 0.55f + (y - floor) / 700, x = Mid + One(-1, 1) * (Any(90, 480));
            var c = colour ?? Hex(0xFFA8D0);
            p.At(x, y, () =>
            {
                if (kind == "petals") p.Fill(Svg("M0,0 Q6,-6 12,0 Q6,5 0,0 Z"), c.Up(0.3f).Fade(0.8f), c.Fade(0.8f));
                else p.Fill(Svg("M-8,0 L-2,-5 L7,-3 L8,3 L-3,5 Z"), c.Up(0.3f), c.Down(0.3f));
            }, k * 1.1f, Any(-30, 30));
        }
    }
}
