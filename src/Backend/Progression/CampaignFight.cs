using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>The campaign's next level. A win is remembered, and paid when the client reports it after playing the battle back.</summary>
[Fight(BattleMode.Campaign)]
sealed class CampaignFight(Player player, BattleCall call) : Fight(player, call.TeamKey)
{
    int Level => Player.Statistics[StatisticsType.Progress_Campaign];
    LevelRow? Row => Player.Content.Tables.Levels.Find(Level);

    protected override void Admit(TeamSnapshot team)
    {
        if (Row is null)
            throw new Refusal("The campaign is won.");
    }

    protected override IEnumerable<Combatant> Enemies() => Muster.Enemies(Row!);

    protected override void Settle(BattleOutcome outcome)
    {
        Player.Counters[MivvoStats.MivvoBools] &= ~HardModeFight.Selected;
        if (outcome.IsVictorious)
            WonBattles.Remember(Player, Mode, Level);
    }

    [ServerFunction, EarnedReward]
    static Claims BeatCampaign(Player player, BeatCampaignCall _)
    {
        var level = player.Statistics[StatisticsType.Progress_Campaign];
        WonBattles.Take(player, BattleMode.Campaign, level);
        player.Pay(CampaignRules.GetRewards(player.Tuning, player.Content.Tables.Levels, level));
        player.Statistics[StatisticsType.Progress_Campaign] = level + 1;
        Sales.OnStageCleared(player, level);
        // The first win opens the first stall, each chapter's boss the next one.
        if (level == 0)
            Stalls.Add(player, 0, stars: 0);
        if (
            player.Content.Tables.Levels.IsBoss(level)
            && player.Content.Tables.Levels.GetChapterIndex(level) + 1 is var stall and < (int)WeaponType.None
        )
            Stalls.Add(player, stall, stars: 0);
        return player.Claims;
    }
}
