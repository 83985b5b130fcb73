/*
 * Builds the widgets of the arena's main screen and keeps those that change in fields. From top to
 * bottom come the division with its badge and progress, four tiles to other screens, the group's
 * standings with the player's own row, and the tickets beside the fight button. Build leaves the
 * texts empty; Refresh, ShowOutlook and ShowNotes in the class's other half fill them from the
 * player's data.
 */
using Game.Profiles;

namespace Game.Arena;

public sealed partial class UI_ArenaPopup
{
    Sprite badge = null!;
    Label division = null!,
        outlook = null!;
    Bar progress = null!;
    Countdown refill = null!;
    ButtonHelper milestones = null!,
        log = null!;
    Listing<UI_LeaderboardWidget> standings = null!;
    UI_LeaderboardWidget ownRow = null!;
    /// <summary>
    /// Lies over the standings and stays on until a group has been loaded.
    /// </summary>
    Node loading = null!;

    [Layout("Popups/ArenaPopup")]
    static Node Build(UI_ArenaPopup s)
    {
        // The badge and the glass panel share this x, which keeps them in line beside the keeper.
        const float middle = 110;
        // The badge of division 0 only holds the place until Refresh sets the player's own.
        var stage = new Node(
            "division",
            ArenaLook.Emblem(s.badge = Kit.Part(ArenaLook.Badge(0)), 190).At(middle, 268),
            Kit.Figure(ArenaLook.Theme.Keeper, 300, 380).At(-232, -36),
            Kit.Down(
                    Token.S4,
                    s.division = Kit.Loud("", Token.Title, 400).Golden().Named("division name"),
                    s.progress = Kit.Bar(380),
                    s.outlook = Kit.Loud("", Token.Caption, 400).Named("outlook")
                )
                .On("glass", 430, Token.S12)
                .At(middle, 100)
        );
        // The countdown gets the refill check as its callback. Its caption starts empty because
        // ShowNotes writes the number of missing tickets into it.
        s.refill = Kit.Countdown(RefreshTimer.TimerType.ArenaTicket, "", UserData.PvP.CheckForArenaRefill).Named("refill");
        var fight = Kit.Button("btn_fight", Open<UI_ArenaPopup_ArenaFightList>, width: 380, height: Token.ButtonPrompt).Named("fight");
        return Kit.StageScreen(
            s,
            new Page(ArenaLook.Theme, "menu_fight_arena")
            {
                Help = static () => Screens.Open<UI_InfoScreen>(),
                Timer = Kit.Countdown(RefreshTimer.TimerType.Weekly, "arena_season_ends"),
            },
            stage,
            540,
            Kit.Across(
                Token.S8,
                Tile("lb_ranking_icon", "leaderboard_title", Open<UI_ArenaLeaderboard>).Named("rankings"),
                Tile("chest_gold", "kit_rewards", Open<UI_ArenaRewards>).Named("rewards"),
                s.milestones = Tile("tavern_coin_icon", "milestones_title", Open<UI_ArenaMilestones>).Named("milestones"),
                s.log = Tile("scroll_icon_big", "arena_log", Open<UI_ArenaPopup_LogScreen>).Named("log")
            ),
            (s.standings = Kit.ListOf(UI_LeaderboardWidget.Build())).Holding(s.loading = Kit.Loading().At(0, -150)),
            s.ownRow = UI_LeaderboardWidget.Build().Named("own rank"),
            Kit.Across(Token.S24, Kit.Down(Token.S8, ArenaLook.Tickets(), s.refill), fight)
        );

        // Keeps the four tiles equal in style and size, so that they fit in one row.
        static ButtonHelper Tile(string icon, string text, Action open) => Kit.Tile(icon, text, open, Style.Night, 173, 112, 60);
    }
}
