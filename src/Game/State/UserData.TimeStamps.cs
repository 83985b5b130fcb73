namespace Game;

public static partial class UserData
{
    /// <summary>The end of the present week.</summary>
    public static DateTime WeeklyTime => GameCalendar.EndOfWeek(CurrentWeekIndex);

    /// <summary>Days that a weekly event lasts, counted back from the week's end.</summary>
    public static int EventsDuration => CloudStats.GetValue(CloudStats.StatType.EventsDuration);

    [StandIn("Time stamps")]
    public static class TimeStamps
    {
        /// <summary>When the next server day begins.</summary>
        public static DateTime RefreshTime => GameCalendar.StartOfDay(CurrentDayIndex + 1);
        public static DateTime MonthlyTime => RefreshTime;
        public static DateTime DiamondFundTime => RefreshTime;
        public static DateTime BeginnerSaleTime => RefreshTime;
        public static DateTime ArenaTicketTime => RefreshTime;

        /// <summary>The next pizza; nothing while the stock is full.</summary>
        public static DateTime? NextTicketCollection => null;
    }
}
