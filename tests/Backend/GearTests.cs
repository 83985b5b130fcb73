/*
 * Plays dragons, the zone shop, mutagen boosts and charms from payment to stored result. A test
 * stocks its player through Edit, sends named calls with JSON parameters, then checks the answer,
 * a Record or a Balance. Where luck decides, the expectation is computed from the player's own
 * rolls with the Rules classes, or counted over many rolls, so no particular prize is written
 * down. Calls within a test build on each other: later ones depend on what earlier ones spent, won
 * or collected.
 */
using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class GearTests
{
    [Fact]
    public void Dragons_hatch_are_worn_fed_and_merged()
    {
        using var client = new TestClient().Enter();
        var hero = "";
        client.Edit(player =>
        {
            player.Pay(
                new(Currency.ShardsArtifactUltra, 1000),
                new(Currency.ArtifactDust, 1_000_000),
                new(Currency.GoldMillions, 100),
                new(Currency.Gems, 1000)
            );
            hero = player.GrantHero(HeroName.Smith, 0).Id;
        });
        var answer = client.Call("SUMMON_SHARDS", new() { ["type"] = "ShardsArtifactUltra", ["attempts"] = 20 });
        // The answer groups the hatched ids by kind. Merging needs two of one kind, so the first
        // group with more than one id is taken; First throws if all 20 summons differ.
        var same = answer["dragonShardsResults"]!.AsObject().Select(kind => kind.Value!.AsArray()).First(ids => ids.Count > 1);
        var (dragon, twin) = ((string)same[0]!, (string)same[1]!);

        // One owner is a hero of this player and the other an id that is not. The call as a whole
        // succeeds, but only the real owner is stored and the twin's owner object stays empty.
        client.Call(
            "ARTIFACT_SAVE_CHANGES",
            new()
            {
                ["teamKey"] = "0",
                ["artifactOwners"] = new JsonObject
                {
                    ["0"] = new JsonObject { [dragon] = hero, [twin] = "somebody else's" },
                },
            }
        );
        Assert.Equal(hero, (string)Dragon(dragon)!["owner"]!["0"]!);
        Assert.Empty(Dragon(twin)!["owner"]!.AsObject());

        // The same merge is refused now and accepted once both dragons have had five level-ups,
        // which shows that the level is what it waits for.
        Assert.Contains("merged", client.Refused("ARTIFACT_LEVELUP", Pair("MergeArtifacts")));
        foreach (var id in (string[])[dragon, twin])
            client.Call(
                "ARTIFACT_LEVELUP",
                new()
                {
                    ["id"] = id,
                    ["attempts"] = 5,
                    ["dustingArtisIds"] = new JsonArray(),
                }
            );
        client.Call("ARTIFACT_LEVELUP", Pair("MergeArtifacts"));
        // Merging lifts the first dragon from 5 to 6 and removes the twin from the record, so
        // Dragon returns null for it. Unmerging below reverses this: level 5 again and one dragon
        // handed back.
        Assert.Equal((6, null), ((int)Dragon(dragon)!["level"]!, Dragon(twin)));
        var back = client.Call("ARTIFACT_LEVELUP", Pair("UnmergeArtifact"));
        Assert.Single(back["dragonShardsResults"]!.AsObject());
        Assert.Equal(5, (int)Dragon(dragon)!["level"]!);

        JsonObject Pair(string name) =>
            new()
            {
                ["name"] = name,
                ["id"] = dragon,
                ["id2"] = twin,
            };
        // Reads the record afresh at each use, so the assertions see the state after the latest
        // call; null means the dragon is no longer owned.
        JsonNode? Dragon(string id) =>
            client.Record(UserDataType.DragonsData).AsArray().FirstOrDefault(owned => (string)owned!["id"]! == id);
    }

    [Fact]
    public void The_zone_shop_sells_each_thing_once_a_month()
    {
        using var client = new TestClient().Enter();
        // This one request is sent four times: refused without tokens, accepted once paid for,
        // refused as already bought, and accepted again in a later month.
        var buy = new JsonObject { ["slot"] = 1, ["index"] = 0 };
        Assert.Contains("tokens", client.Refused("ZONESHOP_BUY", buy));
        client.Edit(player => player.Pay(new Reward(UserDataType.ZoneDrops, 100_000, 0)));
        client.Call("ZONESHOP_BUY", buy);
        Assert.True(client.Balance(Currency.ShardsMaterialBlue) > 0);
        Assert.Contains("already", client.Refused("ZONESHOP_BUY", buy));
        // No month is longer than 31 days, so this lands in another month whatever date the clock
        // started from.
        client.Clock.Advance(TimeSpan.FromDays(31));
        client.Restart();
        client.Call("ZONESHOP_BUY", buy);
    }

    [Fact]
    public void Mutagens_raise_what_the_handed_out_numbers_say()
    {
        using var client = new TestClient().Enter().Reach(Unlock.HardMode);
        var hero = "";
        client.Edit(player =>
        {
            player.Pay(new(Currency.Mutagens, 500), new(Currency.SuperMutagens, 5));
            hero = player.GrantHero(HeroName.Xeno, (int)RankType.GrandMaster).Id;
        });
        // The first 40 rolls are read ahead and landed on the four tiers before the calls use
        // them. The calls split them as 12 + 28, so the second must continue the sequence where
        // the first stopped; starting over would give other sums.
        var expected = new int[4];
        foreach (var roll in client.Rolls(MivvoRolls.MutagenRolls).Take(40))
            HardBoostRules.Land(expected, roll);
        client.Call("TECHTREE_ACTION", Roll("RollHardBoosts", 12));
        client.Call("TECHTREE_ACTION", Roll("RollHardBoosts", 28));
        Assert.Equal(expected, client.Record(UserDataType.HardBoosts)[hero]!.AsArray().Select(tier => (int)tier!));
        // 40 rolls at 10 each take 400 of the 500 mutagens. The 100 left are the mark against
        // which the milestone payment is measured below.
        Assert.Equal(500 - 40 * 10, client.Balance(Currency.Mutagens));
        // The super roll is refused while the lowest tier is under SuperFrom. The rolls may have
        // lifted all four tiers that far, and then there is no refusal to expect.
        if (expected.Min() < HardBoostRules.SuperFrom)
            Assert.Contains("not ready", client.Refused("TECHTREE_ACTION", Roll("RollHardBoostsSuper", 1)));

        var reached = 0;
        // Counts the milestones that 40 rolls satisfy: requirements of 10, 30 and 50 would give 2.
        // One collect call has to take them all.
        client.Edit(player => reached = player.Tuning.GetArray(TuningStats.HardBoost_MilestoneRequirements).Count(rolls => rolls <= 40));
        client.Call("TECHTREE_ACTION", new() { ["name"] = "CollectHardBoostMilestone" });
        var paid = client.Balance(Currency.Mutagens);
        client.Call("TECHTREE_ACTION", new() { ["name"] = "CollectHardBoostMilestone" });
        // Compares three things at once: mutagens were paid exactly if a milestone was reached,
        // the stored count equals the number reached, and the second collect call left the balance
        // alone.
        Assert.Equal((reached > 0, reached, paid), (paid > 100, Collected(), client.Balance(Currency.Mutagens)));

        int Collected() => (int)client.Record(UserDataType.MivvoStats)["HardBoostTopCollections"]!;
        JsonObject Roll(string name, int attempts) =>
            new()
            {
                ["name"] = name,
                ["id"] = hero,
                ["attempts"] = attempts,
            };
    }

    [Fact]
    public void Spins_are_drawn_with_the_odds_that_are_shown()
    {
        // 150 rounds of 90 rolls make 13,500 draws. The standard deviation of a measured share is
        // then at most about 0.0043, so the tolerance of 0.02 leaves chance little room to fail
        // the test while a wrong table still shows.
        const int Rounds = 150;
        using var client = new TestClient().Enter().Reach(Unlock.Charms);
        client.Edit(player =>
        {
            // A result below Prizes is a prize slot and is mapped to its tier; all others count as
            // PendantTier. The loop below therefore runs up to and including PendantTier.
            var tiers = Enumerable
                .Range(0, Rounds)
                .SelectMany(_ => player.Rolls.Take(MivvoRolls.CharmSpins, 90).ToList())
                .Select(roll => CharmRules.GetSpinResultIndex(player.Tuning, roll, [30, 31], [0, 1, 5, 6, 9, 10]))
                .Select(result => result < CharmRules.Prizes ? CharmRules.GetPrizeTier(result) : CharmRules.PendantTier)
                .ToList();
            for (var tier = 0; tier <= CharmRules.PendantTier; tier++)
                Assert.Equal(
                    CharmRules.GetSpinChance(player.Tuning, tier),
                    tiers.Count(drawn => drawn == tier) / (double)tiers.Count,
                    0.02
                );
        });
    }

    [Fact]
    public void Charms_grow_with_pendants_and_spins_pay_what_was_chosen()
    {
        using var client = new TestClient().Enter().Reach(Unlock.Charms);
        var hero = "";
        client.Edit(player =>
        {
            player.Grant(Currency.CharmSpins, 20);
            hero = player.GrantHero(HeroName.Xeno, (int)RankType.GrandMaster).Id;
        });
        var charm = new JsonObject
        {
            ["name"] = "LevelUpHeroCharm",
            ["id"] = hero,
            ["attempts"] = 1,
        };
        // Sent before any pendants are stored, this only answers REFRESH_ME. Once the required
        // counts are written to the record, the same request brings the hero's charm to 1.
        Assert.True((bool)client.Call("HERO_LEVELUP", charm)["REFRESH_ME"]!);
        client.Edit(player =>
        {
            foreach (var (pendant, count) in CharmRules.GetPendantRequirements(player.Tuning, player.Content.Hero(HeroName.Xeno), 0)!)
                player.Records.Get(CharmsRecord.Pendants)[pendant] = count;
        });
        client.Call("HERO_LEVELUP", charm);
        Assert.Equal(1, (int)client.Record(UserDataType.CharmsPerks)[((int)HeroName.Xeno).ToString()]!);

        int[] picks = [(int)HeroName.Xeno, (int)HeroName.Masamune],
            prizes = [0, 1, 5, 6, 9, 10];
        Assert.Contains("twice", client.Refused("CASINO_LOOT", Spin([picks[0], picks[0]], prizes, 1)));
        Assert.Contains("slot", client.Refused("CASINO_LOOT", Spin(picks, [5, 1, 5, 6, 9, 10], 1)));
        // An entry of -1 leaves a choice open. That is refused when a spin is asked for, but
        // accepted in the next call, which has 0 attempts.
        Assert.Contains("cannot be won", client.Refused("CASINO_LOOT", Spin([-1, picks[1]], prizes, 1)));
        client.Call("CASINO_LOOT", Spin([-1, picks[1]], [-1, 1, -1, -1, -1, -1], 0)); // only the choice
        for (var spins = 0; spins < 20; spins++) // one at a time, as after each won pendant another hero is chosen
        {
            var record = client.Record(UserDataType.CharmsData);
            // The record may have no heroCollections yet, which counts as nothing won.
            var won = record["heroCollections"] is { } list ? list.AsArray().Select(item => (int)item!).ToList() : [];
            // The two favourites come first and the elites fill up behind them; Distinct drops
            // repeats and Except drops heroes already won. If Xeno is won, the next spin offers
            // Masamune and the first elite who is neither of the two and not yet won.
            client.Call("CASINO_LOOT", Spin([.. picks.Concat(Elites(client)).Distinct().Except(won).Take(2)], prizes, 1));
        }
        Assert.Equal(0, client.Balance(Currency.CharmSpins));
        Assert.True(client.Balance(Currency.Gold) > 0);
        Assert.Equal(20, (int)client.Record(UserDataType.CharmsData)["spinCount"]!);

        client.Call("COLLECT_ACTION", new() { ["name"] = "collectWelcomeCharms", ["index"] = 1 });
        Assert.Contains("already", client.Refused("COLLECT_ACTION", new() { ["name"] = "collectWelcomeCharms", ["index"] = 1 }));

        // The choices travel as one flat list, the two heroes first and the six slots after them,
        // so their position alone tells them apart.
        static JsonObject Spin(int[] heroes, int[] slots, int attempts) =>
            new()
            {
                ["name"] = "CharmsSpin",
                ["attempts"] = attempts,
                ["attemptList"] = new JsonArray([.. heroes.Concat(slots).Select(choice => (JsonNode)choice)]),
            };
        static List<int> Elites(TestClient client)
        {
            var elites = new List<int>();
            client.Edit(player => elites.AddRange(player.Content.Heroes.Where(hero => hero.IsElite).Select(hero => hero._index)));
            return elites;
        }
    }
}
