namespace Backend;

static class Odds
{
    /// <summary>A place of the list, as likely as its weight among all weights.</summary>
    public static int Pick(this Random random, IReadOnlyList<int> weights)
    {
        var place = random.Next(weights.Sum());
        for (var i = 0; i < weights.Count; i++)
            if ((place -= weights[i]) < 0)
                return i;
        throw new InvalidOperationException("There are no weights to draw by.");
    }
}
