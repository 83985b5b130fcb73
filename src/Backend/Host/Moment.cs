using System.Globalization;

namespace Backend;

/// <summary>Dates on the wire are UTC and say so: a date without a zone would be read as local time.</summary>
static class Moment
{
    public static string Text(DateTime utc) => utc.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture);

    /// <summary>The earliest date for a missing or unreadable text.</summary>
    public static DateTime Parse(string? text) =>
        DateTime.TryParse(
            text,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal,
            out var moment
        )
            ? moment
            : DateTime.MinValue;
}
