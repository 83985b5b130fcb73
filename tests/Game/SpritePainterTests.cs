/*
 * Draws one sprite for each combination of fill, direction, margin, border and size, then checks
 * that no corner samples the texture outside the picture's own 40 by 30 pixels. A bare Texture
 * supplies only its width and height, so the whole path from SpritePainter through QuadBatch to
 * the vertices runs on the processor. Texture coordinates times 1000 give pixels again, because
 * the texture is 1000 by 1000.
 */
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Art;

namespace Game.Tests;

public sealed class SpritePainterTests
{
    /// <summary>Where the picture lies on its texture, among others.</summary>
    const int Place = 100,
        Width = 40,
        Height = 30;

    /// <summary>No graphics card is needed: only the corners are looked at.</summary>
    static Texture MakeTexture()
    {
        // The constructor is skipped, so only the two sizes written below have values. They go in
        // through the backing fields of auto-properties; if Width or Height got a body of its own,
        // GetField would return null and this would throw.
        var texture = (Texture)RuntimeHelpers.GetUninitializedObject(typeof(Texture));
        foreach (var side in (string[])["Width", "Height"])
            typeof(Texture).GetField($"<{side}>k__BackingField", BindingFlags.NonPublic | BindingFlags.Instance)!.SetValue(texture, 1000);
        return texture;
    }

    /// <summary>Each kind with cut margins, with none, and with light that reaches beyond the size.</summary>
    public static IEnumerable<TheoryDataRow<SpriteFill, FillDirection, float, float, float>> Kinds =>
        from fill in Enum.GetValues<SpriteFill>()
        from direction in fill == SpriteFill.Filled ? Enum.GetValues<FillDirection>() : [default]
        from margin in (float[])[4, 0, -6]
        from border in (float[])[0, 2, 9]
        from size in (float[])[12, 90]
        select new TheoryDataRow<SpriteFill, FillDirection, float, float, float>(fill, direction, margin, border, size);

    [Theory, MemberData(nameof(Kinds))]
    public void No_picture_reads_beside_itself(SpriteFill fill, FillDirection direction, float margin, float border, float size)
    {
        var batch = new QuadBatch();
        batch.Clear(2000, 2000);
        batch.Clip = new Clip(0, 0, 2000, 2000);
        // The margin moves Size and Offset together: 4 gives a size of 48 by 38 around the 40 by
        // 30 pixels, -6 gives 28 by 18, smaller than the pixels.
        var art = new ArtSprite
        {
            Atlas = "Interface",
            Name = "icon",
            Pixels = default,
            Width = Width,
            Height = Height,
            Size = new Vector2(Width, Height) + new Vector2(2 * margin),
            Offset = new(margin),
            Density = 1,
            Pivot = new(0.5f),
            Border = new(border),
            Marks = [],
        };
        var sprite = new Sprite("Interface", "icon")
        {
            Fill = fill,
            FillDirection = direction,
            Amount = 0.6f,
            Size = new(size),
            Picture = new Picture(art)
            {
                Page = new TexturePage(MakeTexture()),
                X = Place,
                Y = Place,
            },
        };

        // The nulls hold only while drawing a sprite that already has its Picture needs neither
        // argument.
        new SpritePainter(batch, null!, null!).Draw(sprite, Matrix3x2.CreateTranslation(1000, 1000), 1);

        batch.EndPiece();
        batch.Arrange();
        // Without any quads the loop below would pass without checking a corner.
        Assert.NotEqual(0, batch.Quads);
        foreach (var corner in batch.Vertices.AsSpan(0, batch.Quads * 4))
        {
            Assert.InRange(corner.Uv.X * 1000, Place - 0.01f, Place + Width + 0.01f);
            Assert.InRange(corner.Uv.Y * 1000, Place - 0.01f, Place + Height + 0.01f);
        }
    }
}
