/*
 * Shows progress on the color sets, as a popup with a prize track and as a small button beside the
 * board. The popup reads the live board through DiceGame, draws each tile as found or locked, and
 * passes claims from the button or the track to Claim, which closes it on success. The button gets
 * its board through Show and keeps the last shown number of completed sets in Completions, where a
 * caller can compare it with a new board.
 */
using Game.LiveEvents;
using static Rules.MonopolyBoardConsts;

namespace Game.DiceBoard;

/// <summary>How far the six color sets are, and the stars for completing them.</summary>
public sealed class UI_MonopolyScreen_SetMilestone_Mini_RewardsInfo : PopupHelper
{
    PrizeTrack track = null!;
    ButtonHelper claim = null!;
    RewardRow last = null!;

    static MonopolyBoard Board => DiceGame.Instance.BoardData;

    [Layout("UI/MonopolySets")]
    static Node Build(UI_MonopolyScreen_SetMilestone_Mini_RewardsInfo s) =>
        Kit.Dialog(
            s,
            EventLooks.Week,
            "dice_sets",
            Kit.Prose("dice_sets_info"),
            Kit.Down(Token.S8, [.. Enumerable.Range(0, Sets).Select(Set).Chunk(2).Select(static pair => Kit.Across(Token.S32, pair).Node)])
                .On("well_paper", Kit.DialogWidth),
            s.track = Kit.PrizeTrack(UI_MonopolyScreen_TileWidget.PictureOf(ColorType.Yellow), Kit.DialogWidth),
            Kit.Across(Token.S16, Kit.Heading("dice_all_sets", Token.Body, 280), s.last = Kit.Rewards(80)),
            Kit.Footer(s.claim = Kit.Button("kit_claim", s.OnClaimClicked).Named("claim"))
        );

    /// <summary>
    /// Places fill up in order, not by board slot: with a star count of 2, places 0 and 1 get a
    /// star and the rest are tinted and padlocked.
    /// </summary>
    static Node Set(int set) =>
        Kit.Across(
            Token.S4,
            [
                .. Enumerable
                    .Range(0, TILES_PER_COLOR)
                    .Select(i =>
                    {
                        var isFound = i < Board.GetStarCount((ColorType)set);
                        return Kit.Icon(Kit.Atlas, UI_MonopolyScreen_TileWidget.PictureOf((ColorType)set), 80)
                            .Tinted(isFound ? Colour.White : UI_MonopolyScreen_TileWidget.Unfound)
                            .Holding(Kit.Icon(Kit.Atlas, isFound ? UI_MonopolyScreen.Star : "padlock", isFound ? 38 : 24).At(0, 4))
                            .Node;
                    }),
            ]
        );

    protected override void Setup()
    {
        track.ClaimsAll = true;
        // Milestone i needs i + 1 completed sets and counts as claimed while i is below
        // CollectedSets: with 2 collected, the milestones for 1 and 2 sets are done.
        track.Show(
            Board.GetSetCompletions(),
            [.. Enumerable.Range(0, Sets).Select(static i => new Milestone(i + 1, SetReward(TuningDB.Table, i), i < Board.CollectedSets))],
            _ => Claim()
        );
        last.Show(BoardRewards(TuningDB.Table));
        claim.Usable(Board.IsSetReady);
    }

    void OnClaimClicked()
    {
        if (Board.IsSetReady)
            track.ClaimReady();
        else
            Core.Refuse(LanguageManager.Get("dice_no_set"));
    }

    /// <summary>
    /// The result tells the track whether the claim went through. On false nothing is played and
    /// the popup stays open.
    /// </summary>
    bool Claim()
    {
        if (!DiceGame.Instance.ClaimSets())
            return false;
        SoundManager.CollectSuper(true);
        QuitPopup();
        return true;
    }
}

/// <summary>The sets at a glance, beside the island.</summary>
public sealed class UI_MonopolyScreen_SetMilestone_Mini : Component
{
    const float Width = 246,
        Height = 132;

    ButtonHelper button = null!;
    Label count = null!;
    /// <summary>
    /// Grouped by set and, within a set, from the highest place down to the lowest. Show turns an
    /// index back into set and place by this order, so the two must change together.
    /// </summary>
    Sprite[] pips = [];

    /// <summary>The number of completed sets that was shown last.</summary>
    public int Completions { get; private set; }

    public static UI_MonopolyScreen_SetMilestone_Mini Build(Action tapped)
    {
        // Subtracting 2.5 centres six columns: set 0 stands at x -90 and set 5 at 90. Place 0 of a
        // column is at y -36, each further one 22 higher.
        var s = new UI_MonopolyScreen_SetMilestone_Mini
        {
            count = Kit.Loud("", Token.Body, Width - Token.S32).Golden().At(0, 42),
            pips =
            [
                .. from set in Enumerable.Range(0, Sets)
                from i in Enumerable.Range(0, TILES_PER_COLOR).Reverse()
                select Kit.Icon(Kit.Atlas, UI_MonopolyScreen_TileWidget.PictureOf((ColorType)set), 34).At((set - 2.5f) * 36, i * 22 - 36),
            ],
        };
        var face = Kit.Plate("key_night", Width, Height).Holding(s.count).Holding([.. s.pips.Select(static pip => pip.Node)]);
        s.button = Kit.Bare(face, Width, Height, tapped).Named("sets");
        return s.button.Node.Add(s);
    }

    public void Show(MonopolyBoard board)
    {
        Completions = board.GetSetCompletions();
        count.Text = $"{LanguageManager.Get("dice_sets")} {Completions}/{Sets}";
        // The remainder counts from the top place, so the last pip of a set needs 1 star and the
        // first needs TILES_PER_COLOR. Columns therefore fill from place 0 upwards.
        foreach (var (i, pip) in pips.Index())
            pip.Alpha = TILES_PER_COLOR - i % TILES_PER_COLOR <= board.GetStarCount((ColorType)(i / TILES_PER_COLOR)) ? 1 : 0.25f;
        button.Note(board.IsSetReady ? "!" : "");
    }
}
