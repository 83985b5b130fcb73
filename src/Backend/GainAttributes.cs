namespace Backend;

// A server function that pays without taking anything says why. The junk test (tests/Backend/Junk) fails on every other gain without a cost.

/// <summary>The function gives something to anybody, but only a limited number of times while no time passes: the daily gift, a welcome, the day's free summon.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FreeGiftAttribute(int times = 1) : Attribute
{
    public int Times { get; } = times;
}

/// <summary>The function pays for what was achieved elsewhere: a milestone, a quest, a win. A new player gets nothing of it, and nobody gets it without end.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EarnedRewardAttribute : Attribute;
