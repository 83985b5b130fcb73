using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>
/// The game's name as a sign over the street: the letters hang on a bow, and the O is the lantern that lights them. Every letter is a
/// picture of its own, as large as the whole sign and in its place there, so that the game can let them come one by one.
/// </summary>
static class Title
{
    const float Width = 700, Height = 400;
    const string Upper = "LANTERN", Lower = "ROW";

    /// <summary>The bow's radius: larger is flatter.</summary>
    const float Bow = 900;

    public static IEnumerable<Picture> All => [.. Word(), .. Street(), .. Air()];

    static readonly Ramp gold = Ramp.Of(0xFFF9D0, 0xFFC93C, 0xF0701C), lip = Ramp.Of(0xC2402A, 0x8E1B30, 0x5A1030);

    static IEnumerable<Picture> Word()
    {
        using var font = new SKFont(Drawing.Icons.Black, 132) { Subpixel = true, Hinting = SKFontHinting.None };
        var widths = Upper.Select(letter => font.MeasureText(letter.ToString()) - 5).ToArray();
        var x = -widths.Sum() / 2;
        for (var i = 0; i < Upper.Length; i++)
        {
            var (letter, middle) = (Upper[i].ToString(), x + widths[i] / 2);
            x += widths[i];
            yield return Part($"title_{i + 1}", g => Letter(g, letter, 132, Width / 2 + Bow * MathF.Sin(middle / Bow), 178 + Bow * (1 - MathF.Cos(middle / Bow)), middle / Bow * 180 / MathF.PI));
        }
    }

    static IEnumerable<Picture> Street()
    {
        yield return Part("title_8", g => Letter(g, Lower[..1], 190, Width / 2 - 158, 362, -3));
        yield return Part("title_10", g => Letter(g, Lower[2..], 190, Width / 2 + 168, 362, 3));
        yield return Part("title_9", g => Lantern(g, false));
        yield return Part("title_lit", g => Lantern(g, true)) with { Margin = 60 };
    }

    /// <summary>What the wind carries past the sign; white, to be tinted.</summary>
    static IEnumerable<Picture> Air()
    {
        yield return new("petal", 32, 32, g => g.FillV(Shape.Svg("M16,2 C28,8 30,22 16,30 C4,24 4,10 16,2 Z"), SKColors.White, Brush.Hex(0xE6D8E6)));
        yield return new("leaf", 40, 40, g =>
        {
            var leaf = Shape.Svg("M20,2 C30,8 34,20 20,34 C6,20 10,8 20,2 Z");
            g.FillV(leaf, SKColors.White, Brush.Hex(0xD8C8C8));
            g.Line(20, 8, 20, 39, Brush.Hex(0x8A5A40, 0.7f), 2);
        });
    }

    static Picture Part(string name, Action<Brush> draw) => new(name, Width, Height, draw);

    /// <summary>Gilded wood on a lacquered block, with the ink rim of everything that one can touch here.</summary>
    static void Letter(Brush g, string letter, float size, float x, float foot, float turn)
    {
        using var font = new SKFont(Drawing.Icons.Black, size) { Subpixel = true, Hinting = SKFontHinting.None };
        using var shape = font.GetTextPath(letter, new SKPoint(-font.MeasureText(letter) / 2, 0));
        var deep = size * 0.075f;
        g.At(x, foot, () =>
        {
            g.At(0, deep, () => g.Line(shape, Palette.Ink, size * 0.17f));
            g.Line(shape, Palette.Ink, size * 0.17f);
            for (var drop = deep; drop > 0; drop -= 1) g.At(0, drop, () => g.FillV(shape, lip.Light, lip.Mid, lip.Dark));
            g.FillV(shape, gold.Light, gold.Mid, gold.Mid, gold.Dark);
            g.Clip(shape, () =>
            {
                // Light from the lanterns above runs along the upper edges.
                g.At(0, size * 0.028f, () => g.Line(shape, SKColors.White.WithAlpha(150), size * 0.04f));
                g.Fill(Shape.Oval(0, -size * 0.66f, size * 0.6f, size * 0.24f), SKColors.White.WithAlpha(76), size * 0.06f);
                g.Line(shape, Brush.Hex(0x9A3410, 0.55f), size * 0.03f);
            });
        }, rotate: turn);
    }

    static void Lantern(Brush g, bool lit)
    {
        var (x, y) = (Width / 2 + 2, 292f);
        var paper = lit ? Ramp.Of(0xFFE9A6, 0xFF5A30, 0xB01A2C) : Ramp.Of(0xB4604A, 0x7A2838, 0x43122E);
        if (lit) g.Glow(x, y, 190, Brush.Hex(0xFFB060), 0.75f);
        g.At(x, y, () =>
        {
            var body = Shape.Svg("M-46,-62 C-94,-44 -94,44 -46,62 L46,62 C94,44 94,-44 46,-62 Z");
            g.Line(0, -120, 0, -70, Palette.Ink, 12);
            g.Line(0, -120, 0, -70, Palette.Gold, 4);
            g.At(0, 8, () => g.Line(body, Palette.Ink, 22));
            g.Line(body, Palette.Ink, 22);
            using (var p = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(-6, 6), 96, lit ? [Brush.Hex(0xFFFFF0), paper.Light, paper.Mid, paper.Dark] : [paper.Light, paper.Light, paper.Mid, paper.Dark], [0, 0.24f, 0.68f, 1], SKShaderTileMode.Clamp) })
                g.C.DrawPath(body, p);
            g.Clip(body, () =>
            {
                foreach (var rib in new[] { 20f, 44f, 66f }) g.Line(Shape.Oval(0, 0, rib, 92), paper.Dark.WithAlpha(110), 4);
                g.Fill(Shape.Oval(-34, -34, 20, 14), SKColors.White.WithAlpha(lit ? (byte)110 : (byte)40), 6);
            });
            foreach (var cap in new[] { -76f, 56f })
            {
                g.Fill(Shape.Round(-44, cap - 4, 88, 28, 9), Palette.Ink);
                g.FillV(Shape.Round(-37, cap + 2, 74, 15, 5), Palette.Gilt.Light, Palette.Gilt.Mid, Palette.Gilt.Dark);
            }
            g.Line(0, 82, 0, 100, Palette.Ink, 16);
            g.Line(0, 82, 0, 100, paper.Mid, 8);
        });
    }
}
