/*
 * Sends hero and team calls through a TestClient and checks both the answers and what the save
 * holds afterwards: levelling to a cap and resetting, promotion with fodder, and the filtering of
 * saved teams. Each test enters a client of its own, so none relies on another's heroes. Within a
 * test the order matters, since later steps build on the balance, levels and teams that earlier
 * ones left. Give adds heroes through Edit, while Team and Promote build the JSON that the calls
 * take.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace BackendTests;

public class HeroTests
{
    [Fact]
    public void Levels_are_paid_and_end_at_the_cap_of_the_rank()
    {
        using var client = new TestClient().Enter();
        var id = Give(client, HeroName.Smith, 1)[0];
        Assert.True((bool)client.Call("HERO_LEVELUP", new() { ["id"] = id, ["attempts"] = 3 })["REFRESH_ME"]!); // no gold: nothing to pay with
        Assert.Equal("1", Level(client, id));

        // The 50 GoldMillions matter again at the end, where the reset must bring the balance back
        // to exactly 50 with no Gold left over.
        client.Edit(player => player.Pay(new(Currency.GoldMillions, 50), new(Currency.Ooze, 1_000_000), new(Currency.Gems, 5000)));
        client.Call("HERO_LEVELUP", new() { ["id"] = id, ["attempts"] = 3 });
        Assert.Equal("4", Level(client, id));
        // Far more attempts than there are levels must stop at the cap, which is 20 for a hero
        // granted at rank 0.
        client.Call("HERO_LEVELUP", new() { ["id"] = id, ["attempts"] = int.MaxValue });
        Assert.Equal("20", Level(client, id));
        // The statistic packs two values, level * 1000 + the hero's number, so level 20
        // contributes 20_000.
        Assert.Equal(20_000 + (int)HeroName.Smith, (int)client.Load()["statistics"]!["HeroLevel"]!);

        client.Call("HERO_LEVELUP", new() { ["id"] = id, ["name"] = "reset" });
        Assert.Equal("1", Level(client, id));
        Assert.Equal((50, 0), (client.Balance(Currency.GoldMillions), client.Balance(Currency.Gold))); // all of it came back
        Assert.Contains("not yours", client.Refused("HERO_LEVELUP", new() { ["id"] = "0123456789ABCDEF", ["attempts"] = 1 }));
    }

    [Fact]
    public void A_promotion_uses_up_exactly_its_recipe()
    {
        using var client = new TestClient().Enter();
        var hero = Give(client, HeroName.Smith, 1)[0]; // Red, of the lowest rank: wants two more Red ones of that rank
        var fodder = Give(client, HeroName.Joe, 3);
        var others = Give(client, HeroName.Sarah, 2); // Blue
        // Puts one of the future fodder next to the hero, so that the last assertion can show the
        // team losing it once it is used up.
        client.Call("SAVE_TEAMS", new() { ["teamsData"] = Team(hero, fodder[0]) });

        // In turn: the wrong colour, three heroes for a recipe of two, one fodder twice, the hero
        // as its own fodder, and an unknown id. A refusal must use nothing up, as the accepted
        // promotion below spends the same heroes.
        Assert.Contains("asks for", client.Refused("ASCEND_HEROES", Promote(hero, others)));
        Assert.Contains("asks for", client.Refused("ASCEND_HEROES", Promote(hero, fodder)));
        Assert.Contains("once", client.Refused("ASCEND_HEROES", Promote(hero, fodder[0], fodder[0])));
        Assert.Contains("once", client.Refused("ASCEND_HEROES", Promote(hero, hero, fodder[0])));
        Assert.Contains("not yours", client.Refused("ASCEND_HEROES", Promote(hero, fodder[0], "0123456789ABCDEF")));
        // The second promotion wants fodder that the first has used up, and takes the first down with it.
        Assert.Contains("not yours", client.Refused(new Rules.AscendHeroesCall([new(hero, fodder[..2]), new(fodder[2], fodder[..2])])));

        client.Call("ASCEND_HEROES", Promote(hero, fodder[..2]));
        Assert.Equal("1", (string)client.Hero(hero)!["customData"]!["Rank"]!);
        Assert.Null(client.Hero(fodder[0]));
        Assert.NotNull(client.Hero(fodder[2]));
        Assert.Equal(Team(hero), client.Record(UserDataType.Teams).ToJsonString());
    }

    [Fact]
    public void Teams_come_back_as_sent_without_what_is_not_the_players()
    {
        using var client = new TestClient().Enter();
        var heroes = Give(client, HeroName.Smith, 2);
        // Cutting the closing brace off Team's text lets more keys follow. The record is compared
        // as text, so key order and spacing matter here.
        var sent =
            Team(heroes[0], heroes[1])[..^1]
            + $$$""","Red_2":{},"loadouts":{"Campaign":0},"loadouts_faction":{"Sewer":{"Red":2}},"hardboosts":{"{{{heroes[0]}}}":[0,1,2,0]}}""";
        client.Call("SAVE_TEAMS", new() { ["teamsData"] = sent });
        Assert.True((int)client.Load()["statistics"]!["AttackTeamPower"]! > 0);
        client.Restart();
        Assert.Equal(sent, client.Record(UserDataType.Teams).ToJsonString());

        // An unknown hero, slot 77 although its hero is owned, and an unknown team key must all
        // vanish, which leaves slot 0 of team 0.
        client.Call(
            "SAVE_TEAMS",
            new()
            {
                ["teamsData"] =
                    $$$"""{"0":{"0":"{{{heroes[0]}}}","1":"FFFFFFFFFFFFFFFF","77":"{{{heroes[1]}}}"},"x'; DROP TABLE heroes; --":{"0":"{{{heroes[0]}}}"}}""",
            }
        );
        Assert.Equal(Team(heroes[0]), client.Record(UserDataType.Teams).ToJsonString());
        // Empty text, an array, an unclosed object, and an object that repeats a key.
        foreach (var broken in (string?[])["", "[]", "{", "{\"0\":{},\"0\":{}}"])
            client.Refused("SAVE_TEAMS", new() { ["teamsData"] = broken });
        client.Call("SAVE_TEAMS", new() { ["name"] = "DeleteTeams", ["stringList"] = new JsonArray("0") });
        Assert.Equal("{}", client.Record(UserDataType.Teams).ToJsonString());
    }

    /// <summary>
    /// The position of a hero becomes its slot: Team("a", "b") gives {"0":{"0":"a","1":"b"}}.
    /// </summary>
    static string Team(params string[] heroes) =>
        new JsonObject
        {
            ["0"] = new JsonObject(heroes.Select((hero, slot) => KeyValuePair.Create(slot.ToString(), (JsonNode?)hero))),
        }.ToJsonString();

    static JsonObject Promote(string hero, params string[] fodder) =>
        new()
        {
            ["ascensions"] = new JsonArray(
                new JsonObject { ["hero"] = hero, ["fodders"] = new JsonArray([.. fodder.Select(used => (JsonNode)used)]) }
            ),
        };

    /// <summary>
    /// The ids are filled in by the callback, so this relies on Edit having run it before it
    /// returns.
    /// </summary>
    static string[] Give(TestClient client, HeroName hero, int count)
    {
        var ids = new string[count];
        client.Edit(player =>
        {
            for (var i = 0; i < count; i++)
                ids[i] = player.GrantHero(hero, 0).Id;
        });
        return ids;
    }

    /// <summary>
    /// The level is stored as text, hence the comparisons with "4" rather than 4.
    /// </summary>
    static string Level(TestClient client, string id) => (string)client.Hero(id)!["customData"]!["Level"]!;
}
