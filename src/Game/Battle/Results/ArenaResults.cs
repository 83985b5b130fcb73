namespace Game.Battle;

/// <summary>A fight against another player's defenders, or its replay. The backend has counted the trophies already.</summary>
sealed class ArenaResults : ModeResults
{
    [BattleResults(BattleMode.Arena, BattleMode.ArenaReplay)]
    static ModeResults Make() => new ArenaResults();

    bool IsDefended => BattleManager.BattleMode == BattleMode.ArenaReplay && UI_ResultsPopup.isAttackingReplayLog == false;

    /// <summary>The record tells how it went for the attacker.</summary>
    protected override bool ReadOutcome(bool attackerWon) => IsDefended ? !attackerWon : attackerWon;

    public override string Title => LanguageManager.Get("menu_fight_arena");
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override bool HasWayHome => !IsReplay;
    public override bool WaitsForBackend => !IsReplay;

    public override IReadOnlyList<Reward> Rewards =>
        IsDefended
            ? []
            :
            [
                new(Currency.ArenaCoins, TuningDB.GetValue(TuningStats.Arena_BattleRewards_ArenaCoins, 0, true)),
                new(Currency.Gems, TuningDB.GetValue(TuningStats.Arena_BattleRewards_Gems, 0, true)),
            ];

    /// <summary>All trophies, and in brackets what the fight has changed.</summary>
    public override string? Score
    {
        get
        {
            var delta = UI_ResultsPopup.PlayerTrophyResultDelta;
            return $"{IntX.GuccifyMe(UI_ResultsPopup.PlayerTrophyResult)} ({(delta > 0 ? "[B8EE62]+" : "[FF7D5A]")}{delta}[-])";
        }
    }

    public override void Save()
    {
        Statistics.SetValueLocally(MivvoStats.ArenaRefreshies, 0);
        if (IsVictorious)
            Statistics.AddToStatisticsLocally(MivvoStats.Count_ArenaWins, 1);
    }
}
