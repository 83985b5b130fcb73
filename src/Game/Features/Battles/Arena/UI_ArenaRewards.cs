/*
 * Shows one division at a time on a stage, with a prize row for each band of ranks below it. Setup
 * begins with the player's division, and the stage calls UpdateRewards with the division to show,
 * which redraws stage and rows together.
 */
using Game.Guild;

namespace Game.Arena;

/// <summary>What each rank of each division is paid when the season ends.</summary>
public sealed class UI_ArenaRewards : PopupHelper
{
    static readonly (int From, int To)[] ranks = [(1, 1), (2, 2), (3, 3), (4, 10), (11, 0)];

    TierStage stage = null!;
    Listing<RankPrizeRow> prizes = null!;

    [Layout("UI/ArenaRewards")]
    static Node Build(UI_ArenaRewards s) =>
        Kit.StageScreen(
            s,
            new Page(ArenaLook.Theme, "arena_season_rewards")
            {
                Timer = Kit.Countdown(RefreshTimer.TimerType.Weekly, "arena_season_ends"),
                Balances = [ArenaLook.Trophies()],
            },
            s.stage = TierStage.Build(s.UpdateRewards),
            TierStage.Height + 50,
            s.prizes = Kit.ListOf(Kit.RankPrizeRow())
        );

    protected override void Setup() => UpdateRewards(UserData.PvP.DivisionIndex);

    void UpdateRewards(int division)
    {
        var limits = CloudStats.ArenaDivisions ?? [];
        // Each limit is the lowest trophy count of the division above it, so there is one division
        // more than limits. With limits 100 and 200, division 0 starts at 0, division 1 spans 100
        // to 199 and division 2 is 200+.
        var low = Kit.Amount(division > 0 ? limits[division - 1] : 0);
        var range = division < limits.Length ? $"{low} - {Kit.Amount(limits[division] - 1)}" : low + "+";
        stage.Show(
            division,
            limits.Length + 1,
            ArenaLook.Badge(division),
            UserData.PvP.GetDivisionName(division),
            LanguageManager.Get("arena_range", range)
        );
        // Ranks here count from 1 but positions from 0, hence the + 1 here and the From - 1 below:
        // the band 4 to 10 is priced by position 3. In another division the own rank is null.
        var own = division == UserData.PvP.DivisionIndex ? new Profiles.FriendProfile().DivisionPosition + 1 : null;
        prizes.Rewind();
        prizes.Show([
            .. ranks.Select(rank => new RankPrize(rank.From, rank.To, UserData.PvP.GetFinaleRewards(rank.From - 1, division)).For(own)),
        ]);
    }
}
