using static Rules.Enums;

namespace Backend.Battle;

/// <summary>One fighter as it enters a battle.</summary>
public sealed record Combatant
{
    public required HeroName Hero { get; init; }

    /// <summary>0 to 5 the player's side, 6 to 11 the other; the first three of a side stand in front.</summary>
    public required int Slot { get; init; }

    /// <summary>The level at which it fights, and with which its skills grow.</summary>
    public required int Level { get; init; }

    /// <summary>The stats as the hero's page shows them, by the number of the stat.</summary>
    public required int[] Stats { get; init; }

    public int Rank { get; init; }

    /// <summary>The owned hero's item. The client finds its own heroes by it.</summary>
    public string? Id { get; init; }

    /// <summary>Health carried over from an earlier fight.</summary>
    public long? HpStart { get; init; }

    public bool IsBoss { get; init; }

    /// <summary>The full health of a boss that is worn down over many fights. It is never healed or revived, and its skills go by the health in <see cref="Stats"/>.</summary>
    public long? HpPool { get; init; }

    /// <summary>The factor on all damage that it takes.</summary>
    public int DamageFactor { get; init; } = 1;

    /// <summary>The fight favours its class or faction: its blows are shown as the best against these enemies.</summary>
    public bool IsFavoured { get; init; }

    /// <summary>A training dummy: it never attacks.</summary>
    public bool IsDummy { get; init; }

    /// <summary>What weapons, dragons and perks add to the hero's own skills.</summary>
    public SkillSet[] Perks { get; init; } = [];
}

public sealed record BattleSetup
{
    public required BattleMode Mode { get; init; }
    public required IReadOnlyList<Combatant> Combatants { get; init; }

    /// <summary>The same fight with the same seed goes the same way, on every machine.</summary>
    public required ulong Seed { get; init; }

    /// <summary>Makes it a battle in chapters: gives the next enemies after a number of cleared chapters, on the same slots.</summary>
    public Func<int, IEnumerable<Combatant>>? NextEnemies { get; init; }

    public int Rounds => BattleRounds.Of(Mode);
}
