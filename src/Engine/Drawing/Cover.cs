/*
 * Keeps a coarse bit grid of what solid rectangles cover, so that hidden drawing can be skipped.
 * Clear sizes the grid and has to come first; Add sets bits, and HidesAll, HidesNothing and
 * FindOpen read them. Add rounds inwards while the queries round outwards, so a cell that is only
 * partly covered stays open and a query looks at every cell it touches.
 */
using System.Numerics;

namespace Engine;

/// <summary>The cells of the window that solid pictures hide completely. A row of cells is one number, a bit for each.</summary>
sealed class Cover
{
    const int Columns = 64,
        SmallestCell = 16;

    ulong[] hidden = [];
    int cell,
        width,
        height;
    bool isEmpty;

    public void Clear(int width, int height)
    {
        isEmpty = true;
        (this.width, this.height, cell) = (width, height, Math.Max(SmallestCell, (width + Columns - 1) / Columns));
        // The extra row holds the remainder: 1080 pixels in cells of 30 need 36 rows, 1090 need
        // 37.
        if (hidden.Length <= height / cell)
            hidden = new ulong[height / cell + 1];
        else
            Array.Clear(hidden);
    }

    /// <summary>A solid rectangle lies here, in pixels.</summary>
    public void Add(Vector2 low, Vector2 high)
    {
        isEmpty = false;
        // With cells of 16, a rectangle from 10 to 50 marks cells 1 and 2. At the window's edge
        // the last cell counts too, though it may stick out.
        var bits = Bits(CellAfter(low.X, width), high.X >= width ? CellAfter(width, width) : CellAt(high.X, width));
        var end = high.Y >= height ? CellAfter(height, height) : CellAt(high.Y, height);
        for (var row = CellAfter(low.Y, height); row < end; row++)
            hidden[row] |= bits;
    }

    public bool HidesAll(Vector2 low, Vector2 high)
    {
        // A rectangle wholly left of or above the window spans no cells and therefore counts as
        // hidden.
        var bits = Bits(CellAt(low.X, width), CellAfter(high.X, width));
        for (int row = CellAt(low.Y, height), end = CellAfter(high.Y, height); row < end; row++)
            if ((bits & ~hidden[row]) != 0)
                return false;
        return true;
    }

    public bool HidesNothing(Vector2 low, Vector2 high)
    {
        if (isEmpty)
            return true;
        var bits = Bits(CellAt(low.X, width), CellAfter(high.X, width));
        for (int row = CellAt(low.Y, height), end = CellAfter(high.Y, height); row < end; row++)
            if ((bits & hidden[row]) != 0)
                return false;
        return true;
    }

    /// <summary>Adds the parts of a rectangle that are not hidden. They meet at whole pixels.</summary>
    public void FindOpen(Vector2 low, Vector2 high, List<(Vector2 Low, Vector2 High)> parts)
    {
        var bits = Bits(CellAt(low.X, width), CellAfter(high.X, width));
        for (int row = CellAt(low.Y, height), end = CellAfter(high.Y, height); row < end; )
        {
            // Following rows with the same open cells join this band, which gives fewer and taller
            // parts.
            var (top, open) = (row, bits & ~hidden[row]);
            while (row < end && (bits & ~hidden[row]) == open)
                row++;
            while (open != 0)
            {
                var left = BitOperations.TrailingZeroCount(open);
                // Finds one stretch of set bits: for binary 0110, left is 1 and right is 3.
                var right = left + BitOperations.TrailingZeroCount(~(open >> left));
                parts.Add((Vector2.Max(low, new Vector2(left, top) * cell), Vector2.Min(high, new Vector2(right, row) * cell)));
                open &= ~Bits(left, right);
            }
        }
    }

    int CellAt(float pixel, int limit) => (int)(Math.Clamp(pixel, 0, limit) / cell);

    int CellAfter(float pixel, int limit) => (int)MathF.Ceiling(Math.Clamp(pixel, 0, limit) / cell);

    /// <summary>
    /// The empty case needs its own answer, because a shift by 64 would wrap to 0 and set all bits.
    /// Bits(1, 3) gives binary 110.
    /// </summary>
    static ulong Bits(int first, int end) => end <= first ? 0 : ulong.MaxValue >> Columns - (end - first) << first;
}
