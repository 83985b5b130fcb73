/*
 * Compares the player's account level with the level at which the tuning table opens a feature;
 * reaching exactly that level is enough.
 */
namespace Game;

/// <summary>Which features the player's account level has opened.</summary>
[StandIn("Feature unlock gates")]
public sealed class XpUnlocksManager : XpUnlockRules
{
    public static int GetUnlocksAtLevel(XpUnlockType popup) => GetUnlocksAtLevel(TuningDB.Table, popup);
    public static bool IsLocked(XpUnlockType popup) => Statistics.XpLevel < GetUnlocksAtLevel(popup);
    public static bool IsReadyToUnlock(XpUnlockType popup) => false;
}
