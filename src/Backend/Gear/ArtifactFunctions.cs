/*
 * Changes the player's dragons: who wears them in each team, their stars, and the merges past the
 * last star. Calls name dragons by id; Get finds the stored record and Definition its table row,
 * which sets the limits, and both refuse what they cannot find. Levels and owners are edited in
 * place on those records, and a dragon used as food leaves the list. ConvertShards touches no
 * dragon and only turns shards into the dust that ARTIFACT_LEVELUP spends.
 */
using static Rules.Enums;

namespace Backend;

/// <summary>Dragons: worn, fed, merged.</summary>
static class ArtifactFunctions
{
    [ServerFunction]
    static Claims ARTIFACT_SAVE_CHANGES(Player player, SaveArtifactsCall request)
    {
        var dragons = All(player).ToDictionary(static dragon => dragon.Id);
        // The request replaces all assignments, so a team it leaves out ends with no dragons worn.
        // Ids of unknown dragons or heroes are skipped without a refusal.
        foreach (var dragon in dragons.Values)
            dragon.Owners.Clear();
        foreach (var (team, worn) in request.ArtifactOwners)
        foreach (var (id, holder) in worn ?? [])
            if (dragons.TryGetValue(id, out var dragon) && player.Heroes.Find(holder) is { } hero)
                dragon.Owners[team] = hero.Id;
        if (request.SaveArenaTeam)
            SavedTeams.SaveArenaDefense(player);
        return player.Claims;
    }

    /// <summary>All dragons, each with its holder in the team.</summary>
    public static IEnumerable<(ArtifactDataRaw Kind, int Level, string? Holder)> InTeam(Player player, string team) =>
        All(player).Select(dragon => (Definition(player, dragon), dragon.Level, dragon.Owners.GetValueOrDefault(team)));

    [ServerFunction]
    static Claims ARTIFACT_LEVELUP(Player player, LevelUpArtifactCall request)
    {
        var dragon = Get(player, request.Id);
        var definition = Definition(player, dragon);
        // From level 3 with MaxStars 5, one or two attempts pass and three are refused.
        if (request.Attempts < 1 || dragon.Level + request.Attempts > definition.MaxStars)
            throw new Refusal("This dragon has all its stars.");
        var dust = 0;
        // Each food leaves the list as soon as it is counted, so an id named twice is refused by
        // Get the second time.
        foreach (var id in request.DustingArtisIds)
        {
            var food = Get(player, id);
            var kind = Definition(player, food);
            // Food may rank neither above Super nor above the dragon it feeds.
            if (food == dragon || kind.RankType > RankType.Super || kind.RankType > definition.RankType)
                throw new Refusal("This dragon cannot be fed with that one.");
            dust += ArtifactRules.GetDustValue(player.Tuning, kind, food.Level);
            All(player).Remove(food);
        }
        // The dust goes to the balance before the stars are charged, so the food helps to pay for
        // them and any surplus stays with the player.
        player.Grant(Currency.ArtifactDust, dust);
        for (var i = 0; i < request.Attempts; i++)
        {
            // Both prices are read at the current level, so every star costs its own price.
            player.Charge(Currency.ArtifactDust, ArtifactRules.GetUpgradeDust(player.Tuning, definition, dragon.Level));
            player.Charge(Currency.Gold, ArtifactRules.GetUpgradeGold(player.Tuning, definition, dragon.Level));
            dragon.Level++;
        }
        return player.Claims;
    }

    /// <summary>Past the last star a dragon grows by its equals. The equal is the whole price.</summary>
    [ServerFunction]
    static Claims Merge(Player player, MergeArtifactsCall request)
    {
        var (dragon, food) = (Get(player, request.Id), Get(player, request.Id2));
        var definition = Definition(player, dragon);
        // The food must stand at exactly MaxStars, so a dragon that has itself grown by merging
        // cannot be eaten. The dragon that grows must lie from MaxStars up to one below MaxLevel.
        if (
            dragon == food
            || food.Index != dragon.Index
            || food.Level != definition.MaxStars
            || !definition.IsPurplePlus
            || dragon.Level < definition.MaxStars
            || dragon.Level >= definition.MaxLevel
        )
            throw new Refusal("These dragons cannot be merged.");
        dragon.Level++;
        All(player).Remove(food);
        return player.Claims;
    }

    [ServerFunction]
    static Claims Unmerge(Player player, UnmergeArtifactCall request)
    {
        var dragon = Get(player, request.Id);
        // Counted before the level is reset, because the level is the only trace of the merges
        // here. With 2 merges the player ends with three dragons at STARS_MAX: this one and two
        // granted ones.
        var merges = ArtifactRules.GetMerges(dragon.Level);
        if (merges < 1)
            throw new Refusal("This dragon was never merged.");
        player.Charge(Currency.Gems, player.Content.Constant("UnmergeDragonCost"));
        dragon.Level = ArtifactRules.STARS_MAX;
        ShardItems.GrantArtifacts(player, [.. Enumerable.Repeat(dragon.Index, merges)], ArtifactRules.STARS_MAX);
        return player.Claims;
    }

    [ServerFunction]
    static Claims ConvertShards(Player player, ConvertDragonDustCall request)
    {
        if (player.XpLevel < ArtifactRules.EssenceLevel)
            throw new Refusal("Shards cannot be converted yet.");
        if (request.Amount is < 1 or > 1_000_000)
            throw new Refusal("There is nothing to convert.");
        // Amount counts bundles, not single shards. The checked products throw on overflow instead
        // of wrapping round to a wrong price or yield.
        player.Charge(
            Currency.ShardsArtifactBlue,
            checked(request.Amount * SummonRules.ShardCost(player.Tuning, Currency.ShardsArtifactBlue))
        );
        player.Grant(Currency.ArtifactDust, checked(request.Amount * ArtifactRules.GetDustPerBundle(player.Tuning)));
        return player.Claims;
    }

    static List<ArtifactRecord> All(Player player) => player.Records.Get(ArtifactRecord.Key);

    /// <summary>
    /// Hands out the record from the list itself, not a copy, which is why callers can simply set
    /// its Level.
    /// </summary>
    static ArtifactRecord Get(Player player, string id) =>
        All(player).Find(dragon => dragon.Id == id) ?? throw new Refusal("This dragon is not yours.");

    static ArtifactDataRaw Definition(Player player, ArtifactRecord dragon) =>
        player.Content.Tables.Artifacts.Find(dragon.Index) ?? throw new Refusal("Nobody knows this dragon.");
}
