/*
 * Sets up the spar mode: SparFight names its mode and scene and supplies the team rules, and its
 * MakeResults creates the SparResults that word the results screen.
 */
using Game.Battle;
using Game.Teams;

namespace Game.Spar;

/// <summary>A fight against a friend's team. Nothing is won or lost.</summary>
[StandIn("Spar: the opponent in request, header and results; the ways; the backend's side")]
public sealed class SparFight : UnbuiltFight
{
    public override BattleMode Mode => BattleMode.Spar;
    public override Popups Scene => Popups.BATTLE_SPAR;

    /// <summary>
    /// The usual rules are copied, not changed; heroes are lifted only if the fight has a faction.
    /// </summary>
    protected override TeamRules MakeRules() => TeamRules.Usual with { LiftsHeroes = Faction != ColorType.None };

    public override ModeResults MakeResults() => new SparResults();
}

sealed class SparResults : ModeResults
{
    /// <summary>
    /// Title and victory text are looked up by key in the chosen language.
    /// </summary>
    public override string Title => LanguageManager.Get("results_spar");
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override bool HasWayHome => false;
    public override bool HasTips => false;
}
