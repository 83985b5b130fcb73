using static Rules.Enums;

namespace Rules;

/// <summary>Features open with the account level. The client's gatekeeper derives from it, so its members can be named through it.</summary>
public abstract class XpUnlockRules
{
    /// <summary>Bits, because the features that were announced are remembered together.</summary>
    [Flags]
    public enum XpUnlockType
    {
        None = 0,
        Market = 1,
        Casino = 2,
        Tavern = 4,
        Events = 8,
        Guild = 16,
        Arena = 32,
        Sewer = 64,
        Weapon = 128,
        FactionSewer = 256,
        FactionSewerPurple = 512,
        TechTree = 1024,
        HallOfFame = 2048,
        Charms = 4096,
        Fantasy = 8192,
        TechnoArena = 16384,
    }

    /// <summary>In the order of the row Xp_Unlocks. The features that are missing here open in other ways.</summary>
    public static IReadOnlyList<XpUnlockType> XP_LOCKS { get; } =
    [
        XpUnlockType.Market,
        XpUnlockType.Casino,
        XpUnlockType.Tavern,
        XpUnlockType.Events,
        XpUnlockType.Guild,
        XpUnlockType.Arena,
        XpUnlockType.Sewer,
        XpUnlockType.TechTree,
        XpUnlockType.HallOfFame,
        XpUnlockType.Charms,
        XpUnlockType.Fantasy,
    ];

    public static bool HasXpLock(XpUnlockType feature) => XP_LOCKS.Contains(feature);

    /// <summary>The account level at which a feature opens; 0 for one that opens in another way.</summary>
    public static int GetUnlocksAtLevel(TuningDB tuning, XpUnlockType feature)
    {
        if (feature == XpUnlockType.TechnoArena)
            return new TechnoRules(tuning).XP_LOCK;
        for (var place = 0; place < XP_LOCKS.Count; place++)
            if (XP_LOCKS[place] == feature)
                return tuning.GetValue(TuningStats.Xp_Unlocks, place);
        return 0;
    }

    /// <summary>A feature is open to whoever has come far enough, and to whoever had it before its requirement was raised.</summary>
    /// <param name="progress">The account level; for the faction sewers, the floor of the main sewer.</param>
    /// <param name="kept">The player's counter <see cref="MivvoStats.KeptUnlocks"/>.</param>
    public static bool IsOpen(TuningDB tuning, XpUnlockType feature, int progress, int kept) =>
        (kept & (int)feature) != 0
        || feature switch
        {
            XpUnlockType.FactionSewer => SewerRules.IsFactionSewerUnlocked(tuning, progress, purpleAndWhite: false),
            XpUnlockType.FactionSewerPurple => SewerRules.IsFactionSewerUnlocked(tuning, progress, purpleAndWhite: true),
            _ => progress >= GetUnlocksAtLevel(tuning, feature),
        };

    /// <summary>The feature that opens at this account level, or none.</summary>
    public static XpUnlockType OpensAt(TuningDB tuning, int xpLevel) =>
        Array.IndexOf(tuning.GetArray(TuningStats.Xp_Unlocks), xpLevel) is var place and >= 0 && place < XP_LOCKS.Count
            ? XP_LOCKS[place]
            : XpUnlockType.None;
}
