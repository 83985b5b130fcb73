using Game.Account;
using Game.Battle;
using Game.Teams;
using Game.Tutorial;

namespace Game.Progression;

/// <summary>The fight for the campaign's next level.</summary>
public sealed class CampaignFight : FightMode
{
    /// <summary>It stays when the progress moves on, so that a replay shows the same fight.</summary>
    LevelData Level => field ??= LevelManager.GetCampaignData();

    public override BattleMode Mode => BattleMode.Campaign;
    public override string Title => Level.Title;
    public override (BattleTeam Team, int Level, int Power)? Opponent => (Level.GetBattleTeam(), Level.FakeEnemyLevel, Level.FakePower);

    /// <summary>The campaign's team screen shows the dojo.</summary>
    public override string Backdrop => nameof(Popups.BATTLE_SPAR);

    /// <summary>Three places on each island, in turn.</summary>
    public override Popups Scene => Popups.BATTLE_CAMPAIGN_A1 + 3 * Math.Clamp(Level.Stage, 0, 3) + Level.GlobalIndex % 3;
    public override bool CanSkip => false;

    protected override TeamRules MakeRules() => TeamRules.Usual;

    public override void Pay() => BitwiseMivvo.SaveValue(BitwiseMivvo.BoolType.HardModeSelected, false);

    public override ModeResults MakeResults() => new CampaignResults(Level.FakeEnemyLevel);

    public override ScreenState Back() => ScreenState.LevelDetails;

    /// <summary>A win leads to the next level.</summary>
    public override ScreenState Return(bool won) => won ? ScreenState.LevelDetails : Retry();

    public override ScreenState Retry() => ToTeam();

    public override void Quit() => UI_ZonePopup.Close();
}

sealed class CampaignResults(int enemyLevel) : LadderResults
{
    readonly int reached = Statistics.CampaignLevel;

    /// <summary>Kept here, because the replay is over when the player chooses the way on.</summary>
    readonly bool isReplayed = IsReplay;

    public override string Title => LanguageManager.Get("menu_fight_campaign");
    public override string Level => LevelManager.GetCampaignData(Fought(reached)).Title;
    public override IReadOnlyList<Reward> Rewards => LevelManager.GetCampaignData(Fought(reached)).GetRewards();

    /// <summary>Enemies carry the level that the map has promised.</summary>
    public override string LevelOf(Hero hero) => hero.BattleStats.IsEnemy ? IntX.GuccifyMe(Math.Max(enemyLevel, 1)) : base.LevelOf(hero);

    public override void Save()
    {
        CheckQuest(QuestDailyType.BattleCampaign);
        if (!IsVictorious)
            return;
        Statistics.Progress.Campaign.RewardPrizeLocally();
        Store.DiamondFund.CheckForRecentUnlock(Statistics.CampaignLevel);
        Statistics.Progress.Campaign.BeatLevelLocally();
        PlayFabManager.SaveBattleVictory();
        MmpManager.OnCampaignBeat();
    }

    /// <summary>A stall has opened, the account can rise, the campaign is won, or the player has a lesson to learn: all of that happens in the town.</summary>
    public override bool MustGoToLobby =>
        Statistics.CampaignLevel == 1
        || IsVictorious && LevelManager.GetCampaignData(isReplayed ? reached - 1 : reached).IsBoss
        || Statistics.IsXpLevelUpReady
        || Statistics.Progress.Campaign.IsCampaignBeat
        || UI_ZonePopup.IsDesertCooldown
        || TutorialManager.HeroLevelUpTutorialOn;
}
