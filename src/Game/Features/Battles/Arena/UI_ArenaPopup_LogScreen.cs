/*
 * Keeps two pages of battle logs in step with their tabs: tapping a tab centres its page, and a
 * page that comes to the centre selects its tab. Setup makes the second link, listens to
 * UserData.PvP.Changed and fills the lists, and each later change refills both pages, not just the
 * visible one.
 */
namespace Game.Arena;

/// <summary>The attacks on the player and by the player, with replay and revenge.</summary>
public sealed class UI_ArenaPopup_LogScreen : PopupHelper
{
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Listing<UI_ArenaPopup_EnemyWidget>[] pages = [];
    /// <summary>
    /// Setup reads this once, so it has to be set by then; Open does so in the callback it passes
    /// on.
    /// </summary>
    bool startsWithAttacks;

    /// <summary>The badge of the buttons that lead here: how many attackers are open to revenge.</summary>
    public static string Note =>
        UserData
            .PvP.Logs(attacks: false)
            .Where(static entry => entry.IsRevengeable)
            .DistinctBy(static entry => entry.Profile.PlayFabId)
            .Count()
            is > 0
                and var count
            ? $"{count}"
            : "";

    public static void Open(bool attacks) => Screens.Open<UI_ArenaPopup_LogScreen>(s => s.startsWithAttacks = attacks);

    [Layout("UI/ArenaLog")]
    static Node Build(UI_ArenaPopup_LogScreen s)
    {
        // The order matters: Refresh asks for attacks at index 1, and the tabs name defence first,
        // too. Reordering one alone would put logs under the wrong tab.
        s.pages =
        [
            Kit.ListOf(UI_ArenaPopup_EnemyWidget.Build()).WhenEmpty("arena_no_defenses"),
            Kit.ListOf(UI_ArenaPopup_EnemyWidget.Build()).WhenEmpty("arena_no_attacks"),
        ];
        return Kit.TaskScreen(
            s,
            new Page(ArenaLook.Theme with { Rgb = 0x5A58D8, Ribbon = Style.Purple, Pattern = "scrolls" }, "arena_log")
            {
                Says = "arena_log_hello",
                Balances = [ArenaLook.Trophies(), ArenaLook.Tickets()],
                Tabs = s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), ArenaRules.DefenseMode, ArenaRules.AttackMode),
            },
            s.pager = Kit.Pages(s.pages[0], s.pages[1])
        );
    }

    protected override void Setup()
    {
        pager.Centred = page => tabs.Select(page.Index);
        Listen(UserData.PvP.Changed, Refresh);
        Refresh();
        if (startsWithAttacks)
            pager.Centre(1);
    }

    void Refresh()
    {
        var own = ArenaLook.OwnPower;
        foreach (var (tab, page) in pages.Index())
            page.Show(UserData.PvP.Logs(attacks: tab == 1), (row, entry) => row.SetupWidget(entry, own));
    }
}
