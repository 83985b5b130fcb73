using System.Text.Json.Nodes;
using Backend;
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
        Assert.Equal(
            expected.Select(hero => "hero_" + (HeroName)hero),
            answer["grantItemsToUserResult"]!.AsArray().Select(item => (string)item!["itemId"]!)
        );
        Assert.Equal(0, client.Balance(Currency.SummonScrolls));
        client.Restart();
        Assert.Equal(
            expected.Select(hero => "hero_" + (HeroName)hero),
            client.Load()["inventory"]!.AsArray().Select(item => (string)item!["itemId"]!)
        );
    }

    /// <summary>The client takes numbers from the front and appends what answers bring. Both queues must stay the same for ever.</summary>
    [Fact]
    public void Client_and_backend_hold_the_same_queues()
    {
        using var client = new TestClient();
        client.Enter().WithLargeBag();
        client.Edit(player =>
            player.Pay(
                new(Currency.SummonScrolls, 500),
                new(Currency.Orbs, 200),
                new(Currency.ShardsHeroPurple, 500),
                new(Currency.ShardsMaterialBlue, 500)
            )
        );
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
                    mirror[Enum.Parse<MivvoRolls>(key["CACHE_PAYLOAD_".Length..])]
                        .AddRange(payload!.AsArray().Select(number => (int)number!));
        }
    }

    /// <summary>A million fighters are drawn in each way, as players draw them, and compared with what the odds screen says.</summary>
    [Theory]
    [InlineData(MivvoRolls.RecruitScrolls, OrbFactions.All)]
    [InlineData(MivvoRolls.RecruitOrbs, OrbFactions.All)]
    [InlineData(MivvoRolls.RecruitOrbs, 1 + 16)]
    [InlineData(MivvoRolls.RecruitShardsPurple, OrbFactions.All)]
    public void Real_odds_are_the_shown_odds(MivvoRolls kind, int factions)
    {
        using var client = new TestClient().Enter();
        var counts = new Dictionary<HeroName, int>();
        Dictionary<HeroName, double> shown = [];
        const int Draws = 1_000_000;
        client.Edit(player =>
        {
            List<HeroDataRaw> heroes = [.. player.Content.Heroes.Where(hero => OrbFactions.Holds(factions, hero._type))];
            var whiteOrPurple = player.Tuning.GetValue(TuningStats.Summon_ScrollPurpleWhiteOdds, 0);
            shown = kind switch
            {
                MivvoRolls.RecruitScrolls => SummonOdds.Scroll(heroes, player.Tuning),
                MivvoRolls.RecruitOrbs => SummonOdds.Orb(heroes, player.Tuning),
                _ => SummonOdds.PurpleShards(heroes, player.Tuning.GetValue(TuningStats.Summon_PurpleShardsEliteOdds, 0), whiteOrPurple),
            };
            player.Counters[MivvoStats.OrbSelection] = factions;
            player.Counters[MivvoStats.Count_Recruit] = 1; // the very first summon is arranged
            player.Rolls.Renew(kind);
            for (var drawn = 0; drawn < Draws; drawn += 40)
                foreach (var hero in player.Rolls.Take(kind, 40))
                    counts[(HeroName)hero] = counts.GetValueOrDefault((HeroName)hero) + 1;
        });
        Assert.Equal(1, shown.Values.Sum(), 6);
        Assert.Empty(counts.Keys.Except(shown.Keys));
        var featured = 0;
        client.Edit(player =>
        {
            foreach (var (hero, chance) in shown)
            {
                var (expected, drawn) = (Draws * chance, counts.GetValueOrDefault(hero));
                var margin = 5 * Math.Sqrt(expected);
                // The week's featured fighters come more often from scrolls, and base fighters make room for them.
                if (kind == MivvoRolls.RecruitScrolls && player.Content.FeaturedHeroes.Exists(row => row._name == hero))
                {
                    Assert.True(drawn > expected * 2);
                    featured++;
                }
                else
                    Assert.InRange(
                        drawn,
                        kind == MivvoRolls.RecruitScrolls && player.Content.Hero(hero)._rarity == RarityType.Base
                            ? expected * 0.9
                            : expected - margin,
                        expected + margin
                    );
            }
        });
        Assert.Equal(kind == MivvoRolls.RecruitScrolls, featured > 0);
    }

    [Fact]
    public void A_hero_card_offers_four_fighters_as_often_as_shown()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            var shown = SummonOdds.HeroCard(player.Content.Heroes, player.Tuning.GetValue(TuningStats.Summon_ScrollPurpleWhiteOdds, 0));
            var counts = new Dictionary<HeroName, int>();
            const int Cards = 20_000;
            for (var card = 0; card < Cards; card++)
            {
                HeroCards.Offer(player);
                var offer = player.Records.Get(SummonRules.HeroCardOffer).Select(hero => (HeroName)hero).ToList();
                Assert.Equal(4, offer.Distinct().Count());
                foreach (var hero in offer)
                    counts[hero] = counts.GetValueOrDefault(hero) + 1;
            }
            foreach (var (hero, chance) in shown)
                Assert.InRange(
                    counts.GetValueOrDefault(hero),
                    Cards * chance - 5 * Math.Sqrt(Cards * chance),
                    Cards * chance + 5 * Math.Sqrt(Cards * chance)
                );
        });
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
        Assert.Contains(
            "far ahead",
            client.Refused("SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(1), ["CALL_ID"] = int.MaxValue })
        );
    }
}
