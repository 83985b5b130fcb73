namespace Game;

/// <summary>Days and weeks of the server's clock, and what changes with them.</summary>
public static class MivvoCalendar
{
    extension(MivvoHelper)
    {
        public static int CurrentDayIndex => UserData.CurrentDayIndex;
        public static int CurrentWeekIndex => UserData.CurrentWeekIndex;

        /// <summary>The minigame of the week that the player logged in to. A new week begins with a relaunch.</summary>
        public static WeekType CurrentWeekType => EventCalendar.GetWeekType(UserData.LoginWeek);
    }
}
