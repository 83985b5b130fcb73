namespace Game;

/// <summary>Explains the screen on which the player is.</summary>
[StandIn("Help screen")]
public sealed class UI_InfoScreen
{
    /// <summary>The page of the screen behind it; its odds begin there.</summary>
    public static int SelectedIndex { get; set; }
}
