using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Things with an ink rim: splinters, coins, petals, signs, crystals, jaws.</summary>
static class Solids
{
    /// <summary>Many small things that fly, fall, rise or gather.</summary>
    public static void Bits(Moment m)
    {
        int n = (int)m["n", 8];
        float spread = m["spread", 360], size = m["size", 10];
        for (int i = 0; i < n; i++)
        {
            float q = m.Life(i, n);
            if (q is <= 0 or >= 1) continue;
            float fly = m.Is("in") ? 1 - Ease.Smooth(q) : Ease.Out(q * m["speed", .55f]);
            var way = Strokes.Dir(m["dir", -90] + spread * ((i + m.Rnd(i, 1) * .8f) / n - .5f) + m["orbit", 0] * q);
            float gone = m["near", 0] + (m["out", 80] - m["near", 0]) * (.5f + .5f * m.Rnd(i, 2)) * fly;
            SKPoint at = m.At + new SKPoint(
                way.X * gone + m["wide", 0] * (m.Rnd(i, 3) - .5f) + m["sway", 0] * MathF.Sin((q * 1.2f + m.Rnd(i, 6)) * MathF.Tau),
                way.Y * gone * m["flat", 1] + m["fall", 0] * q * q - m["rise", 0] * q + m["tall", 0] * (m.Rnd(i, 4) - .5f));
            float life = Math.Min(1, .5f + q * 5) * MathF.Min(1, (1 - q) * m["end", 3]);
            float turn = m.Is("still") ? m["turn", 0] : m.Rnd(i, 5) * 360 + m["spin", 200] * q * (i % 2 == 0 ? 1 : -1);
            if (m.Is("aim")) turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI + 90;
            m.Things.Draw(m.On(m.Cell.Matter), m.What, at, size * (.65f + .6f * m.Rnd(i, 7)) * life, turn, m.MaterialAt(q), m.Is("flip") ? MathF.Cos((q * 2 + m.Rnd(i, 8)) * MathF.Tau) : 1);
        }
    }

    /// <summary>Things that circle for ever, evenly spaced: each loop takes every one of them to the place of the next.</summary>
    public static void Orbit(Moment m)
    {
        int n = (int)m["n", 3];
        float r = m["out", 60], flat = m["flat", .4f], size = m["size", 30];
        foreach (var (angle, i) in Enumerable.Range(0, n).Select(i => (360 * (i + m.P) / n, i)).OrderBy(o => MathF.Sin(o.Item1 * MathF.PI / 180)))
        {
            var way = Strokes.Dir(angle);
            var near = .88f + .14f * way.Y;   // what passes behind the fighter is a little smaller
            var bob = new SKPoint(0, m["sway", 0] * MathF.Sin((m.P + i / (float)n) * MathF.Tau));
            m.Things.Draw(m.On(m.Cell.Matter), m.What, m.At + new SKPoint(way.X * r, way.Y * r * flat) + bob, size * near, m["turn", 0] + m["spin", 0] * m.P, m.Material, way.Y < 0 && m.Is("aim") ? -1 : 1);
        }
    }

    /// <summary>One large sign that stamps in, stays, and leaves rising and fading.</summary>
    public static void Sign(Moment m)
    {
        float late = m.Loop ? 0 : Ease.Smooth((m.P - m["hold", .65f]) / (1 - m["hold", .65f]));
        float size = m["size", 60] * (m.Loop ? 1 : Ease.Stamp(m.P * m["snap", 3.2f])) * (1 - m["shrink", 0] * late);
        float turn = m["turn", 0] + (m.Loop ? m["spin", 0] * m.P : m["spin", 0] * Ease.Out(m.P));
        var canvas = m.On(m.Cell.Matter);
        canvas.SaveLayer();
        // White in its first frame: a flash in its own shape.
        var material = !m.Loop && m.P < .12f && !m.Is("dull") ? new(m.Material.Core, m.Material.Core, m.Material.Core, m.Material.Core) : m.Material;
        var at = m.At - new SKPoint(0, m["rise", 0] * Ease.Smooth(m.P));
        m.Things.Draw(canvas, m.What, at, size, turn, material, m["wide", 1] * (1 - m["flap", 0] * (.5f + .5f * MathF.Sin(m.P * MathF.Tau))));
        m.Cell.Erode(canvas, at, size, late, m.Seed);
        canvas.Restore();
    }

    /// <summary>Crystals, thorns or stakes that shoot out of a point or, with "row", out of the ground side by side.</summary>
    public static void Spikes(Moment m)
    {
        int n = (int)m["n", 7];
        float spread = m["spread", 150], far = m["out", 90], w = m["w", 22];
        var order = Enumerable.Range(0, n).OrderByDescending(i => MathF.Abs(i - (n - 1) / 2f));
        foreach (int i in order)
        {
            float q = m.Life(i, n), mid = 1 - MathF.Abs(i - (n - 1) / 2f) / n;
            if (q is <= 0 or >= 1) continue;
            float length = far * (.45f + .55f * mid) * m.Vary(i, 2, .2f) * Ease.Out(q * 2.2f) * (1 - Ease.Smooth((q - .72f) / .28f));
            float half = w * (.6f + .4f * mid) * m.Vary(i, 3, .2f) / 2;
            if (length < 4) continue;
            SKPoint way = Strokes.Dir(m["dir", -90] + spread * ((i + .5f) / n - .5f)), side = new(-way.Y, way.X);
            SKPoint foot = m.At + new SKPoint(m["row", 0] * ((i + .5f) / n - .5f), 0) + way.Times(m["near", 0]);
            SKPoint P(float along, float across) => foot + way.Times(length * along) + side.Times(half * across);
            SKPoint[] hull = [P(0, -.75f), P(.62f, -1), P(1, 0), P(.68f, .9f), P(0, .75f)];
            var canvas = m.On(m.Cell.Matter);
            using var whole = Strokes.Polygon(hull);
            using var lit = Strokes.Polygon([P(0, -.75f), P(.62f, -1), P(1, 0), P(.56f, -.25f), P(0, -.2f)]);
            using var dark = Strokes.Polygon([P(0, .3f), P(.58f, .35f), P(1, 0), P(.68f, .9f), P(0, .75f)]);
            using var glint = Strokes.Polygon([P(.3f, -.78f), P(.58f, -.82f), P(.8f, -.3f), P(.55f, -.55f)]);
            canvas.Fill(whole, m.Material.Main);
            canvas.Fill(lit, m.Material.Light);
            canvas.Fill(dark, m.Material.Deep);
            canvas.Fill(glint, m.Material.Core);
            using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.4f, StrokeJoin = SKStrokeJoin.Round, Color = Material.Mix(m.Material.Deep, Material.Ink, .6f) };
            canvas.DrawPath(whole, line);
        }
    }

    /// <summary>Two rows of teeth that snap shut in the third frame; the upper one may be a beast's.</summary>
    public static void Jaws(Moment m)
    {
        float size = m["size", 80], shut = Math.Min(1, MathF.Pow(m.P / .3f, 1.6f)), late = Ease.Smooth((m.P - .5f) / .5f);
        float gap = size * (.6f * (1 - shut) + .17f + .16f * late);
        var canvas = m.On(m.Cell.Matter);
        canvas.SaveLayer();
        canvas.Save();
        canvas.Translate(m.At.X, m.At.Y);
        canvas.RotateDegrees(m["turn", 0]);
        m.Things.Draw(canvas, "jaw", new(size * .13f, gap), size, 180, m.Material, -1); // half a tooth aside: the rows interlock
        m.Things.Draw(canvas, m.What, new(0, -gap), size, 0, m.Material, 1);
        canvas.Restore();
        m.Cell.Erode(canvas, m.At, size * 2, late, m.Seed);
        canvas.Restore();
    }
}
