/*
 * Builds the quest screen: one row of tabs over three prize tracks and three lists, with a shared
 * title, countdown and bundle button. The tab index ties it together, since pages, tracks, lists
 * and the TabState values all use the same order. Build fills the fields that the rest of the
 * class works on, so it must run before Setup.
 */
namespace Game.Quests;

public sealed partial class UI_QuestsPopup
{
    static readonly Theme Look = new("BATTLE_CAMPAIGN_A3", 0x2E82E4) { Keeper = "guild_vendor_3", Pattern = "scrolls" };

    static readonly (string Title, string Says, string Points)[] pages =
    [
        ("daily_quest", "quests_daily_hello", "events_icon"),
        ("weekly_quest", "quests_weekly_hello", "events_icon2"),
        ("achievements", "achievements_hello", "controller_trophy_icon"),
    ];

    UI_TabHelper tabs = null!;
    PrizeTrack[] tracks = [];
    Listing<TaskRow>[] lists = [];
    Pager pager = null!;
    Countdown clock = null!;
    Label title = null!;
    ButtonHelper bundle = null!;

    [Layout("Popups/QuestsPopup")]
    static Node Build(UI_QuestsPopup s)
    {
        s.tabs = Kit.Tabs(s.OnTab, "quests_tab_daily", "quests_tab_weekly", "achievements");
        s.tracks = [.. pages.Select(static page => Kit.PrizeTrack(page.Points))];
        // The quest tracks claim all reached milestones in one go, as ClaimMilestones does; the
        // achievement track claims one at a time.
        s.tracks[0].ClaimsAll = s.tracks[1].ClaimsAll = true;
        s.lists = [.. pages.Select(static _ => Kit.ListOf(Kit.TaskRow()).WhenEmpty("quests_all_done"))];
        // The end time is chosen by the tab selected when the function is called. Achievements
        // would get the weekly time, but Refresh hides the clock there.
        s.clock = Kit.Countdown(
            () => s.MyTabState == TabState.Daily ? UserData.TimeStamps.RefreshTime : UserData.WeeklyTime,
            "kit_resets_in"
        );
        var screen = Kit.TaskScreen(
            s,
            new Page(Look, pages[0].Title)
            {
                Says = pages[0].Says,
                Help = s.OnInfoButtonClicked,
                Timer = s.clock,
                Tabs = s.tabs,
            },
            s.tracks[0],
            s.tracks[1].Node.Off(),
            s.tracks[2].Node.Off(),
            s.pager = Kit.Pages([.. s.lists.Select(static list => list.Node)])
        );
        // Found by node name in the finished screen: if "top" or "title" is missing, this line
        // throws.
        s.title = screen.Find("top")!.Find("title")!.Get<Label>()!;
        s.bundle = Kit.Key("quest_bundle_icon", s.OnQuestBundle, "quest_bundle_icon", Style.Pink).Named("quest bundle");
        s.fader!.Holding(new Node("sale", s.bundle.At(-327, -172)).With(new Anchor(Edge.Top)));
        return screen;
    }
}
