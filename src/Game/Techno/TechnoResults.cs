using Game.Battle;

namespace Game.Techno;

/// <summary>One fight of a run through the techno arena. Coins are paid for a lost one too, as soon as the answer has come.</summary>
sealed class TechnoResults : ModeResults
{
    [BattleResults(BattleMode.TechnoArena)]
    static ModeResults Make() => new TechnoResults();

    static Reward RewardOf(bool won) => new(Currency.TechnoCoins, TuningDB.GetValue(TuningStats.TechnoArena_Values, won ? 1 : 2, true));

    [BattleAnswer(BattleMode.TechnoArena)]
    static void RewardTechnoResultLocally(System.Text.Json.Nodes.JsonObject answer) =>
        MivvoHelper.ClaimAnyReward(RewardOf(BattleManager.BattleData?.IsVictorious == true));

    public override string Title => LanguageManager.Get("technoarena_title");
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override IReadOnlyList<Reward> Rewards => [RewardOf(IsVictorious)];
    public override bool PaysAlways => true;
    public override bool HasWayHome => false;
    public override bool HasTips => false;
}
