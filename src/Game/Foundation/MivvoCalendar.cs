using Game.Progression;

namespace Game;

/// <summary>Days and weeks of the server's clock, and what changes with them.</summary>
public static class MivvoCalendar
{
    extension(MivvoHelper)
    {
        public static int CurrentDayIndex => UserData.CurrentDayIndex;
        public static int CurrentWeekIndex => UserData.CurrentWeekIndex;
        public static bool IsClubSmashWeek => UserData.IsClubSmashWeek;

        /// <summary>The week of the present club smash, or of the one that just ended.</summary>
        public static int ClubSmashEventWeek => UserData.IsClubSmashWeek ? UserData.CurrentWeekIndex : UserData.CurrentWeekIndex - 1;

        /// <summary>The minigame of the week that the player logged in to. A new week begins with a relaunch.</summary>
        public static WeekType CurrentWeekType => EventCalendar.GetWeekType(UserData.LoginWeek);

        /// <summary>One of four factions, another one each day.</summary>
        public static ColorType GetDailyColor(int index) =>
            (ColorType)((index + UserData.CurrentDayIndex + UserData.CurrentWeekIndex / 2) % 4);

        /// <summary>Asks the player to begin the new day, once it has come and nothing else asks.</summary>
        public static void CheckForDailyReset()
        {
            if (WelcomeBackData.IsReady && Prompt.Instance is null)
                GeneralManager.ShowWelcomeBackRefresh();
        }
    }
}
