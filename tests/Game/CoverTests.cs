/*
 * Tries Cover with random rectangles: one solid area is added, and FindOpen splits a picture into
 * the parts left to draw. Random pixels then show whether each visible one is drawn exactly once
 * and each one deep behind the solid area not at all.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class CoverTests
{
    [Theory]
    [InlineData(750, 1334)]
    [InlineData(1024, 768)]
    [InlineData(3840, 2160)]
    public void WhatCanBeSeenIsDrawnOnceAndWhatLiesDeepBehindIsNot(int width, int height)
    {
        // The fixed seed makes a failure repeatable. One Cover serves all rounds, so Clear must
        // leave nothing of the last one.
        var (random, cover, window) = (new Random(1), new Cover(), new Vector2(width, height));
        for (var round = 0; round < 200; round++)
        {
            cover.Clear(width, height);
            var (solid, picture) = (Area(), Area());
            cover.Add(solid.Low, solid.High);
            List<(Vector2 Low, Vector2 High)> parts = [];
            cover.FindOpen(picture.Low, picture.High, parts);
            Assert.Equal(parts.Count == 0, cover.HidesAll(picture.Low, picture.High));
            for (var i = 0; i < 500; i++)
            {
                // Pixel centres, as halves keep clear of whole-numbered edges.
                var pixel = new Vector2(random.Next(width) + 0.5f, random.Next(height) + 0.5f);
                var drawn = parts.Count(part => Holds(part, pixel));
                // Within 64 pixels of the solid area's edge nothing is asserted, so parts may
                // overlap it there. An area narrower than 128 shrinks to nothing and claims no
                // pixel.
                if (!Holds(solid, pixel))
                    Assert.Equal(Holds(picture, pixel) ? 1 : 0, drawn);
                else if (Holds((solid.Low + new Vector2(64), solid.High - new Vector2(64)), pixel))
                    Assert.Equal(0, drawn);
            }
        }

        // Some reach beyond the window.
        Vector2 Place() => (new Vector2(random.NextSingle(), random.NextSingle()) * 1.4f - new Vector2(0.2f)) * window;

        (Vector2 Low, Vector2 High) Area()
        {
            var (a, b) = (Place(), Place());
            return (Vector2.Min(a, b), Vector2.Max(a, b));
        }
    }

    /// <summary>
    /// The upper edges are excluded, so a pixel on the border of two touching parts counts once.
    /// </summary>
    static bool Holds((Vector2 Low, Vector2 High) area, Vector2 pixel) =>
        pixel.X >= area.Low.X && pixel.X < area.High.X && pixel.Y >= area.Low.Y && pixel.Y < area.High.Y;
}
