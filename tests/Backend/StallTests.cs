/*
 * Tests stalls through the STALL_ACTION and STALL_UPGRADE calls: opening, collecting, levels,
 * stars and the materials they take. Tests of a working stall start from WithOpenStall, which
 * leaves stall 0 with its first star. Work takes time, so the clock has to move between opening
 * and collecting.
 */
using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class StallTests
{
    [Fact]
    public void A_stall_opens_sells_and_grows()
    {
        using var client = WithOpenStall();
        var tickets = client.Balance(Currency.Tickets);
        Tap(client, "Open", 1);
        Assert.True(client.Balance(Currency.Tickets) < tickets);
        Assert.Contains("at work", client.Refused("STALL_ACTION", Taps("Collect", 1)));

        client.Clock.Advance(TimeSpan.FromHours(1));
        Tap(client, "Collect", 1);
        var gold = client.Balance(Currency.Gold);
        Assert.True(gold > 0 && client.Balance(Currency.XP) > 0);

        // Three runs between two calls all count, but no more than time allows.
        Assert.Contains("at work", client.Refused("STALL_ACTION", Taps("Open", 3, "Collect", 3)));
        client.Clock.Advance(TimeSpan.FromHours(2));
        Tap(client, "Open", 3, "Collect", 3);
        // All four runs pay the same, and the account began without gold, so the total is four
        // times the first yield.
        Assert.Equal(4 * gold, client.Balance(Currency.Gold));

        Assert.Contains("enough", client.Refused("STALL_UPGRADE", new() { ["Index"] = 0, ["name"] = "LevelUp" }));
        // Four runs were too few for a level. Setting the count directly saves opening the stall
        // again and again.
        client.Edit(player => player.Records.Get(StallRecord.Key)[0].OpenCount = 10);
        client.Call("STALL_UPGRADE", new() { ["Index"] = 0, ["name"] = "LevelUp" });
        Assert.Equal(2, (int)client.Record(UserDataType.Stalls)["0"]!["Level"]!);
    }

    /// <summary>
    /// Exactly the recipe's materials are paid in, so each count must be back at zero once the
    /// second star is bought.
    /// </summary>
    [Fact]
    public void A_star_takes_its_materials()
    {
        using var client = WithOpenStall();
        Assert.Contains("needed", client.Refused("STALL_UPGRADE", new() { ["Index"] = 0 }));
        client.Edit(player =>
        {
            foreach (var (material, count) in player.Content.Tables.Stalls.Find(WeaponType.Nunchucks)!.GetUpgradeRecipe(1))
                player.Pay(new Reward(UserDataType.Materials, count, (int)material));
        });
        client.Call("STALL_UPGRADE", new() { ["Index"] = 0 });
        Assert.All(client.Record(UserDataType.Materials).AsObject(), material => Assert.Equal(0, (int)material.Value!));
        Assert.Equal(2, (int)client.Record(UserDataType.Stalls)["0"]!["Stars"]!);
    }

    /// <summary>The pace of the first month rests on this: the recipes and the draws are written in two places.</summary>
    [Fact]
    public void Five_draws_of_material_pay_for_a_first_star()
    {
        using var client = new TestClient().Enter();
        var recipes = new List<HashSet<int>>();
        client.Edit(player =>
            recipes.AddRange(
                player
                    .Content.Tables.Stalls.Rows.Take(5)
                    .Select(stall => stall.GetUpgradeRecipe(1).Keys.Select(kind => (int)kind).ToHashSet())
            )
        );
        var draws = client.Rolls(MivvoRolls.Materials);
        // Repeats within five draws don't matter: as a set, they must match the materials of one
        // of the first five stalls. A round of 25 draws must bring 15 different materials.
        Assert.All(draws.Chunk(5), set => Assert.Contains(recipes, recipe => recipe.SetEquals(set)));
        Assert.All(draws.Chunk(25), round => Assert.Equal(15, round.Distinct().Count()));
    }

    /// <summary>
    /// The upgrade is what opens the stall, taking it from no stars to one. The caller has to
    /// dispose of the client.
    /// </summary>
    static TestClient WithOpenStall()
    {
        var client = new TestClient().Enter();
        Assert.Contains("not open", client.Refused("STALL_ACTION", Taps("Open", 1)));
        client.Edit(player => player.Records.Get(StallRecord.Key)[0].Stars = 0); // as the first won level does
        client.Call("STALL_UPGRADE", new() { ["Index"] = 0 });
        return client;
    }

    static void Tap(TestClient client, params object[] taps) => client.Call("STALL_ACTION", Taps(taps));

    /// <summary>
    /// Takes pairs of a name and an int, and packs them for stall 0 as a string of JSON: "Open", 3,
    /// "Collect", 3 gives {"0":{"Open":3,"Collect":3}}. A name without a count would run past the
    /// end of the array.
    /// </summary>
    static JsonObject Taps(params object[] taps)
    {
        var stall = new JsonObject();
        for (var i = 0; i < taps.Length; i += 2)
            stall[(string)taps[i]] = (int)taps[i + 1];
        return new() { ["Data"] = new JsonObject { ["0"] = stall }.ToJsonString() };
    }
}
