/*
 * Builds the events screen from a page with two tabs, the daily gift card and the event list, and
 * stores all three in fields on the way.
 */
namespace Game.LiveEvents;

public sealed partial class UI_EventsPopup
{
    [Layout("Popups/EventsPopup")]
    static Node Build(UI_EventsPopup s) =>
        Kit.TaskScreen(
            s,
            new Page(EventLooks.Hub, "events")
            {
                Says = "events_hello",
                Tabs = s.tabs = Kit.Tabs(s.TabClicked, "special_events", "general_events"),
            },
            s.gift = UI_EventsPopup_DailyGiftWidget.Build(),
            s.list = Kit.ListOf(UI_EventsWidget.Build())
        );
}
