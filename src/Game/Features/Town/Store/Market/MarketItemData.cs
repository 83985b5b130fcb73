using System.Text.Json.Nodes;

namespace Game.Store;

/// <summary>One thing that a market offers once.</summary>
public sealed class MarketItemData
{
    public MarketItemData() { }

    /// <summary>Reads an offer of the daily market, as the backend deals it.</summary>
    public MarketItemData(JsonNode? raw, int slotIndex)
    {
        if (slotIndex >= 0)
            SlotIndex = slotIndex;
        foreach (var (key, value) in raw as JsonObject ?? [])
            switch (key)
            {
                case "index":
                    Index = Core.TryParseInt(value);
                    break;
                case "price" or "cost":
                    Cost = Core.TryParseInt(value);
                    break;
                case "amount":
                    Amount = Core.TryParseInt(value);
                    break;
                case "isPurchased" or "claimed" or "purchased":
                    IsSoldOut = Core.TryParseBool(value);
                    break;
                case "type":
                    Type = ReadType(value);
                    break;
            }
    }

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

    static object ReadType(JsonNode? value)
    {
        var text = value?.ToString() ?? "";
        if (Enum.TryParse(text, true, out UserDataType record) && record != UserDataType.None)
            return record;
        if (Enum.TryParse(text, true, out Currency currency) && currency != Currency.None)
            return currency;
        return Enum.TryParse(text, true, out HeroName hero) ? hero : HeroName.None;
    }
}
