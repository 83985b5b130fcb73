namespace Game.Teams;

/// <summary>On a fighter's screen: chooses the team whose gear is shown and changed. The team that a mode fights with stays as it is.</summary>
public sealed class GearTeamPicker : TeamPicker
{
    static Ref<GearTeamPicker> open;

    int picked;
    ColorType faction = ColorType.None;
    Action changed = null!;

    /// <summary>Nothing while no fighter's screen offers the choice.</summary>
    public static string? PickedTeamKeyLast =>
        open.Value is not { } picker ? null
        : picker.faction == ColorType.None ? picker.picked.ToString()
        : TeamKeys.OfFaction(picker.faction, picker.picked);

    /// <summary>A mode with one team of its own leaves no choice.</summary>
    public static bool IsOffered =>
        UI_TeamPopup.IsTeamLoadoutUnlocked
        && (
            UI_TeamPopup.Instance is null
            || UI_TeamPopup_Picker.IsFactionTeam
            || UI_TeamPopup.Plan.Rules is { HasLoadouts: true, TeamKey: null }
        );

    protected override int Picked => picked;
    protected override ColorType Faction => faction;

    /// <summary>Begins with the team of the team screen, or with the one that was picked last, or with the campaign's.</summary>
    internal void Init(Action onChanged)
    {
        var isFaction = UI_TeamPopup_Picker.IsFactionTeam;
        faction = isFaction ? UI_TeamPopup.GetTeamFactionName() : ColorType.None;
        picked =
            isFaction ? UserData.TeamData.GetTeamFormation(UI_TeamPopup.BattleMode, faction)
            : UI_TeamPopup.Instance is not null ? UI_TeamPopup_Picker.PickedTeamIndex
            : LastShown ?? UserData.TeamData.GetTeamFormation(BattleMode.Campaign);
        (open, changed) = (this, onChanged);
        Init(isFaction ? UI_TeamPopup_Picker_Faction.SLOTS : UI_TeamPopup_Picker.Slots);
    }

    /// <summary>Sends what was changed, while its team is still the current one, and hands the choice back to the team screen.</summary>
    internal static void Close()
    {
        UserData.Artifacts.CheckForArtifactsChange();
        open = default;
    }

    protected override void SwitchTo(int index)
    {
        UserData.Artifacts.CheckForArtifactsChange();
        picked = index;
        changed();
    }
}
