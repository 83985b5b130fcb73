/*
 * Sells the arena's bundles, one offer for each tier. Refresh builds the offers anew from the
 * purchases of the login week, and a successful purchase is reported to the arena and closes the
 * screen.
 */
using Game.Store;

namespace Game.Techno;

/// <summary>Three bundles with crystals for the Herodome, each once a week.</summary>
public sealed class UI_TechnoArena_Bundle : TechnoScreen
{
    Listing<OfferCard> list = null!;

    [Layout("UI/TechnoArenaBundle")]
    static Node Build(UI_TechnoArena_Bundle s) =>
        Kit.ShopScreen(
            s,
            new Page(Look, "techno_bundles") { Says = "techno_herodome_bundle_details", Balances = [Kit.Balance(Currency.TechnoCrystal)] },
            s.list = Kit.ListOf(Kit.BundleCard())
        );

    /// <summary>
    /// Tiers run from 0 to TopBundle. The sort is stable, so bought offers move to the end and the
    /// rest keep their order.
    /// </summary>
    protected override void Refresh() =>
        list.Show([.. Enumerable.Range(0, TechnoRules.TopBundle + 1).Select(Offer).OrderBy(static offer => offer.Bought)]);

    OfferInfo Offer(int tier)
    {
        // The product is found by adding the tier, so the bundles must follow one another in
        // PurchaseType.
        var (product, goods) = (PurchaseType.TechnoBundle1 + tier, Rules.BundleGoods(tier));
        var offer = new OfferInfo(PurchaseManager.Price(product), goods)
        {
            Title = LanguageManager.Get("techno_herodome_bundle_title", Core.ToRoman(tier + 1)),
            Picture = "techno_bundle_chest",
            Tag = PurchaseManager.ValueTag(product, goods),
            Limit = 1,
            Bought = UserData.Purchases.HasPurchase(product, UserData.LoginWeek) ? 1 : 0,
            Locked = Arena.IsActive ? "" : "event_ended",
        };
        return offer.SoldAs(product, OnPurchaseSuccess);
    }

    void OnPurchaseSuccess()
    {
        // The arena is told even if the screen has gone by now. Only the closing depends on it.
        Arena.OnBundleBought();
        if (!Destroyed)
            QuitPopup();
    }
}
