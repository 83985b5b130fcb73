using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Flashes, cuts, rings and bolts: shapes of light without an ink rim.</summary>
static class Lights
{
    /// <summary>A soft disc, brightest at once.</summary>
    public static void Glow(Moment m)
    {
        float r = m["r", 60] * (m.Loop ? 1 + .06f * MathF.Sin(m.P * MathF.Tau) : .75f + .35f * Ease.Out(m.P));
        float alpha = m["alpha", .7f] * (m.Loop ? 1 : 1 - MathF.Pow(m.P, 1.5f));
        var canvas = m.On(m.Cell.Back);
        var (light, main) = (m.Material.Light, m.Material.Main);
        canvas.Save();
        canvas.Translate(m.At.X, m.At.Y);
        canvas.Scale(1, m["flat", 1]);
        using var paint = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(default, r,
            [light.WithAlpha((byte)(255 * alpha)), main.WithAlpha((byte)(130 * alpha)), main.WithAlpha(0)], [0, .45f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(0, 0, r, paint);
        canvas.Restore();
    }

    /// <summary>The star of an impact: complete in its first frame, then hollow, then single spikes flying off.</summary>
    public static void Star(Moment m)
    {
        int n = (int)m["n", 9];
        float r = m["r", 80], grow = .62f + .38f * Ease.Out(m.P * 1.4f), hole = Ease.Smooth((m.P - .24f) / .82f), thin = m["thin", .42f];
        var canvas = m.On(m.Cell.Front);
        canvas.Save();
        canvas.Translate(m.At.X, m.At.Y);
        canvas.Scale(1, m["flat", 1]);
        float turn = m["turn", 0] + 8 * m.P;
        float Reach(int i) => .68f + .32f * m.Rnd(i, 1) + (i % 2 == 0 ? .12f : -.1f);
        if (hole > 0)
        {
            using var cut = Strokes.Star(default, r * grow * hole * 1.02f, r * grow * hole * .72f, n, turn + 180f / n);
            canvas.ClipPath(cut, SKClipOperation.Difference, true);
        }
        foreach (var (share, color) in new[] { (1f, m.Material.Deep), (.88f, m.Material.Main), (.7f, m.Material.Light), (.5f, m.Material.Core) })
        {
            float k = share + (1 - share) * (m.P < .2f ? .55f : 0);
            using var star = Strokes.Star(default, r * grow * k, r * grow * k * thin * (1 - .35f * m.P) * (.7f + .3f * share), n, turn, Reach);
            canvas.Fill(star, color);
        }
        canvas.Restore();
    }

    /// <summary>Speed lines that shoot out (or in) along their way.</summary>
    public static void Rays(Moment m)
    {
        int n = (int)m["n", 12];
        float near = m["near", 12], far = m["out", 100], spread = m["spread", 360], flat = m["flat", 1];
        for (int i = 0; i < n; i++)
        {
            float q = m.Life(i, n);
            if (q is <= 0 or >= 1) continue;
            if (m.Is("in")) q = 1 - q;
            var way = Strokes.Dir(m["dir", -90] + spread * ((i + m.Rnd(i, 1) * .8f) / n - .5f));
            float reach = far * (.55f + .45f * m.Rnd(i, 2)), head = Ease.Out(q * 1.5f + .05f), tail = Ease.Out(q * 1.5f - m["long", .3f]);
            SKPoint side = new(m["wide", 0] * (m.Rnd(i, 3) - .5f), m["tall", 0] * (m.Rnd(i, 4) - .5f));
            Strokes.Ribbon(m.On(m.Cell.Front), s => m.At + side + new SKPoint(way.X, way.Y * flat).Times(near + (reach - near) * s) + new SKPoint(0, m["fall", 0] * q * q * s),
                tail, head, m["w", 7] * (.6f + .6f * m.Rnd(i, 5)) * (1 - q * q), m.Material, peak: m.Is("in") ? .3f : .7f);
        }
    }

    /// <summary>A cut: the head races ahead, the tail follows, and what is left thins into strands.</summary>
    public static void Arc(Moment m)
    {
        int strands = (int)m["strands", 4];
        float r = m["r", 90], span = m["span", 170], turn = m["turn", 0], flat = m["flat", 1], w = m["w", 34], speed = m["speed", 2.6f];
        var canvas = m.On(m.Cell.Front);
        canvas.Save();
        canvas.Translate(m.At.X, m.At.Y);
        canvas.RotateDegrees(m["tilt", 0]);
        canvas.Scale(1, flat);
        for (int i = strands; i >= 0; i--)
        {
            bool main = i == 0;
            float lag = main ? 0 : .05f + .14f * m.Rnd(i, 1), head = Ease.Out((m.P - lag * .4f) * speed);
            float tail = Ease.Smooth((m.P - .16f - lag) * 1.25f);
            float radius = r + (main ? 0 : w * (m.Rnd(i, 2) - .72f) * 1.1f);
            float width = main ? w * (1 - Ease.Smooth(m.P * 1.25f - .05f)) : w * (.1f + .16f * m.Rnd(i, 3)) * (1 - m.P * m.P);
            Strokes.Ribbon(canvas, s => Strokes.Dir(turn + span * (s - .5f)).Times(radius + m["twist", 0] * s), tail, head, width, m.Material, span > 0 ? -1 : 1, 1, .62f);
        }
        canvas.Restore();
    }

    /// <summary>Straight or slightly bent cuts side by side, one after the other: blades, claws.</summary>
    public static void Cut(Moment m)
    {
        int n = (int)m["n", 1];
        SKPoint way = Strokes.Dir(m["turn", 50]), side = new(-way.Y, way.X);
        for (int i = 0; i < n; i++)
        {
            float p = m.P - i * m["late", .05f], middle = 1 - MathF.Abs(i - (n - 1) / 2f) / n, off = (i - (n - 1) / 2f) * m["gap", 30];
            float length = m["out", 190] * (.55f + .45f * middle);
            float w = m["w", 24] * (.7f + .3f * middle) * (1 - Ease.Smooth(p * 1.3f - .2f));
            Strokes.Ribbon(m.On(m.Cell.Front), s => m.At + way.Times(length * (s - .5f)) + side.Times(off + m["bend", 14] * (1 - (2 * s - 1) * (2 * s - 1))),
                Ease.Smooth((p - .3f) * 1.45f), Ease.Out(p * 3.2f), w, m.Material, m["side", 0], 1, .55f);
        }
    }

    /// <summary>A shock wave: wide at once, thinner as it runs, torn into pieces at the end.</summary>
    public static void Ring(Moment m)
    {
        float p = m.Is("in") ? 1 - m.P : m.P, r = m["r0", 12] + (m["r", 90] - m["r0", 12]) * Ease.Out(p * .9f), w = m["w", 18] * (1 - p);
        int pieces = (int)m["n", 6];
        float gap = Ease.Smooth((p - .35f) / .65f) * .8f;
        var canvas = m.On(m.Cell.Front);
        canvas.Save();
        canvas.Translate(m.At.X, m.At.Y);
        canvas.RotateDegrees(m["tilt", 0]);
        canvas.Scale(1, m["flat", 1]);
        if (gap <= 0)
            foreach (var (share, color) in new[] { (1f, m.Material.Deep), (.74f, m.Material.Main), (.48f, m.Material.Light), (.25f, m.Material.Core) })
            {
                using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = w * share, Color = color };
                canvas.DrawCircle(0, 0, r, paint);
            }
        else
            for (int i = 0; i < pieces; i++)
            {
                float from = 360f / pieces * (i + m.Rnd(i, 1) * .4f) + m["turn", 40] * p;
                float long_ = 360f / pieces * (1.15f - gap * (.7f + .5f * m.Rnd(i, 2)));
                if (long_ > 0) Strokes.Ribbon(canvas, s => Strokes.Dir(from + long_ * s).Times(r), 0, 1, w, m.Material, 0, 1, .5f);
            }
        canvas.Restore();
    }

    /// <summary>Spiral arms. They wind inwards with "in".</summary>
    public static void Swirl(Moment m)
    {
        int n = (int)m["n", 3];
        float r = m["r", 80], r0 = m["r0", 8], turns = m["turns", .8f];
        var canvas = m.On(m.Cell.Front);
        canvas.Save();
        canvas.Translate(m.At.X, m.At.Y);
        canvas.RotateDegrees(m["tilt", 0]);
        canvas.Scale(1, m["flat", 1]);
        for (int i = 0; i < n; i++)
        {
            float lag = m.Loop ? 0 : .12f * m.Rnd(i, 1), p = m.P - lag, head = m.Loop ? 1 : Ease.Out(p * 2.4f);
            float tail = m.Loop ? 0 : Ease.Smooth(p * 1.3f - .3f);
            if (m.Is("in")) (head, tail) = (1 - tail, 1 - head);
            float spin = m["turn", 0] + 360f * i / n + (m.Loop ? 360f / n * m.P * m["times", 1] : m["spin", 160] * Ease.Out(m.P * .7f));
            Strokes.Ribbon(canvas, s => Strokes.Dir(spin + 360 * turns * s).Times(r0 + (r * m.Vary(i, 2, .12f) - r0) * MathF.Pow(s, .8f)), tail, head, m["w", 16] * (m.Loop ? 1 : 1 - MathF.Pow(m.P, 3)), m.Material, turns > 0 ? -1 : 1, 1, .55f);
        }
        canvas.Restore();
    }

    /// <summary>Wind around an upright axis: dark strands behind, light strands in front.</summary>
    public static void Helix(Moment m)
    {
        int n = (int)m["n", 9];
        float h = m["h", 160], low = m["r0", 18], high = m["r", 62], turns = m["turns", .62f], swell = m.Loop ? 1 : Ease.Swell(m.P);
        Material dark = new(m.Material.Deep, m.Material.Deep, m.Material.Main, m.Material.Main);
        foreach (bool front in new[] { false, true })
            for (int i = 0; i < n; i++)
            {
                float level = (i + .5f) / n;
                float spin = m.Rnd(i, 1) * 360 + 360 * (m.Loop ? m.P : m.P * m["spin", 2.2f]) * (m.Loop ? 1 : .8f + .4f * m.Rnd(i, 2));
                float r = (low + (high - low) * MathF.Pow(level, 1.3f)) * m.Vary(i, 3, .1f) * (.5f + .5f * swell);
                float sway = MathF.Sin(level * 4 + m.P * MathF.Tau) * 7 * level;
                SKPoint Line(float s)
                {
                    var d = Strokes.Dir(spin + 360 * turns * s);
                    return m.At + new SKPoint(d.X * r + sway, d.Y * r * .24f - h * swell * level - 10 * s);
                }
                // Only the half of the strand on this side of the axis is drawn now.
                for (float a = 0; a < 1;)
                {
                    float b = a;
                    bool near = MathF.Sin((spin + 360 * turns * (a + .01f)) * MathF.PI / 180) > 0;
                    while (b < 1 && MathF.Sin((spin + 360 * turns * (b + .01f)) * MathF.PI / 180) > 0 == near) b += .02f;
                    if (near == front)
                        Strokes.Ribbon(m.On(front ? m.Cell.Front : m.Cell.Back), Line, a, Math.Min(b, 1), m["w", 15] * (.6f + .7f * level) * (.3f + .7f * swell), front ? m.Material : dark, 0, 1, .5f);
                    a = b + .001f;
                }
            }
    }

    /// <summary>Lightning from x,y to tx,ty; it takes a new way every second frame.</summary>
    public static void Bolt(Moment m)
    {
        int n = (int)m["n", 1], shape = m.Frame / 2 * 7;
        float spread = m["spread", 360], reach = m["out", 0];
        float flash = m.Loop ? .8f + .2f * (m.Frame % 2) : (1 - m.P * m.P) * (m.Frame % 2 == 0 ? 1 : .72f);
        for (int i = 0; i < n; i++)
        {
            var way = Strokes.Dir(m["dir", -90] + spread * ((i + m.Rnd(i + shape, 1) * .8f) / n - .5f));
            SKPoint from = m.At;
            SKPoint to = reach > 0 ? from + new SKPoint(way.X, way.Y * m["flat", 1]).Times(reach * m.Vary(i + shape, 2, .25f)) : new(m["tx", 0], m["ty", 0]);
            Jag(from, to, m["w", 14] * flash, i * 17 + shape, (int)m["forks", 2]);
        }

        void Jag(SKPoint from, SKPoint to, float w, int key, int forks)
        {
            var d = to - from;
            if (w < .8f || d.Length < 4) return;
            SKPoint side = new(-d.Y / d.Length, d.X / d.Length);
            int steps = Math.Max(3, (int)(d.Length / m["step", 20]));
            var spine = Enumerable.Range(0, steps + 1).Select(k => Curve.Mix(from, to, k / (float)steps) + side.Times(k == 0 || k == steps ? 0 : (m.Rnd(key + k, 3) - .5f) * m["jag", 26])).ToArray();
            foreach (var (share, color) in new[] { (1f, m.Material.Deep), (.72f, m.Material.Main), (.46f, m.Material.Light), (.26f, m.Material.Core) })
            {
                float Half(int k) => w * share * .5f * (1 - .8f * k / steps) * (k % 2 == 0 ? 1.15f : .8f);
                using var path = Strokes.Polygon(spine.Select((p, k) => p + side.Times(Half(k))).Concat(spine.Select((p, k) => p - side.Times(Half(k))).Reverse()));
                m.On(m.Cell.Front).Fill(path, color);
            }
            for (int f = 0; f < forks; f++)
            {
                int k = 1 + (int)(m.Rnd(key + f, 5) * (steps - 1));
                Jag(spine[k], spine[k] + d.Times(.3f) + side.Times((m.Rnd(key + f, 6) - .5f) * d.Length * .5f), w * .5f, key + 40 + f * 9, 0);
            }
        }
    }

    /// <summary>A column of light that opens wide and closes to a thread; "turn" 90 shoots to the right. In a loop it pulses.</summary>
    public static void Beam(Moment m)
    {
        float h = m["h", 220];
        float open = m.Loop ? 1 + .14f * MathF.Sin(m.P * MathF.Tau) : Ease.Out(m.P * 3) * (1 - MathF.Pow(m.P, 2.5f));
        float w = m["w", 70] * open, top = m["fade", 1], thick = m["alpha", 1];
        var canvas = m.On(m.Cell.Front);
        canvas.Save();
        canvas.Translate(m.At.X, m.At.Y);
        canvas.RotateDegrees(m["turn", 0]);
        foreach (var (share, color, alpha) in new[] { (1f, m.Material.Main, .35f), (.78f, m.Material.Light, .5f), (.5f, m.Material.Light, .8f), (.26f, m.Material.Core, 1f) })
        {
            float half = w * share / 2, far = half * m["cone", 1];
            var full = color.WithAlpha((byte)(255 * alpha * thick));
            using var paint = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, -h), default, [full.WithAlpha((byte)(full.Alpha * (1 - top))), full, full], [0, .6f, 1], SKShaderTileMode.Clamp) };
            using var b = new SKPathBuilder();
            b.MoveTo(-far, -h);
            b.LineTo(far, -h);
            b.LineTo(half, 0);
            b.ArcTo(new(-half, -half * .25f, half, half * .25f), 0, 180, false);
            b.Close();
            using var path = b.Detach();
            canvas.DrawPath(path, paint);
        }
        canvas.Restore();
    }

    /// <summary>Straight streaks of something flying: points at the tail, waves in loops.</summary>
    public static void Trail(Moment m)
    {
        int n = (int)m["n", 3];
        float length = m["out", 90], turn = m["dir", 180];
        SKPoint way = Strokes.Dir(turn), side = new(-way.Y, way.X);
        for (int i = 0; i < n; i++)
        {
            float off = n == 1 ? 0 : (i / (n - 1f) - .5f) * m["wide", 24];
            float beat = m.Loop ? .8f + .2f * MathF.Sin((m.P + i * .37f) * MathF.Tau) : 1 - m.P * m.P;
            Strokes.Ribbon(m.On(m.Cell.Back), s => m.At + way.Times(length * s * beat) + side.Times(off * (1 - s * .4f) + MathF.Sin((s * 1.2f - m.P + i * .4f) * MathF.Tau) * m["wave", 2] * s),
                0, 1, m["w", 12] * (1 - .5f * MathF.Abs(off) / (m["wide", 24] + 1)), m.Material, 0, m["alpha", .9f], .12f);
        }
    }
}
