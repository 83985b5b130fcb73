namespace Rules;

/// <summary>Guesses what a misspelt name was meant to be.</summary>
internal static class Spelling
{
    public static string Closest(string text, IEnumerable<string> names) => names.MinBy(name => Distance(text, name)) ?? "";

    /// <summary>How many letters must be added, removed or changed; case does not count.</summary>
    private static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        for (var i = 1; i <= from.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= to.Length; j++)
            {
                var isSame = char.ToUpperInvariant(from[i - 1]) == char.ToUpperInvariant(to[j - 1]);
                (corner, row[j]) = (row[j], isSame ? corner : 1 + Math.Min(corner, Math.Min(row[j], row[j - 1])));
            }
        }
        return row[^1];
    }
}
