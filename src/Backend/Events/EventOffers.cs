using static Rules.Enums;

namespace Backend;

/// <summary>What the live events sell for money. Nothing is sold in an event that has ended.</summary>
static class EventOffers
{
    static GameEventData? OnSale(Player player, GameEventData? record) =>
        record?.EndingWeekId >= player.Week && Unlocks.IsOpen(player, Unlock.Events) ? record : null;

    /// <summary>The entry in the purchase log is all that a pass brings at once.</summary>
    [Sells(PurchaseType.GoldenSealPass), Sells(PurchaseType.CapsuleWeekPass), Sells(PurchaseType.HolidayWeekPass)]
    static Offer? Pass(Player player, Order order) =>
        OnSale(player, player.Events.Values.FirstOrDefault(record => EventRules.PassOf(record.EventType) == order.Product)) is { } track
            ? new() { Index = track.EndingWeekId }
            : null;

    [Sells(PurchaseType.AscensionCard), Sells(PurchaseType.AscensionCardPremium)]
    static Offer? AscensionCard(Player player, Order order)
    {
        if (OnSale(player, player.Events.FindCard((HeroName)order.Value)) is not { } record)
            return null;
        var (card, isPremium) = (record.Extra<AscensionCardData>(), order.Product == PurchaseType.AscensionCardPremium);
        return isPremium && !(card.IsPurchased(false) && player.EventProgress.IsPremiumOffered(record))
            ? null
            : new(EventRules.AscensionFighters(card, isPremium))
            {
                Index = record.EndingWeekId,
                Then = () => card.SaveAscensionCardPurchase(isPremium),
            };
    }

    [Sells(PurchaseType.HolidayGemBundle1, PurchaseType.HolidayGemBundle2)]
    static Offer? HolidayBundle(Player player, Order order) =>
        OnSale(player, player.Events.Find(EventType.HolidayChests)) is { } chests
        && player.EventProgress.HolidayBundles(chests) is var owned
        && order.Product == PurchaseType.HolidayGemBundle1 + owned
            ? new(HolidayRules.BundleGoods(player.Tuning, owned)) { Index = chests.EndingWeekId }
            : null;

    [Sells(PurchaseType.ValuePackage0, PurchaseType.ValuePackage4)]
    static Offer? ValuePackage(Player player, Order order)
    {
        var (index, week) = (order.Product - PurchaseType.ValuePackage0, player.Week);
        return
            OnSale(player, player.Events.Find(EventRules.ValuePackageOf(week))) is not null
            && EventRules.ValuePackages(player.Tuning, week, player.VipLevel).ElementAtOrDefault(index) is { } goods
            ? new(goods)
            {
                Index = week,
                Limit = 0,
                Then = index > 0 ? null : () => player.Counters[MivvoStats.FreeValuePackageWeek] = week,
            }
            : null;
    }
}
