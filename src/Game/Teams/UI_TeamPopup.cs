namespace Game;

/// <summary>Builds teams.</summary>
[StandIn("Team popup")]
public sealed class UI_TeamPopup : Component
{
    public static string GetCurrentTeamKey() => "0";
}
