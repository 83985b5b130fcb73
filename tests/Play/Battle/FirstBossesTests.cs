/*
 * Checks that the campaign's first bosses get to use their skill against players of about the
 * strength the level shows. For each boss, 200 fights are simulated between the level's enemies
 * and a random team of beginners picked by TeamOfPower, and the boss's attacks are counted in the
 * logs.
 */
using System.Text.Json.Nodes;
using Backend.Battle;
using Battles;
using Rules;
using static Rules.Enums;

namespace PlayTests.Battle;

public class FirstBossesTests
{
    const int Fights = 200;

    static readonly RandomBattles battles = new();
    /// <summary>
    /// Only heroes of base rarity.
    /// </summary>
    static readonly HeroDataRaw[] beginners = [.. battles.Heroes.Where(hero => hero._rarity == RarityType.Base)];

    public static TheoryData<int> Bosses => [.. battles.Tables.Levels.BossIndexes.Take(LevelTable.STAGE_SIZE)];

    /// <summary>The level's window warns of it.</summary>
    [Theory, MemberData(nameof(Bosses))]
    public void A_boss_shows_his_skill_to_players_of_his_strength(int gi)
    {
        var row = battles.Tables.Levels.Rows[gi];
        var enemies = battles.Muster.Enemies(row).ToList();
        // The log names attackers by slot. Single also fails if the boss is missing or stands
        // there twice.
        var boss = enemies.Single(enemy => enemy.Hero == row.Boss).Slot;
        var simulator = new BattleSimulator(battles.Book);
        var (acted, usedSkill) = (0, 0);
        for (var number = 0; number < Fights; number++)
        {
            // The number chooses both team and seed, so a run gives the same result each time.
            var setup = new BattleSetup
            {
                Mode = BattleMode.Campaign,
                Combatants = [.. TeamOfPower(row.ShownPower, number), .. enemies],
                Seed = (ulong)number,
            };
            var log = JsonNode.Parse(simulator.Run(setup).Log.Span)!;
            var attacks = log["AttackData"]!.AsArray().SelectMany(round => round!.AsArray()).Where(attack => (int)attack!["atk"]! == boss);
            acted += attacks.Any() ? 1 : 0;
            usedSkill += attacks.Any(attack => attack!["skill"] is not null) ? 1 : 0;
        }
        Assert.Equal(Fights, acted);
        // The boss must attack in all 200 fights and use his skill in at least 180; a few may end
        // before he is ready.
        Assert.InRange(usedSkill, Fights * 9 / 10, Fights);
    }

    /// <summary>
    /// Tries levels 1 to 100 and takes the first team whose summed power reaches the wanted one, so
    /// it is barely strong enough. Slots below 6 are the player's side. If even level 100 is too
    /// weak, First throws.
    /// </summary>
    static IEnumerable<Combatant> TeamOfPower(int power, int number) =>
        Enumerable
            .Range(1, 100)
            .Select(level => battles.Make(number, beginners, level).Combatants.Where(fighter => fighter.Slot < 6))
            .First(team =>
                team.Sum(fighter =>
                    battles.Muster.Power(battles.Tables.Heroes.Find(fighter.Hero)!, new HeroStanding(fighter.Level, fighter.Rank))
                ) >= power
            );
}
