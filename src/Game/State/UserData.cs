using static Rules.Enums;

namespace Game;

/// <summary>The player's records. Each feature adds the class of its own record in its own folder.</summary>
[StandIn("Player record registry")]
public static partial class UserData
{
    public static int CurrentDayIndex => GameCalendar.Day(CloudStats.MivvoNow);
    public static int CurrentWeekIndex => GameCalendar.WeekOfDay(CurrentDayIndex);

    /// <summary>Weeks of the guild boss; the others belong to the club smash.</summary>
    public static bool IsMechWeek => CurrentWeekIndex % 2 != 1;
    public static bool IsClubSmashWeek => !IsMechWeek;

    public static void AddValueLocally(UserDataType stat, int addValue) { }
    public static void AddDictValueLocally(UserDataType stat, int keyIndex, int addValue) { }
    public static Dictionary<string, object?> GetDictionaryValuesRaw(UserDataType stat) => [];
}
