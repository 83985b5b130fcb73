using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>Dragons: worn, fed, merged.</summary>
static class ArtifactFunctions
{
    [ServerFunction]
    static Claims ARTIFACT_SAVE_CHANGES(Player player, SaveArtifactsCall request)
    {
        var owners = All(player).ToDictionary(Id, _ => new JsonObject());
        foreach (var (team, worn) in request.ArtifactOwners)
        foreach (var (dragon, holder) in worn ?? [])
            if (owners.TryGetValue(dragon, out var own) && player.Heroes.Find(holder) is { } hero)
                own[team] = hero.Id;
        foreach (var dragon in All(player))
            dragon["owner"] = owners[Id(dragon)];
        if (request.SaveArenaTeam)
            SavedTeams.SaveArenaDefense(player);
        return player.Claims;
    }

    /// <summary>All dragons, each with its holder in the team.</summary>
    public static IEnumerable<(ArtifactDataRaw Kind, int Level, string? Holder)> InTeam(Player player, string team) =>
        All(player).Select(dragon => (Definition(player, dragon), dragon.Int("level"), (dragon["owner"] as JsonObject)?.TextOf(team)));

    [ServerFunction]
    static Claims ARTIFACT_LEVELUP(Player player, LevelUpArtifactCall request)
    {
        var dragon = Get(player, request.Id);
        var definition = Definition(player, dragon);
        if (request.Attempts < 1 || dragon.Int("level") + request.Attempts > definition.MaxStars)
            throw new Refusal("This dragon has all its stars.");
        var dust = 0;
        foreach (var id in request.DustingArtisIds)
        {
            var food = Get(player, id);
            var kind = Definition(player, food);
            if (food == dragon || kind.RankType > RankType.Super || kind.RankType > definition.RankType)
                throw new Refusal("This dragon cannot be fed with that one.");
            dust += ArtifactRules.GetDustValue(player.Tuning, kind, food.Int("level"));
            Remove(player, food);
        }
        player.Grant(Currency.ArtifactDust, dust);
        for (var i = 0; i < request.Attempts; i++)
        {
            player.Charge(Currency.ArtifactDust, ArtifactRules.GetUpgradeDust(player.Tuning, definition, dragon.Int("level")));
            player.Charge(Currency.Gold, ArtifactRules.GetUpgradeGold(player.Tuning, definition, dragon.Int("level")));
            dragon.Raise("level", 1);
        }
        return player.Claims;
    }

    /// <summary>Past the last star a dragon grows by its equals. The equal is the whole price.</summary>
    [ServerFunction]
    static Claims Merge(Player player, MergeArtifactsCall request)
    {
        var (dragon, food) = (Get(player, request.Id), Get(player, request.Id2));
        var definition = Definition(player, dragon);
        if (
            dragon == food
            || food.Int("index") != definition.Index
            || food.Int("level") != definition.MaxStars
            || !definition.IsPurplePlus
            || dragon.Int("level") < definition.MaxStars
            || dragon.Int("level") >= definition.MaxLevel
        )
            throw new Refusal("These dragons cannot be merged.");
        dragon.Raise("level", 1);
        Remove(player, food);
        return player.Claims;
    }

    [ServerFunction]
    static Claims Unmerge(Player player, UnmergeArtifactCall request)
    {
        var dragon = Get(player, request.Id);
        var merges = ArtifactRules.GetMerges(dragon.Int("level"));
        if (merges < 1)
            throw new Refusal("This dragon was never merged.");
        player.Charge(Currency.Gems, player.Content.Constant("UnmergeDragonCost"));
        dragon["level"] = ArtifactRules.STARS_MAX;
        ShardItems.GrantArtifacts(player, [.. Enumerable.Repeat(dragon.Int("index"), merges)], ArtifactRules.STARS_MAX);
        return player.Claims;
    }

    [ServerFunction]
    static Claims ConvertShards(Player player, ConvertDragonDustCall request)
    {
        if (player.XpLevel < ArtifactRules.EssenceLevel)
            throw new Refusal("Shards cannot be converted yet.");
        if (request.Amount is < 1 or > 1_000_000)
            throw new Refusal("There is nothing to convert.");
        player.Charge(
            Currency.ShardsArtifactBlue,
            checked(request.Amount * SummonRules.ShardCost(player.Tuning, Currency.ShardsArtifactBlue))
        );
        player.Grant(Currency.ArtifactDust, checked(request.Amount * ArtifactRules.GetDustPerBundle(player.Tuning)));
        return player.Claims;
    }

    static IEnumerable<JsonObject> All(Player player) => player.Records.Array(UserDataType.DragonsData).OfType<JsonObject>();

    static string Id(JsonObject dragon) => dragon.TextOf("id") ?? "";

    static JsonObject Get(Player player, string id) =>
        All(player).FirstOrDefault(dragon => Id(dragon) == id) ?? throw new Refusal("This dragon is not yours.");

    static ArtifactDataRaw Definition(Player player, JsonObject dragon) =>
        player.Content.Tables.Artifacts.Find(dragon.Int("index")) ?? throw new Refusal("Nobody knows this dragon.");

    static void Remove(Player player, JsonObject dragon) => player.Records.Array(UserDataType.DragonsData).Remove(dragon);
}
