namespace Game.LiveEvents;

/// <summary>One live event of the player.</summary>
[StandIn("Event record")]
public sealed class GameEventData
{
    public EventType EventType { get; init; }

    /// <summary>The week with whose end it ends.</summary>
    public int EndingWeekId { get; init; }

    public bool IsMonthly => EventType is >= EventType.MonthlyOrbs and <= EventType.MonthlyMiscAll;
}
