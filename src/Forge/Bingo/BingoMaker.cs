using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Bingo;

/// <summary>The bingo's drum, its rail and its balls, and the ink stamps of the four feasts.</summary>
sealed class BingoMaker : IMaker
{
    /// <summary>A ball's colour tells how many cards it hits.</summary>
    static readonly Ramp[] balls = [Palette.Steel, Palette.Leaf, Palette.Blue, Palette.Purple, Palette.Amber];

    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("bingo/parts", () =>
        [
            .. balls.Select((ramp, hits) => new Picture($"bingo_ball_{hits}", 84, 84, g => Ball(g, 42, 42, 39, ramp))),
            new("bingo_drum", 170, 170, Drum),
            new("bingo_drum_stand", 190, 200, Stand),
            new("bingo_rail", 480, 34, Rail),
            Stamp("thanksgiving", Palette.Tone("orange"), Shape.Join(Shape.Oval(19, 26, 16, 21), Shape.Oval(43, 26, 16, 21), Shape.Oval(31, 26, 17, 23))),
            Stamp("valentines", Palette.Pink, Shape.Svg("M31,50 C-14,24 6,-8 31,8 C56,-8 76,24 31,50 Z")),
            Stamp("newyears", Palette.Purple, Shape.Oval(31, 26, 26, 23)),
            Stamp("july4th", Palette.Blue, Shape.Star(31, 26, 26, 0.8f, 10)),
        ]);
    }

    static Picture Stamp(string feast, Ramp k, SKPath shape) => new($"bingo_stamp_{feast}", 62, 52, g =>
    {
        g.Line(shape, k.Dark, 4);
        g.FillV(shape, k.Light, k.Mid, k.Mid);
    }) { Margin = 3 };

    static void Ball(Brush g, float x, float y, float r, Ramp k)
    {
        var ball = Shape.Oval(x, y, r, r);
        g.Line(ball, Palette.Ink, Math.Min(6, r * 0.3f));
        g.FillLine(ball, 0.6f, 1, k.Light, k.Mid, k.Dark);
        g.FillV(Shape.Oval(x, y, r * 0.64f, r * 0.64f), SKColors.White, Palette.Cream.Mid);
        g.At(x - r * 0.52f, y - r * 0.62f, () => g.Fill(Shape.Oval(0, 0, r * 0.24f, r * 0.1f), SKColors.White.WithAlpha(200)), rotate: -40);
    }

    /// <summary>Seen along its axle, so that the game can turn it.</summary>
    static void Drum(Brush g)
    {
        var globe = Shape.Oval(85, 85, 76, 76);
        g.Fill(globe, Palette.Night.Dark.WithAlpha(190));
        for (var i = 0; i < 15; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var reach = 22 + 9.6f * MathF.Sqrt(i);
            Ball(g, 85 + cos * reach, 85 + sin * reach, 14, i % 5 == 0 ? Palette.Vermilion : balls[i % 5]);
        }
        for (var i = 0; i < 4; i++)
            g.At(85, 85, () => g.Line(Shape.Oval(0, 0, 30, 76), Palette.Gilt.Light.WithAlpha(170), 2), rotate: i * 45);
        g.Line(globe, Palette.Ink, 14);
        g.Line(globe, Palette.Gilt.Mid, 7);
    }

    static void Stand(Brush g)
    {
        var legs = Shape.Svg("M52,182 L95,85 L138,182");
        g.Line(legs, Palette.Ink, 15);
        g.Line(legs, Palette.Gilt.Mid, 8);
        g.Mould(SKRect.Create(14, 168, 162, 32), 12, Palette.Vermilion, 5, shadow: false);
        g.Mark(95, 85, 32, Palette.Gilt, "", metal: true);
        g.Line(Shape.Svg("M40,62 A60,60 0 0 1 76,28"), SKColors.White.WithAlpha(170), 6);
    }

    static void Rail(Brush g)
    {
        for (var x = 30; x < 480; x += 105)
            g.Mould(SKRect.Create(x - 9, 6, 18, 28), 6, Palette.Tone("wood"), 2, shadow: false);
        g.Mould(SKRect.Create(0, 0, 480, 18), 9, Palette.Gilt, 3, shadow: false);
    }
}
