using Game.LiveEvents;

namespace PlayTests;

public sealed class EventSamples : Samples
{
    public override string Given =>
        "give Joe 10, XpLevel 60, Progress_Campaign 30; week slots; give Count_Summon 32, Count_ArenaWins 22, Count_PizzaSpent 30, Count_Orbs 1";

    [Sample<UI_EventsAnnouncement>(NewGame = true)]
    const string Welcome = "open Events; wait 1";

    [Sample<UI_EventsPopup>]
    const string Week = "event hub";

    [Sample]
    const string Month = "event hub; tap tab#2";

    [Sample<UI_EventsPopup_Monthly>]
    const string Scrolls = "event MonthlySummons";

    [Sample]
    const string Medley = "event MonthlyMiscAll";

    [Sample<UI_EventsPopup_Bounties>]
    const string Bounties = "event NewCurrencyDailies";

    [Sample<UI_EventsPopup_Pass>]
    const string LoginCard = "event BiWeeklyCard";

    [Sample]
    const string PassOffer = "event BiWeeklyCard; tap buy";

    [Sample<UI_EventsPopup_ValuePackage>]
    const string ValuePacks = "event ValuePackageMisc";

    [Sample<UI_EventsPopup_CustomSaleScreen>]
    const string SpecialBundle = "event OneTimeOnlyCustomSale";
}

/// <summary>Events that only some weeks have.</summary>
public abstract class EventWeekSamples(string week) : Samples
{
    public override string Given => "give Joe 10, XpLevel 60, Progress_Campaign 30, Gems 300; week " + week;
}

public sealed class EventCardSamples() : EventWeekSamples("dice")
{
    [Sample<UI_EventsPopup_Ascension>]
    const string First = "event AscensionCard";

    [Sample]
    const string Premium = "event AscensionCard; tap tab#2";
}

public sealed class EventCapsuleSamples() : EventWeekSamples("capsule")
{
    [Sample]
    const string Pass = "event CapsuleWeek";
}

public sealed class EventHalloweenSamples() : EventWeekSamples("halloween")
{
    [Sample<UI_EventsPopup_HolidayChests>]
    const string Chests = "event HolidayChests";

    [Sample]
    const string Hub = "event hub";
}

public sealed class EventWinterSamples() : EventWeekSamples("xmas")
{
    [Sample]
    const string Chests = "event HolidayChests";
}

public sealed class EventEasterSamples() : EventWeekSamples("easter")
{
    [Sample]
    const string Pass = "event HolidayWeek";
}

public sealed class EventBirthdaySamples() : EventWeekSamples("anniversary")
{
    [Sample]
    const string Pass = "event HolidayWeek";
}

public sealed class EventGiftSamples() : EventWeekSamples("gifts")
{
    [Sample]
    const string Hidden = "board Progress_Campaign";
}
