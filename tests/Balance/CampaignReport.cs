using Backend.Battle;
using Battles;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>The level that a sensible team needs to win a campaign fight as often as not.</summary>
static class CampaignReport
{
    const int Tries = 200;

    public static void Print(RandomBattles battles)
    {
        Console.WriteLine("level  enemies at  strength   half of the fights are won at");
        var levels = battles.Tables.Levels;
        foreach (var gi in Enumerable.Range(0, 10).Concat(levels.BossIndexes.Take(20)).Distinct())
        {
            var row = levels.Rows[gi];
            Console.WriteLine(
                $"{gi + 1, 5}{(levels.IsBoss(gi) ? "*" : " ")} {row.ShownLevel, 10}  {row.Strength, 7} %   {FairLevel(battles, row, gi)}"
            );
        }
    }

    static int FairLevel(RandomBattles battles, LevelRow row, int gi)
    {
        int low = 1,
            high = 300;
        while (low < high)
        {
            var level = (low + high) / 2;
            if (WinsAt(battles, row, gi, level) * 2 >= Tries)
                high = level;
            else
                low = level + 1;
        }
        return low;
    }

    static int WinsAt(RandomBattles battles, LevelRow row, int gi, int level)
    {
        var chapter = battles.Tables.Levels.GetChapterIndex(gi);
        var pool = battles
            .Heroes.Where(hero =>
                chapter < 5 ? hero._rarity == RarityType.Base
                : chapter < 10 ? hero._rarity == RarityType.Super
                : hero.IsElite
            )
            .ToArray();
        // A hero must have been promoted to reach a level; a new player has five fighters.
        var rank = Enumerable
            .Range(0, 15)
            .First(rank => rank == 14 || HeroLevels.GetLevelCap(battles.Tables.Tuning, new HeroStanding(level, rank)) >= level);
        var size = gi < 3 ? 5 : 6;
        var wins = 0;
        Parallel.For(
            0,
            8,
            () => new BattleSimulator(battles.Book),
            (part, _, simulator) =>
            {
                for (var i = 0; i < Tries / 8; i++)
                {
                    var team = battles.Make(part * Tries + i, pool, level, rank).Combatants.Where(combatant => combatant.Slot < size);
                    var setup = new BattleSetup
                    {
                        Mode = BattleMode.Campaign,
                        Combatants = [.. team, .. battles.Muster.Enemies(row)],
                        Seed = (ulong)(part * Tries + i),
                    };
                    if (simulator.Run(setup).IsVictorious)
                        Interlocked.Increment(ref wins);
                }
                return simulator;
            },
            _ => { }
        );
        return wins;
    }
}
