namespace Game.Battle;

/// <summary>Nothing is won and nothing is lost: straw figures in practice, or friends.</summary>
sealed class PracticeResults : ModeResults
{
    [BattleResults(BattleMode.Training, BattleMode.Spar)]
    static ModeResults Make() => new PracticeResults();

    static bool IsTraining => BattleManager.BattleMode == BattleMode.Training;

    public override string Title => LanguageManager.Get(IsTraining ? "results_training" : "results_spar");
    public override string VictoryText => LanguageManager.Get(IsTraining ? "results_trained" : "level_youwin");
    public override bool IsFestive => IsTraining || IsVictorious;
    public override bool HasWayHome => false;
    public override bool HasTips => false;

    /// <summary>Practice leads back to the team that was tried.</summary>
    public override void GoOn()
    {
        if (IsTraining)
            UI_BattleMenu.Instance?.ForceExitBattle();
        else
            base.GoOn();
    }
}
