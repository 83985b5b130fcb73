using System.Text.Json.Nodes;
using Backend;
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
        client.Call("MARKET_BUY", new() { ["marketAttempts"] = "[0,1]", ["marketAttemptsAmounts"] = "[1,1]" });
        client.Call("MARKET_BUY", new() { ["marketAttempts"] = "[1,1]", ["marketAttemptsAmounts"] = "[1,1]" });
        Assert.Equal(before + (int)offer["amount"]!, client.Balance(currency));
        Assert.True(client.Balance(Currency.Gems) >= 500 - (int)offer["price"]!);
        client.Call("QUESTS_ACTION", new() { ["name"] = "daily", ["nameList"] = new JsonArray("MarketPurchase") });
        client.Refused("MARKET_BUY", new() { ["marketAttempts"] = "[99]" });

        client.Clock.Advance(TimeSpan.FromDays(1));
        client.Enter();
        Assert.DoesNotContain(client.Record(UserDataType.MarketData).AsArray(), slot => (bool)slot!["isPurchased"]!);
    }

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
        Assert.Equal(prices.Order(), prices);
        Assert.True(prices[^1] > prices[0]);
        Assert.Contains("sold out", client.Refused("MARKET_BUY", new() { ["id"] = "gold", ["index"] = 0 }));
        Assert.Contains("for gems", client.Refused("MARKET_BUY", new() { ["id"] = "gold", ["index"] = 1 })); // that one costs money
        Assert.Contains("for gems", client.Refused("MARKET_BUY", new() { ["id"] = "gems", ["index"] = 0 }));
    }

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
        client.Call("PROFILE_CHANGE_AVATAR", new() { ["index"] = hero });
        Assert.Contains("locked", client.Refused("PROFILE_CHANGE_AVATAR", new() { ["index"] = (int)HeroName.Joe }));
    }
}
