/*
 * Turns opened shards and currency boxes into goods. Shard rolls come from the player's queues
 * through Rolls.Take, so the kind of shard decides which queue is read and how each number is
 * paid: as a dragon, a material or a pendant. Dragons go through GrantArtifacts, which writes both
 * the player's record and the answer, while the other goods go through Pay. A box draws nothing,
 * because the request names its two prizes.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>What shards other than those of fighters turn into: dragons, materials, pendants. And the boxes.</summary>
static class ShardItems
{
    /// <summary>
    /// Takes no shards off the balance, so charging them is up to the caller. Each roll pays one
    /// piece: 3 material shards become 3 rewards of amount 1, even when two are of the same kind.
    /// </summary>
    public static void Open(Player player, Currency shards, int count)
    {
        switch (shards)
        {
            case Currency.ShardsArtifactBlue:
                GrantArtifacts(player, player.Rolls.Take(MivvoRolls.ArtifactsBlue, count));
                break;
            case Currency.ShardsArtifactPurple:
                GrantRareArtifacts(player, MivvoRolls.ArtifactsPurple, count);
                break;
            case Currency.ShardsArtifactUltra:
                GrantRareArtifacts(player, MivvoRolls.ArtifactsUltra, count);
                break;
            case Currency.ShardsMaterialBlue:
                player.Pay(
                    player.Rolls.Take(MivvoRolls.Materials, count).Select(static kind => new Reward(UserDataType.Materials, 1, kind))
                );
                break;
            case Currency.CharmShards:
                player.Pay(
                    player
                        .Rolls.Take(MivvoRolls.CharmShardsRolls, count)
                        .Select(static kind => new Reward(UserDataType.PendantsData, 1, kind))
                );
                break;
            default:
                throw new Refusal($"{count} {shards} cannot be opened at once.");
        }
    }

    /// <summary>
    /// Purple and ultra shards share one spawn counter, which blue ones leave alone.
    /// </summary>
    static void GrantRareArtifacts(Player player, MivvoRolls rolls, int count)
    {
        GrantArtifacts(player, player.Rolls.Take(rolls, count));
        player.Counters[MivvoStats.Count_ArtifactSpawnPurple] += count;
    }

    /// <summary>The answer names the new dragons: without its id none can be worn, merged or eaten.</summary>
    public static void GrantArtifacts(Player player, List<int> definitions, int level = 0)
    {
        var owned = player.Records.Get(ArtifactRecord.Key);
        // The whole batch is checked before the first dragon is added, so it is granted entirely
        // or not at all. Landing exactly on the limit is allowed.
        if (owned.Count + definitions.Count > player.Content.Constant("MaxDragons"))
            throw new Refusal("There is no room for more dragons.");
        // An object left by an earlier grant in the same answer is extended, not replaced, so its
        // ids stay in the answer.
        var ids = player.Claims[AnswerKeys.Dragons] as JsonObject;
        if (ids is null)
            player.Claims[AnswerKeys.Dragons] = ids = [];
        foreach (var definition in definitions)
        {
            // Dragons added earlier in this loop are already in the list, so the new id also
            // differs from those of its own batch.
            var id = player.NewId(id => owned.Exists(dragon => dragon.Id == id));
            owned.Add(
                new()
                {
                    Id = id,
                    Index = definition,
                    Level = level,
                }
            );
            ids.Array(definition.ToString()).Add(id);
        }
    }

    [ServerFunction]
    static Claims OpenBox(Player player, OpenCurrencyBoxCall request)
    {
        // Exactly two entries pass; a missing, third or repeated drawer is refused before the box
        // is charged.
        if (request.AttemptList is not [var first, var second] || first == second)
            throw new Refusal("A box holds two different prizes.");
        player.Charge(Currency.CurrencyBox, 1);
        foreach (var drawer in request.AttemptList)
        {
            var prize =
                CurrencyBoxRules.Reward(player.Tuning, drawer, Stalls.GoldPackage(player, isPremium: false), player.XpLevel)
                ?? throw new Refusal("This prize is not in the box.");
            Unlocks.Require(player, UnlockRules.NeededFor(prize.Kind));
            player.Pay(prize);
        }
        return player.Claims;
    }
}
