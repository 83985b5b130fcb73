namespace Game;

[StandIn("Settings screen")]
public sealed class UI_SettingsPopup : Component
{
    /// <summary>The account of somebody who works on the game.</summary>
    public static bool IsDeveloper => false;
}
