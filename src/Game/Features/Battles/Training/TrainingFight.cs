using Game.Battle;
using Game.Teams;

namespace Game.Training;

/// <summary>The team that is being built tries itself on straw figures. Nothing is won or lost, and every way leads back to that team.</summary>
public sealed class TrainingFight : FightMode
{
    /// <summary>The fight that the team is meant for.</summary>
    public FightPlan? Imitated { get; init; }

    public override BattleMode Mode => BattleMode.Training;
    public override Popups Scene => Imitated?.Mode == BattleMode.Fantasy ? Popups.BATTLE_SPAR_FANTASY : Popups.BATTLE_TRAINING;
    public override bool HasBoss => !BattleManager.is6v6;

    protected override TeamRules MakeRules() => Imitated?.Rules ?? TeamRules.Usual;

    public override ICall MakeCall(BattleCall usual) =>
        usual with
        {
            Value = BattleManager.is6v6 ? 0 : 1,
            Slot = Rules.LiftsHeroes ? 0 : null,
            Id = Team is null ? null : FightersBySlot,
        };

    public override void OnStageSet() => (Imitated as FightMode)?.OnStageSet();

    public override ModeResults MakeResults() => new TrainingResults();

    public override ScreenState Back() => Retry();

    public override ScreenState Return(bool won) => Retry();

    public override ScreenState Retry() =>
        Imitated switch
        {
            FightMode fight => fight.Retry(),
            null => ScreenState.MainLobby,
            _ => ScreenState.Team,
        };

    public override void Quit() => (Imitated as FightMode)?.Quit();
}

sealed class TrainingResults : ModeResults
{
    public override string Title => LanguageManager.Get("results_training");
    public override string VictoryText => LanguageManager.Get("results_trained");
    public override bool IsFestive => true;
    public override bool HasWayHome => false;
    public override bool HasTips => false;

    public override string PortraitOf(Hero hero) =>
        !hero.BattleStats.IsEnemy ? base.PortraitOf(hero)
        : BattleManager.is6v6 ? "portrait_mini_Dummy"
        : "portrait_mini_Dummy_big";
}
