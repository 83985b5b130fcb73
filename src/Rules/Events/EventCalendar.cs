using static Rules.Enums;

namespace Rules;

/// <summary>Which live events run in a week. Four minigames take turns; some weeks hold a feast.</summary>
public static class EventCalendar
{
    private const int Rotation = 4,
        CapsuleRotation = 8;

    /// <summary>This week, or the next one that has this place in the rotation.</summary>
    public static int GetWeekAt(int week, int place) => week + (place - week % Rotation + Rotation) % Rotation;

    /// <summary>The places in the rotation where each monthly task list ends.</summary>
    public const int Orbs = 0,
        Summons = 1,
        PokerChips = 2,
        Misc = 3;

    public static WeekType GetWeekType(int week) =>
        (week % Rotation) switch
        {
            Orbs => WeekType.MonopolyOrbs,
            Summons => WeekType.BattleshipScrolls,
            PokerChips => WeekType.CarSmashPokerChips,
            _ => WeekType.SlotsMisc,
        };

    /// <summary>What the week's minigame is played with.</summary>
    public static Currency GetCurrency(int week) =>
        GetWeekType(week) switch
        {
            WeekType.MonopolyOrbs => Currency.EventDiceDust,
            WeekType.BattleshipScrolls => Currency.EventRockets,
            WeekType.CarSmashPokerChips => Currency.EventHammers,
            _ => Currency.SlotsTickets,
        };

    /// <summary>New Year, Valentine's Day, the fourth of July and Thanksgiving.</summary>
    public static bool IsBingoWeek(int week) =>
        DaysOf(week)
            .Any(day =>
                (day.Month, day.Day) is (1, 1) or (2, 14) or (7, 4)
                || day is { Month: 11, DayOfWeek: DayOfWeek.Thursday, Day: >= 22 and <= 28 }
            );

    /// <summary>Easter, the game's anniversary, Halloween and Christmas.</summary>
    public static bool IsHolidayWeek(int week) =>
        DaysOf(week).Any(day => (day.Month, day.Day) is (9, 1) or (10, 31) or (12, 25) || day == GetEaster(day.Year));

    public static bool IsCapsuleWeek(int week) => week % CapsuleRotation == PokerChips && !IsBingoWeek(week) && !IsHolidayWeek(week);

    private static IEnumerable<DateOnly> DaysOf(int week) =>
        Enumerable.Range(1, 7).Select(day => DateOnly.FromDateTime(GameCalendar.EndOfWeek(week).AddDays(-day)));

    /// <summary>The Sunday after the first full moon of spring, by the church's tables.</summary>
    private static DateOnly GetEaster(int year)
    {
        var (century, moon) = (year / 100, year % 19);
        var epact = (century - century / 4 - (8 * century + 13) / 25 + 19 * moon + 15) % 30;
        var fullMoon = epact - epact / 28 * (1 - 29 / (epact + 1) * ((21 - moon) / 11));
        var weekday = (year + year / 4 + fullMoon + 2 - century + century / 4) % 7;
        return new DateOnly(year, 3, 28).AddDays(fullMoon - weekday);
    }
}
