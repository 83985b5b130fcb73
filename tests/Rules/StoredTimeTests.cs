using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Rules.Tests;

public class StoredTimeTests
{
    /// <summary>All tests of this program run fourteen hours from UTC, so that a time which is read as local time shows.</summary>
    [ModuleInitializer]
    internal static void LiveFarFromUtc()
    {
        Environment.SetEnvironmentVariable("TZ", "Pacific/Kiritimati");
        TimeZoneInfo.ClearCachedData();
    }

    [Theory, InlineData("2026-03-01T12:00:00.000Z"), InlineData("2026-03-01T12:00:00")]
    public void Stored_times_are_read_as_UTC(string stored)
    {
        Assert.SkipWhen(TimeZoneInfo.Local.BaseUtcOffset == TimeSpan.Zero, "This system doesn't know the time zone.");
        var record = JsonSerializer.Deserialize<HourlyGiftRecord>($$"""{"CollectTime":"{{stored}}"}""", RecordJson.Options)!;
        Assert.Equal(new DateTime(2026, 3, 1, 12, 0, 0), record.CollectTime);
    }
}
