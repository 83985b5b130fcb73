namespace Game;

public static partial class UserData
{
    // What the calendar says of the week that the player logged in to. Names and pictures of items follow it.
    public static partial class Events
    {
        public static Currency CurrentEventCurrency => EventCalendar.GetCurrency(LoginWeek);

        public static HolidayType CurrentHoliday => EventCalendar.GetHoliday(LoginWeek);
        public static BingoType CurrentBingo => EventCalendar.GetBingo(LoginWeek);

        /// <summary>Names the look of the present holiday in keys of texts and pictures.</summary>
        public static string HolidayPosfix => CurrentHoliday.ToString().ToLowerInvariant();

        /// <summary>Names the look of the present bingo in keys of texts and pictures.</summary>
        public static string BingoPosfix => CurrentBingo.ToString().ToLowerInvariant();

        /// <summary>From December 1 to January 5.</summary>
        public static bool IsDecemberish => CloudStats.MivvoNow is { Month: 12 } or { Month: 1, Day: < 6 };
    }
}
