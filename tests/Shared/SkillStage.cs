using Backend.Battle;
using Rules;
using static Rules.Enums;

namespace Battles;

/// <summary>One fighter's skill against six dummies, as the backend reckons it.</summary>
static class SkillStage
{
    static readonly HeroName[] dummies = [HeroName.Joe, HeroName.Gigi, HeroName.Hiroshi, HeroName.Sarah, HeroName.Baxter, HeroName.Elena];
    static readonly SkillLine fullEnergy = new(
        Trigger.PreBattle,
        Condition.None,
        ControlType.None,
        0,
        Target.Self,
        0,
        false,
        100,
        BattleStatType.Energy,
        ControlType.None,
        Scale.Points,
        0,
        100,
        0
    );

    /// <summary>The log of a fight that begins with the skill.</summary>
    /// <param name="slot">0 to 2 in front, 3 to 5 behind; from 6 on the fighter looks to the left.</param>
    public static BattleOutcome Fight(RandomBattles battles, HeroName hero, int slot = 1, int level = 280, int enemies = 6, ulong seed = 1)
    {
        var own = slot / 6 * 6;
        var fighter = battles.Muster.Hero(
            hero,
            new HeroStanding(level, 0),
            slot,
            slot < 6 ? $"{hero}" : null,
            perks: [new SkillSet([fullEnergy])]
        );
        var others = dummies
            .Take(enemies)
            .Select((name, i) => battles.Muster.Hero(name, new HeroStanding(level, 0), 6 - own + i, own == 0 ? null : $"{name}"))
            .Select(Stuffed);
        return new BattleSimulator(battles.Book).Run(
            new BattleSetup
            {
                Mode = BattleMode.Campaign,
                Combatants = [.. others.Append(fighter).OrderBy(combatant => combatant.Slot)],
                Seed = seed,
            }
        );
    }

    /// <summary>It never strikes, never blocks and hardly ever falls.</summary>
    static Combatant Stuffed(Combatant from)
    {
        from.Stats[(int)BattleStatType.Hp] *= 20;
        return new Combatant
        {
            Hero = from.Hero,
            Slot = from.Slot,
            Level = from.Level,
            Id = from.Id,
            Stats = from.Stats,
            IsDummy = true,
        };
    }
}
