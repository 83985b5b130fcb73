/*
 * Checks that fighters of like rarity stay balanced once fully promoted and geared. For each
 * group, Print finds the highest rank and its level cap, has a Wardrobe dress the fighters of
 * random battles, and gathers who won. The simulator and the wardrobe share one content of a fixed
 * week, and the random seed is fixed too, so runs can be compared.
 */
using Backend;
using Backend.Battle;
using Battles;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>Every fighter among those of their rarity, all at their highest rank and level and with all the gear that they can have.</summary>
static class FullGearReport
{
    const int Fights = 12_000,
        Outfits = 40,
        Lowest = 40,
        Highest = 60;

    /// <returns>Whether everybody wins 40 to 60 of 100.</returns>
    public static bool Print(RandomBattles battles)
    {
        var content = new Content(RandomBattles.Assets(), Title.Production, GameCalendar.Week(new DateTime(2026, 5, 6)));
        var (simulator, random, holds) = (new BattleSimulator(content.Battles), new Random(1), true);
        foreach (var equals in battles.Heroes.GroupBy(hero => hero.IsElite ? RarityType.Elite : hero._rarity))
        {
            var pool = equals.ToArray();
            // The first fighter's highest rank, and the level cap that goes with it, are applied
            // to the whole group.
            var rank = PromotionRules.GetMaxRank(content.Tables.Tuning, pool[0]);
            var standing = new HeroStanding(HeroLevels.CapOfRank(content.Tables.Tuning, rank), rank);
            var wardrobe = new Wardrobe(content, pool, standing, Outfits, random);
            var results = new List<(HeroName Hero, bool Won)>();
            // Grows with the pool so that each fighter appears about equally often in small and
            // large groups: 24 fighters mean 12,000 battles, 12 mean 6,000.
            for (var i = 0; i < Fights * pool.Length / 24; i++)
            {
                var setup = battles.Make(i, pool, standing.Level, rank);
                var won = simulator.Run(setup with { Combatants = [.. setup.Combatants.Select(wardrobe.Dress)] }).IsVictorious;
                results.AddRange(setup.Combatants.Select(fighter => (fighter.Hero, fighter.Slot < 6 == won)));
            }
            var rates = results
                .GroupBy(result => result.Hero, result => result.Won)
                .Select(fights => (Hero: fights.Key, Rate: 100.0 * fights.Count(won => won) / fights.Count()))
                .OrderByDescending(one => one.Rate)
                .ToList();
            // The rates are sorted from best to worst, so the two ends speak for all. One group
            // out of range makes the result false, but the later groups are still played and
            // printed.
            holds &= rates[^1].Rate >= Lowest && rates[0].Rate <= Highest;
            Console.WriteLine($"{equals.Key}, level {standing.Level}: {rates[^1].Rate:0.0} to {rates[0].Rate:0.0} wins of 100");
            foreach (var line in rates.Chunk(8))
                Console.WriteLine(string.Concat(line.Select(one => $"{one.Hero, 12} {one.Rate:0}")));
        }
        return holds;
    }
}
