using static Rules.Enums;

namespace Backend;

/// <summary>Draws dragons, materials, charms and hard boosts ahead of their use.</summary>
static class GearRollers
{
    /// <summary>Pendants of a faction: its number from 1 on, times 1, 10 or 100 by colour.</summary>
    const int Factions = 5;

    [Roller(MivvoRolls.ArtifactsBlue, stock: 40)]
    static void BlueArtifacts(Player player, List<int> queue) => Artifact(player, queue, 0, 1);

    [Roller(MivvoRolls.ArtifactsPurple, stock: 40)]
    static void PurpleArtifacts(Player player, List<int> queue) => Artifact(player, queue, 2, 3);

    [Roller(MivvoRolls.ArtifactsUltra, stock: 40)]
    static void UltraArtifacts(Player player, List<int> queue) => Artifact(player, queue, 3, 4);

    /// <summary>The lower of two ranks is the likelier one, by the first two odds.</summary>
    static void Artifact(Player player, List<int> queue, int rank, int higherRank)
    {
        var drawn = player.Random.Pick(ArtifactRules.RankWeights(player.Tuning)) == 0 ? rank : higherRank;
        var artifacts = player.Content.Tables.Artifacts.Rows.Where(artifact => artifact.RankIndex == drawn).ToList();
        queue.Add(artifacts[player.Random.Next(artifacts.Count)].Index);
    }

    /// <summary>One round of sets, so that nobody waits for a single kind longer than others.</summary>
    [Roller(MivvoRolls.Materials, stock: 120)]
    static void Material(Player player, List<int> queue)
    {
        for (var set = 0; set < MaterialRules.Sets(player.Tuning); set++)
        {
            var materials = MaterialRules.Set(player.Tuning, set);
            player.Random.Shuffle(materials);
            queue.AddRange(materials);
        }
    }

    /// <summary>Green, blue or purple pendants of a faction, or a fighter's own.</summary>
    [Roller(MivvoRolls.CharmShardsRolls, stock: 120)]
    static void CharmShards(Player player, List<int> queue)
    {
        var colour = player.Random.Pick(CharmRules.ShardWeights(player.Tuning));
        var elites = player.Content.Heroes.Where(hero => hero._rarity == RarityType.Elite).ToList();
        queue.Add(
            colour < 3 ? FactionPendant(player, colour) : PendantData.GetHeroPendantRaw(elites[player.Random.Next(elites.Count)]._index)
        );
    }

    static int FactionPendant(Player player, int colour) => (player.Random.Next(Factions) + 1) * (int)Math.Pow(10, colour);

    /// <summary>
    /// Three numbers are one spin. A second win of the same fighter would find the pick gone, so it becomes a faction's pendant, which
    /// keeps the odds of the rarities.
    /// </summary>
    [Roller(MivvoRolls.CharmSpins, stock: 90)]
    static void CharmSpin(Player player, List<int> queue)
    {
        const int ownPendants = 9,
            factionPendants = 11;
        var won = new HashSet<int>();
        for (var i = 0; i < CharmRules.PrizesPerSpin; i++)
        {
            var prize = player.Random.Pick(CharmRules.SpinWeights(player.Tuning));
            queue.Add(prize >= factionPendants || prize >= ownPendants && !won.Add(prize) ? FactionPendant(player, colour: 2) : prize);
        }
    }

    [Roller(MivvoRolls.MutagenRolls, stock: 120)]
    static void Mutagens(Player player, List<int> queue) => HardBoost(player, queue, isSuper: false);

    [Roller(MivvoRolls.SuperMutagenRolls, stock: 40)]
    static void SuperMutagens(Player player, List<int> queue) => HardBoost(player, queue, isSuper: true);

    /// <summary>The order in which the four slots are tried, as decimal digits, and the tier.</summary>
    static void HardBoost(Player player, List<int> queue, bool isSuper)
    {
        int[] slots = [0, 1, 2, 3];
        player.Random.Shuffle(slots);
        var tier = HardBoostRules.GetLowestTier(isSuper) + player.Random.Pick(HardBoostRules.GetWeights(player.Tuning, isSuper));
        queue.Add(slots.Aggregate(0, (order, slot) => order * 10 + slot) * 100 + tier);
    }
}
