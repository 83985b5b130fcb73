/*
 * Defines how a techno arena fight is set up, paid and shown. TechnoFight supplies the mode, scene
 * and team rules, claims the coins in OnAnswer, and makes the TechnoResults that present the
 * outcome. Both take the amount from RewardOf, so the sum shown and the sum claimed follow one
 * rule.
 */
using System.Text.Json.Nodes;
using Game.Battle;
using Game.Teams;

namespace Game.Techno;

/// <summary>One fight of a run through the techno arena. Coins are paid for a lost one too, as soon as the answer has come.</summary>
[StandIn(
    "Techno arena fights: the run's roster, team, filters and health, the auto prompt, saving the result, the ways; the backend's side"
)]
public sealed class TechnoFight : UnbuiltFight
{
    public override BattleMode Mode => BattleMode.TechnoArena;
    public override Popups Scene => Popups.BATTLE_TECHNO;

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = false,
            IsFillable = false,
            LiftsHeroes = true,
            IsSaved = false,
        };

    /// <summary>
    /// Place 1 of the row holds the amount for a win, place 2 the one for a loss.
    /// </summary>
    internal static Reward RewardOf(bool won) =>
        new(Currency.TechnoCoins, TuningDB.GetValue(TuningStats.TechnoArena_Values, won ? 1 : 2, true));

    /// <summary>
    /// Without battle data the comparison is false, so the amount for a loss is claimed.
    /// </summary>
    public override void OnAnswer(JsonObject answer) =>
        MivvoHelper.ClaimAnyReward(RewardOf(BattleManager.BattleData?.IsVictorious == true));

    public override ModeResults MakeResults() => new TechnoResults();
}

sealed class TechnoResults : ModeResults
{
    public override string Title => LanguageManager.Get("technoarena_title");
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override IReadOnlyList<Reward> Rewards => [TechnoFight.RewardOf(IsVictorious)];
    public override bool PaysAlways => true;
    public override bool HasWayHome => false;
    public override bool HasTips => false;
    public override bool KeepsMusic => true;
}
