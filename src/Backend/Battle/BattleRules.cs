namespace Backend.Battle;

/// <summary>The numbers that set the pace of a fight.</summary>
static class BattleRules
{
    public const int FirstEnergy = 50,
        EnergyPerAttack = 45,
        EnergyPerBlowTaken = 10,
        // Percent of the fighter's attack.
        NormalAttack = 120,
        // The rounds before a long fight gets fiercer. Each later one adds the next value, in percent, to the damage of every blow.
        CalmRounds = 7,
        FuryPerRound = 15,
        // Percent of a plain blow.
        CriticalDamage = 150,
        BlockedDamage = 50,
        MostDamageReduced = 75,
        Spread = 5,
        // Armor halves a blow when it reaches this much, which grows with the attacker.
        ArmorBase = 400,
        ArmorPerLevel = 20,
        ExtraAttacksPerRound = 2,
        // Percent of all health that is left when a bubble bursts.
        HealthAfterBubble = 10,
        // No fight comes near this many consequences of one attack. Reaching it means that two passives feed each other for ever.
        Consequences = 400;
}
