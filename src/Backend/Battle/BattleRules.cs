namespace Backend.Battle;

/// <summary>The numbers that set the pace of a fight.</summary>
static class BattleRules
{
    public const int
        FirstEnergy = 40,
        EnergyPerAttack = 30,
        EnergyPerBlowTaken = 8,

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
