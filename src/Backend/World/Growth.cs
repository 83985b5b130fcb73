namespace Backend;

/// <summary>How far a regular player has come after a number of days of play: assets/tables/world_growth.csv.</summary>
sealed class Growth
{
    public enum Of
    {
        XpLevel,
        Campaign,
        Sewer,
        FactionSewer,
        HardMode,
        HeroLevel,
        Mastery,
        Charm,
        Boost,
        Dragon,
        Trophies,
    }

    readonly double[] days;
    readonly int[][] columns;

    public Growth(TableFile table)
    {
        days = [.. table.Lines.Select(line => line.Int("Hours") / 24.0)];
        columns = [.. Enum.GetNames<Of>().Select(column => table.Lines.Select(line => line.Int(column)).ToArray())];
    }

    /// <summary>A straight line between two rows; the last row holds for ever.</summary>
    public double this[Of what, double day]
    {
        get
        {
            var column = columns[(int)what];
            var next = Array.BinarySearch(days, day) is var found && found >= 0 ? found + 1 : Math.Max(~found, 1);
            return next == days.Length
                ? column[^1]
                : double.Lerp(column[next - 1], column[next], (day - days[next - 1]) / (days[next] - days[next - 1]));
        }
    }
}
