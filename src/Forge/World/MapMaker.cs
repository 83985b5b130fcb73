using System.Globalization;
using System.Numerics;
using Engine.Art;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.World;

/// <summary>
/// The great islands of the campaign's map: terraces up to the seat of the island's master, and the way that winds there. Marks tell
/// the game where the way runs: "step 0" to the last one, "stop 0" to "stop 4" where chapters end, "boss" where the master stands.
/// Each has a second picture for hard mode: scorched, with dead trees and fire where the lanterns stood.
/// </summary>
sealed class MapMaker : IMaker
{
    public const int StepsInChapter = 12;
    const float W = 750, H = 930, Density = 1.5f;

    /// <param name="Way">Points that the way goes through.</param>
    /// <param name="Stops">Which of them end a chapter.</param>
    /// <param name="Boss">Where the master of the island stands.</param>
    /// <param name="Land">Draws the terraces; every ground passes through the function, which scorches it for hard mode.</param>
    /// <param name="Things">Kind, place and size of what stands there: see <see cref="Put"/>.</param>
    sealed record Place(string Name, float[] Way, int[] Stops, SKPoint Boss, Action<Miniature, Func<Ramp, Ramp>> Land, string Things);

    // Three terraces, one above the other. The other islands turn or change them.
    static readonly float[]
        shore = [48, 702, 92, 636, 78, 574, 190, 546, 400, 530, 590, 546, 690, 602, 664, 670, 722, 730, 640, 802, 540, 780, 430, 838, 300, 820, 220, 862, 110, 830, 86, 760],
        middle = [78, 530, 120, 470, 108, 410, 240, 370, 420, 362, 590, 390, 668, 450, 640, 520, 674, 574, 560, 606, 470, 630, 330, 618, 240, 642, 130, 606],
        heights = [168, 390, 196, 310, 330, 266, 500, 270, 610, 322, 596, 390, 520, 420, 440, 454, 330, 436, 240, 450],
        way = [190, 788, 318, 760, 462, 736, 590, 676, 494, 598, 346, 578, 196, 530, 236, 434, 376, 420, 512, 370, 404, 336];

    static readonly int[] stops = [2, 4, 6, 8, 10];

    static float[] Turned(float[] xy) => [.. xy.Select((v, i) => i % 2 == 0 ? W - v : v)];

    static readonly Place[] places =
    [
        new("map_00", way, stops, new(396, 140), (m, ground) =>
        {
            m.Land(Miniature.Coast(shore), 34, ground(Miniature.Paving), Miniature.Rock, true);
            m.Land(Miniature.Coast(middle), 44, ground(Ramp.Of(0xC8B8F0, 0x8A78C8, 0x4E3C90)), Miniature.Rock);
            m.Land(Miniature.Coast(heights), 48, ground(Ramp.Of(0xA8C0F0, 0x6A80C8, 0x3A4890)), Miniature.Rock);
            m.Tower(396, 290, ground(Ramp.Of(0xFFE0B8, 0xE89A78, 0x8A4A78)), ground(Palette.Vermilion));
        }, "hut 120 700 1.05, house 236 688 1, stall 322 700 .95, stall 398 682 .95, blossom 462 690 .75, house 656 736 1.05, stall 592 782 .85, tree 704 730 .7, festoon 190 842 .8, festoon 374 820 .9, stall 134 782 .9, tree 640 636 .9, " +
           "high 132 504 1, tree 114 568 .8, blossom 270 506 .8, stall 330 520 .95, house 416 528 .95, stall 560 540 1, tree 626 566 .9, high 640 492 .85, tree 478 520 .8, lamp 270 620 .8, festoon 592 590 .7, " +
           "house 206 398 .8, high 274 376 .75, house 590 372 .8, lamp 452 430 .8, lamp 300 452 .8"),
        new("map_01", Turned(way), stops, new(358, 128), (m, ground) =>
        {
            m.Land(Miniature.Coast(Turned(shore)), 34, ground(Miniature.Sand), Miniature.Rock, true);
            m.Land(Miniature.Coast(Turned(middle)), 44, ground(Miniature.Grass), Miniature.Rock);
            m.Land(Miniature.Coast(Turned(heights)), 48, ground(Ramp.Of(0xA8E0B0, 0x5CAE94, 0x2E6A80)), Miniature.Rock);
            m.Peak(358, 316, 1.9f);
        }, "hut 630 700 1.05, hut 514 688 .95, hut 378 686 1, blossom 460 668 .8, hut 98 740 1, blossom 190 766 .8, blossom 50 730 .7, lamp 492 830 .9, lamp 354 810 .9, lamp 632 798 .9, blossom 110 636 .9, " +
           "blossom 622 490 1, tree 628 572 .8, blossom 474 508 .8, hut 400 518 .95, tree 330 524 .9, pagoda 182 520 1.05, blossom 124 560 .9, tree 118 478 .8, blossom 272 530 .8, lamp 480 620 .8, lamp 190 598 .8, " +
           "blossom 546 390 .9, pagoda 470 372 1, blossom 172 366 .9, lamp 298 430 .8, lamp 450 452 .8"),
        new("map_02", way, stops, new(396, 120), (m, ground) =>
        {
            m.Land(Miniature.Coast(shore), 40, ground(Miniature.Sand), Miniature.Rock, true);
            m.Land(Miniature.Coast(middle), 54, ground(Ramp.Of(0x9CE870, 0x3FA850, 0x145C4A)), Miniature.Rock);
            m.Land(Miniature.Coast(heights), 54, ground(Ramp.Of(0x7CD868, 0x2E9450, 0x0E4C46)), Miniature.Rock);
            m.Pyramid(396, 300, 2, Ramp.Of(0xD8E0B0, 0x9AA878, 0x4E6458), 4);
        }, "palm 120 700 1.2, hut 236 688 .9, palm 372 686 1.1, palm 300 664 .8, hut 652 740 .9, palm 606 782 .9, palm 704 726 1, stone 258 836 .9, lamp 396 810 .9, palm 118 804 1.2, tree 640 636 1, " +
           "tree 128 490 1.2, tree 122 572 1, stone 290 512 1.1, palm 350 506 .9, tree 424 524 1.1, tree 568 516 1.2, tree 626 560 1.1, tree 632 478 1, palm 478 530 1, lamp 270 620 .8, lamp 560 598 .8, " +
           "tree 204 390 1.1, tree 286 360 1, tree 590 360 1.1, lamp 452 430 .8, stone 560 402 .9, lamp 300 452 .8"),
        new("map_03", Turned(way), stops, new(358, 124), (m, ground) =>
        {
            m.Land(Miniature.Coast(Turned(shore)), 34, ground(Miniature.Sand), Miniature.Rock, true);
            m.Land(Miniature.Coast(Turned(middle)), 48, ground(Ramp.Of(0xFFC890, 0xD88A60, 0x8A4A60)), Miniature.Rock);
            m.Land(Miniature.Coast(Turned(heights)), 52, ground(Miniature.Basalt), Miniature.Basalt);
            m.Volcano(358, 318, 1.9f);
        }, "adobe 630 700 1.05, palm 514 688 1, adobe 378 686 1, palm 452 668 .8, adobe 98 740 1, palm 150 782 .9, palm 50 730 .9, lamp 492 830 .9, lamp 354 810 .9, palm 632 804 1.1, stone 110 636 .9, " +
           "cone 612 500 .55, stone 628 572 .8, stone 470 508 .95, adobe 404 518 .95, palm 332 524 .8, cone 182 512 .62, stone 124 560 .9, palm 118 478 .8, stone 272 530 .8, lamp 480 620 .8, lamp 190 598 .8, " +
           "stone 546 390 1.2, stone 470 362 1, stone 172 366 1.2, lamp 298 430 .8, lamp 450 452 .8"),
    ];

    static readonly Ramp[] roofs = [Palette.Vermilion, Palette.Teal, Palette.Purple, Palette.Blue];

    static Ramp Scorched(Ramp ground) =>
        new(Brush.Mix(ground.Light, Brush.Hex(0x9A3858), .78f), Brush.Mix(ground.Mid, Brush.Hex(0x581C4C), .82f), Brush.Mix(ground.Dark, Brush.Hex(0x280C38), .85f));

    /// <summary>From back to front, so that nearer things cover others.</summary>
    static void Put(Miniature m, string things, bool hard)
    {
        var number = 0;
        foreach (var words in things.Split(", ").Select(thing => thing.Split(' ')).OrderBy(words => Read(words[2])))
        {
            var (x, y, s) = (Read(words[1]), Read(words[2]), Read(words[3]));
            var roof = hard ? Miniature.Dead : roofs[number++ % roofs.Length];
            switch (words[0])
            {
                case "tree" or "blossom" or "palm" when hard: m.Tree(x, y, s, Miniature.Dead); break;
                case "lamp" or "festoon" when hard: m.Volcano(x, y, s * .36f); break;
                case "stall" when !hard: m.Stall(x, y, s, roof); break;
                case "hut" or "stall": m.Hut(x, y, s, roof, Wall(0xFFE0B0)); break;
                case "house": m.Hut(x, y, s, roof, Wall(0xFFD8C0), 2); break;
                case "high": m.Hut(x, y, s, roof, Wall(0xD8D0F8), 4); break;
                case "pagoda": m.Hut(x, y, s, hard ? roof : Palette.Vermilion, Wall(0xFFE0B0), 3, tiers: true); break;
                case "adobe": m.Hut(x, y, s, hard ? roof : Miniature.Sand, Wall(0xFFE0B0), flat: true); break;
                case "festoon": m.Festoon(x, y, s); break;
                case "cone": m.Pyramid(x, y, s, Palette.Gilt, smooth: true); break;
                case "tree": m.Tree(x, y, s, Miniature.Leaves); break;
                case "blossom": m.Tree(x, y, s, Miniature.Blossom); break;
                case "palm": m.Palm(x, y, s); break;
                case "stone": m.Stone(x, y, s); break;
                case "lamp": m.Lamp(x, y, s); break;
                default: throw new InvalidOperationException($"Nobody knows how to build a {words[0]}.");
            }
        }

        uint Wall(uint colour) => hard ? 0x9A6A98 : colour; // soot
        static float Read(string number) => float.Parse(number, CultureInfo.InvariantCulture);
    }

    public IEnumerable<Job> Jobs() => places.Select(place => new Job("world/" + place.Name, output => Draw(output, place, false)))
        .Concat(places.Select(place => new Job($"world/{place.Name}_hard", output => Draw(output, place, true))))
        .Append(Pictures.Job("world/steps", () => [new Picture("map_step", 24, 22, Step) { Margin = new(20, 20, 20, 20) }]));

    /// <summary>A piece of the way that the player has walked: planks in lantern light.</summary>
    static void Step(Brush g)
    {
        g.Glow(12, 11, 30, Brush.Hex(0xFFA040), .55f, 26);
        g.Fill(Shape.Box(-1, 0, 26, 22), Brush.Hex(0xB05A38));
        for (var x = 0; x < 24; x += 12) g.FillV(Shape.Box(x + 1, 2, 9, 18), Brush.Hex(0xFFF0B0), Brush.Hex(0xFFC05A));
    }

    static void Draw(Output output, Place place, bool hard)
    {
        using var bitmap = new SKBitmap((int)(W * Density), (int)(H * Density), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(Density);
        var brush = new Brush(canvas);
        var map = new Miniature(brush, place.Name.Sum(c => c));
        place.Land(map, ground => hard ? Scorched(ground) : ground);
        var way = Miniature.Trail(place.Way);
        map.Way(way);
        Put(map, place.Things, hard);
        output.Add(Pictures.Atlas, hard ? place.Name + "_hard" : place.Name, bitmap, new Placing { Density = Density, Marks = [.. Marks(place, way)] });
    }

    static IEnumerable<ArtMark> Marks(Place place, SKPath way)
    {
        using var measure = new SKPathMeasure(way);
        var from = 0f;
        for (var chapter = 0; chapter < place.Stops.Length; chapter++)
        {
            var stop = new SKPoint(place.Way[place.Stops[chapter] * 2], place.Way[place.Stops[chapter] * 2 + 1]);
            var to = Find(measure, stop, from);
            for (var i = 0; i < StepsInChapter; i++)
                yield return new($"step {chapter * StepsInChapter + i}", Up(measure.GetPosition(from + (to - from) * (i + 0.5f) / StepsInChapter)));
            yield return new($"stop {chapter}", Up(stop));
            from = to;
        }
        yield return new("boss", Up(place.Boss));
    }

    /// <summary>How far along the way the point lies.</summary>
    static float Find(SKPathMeasure way, SKPoint point, float from)
    {
        var (best, least) = (way.Length, float.MaxValue);
        for (var at = from; at <= way.Length; at += 1)
            if (SKPoint.DistanceSquared(way.GetPosition(at), point) is var away && away < least) (best, least) = (at, away);
        return best;
    }

    static Vector2 Up(SKPoint p) => new(p.X, H - p.Y);
}
