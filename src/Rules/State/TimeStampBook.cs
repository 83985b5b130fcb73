using static Rules.Enums;

namespace Rules;

/// <summary>The player's lasting deadlines and timers.</summary>
public sealed class TimeStampBook : Dictionary<TimeStamps, DateTime?>
{
    public static readonly RecordKey<TimeStampBook> Key = new(UserDataType.TimeStamps);

    /// <summary>The earliest date when the stamp was never set.</summary>
    public DateTime Of(TimeStamps stamp) => this.GetValueOrDefault(stamp) ?? DateTime.MinValue;
}
