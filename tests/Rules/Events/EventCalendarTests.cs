namespace Rules.Tests.Events;

public class EventCalendarTests
{
    [Fact]
    public void Feasts_of_2027_fall_into_their_weeks()
    {
        var weeks = Enumerable.Range(366, 53);
        int[] bingos = [366, 372, 392, 413, 418];
        Assert.Equal(bingos, weeks.Where(EventCalendar.IsBingoWeek));
        // What is left of a bingo keeps its look until the next.
        Assert.Equal(bingos, weeks.Where(static week => EventCalendar.GetBingo(week) != EventCalendar.GetBingo(week - 1)));
        Assert.Equal([378, 401, 409, 417], weeks.Where(EventCalendar.IsHolidayWeek)); // Easter was on 28 March
        Assert.Equal([370, 386, 394, 402, 410], weeks.Where(EventCalendar.IsCapsuleWeek));
    }

    [Fact]
    public void Easter_is_found_in_any_year()
    {
        foreach (var date in (DateTime[])[new(2025, 4, 20), new(2026, 4, 5), new(2030, 4, 21), new(2035, 3, 25), new(2038, 4, 25)])
            Assert.True(EventCalendar.IsHolidayWeek(GameCalendar.Week(date)), date.ToString("d"));
    }
}
