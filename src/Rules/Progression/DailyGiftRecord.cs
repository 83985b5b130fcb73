using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>The login calendar, the two endless tracks, and the gifts of the events.</summary>
public sealed class DailyGiftRecord
{
    public static readonly RecordKey<DailyGiftRecord> Key = new(UserDataType.DailyGiftData);

    /// <summary>Days on which the player has logged in.</summary>
    public int DayStreak { get; set; }

    /// <summary>Calendar days that are claimed.</summary>
    public int DailyLast { get; set; }
    public int DailyMilestone { get; set; }
    public int XpMilestone { get; set; }
    public int EventDailyGiftLastCollected { get; set; }
    public int EventDailyGiftRoll { get; set; }
    public int EventDailyGiftRollTomorrow { get; set; }
    public int EventWelcomeLastCollected { get; set; }

    /// <summary>What a new day has paid because the player had earned and not claimed it. The next welcome shows it.</summary>
    [JsonConverter(typeof(MailRewards.Converter))]
    public IReadOnlyList<Reward> Unclaimed { get; set; } = [];
}
