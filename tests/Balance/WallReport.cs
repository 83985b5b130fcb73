using Backend;
using Backend.Battle;
using Battles;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>
/// Campaign levels whose enemies are stronger than those around them hold a player up for weeks. This measures how much strength each
/// level could have for dressed Elites to win half of their fights, and prints what its enemies are worth against their neighbours, in
/// percent, for the generator's list.
/// </summary>
static class WallReport
{
    const int Teams = 400,
        Outfits = 12,
        Neighbours = 15,
        LevelsPerLine = 20;

    public static void Print(RandomBattles battles, int from, int to)
    {
        var content = new Content(RandomBattles.Assets(), Title.Production, GameCalendar.Week(new DateTime(2026, 5, 6)));
        var (pool, standing, random) = (battles.Heroes.Where(hero => hero.IsElite).ToArray(), new HeroStanding(280, 14), new Random(1));
        var wardrobe = new Wardrobe(content, pool, standing, Outfits, random);
        var teams = Enumerable
            .Range(0, Teams)
            .Select(number =>
                battles
                    .Make(number, pool, standing.Level, standing.Rank)
                    .Combatants.Where(fighter => fighter.Slot < 6)
                    .Select(wardrobe.Dress)
                    .ToList()
            )
            .ToList();
        var worth = new double[to + 1];
        Parallel.For(
            from,
            to + 1,
            () => new BattleSimulator(content.Battles),
            (level, _, simulator) =>
            {
                var row = battles.Tables.Levels.Rows[level - 1];
                worth[level] = row.Strength / EvenStrength(simulator, battles.Muster, row, teams);
                return simulator;
            },
            _ => { }
        );
        foreach (var levels in Enumerable.Range(from, to - from + 1).Chunk(LevelsPerLine))
            Console.WriteLine($"{string.Join(", ", levels.Select(level => $"{100 * worth[level] / Around(level):0}"))}, // {levels[0]}");

        // As many on both sides, since all levels rise.
        double Around(int level)
        {
            var reach = Math.Min(Neighbours, Math.Min(level - from, to - level));
            return worth[(level - reach)..(level + reach + 1)].Order().ElementAt(reach);
        }
    }

    /// <summary>The strength in percent at which the teams win half of their fights.</summary>
    static double EvenStrength(BattleSimulator simulator, Muster muster, LevelRow row, List<List<Combatant>> teams)
    {
        double low = 20,
            high = 20_000;
        while (high / low > 1.01)
        {
            var middle = Math.Sqrt(low * high);
            var enemies = muster.Enemies(row with { Strength = (int)middle });
            var wins = teams
                .Index()
                .Count(team =>
                    simulator
                        .Run(
                            new BattleSetup
                            {
                                Mode = BattleMode.Campaign,
                                Combatants = [.. team.Item, .. enemies],
                                Seed = (ulong)team.Index,
                            }
                        )
                        .IsVictorious
                );
            (low, high) = 2 * wins > teams.Count ? (middle, high) : (low, middle);
        }
        return Math.Sqrt(low * high);
    }
}
