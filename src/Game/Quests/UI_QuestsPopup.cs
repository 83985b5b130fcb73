namespace Game.Quests;

/// <summary>The quests. Screens that were opened from there lead back there.</summary>
[StandIn("Quests screen")]
public sealed class UI_QuestsPopup : Component
{
    public static UI_QuestsPopup? Instance => null;
}
