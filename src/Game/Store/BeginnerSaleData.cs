namespace Game.Store;

[StandIn("Beginner sale")]
public static class BeginnerSaleData
{
    /// <summary>Which of the three fighters the player has picked, while the sale is open.</summary>
    public static int? selectedSlot { get; set; }

    [Reset]
    static void Clear() => selectedSlot = null;
}
