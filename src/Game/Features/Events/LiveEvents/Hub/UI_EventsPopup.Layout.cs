namespace Game.LiveEvents;

public sealed partial class UI_EventsPopup
{
    [Layout("Popups/EventsPopup")]
    static Node Build(UI_EventsPopup s)
    {
        s.lists = [Kit.ListOf(UI_EventsWidget.Build()), Kit.ListOf(UI_EventsWidget.Build())];
        return Kit.StageScreen(
            s,
            new Page(EventLooks.Hub, "events")
            {
                Tabs = s.tabs = Kit.Tabs(page => s.pager.Centre(page), "special_events", "general_events"),
            },
            new Node(
                "stage",
                Kit.Figure(EventLooks.Hub.Keeper, 320, 290).At(-220, -40),
                (s.gift = UI_EventsPopup_DailyGiftWidget.Build()).At(140, 116)
            ),
            370,
            s.pager = Kit.Pages(s.lists[0], s.lists[1])
        );
    }
}
