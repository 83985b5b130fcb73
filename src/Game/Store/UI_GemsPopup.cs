namespace Game.Store;

[StandIn("Gem shop")]
public sealed class UI_GemsPopup
{
    /// <summary>The page on which the shop opens next.</summary>
    public static int? AutoScroll { get; set; }
}
