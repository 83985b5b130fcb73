/*
 * Lists one round of a board game's milestones as task rows, with claimed ones last. Model must be
 * set before Setup runs, since Refresh reads the round from it. A claim on any row runs
 * ClaimReady, which takes every reached milestone of the round and rebuilds the list.
 */
namespace Game.LiveEvents;

/// <summary>All milestones of the present round, and tomorrow's gift.</summary>
public sealed class UI_BoardGameRewards : PopupHelper
{
    Listing<TaskRow> list = null!;

    public BoardGame Model { get; set; } = null!;

    [Layout("UI/BoardGameRewards")]
    static Node Build(UI_BoardGameRewards s) =>
        Kit.TaskScreen(
            s,
            new Page(EventLooks.Week, "kit_rewards") { Says = "board_games_rewards", Timer = Kit.Countdown(RefreshTimer.TimerType.Weekly) },
            UI_Events_TomorrowRewards.Build(),
            s.list = Kit.ListOf(Kit.TaskRow())
        );

    protected override void Setup() => Refresh();

    void Refresh()
    {
        // Rounds down to the start of the round: with 7 claimed and 5 to a round, the rows are 5
        // to 9.
        var first = Model.Claimed - Model.Claimed % Model.Track.Count;
        // OrderBy is stable and puts false first, so unclaimed rows lead and both groups keep the
        // track's order.
        list.Show([.. Enumerable.Range(first, Model.Track.Count).Select(RowOf).OrderBy(static row => row.Claimed)]);
    }

    TaskInfo RowOf(int index)
    {
        var needs = Model.Track.Needs(index);
        var text = LanguageManager.Get($"board_games_goal_{Model.Type}", Kit.Amount(needs));
        return new(text, Model.Points, needs, Model.Track.RewardAt(index))
        {
            Claimed = index < Model.Claimed,
            ClaimsAll = true,
            Claim = ClaimReady,
        };
    }

    /// <summary>Claims the round's milestones that are reached.</summary>
    bool ClaimReady()
    {
        // The end is fixed before the loop, as Claimed moves on with each claim. From 7 of 5 to a
        // round it is 10, so the next round stays untouched.
        var (before, end) = (Model.Claimed, Model.Claimed - Model.Claimed % Model.Track.Count + Model.Track.Count);
        while (Model.Claimed < end && Model.ClaimMilestone()) { }
        Refresh();
        return Model.Claimed > before;
    }
}
