using System.Collections;
using Engine;
using Game;
using Game.LiveEvents;
using Rules;
using static Rules.Enums;

namespace Script;

static class EventCommands
{
    /// <summary>To noon on the first day of the next such week, with a new login. "gifts" is the next day with hidden gifts.</summary>
    [Command("week battleship|cars|dice|slots|capsule|bingo|xmas|easter|halloween|anniversary|gifts")]
    static IEnumerator Week(string kind)
    {
        var day = UserData.CurrentDayIndex + 1;
        while (kind == "gifts" ? !EventCalendar.IsGiftDay(day) : day % 7 != 0 || !Fits(GameCalendar.WeekOfDay(day)))
            day++;
        World.Current!.Clock.Advance(GameCalendar.StartOfDay(day).AddHours(12) - CloudStats.MivvoNow);
        return GameCommands.Give("Gems 0");

        bool Fits(int week) =>
            kind switch
            {
                "battleship" => EventCalendar.GetWeekType(week) == WeekType.BattleshipScrolls,
                "cars" => EventCalendar.GetWeekType(week) == WeekType.CarSmashPokerChips,
                "dice" => EventCalendar.GetWeekType(week) == WeekType.MonopolyOrbs,
                "slots" => EventCalendar.GetWeekType(week) == WeekType.SlotsMisc,
                "capsule" => EventCalendar.IsCapsuleWeek(week),
                "bingo" => EventCalendar.IsBingoWeek(week),
                _ => EventCalendar.GetHoliday(week) == Enum.Parse<HolidayType>(kind, true) && EventCalendar.IsHolidayWeek(week),
            };
    }

    /// <summary>Opens the hub with the week's welcome claimed, and there the event of this type; "hub" for none.</summary>
    [Command("event TYPE")]
    static IEnumerator Event(string type)
    {
        EventClaims.ClaimWeeklyWelcome();
        StateManager.GoTo(ScreenState.Events);
        yield return Wait.RealSeconds(0.5f);
        if (type != "hub" && Screens.Find<UI_EventsPopup>()?.LaunchEventPopup(Enum.Parse<EventType>(type, true)) != true)
            throw new InvalidOperationException("the hub does not list this event.");
        yield return Wait.RealSeconds(0.8f);
    }
}
