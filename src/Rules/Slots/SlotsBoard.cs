namespace Rules;

/// <summary>The nine faction tiles of a spin, and what they match. Tile i stands on reel i / 3, in row i % 3 from the top.</summary>
public sealed class SlotsBoard
{
    /// <summary>The result of no, one, two and three lines without a pair.</summary>
    static readonly int[] tripleKinds = [0, 4, 7, 9];

    /// <param name="roll">One decimal digit for each tile, the lowest first.</param>
    public SlotsBoard(int roll)
    {
        for (var i = 0; i < Tiles.Length; i++, roll /= 10)
            Tiles[i] = roll % 10;
        // A diagonal counts only if the row in which it begins is no line.
        for (var row = 0; row < 3; row++)
            if (Matches(row, row + 3, row + 6))
                Triples.Add([row, row + 3, row + 6]);
            else if (row != 1 && Matches(row, 4, 8 - row))
                Triples.Add([row, 4, 8 - row]);
        foreach (var left in Enumerable.Range(0, 6))
            if (Tiles[left] == Tiles[left + 3] && !Triples.Exists(line => line.Contains(left)))
                Doubles.Add([left, left + 3]);
    }

    public int[] Tiles { get; } = new int[9];

    /// <summary>The tiles of each line of three, from the left.</summary>
    public List<int[]> Triples { get; } = [];

    /// <summary>The tiles of each pair, from the left.</summary>
    public List<int[]> Doubles { get; } = [];

    /// <summary>From 0 (nothing) to 9 (three lines): the place in the tables of gems and odds.</summary>
    public int Result => Math.Min(tripleKinds[Triples.Count] + Doubles.Count, tripleKinds[^1]);

    bool Matches(int first, int second, int third) => Tiles[first] == Tiles[second] && Tiles[second] == Tiles[third];
}
