using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class SummonTests
{
    [Fact]
    public void The_first_summon_gives_five_different_fighters_that_are_there_after_a_restart()
    {
        using var client = new TestClient();
        client.Enter();
        var expected = client.Rolls(MivvoRolls.RecruitScrolls)[..5];
        var answer = client.Call("SUMMON_SCROLLS", new() { ["attemptList"] = new JsonArray(5) });

        Assert.Equal(5, expected.Distinct().Count());
        Assert.Equal(expected.Select(hero => "hero_" + (HeroName)hero), answer["grantItemsToUserResult"]!.AsArray().Select(item => (string)item!["itemId"]!));
        Assert.Equal(0, client.Balance(Currency.SummonScrolls));
        client.Restart();
        Assert.Equal(expected.Select(hero => "hero_" + (HeroName)hero), client.Load()["inventory"]!.AsArray().Select(item => (string)item!["itemId"]!));
    }

    /// <summary>The client takes numbers from the front and appends what answers bring. Both queues must stay the same for ever.</summary>
    [Fact]
    public void Client_and_backend_hold_the_same_queues()
    {
        using var client = new TestClient();
        client.Enter();
        client.Edit(player => player.Pay(new(Currency.SummonScrolls, 500), new(Currency.Orbs, 200), new(Currency.ShardsHeroPurple, 500), new(Currency.ShardsMaterialBlue, 500)));
        var mirror = Enum.GetValues<MivvoRolls>().Where(kind => kind != MivvoRolls.None).ToDictionary(kind => kind, client.Rolls);

        Summon(MivvoRolls.RecruitScrolls, 106, "SUMMON_SCROLLS", new() { ["attemptList"] = new JsonArray(1, 100, 5) });
        Summon(MivvoRolls.RecruitOrbs, 51, "SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(50, 1) });
        Summon(MivvoRolls.RecruitShardsPurple, 10, "SUMMON_SHARDS", new() { ["type"] = "ShardsHeroPurple", ["attempts"] = 10 });
        Summon(MivvoRolls.Materials, 7, "SUMMON_SHARDS", new() { ["type"] = "ShardsMaterialBlue", ["attempts"] = 7 });
        // New factions: the client has thrown its queue away and takes its summons from the answer.
        mirror[MivvoRolls.RecruitOrbs].Clear();
        var answer = client.Call("SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(5), ["slot"] = OrbFactions.FlagOf(ColorType.Red) });
        Append(answer);
        mirror[MivvoRolls.RecruitOrbs].RemoveRange(0, 5);

        foreach (var (kind, queue) in mirror)
            Assert.Equal(client.Rolls(kind), queue);

        void Summon(MivvoRolls kind, int count, string function, JsonObject parameters)
        {
            mirror[kind].RemoveRange(0, count);
            Append(client.Call(function, parameters));
        }

        void Append(JsonObject answer)
        {
            foreach (var (key, payload) in answer)
                if (key.StartsWith("CACHE_PAYLOAD_"))
                    mirror[Enum.Parse<MivvoRolls>(key["CACHE_PAYLOAD_".Length..])].AddRange(payload!.AsArray().Select(number => (int)number!));
        }
    }

    [Fact]
    public void Real_odds_are_the_shown_odds()
    {
        using var client = new TestClient();
        client.Enter();
        var counts = new Dictionary<HeroName, int>();
        Dictionary<HeroName, double> shown = [];
        const int Draws = 90_000;
        client.Edit(player =>
        {
            shown = SummonOdds.Orb(player.Content.Heroes, player.Tuning.GetValue(TuningStats.Summon_ScrollPurpleWhiteOdds, 0, true));
            for (var drawn = 0; drawn < Draws; drawn += 150)
            {
                player.Rolls.Renew(MivvoRolls.RecruitOrbs);
                foreach (var hero in player.Rolls.Take(MivvoRolls.RecruitOrbs, 150))
                    counts[(HeroName)hero] = counts.GetValueOrDefault((HeroName)hero) + 1;
            }
        });
        Assert.Equal(1, shown.Values.Sum(), 6);
        foreach (var (hero, chance) in shown)
            Assert.InRange(counts.GetValueOrDefault(hero), Draws * chance - 5 * Math.Sqrt(Draws * chance), Draws * chance + 5 * Math.Sqrt(Draws * chance));
    }

    /// <summary>A game that died without an answer sends its last summon again at the next login.</summary>
    [Fact]
    public void A_summon_that_is_sent_again_counts_once()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Grant(Currency.Orbs, 10));
        var summon = new JsonObject { ["attemptList"] = new JsonArray(1), ["CALL_ID"] = 1 };
        client.Call("SUMMON_ORBS", summon);
        summon["TRYING_AGAIN"] = true;
        client.Restart();
        client.Call("SUMMON_ORBS", summon);
        Assert.Equal(9, client.Balance(Currency.Orbs));
        summon["CALL_ID"] = 2;
        client.Call("SUMMON_ORBS", summon);
        Assert.Equal(8, client.Balance(Currency.Orbs));
        Assert.Contains("far ahead", client.Refused("SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(1), ["CALL_ID"] = int.MaxValue }));
    }
}
