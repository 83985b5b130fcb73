/*
 * Checks that QuadBatch may reorder quads to save draw calls but never breaks what covers what.
 * Tests add quads, call Arrange, and only then read Vertices or Runs.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Game.Tests;

public sealed class QuadBatchTests
{
    readonly QuadBatch batch = new();

    /// <summary>They are only told apart here, so no graphics card is needed.</summary>
    readonly Texture[] textures =
    [
        .. Enumerable.Range(0, 8).Select(static _ => (Texture)RuntimeHelpers.GetUninitializedObject(typeof(Texture))),
    ];

    public QuadBatchTests()
    {
        batch.Clear(400, 400);
        batch.Clip = new Clip(0, 0, 400, 400);
    }

    /// <summary>
    /// The number goes into the colour and so survives the sorting, which lets a test read the
    /// original order from the vertices. Each quad is ended as a piece of its own, so it can be
    /// moved alone.
    /// </summary>
    void Add(int texture, float left, float top, float width, float height, int number = 0)
    {
        var colour = new Vector4(number);
        batch.Upright(textures[texture], left, top, left + width, top + height, Vector2.Zero, Vector2.One, colour, colour);
        batch.EndPiece();
    }

    [Fact]
    public void What_lies_over_something_is_drawn_after_it()
    {
        var random = new Random(1);
        const int count = 1500;
        // Left and top are at most 359 and sizes at most 39, so each quad ends by 398, inside the
        // clip of 400.
        for (var number = 0; number < count; number++)
            Add(random.Next(textures.Length), random.Next(360), random.Next(360), random.Next(2, 40), random.Next(2, 40), number);
        batch.Arrange();

        Assert.Equal(count, batch.Quads);
        for (var late = 0; late < count; late++)
        for (var early = 0; early < late; early++)
        {
            // A quad has four vertices, and the first and third are opposite corners.
            var (over, under) = (batch.Vertices[late * 4], batch.Vertices[early * 4]);
            var (overEnd, underEnd) = (batch.Vertices[late * 4 + 2].Place, batch.Vertices[early * 4 + 2].Place);
            // The smaller end minus the larger start: spans 0 to 40 and 30 to 50 overlap by 10.
            // Quads that merely touch give 0 and may be drawn in either order.
            var overlap = Vector2.Min(overEnd, underEnd) - Vector2.Max(over.Place, under.Place);
            if (overlap is { X: > 0, Y: > 0 })
                Assert.True(under.Colour.X < over.Colour.X);
        }
    }

    /// <summary>
    /// Cards are 40 wide and 50 apart, so they never overlap each other. Within a card the picture
    /// reaches down to 35 and the label starts at 30, so labels cannot join the backgrounds
    /// although both use texture 0.
    /// </summary>
    [Fact]
    public void Cards_share_their_calls_though_their_pictures_lie_on_different_textures()
    {
        for (var card = 0; card < 7; card++)
        {
            Add(0, card * 50, 0, 40, 40);
            Add(1 + card, card * 50 + 5, 5, 30, 30);
            Add(0, card * 50, 30, 40, 10);
        }
        batch.Arrange();

        Assert.Equal(9, batch.Runs.Length); // backgrounds, seven pictures, labels
    }
}
