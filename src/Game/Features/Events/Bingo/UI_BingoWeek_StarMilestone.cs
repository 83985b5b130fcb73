/*
 * Shows the star track of the bingo and a preview of the next daily gift. Setup fills in the gift
 * once, while Refresh redraws the track from the local data at the start and after each claim.
 */
namespace Game.Bingo;

/// <summary>The rewards for claimed cards, and tomorrow's gift.</summary>
public sealed class UI_BingoWeek_StarMilestone : PopupHelper
{
    PrizeTrack track = null!;
    RewardRow tomorrow = null!;

    [Layout("UI/BingoWeek_Stars")]
    static Node Build(UI_BingoWeek_StarMilestone s)
    {
        var gift = Kit.Down(
                Token.S8,
                Kit.Heading("events_gift_tomorrow", width: Kit.DialogWidth - Token.S48),
                s.tomorrow = Kit.Rewards(),
                Kit.Countdown(RefreshTimer.TimerType.Daily, "")
            )
            .On("well_paper", Kit.DialogWidth);
        // No bingo gift follows on the last day of the week, so the panel is hidden.
        gift.Node.Active = !RefreshTimer.IsLastWeekDay;
        return Kit.Dialog(
            s,
            BingoLooks.Theme,
            "bingo_stars",
            Kit.Prose("bingo_stars_info"),
            s.track = Kit.PrizeTrack("star_new", Kit.DialogWidth),
            gift
        );
    }

    protected override void Setup()
    {
        // Goes with Claim, which ignores the index and leaves the choice of steps to ClaimStars.
        track.ClaimsAll = true;
        tomorrow.Show(BingoRules.DailyRewards(TuningDB.Table, isFirstDay: false));
        Refresh();
    }

    void Refresh()
    {
        var bingo = UserData.MyBingoData;
        // Steps below StarMilestones count as claimed: at 2, steps 0 and 1 are done.
        track.Show(
            bingo.BoardCollections,
            [.. BingoRules.StarTrack(TuningDB.Table).Select((step, i) => new Milestone(step.Needs, step.Reward, i < bingo.StarMilestones))],
            Claim
        );
    }

    bool Claim(int index)
    {
        var isPaid = BingoGame.ClaimStars().Length > 0;
        Refresh();
        return isPaid;
    }
}
