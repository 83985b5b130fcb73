using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class ProgressionTests
{
    [Fact]
    public void A_level_up_costs_its_xp_and_pays()
    {
        using var client = new TestClient().Enter();
        Assert.Contains("XP", client.Refused("XP_LEVEL_UP"));
        client.Edit(player => player.Grant(Currency.XP, 150));
        client.Call("XP_LEVEL_UP");
        Assert.Equal(50, client.Balance(Currency.XP));
        Assert.True(client.Balance(Currency.Gems) > 0);
        Assert.Equal(2, (int)client.Load()["statistics"]!["XpLevel"]!);
    }

    [Fact]
    public void Pizzas_come_back_up_to_the_cap()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Charge(Currency.Tickets, 10));
        client.Clock.Advance(TimeSpan.FromMinutes(9));
        Collect(20);
        client.Clock.Advance(TimeSpan.FromMinutes(26));
        Collect(23); // three whole periods of ten minutes
        client.Clock.Advance(TimeSpan.FromMinutes(20));
        client.Call(new CollectTicketsCall(Amount: 1)); // the second came on the call's way
        Collect(24);
        client.Clock.Advance(TimeSpan.FromHours(20));
        Collect(30);

        void Collect(int expected)
        {
            client.Call("COLLECT_ACTION", new() { ["name"] = "collectTickets", ["index"] = 1 });
            Assert.Equal(expected, client.Balance(Currency.Tickets));
        }
    }

    [Fact]
    public void Gifts_pay_once_each()
    {
        using var client = new TestClient().Enter();
        client.Call("COLLECT_ACTION", new() { ["name"] = "daily" });
        var first = client.Load()["currencies"]!.ToJsonString();
        client.Call("COLLECT_ACTION", new() { ["name"] = "daily" });
        Assert.Equal(first, client.Load()["currencies"]!.ToJsonString());

        Assert.Contains("ready", client.Refused("HOURLY_COLLECT")); // not at the first account level
        client.Edit(player => player.Statistics[StatisticsType.XpLevel] = 2);
        client.Call("HOURLY_COLLECT", new() { ["clientStreak"] = 99, ["clientNow"] = "2099-01-01" });
        Assert.Contains("ready", client.Refused("HOURLY_COLLECT"));
        client.Clock.Advance(TimeSpan.FromHours(2));
        client.Call("HOURLY_COLLECT");

        client.Call("COLLECT_ACTION", new() { ["name"] = "welcomeBack" });
        Assert.Contains("already", client.Refused("COLLECT_ACTION", new() { ["name"] = "welcomeBack" }));
        client.Clock.Advance(TimeSpan.FromDays(1));
        client.Restart();
        client.Call("COLLECT_ACTION", new() { ["name"] = "welcomeBack" });
    }

    [Fact]
    public void Quests_are_dealt_daily_and_paid_when_done()
    {
        using var client = new TestClient().Enter();
        var summons = new JsonObject
        {
            ["name"] = "daily",
            ["nameList"] = new JsonArray("UseSummon"),
            ["index"] = 1,
        };
        Assert.Contains("finished", client.Refused("QUESTS_ACTION", summons));
        client.Call("SUMMON_SCROLLS", new() { ["attemptList"] = new JsonArray(5) });
        client.Call("QUESTS_ACTION", summons);
        client.Call("QUESTS_ACTION", summons); // arrives twice
        Assert.Equal(1, client.Balance(Currency.TavernRolls)); // twenty points are one milestone
        Assert.Equal(0, client.Balance(Currency.ShardsMaterialBlue));

        client.Clock.Advance(TimeSpan.FromDays(1));
        client.Restart();
        Assert.Contains("finished", client.Refused("QUESTS_ACTION", summons)); // dealt anew, from the counters as they are now
        Assert.Equal(2, (int)client.Record(UserDataType.DailyGiftData)["DayStreak"]!);
    }

    [Fact]
    public void A_new_players_quests_pay_each_tier_once()
    {
        using var client = new TestClient().Enter();
        client.Call("SUMMON_SCROLLS", new() { ["attemptList"] = new JsonArray(5) });
        client.Edit(player => player.Heroes.First().Level = 10);
        client.Call("QUESTS_ACTION", new() { ["name"] = "beginners", ["index"] = 2 });
        client.Call("QUESTS_ACTION", new() { ["name"] = "beginners", ["index"] = 2 });
        Assert.Equal(200, (int)client.Record(UserDataType.MivvoStats)["BeginnersQuests"]!);
        Assert.Contains("final", client.Refused("QUESTS_ACTION", new() { ["name"] = "beginnersFinal" }));
    }

    [Fact]
    public void Mastery_is_paid_level_by_level_and_given_back()
    {
        using var client = new TestClient().Enter().Reach(Unlock.TechTree);
        Assert.True((bool)client.Call("TECHTREE_ACTION", Track(1))["REFRESH_ME"]!);
        client.Edit(player => player.Pay(new(Currency.MasteryScrollClass, 1000), new(Currency.GoldMillions, 100)));
        client.Call("TECHTREE_ACTION", Track(70)); // the cap is 60
        Assert.Equal(60, Level());
        Assert.Contains("cap", client.Refused("TECHTREE_ACTION", new() { ["name"] = "BoostTechTreeMaxLevel" }));
        client.Call("TECHTREE_ACTION", Track(0, "TechTreeReset")); // the first one is free
        Assert.Equal(
            (0, 1000, 100, 0),
            (Level(), client.Balance(Currency.MasteryScrollClass), client.Balance(Currency.GoldMillions), client.Balance(Currency.Gold))
        );
        client.Call("TECHTREE_ACTION", Track(1));
        Assert.Contains("Gems", client.Refused("TECHTREE_ACTION", Track(0, "TechTreeReset")));

        int Level() => (int)client.Record(UserDataType.TechTreeData)["Mage"]!;
        static JsonObject Track(int attempts, string? name = null) =>
            new()
            {
                ["name"] = name,
                ["id"] = "Mage",
                ["attempts"] = attempts,
            };
    }
}
