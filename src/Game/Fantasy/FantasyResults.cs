using Game.Battle;

namespace Game.Fantasy;

/// <summary>Reading on in the storybook: what counts is how many chapters one team got through.</summary>
sealed class FantasyResults : ModeResults
{
    [BattleResults(BattleMode.Fantasy)]
    static ModeResults Make() => new FantasyResults();

    int Beaten { get; } = BattleManager.BattleData?.FantasyRounds.Count ?? 0;

    /// <summary>The team always falls in the end. Whoever has read a chapter has won.</summary>
    protected override bool ReadOutcome(bool isVictorious) => Beaten > 0;

    static int Amount(int index) => TuningDB.GetValue(TuningStats.Fantasy_TuningAmounts, index, true);

    public override string Title => LanguageManager.Get("fantasy_event_title");
    public override string? Score =>
        Beaten == 0 ? null : LanguageManager.Get(Beaten == 1 ? "fantasy_level_beat" : "fantasy_levels_beat", $"[FFCB52]{Beaten}[-]");
    public override bool PaysAlways => true;
    public override bool HasTips => false;

    public override IReadOnlyList<Reward> Rewards
    {
        get
        {
            List<Reward> rewards = [new(LocalPrize.FantasyPerkPoints, Amount(2)), new(Currency.FantasySoft, Amount(1))];
            if (Beaten > 0)
                rewards.Insert(0, new(LocalPrize.FantasyFinalPoints, Beaten * Amount(11)));
            return rewards;
        }
    }

    public override void Save() => UserData.MyFantasyData.SaveBattleResult(Beaten);
}
