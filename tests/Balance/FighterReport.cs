/*
 * Lets random teams from one pool of fighters meet at equal level and rank, and prints win rates
 * by class, faction and fighter, and how long the fights last. Print goes through the fields one
 * by one; Fight plays them in eight parallel parts that add to one shared win table and one
 * histogram of rounds. RateOf and Share turn those counts into the printed percentages.
 */
using Backend.Battle;
using Battles;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>Who wins how often at equal level, and how long it takes.</summary>
static class FighterReport
{
    /// <summary>
    /// Split evenly among eight parts, so keep it a multiple of 8. It also spaces the seeds: part 1
    /// starts at 24,000 and uses 3,000 of them, so no two parts play the same seed.
    /// </summary>
    const int FightsEach = 24_000;

    // Levels at which a player has such fighters.
    static readonly (string Name, RarityType[] Rarities, int Level, int Rank)[] fields =
    [
        ("Base", [RarityType.Base], 60, 3),
        ("Super", [RarityType.Super], 100, 5),
        ("Elite", [RarityType.Elite, RarityType.RareElite], 140, 8),
        ("Elite", [RarityType.Elite, RarityType.RareElite], 240, 10),
    ];

    public static void Print(RandomBattles battles)
    {
        foreach (var (name, rarities, level, rank) in fields)
        {
            var pool = battles.Heroes.Where(hero => rarities.Contains(hero._rarity)).ToArray();
            var (wins, rounds) = Fight(battles, pool, level, rank);
            Console.WriteLine(
                $"\n{name}, level {level}: {Share(rounds.Take(3..10).Sum(), rounds.Sum())} of the fights last 4 to 9 rounds, "
                    + $"{(double)rounds.Select((count, i) => count * (i + 1)).Sum() / rounds.Sum():0.0} on average, {Share(rounds[^1], rounds.Sum())} run out of time"
            );
            Print("class", pool.GroupBy(hero => $"{hero._class}"), wins);
            Print("faction", pool.GroupBy(hero => $"{hero._type}"), wins);
            foreach (var line in pool.GroupBy(hero => $"{hero._name}").OrderByDescending(one => RateOf(one, wins)).Chunk(8))
                Print("", line, wins);
        }
    }

    static (Dictionary<HeroName, (int Won, int Fought)> Wins, int[] Rounds) Fight(
        RandomBattles battles,
        HeroDataRaw[] pool,
        int level,
        int rank
    )
    {
        // Keyed by name, so a name may occur only once in the pool; ToDictionary throws on a
        // second one.
        var wins = pool.ToDictionary(hero => hero._name, _ => (0, 0));
        // Index n counts the fights that ended in round n + 1, which leaves room for 15 rounds.
        var rounds = new int[15];
        Parallel.For(
            0,
            8,
            part =>
            {
                var simulator = new BattleSimulator(battles.Book);
                for (var i = 0; i < FightsEach / 8; i++)
                {
                    var setup = battles.Make(part * FightsEach + i, pool, level, rank);
                    var outcome = simulator.Run(setup);
                    // One lock guards both wins and rounds. The simulation stays outside it, or
                    // the parts would wait for each other.
                    lock (wins)
                    {
                        rounds[outcome.RoundCount - 1]++;
                        foreach (var combatant in setup.Combatants)
                        {
                            var (won, fought) = wins[combatant.Hero];
                            // Slots below 6 win when the outcome is victorious, the others when it
                            // is not: slot 8 in a lost battle gives false == false, a win.
                            wins[combatant.Hero] = (won + (combatant.Slot < 6 == outcome.IsVictorious ? 1 : 0), fought + 1);
                        }
                    }
                }
            }
        );
        return (wins, rounds);
    }

    static void Print(string title, IEnumerable<IGrouping<string, HeroDataRaw>> groups, Dictionary<HeroName, (int, int)> wins) =>
        Console.WriteLine($"  {title, -8}" + string.Join("", groups.Select(group => $"{group.Key, 12} {100 * RateOf(group, wins):0}")));

    /// <summary>
    /// Adds up the fights before dividing, so whoever fought more weighs more: 30 of 60 and 10 of
    /// 40 give 0.4.
    /// </summary>
    static double RateOf(IEnumerable<HeroDataRaw> heroes, Dictionary<HeroName, (int Won, int Fought)> wins) =>
        (double)heroes.Sum(hero => wins[hero._name].Won) / heroes.Sum(hero => wins[hero._name].Fought);

    static string Share(int part, int whole) => $"{100.0 * part / whole:0.#} %";
}
