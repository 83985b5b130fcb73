using Game.Progression;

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

        /// <summary>Asks the player to begin the new day, if one has come. True: the question stands, do nothing else.</summary>
        /// <remarks>It never interrupts another question, but it does stop the answer to one.</remarks>
        public static bool CheckForDailyReset()
        {
            if (
                Prompt.Instance is { IsAnswering: false }
                || GeneralManager.Instance is null
                || !UserData.IsServerDayChanged
                || !WelcomeBackData.IsReady
            )
                return false;
            Core.Log("A new day has come: the game starts anew.");
            GeneralManager.ShowWelcomeBackRefresh();
            return true;
        }
    }
}
