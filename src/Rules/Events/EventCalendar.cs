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
    public static bool IsBingoWeek(int week) => DaysOf(week).Any(IsBingoDay);

    /// <summary>Easter, the game's anniversary, Halloween and Christmas.</summary>
    public static bool IsHolidayWeek(int week) => DaysOf(week).Any(IsHoliday);

    /// <summary>Gifts are hidden on each of these feasts, except on the fourth of July.</summary>
    public static bool IsGiftDay(int day) =>
        DateOnly.FromDateTime(GameCalendar.StartOfDay(day)) is { Month: not 7 } date && (IsHoliday(date) || IsBingoDay(date));

    /// <summary>The look of a holiday in this week, by the month in which the week begins.</summary>
    public static HolidayType GetHoliday(int week) =>
        GameCalendar.EndOfWeek(week - 1).Month switch
        {
            12 or 1 => HolidayType.Xmas,
            3 or 4 => HolidayType.Easter,
            10 or 11 => HolidayType.Halloween,
            _ => HolidayType.Anniversary,
        };

    /// <summary>The look of this week's bingo or, without one, of the last: what is left of it stays as it was won.</summary>
    public static BingoType GetBingo(int week) =>
        GameCalendar.EndOfWeek(week - 1) switch
        {
            _ when !IsBingoWeek(week) => GetBingo(week - 1),
            { Month: 1 } or { Month: 12, Day: > 15 } => BingoType.NewYears,
            { Month: 2 } => BingoType.Valentines,
            { Month: 6 or 7 } => BingoType.July4th,
            _ => BingoType.Thanksgiving,
        };

    private static bool IsBingoDay(DateOnly day) =>
        (day.Month, day.Day) is (1, 1) or (2, 14) or (7, 4) || day is { Month: 11, DayOfWeek: DayOfWeek.Thursday, Day: >= 22 and <= 28 };

    private static bool IsHoliday(DateOnly day) => (day.Month, day.Day) is (9, 1) or (10, 31) or (12, 25) || day == GetEaster(day.Year);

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
