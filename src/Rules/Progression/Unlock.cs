using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Rules;

/// <summary>What a call may need before the backend accepts it. Those that open with the account level share their lock's number.</summary>
public enum Unlock
{
    None = 0,
    Market = XpUnlockType.Market,
    Casino = XpUnlockType.Casino,
    Tavern = XpUnlockType.Tavern,
    Events = XpUnlockType.Events,
    Guild = XpUnlockType.Guild,
    Arena = XpUnlockType.Arena,
    Sewer = XpUnlockType.Sewer,
    TechTree = XpUnlockType.TechTree,
    HallOfFame = XpUnlockType.HallOfFame,
    Charms = XpUnlockType.Charms,
    Fantasy = XpUnlockType.Fantasy,
    TechnoArena = XpUnlockType.TechnoArena,
    HardMode = -1,
    Temple = -2,

    /// <summary>Not a feature: the player has a fighter of this rank.</summary>
    GrandMaster = -3,
}

public static class UnlockRules
{
    /// <summary>The feature without which a reward is useless. Until it is unlocked, the reward can be neither chosen nor bought.</summary>
    /// <param name="kind">As in <see cref="Reward.Kind"/>.</param>
    public static Unlock NeededFor(object? kind) =>
        kind switch
        {
            Currency.Silver => Unlock.GrandMaster,
            Currency.Mutagens or Currency.SuperMutagens => Unlock.HardMode,
            Currency.Candles => Unlock.Temple,
            Currency.CharmShards or Currency.CharmSpins or UserDataType.PendantsData => Unlock.Charms,
            _ => Unlock.None,
        };
}
