/*
 * Spends at the market, in the relic shop and on currency boxes. IsBuying holds back purchases for
 * gems and the packs, while gifts and free offers are still taken. Wallet and balances are read
 * again between purchases, so each decision counts what the last one cost.
 */
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    static readonly Currency[] worthItsGems =
    [
        Currency.Orbs,
        Currency.PokerChips,
        Currency.Tickets,
        Currency.ShardsMaterialBlue,
        Currency.CharmShards,
    ];

    /// <summary>Whether it spends gems at all.</summary>
    public bool IsBuying { get; set; } = true;

    /// <summary>Takes the day's gifts, buys orbs, chips, pizzas, materials and charm shards, and a pack of the elixir or silver that the team waits for.</summary>
    void VisitMarket()
    {
        // While the market is closed, the second check does not run, so the day's visit is not
        // used up.
        if (!IsOpen(Unlock.Market) || !IsFirstVisitToday())
            return;
        Send(new WelcomeBackCall());
        Send(new VipDailyCall());
        for (var bar = 0; bar < SummonRules.BonusBars; bar++)
            Send(new SummonBonusCall(bar));
        for (var task = 0; task < Look(player => DailySaleRules.Tasks(player.Tuning)); task++)
            Send(new DailySaleCall([task]));
        // && binds tighter than ||: a free offer is taken whatever IsBuying says, a priced one
        // only if its currency is on the list. The place in the record is what the call names.
        foreach (var (place, offer) in Look(player => player.Records.Get(MarketOffer.Key)).Index())
            if (offer.Price == 0 || IsBuying && worthItsGems.Contains(offer.Currency))
                Send(new MarketBuyCall(MarketAttempts: $"[{place}]"));
        foreach (var currency in (Currency[])[Currency.Ooze, Currency.Silver])
            if (IsBuying && Look(player => Lacks(player, currency)))
                Send(new MarketBuyCall($"{currency}".ToLowerInvariant()));
    }

    /// <summary>Relics buy favourites, and the newest fighters when they pile up.</summary>
    void TradeRelics()
    {
        if (!IsFirstVisitToday())
            return;
        var (wanted, newest) = Look(player => (Favourites(player, 8), RelicShopRules.GetNewerHeroes(player.Content.Heroes)));
        foreach (var hero in wanted)
            Send(new MarketBuyCall("relic", (int)hero));
        // Favourites were tried first; the newest only get what lies above 300 relics, checked
        // again before each purchase.
        foreach (var hero in newest)
            if (Has(Currency.Relics) > 300)
                Send(new MarketBuyCall("relic", hero));
    }

    void OpenBoxes()
    {
        // Relics are always one of the two prizes. The other is candles while the temple is open
        // and they are short, else summon scrolls.
        var second = IsOpen(Unlock.Temple) && Has(Currency.Candles) < CandlesKept ? Currency.Candles : Currency.SummonScrolls;
        int[] prizes = [CurrencyBoxRules.Prizes.IndexOf(Currency.Relics), CurrencyBoxRules.Prizes.IndexOf(second)];
        while (Has(Currency.CurrencyBox) > 0 && Send(new OpenCurrencyBoxCall(prizes))) { }
    }
}
