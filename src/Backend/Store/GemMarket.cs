/*
 * Sells things for gems: daily offers, packs of one currency and packs for the running event.
 * MARKET_BUY routes by the call's id to the daily offers or to another shop; an id that matches
 * none goes to BuyPack, which reads it as the name of a currency. Deal replaces the offers on a
 * new day and clears the pack records. PremiumPack answers orders for the second pack of those
 * products, while BuyEventPacks keeps its own count for the day.
 */
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>The daily market, and packs of single currencies.</summary>
static class GemMarket
{
    [NewDay]
    static void Deal(Player player, NewDay day)
    {
        var offers = player.Records.Get(MarketOffer.Key);
        offers.Clear();
        offers.AddRange(GemMarketRules.Deal(player.Buyer, player.Random, player.Heroes.HasGrandMaster));
        // BuyPack takes both its limit and its price from these records, so removing them starts
        // both afresh.
        foreach (var product in CurrencyPackRules.Products)
            player.Purchases.Remove(product);
    }

    /// <summary>The client tells the shops apart by "id"; the daily market has none.</summary>
    [ServerFunction, FreeGift]
    static Claims MARKET_BUY(Player player, MarketBuyCall request) =>
        request.Id switch
        {
            null => BuyOffers(player, request.MarketAttempts),
            "bingo" => BingoFunctions.Buy(player, BingoMarket.Items(player.Buyer), request.AttemptList),
            "bingoHero" => BingoFunctions.Buy(player, BingoMarket.Fighters(player.Buyer), [request.Index ?? 0]),
            FantasyShops.Offers => FantasyMarket.BuyOffers(player, request.AttemptList ?? []),
            FantasyShops.Heroes => FantasyMarket.BuyHero(player, request.Index ?? 0),
            FantasyShops.Tickets => FantasyMarket.BuyTickets(player, request.Attempts ?? 0),
            "relic" => RelicShop.Buy(player, request.Index ?? 0),
            BossShops.Keys => BossRewardFunctions.BuyKeys(player, request.Index ?? 0, request.Attempts ?? 0),
            BossShops.Trade => BossRewardFunctions.TradeKeys(player, request.Amount ?? 0),
            _ => BuyPack(player, request.Id, request.Index ?? 0),
        };

    /// <summary>The guild's key shop once travelled as "name".</summary>
    [OldForm(PlayFabCalls.MARKET_BUY)]
    static void Modernise(JsonObject parameters)
    {
        // {"name": "x"} becomes {"id": "x"}. If both are there, the name is dropped and TryAdd
        // leaves the id as it was.
        if (parameters.TextOf("name") is { } shop && parameters.Remove("name"))
            parameters.TryAdd("id", shop);
    }

    static Claims BuyOffers(Player player, string? places)
    {
        Unlocks.Require(player, Unlock.Market); // packs and relics are sold at any level
        var offers = player.Records.Get(MarketOffer.Key);
        foreach (var place in (Json.TryParse(places) as JsonArray ?? throw new Refusal("This is no list of places.")).Ints())
        {
            if (place < 0 || place >= offers.Count)
                throw new Refusal("The market has no such place.");
            var offer = offers[place];
            if (offer.IsPurchased)
                continue; // sent twice: sold once
            offer.IsPurchased = true;
            player.Charge(Currency.Gems, offer.Price);
            player.Grant(offer.Currency, offer.Amount);
            // A free offer is handed out but counts neither for the purchase statistic nor for the
            // daily quest.
            if (offer.Price == 0)
                continue;
            player.Counters[MivvoStats.Count_MarketPurchases]++;
            QuestFunctions.Complete(player, QuestDailyType.MarketPurchase);
        }
        return player.Claims;
    }

    static Claims BuyPack(Player player, string name, int pack)
    {
        // TryParse also takes numbers, so IsSold has the last word on the currency. Pack 0 is the
        // one that goes for gems; pack 1 belongs to PremiumPack.
        if (!Enum.TryParse<Currency>(name, ignoreCase: true, out var currency) || !CurrencyPackRules.IsSold(currency) || pack != 0)
            throw new Refusal($"Nobody sells '{name}' for gems.");
        var product = CurrencyPackRules.GetProduct(currency);
        var bought = player.Purchases.CountOf(product, pack);
        if (bought >= CurrencyPackRules.GetLimit(player.Tuning, currency, pack))
            throw new Refusal("This pack is sold out for today.");
        // The price depends on how many were bought before this one, so the count is read before
        // the purchase is added.
        player.Charge(Currency.Gems, CurrencyPackRules.GetGemPrice(player.Tuning, currency, bought));
        player.Pay(CurrencyPackRules.GetGoods(player.Buyer, currency, pack));
        player.Purchases.Add(product, new(pack, player.Now));
        return player.Claims;
    }

    /// <summary>
    /// Pack 1 shares its product with the gem-priced pack 0. Its own index keeps the two counts and
    /// limits apart.
    /// </summary>
    [Sells(PurchaseType.GoldPackage, PurchaseType.MutagensPackage), Sells(PurchaseType.CandlesPackage), Sells(PurchaseType.CharmsPackage)]
    static Offer? PremiumPack(Player player, Order order)
    {
        var currency = CurrencyPackRules.CurrencyOf(order.Product);
        return new(CurrencyPackRules.GetGoods(player.Buyer, currency, 1))
        {
            Index = 1,
            Limit = CurrencyPackRules.GetLimit(player.Tuning, currency, 1),
        };
    }

    [ServerFunction]
    static Claims BuyRockets(Player player, BuyRocketsCall request) => BuyEventPacks(player, EventPack.Rockets, request.Attempts);

    [ServerFunction]
    static Claims BuyDiceDust(Player player, BuyDiceDustCall request) => BuyEventPacks(player, EventPack.Dice, request.Attempts);

    static Claims BuyEventPacks(Player player, EventPack pack, int count)
    {
        if (EventCalendar.GetCurrency(player.Week) != pack.Currency)
            throw new Refusal("This event is not running.");
        // A count below 1 is refused, since a negative one would turn price and goods around. With
        // a limit of 5 and 3 bought today, up to 2 pass. Subtracting on the side of the limit, not
        // adding to the count, keeps a huge count from overflowing.
        if (count < 1 || count > pack.Limit(player.Tuning) - player.Today.CountOf(pack.LimitKey))
            throw new Refusal("This pack is sold out for today.");
        player.Charge(Currency.Gems, count * pack.Price(player.Tuning));
        player.Grant(pack.Currency, count * pack.Amount(player.Tuning));
        player.Today.Raise(pack.LimitKey, count);
        return player.Claims;
    }
}
