namespace Rules.Battle;

/// <summary>How a hit landed, as the battle log reports it.</summary>
[Flags]
public enum TargetFlags
{
    None = 0,
    Crit = 1,
    EnergyBoost = 2,
    ShieldBreak = 4,
    IgnoreArmor = 8,
    BestAgainst = 16,
    Blocked = 32,
    Revival = 64,
    Missed = 128,
    MagicBlocked = 256,
}
