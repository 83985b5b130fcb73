/*
 * Lists the opponents on offer and lets the player ask for others, edit the defense or open the
 * logs. The refreshing flag drives the screen: while it is set, the list is empty and the loading
 * sign shows. Setup and OnRefreshClicked set it, and Update clears it when no call is queued any
 * more. RefreshEnemyList draws everything from the flag and the PvP data, so each change of either
 * ends with a call to it.
 */
using Game.Teams;

namespace Game.Arena;

/// <summary>The offered opponents, and the ways to the player's defense and logs.</summary>
public sealed class UI_ArenaPopup_ArenaFightList : PopupHelper
{
    Listing<UI_ArenaPopup_EnemyWidget> enemyWidgets = null!;
    ButtonHelper refresh = null!,
        defense = null!,
        log = null!;
    Pill power = null!;
    Node loading = null!;
    /// <summary>
    /// Kept apart from the PvP queue, because the wait here lasts until calls of other kinds are
    /// done too.
    /// </summary>
    bool refreshing;

    [Layout("UI/ArenaFightList")]
    static Node Build(UI_ArenaPopup_ArenaFightList s) =>
        Kit.TaskScreen(
            s,
            new Page(ArenaLook.Theme, "opponents")
            {
                Says = "arena_opponents_hello",
                Balances = [ArenaLook.Trophies(), s.power = Kit.Pill(Kit.Atlas, "nav_battle_icon", 170).Named("own power")],
                Actions =
                [
                    s.defense = Kit.Button("DefenseMode", OnDefenseClicked, Style.Night).Named("defense"),
                    s.log = Kit.Button("arena_log", OnLogClicked, Style.Night).Named("log"),
                    s.refresh = Kit.Button("btn_refresh", s.OnRefreshClicked, Style.Secondary).Once().Named("refresh"),
                ],
            },
            (s.enemyWidgets = Kit.ListOf(UI_ArenaPopup_EnemyWidget.Build()).WhenEmpty("arena_no_opponents")).Holding(
                s.loading = Kit.Loading().At(0, -300)
            )
        );

    protected override void Setup()
    {
        power.Amount.Text = Kit.Amount(ArenaLook.OwnPower);
        defense.Usable(UI_TeamPopup.IsTeamLoadoutUnlocked, Style.Night);
        Listen(UserData.PvP.Changed, RefreshEnemyList);
        // Asks for opponents when there are none. This must come before the next line, which reads
        // whether a request is queued and so starts the wait.
        if (UserData.PvP.Matches.Count == 0)
            UserData.PvP.RefreshLeaderboard();
        refreshing = UserData.PvP.IsRefreshQueued;
        RefreshEnemyList();
    }

    /// <summary>New opponents are merged only when no call at all is on its way.</summary>
    protected override void Update()
    {
        // Leaves at once in the usual case, and otherwise waits for the whole queue to empty.
        if (!refreshing || PlayFabController.IsAnyQueued())
            return;
        refreshing = false;
        SoundManager.Slide();
        RefreshEnemyList();
    }

    void RefreshEnemyList()
    {
        var left = UserData.PvP.RefreshiesLeft;
        refresh.Say(Statistics.ArenaRefreshies > 0 ? $"{LanguageManager.Get("btn_refresh")} ({left})" : "btn_refresh");
        refresh.Usable(left > 0, Style.Secondary);
        log.Note(UI_ArenaPopup_LogScreen.Note, isCalm: true);
        loading.Active = refreshing;
        // Read once and passed to each row, which colours the opponent's power against it.
        var own = ArenaLook.OwnPower;
        enemyWidgets.Show(refreshing ? [] : UserData.PvP.Matches, (row, who) => row.SetupWidget(who, own));
        // Show comes first and decides whether the empty note is needed. This can only turn it
        // off, so "no opponents" doesn't appear while new ones load.
        enemyWidgets.Empty.Node.Active &= !refreshing;
    }

    void OnRefreshClicked()
    {
        // A second click during a refresh does nothing, and a daily reset stops the click as well.
        if (refreshing || MivvoHelper.CheckForDailyReset())
            return;
        // Checked again at the click, since the button's look was set at the last redraw.
        if (UserData.PvP.RefreshiesLeft < 1)
        {
            Core.Refuse(LanguageManager.Get("limit_reached"));
            this.Say("arena_refresh_limit");
            return;
        }
        SoundManager.Click(true);
        UserData.PvP.RefreshOpponents();
        // Set before the redraw below, which then empties the list and shows the loading sign.
        refreshing = true;
        enemyWidgets.Rewind();
        RefreshEnemyList();
    }

    static void OnDefenseClicked()
    {
        if (!UI_TeamPopup.IsTeamLoadoutUnlocked)
        {
            Core.Refuse(LanguageManager.Get("unlocks_at_level", UI_TeamPopup.LOADOUTS_UNLOCK));
            // The handler is static and has no screen of its own, so it looks up the open one to
            // speak.
            Screens.Find<UI_ArenaPopup_ArenaFightList>()?.Say("arena_defense_locked");
            return;
        }
        SoundManager.Click(true);
        // The plan carries the way back: it returns the arena's state and leaves an action that
        // opens this list over the main screen.
        UI_ArenaPopup.ChooseTeam(
            new ArenaDefense(static () => UI_ArenaPopup.ReturnWith(static () => Screens.Open<UI_ArenaPopup_ArenaFightList>()))
        );
    }

    static void OnLogClicked()
    {
        SoundManager.Click(true);
        UI_ArenaPopup_LogScreen.Open(attacks: false);
    }
}
