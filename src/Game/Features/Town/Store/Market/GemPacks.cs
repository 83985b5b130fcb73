/*
 * Buys a currency pack or event items with gems: each Buy sends the purchase to the backend, then
 * charges the gems, adds the goods and raises the purchase count locally.
 */
namespace Game.Store;

/// <summary>Pays and grants packs that are bought with gems. The caller has checked price and limit.</summary>
static class GemPacks
{
    public static void Buy(Currency currency)
    {
        var product = CurrencyPackRules.GetProduct(currency);
        PlayFabManager.BuyCurrencyPackage(currency, 0);
        Inventory.ChargeCurrency(
            Currency.Gems,
            CurrencyPackRules.GetGemPrice(TuningDB.Table, currency, UserData.Purchases.GetPurchaseCount(product, 0))
        );
        MivvoHelper.ClaimRewards(CurrencyPackRules.GetGoods(PurchaseManager.Buyer, currency, 0));
        // The gem price is worked out from the count of earlier purchases, so the count goes up
        // only after the charge.
        UserData.Purchases.AddToPurchase(product, 0);
    }

    public static int BoughtToday(EventPack pack) => UserData.Read(GrantBook.Key).CountOf(pack.LimitKey);

    public static void Buy(EventPack pack, int count)
    {
        if (pack == EventPack.Rockets)
            PlayFabManager.BattleshipBuyRockets(count);
        else
            PlayFabManager.MonopolyBuyDiceDust(count);
        // Three pieces cost three times the price and bring three times the amount.
        Inventory.ChargeCurrency(Currency.Gems, count * pack.Price(TuningDB.Table));
        Inventory.AddToCurrency(pack.Currency, count * pack.Amount(TuningDB.Table));
        UserData.Change(GrantBook.Key, today => today.Raise(pack.LimitKey, count));
    }
}
