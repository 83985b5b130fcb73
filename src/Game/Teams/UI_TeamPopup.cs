using static Rules.Enums;

namespace Game;

/// <summary>Builds the team for the fight that <see cref="FightPlan"/> describes.</summary>
[StandIn("Team popup")]
public sealed class UI_TeamPopup : Component
{
    const int LOADOUTS_UNLOCK = 40;

    public static UI_TeamPopup? Instance => null;
    public static BattleMode BattleMode => FightPlan.Current?.Mode ?? BattleMode.None;
    public static ColorType GetTeamFactionName() => FightPlan.Current?.Faction ?? ColorType.None;
    public static bool IsTeamLoadoutUnlocked => Statistics.XpLevel >= LOADOUTS_UNLOCK;

    /// <summary>The player can choose among three teams of a faction.</summary>
    public static bool IsFactionPicker(BattleMode mode) => IsTeamLoadoutUnlocked && UI_TeamPopup_Picker.IsFactionTeam && mode == BattleMode;

    /// <summary>The team that is being built, or whose gear is looked at.</summary>
    public static string GetCurrentTeamKey() => (IsFactionPicker(BattleMode) ? UI_TeamPopup_Picker_Faction.CurrentKey : null) ?? UI_TeamPopup_Picker.PickedTeamKey;
}
