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
            player.Pay(new(Currency.ShardsArtifactUltra, 1000), new(Currency.ArtifactDust, 1_000_000), new(Currency.GoldMillions, 100), new(Currency.Gems, 1000));
            hero = player.GrantHero(HeroName.Smith, 0).Id;
        });
        var answer = client.Call("SUMMON_SHARDS", new() { ["type"] = "ShardsArtifactUltra", ["attempts"] = 20 });
        var same = answer["dragonShardsResults"]!.AsObject().Select(kind => kind.Value!.AsArray()).First(ids => ids.Count > 1);
        var (dragon, twin) = ((string)same[0]!, (string)same[1]!);

        client.Call("ARTIFACT_SAVE_CHANGES", new() { ["teamKey"] = "0", ["artifactOwners"] = new JsonObject { ["0"] = new JsonObject { [dragon] = hero, [twin] = "somebody else's" } } });
        Assert.Equal(hero, (string)Dragon(dragon)!["owner"]!["0"]!);
        Assert.Empty(Dragon(twin)!["owner"]!.AsObject());

        Assert.Contains("merged", client.Refused("ARTIFACT_LEVELUP", Pair("MergeArtifacts")));
        foreach (var id in (string[])[dragon, twin])
            client.Call("ARTIFACT_LEVELUP", new() { ["id"] = id, ["attempts"] = 5, ["dustingArtisIds"] = new JsonArray() });
        client.Call("ARTIFACT_LEVELUP", Pair("MergeArtifacts"));
        Assert.Equal((6, null), ((int)Dragon(dragon)!["level"]!, Dragon(twin)));
        var back = client.Call("ARTIFACT_LEVELUP", Pair("UnmergeArtifact"));
        Assert.Single(back["dragonShardsResults"]!.AsObject());
        Assert.Equal(5, (int)Dragon(dragon)!["level"]!);

        JsonObject Pair(string name) => new() { ["name"] = name, ["id"] = dragon, ["id2"] = twin };
        JsonNode? Dragon(string id) => client.Record(UserDataType.DragonsData).AsArray().FirstOrDefault(owned => (string)owned!["id"]! == id);
    }

    [Fact]
    public void The_zone_shop_sells_each_thing_once_a_month()
    {
        using var client = new TestClient().Enter();
        var buy = new JsonObject { ["slot"] = 1, ["index"] = 0 };
        Assert.Contains("tokens", client.Refused("ZONESHOP_BUY", buy));
        client.Edit(player => player.Pay(new Reward(UserDataType.ZoneDrops, 100_000, 0)));
        client.Call("ZONESHOP_BUY", buy);
        Assert.True(client.Balance(Currency.ShardsMaterialBlue) > 0);
        Assert.Contains("already", client.Refused("ZONESHOP_BUY", buy));
        client.Clock.Advance(TimeSpan.FromDays(31));
        client.Restart();
        client.Call("ZONESHOP_BUY", buy);
    }
}
