using static Rules.Enums;

namespace Game;

/// <summary>Which of the player's loadouts the team's screen shows.</summary>
[StandIn("Team pickers")]
public sealed class UI_TeamPopup_Picker : Component
{
    public static BattleMode BattleMode => UI_TeamPopup.Instance is null ? BattleMode.None : UI_TeamPopup.BattleMode;

    /// <summary>The team that is being built belongs to a faction.</summary>
    public static bool IsFactionTeam => UI_TeamPopup.Instance is not null && UI_TeamPopup.GetTeamFactionName() != ColorType.None;

    public static int PickedTeamIndex => UserData.TeamData.GetTeamFormation(BattleMode);

    public static string PickedTeamKey => BattleMode switch
    {
        BattleMode.ClubSmashBoss => UserData.TeamData.smashBossTeamKey,
        BattleMode.Fantasy => nameof(BattleMode.Fantasy),
        _ when IsFactionTeam => TeamKeys.OfFaction(UI_TeamPopup.GetTeamFactionName(), 0),
        _ => Math.Max(PickedTeamIndex, 0).ToString(),
    };

    /// <summary>Loadouts that the player has.</summary>
    public static int Slots => 3 + VipRules.TeamSlotsAdded(TuningDB.Table, Statistics.VipLevel);
}

/// <summary>Which of a faction's three teams it shows.</summary>
[StandIn("Team pickers")]
public sealed class UI_TeamPopup_Picker_Faction : Component
{
    public static ColorType selectedFaction { get; set; } = ColorType.None;

    public static string? CurrentKey => UserData.TeamData.GetTeamFormationFactionKey(UI_TeamPopup_Picker.BattleMode, selectedFaction);
}
