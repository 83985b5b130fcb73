using Game.Progression;
using Game.Tutorial;

namespace Game.Battle;

/// <summary>A fight for the next level of something. The win is paid and counted here, and reported to the backend, which remembers it.</summary>
abstract class LadderResults : ModeResults
{
    public override bool HasRetry => true;

    /// <summary>After a replay of a win the player stands one level further than the one that was shown.</summary>
    protected int Fought(int level) => IsVictorious && IsReplay ? level - 1 : level;

    /// <summary>Each day the first fight of a kind does a quest, won or lost.</summary>
    protected static void CheckQuest(QuestDailyType quest)
    {
        if (Statistics.Quests.IsQuestCompleted(quest))
            return;
        Statistics.Quests.CompleteQuestLocally(quest);
        PlayFabManager.CompleteBattleQuest();
    }
}

sealed class CampaignResults : LadderResults
{
    [BattleResults(BattleMode.Campaign)]
    static ModeResults Make() => new CampaignResults();

    readonly int reached = Statistics.CampaignLevel;

    public override string Title => LanguageManager.Get("menu_fight_campaign");
    public override string Level => LevelManager.GetCampaignData(Fought(reached)).Title;
    public override IReadOnlyList<Reward> Rewards => LevelManager.GetCampaignData(Fought(reached)).GetRewards();

    public override void Save()
    {
        CheckQuest(QuestDailyType.BattleCampaign);
        if (!IsVictorious)
            return;
        Statistics.Progress.Campaign.RewardPrizeLocally();
        Statistics.Progress.Campaign.BeatLevelLocally();
        PlayFabManager.SaveBattleVictory();
    }

    /// <summary>A stall has opened, the account can rise, the campaign is won, or the player has a lesson to learn: all of that happens in the town.</summary>
    public override bool MustGoToLobby =>
        Statistics.CampaignLevel == 1
        || IsVictorious && LevelManager.GetCampaignData(reached).IsBoss && !IsReplay
        || Statistics.IsXpLevelUpReady
        || Statistics.Progress.Campaign.IsCampaignBeat
        || UI_ZonePopup.IsDesertCooldown
        || TutorialManager.HeroLevelUpTutorialOn;
}

sealed class SewerResults : LadderResults
{
    [BattleResults(BattleMode.Sewer)]
    static ModeResults Make() => new SewerResults();

    readonly LevelData.SewerData sewer = LevelManager.GetSewerData();

    public override string Title =>
        LanguageManager.Get(
            "sewer_title_"
                + (
                    sewer.sewerType switch
                    {
                        ColorType.None => "main",
                        ColorType.Purple or ColorType.White => "purple_and_white",
                        var colour => colour.ToString().ToLowerInvariant(),
                    }
                )
        );
    public override string Level => $"{LanguageManager.Get("menu_fight_floor")} {Fought(sewer.Level) + 1}";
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
