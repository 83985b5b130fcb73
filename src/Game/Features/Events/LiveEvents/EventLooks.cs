namespace Game.LiveEvents;

/// <summary>The places of the live events.</summary>
public static class EventLooks
{
    /// <summary>Scenery, colour and keeper of this week's minigame.</summary>
    public static Theme Week =>
        MivvoHelper.CurrentWeekType switch
        {
            WeekType.BattleshipScrolls => new("BATTLE_CAMPAIGN_A2", 0x2F86D8) { Keeper = "rabbit_vendor_captain", Pattern = "waves" },
            WeekType.MonopolyOrbs => new("BATTLE_CAMPAIGN_C3", 0x22A878)
            {
                Keeper = "vendor_dino",
                Pattern = "dice",
                Air = Air.Leaves,
            },
            WeekType.CarSmashPokerChips => new("EVENT_SCRAPYARD", 0xD8503C)
            {
                Keeper = "vendor_Brute_Geno",
                Pattern = "gears",
                Air = Air.Embers,
            },
            _ => new("MENU_CASINO", 0xB840C8)
            {
                Keeper = "vendor_zebra",
                Pattern = "stars",
                Air = Air.Confetti,
            },
        };

    public static Theme Hub =>
        (UserData.Events.IsHolidayEventOn ? Of(UserData.Events.CurrentHoliday) : Week) with
        {
            Keeper = "vendor_bat",
        };

    public static Theme Of(HolidayType holiday) =>
        holiday switch
        {
            HolidayType.Halloween => new("HOLIDAY_HALLOWEEN", 0x8A3CD0)
            {
                Keeper = "fantasy_vendor_scarecrow",
                Ribbon = Style.Amber,
                Pattern = "skulls",
                Air = Air.Embers,
            },
            HolidayType.Easter => new("HOLIDAY_EASTER", 0x3CB060)
            {
                Keeper = "rabbit_vendor",
                Ribbon = Style.Pink,
                Pattern = "leaves",
                Air = Air.Petals,
            },
            HolidayType.Xmas => new("HOLIDAY_XMAS", 0x3C88E0)
            {
                Keeper = "vendor_corgi",
                Pattern = "snow",
                Air = Air.Snow,
            },
            _ => new("HOLIDAY_ANNIVERSARY", 0xE04880)
            {
                Keeper = "vendor_panda",
                Ribbon = Style.Teal,
                Air = Air.Confetti,
            },
        };

    /// <summary>A pass that is kept into later weeks stays with its own holiday.</summary>
    public static HolidayType HolidayOf(GameEventData record) => EventCalendar.GetHoliday(record.EndingWeekId);

    /// <summary>The end of the keys of a holiday event's texts and pictures: "holidayweek_xmas".</summary>
    public static string NameOf(GameEventData record) =>
        (
            record.EventType is EventType.HolidayWeek or EventType.HolidayChests
                ? $"{record.EventType}_{HolidayOf(record)}"
                : $"{record.EventType}"
        ).ToLowerInvariant();
}
