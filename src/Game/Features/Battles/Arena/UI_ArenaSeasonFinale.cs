/*
 * Presents a finished season in one popup and, after a promotion, a second. The first draws
 * everything from Season: Build takes the emblem, rank and points, then Setup fills the rewards
 * and standings. The claim button and going back share BackClicked, which closes the popup and
 * decides whether the second one opens. That one is handed nothing and reads the new division from
 * UserData.PvP.
 */
using Game.Profiles;

namespace Game.Arena;

/// <summary>How the last season ended. Its rewards were paid when the arena opened; the button lets them fly.</summary>
public sealed class UI_ArenaSeasonFinale : PopupHelper
{
    Node emblem = null!;
    RewardRow rewards = null!;
    Listing<UI_LeaderboardWidget> standings = null!;
    UI_LeaderboardWidget ownRow = null!;

    /// <summary>
    /// Has to be set before the layout is built, because Build already reads the division, rank and
    /// points from it.
    /// </summary>
    public DivisionData.SeasonData Season { get; set; } = null!;

    /// <summary>
    /// The division the season was played in, which after a promotion is lower than
    /// UserData.PvP.DivisionIndex.
    /// </summary>
    int Division => Season.CurrentDivision.DivisionIndex;

    [Layout("UI/ArenaSeasonFinale")]
    static Node Build(UI_ArenaSeasonFinale s)
    {
        var stage = new Node(
            "result",
            s.emblem = ArenaLook.Emblem(Kit.Part(ArenaLook.Badge(s.Division)), 220).At(0, 250),
            Kit.Loud(UserData.PvP.GetDivisionName(s.Division), Token.Title, 280).Golden().Named("division name").At(0, 84),
            Figure("kit_your_rank", $"#{s.Season.RankPosition + 1}").Named("place").At(-256, 96),
            Figure("arena_points", Kit.Amount(s.Season.ArenaPoints)).At(256, 96)
        );
        return Kit.StageScreen(
            s,
            new Page(ArenaLook.Theme with { Air = Air.Confetti }, "arena_season_over")
            {
                Actions = [Kit.Button("kit_claim", s.BackClicked).Named("claim")],
            },
            stage,
            500,
            Kit.Down(Token.S8, Kit.Section("kit_rewards"), s.rewards = Kit.Rewards(104)).On("well", Kit.PageWidth),
            s.standings = Kit.ListOf(UI_LeaderboardWidget.Build()),
            s.ownRow = UI_LeaderboardWidget.Build().Named("own rank")
        );

        static Stack Figure(string caption, string value) =>
            Kit.Down(0, Kit.Loud(caption, Token.Caption, 160), Kit.Loud(value, 44, 160).Golden()).On("glass", 196, Token.S12);
    }

    protected override void Setup()
    {
        // Asks with the same rank and division as CollectFinaleRewards did for the payout.
        // RankPosition counts from 0, so it goes in unchanged, while Build adds 1 to display it.
        rewards.Show(UserData.PvP.GetFinaleRewards(Season.RankPosition, Division));
        // Ranked sorts by trophies and writes each position into the profiles, so the own row
        // below, being one of these same objects, carries its place. If the player isn't in the
        // list, a new profile fills that row instead.
        var players = UserData.PvP.Ranked(UserData.PvP.Profiles(Season.Players));
        standings.Show(players);
        ownRow.Show(players.Find(static who => who.IsSelf) ?? new FriendProfile());
        // From makes 0.3 the start, so the emblem grows to the scale it already has.
        emblem.ScaleTo(0.3f, 0.45f).From().Ease(Ease.OutBack).RealTime();
        SoundManager.PlaySFX(SFX.PurpleReveal);
    }

    public override void BackClicked()
    {
        // Stops a second press during closing from flying the tiles and opening the next popup
        // again.
        if (quitClicked)
            return;
        Kit.Fly(rewards.Tiles);
        // The promotion needs both tests below. After a season in division 2, a player now in 3
        // sees it if their trophies still earn 3, but not if they earn only 2.
        QuitPopup();
        // Whoever has lost the new division's trophies since would read "Moving down" right after.
        if (UserData.PvP.DivisionIndex > Division && UserData.PvP.EarnedDivision >= UserData.PvP.DivisionIndex)
            Screens.Open<UI_ArenaSeasonFinale_NewDivision>();
    }
}

/// <summary>The player has been promoted.</summary>
public sealed class UI_ArenaSeasonFinale_NewDivision : PopupHelper
{
    Node emblem = null!;
    Particles confetti = null!;

    [Layout("UI/ArenaNewDivision")]
    static Node Build(UI_ArenaSeasonFinale_NewDivision s)
    {
        s.emblem = ArenaLook.Emblem(Kit.Part(ArenaLook.Badge(UserData.PvP.DivisionIndex)), 340);
        var content = Kit.Down(
            Token.S24,
            new Node("stage", s.emblem).With(new Widget { Size = new(420, 420) }),
            Kit.Loud(UserData.PvP.DivisionName, Token.Show, 640).Golden().Named("new division"),
            ArenaLook.Trophies(),
            Kit.Down(0, Kit.Prose("arena_promoted_text", size: Token.Heading)).On("glass"),
            Kit.Button("btn_continue", s.BackClicked, width: 380, height: Token.ButtonPrompt).Named("continue")
        );
        // Only the content carries the fader; scenery, confetti and ribbon are its siblings and
        // stay outside it.
        return new Node(
            "screen",
            Kit.Scenery(ArenaLook.Theme.Scene, 0.3f),
            s.confetti = Kit.Ambience(ArenaLook.Theme with { Air = Air.Confetti }, ScreenX.Width, ScreenX.MaxHeight),
            new Node("content", content).With(s.fader = new Widget()),
            Kit.Ribbon("arena_promoted", ArenaLook.Theme, 480).Node.Parent!.With(new Anchor(Edge.Top, -90))
        ).With(new TouchArea { Size = new(ScreenX.Width, ScreenX.MaxHeight) }, new Themed { Theme = ArenaLook.Theme });
    }

    protected override void Setup()
    {
        SoundManager.PlaySFX(SFX.SeasonFinaleShimmer);
        // Starts at 2.2 and shrinks to its own scale, the reverse of the emblem in the season's
        // popup.
        emblem.ScaleTo(2.2f, 0.5f).From().Ease(Ease.OutBack).RealTime();
        confetti.Emit(300);
    }
}
