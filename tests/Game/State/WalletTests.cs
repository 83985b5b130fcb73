/*
 * Checks the player's balances and heroes: local changes, their limits, and how answers from the
 * backend are merged in. WalletTests starts from registered currencies and HeroGrantTests from the
 * loaded tables. Both work on the static Inventory, so each clears it when a test ends.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Game.Tests.State;

public sealed class WalletTests : IDisposable
{
    public WalletTests() =>
        Inventory.RegisterCurrencies(
            new()
            {
                ["GO"] = 500_000,
                ["GM"] = 2,
                ["GE"] = 30,
                ["??"] = 5,
            }
        );

    public void Dispose()
    {
        Inventory.Clear();
        Inventory.RegisterCurrencies([]);
    }

    /// <summary>
    /// The start is 2 times 1,000,000 from GM plus 500,000 from GO, so 2,500,000. Adding 600,000
    /// carries into the millions and gives 3,100,000. The last case exceeds an int, so Gold is a
    /// long and GetCurrency stops at int.MaxValue; a total below zero is kept, with 0 millions.
    /// </summary>
    [Theory]
    [InlineData(600_000, 3_100_000, 3)]
    [InlineData(-2_400_000, 100_000, 0)]
    [InlineData(-2_600_000, -100_000, 0)]
    [InlineData(2_147_483_647, 2_149_983_647, 2149)]
    public void Gold_is_one_amount_in_two_balances(int change, long total, int millions)
    {
        Inventory.AddToCurrency(Currency.Gold, change);
        Assert.Equal((total, millions), (Inventory.Gold, Inventory.GoldMillions));
        Assert.Equal((int)Math.Min(total, int.MaxValue), Inventory.GetCurrency(Currency.Gold));
    }

    [Fact]
    public void A_balance_stops_at_the_end_of_its_range_instead_of_turning_over()
    {
        Inventory.AddToCurrency(Currency.Gems, int.MaxValue);
        Assert.Equal(int.MaxValue, Inventory.Gems);
    }

    /// <summary>
    /// FriendBucks was not among the registered currencies, so the addition is dropped instead of
    /// opening a new balance.
    /// </summary>
    [Fact]
    public void What_the_login_did_not_bring_cannot_be_granted()
    {
        Inventory.AddToCurrency(Currency.FriendBucks, 10);
        Assert.Equal(0, Inventory.GetCurrency(Currency.FriendBucks));
    }

    [Fact]
    public void The_backend_has_the_last_word_only_after_a_login_or_a_purchase()
    {
        Inventory.LoadCurrencyClaims(
            new JsonObject
            {
                ["GE"] = "120",
                ["GEM"] = 5,
                ["ZZ"] = 7,
            }
        );
        // The check after a battle leaves the 30 gems and also keeps the claim, so the purchase
        // can still apply the 120. The unknown codes are passed over.
        Inventory.CheckCurrencyDisparity(PlayFabCalls.BATTLE);
        Assert.Equal(30, Inventory.Gems);
        Inventory.CheckCurrencyDisparity(PlayFabCalls.ATTEMPT_PURCHASE);
        Assert.Equal(120, Inventory.Gems);
    }
}

/// <summary>
/// Heroes are added locally first and get their instance ids later, from grants that may arrive
/// more than once.
/// </summary>
public sealed class HeroGrantTests : IDisposable
{
    public HeroGrantTests() => Tables.Load();

    public void Dispose() => Inventory.Clear();

    static JsonObject Grant(string id, HeroName hero, int? rank = null) =>
        new()
        {
            ["itemInstanceId"] = id,
            ["itemId"] = HeroDB.GetRawData(hero)!._itemID,
            ["customData"] = rank is null ? null : new JsonObject { ["Rank"] = rank },
        };

    /// <summary>
    /// Rank decides who gets which id: "a" has rank 3 and goes to the second hero, "b" has none and
    /// goes to the first, of rank 0. The repeated "a" adds nobody. When "c" arrives no hero is
    /// waiting, so it becomes a third one.
    /// </summary>
    [Fact]
    public void A_summoned_hero_gets_its_item_once_and_a_second_copy_waits_for_its_own()
    {
        var (first, second) = (new HeroData("", HeroName.Smith, 0), new HeroData("", HeroName.Smith, 3));
        Inventory.AddHeroToInventory([first, second], true);
        Inventory.LoadHeroGrants(new JsonArray(Grant("a", HeroName.Smith, 3)));
        Inventory.LoadHeroGrants(new JsonArray(Grant("a", HeroName.Smith, 3), Grant("b", HeroName.Smith))); // answers may repeat themselves
        Assert.Equal(("b", "a", 2), (first.InstanceID, second.InstanceID, Inventory.HeroCount));

        Inventory.LoadHeroGrants(new JsonArray(Grant("c", HeroName.Smith)));
        Assert.Equal(3, Inventory.HeroCount);
        Assert.Equal(1, Inventory.HeroCountUnique);
    }

    /// <summary>
    /// Silver is unlocked by owning a Grand Master, so revoking the only one locks it again.
    /// </summary>
    [Fact]
    public void Silver_closes_with_the_last_Grand_Master_as_it_does_in_the_backend()
    {
        var master = new HeroData("a", HeroName.Smith, (int)RankType.GrandMaster);
        Inventory.AddHeroToInventory(master, false);
        Assert.True(Inventory.IsCurrencyUnlocked(Currency.Silver));
        Inventory.RevokeHeroes([master]);
        Assert.False(Inventory.IsCurrencyUnlocked(Currency.Silver));
    }
}
