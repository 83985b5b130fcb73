namespace Game.Store;

/// <summary>One thing that a market offers once.</summary>
public sealed class MarketItemData
{
    public bool IsSoldOut { get; set; }

    /// <summary>0 for a gift.</summary>
    public int Cost { get; init; }
    public int Amount { get; init; }

    /// <summary>Which one inside a record; negative for none.</summary>
    public int Index { get; init; } = -1;

    /// <summary>A currency, a kind of record or a fighter.</summary>
    public object? Type { get; init; }

    /// <summary>Its place in the market, by which the backend knows it.</summary>
    public int SlotIndex { get; set; }

    public bool IsFree => Cost < 1;
}
