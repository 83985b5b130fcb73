namespace Game.Sewers;

[StandIn("Sewer screen")]
public sealed class UI_SewerPopup : Component
{
    /// <summary>The sewer that the player has chosen; nothing before a choice.</summary>
    public static ColorType? SewerType;

    [Reset]
    static void ForgetSewer() => SewerType = null;
}
