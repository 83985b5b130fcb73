using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <param name="ItemIndex">What it means is the product's own: a week, a zone, a slot, or nothing.</param>
/// <param name="ExtraData">The choices that the player made with the purchase.</param>
public sealed record PurchaseLog(
    [property: JsonPropertyName("index")] int ItemIndex,
    [property: JsonPropertyName("time")] DateTime? TimeStamp,
    [property: JsonPropertyName("extraData")] int[]? ExtraData = null
);

/// <summary>What the player has bought, by kind. Offers read it to know what is sold out or already theirs.</summary>
public sealed class PurchaseBook : ListsByKind<PurchaseType, PurchaseLog>
{
    public static readonly RecordKey<PurchaseBook> Key = new(UserDataType.PurchaseData);

    public bool Has(PurchaseType product) => Of(product).Count > 0;

    public int CountOf(PurchaseType product, int index) => Of(product).Count(log => log.ItemIndex == index);

    /// <summary>Makes the products new again.</summary>
    public void Forget(PurchaseType first, PurchaseType last)
    {
        for (var product = first; product <= last; product++)
            Remove(product);
    }
}
