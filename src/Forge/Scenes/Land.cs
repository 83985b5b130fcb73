using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

public sealed partial class Painter
{
    /// <summary>A rolling ridge across the whole stage.</summary>
    public void Hills(float high = 120, SKColor? colour = null, float waves = 2.2f)
    {
        var c = colour ?? Hex(0x5E8A6A);
        float a = Any(0, 6), b = Any(0, 6);
        float Y(float x) => ground - high * (0.62f + 0.26f * MathF.Sin(x / Width * waves * 6.28f + a) + 0.12f * MathF.Sin(x / Width * waves * 15 + b));
        var ridge = Make(q =>
        {
            q.MoveTo(L, ground + 90);
            for (var x = L; x <= R + 8; x += 8) q.LineTo(x, Y(x));
            q.LineTo(R, ground + 90);
            q.Close();
        });
        p.Rim(ridge);
        p.Fill(ridge, c.Up(0.16f), c, Mix(c, hour.Haze, 0.3f));
        p.Line(Make(q => { q.MoveTo(L, Y(L) + 3); for (var x = L; x <= R + 8; x += 8) q.LineTo(x, Y(x) + 3); }), hour.Light.Fade(0.14f), 4);
    }

    /// <summary>One mountain with shoulders: light on its left flank, shade on its right, snow on top if asked.</summary>
    public void Peak(float x, float high = 260, float wide = 480, SKColor? colour = null, SKColor? snow = null)
    {
        var c = colour ?? Hex(0x6A6AA8);
        float top = ground - high, low = ground + 80;
        const int n = 9;
        List<SKPoint> Slope(float side, float rough) => [.. Enumerable.Range(0, n + 1).Select(i =>
        {
            var t = i / (float)n;
            var j = i == 0 ? 0 : rough * wide;
            var bend = i % 3 == 1 ? 0.82f : 1.06f;
            return new SKPoint(x + side * (MathF.Pow(t, 0.92f) * wide / 2 * (i == 0 ? 1 : bend)) + Any(-j, j), top + t * (low - top));
        })];
        var left = Slope(-1, 0.012f);
        var right = Slope(1, 0.012f);
        var spine = Slope(0.12f, 0.05f);
        SKPath Side(List<SKPoint> a, List<SKPoint> b) => Make(q =>
        {
            q.MoveTo(a[0]);
            foreach (var k in a.Skip(1)) q.LineTo(k);
            foreach (var k in b.AsEnumerable().Reverse()) q.LineTo(k);
            q.Close();
        });
        var body = Side(left, right);
        var shade = Side(spine, right);
        var foot = Mix(c, hour.Haze, 0.55f);
        p.Rim(body);
        p.Fill(body, Mix(c, hour.Light, 0.36f), Mix(c, hour.Light, 0.12f), foot);
        p.Fill(shade, c.Down(0.36f), c.Down(0.14f), foot);
        p.Clip(body, () =>
        {
            for (var i = 0; i < 10; i++)
            {
                float t = Any(0.25f, 0.85f), fx = x + Any(-0.4f, 0.4f) * wide * t, fy = top + t * high, w = wide * Any(0.03f, 0.07f);
                p.Fill(Poly(fx, fy, fx + w, fy + high * 0.17f, fx - w * 0.3f, fy + high * 0.13f), (fx < x ? c.Down(0.3f) : c.Up(0.3f)).Fade(0.3f));
            }
            if (snow is not { } s) return;
            var cap = Make(q =>
            {
                q.MoveTo(x - wide, top - 20);
                q.LineTo(x + wide, top - 20);
                q.LineTo(x + wide, top + high * 0.2f);
                for (var i = 0; i <= 16; i++)
                {
                    var t = 0.5f - i / 16f;
                    q.LineTo(x + t * wide * 0.9f, top + high * (i % 2 == 0 ? 0.5f : 0.24f) * (0.75f + 0.5f * MathF.Abs(MathF.Sin(i * 1.7f))));
                }
                q.LineTo(x - wide, top);
                q.Close();
            });
            p.Fill(cap, s, s.Fade(0.9f));
            p.Clip(shade, () => p.Fill(cap, Mix(s, Mix(c, hour.Haze, 0.3f), 0.55f)));
        });
    }

    /// <summary>A chain of mountains, the small ones before the great.</summary>
    public void Range(float high = 220, SKColor? colour = null, SKColor? snow = null, int n = 5)
    {
        for (var i = 0; i < n; i++)
        {
            var k = i * 3 % n;
            var h = high * (1.1f - i * 0.6f / n);
            Peak(L + (k + 0.5f + Any(-.25f, .25f)) * Width / n, h, h * Any(1.7f, 2.3f), colour, snow);
        }
    }

    public void Volcano(float x, float high = 330, float wide = 560, SKColor? colour = null)
    {
        var c = colour ?? Hex(0x5A3048);
        float t = ground - high, m = wide * 0.11f;
        p.Shine(() => { p.Glow(x, t, 330, Hex(0xFF6A28), 0.95f); p.Glow(x, t - 10, 120, Hex(0xFFC050), 1); });
        for (var i = 0; i < 6; i++)
        {
            var k = i;
            p.Shine(() => Cumulus(x + k * k * 13 + Any(-10, 10), t - 24 - k * 46, 150 + k * 62, Mix(Hex(0xFF8A50), Hex(0x5A3058), k / 6f), Mix(Hex(0x8A2838), Hex(0x2A1640), k / 6f), 0.82f, 0.5f));
        }
        var body = Svg($"M{x - m},{t} Q{x - wide * .2f},{t + high * .55f} {x - wide / 2},{ground + 80} H{x + wide / 2} Q{x + wide * .2f},{t + high * .55f} {x + m},{t} L{x + m * .6f},{t + 13} L{x + m * .3f},{t + 9} L{x - m * .1f},{t + 17} L{x - m * .5f},{t + 10} Z");
        p.Shine(() => p.Fill(Oval(x, t + 2, m, 12), Hex(0xFFF0A0), Hex(0xFF8A30)));
        p.Rim(body);
        p.Across(body, 1, 0.4f, c.Up(0.24f), c, c.Down(0.5f));
        p.Clip(body, () =>
        {
            for (var i = 0; i < 22; i++)
            {
                var a = Any(-1, 1);
                p.Line(Svg($"M{x + a * m},{t} Q{x + a * wide * .2f},{t + high * .55f} {x + a * wide * .5f},{ground + 60}"), Ink.Fade(Any(0.08f, 0.3f)), Any(3, 12));
            }
            p.Shine(() =>
            {
                foreach (var (a, len) in new[] { (-0.5f, 0.9f), (0.12f, 0.66f), (0.72f, 1f) })
                {
                    var d = $"M{x + a * m},{t + 6} Q{x + a * wide * .14f},{t + high * .32f * len} {x + a * wide * .2f + 14},{t + high * .5f * len} T{x + a * wide * .4f},{t + high * len}";
                    p.Line(Svg(d), Hex(0xFF4A20, 0.4f), 26);
                    p.Line(Svg(d), Hex(0xFF7A28), 12);
                    p.Line(Svg(d), Hex(0xFFE080), 4.5f);
                }
            });
        });
    }

    public void Dunes(float high = 90, SKColor? colour = null)
    {
        var c = colour ?? Hex(0xF0B868);
        for (var i = 0; i < 4; i++)
        {
            float x = L + (i * 2 % 4 + 0.5f) * Width / 4 + Any(-50, 50), h = high * Any(0.6f, 1.1f), w = Any(360, 560), y = ground + 70;
            var left = Svg($"M{x - w},{y} Q{x - w * .3f},{ground - h * .5f} {x},{ground - h} Q{x + 20},{ground - h * .3f} {x - 30},{y} Z");
            var right = Svg($"M{x},{ground - h} Q{x + w * .3f},{ground - h * .3f} {x + w},{y} H{x - 34} Q{x + 26},{ground - h * .3f} {x},{ground - h} Z");
            p.Fill(right, c.Down(0.16f), Mix(c.Down(0.2f), hour.Haze, 0.3f));
            p.Fill(left, c.Up(0.4f), c, Mix(c, hour.Haze, 0.3f));
        }
    }

    /// <summary>Water up to the ground line with the light's path on it.</summary>
    public void Sea(float deep = 120, float lightX = 375, SKColor? colour = null, SKColor? glint = null)
    {
        var c = colour ?? Hex(0x35308A);
        var g = glint ?? hour.Light;
        float top = ground - deep, h = floor + 70 - top;
        p.Shine(() =>
        {
            p.Fill(Box(L, top, Width, h), Mix(hour.Sky[^1], hour.Haze, 0.55f), Mix(hour.Haze, c, 0.5f), c, c.Down(0.3f));
            p.Fill(Box(L, top, Width, 2.5f), Mix(hour.Sky[^1], Cream, 0.6f).Fade(0.7f));
            for (var i = 0; i < 260; i++)
            {
                float t = Any(0, 1), y = top + 4 + t * t * h, x = Any(L, R), w = Any(8, 44) * (0.4f + t);
                float near = MathF.Exp(-MathF.Pow((x - lightX) / (30 + t * 90), 2));
                p.Line(Svg($"M{x - w / 2},{y} q{w / 2},{-2.5f * t} {w},0"), Chance(near + 0.1f) ? g.Up(0.3f).Fade(0.35f + near * 0.6f) : Mix(hour.Haze, c, 0.25f).Up(0.15f).Fade(Any(0.15f, 0.5f)), 1.3f + t * 2.4f);
            }
        });
    }

    public void Waterfall(float x, float wide = 80, float high = 300, SKColor? colour = null, SKColor? stone = null)
    {
        var c = colour ?? Hex(0x9AE8F0);
        var rock = stone ?? Hex(0x5A8A80);
        float top = ground - high;
        var cliff = Poly(x - wide * 1.9f, ground + 60, x - wide * 1.6f, top + high * 0.4f, x - wide * 1.25f, top + high * 0.34f, x - wide * 1.1f, top + 8, x - wide * 0.4f, top - 12, x + wide * 0.5f, top - 10, x + wide * 1.2f, top - 22, x + wide * 1.5f, top + high * 0.24f, x + wide * 1.8f, top + high * 0.3f, x + wide * 2.1f, ground + 60);
        p.Solid(cliff, rock, 5);
        p.Clip(cliff, () =>
        {
            for (var i = 0; i < 16; i++)
            {
                float a = x + Any(-1.9f, 1.9f) * wide, y = top + Any(0, high);
                p.Fill(Poly(a, y, a + Any(16, 40), y - 8, a + Any(10, 30), y + Any(40, 90)), (i % 2 == 0 ? rock.Up(0.3f) : rock.Down(0.35f)).Fade(0.4f));
            }
        });
        p.Solid(Svg($"M{x - wide * 1.2f},{top + 14} Q{x - wide},{top - 26} {x - wide * .4f},{top - 20} H{x + wide * .5f} Q{x + wide * 1.2f},{top - 44} {x + wide * 1.34f},{top + 6} Q{x + wide},{top + 16} {x + wide * .7f},{top + 4} Q{x},{top + 12} {x - wide * .6f},{top + 6} Q{x - wide * .9f},{top + 22} {x - wide * 1.2f},{top + 14} Z"), Hex(0x58A868), 3);
        var fall = Svg($"M{x - wide * .4f},{ground - high} H{x + wide * .4f} Q{x + wide * .5f},{ground - high * .5f} {x + wide * .56f},{ground + 60} H{x - wide * .56f} Q{x - wide * .5f},{ground - high * .5f} {x - wide * .4f},{ground - high} Z");
        p.Fill(fall, c.Up(0.55f), c, c.Up(0.3f));
        p.Clip(fall, () =>
        {
            for (var i = 0; i < wide / 5; i++)
            {
                var fx = x + Any(-.5f, .5f) * wide;
                var y = ground - high + Any(-40, high * .8f);
                p.Line(fx, y, fx + (fx - x) * 0.12f, y + Any(40, 150), (Chance(0.6f) ? SKColors.White : Mix(c, Hex(0x2A6AA8), 0.5f)).Fade(0.55f), Any(2, 6));
            }
        });
        for (var i = 0; i < 12; i++)
            p.Soft(Oval(x + Any(-.8f, .8f) * wide, ground + Any(-16, 26), Any(18, 40), Any(9, 18)), SKColors.White.Fade(0.3f), 22);
    }

    // ---------- plants ----------

    /// <summary>A tree. Kinds: leaf, blossom, maple, pine, snowpine, palm, dead.</summary>
    public void Tree(float x, float size = 1, string kind = "leaf", SKColor? colour = null) => p.At(x, ground, () =>
    {
        if (kind is "pine" or "snowpine") { Pine(colour ?? Hex(0x2E6A62), kind == "snowpine"); return; }
        if (kind == "palm") { Palm(colour ?? Hex(0x4EA85A)); return; }
        var bark = kind == "dead" ? Hex(0x5A4468) : Hex(0x8A5648);
        var trunk = Svg("M-26,14 Q-12,-10 -13,-70 Q-16,-110 -60,-146 L-54,-154 Q-20,-138 -6,-122 Q-4,-160 -14,-206 L-4,-208 Q8,-170 8,-132 Q26,-156 60,-170 L64,-162 Q22,-130 14,-78 Q12,-14 28,14 Z");
        p.Solid(trunk, bark, 4);
        if (kind == "dead")
        {
            foreach (var d in new[] { "M-56,-150 q-30,-16 -40,-52 M-40,-142 q-34,2 -52,-12 M-10,-204 q-18,-30 -10,-64 M-6,-200 q22,-22 24,-56 M60,-166 q34,-14 40,-50 M44,-160 q44,10 60,-6" })
            {
                if (p.Air.Rim > 0) p.Line(Svg(d), Ink, 7 + p.Air.Rim * 2);
                p.Line(Svg(d), bark, 7);
            }
            return;
        }
        var c = colour ?? kind switch { "blossom" => Hex(0xFF9CC8), "maple" => Hex(0xF0703A), _ => Hex(0x4FA868) };
        (float X, float Y, float R)[] lumps = [(-78, -160, 52), (78, -172, 50), (-40, -214, 58), (42, -222, 56), (0, -262, 54), (0, -178, 54), (-104, -196, 34), (106, -206, 32)];
        Crown(lumps, c);
    }, size);

    /// <summary>Foliage: one inked silhouette with a leafy edge, then lit lumps from back to front, then dabs of light.</summary>
    void Crown((float X, float Y, float R)[] lumps, SKColor c)
    {
        var all = Join(lumps.SelectMany(l => Enumerable.Range(0, 9).Select(i =>
        {
            var a = i * 0.698f;
            return Oval(l.X + MathF.Cos(a) * l.R * 0.78f, l.Y + MathF.Sin(a) * l.R * 0.74f, l.R * 0.36f, l.R * 0.33f);
        }).Append(Oval(l.X, l.Y, l.R * 0.9f, l.R * 0.86f))));
        p.Rim(all);
        p.Across(all, 0.3f, 1, c, c.Down(0.3f), c.Down(0.5f));
        p.Clip(all, () =>
        {
            foreach (var (x, y, r) in lumps.OrderByDescending(l => l.Y))
            {
                p.Across(Oval(x - r * 0.1f, y - r * 0.12f, r * 0.94f, r * 0.84f), 0.4f, 1, Mix(c, hour.Light, 0.36f).Up(0.1f), c, c.Down(0.3f).Fade(0.7f), c.Down(0.4f).Fade(0));
                for (var i = 0; i < 10; i++)
                {
                    float a = Any(2.6f, 5.4f), d = r * Any(0.2f, 0.8f);
                    p.Fill(Oval(x + MathF.Cos(a) * d, y + MathF.Sin(a) * d, r * Any(0.07f, 0.13f), r * Any(0.05f, 0.09f)), Mix(c, hour.Light, 0.45f).Up(0.25f).Fade(0.75f));
                }
            }
        });
    }

    void Pine(SKColor c, bool snow)
    {
        p.Solid(Box(-9, -40, 18, 54), Hex(0x6A4450), 3);
        for (var i = 0; i < 5; i++)
        {
            float y = -24 - i * 46, w = 92 - i * 16, h = 86 - i * 6;
            var tier = Svg($"M0,{y - h} Q{w * .3f},{y - h * .3f} {w},{y - 2} Q{w * .7f},{y + 2} {w * .56f},{y - 6} Q{w * .4f},{y + 12} {w * .2f},{y} Q0,{y + 14} {-w * .22f},{y} Q{-w * .42f},{y + 12} {-w * .58f},{y - 6} Q{-w * .74f},{y + 2} {-w},{y - 2} Q{-w * .3f},{y - h * .3f} 0,{y - h} Z");
            p.Rim(tier);
            p.Across(tier, 1, 0.4f, Mix(c, hour.Light, 0.3f), c, c.Down(0.45f));
            if (snow)
                p.Fill(Svg($"M0,{y - h} Q{w * .3f},{y - h * .3f} {w},{y - 2} Q{w * .55f},{y - 20} {w * .36f},{y - 14} Q{w * .16f},{y - 30} 0,{y - 18} Q{-w * .2f},{y - 28} {-w * .38f},{y - 12} Q{-w * .6f},{y - 20} {-w},{y - 2} Q{-w * .3f},{y - h * .3f} 0,{y - h} Z"), SKColors.White, Hex(0xC8D8F8));
        }
    }

    void Palm(SKColor c)
    {
        var trunk = Svg("M-16,12 Q-18,-120 26,-236 L42,-232 Q10,-120 18,12 Z");
        p.Solid(trunk, Hex(0xA8704A), 4);
        p.Clip(trunk, () => { for (var y = 0; y > -230; y -= 16) p.Line(-30, y, 50, y - 8, Ink.Fade(0.25f), 3); });
        foreach (var (a, s) in new[] { (200f, 1f), (-20f, 1f), (160f, 0.95f), (24f, 0.92f), (-62f, 0.8f), (240f, 0.82f) })
            p.At(34, -236, () =>
            {
                var leaf = Svg("M0,0 Q60,-46 132,10 Q118,10 112,20 Q98,8 90,20 Q76,4 66,16 Q50,0 40,12 Q20,0 0,8 Z");
                p.Solid(leaf, a is 160f or 24f ? c : c.Down(0.14f), 3);
                p.Line(Svg("M4,2 Q60,-30 124,8"), c.Up(0.5f).Fade(0.6f), 2.5f);
            }, s, a is > 90 and < 270 ? a - 180 : a, a is > 90 and < 270);
        foreach (var (x, y) in new[] { (24f, -222f), (42f, -224f), (33f, -214f) }) p.Solid(Oval(x, y, 9, 9), Hex(0x9A6040), 2);
    }

    public void Bamboo(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x7AB85A);
        var lean = Any(-26, 26);
        const float h = 640;
        for (float y = 20; y > -h; y -= 76)
        {
            float k = lean * (-y / h), k2 = lean * ((76 - y) / h);
            var piece = Poly(k - 10, y, k + 10, y, k2 + 10, y - 72, k2 - 10, y - 72);
            p.Rim(piece, 0.8f);
            p.Across(piece, 1, 0, c.Up(0.35f), c, c.Down(0.4f));
            p.Line(k2 - 11, y - 73, k2 + 11, y - 73, c.Up(0.45f), 5);
            if (Chance(0.42f)) Leaves(k2, y - 74, c.Down(0.1f), One(-1, 1));
        }
    }, size);

    void Leaves(float x, float y, SKColor c, int side)
    {
        for (var i = 0; i < 5; i++)
            p.At(x, y, () =>
            {
                var leaf = Svg("M0,0 Q26,-12 60,4 Q28,12 0,0 Z");
                p.Rim(leaf, 0.6f);
                p.Fill(leaf, c.Up(0.2f), c.Down(0.1f));
            }, Any(0.7f, 1.15f), (Any(-10, 62)) * side, side < 0);
    }

    public void Bush(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () => Crown([(-44, -16, 34), (44, -18, 34), (0, -34, 42), (-74, -4, 22), (76, -4, 22)], colour ?? Hex(0x3F9464)), size);

    public void Vines(int n = 14, float long_ = 190, SKColor? colour = null)
    {
        var c = colour ?? Hex(0x3F8A5A);
        for (var i = 0; i < n; i++)
        {
            var edge = Any(0, 1);
            edge = Chance(0.5f) ? edge * 0.32f : 1 - edge * 0.32f;
            float x = L + edge * Width, len = long_ * Any(0.5f, 1.2f) * (0.5f + Math.Abs(edge - 0.5f) * 1.4f);
            p.Line(x, -8, x + 6, len, Ink, 7);
            p.Line(x, -8, x + 6, len, c.Down(0.3f), 3.5f);
            for (var y = 6f; y < len; y += 17)
                foreach (var d in new[] { -1, 1 })
                    p.At(x + 6 * y / len, y, () =>
                    {
                        var leaf = Svg("M0,0 Q14,-14 26,2 Q12,10 0,0 Z");
                        p.Rim(leaf, 0.7f);
                        p.Fill(leaf, c.Up(0.24f), c);
                    }, Any(0.7f, 1.1f), d * Any(10, 50), d < 0);
        }
    }

    public void Mushroom(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x3FC8C0);
        p.Shine(() => p.Glow(0, -190, 240, c.Up(0.2f), 0.55f));
        p.Solid(Svg("M-26,20 Q-14,-60 -22,-170 H22 Q14,-60 30,20 Z"), Hex(0xE8D8F0), 5);
        p.Shine(() =>
        {
            var gills = Oval(0, -168, 110, 22);
            p.Fill(gills, c.Up(0.75f), c.Up(0.4f));
            for (var i = -6; i < 7; i++) p.Line(i * 4, -188, i * 17, -164 + 8 * (1 - i * i / 36f), c.Down(0.25f).Fade(0.5f), 2.5f);
        });
        var cap = Svg("M-126,-166 Q-120,-286 0,-300 Q120,-286 126,-166 Q80,-194 0,-192 Q-80,-194 -126,-166 Z");
        p.Solid(cap, c, 6);
        p.Clip(cap, () => p.Shine(() =>
        {
            foreach (var (dx, dy, r) in new[] { (-62f, -234f, 19f), (6f, -262f, 24f), (66f, -226f, 17f), (-20f, -212f, 11f), (30f, -214f, 9f), (-98f, -196f, 11f), (102f, -192f, 10f) })
            {
                p.Glow(dx, dy, r * 2.6f, c.Up(0.6f), 0.6f);
                p.Fill(Oval(dx, dy, r, r * 0.8f), c.Up(0.85f));
            }
        }));
    }, size, Any(-5, 5));

    // ---------- stone ----------

    public void Rock(float x, float size = 1, SKColor? colour = null, string kind = "") => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x8A7A9A);
        var body = Poly(-70, 10, -62, -34, -30, -66, 10, -74, 46, -50, 66, -14, 72, 10);
        p.Solid(body, c, 5);
        p.Clip(body, () =>
        {
            p.Fill(Poly(-62, -34, -30, -66, 10, -74, -4, -36, -40, -18), c.Up(0.3f).Fade(0.8f));
            p.Fill(Poly(10, -74, 46, -50, 66, -14, 72, 10, 20, 10, -4, -36), c.Down(0.32f).Fade(0.75f));
            if (kind == "snow")
                p.Fill(Svg("M-70,-30 Q-40,-80 10,-84 Q50,-70 60,-34 Q40,-50 26,-38 Q10,-56 -6,-42 Q-26,-50 -36,-30 Q-50,-36 -70,-30 Z"), SKColors.White, Hex(0xC8D8F8));
            if (kind == "moss")
                p.Fill(Svg("M-70,-30 Q-40,-80 10,-84 Q50,-70 60,-34 Q40,-50 26,-42 Q10,-56 -6,-46 Q-26,-50 -36,-34 Q-50,-40 -70,-30 Z"), Hex(0x8CCB5A), Hex(0x3F8A50));
            if (kind == "lava")
                p.Shine(() =>
                {
                    var d = Svg("M-40,14 L-20,-20 L-30,-40 L0,-54 M-20,-20 L14,-14 L30,12");
                    p.Line(d, Hex(0xFF5A20), 6);
                    p.Line(d, Hex(0xFFD070), 2.4f);
                });
        });
    }, size, 0, Chance(0.5f));

    public void Crystal(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x6AD8FF);
        p.Shine(() => p.Glow(0, -90, 190, c, 0.6f));
        foreach (var (dx, a, h, w) in new[] { (-34f, -30f, 120f, 34f), (38f, 27f, 136f, 36f), (-14f, -9f, 196f, 46f), (18f, 12f, 150f, 38f), (4f, 2f, 100f, 50f) })
            p.At(dx, 14, () =>
            {
                var all = Poly(-w / 2, 0, -w / 2, -h * 0.74f, -w * 0.06f, -h, w / 2, -h * 0.7f, w / 2, 0);
                p.Rim(all);
                p.Shine(() =>
                {
                    p.Fill(all, c.Up(0.5f), c, c.Down(0.4f));
                    p.Fill(Poly(w * 0.12f, 0, w * 0.12f, -h * 0.66f, -w * 0.06f, -h, w / 2, -h * 0.7f, w / 2, 0), c.Down(0.3f), c.Down(0.55f));
                    p.Fill(Poly(-w / 2, -h * 0.74f, -w * 0.06f, -h, w * 0.12f, -h * 0.66f, -w * 0.2f, -h * 0.6f), c.Up(0.85f));
                    p.Line(-w * 0.34f, -h * 0.64f, -w * 0.34f, -h * 0.2f, SKColors.White.Fade(0.6f), 3);
                });
            }, 1, a);
    }, size);

    /// <summary>A table mountain with bands of coloured stone.</summary>
    public void Mesa(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xC8684C);
        float h = Any(190, 270), w = Any(70, 100);
        var body = Poly(-w * 1.7f, 80, -w * 1.3f, -h * 0.3f, -w * 1.06f, -h * 0.36f, -w, -h * 0.9f, -w * 0.8f, -h, w * 0.84f, -h * 0.98f, w, -h * 0.86f, w * 1.1f, -h * 0.4f, w * 1.36f, -h * 0.3f, w * 1.8f, 80);
        p.Rim(body);
        p.Across(body, 1, 0.3f, Mix(c, hour.Light, 0.4f), c, c.Down(0.4f));
        p.Clip(body, () =>
        {
            for (var i = 0; i < 7; i++)
            {
                var y = -h + 20 + i * h * 0.15f;
                p.Fill(Svg($"M{-w * 2},{y} q{w},{Any(-9, 9)} {w * 2},0 t{w * 2},0 v{Any(7, 17)} q{-w},{Any(-6, 6)} {-w * 2},0 t{-w * 2},0 Z"), (i % 2 == 0 ? c.Up(0.5f) : c.Down(0.5f)).Fade(0.3f));
            }
            for (var i = 0; i < 8; i++)
            {
                var a = Any(-1, 1.2f) * w;
                p.Fill(Poly(a, -h, a + Any(8, 20), -h, a + Any(10, 26), Any(-90, 30)), Ink.Fade(0.13f));
            }
            p.Fill(Box(-w * 2, -20, w * 4, 100), Mix(c, hour.Haze, 0.8f).Fade(0), Mix(c, hour.Haze, 0.8f).Fade(0.8f));
        });
    }, size);

    /// <summary>Spikes of ice or stone that hang from above.</summary>
    public void Icicles(SKColor? colour = null)
    {
        var c = colour ?? Hex(0xA8E0FF);
        for (var x = L; x < R; x += Any(26, 46))
        {
            float e = Math.Abs(x - Mid) / 490, h = Any(60, 120) + e * e * 200, w = Any(15, 26);
            var d = Svg($"M{x - w},-10 H{x + w} Q{x + w * .4f},{h * .5f} {x},{h} Q{x - w * .6f},{h * .5f} {x - w},-10 Z");
            p.Solid(d, c, 3);
        }
    }

    /// <summary>A piece of land that floats, with something growing on it.</summary>
    public void Island(float x, float up = 200, float size = 1, string grows = "blossom", SKColor? grass = null) => p.At(x, ground - up, () =>
    {
        var g = grass ?? Hex(0x7AD890);
        var rock = Svg("M-130,0 Q-112,50 -70,66 Q-52,120 -20,130 Q-6,176 10,186 Q22,140 40,120 Q66,104 74,60 Q112,44 130,0 Z");
        p.Solid(rock, Hex(0x9A78C0), 6);
        p.Clip(rock, () =>
        {
            for (var i = 0; i < 9; i++)
            {
                float a = Any(-110, 90), y = Any(10, 110);
                p.Fill(Poly(a, y, a + Any(24, 54), y - 4, a + Any(10, 30), y + Any(30, 60)), (i % 2 == 0 ? Hex(0x6A4A9A) : Hex(0xC0A0E0)).Fade(0.5f));
            }
        });
        var was = ground;
        ground = -6;
        if (grows == "pagoda") Pagoda(0, 0.62f);
        else if (grows == "crystal") Crystal(0, 0.8f);
        else if (grows != "none") Tree(-14, 0.78f, grows);
        ground = was;
        var top = Svg("M-138,2 Q-110,-18 0,-20 Q110,-18 138,2 Q120,16 104,10 Q92,28 74,14 Q56,30 36,16 Q14,34 -8,16 Q-30,32 -50,14 Q-74,28 -92,12 Q-118,20 -138,2 Z");
        p.Solid(top, g, 4);
    }, size);
}
