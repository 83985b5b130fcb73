/*
 * Draws the week's offers into the player's book and sells them. Deal fills the lists of goods and
 * fighters; BuyOffers and BuyHero sell from the book and note each purchase there, where the next
 * one is checked against it. BuyTickets sells for gems without those lists, and Bundle answers
 * money orders with an offer whose purchase count rises only in its Then step.
 */
using static Rules.Enums;

namespace Backend;

/// <summary>What the Storybook sells: goods and fighters for its crowns, tickets for gems, two bundles for money.</summary>
static class FantasyMarket
{
    const int HardOffers = 4,
        Heroes = 9,
        Factions = 5;

    /// <summary>Everybody gets the same offers in a week.</summary>
    public static void Deal(Player player, FantasyRecord book)
    {
        // The week seeds the draws, and they are taken in a fixed order: goods, pendants,
        // fighters. A draw added or moved here changes what is drawn after it.
        var random = new SeededRandom(book.WeekId);
        book.MarketItemsHard = [.. Shuffled(Enumerable.Range(0, FantasyRules.MarketCurrenciesHard.Count)).Take(HardOffers).Order()];
        // One number per grade, from a faction of 1 to 5: faction 3 gives 3, 30 or 300.
        book.MarketItemsPendants = [.. ((int[])[1, 10, 100]).Select(grade => (random.Next(Factions) + 1) * grade)];
        var elites = player
            .Content.Heroes.Where(hero => hero.IsElite && hero.IsLaunchedIn(book.WeekId))
            .Select(static hero => hero._index)
            .OrderDescending()
            .ToList();
        // The highest indexes stand first, unshuffled, as the featured ones; shuffled others then
        // fill the list up to Heroes places. With fewer elites it is shorter.
        book.HeroItems =
        [
            .. elites.Take(FantasyRules.FEATURED_HEROES).Concat(Shuffled(elites.Skip(FantasyRules.FEATURED_HEROES))).Take(Heroes),
        ];

        IEnumerable<int> Shuffled(IEnumerable<int> numbers) => numbers.OrderBy(_ => random.Next());
    }

    public static Claims BuyOffers(Player player, int[] indexes)
    {
        var (book, rules) = FantasyWeeks.Of(player);
        var offers = rules.Offers(book, player.Buyer).ToDictionary(static offer => offer.Index);
        foreach (var index in indexes)
        {
            if (!offers.TryGetValue(index, out var offer) || book.Bought(offer) >= offer.Limit)
                throw new Refusal("This is not for sale.");
            Unlocks.Require(player, UnlockRules.NeededFor(offer.Goods.Kind));
            player.Charge(offer.PriceType, offer.Price);
            player.Pay(offer.Goods);
            // Noted inside the loop, so that an index given twice is held against its limit twice.
            book.MarketPurchases.Add(index);
        }
        return player.Claims;
    }

    public static Claims BuyHero(Player player, int slot)
    {
        var (book, rules) = FantasyWeeks.Of(player);
        // The slot is the place in HeroItems, not the fighter's own index, and it sells once.
        if (slot < 0 || slot >= book.HeroItems.Count || book.HeroPurchases.Contains(slot))
            throw new Refusal("This fighter is not for sale.");
        var hero = player.Content.Hero((HeroName)book.HeroItems[slot]);
        player.Charge(Currency.FantasyHard, rules.GetHeroPrice(slot, hero));
        player.GrantHero(hero._name, (int)RankType.Elite);
        book.HeroPurchases.Add(slot);
        return player.Claims;
    }

    public static Claims BuyTickets(Player player, int batches)
    {
        var (book, rules) = FantasyWeeks.Running(player);
        var isPack = batches == FantasyRules.TicketPack;
        // The pack is held to once a day, any other number to the range of batches.
        if (isPack ? book.TicketPurchase >= rules.Day : batches is < 1 or > FantasyRules.MostTicketBatches)
            throw new Refusal("These tickets are not for sale.");
        var (gems, tickets) = rules.TicketOffer(batches);
        player.Charge(Currency.Gems, gems);
        player.Pay(tickets);
        if (isPack)
            book.TicketPurchase = rules.Day;
        return player.Claims;
    }

    [Sells(PurchaseType.FantasyBundle, PurchaseType.FantasyBoxes)]
    static Offer? Bundle(Player player, Order order)
    {
        var (book, rules) = (player.Records.Get(FantasyRecord.Key), FantasyWeeks.On(player, player.Day));
        var isOnce = order.Product == PurchaseType.FantasyBundle;
        if (!rules.IsEventOn || !Unlocks.IsOpen(player, Unlock.Fantasy) || isOnce && book.BundlePurchases > 0)
            return null;
        return new(rules.BundleGoods(order.Product))
        {
            Limit = 0,
            Then = () => _ = isOnce ? book.BundlePurchases++ : book.BoxesPurchases++,
        };
    }
}
