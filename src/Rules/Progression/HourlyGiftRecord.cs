using static Rules.Enums;

namespace Rules;

public sealed class HourlyGiftRecord
{
    public static readonly RecordKey<HourlyGiftRecord> Key = new(UserDataType.HourlyGiftData);

    /// <summary>Gifts taken so far.</summary>
    public int Streak { get; set; }

    /// <summary>From this moment on the next gift is ready.</summary>
    public DateTime? CollectTime { get; set; }

    public void Collect(TuningDB tuning, DateTime now) => CollectTime = now + GiftRules.HourlyWait(tuning, Streak++);
}
