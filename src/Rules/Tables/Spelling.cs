namespace Rules;

/// <summary>Guesses what a misspelt name was meant to be.</summary>
public static class Spelling
{
    public static string Closest(string text, IEnumerable<string> names) =>
        names.MinBy(name => Distance(text.ToUpperInvariant(), name.ToUpperInvariant())) ?? "";

    /// <summary>How many letters must be added, removed, changed or swapped with their neighbour.</summary>
    static int Distance(string from, string to)
    {
        var steps = new int[from.Length + 1, to.Length + 1];
        for (var i = 0; i <= from.Length; i++)
        for (var j = 0; j <= to.Length; j++)
            if (i == 0 || j == 0)
                steps[i, j] = i + j;
            else
            {
                var change = from[i - 1] == to[j - 1] ? 0 : 1;
                steps[i, j] = Math.Min(steps[i - 1, j - 1] + change, 1 + Math.Min(steps[i - 1, j], steps[i, j - 1]));
                if (i > 1 && j > 1 && from[i - 1] == to[j - 2] && from[i - 2] == to[j - 1])
                    steps[i, j] = Math.Min(steps[i, j], steps[i - 2, j - 2] + 1);
            }
        return steps[from.Length, to.Length];
    }
}
