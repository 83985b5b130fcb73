namespace Game.Store;

[StandIn("Grandmaster sale")]
public static class GrandmasterSaleData
{
    /// <summary>Which of the three fighters the player has picked, while the sale is open.</summary>
    public static int? SelectedSlot { get; set; }

    [Reset]
    static void Clear() => SelectedSlot = null;
}
