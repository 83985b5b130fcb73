/*
 * Describes a sewer battle and what follows it. The faction comes from the sewer chosen on
 * UI_SewerPopup, with None for the main one, and it shapes the team rules, the scenery and the
 * battle call. SewerResults then takes the sewer's level data for title, floor and rewards, and
 * after a win books the progress and tells the backend.
 */
using Game.Battle;
using Game.Progression;
using Game.Teams;

namespace Game.Sewers;

/// <summary>The fight for the next floor of the chosen sewer.</summary>
[StandIn("Sewer fights: title, opponent, the bonus on cards, the ways")]
public sealed class SewerFight : UnbuiltFight
{
    public override BattleMode Mode => BattleMode.Sewer;
    public override ColorType Faction => UI_SewerPopup.SewerType ?? ColorType.None;
    public override Popups Scene => Popups.BATTLE_SEWER;
    public override bool CanSkip => false;

    /// <summary>
    /// Only the main sewer, where Faction is None, makes the team fillable.
    /// </summary>
    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = true,
            IsFillable = Faction == ColorType.None,
            LiftsHeroes = true,
            TakesSmallCompany = false,
        };

    /// <summary>Each faction has its own place below the street; the old sewers are everybody's.</summary>
    public override string SceneryOf(string scene) =>
        Faction == ColorType.None
            ? scene
            : $"{scene}_{(Faction is ColorType.White ? ColorType.Purple : Faction).ToString().ToUpperInvariant()}";

    public override ICall MakeCall(BattleCall usual) => usual with { Value = (int)Faction };

    public override ModeResults MakeResults() => new SewerResults();
}

sealed class SewerResults : LadderResults
{
    /// <summary>
    /// Taken once, when the results are created; title, floor, rewards and the final call share it.
    /// </summary>
    readonly LevelData.SewerData sewer = LevelManager.GetSewerData();

    /// <summary>
    /// None gives sewer_title_main. Purple and White share sewer_title_purple_and_white, just as
    /// they share their scenery.
    /// </summary>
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
    /// <summary>
    /// One is added for display: a fought level of 4 reads as floor 5.
    /// </summary>
    public override string Level => $"{LanguageManager.Get("menu_fight_floor")} {Fought(sewer.Level) + 1}";
    /// <summary>
    /// If the fought level lies below the one held here, the rewards come from the row before it in
    /// the same sewer; with IndexDB 8 that is row 7.
    /// </summary>
    public override IReadOnlyList<Reward> Rewards =>
        (Fought(sewer.Level) < sewer.Level ? new LevelData.SewerData(sewer.IndexDB - 1, sewer.sewerType) : sewer).GetRewards();

    /// <summary>
    /// The quest check runs after a defeat too; the rest is for a win.
    /// </summary>
    public override void Save()
    {
        CheckQuest(QuestDailyType.BattleSewer, new FoughtSewerCall());
        if (!IsVictorious)
            return;
        // The prize is booked before the level counts as beaten, and both happen locally without
        // waiting for the backend's answer.
        Statistics.Progress.Sewers.RewardPrizeLocally();
        Statistics.Progress.Sewers.BeatLevelLocally();
        PlayFabController.CallFunction(new BeatSewerCall(sewer.sewerType));
    }
}
