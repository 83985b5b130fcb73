using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Scenes;

/// <summary>The hall in which one fighter is shown large: a round window in the colours of the faction, two banners, a podium.</summary>
sealed class HallMaker : IMaker
{
    const float Width = 750, Height = 950, Floor = 744, Middle = Width / 2;

    public IEnumerable<Job> Jobs()
    {
        foreach (var (name, ramp, sign) in Palette.Factions)
            yield return Pictures.Job("halls/" + name, () => [new Picture("hero_hideout_" + name, Width, Height, g => new Hall(g, ramp, sign).Draw())]);
    }

    sealed class Hall(Brush g, Ramp k, string sign)
    {
        readonly Random random = new(4);

        float Any(float from, float to) => from + (to - from) * random.NextSingle();
        static SKColor Mix(SKColor a, SKColor b, float t) => Brush.Mix(a, b, t);

        public void Draw()
        {
            Wall();
            Window();
            foreach (var x in new[] { 66f, Width - 66 }) Banner(x);
            Ground();
            Podium(300);
            Garland();
            Motes();
            Dusk();
        }

        void Wall()
        {
            g.FillV(Shape.Box(0, 0, Width, Floor), Mix(k.Dark, Palette.Ink, 0.75f), Mix(k.Dark, Palette.Ink, 0.35f), Mix(k.Dark, k.Mid, 0.3f));
            for (var i = 0; i < 11; i++) g.FillLine(Shape.Box(i * 70 - 10, 0, 58, Floor), 1, 0, SKColors.White.WithAlpha(12), Palette.Ink.WithAlpha(46));
        }

        void Window()
        {
            const float y = Floor - 270;
            var ring = Shape.Oval(Middle, y, 290, 290);
            g.Shadow(ring, 8, 30, 0.7f);
            g.Fill(ring, Palette.Ink);
            g.FillLine(Shape.Oval(Middle, y, 284, 284), 0.8f, 1, Brush.Hex(0xFFE9A0), Brush.Hex(0xE08A38), Brush.Hex(0x7A2C48));
            g.Fill(Shape.Oval(Middle, y, 266, 266), Palette.Ink);
            var pane = Shape.Oval(Middle, y, 260, 260);
            g.FillV(pane, k.Mid, k.Light, Mix(k.Light, SKColors.White, 0.5f));
            g.Clip(pane, () =>
            {
                g.Rays(Middle, y, 420, 18, SKColors.White.WithAlpha(110), 0.1f, 0.1f);
                g.Glow(Middle, y + 20, 250, SKColors.White, 0.75f);
                using var faint = new SKPaint { Color = SKColors.White.WithAlpha(72) };
                g.C.SaveLayer(faint);
                g.Icon(sign, Middle, y - 10, 420, new Ramp(k.Mid, k.Mid, k.Mid), 0);
                g.C.Restore();
                Town(y + 250);
            });
        }

        /// <summary>Roofs with lit windows behind the pane.</summary>
        void Town(float ground)
        {
            for (var x = -20f; x < Width + 20;)
            {
                var (w, h) = (Any(24, 54), Any(40, 130));
                var top = ground - h;
                var house = Shape.Svg(FormattableString.Invariant(
                    $"M{x - 8},{top} Q{x + w * .2f},{top - 8} {x + w / 2},{top - w * .42f} Q{x + w * .8f},{top - 8} {x + w + 8},{top} L{x + w},{top + 6} V{ground} H{x} V{top + 6} Z"));
                g.FillV(house, Mix(k.Mid, k.Dark, 0.25f), Mix(k.Light, k.Mid, 0.6f));
                for (var wy = top + 14; wy < ground - 10; wy += 20)
                    for (var wx = x + 7; wx < x + w - 10; wx += 15)
                        if (random.NextSingle() < 0.5f) g.Fill(Shape.Box(wx, wy, 7, 10), Brush.Hex(0xFFD27A, Any(0.6f, 1)));
                x += w + Any(-4, 6);
            }
        }

        void Banner(float x)
        {
            SKPath Cloth(float side, float top, float bottom, float tip) =>
                Shape.Svg(FormattableString.Invariant($"M{x - side},{top} H{x + side} V{bottom} L{x},{tip} L{x - side},{bottom} Z"));
            var cloth = Cloth(52, 96, Floor - 190, Floor - 150);
            g.Shadow(cloth, 8, 16);
            g.Line(cloth, Palette.Ink, 8);
            g.FillLine(cloth, 0.6f, 1, k.Mid, Mix(k.Mid, k.Dark, 0.5f), k.Dark);
            g.Line(Cloth(42, 104, Floor - 194, Floor - 162), Palette.Gold, 3);
        }

        void Ground()
        {
            g.FillV(Shape.Box(0, Floor - 40, Width, Height - Floor + 40), Mix(k.Dark, Brush.Hex(0xFFB070), 0.35f), Mix(k.Dark, Palette.Ink, 0.4f), Mix(k.Dark, Palette.Ink, 0.8f));
            g.Fill(Shape.Box(0, Floor - 46, Width, 8), Palette.Ink);
            g.Fill(Shape.Box(0, Floor - 44, Width, 3), Palette.Gold.WithAlpha(170));
        }

        /// <summary>Two steps, the upper one lit.</summary>
        void Podium(float radius)
        {
            g.Fill(Shape.Oval(Middle, Floor + 50, radius * 1.04f, radius * 0.2f), Palette.Ink.WithAlpha(150), 24);
            foreach (var (drop, r) in new[] { (34f, radius), (8f, radius * 0.84f) })
            {
                var (y, flat) = (Floor + drop, r * 0.17f);
                var top = Shape.Oval(Middle, y, r, flat);
                var side = Shape.Join(Shape.Oval(Middle, y + 24, r, flat), Shape.Box(Middle - r, y, r * 2, 24), top);
                g.Line(side, Palette.Ink, 9);
                g.FillLine(side, 1, 0, Brush.Hex(0xC04A50), Brush.Hex(0x8A2440), Brush.Hex(0x4A1236));
                g.Line(Shape.Svg(FormattableString.Invariant($"M{Middle - r},{y + 8} A{r},{flat} 0 0 0 {Middle + r},{y + 8}")), Palette.Gold, 4);
                g.FillLine(top, 0.6f, 1, Mix(k.Light, SKColors.White, 0.5f), k.Light, k.Mid);
                g.Line(top, Palette.Ink, 3);
                g.Line(Shape.Oval(Middle, y, r * 0.93f, r * 0.15f), Palette.Gold, 3);
            }
            g.Glow(Middle, Floor + 8, radius * 0.8f, Brush.Hex(0xFFF0C0), 0.6f, radius * 0.2f);
        }

        /// <summary>Lanterns on a cord across the hall.</summary>
        void Garland()
        {
            const float y = 128, sag = 52;
            g.Line(Shape.Svg($"M-30,{y} Q{Middle},{y + sag} 780,{y}"), Brush.Hex(0x1D1033, 0.9f), 3.5f);
            for (var i = 0; i < 8; i++)
            {
                var t = (i + 0.5f) / 8;
                g.Lantern(-30 + 810 * t, y + 2 * (1 - t) * t * sag + 22, 0.5f, 0.75f, i % 3 == 1 ? Palette.Amber : i % 4 == 2 ? Palette.Pink : null);
            }
        }

        void Motes()
        {
            for (var i = 0; i < 40; i++)
            {
                var (x, y, r) = (Any(40, 710), Any(140, Floor), Any(1.5f, 4));
                g.Glow(x, y, r * 5, k.Light, 0.8f);
                g.Fill(Shape.Oval(x, y, r, r), SKColors.White.WithAlpha(210));
            }
        }

        /// <summary>The corners lie in the dark.</summary>
        void Dusk()
        {
            using var paint = new SKPaint { Shader = SKShader.CreateRadialGradient(new(Middle, 440), 700, [Brush.Hex(0x0D0524, 0), Brush.Hex(0x0D0524, 0), Brush.Hex(0x0D0524, 0.5f)], [0, 0.55f, 1], SKShaderTileMode.Clamp) };
            g.C.DrawRect(0, 0, Width, Height, paint);
        }
    }
}
