using static Rules.Enums;

namespace Backend.Battle;

/// <summary>A fight against a boss that keeps its wounds, with a minion at each side.</summary>
/// <param name="attempts">The factor of the price and of the damage that the boss takes.</param>
abstract class BossFight(Player player, string? teamKey, int attempts, (int Minion, int Level, long Hp, long HpCap) boss)
    : Fight(player, teamKey)
{
    const int BossSlot = 7;

    static readonly int[] minionSlots = [9, 11];

    BossResult result = null!;

    /// <summary>Charges, fights and answers with the log. What follows from the result is the caller's business.</summary>
    public BossResult Strike()
    {
        Run();
        return result;
    }

    protected abstract void Charge(int keys);

    protected sealed override void Admit(TeamSnapshot team)
    {
        if (attempts is not (1 or GuildBossRules.SuperAttack))
            throw new Refusal("An attack takes one key or three.");
        Charge(attempts);
    }

    protected sealed override IEnumerable<Combatant> Enemies()
    {
        yield return Make(BossSlot, isMinion: false) with
        {
            IsBoss = true,
            HpStart = boss.Hp,
            HpPool = boss.HpCap,
            DamageFactor = attempts,
        };
        foreach (var slot in minionSlots)
        {
            var minion = Make(slot, isMinion: true);
            Muster.Strengthen(minion.Stats, GuildBossRules.MinionStrength(Player.Tuning));
            yield return minion;
        }
    }

    Combatant Make(int slot, bool isMinion)
    {
        var (hero, level) = ((HeroName)boss.Minion, GuildBossRules.GetBossDataLevel(Player.Tuning, boss.Level, isMinion));
        return Muster.Hero(hero, new HeroStanding(level, Player.StartingRank(hero)), slot);
    }

    protected sealed override void Settle(BattleOutcome outcome) =>
        result = new(outcome.PoolLeft <= 0, boss.Hp - Math.Clamp(outcome.PoolLeft, 0, boss.Hp));
}
