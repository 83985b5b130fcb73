using System.Runtime.InteropServices;
using Engine.Art;

namespace Engine;

/// <summary>A part of a picture, in pixels from its top left corner.</summary>
readonly record struct Patch(short Left, short Top, short Right, short Bottom, bool IsOpaque);

/// <summary>
/// Where a large picture is solid, and where there is nothing. Filling pixels is what takes time: nothing is drawn where
/// there is nothing, and what lies behind a solid part need not be drawn at all.
/// </summary>
sealed class PictureShape
{
    const int Block = 32,
        Smallest = 96;

    enum Kind : byte
    {
        Empty,
        Mixed,
        Solid,
    }

    public Patch[] Patches { get; private init; } = [];

    /// <summary>The stretched middle of a sliced picture is solid.</summary>
    public bool HasSolidMiddle { get; private init; }

    /// <summary>All of the picture is solid.</summary>
    public bool IsSolid { get; private init; }

    /// <summary>Null for pictures that are too small to be worth it.</summary>
    public static PictureShape? Of(ArtSprite art, ReadOnlySpan<byte> framed)
    {
        if (art.Border != default)
        {
            var middle = (
                left: (art.Border.X - art.Offset.X) * art.Density,
                bottom: (art.Border.Y - art.Offset.Y) * art.Density,
                right: (art.Size.X - art.Border.Z - art.Offset.X) * art.Density,
                top: (art.Size.Y - art.Border.W - art.Offset.Y) * art.Density
            );
            return new PictureShape
            {
                IsSolid = Look(art, framed, 0, 0, art.Width, art.Height) == Kind.Solid,
                HasSolidMiddle =
                    Look(
                        art,
                        framed,
                        (int)middle.left,
                        art.Height - (int)MathF.Ceiling(middle.top),
                        (int)MathF.Ceiling(middle.right),
                        art.Height - (int)middle.bottom
                    ) == Kind.Solid,
            };
        }
        if (art.Width < Smallest || art.Height < Smallest)
            return null;
        int columns = (art.Width + Block - 1) / Block,
            rows = (art.Height + Block - 1) / Block;
        var kinds = new Kind[columns * rows];
        for (var row = 0; row < rows; row++)
        for (var column = 0; column < columns; column++)
            // One pixel more on each side: the graphics card mixes neighbours.
            kinds[row * columns + column] = Look(
                art,
                framed,
                column * Block - 1,
                row * Block - 1,
                (column + 1) * Block + 1,
                (row + 1) * Block + 1
            );
        return new PictureShape
        {
            IsSolid = Array.TrueForAll(kinds, static kind => kind == Kind.Solid),
            Patches = Join(kinds, columns, rows, art),
        };
    }

    static Kind Look(ArtSprite art, ReadOnlySpan<byte> framed, int left, int top, int right, int bottom)
    {
        (left, top, right, bottom) = (Math.Max(0, left), Math.Max(0, top), Math.Min(art.Width, right), Math.Min(art.Height, bottom));
        if (right <= left || bottom <= top)
            return Kind.Mixed;
        bool empty = true,
            solid = true;
        for (var y = top; y < bottom && (empty || solid); y++)
        {
            var pixels = MemoryMarshal
                .Cast<byte, uint>(framed)
                .Slice((ArtPixels.Frame + y) * art.FramedWidth + ArtPixels.Frame + left, right - left);
            empty = empty && pixels.IndexOfAnyExcept(0u) < 0;
            solid = solid && pixels.IndexOfAnyExceptInRange(0xFF000000u, uint.MaxValue) < 0; // alpha is the highest byte
        }
        return empty ? Kind.Empty
            : solid ? Kind.Solid
            : Kind.Mixed;
    }

    /// <summary>Makes as few rectangles of the blocks as a simple walk finds.</summary>
    static Patch[] Join(Kind[] kinds, int columns, int rows, ArtSprite art)
    {
        var patches = new List<Patch>();
        for (var row = 0; row < rows; row++)
        for (var column = 0; column < columns; column++)
        {
            var kind = kinds[row * columns + column];
            if (kind == Kind.Empty)
                continue;
            var right = column + 1;
            while (right < columns && kinds[row * columns + right] == kind)
                right++;
            var bottom = row + 1;
            while (bottom < rows && kinds.AsSpan(bottom * columns + column, right - column).IndexOfAnyExcept(kind) < 0)
                bottom++;
            for (var y = row; y < bottom; y++)
                kinds.AsSpan(y * columns + column, right - column).Clear(); // these blocks are covered by the patch now
            patches.Add(
                new Patch(
                    (short)(column * Block),
                    (short)(row * Block),
                    (short)Math.Min(right * Block, art.Width),
                    (short)Math.Min(bottom * Block, art.Height),
                    kind == Kind.Solid
                )
            );
        }
        patches.Sort(static (a, b) => b.IsOpaque.CompareTo(a.IsOpaque)); // the solid ones first, in one go
        return [.. patches];
    }
}
