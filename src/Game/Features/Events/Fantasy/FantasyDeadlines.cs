/*
 * Gives the refresh timers two Fantasy deadlines: the week's end, and that end plus seven days per
 * week left.
 */
namespace Game.Fantasy;

static class FantasyDeadlines
{
    [Deadline(RefreshTimer.TimerType.FantasyEvent)]
    public static DateTime? FantasyEventEndTime() => UserData.MyFantasyData.Rules.End;

    [Deadline(RefreshTimer.TimerType.FantasyEventMonthly)]
    public static DateTime? FantasyEventEndTimeMonthly() => FantasyEventEndTime()?.AddDays(7 * UserData.MyFantasyData.Rules.WeeksLeft);
}
