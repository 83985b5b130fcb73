using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Smoke, liquid and fire: many bodies that flow into one shape.</summary>
static class Masses
{
    const float LightX = -.52f, LightY = -.62f, LightZ = .58f;

    readonly record struct Puff(float X, float Y, float R, float HoleX, float HoleY, float Hole, float ToX, float ToY);

    /// <summary>Round cartoon smoke. The puffs fly out, slow down, and each opens from the inside into a crescent.</summary>
    public static void Puffs(Moment m)
    {
        int n = (int)m["n", 10];
        float r = m["r", 30], far = m["out", 50], spread = m["spread", 360], hold = m["hold", .26f], flat = m["flat", 1];
        float heat = m["heat", 0] * (1 - Ease.Smooth(m.P * 1.5f - .1f)), rough = m["rough", .18f];
        var puffs = new List<Puff>();
        for (int i = 0; i < n; i++)
        {
            float q = m.Life(i, n);
            if (q is <= 0 or >= 1) continue;
            bool heart = spread >= 360 && i % 3 == 0;
            var way = Strokes.Dir(m["dir", -90] + spread * ((i + m.Rnd(i, 1) * .7f) / n - .5f));
            float gone = far * (heart ? .3f : spread < 360 ? .2f + .8f * m.Rnd(i, 2) : .72f + .28f * m.Rnd(i, 2)) * Ease.Out(q);
            SKPoint at = m.At + new SKPoint(way.X * gone + m["wide", 0] * (m.Rnd(i, 3) - .5f), way.Y * gone * flat - m["rise", 0] * q * (.6f + .8f * m.Rnd(i, 4)) - m["tall", 0] * m.Rnd(i, 8));
            float size = r * (heart ? 1.15f : .6f + .45f * m.Rnd(i, 5)) * Math.Min(1, .45f + Ease.Out(q * 1.3f) * .6f) * (1 - .35f * q * q);
            float open = Math.Clamp((q - hold - .15f * m.Rnd(i, 6)) / (.98f - hold), 0, 1);
            if (size < 20) (size, open) = (size * (1 - open), 0); // a hole in a small puff would look like an eye
            float lean = (m.Rnd(i, 7) - .5f) * 1.6f;
            SKPoint inward = new(-way.X * .45f + lean * .4f, .6f - way.Y * .25f); // bites in from the rim: a hole inside would look like an eye
            puffs.Add(new(at.X, at.Y, size, at.X + inward.X * size, at.Y + inward.Y * size, open <= 0 ? 0 : size * (.35f + 1.5f * open), -way.X, -way.Y));
        }
        if (puffs.Count == 0) return;
        var order = puffs.OrderBy(p => p.Y - .5f * MathF.Abs(p.X - m.At.X)).ToArray();
        var box = order.Select(p => SKRect.Create(p.X - p.R * 1.2f, p.Y - p.R * 1.2f, p.R * 2.4f, p.R * 2.4f)).Aggregate(SKRect.Union);
        float seed = m.Seed * 61;
        m.Cell.Paint(m.On(m.Cell.Matter), box, m.Material, m["alpha", 1], (x, y) =>
        {
            float wave = rough * (Chance.Noise(x * 2.2f + seed, y * 2.2f + seed) - .5f), edge = -9, tone = 0;
            foreach (var p in order)
            {
                float dx = x - p.X, dy = y - p.Y, far2 = dx * dx + dy * dy, reach = p.R * (1 + wave) + 1;
                if (far2 > reach * reach) continue;
                float d = MathF.Sqrt(far2), e = reach - 1 - d;
                if (p.Hole > 0)
                {
                    float hx = x - p.HoleX, hy = y - p.HoleY;
                    e = Math.Min(e, MathF.Sqrt(hx * hx + hy * hy) - p.Hole * (1 + wave));
                }
                if (e < -.5f) continue;
                float nx = dx / reach, ny = dy / reach, nz = MathF.Sqrt(Math.Max(0, 1 - nx * nx - ny * ny));
                float lit = nx * LightX + ny * LightY + nz * LightZ;
                if (heat > 0) lit += ((nx * p.ToX + ny * p.ToY) * .6f + nz * .75f - lit) * heat;
                float t = .3f + lit * .56f + heat * .22f - .3f * Math.Clamp(1 - e / 1.3f, 0, 1) * (lit < .55f ? 1 : .2f);
                tone = edge < -.5f ? t : tone + (t - tone) * Math.Clamp(e * Cell.Density + .5f, 0, 1);
                edge = Math.Max(edge, e);
            }
            return new(edge, tone);
        });
    }

    /// <summary>Liquid: jets of beads that melt together near the source and tear into drops.</summary>
    public static void Jets(Moment m)
    {
        int n = (int)m["n", 9];
        const int beads = 13;
        float r = m["r", 13], far = m["out", 80], spread = m["spread", 360], fall = m["fall", 0], flat = m["flat", 1];
        var drops = new List<(float X, float Y, float R)>();
        for (int i = 0; i < n; i++)
        {
            float q = m.Life(i, n);
            if (q is <= 0 or >= 1) continue;
            var way = Strokes.Dir(m["dir", -90] + spread * ((i + .2f + m.Rnd(i, 1) * .6f) / n - .5f));
            float reach = far * (.45f + .55f * m.Rnd(i, 2)) * Ease.Out(q * .9f), root = m["root", .25f] + .5f * Ease.Smooth(q * 1.2f);
            for (int k = 0; k < beads; k++)
            {
                // Pointed jets; each throws one drop ahead, and the neck thins first.
                bool drop = k == beads - 1;
                float s = k / (beads - 1f);
                float along = reach * (root + (1 - root) * (drop ? 1.06f + .3f * m.Rnd(i, 4) * q : s * .94f));
                float die = drop ? MathF.Pow(q, 3.5f) : MathF.Pow(q, 1.7f - s * .6f);
                float size = r * (drop ? .2f + .3f * m.Rnd(i, 5) : 1.05f - .88f * MathF.Pow(s, .8f)) * (.7f + .5f * m.Rnd(i, 3)) * (1 - die);
                if (size > (drop ? 1 : 1.7f))
                    drops.Add((m.At.X + way.X * along, m.At.Y + way.Y * along * flat + fall * q * q * (.4f + .6f * s), size));
            }
        }
        if (m["body", 0] is > 0 and var body && m.P < .6f) drops.Add((m.At.X, m.At.Y, body * Ease.Out(m.P * 3) * (1 - m.P / .6f)));
        Liquid(m, drops, r);
    }

    static void Liquid(Moment m, List<(float X, float Y, float R)> drops, float r)
    {
        if (drops.Count == 0) return;
        var all = drops.ToArray();
        var box = all.Select(d => SKRect.Create(d.X - d.R * 1.5f, d.Y - d.R * 1.5f, d.R * 3, d.R * 3)).Aggregate(SKRect.Union);
        const float level = .32f, range = 1.52f; // a single drop keeps about its own radius
        m.Cell.Paint(m.On(m.Cell.Matter), box, m.Material, m["alpha", 1], (x, y) =>
        {
            float f = 0, gx = 0, gy = 0;
            foreach (var (cx, cy, cr) in all)
            {
                float dx = x - cx, dy = y - cy, k = 1 / (cr * cr * range * range), v = 1 - (dx * dx + dy * dy) * k;
                if (v <= 0) continue;
                f += v * v;
                gx -= 4 * v * dx * k;
                gy -= 4 * v * dy * k;
            }
            float slope = MathF.Sqrt(gx * gx + gy * gy) + 1e-4f, edge = (f - level) / slope;
            if (edge < -1) return new(-9, 0);
            float lit = (gx * .64f + gy * .77f) / slope, deep = Ease.Smooth(edge / (r * .8f));
            float shine = lit > .55f && edge > 1.6f && edge < 1.6f + r * .22f ? 1 : 0;
            return new(Math.Min(edge, 20), shine > 0 ? 1 : .45f + .44f * lit * (1 - deep));
        });
    }

    /// <summary>Tongues of fire, hot at the foot, licked thin by rising noise. "turn" 0 burns upwards; "cone" widens like a breath.</summary>
    public static void Flame(Moment m)
    {
        int n = (int)m["n", 1];
        float hold = m["hold", .5f], grow = m.Loop ? 1 : Ease.Out(m.P * 2 + .1f), die = m.Loop ? 0 : Ease.Smooth((m.P - hold) / (1 - hold));
        float w = m["w", 60], h = m["h", 110] * (.4f + .6f * grow), step = n == 1 ? 0 : w / (n + .6f);
        float half = n == 1 ? w / 2 : step * 1.1f, lick = m["lick", 1], foot = half * m["foot", .55f], cone = m["cone", 0];
        float scroll = m.P * 256 * m["times", 1], seed = m.Seed * 83, cos = MathF.Cos(m["turn", 0] * MathF.PI / 180);
        float sin = MathF.Sin(m["turn", 0] * MathF.PI / 180), reach = MathF.Max(w, h * 1.15f) + 10;
        var tongues = Enumerable.Range(0, n).Select(i => ((i - (n - 1) / 2f) * step, h * (n == 1 ? 1 : (.7f + .3f * m.Rnd(i, 1)) * (1 - .9f * MathF.Abs(i - (n - 1) / 2f) / n)))).ToArray();
        m.Cell.Paint(m.On(m.Cell.Front), SKRect.Create(m.At.X - reach, m.At.Y - reach, reach * 2, reach * 2), m.Material, m["alpha", 1], (px, py) =>
        {
            float dx = px - m.At.X, dy = py - m.At.Y, u = dx * cos + dy * sin, v = dx * sin - dy * cos;
            if (v < -foot || v > h * 1.15f || MathF.Abs(u) > w) return new(-9, 0);
            float up = Math.Clamp(v / h, 0, 1), body = 9;
            float cut = (Chance.Noise(u * 2.3f + seed, v * 1.3f + scroll) - .32f) * lick * (.12f + 1.1f * up) + die * 1.5f * (Chance.Noise(u * 2.6f + seed, v * 2.2f + scroll * .5f) - .1f + .3f * up);
            for (int i = 0; i < tongues.Length; i++)
            {
                var (x, tall) = tongues[i];
                float sway = (Chance.Noise(v * .8f + scroll + i * 71, seed + i * 13) - .5f) * half * (2.4f - 1.7f * cone) * up;
                float across = MathF.Abs(u - x - sway) / (half * (1 - .75f * cone + 1.5f * cone * up));
                float along = v < 0 ? v * v / (foot * foot) : cone > 0 ? MathF.Pow(v / tall, 1 + 2 * cone) : v / tall;
                float s = along + MathF.Pow(across, 1.25f);
                float join = Math.Max(0, 1 - MathF.Abs(s - body) / .35f);
                body = Math.Min(s, body) - join * join * .0875f;
            }
            float inside = 1 - body - cut;
            return new(inside * half * .8f, .06f + inside * 1.25f - up * .12f);
        });
    }
}
