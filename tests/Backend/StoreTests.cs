/*
 * Tests what players can buy: market offers, gold for gems, fighters for relics, and products for
 * money. Some tests send calls through a TestClient and compare balances before and after. Others
 * build a Buyer by hand and ask Products.ValuePercent what a product's goods are worth, where 100
 * means as much as the same money would fetch in gems. Purchases for money go through an order and
 * then a claim, or through client.Buy, which reports whether the product was delivered.
 */
using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class StoreTests
{
    [Fact]
    public void The_market_sells_each_thing_once_a_day()
    {
        using var client = new TestClient().Enter().Reach(Unlock.Market);
        client.Edit(player => player.Grant(Currency.Gems, 500));
        var offer = client.Record(UserDataType.MarketData)[1]!;
        var (currency, before) = (
            Enum.Parse<Currency>((string)offer["type"]!),
            client.Balance(Enum.Parse<Currency>((string)offer["type"]!))
        );
        // Slot 1 is asked for three times over these two calls. The repeats are accepted without
        // an error, but the goods must arrive only once.
        client.Call("MARKET_BUY", new() { ["marketAttempts"] = "[0,1]", ["marketAttemptsAmounts"] = "[1,1]" });
        client.Call("MARKET_BUY", new() { ["marketAttempts"] = "[1,1]", ["marketAttemptsAmounts"] = "[1,1]" });
        Assert.Equal(before + (int)offer["amount"]!, client.Balance(currency));
        // No more than the price of slot 1 may be gone, so slot 0 must not have cost any gems.
        Assert.True(client.Balance(Currency.Gems) >= 500 - (int)offer["price"]!);
        client.Call("QUESTS_ACTION", new() { ["name"] = "daily", ["nameList"] = new JsonArray("MarketPurchase") });
        client.Refused("MARKET_BUY", new() { ["marketAttempts"] = "[99]" });

        // A new day and a login bring fresh offers, none of them marked as bought.
        client.Clock.Advance(TimeSpan.FromDays(1));
        client.Enter();
        Assert.DoesNotContain(client.Record(UserDataType.MarketData).AsArray(), slot => (bool)slot!["isPurchased"]!);
    }

    /// <summary>
    /// Buys the first gold pack as often as its limit allows and notes the gems that each purchase
    /// took.
    /// </summary>
    [Fact]
    public void Gold_gets_dearer_and_sells_out()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Grant(Currency.Gems, 10_000));
        var prices = new List<int>();
        for (var i = 0; i < CurrencyPackRules.GetLimit(client.Tuning, Currency.Gold, 0); i++)
        {
            var gems = client.Balance(Currency.Gems);
            client.Call("MARKET_BUY", new() { ["id"] = "gold", ["index"] = 0 });
            prices.Add(gems - client.Balance(Currency.Gems));
        }
        // A list equal to its sorted self never falls. Equal neighbours are allowed here, so the
        // next line asks for a real rise from first to last.
        Assert.Equal(prices.Order(), prices);
        Assert.True(prices[^1] > prices[0]);
        Assert.Contains("sold out", client.Refused("MARKET_BUY", new() { ["id"] = "gold", ["index"] = 0 }));
        Assert.Contains("for gems", client.Refused("MARKET_BUY", new() { ["id"] = "gold", ["index"] = 1 })); // that one costs money
        Assert.Contains("for gems", client.Refused("MARKET_BUY", new() { ["id"] = "gems", ["index"] = 0 }));
    }

    /// <summary>
    /// Currency packs must lie between 100 and 200 percent and the flash sale between 150 and 600.
    /// The lower bounds protect the buyer, and the upper ones catch a table that gives away far too
    /// much.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(40)]
    public void Money_buys_at_least_what_its_gems_would_and_no_flash_sale_is_absurd(int level)
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            var buyer = new Buyer(
                player.Tuning,
                player.Content.Constant,
                GameCalendar.Day(new DateTime(2027, 6, 10)),
                level,
                20_000,
                100_000
            );
            Assert.All(
                CurrencyPackRules.Products,
                pack =>
                    Assert.InRange(
                        Products.ValuePercent(buyer, pack, CurrencyPackRules.GetGoods(buyer, CurrencyPackRules.CurrencyOf(pack), 1)),
                        100,
                        200
                    )
            );
            // The tier depends on the level, so each case checks the sale that a player of that
            // level would see.
            var flash = new FlashSaleRecord { Tier = FlashSaleRecord.TierAt(player.Tuning, level) };
            Assert.InRange(Products.ValuePercent(buyer, flash.Product(isDiscounted: false), flash.Goods(buyer)), 150, 600);
        });
    }

    /// <summary>
    /// Each row gives a level with the gold amounts that the Buyer needs. Beginner packs are
    /// checked up to level 90 and Grand Master packs from level 90 on, so the row for 90 covers
    /// both.
    /// </summary>
    [Fact]
    public void Starter_and_Grand_Master_packs_are_worth_what_their_signs_promise()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            // Packs of gold grow with the stalls: a first one, and those of a player with a Grand Master.
            foreach (
                var (level, goldPack, premium) in new[]
                {
                    (5, 7_000, 37_000),
                    (30, 16_000, 80_000),
                    (90, 140_000, 720_000),
                    (250, 21_000_000, 100_000_000),
                }
            )
            {
                var buyer = new Buyer(player.Tuning, player.Content.Constant, player.Day, level, goldPack, premium);
                // Accepts either a whole list of goods or a single reward, which is how the
                // choices below are priced one by one.
                int Worth(PurchaseType type, params IEnumerable<Reward> goods) => Products.ValuePercent(buyer, type, goods);

                for (var tier = 0; level <= 90 && tier < SaleRules.BeginnerTiers; tier++)
                    Assert.InRange(
                        Worth(PurchaseType.BeginnerSale1 + tier, SaleRules.BeginnerGoods(buyer, tier)),
                        SaleRules.BeginnerValue(tier),
                        SaleRules.BeginnerValue(tier) + 150
                    );
                for (var tier = 0; level >= 90 && tier < SaleRules.GrandmasterTiers; tier++)
                {
                    var type = PurchaseType.GrandmasterSale1 + tier;
                    // Whatever the player picks, except for the three that gems never buy.
                    var least = SaleRules
                        .GrandmasterChoices(buyer, tier)
                        .Where(one => Worth(type, one) > 0)
                        .OrderBy(one => Worth(type, one))
                        .ToList();
                    Assert.Equal(9, least.Count);
                    Assert.InRange(
                        Worth(type, least.Take(SaleRules.GrandmasterPicks)),
                        SaleRules.GrandmasterValue(tier),
                        SaleRules.GrandmasterValue(tier) + 200
                    );
                }
            }
        });
    }

    /// <summary>
    /// The whole balance is compared, so this also relies on a new account having no gold of its
    /// own.
    /// </summary>
    [Fact]
    public void A_bundle_bought_before_the_first_stall_holds_a_fair_amount_of_gold()
    {
        using var client = new TestClient().Enter();
        client.Buy(PurchaseType.LimitedPackage0);
        Assert.Equal(4_000, client.Balance(Currency.Gold));
    }

    /// <summary>
    /// The query keeps only the levels at which the sale falls short and groups them by tier, so a
    /// failure names each bad tier with its lowest value: 180 and 170 in tier 2 would read "tier 2
    /// is worth only 170%".
    /// </summary>
    [Fact]
    public void A_flash_sale_is_worth_what_it_promises_at_every_level()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
            Assert.Empty(
                from level in Enumerable.Range(1, 200)
                let buyer = new Buyer(player.Tuning, player.Content.Constant, player.Day, level, 20_000, 100_000)
                let sale = new FlashSaleRecord { Tier = FlashSaleRecord.TierAt(player.Tuning, level) }
                let worth = Products.ValuePercent(buyer, sale.Product(isDiscounted: false), sale.Goods(buyer))
                where worth < sale.ValuePercent(player.Tuning)
                group worth by sale.Tier into tier
                select $"tier {tier.Key} is worth only {tier.Min()}%"
            )
        );
    }

    /// <summary>
    /// Without an order a claim gives nothing. After an order for the small pack, a claim for the
    /// large one still fails, the first for the small one succeeds, and a second finds the order
    /// used up.
    /// </summary>
    [Fact]
    public void Only_a_paid_order_is_delivered_and_only_once()
    {
        using var client = new TestClient().Enter();
        var (small, large) = (Products.GetPurchaseId(PurchaseType.GemsPackage0)!, Products.GetPurchaseId(PurchaseType.GemsPackage5)!);
        bool Claim(string id) => (bool)client.Call(new ClaimPurchaseCall(id))[ClaimPurchaseCall.Result]!;
        Assert.False(Claim(small));
        client.Call(new OrderCall(small));
        Assert.Equal([false, true, false], [Claim(large), Claim(small), Claim(small)]);

        var limit = 0;
        client.Edit(player => limit = player.Content.Constant("LimitedSale_Limit"));
        // Two purchases more than the limit are tried, and just as many as the limit may succeed.
        Assert.Equal(limit, Enumerable.Range(0, limit + 2).Count(_ => client.Buy(PurchaseType.LimitedPackage0)));
        // A new account is not being offered these products, so buying them must fail.
        Assert.All(
            [PurchaseType.LimitedPackage6, PurchaseType.FlashSale4, PurchaseType.DiamondFund, PurchaseType.GrandmasterSale1],
            product => Assert.False(client.Buy(product))
        );
        // One delivered gem pack and the limited packages are all that may count as purchases; the
        // failed attempts leave no trace.
        Assert.Equal(1 + limit, client.Balance(Currency.IAPs));
    }

    /// <summary>
    /// The fighter is taken from the current promotion, and one purchase uses up its limit. Another
    /// that is not on offer is refused with the same words, although relics were granted in plenty.
    /// </summary>
    [Fact]
    public void Relics_buy_the_offered_fighters_up_to_their_limit()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Grant(Currency.Relics, 1000));
        var hero = (int)client.Record(UserDataType.RelicData)["PromoHeroes"]![0]!;
        var answer = client.Call("MARKET_BUY", new() { ["id"] = "relic", ["index"] = hero });
        Assert.Single(answer["grantItemsToUserResult"]!.AsArray());
        Assert.Contains("not for sale", client.Refused("MARKET_BUY", new() { ["id"] = "relic", ["index"] = hero }));
        Assert.Contains("not for sale", client.Refused("MARKET_BUY", new() { ["id"] = "relic", ["index"] = (int)HeroName.Smith }));
        // Buying the fighter also unlocks its avatar, while that of a fighter the player doesn't
        // have stays locked.
        client.Call("PROFILE_CHANGE_AVATAR", new() { ["index"] = hero });
        Assert.Contains("locked", client.Refused("PROFILE_CHANGE_AVATAR", new() { ["index"] = (int)HeroName.Joe }));
    }
}
