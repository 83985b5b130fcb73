using Game.LiveEvents;

namespace PlayTests;

public sealed class EventSamples : Samples
{
    public override string Given => InWeek("slots") + "; give Count_Summon 32, Count_ArenaWins 22, Count_PizzaSpent 30, Count_Orbs 1";

    public static string InWeek(string week) => "give Joe 10, XpLevel 60, Progress_Campaign 30, Gems 300; week " + week;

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

    [Change]
    const string ClaimedGoal = Scrolls + "; tap claim; wait 1";

    [Change]
    const string ClaimedTask = Bounties + "; tap claim; wait 1";

    [Change]
    const string ClaimedDay = LoginCard + "; tap claim; wait 1";
}

public sealed class EventCardSamples : Samples
{
    public override string Given => EventSamples.InWeek("dice");

    [Sample<UI_EventsPopup_Ascension>]
    const string First = "event AscensionCard";

    [Sample]
    const string Premium = "event AscensionCard; tap tab#2";
}

public sealed class EventCapsuleSamples : Samples
{
    public override string Given => EventSamples.InWeek("capsule");

    [Sample]
    const string Pass = "event CapsuleWeek";
}

public sealed class EventHalloweenSamples : Samples
{
    public override string Given => EventSamples.InWeek("halloween");

    [Sample<UI_EventsPopup_HolidayChests>]
    const string Chests = "event HolidayChests";

    [Sample]
    const string Hub = "event hub";

    [Change]
    const string Bought = Chests + "; tap buy; tap confirm; wait 1";
}

public sealed class EventWinterSamples : Samples
{
    public override string Given => EventSamples.InWeek("xmas");

    [Sample]
    const string Chests = "event HolidayChests";
}

public sealed class EventEasterSamples : Samples
{
    public override string Given => EventSamples.InWeek("easter");

    [Sample]
    const string Pass = "event HolidayWeek";
}

public sealed class EventBirthdaySamples : Samples
{
    public override string Given => EventSamples.InWeek("anniversary");

    [Sample]
    const string Pass = "event HolidayWeek";
}

public sealed class EventGiftSamples : Samples
{
    public override string Given => EventSamples.InWeek("gifts");

    [Sample]
    const string Hidden = "board Progress_Campaign";
}
