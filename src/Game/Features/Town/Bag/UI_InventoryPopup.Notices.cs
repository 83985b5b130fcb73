/*
 * Decides when the bag asks for attention and remembers what has been announced. A stored key per
 * currency means the player has been told: HandleNotis sets it, and CheckForNotiClear deletes it
 * when the currency no longer qualifies. IsNotifiable looks for a qualifying currency without a
 * key.
 */
using Stored = Engine.Settings;

namespace Game.Bag;

// "Enough to open one": said once for each kind, and again after it has been used up.
public sealed partial class UI_InventoryPopup
{
    /// <summary>
    /// Each of these must also be in shardKinds, because HandleNotis highlights its card there.
    /// </summary>
    static readonly Currency[] notifiableCurrencies =
    [
        Currency.ShardsArtifactBlue,
        Currency.ShardsArtifactPurple,
        Currency.ShardsArtifactUltra,
        Currency.ShardsMaterialBlue,
        Currency.CurrencyBox,
        Currency.CharmShards,
    ];

    public static string GetKeyName(Currency currency) => "noti_" + currency;

    public static void ResetNotiKey(Currency currency) => Stored.Delete(GetKeyName(currency));

    internal static bool IsNotifiable =>
        Array.Exists(notifiableCurrencies, static currency => !Stored.Has(GetKeyName(currency)) && IsCurrencyNotifiable(currency));

    /// <summary>
    /// Reaching the badge amount is enough: with 10 required, 10 counts and 9 does not. Dragon
    /// shards never count while the dragon slots are full.
    /// </summary>
    public static bool IsCurrencyNotifiable(Currency currency)
    {
        var isDragon = MivvoHelper.IsDragonShard(currency);
        return Inventory.GetCurrency(currency) >= SummonRules.BadgeAmount(TuningDB.Table, currency)
            && !(isDragon && UI_ItemConfirmationPrompt.IsArtifactSlotsFull);
    }

    /// <summary>Re-arms the badge once too little is left to open one.</summary>
    public static void CheckForNotiClear(Currency currency)
    {
        // With 10 required, going from 25 to 15 keeps the key and stays quiet; going on to 5
        // deletes it, so the next rise to 10 is announced.
        if (notifiableCurrencies.Contains(currency) && !IsCurrencyNotifiable(currency))
            ResetNotiKey(currency);
    }

    void HandleNotis()
    {
        foreach (var currency in notifiableCurrencies)
        {
            if (!IsCurrencyNotifiable(currency))
                continue;
            // The key is tested before it is set below; the other way round no card would ever be
            // highlighted.
            if (!Stored.Has(GetKeyName(currency)))
                shardsItems.Find(item => item.Data.Type is Currency kind && kind == currency)?.Drop.HighlightMe();
            Stored.SetInteger(GetKeyName(currency), 1);
        }
    }
}
