/*
 * Paints a street into two bitmaps of equal size: houses in greys for tinting, and their lights in
 * final colours. One job makes both, as Street draws them side by side with two brushes. Solid
 * shapes go into the first and at the same time wipe the lights beneath them from the second. Draw
 * must therefore work from far to near, and a light has to be drawn after the shapes it is to
 * shine in front of.
 */
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>
/// The street at the foot of a page whose content ends early: grey houses that the game tints, and their lights as a second picture.
/// </summary>
sealed class RooftopMaker : IMaker
{
    const int Width = 760, Height = 360;

    public IEnumerable<Job> Jobs()
    {
        yield return new Job("interface/rooftops", output =>
        {
            using SKBitmap houses = Blank(), lights = Blank();
            // The canvases are closed at the end of this statement, before their bitmaps are
            // handed to the output.
            using (SKCanvas below = new(houses), above = new(lights))
                new Street(new Brush(below), new Brush(above)).Draw();
            output.Add(Pictures.Atlas, "tint_rooftops", houses, new Placing { Density = 1 });
            output.Add(Pictures.Atlas, "rooftop_lights", lights, new Placing { Density = 1 });
        });

        static SKBitmap Blank() => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    sealed class Street(Brush g, Brush lights)
    {
        static readonly SKColor far = Brush.Hex(0x8C84A0), middle = Brush.Hex(0x564E6C), near = Brush.Hex(0x2A2240), lamp = Brush.Hex(0xFFC868);

        /// <summary>
        /// The fixed seed gives the same street on each run. The numbers are used up in order, so
        /// one more or one fewer call early in Draw changes the houses that follow.
        /// </summary>
        readonly Random random = new(11);

        float Any(float from, float to) => from + (to - from) * random.NextSingle();
        /// <summary>
        /// Taking a FormattableString lets callers write plain interpolated paths, which are then
        /// formatted with a decimal point in any culture.
        /// </summary>
        static SKPath Svg(FormattableString path) => Shape.Svg(FormattableString.Invariant(path));

        public void Draw()
        {
            g.FillV(Shape.Box(0, 0, Width, Height), SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(220), SKColors.White);
            lights.Glow(Width / 2, 210, 520, Brush.Hex(0xFF9A68), 0.5f, 190);
            Pagoda(566, 250, 96, 4);
            Pagoda(150, 262, 74, 3);
            for (var x = -10f; x < Width; x += Any(46, 66)) House(x, Any(176, 224), Any(40, 58), far, 0.4f, 6);
            // Runs 40 past the right side, since a house up to 84 wide still shows part of itself
            // when its middle lies outside.
            for (var x = -4f; x < Width + 40; x += Any(78, 104)) House(x, Any(226, 262), Any(62, 84), middle, 0.7f, 9);
            House(40, 176, 124, near, 1, 16);
            House(724, 160, 132, near, 1, 16);
            House(166, 270, 104, near, 1, 14);
            House(596, 276, 100, near, 1, 14);
            Gate(Width / 2, 214);
            Garland(108, 196, 306, 232);
            Garland(454, 232, 652, 182);
        }

        /// <summary>It also hides the lights of what stands behind it.</summary>
        void Solid(SKPath shape, SKColor colour)
        {
            g.Fill(shape, colour);
            // DstOut removes what is already there in proportion to the alpha of the shape, so the
            // black has no effect of its own. Lights drawn afterwards stay.
            lights.Fill(shape, SKColors.Black, mode: SKBlendMode.DstOut);
        }

        /// <summary>
        /// The eaves swing out to 1.34 of the half width and curl up by 0.3 of the height: with
        /// half 50 and high 32 the tips lie 67 from the middle and 9.6 above y. The lower edge at y
        /// + 1 overlaps the wall, so no gap shows.
        /// </summary>
        void Roof(float x, float y, float half, float high, SKColor colour) => Solid(
            Svg($"M{x - half * 1.34f},{y - high * .3f} Q{x - half * .8f},{y - high * .2f} {x - half * .5f},{y - high} H{x + half * .5f} Q{x + half * .8f},{y - high * .2f} {x + half * 1.34f},{y - high * .3f} Q{x + half * 1.2f},{y} {x + half},{y + 1} H{x - half} Q{x - half * 1.2f},{y} {x - half * 1.34f},{y - high * .3f} Z"),
            colour);

        void Window(float x, float y, float size, float strength)
        {
            lights.Glow(x, y, size * 2.4f, Brush.Hex(0xFF9A48), strength * 0.4f);
            // Strength must stay within 0 to 1 for the alpha to fit its byte.
            lights.Fill(Shape.Round(x - size / 2, y - size * 0.7f, size, size * 1.4f, size / 4), lamp.WithAlpha((byte)(235 * strength)));
        }

        void House(float x, float eaves, float wide, SKColor colour, float strength, float window)
        {
            Solid(Shape.Box(x - wide / 2, eaves, wide, Height), colour);
            Roof(x, eaves, wide / 2, wide * 0.32f, colour);
            // Rows start 1.8 windows under the eaves and stop 16 above the ground. A near house
            // with eaves at 176 and windows of 16 has rows at 204.8, 256 and 307.2, with three
            // places in each, of which about 45 in 100 are lit.
            for (var y = eaves + window * 1.8f; y < Height - 16; y += window * 3.2f)
                for (var i = -1; i <= 1; i++)
                    if (random.NextSingle() < 0.45f) Window(x + i * wide * 0.28f, y, window, strength * Any(0.6f, 1));
        }

        void Pagoda(float x, float foot, float wide, int tiers)
        {
            var y = foot;
            for (var i = 0; i < tiers; i++, wide *= 0.82f)
            {
                // Tiers climb by 44 while wide shrinks to 0.82 of itself: from a foot at 250, four
                // tiers stand at 206, 162, 118 and 74.
                y -= 44;
                Solid(Shape.Box(x - wide * 0.36f, y, wide * 0.72f, Height), far);
                Roof(x, y, wide / 2, 20, far);
            }
            Solid(Shape.Poly(x - 4, y - 18, x, y - 50, x + 4, y - 18), far);
            // The windows wait until the tiers are done, because each tier's wall runs down to the
            // ground and would wipe the lights of those below. The loop walks y back from the top
            // tier to the foot.
            for (; y < foot; y += 44) Window(x, y + 13, 7, 0.7f);
        }

        void Gate(float x, float top)
        {
            // The glow comes first, so that the posts and beams cut their dark shapes out of it.
            lights.Glow(x, Height - 20, 130, Brush.Hex(0xFFA850), 0.8f, 120);
            foreach (var side in new[] { -1, 1 }) Solid(Shape.Box(x + side * 58 - 8, top, 16, Height), near);
            Solid(Shape.Box(x - 78, top + 20, 156, 10), near);
            Roof(x, top, 76, 30, near);
            Roof(x, top - 32, 40, 20, near);
            Solid(Shape.Box(x - 28, top - 34, 56, 10), near);
            lights.Lantern(x, top + 54, 0.5f);
        }

        void Garland(float x0, float y0, float x1, float y1)
        {
            const float sag = 40;
            lights.Line(Svg($"M{x0},{y0} Q{(x0 + x1) / 2},{(y0 + y1) / 2 + sag} {x1},{y1}"), Palette.Ink, 2.5f);
            for (var i = 1; i <= 4; i++)
            {
                var t = i / 5f;
                // Follows the cord's curve: the straight line between the ends plus 2 * (1 - t) *
                // t * sag, which is 12.8 at t = 0.2 and 19.2 at 0.4. The further 12 hangs the
                // lantern below the cord.
                lights.Lantern(x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + 2 * (1 - t) * t * sag + 12, 0.27f, 0.9f, i % 2 == 0 ? Palette.Amber : null);
            }
        }
    }
}
