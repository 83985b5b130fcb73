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
}
