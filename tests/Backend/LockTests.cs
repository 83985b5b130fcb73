/*
 * Checks that calls are refused with the right reason while a feature is locked, a level is too
 * low, the bag is full or a number names nothing. Most tests bring a fresh player to just before
 * the limit, expect the refusal, then lift the limit and send the same call again. The second half
 * matters: it shows that the lock caused the refusal and not a fault in the parameters. PutInTeam
 * supplies the fighter that the battles need.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests;

/// <summary>What the client's screens keep a player from, the backend refuses too.</summary>
public class LockTests
{
    /// <summary>
    /// Each row holds a feature, a function behind it and parameters that must work as soon as the
    /// feature is open.
    /// </summary>
    [Theory]
    [InlineData(Unlock.Charms, "COLLECT_ACTION", """{"name":"collectWelcomeCharms"}""")]
    [InlineData(Unlock.Events, "COLLECT_ACTION", """{"name":"collectEventDailyGift"}""")]
    [InlineData(Unlock.Events, "COLLECT_ACTION", """{"name":"collectWeeklyEventWelcome"}""")]
    [InlineData(Unlock.TechTree, "TECHTREE_ACTION", """{"id":"Red","attempts":1}""")]
    [InlineData(Unlock.Casino, "CASINO_LOOT", """{"attemptList":[]}""")]
    [InlineData(Unlock.Market, "MARKET_BUY", """{"marketAttempts":"[0]"}""")]
    [InlineData(Unlock.Sewer, "BATTLE", """{"teamKey":"0","index":SEWER}""")]
    [InlineData(Unlock.HardMode, "TECHTREE_ACTION", """{"name":"CollectHardBoostIntro"}""")]
    [InlineData(Unlock.Temple, "TECHTREE_ACTION", """{"name":"CollectFirstCandles"}""")]
    [InlineData(Unlock.TechnoArena, "TECHNO_ARENA_ACTION", "{}")]
    public void A_call_is_refused_until_its_feature_opens(Unlock feature, string function, string text)
    {
        // The battle's text becomes valid JSON only when SEWER is replaced by the mode's number;
        // the other rows pass through unchanged.
        var parameters = JsonNode.Parse(text.Replace("SEWER", $"{(int)BattleMode.Sewer}"))!.AsObject();
        using var client = new TestClient().Enter();
        // The battle row fights with team 0, which needs a hero before the call can succeed after
        // the unlock.
        client.Edit(player => PutInTeam(player, ColorType.Red));
        Assert.Contains("locked", client.Refused(function, parameters));
        client.Reach(feature).Call(function, parameters);
    }

    [Fact]
    public void Shards_become_essence_only_from_their_level()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            // With plenty of shards in hand, the level is all that can stand in the way: 49 is
            // refused and 50 is accepted.
            player.Grant(Currency.ShardsArtifactBlue, 1000);
            player.Statistics[StatisticsType.XpLevel] = 49;
        });
        Assert.Contains("yet", client.Refused(new ConvertDragonDustCall(1)));
        client.Edit(player => player.Statistics[StatisticsType.XpLevel] = 50);
        client.Call(new ConvertDragonDustCall(1));
    }

    [Fact]
    public void A_box_pays_nothing_that_is_still_locked()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Pay(new Reward(Currency.CurrencyBox, 1)));
        // The second number is a place in the list of prizes. Silver's place is refused for this
        // new player, and the box must still be there for the next call, which opens it with
        // another prize.
        Assert.Contains("locked", client.Refused(new OpenCurrencyBoxCall([0, CurrencyBoxRules.Prizes.IndexOf(Currency.Silver)])));
        client.Call(new OpenCurrencyBoxCall([0, 1]));
    }

    [Fact]
    public void Summons_fill_the_bag_to_its_last_place_and_stop_soon_after()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
            player.Pay(
                new(Currency.SummonScrolls, 200),
                new(Currency.Orbs, 200),
                new(Currency.HeroCard, 1),
                new(Currency.ShardsHeroBlue, 500)
            )
        );
        // Half of the 200 scrolls fill the bag. The other half is still in the wallet, so the next
        // refusal is about room and not about the price.
        client.Call(new SummonScrollsCall([100]));
        Assert.Contains("no room", client.Refused(new SummonScrollsCall([100])));
        client.Call(new SummonOrbsCall([5, 5])); // the client may not have counted some prizes yet
        // After those ten extra summons even a single one is refused, and so are shards and the
        // hero card, though all were paid for above: every way of summoning must check the same
        // bag.
        Assert.Contains("no room", client.Refused(new SummonOrbsCall([1])));
        Assert.Contains("no room", client.Refused(new SummonShardsCall("ShardsHeroBlue", 1)));
        Assert.Contains("no room", client.Refused(new SummonShardsCall("HeroCard", Index: 0)));
    }

    /// <summary>
    /// A null refusal means that the battle must start. None is open to a red fighter, Purple takes
    /// a white one but not a red one, and White has no sewer of its own.
    /// </summary>
    [Theory]
    [InlineData(ColorType.None, ColorType.Red, null)]
    [InlineData(ColorType.Red, ColorType.Red, null)]
    [InlineData(ColorType.Purple, ColorType.White, null)]
    [InlineData(ColorType.Purple, ColorType.Red, "faction")]
    [InlineData(ColorType.White, ColorType.White, "no such sewer")]
    public void A_factions_sewer_lets_in_only_that_faction(ColorType sewer, ColorType fighter, string? refusal)
    {
        using var client = new TestClient().Enter().Reach(Unlock.Sewer);
        client.Edit(player =>
        {
            player.Statistics[StatisticsType.Progress_Sewer] = 300;
            PutInTeam(player, fighter);
        });
        JsonObject battle = new()
        {
            ["teamKey"] = "0",
            ["index"] = (int)BattleMode.Sewer,
            ["value"] = (int)sewer,
        };
        if (refusal is null)
            client.Call("BATTLE", battle);
        else
            Assert.Contains(refusal, client.Refused("BATTLE", battle));
    }

    /// <summary>
    /// The first three indexes are int.MaxValue divided by 20, 10 and 5. One step further leaves
    /// the range of an int: (214748364 + 1) * 10 is 2147483650, which would wrap to a negative goal
    /// that any progress has passed. The last two rows have a harmless index but name a sewer that
    /// does not exist.
    /// </summary>
    [Theory]
    [InlineData("campaignAchievement", 107374182, null)]
    [InlineData("sewerAchievement", 214748364, null)]
    [InlineData("hardmodeAchievement", 429496729, null)]
    [InlineData("sewerAchievement", 4, -1)]
    [InlineData("sewerAchievement", 4, (int)ColorType.White)]
    public void A_milestone_that_does_not_exist_pays_nothing(string name, int index, int? sewer)
    {
        using var client = new TestClient().Enter().Reach(Unlock.Sewer);
        // Both sewers have progress, so that the rows with index 4 are not refused merely because
        // the player has not come far enough.
        client.Edit(player =>
            player.Statistics[StatisticsType.Progress_Sewer] = player.Statistics[StatisticsType.Progress_Sewer_Purple] = 100
        );
        client.Refused(
            "COLLECT_ACTION",
            new()
            {
                ["name"] = name,
                ["index"] = index,
                ["value"] = sewer,
            }
        );
    }

    /// <summary>
    /// Grants the first hero of the faction in the content and makes it the only member of team 0.
    /// The whole record is replaced, so any other teams of the player are gone afterwards.
    /// </summary>
    internal static void PutInTeam(Player player, ColorType faction)
    {
        var hero = player.GrantHero(player.Content.Heroes.First(row => row._type == faction)._name, 0);
        player.Records.Set(UserDataType.Teams, new JsonObject { ["0"] = new JsonObject { ["0"] = hero.Id } });
    }
}
