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
}
