/*
 * Measures weapons in two ways, both through Armed, which makes a seeded battle and replaces the
 * perks of its fighters with those of the chosen weapons. First one whole side holds a single
 * weapon against bare opponents; then everybody holds random weapons, and the wins are compared by
 * class and by fighter. All battles draw on the same pool of elites, at one level and rank.
 */
using Backend.Battle;
using Battles;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>What weapons are worth among elite fighters of equal level. 50 means nothing.</summary>
static class GearReport
{
    const int Fights = 2000,
        Level = 140,
        Rank = 8;

    public static void Print(RandomBattles battles)
    {
        var pool = battles.Heroes.Where(hero => hero.IsElite).ToArray();
        var simulator = new BattleSimulator(battles.Book);

        BattleSetup Armed(int seed, Func<Combatant, IEnumerable<WeaponType>> weapons, int stars)
        {
            var setup = battles.Make(seed, pool, Level, Rank);
            // Works on a copy of the setup. Perk levels count from 0, so 1 star asks for level 0
            // and 7 stars for level 6.
            return setup with
            {
                Combatants =
                [
                    .. setup.Combatants.Select(fighter =>
                        fighter with
                        {
                            Perks = [.. weapons(fighter).Select(weapon => battles.Book.Skills.OfPerk($"{weapon}", stars - 1))],
                        }
                    ),
                ],
            };
        }

        Console.WriteLine("Wins of 100 when a whole side holds the weapon, at 1, 4 and 7 stars");
        for (var weapon = WeaponType.Nunchucks; weapon < WeaponType.None; weapon++)
        {
            // Each line-up is fought twice, with the weapon on either side in turn, so that a
            // stronger side cancels out: i = 6 and i = 7 share seed 3 but arm slots 0 to 5 and
            // then 6 to 11. For odd i a defeat is the armed side's win.
            var wins = ((int[])[1, 4, 7]).Select(stars =>
                Enumerable
                    .Range(0, Fights)
                    .Count(i =>
                        simulator.Run(Armed(i / 2, fighter => fighter.Slot / 6 == i % 2 ? [weapon] : [], stars)).IsVictorious
                        == (i % 2 == 0)
                    )
            );
            // The fights run only here, as Join reads the lazy query. That must happen before the
            // loop moves on, because the query uses the loop's own weapon variable.
            Console.WriteLine($"  {weapon, -12}{string.Join("", wins.Select(won => $"{100 * won / Fights, 4}"))}");
        }

        var random = new Random(1);
        var results = new List<(HeroName Hero, bool Won)>();
        for (var i = 0; i < 6 * Fights; i++)
        {
            var setup = Armed(
                i,
                _ =>
                    Enumerable
                        .Range(0, WeaponRules.Slots)
                        .Select(zone => WeaponRules.OfZone(zone).ElementAt(random.Next(WeaponRules.PerZone))),
                5
            );
            var won = simulator.Run(setup).IsVictorious;
            results.AddRange(setup.Combatants.Select(fighter => (fighter.Hero, fighter.Slot < 6 == won)));
        }
        Console.WriteLine("Wins of 100 when everybody holds three weapons of 5 stars");
        Print(results.GroupBy(result => $"{pool.First(hero => hero._name == result.Hero)._class}", result => result.Won));
        Print(results.GroupBy(result => $"{result.Hero}", result => result.Won));
    }

    static void Print(IEnumerable<IGrouping<string, bool>> groups)
    {
        // Integer division cuts the rate before sorting, so 52.9 and 52.1 both count as 52 and
        // keep their order of first appearance.
        foreach (
            var line in groups
                .Select(group => (group.Key, Rate: 100 * group.Count(won => won) / group.Count()))
                .OrderByDescending(group => group.Rate)
                .Chunk(8)
        )
            Console.WriteLine(string.Join("", line.Select(group => $"{group.Key, 12} {group.Rate}")));
    }
}
