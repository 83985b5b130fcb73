using Game.Battle;
using Game.Heroes;
using Game.Progression;
using Game.Teams;

namespace Game.Sewers;

/// <summary>The fight for the next floor of the chosen sewer.</summary>
public sealed class SewerFight : FightMode
{
    /// <summary>It stays when the progress moves on, so that a replay shows the same fight.</summary>
    LevelData.SewerData Floor => field ??= LevelManager.GetSewerData(Faction);

    public override string Title => SewerLooks.Floor(Floor.Level);
    public override string Backdrop => SceneryOf(base.Backdrop);

    public override (BattleTeam Team, int Level, int Power)? Opponent => (Floor.GetBattleTeam(), 0, 0);

    public override BattleMode Mode => BattleMode.Sewer;
    public override ColorType Faction => UI_SewerPopup.SewerType ?? ColorType.None;
    public override Theme Look => SewerLooks.Theme(Faction);
    public override Popups Scene => Popups.BATTLE_SEWER;
    public override bool CanSkip => false;

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = true,
            IsAutoCompletable = Faction == ColorType.None,
            LiftsHeroes = true,
        };

    /// <summary>Each faction has its own place below the street; the old sewers are everybody's.</summary>
    public override string SceneryOf(string scene) => SewerLooks.Scenery(scene, Faction);

    /// <summary>Shows what the fighter gains on this floor. Only the main sewer has a bonus.</summary>
    public override void MarkCard(HeroWidget card, HeroData hero)
    {
        var matches = (hero.HasPerk(Floor.BonusClass) ? 1 : 0) + (hero.Faction == Floor.BonusFaction ? 1 : 0);
        card.ShowSewerBonus(Floor.IsMain ? matches * SewerRules.BonusPercent(TuningDB.Table) : 0);
    }

    public override ICall MakeCall(BattleCall usual) => usual with { Value = (int)Faction };

    public override ModeResults MakeResults() => new SewerResults();

    public override ScreenState Back() => ScreenState.Sewer;

    /// <summary>The sewer's screen shows the next floor, or the islands when there is none to fight today.</summary>
    public override ScreenState Return(bool won) => won ? Back() : Retry();

    public override ScreenState Retry() => ToTeam();

    public override void Quit() => UI_SewerPopup.Clear();
}

sealed class SewerResults : LadderResults
{
    readonly LevelData.SewerData sewer = LevelManager.GetSewerData();

    public override string Title => SewerLooks.Title(sewer.sewerType);
    public override string Level => SewerLooks.Floor(Fought(sewer.Level));
    public override IReadOnlyList<Reward> Rewards =>
        (Fought(sewer.Level) < sewer.Level ? new LevelData.SewerData(sewer.IndexDB - 1, sewer.sewerType) : sewer).GetRewards();

    public override void Save()
    {
        CheckQuest(QuestDailyType.BattleSewer);
        if (!IsVictorious)
            return;
        Statistics.Progress.Sewers.RewardPrizeLocally();
        Statistics.Progress.Sewers.BeatLevelLocally();
        PlayFabManager.SaveBattleVictory();
    }
}
