namespace Game.GuildBoss;

/// <summary>Keys for gems, and each kind of key for the other.</summary>
public sealed class UI_KeyShopScreen : PopupHelper
{
    const int MostTrades = 99;

    static readonly Theme theme = BossLooks.Court with { Keeper = "vendor_raccoon", Pattern = "coins", Air = Air.Sparks };

    Listing<OfferCard> offers = null!;

    public static void OpenShortOf(Currency key)
    {
        SoundManager.Deny();
        BufferManager.ShowNotEnoughCurrency(key);
        Screens.Open<UI_KeyShopScreen>();
    }

    [Layout("UI/KeyShopScreen")]
    static Node Build(UI_KeyShopScreen s) =>
        Kit.ShopScreen(
            s,
            new Page(theme, "boss_shop_title")
            {
                Says = "boss_shop_says",
                Timer = Kit.Countdown(RefreshTimer.TimerType.Daily, RefreshTimer.IsLastWeekDay ? "kit_ends_in" : "kit_resets_in"),
                Balances = [Kit.Balance(Currency.GuildSoloKey), Kit.Balance(Currency.GuildKey)],
            },
            Kit.Balance(Currency.Gems),
            s.offers = Kit.ListOf(Kit.OfferCard())
        );

    protected override void Setup() => Refresh();

    /// <summary>A line for each kind of key.</summary>
    void Refresh() => offers.Show([Package(0), Package(1), Trade(isSwapped: true), Package(2), Package(3), Trade(isSwapped: false)]);

    OfferInfo Package(int index)
    {
        var (keys, gems, limit) = BossKeys.Package(TuningDB.Table, index);
        var isBig = limit != DailyKeys.None;
        var offer = new OfferInfo(new(Currency.Gems, gems), keys)
        {
            Limit = isBig ? 1 : 0,
            Bought = Statistics.Scores.IsUsed(limit) ? 1 : 0,
        };
        return Asking(offer, times => BossPrizes.BuyPackage(index, times), BossKeys.MAX_ATTEMPTS);
    }

    OfferInfo Trade(bool isSwapped)
    {
        var (paid, price, keys) = BossKeys.Trade(TuningDB.Table, isSwapped);
        return Asking(new(new(paid, price), keys) { Title = "boss_shop_trade" }, times => BossPrizes.Trade(isSwapped, times), MostTrades);
    }

    OfferInfo Asking(OfferInfo offer, Func<int, bool> buy, int most) =>
        offer with
        {
            Buy = () =>
                PurchaseDialog.Ask(
                    offer,
                    times =>
                    {
                        var isBought = buy(times);
                        Refresh();
                        return isBought;
                    },
                    most
                ),
        };
}
