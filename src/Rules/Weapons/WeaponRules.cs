using static Rules.Enums;

namespace Rules;

/// <summary>
/// Each stall lends its weapon, with the stall's stars. A fighter has a slot for each of the first three zones of five weapons;
/// the five desert weapons fit any slot.
/// </summary>
public static class WeaponRules
{
    public const int Slots = 3,
        PerZone = 5,
        DesertZone = 3,
        MostStars = 7;

    public static int ZoneOf(WeaponType weapon) => (int)weapon / PerZone;

    public static IEnumerable<WeaponType> OfZone(int zone) => Enumerable.Range(zone * PerZone, PerZone).Select(static i => (WeaponType)i);

    public static bool IsDesertWeapon(WeaponType weapon) => ZoneOf(weapon) >= DesertZone;

    public static bool Fits(WeaponType weapon, int slot) => slot is >= 0 and < Slots && (IsDesertWeapon(weapon) || ZoneOf(weapon) == slot);

    /// <summary>The fighter's level that opens a slot.</summary>
    public static int SlotLevel(TuningDB tuning, int slot) => tuning.GetValue(TuningStats.Hero_WeaponUnlocks, slot);

    /// <summary>How many slots a fighter has: each needs a level, and the campaign must have reached its zone.</summary>
    public static int OpenSlots(TuningDB tuning, int level, int chapter) =>
        Enumerable.Range(0, Slots).Count(slot => level >= SlotLevel(tuning, slot) && chapter / PerZone >= slot);

    /// <summary>The weapons that can be used, with their stars: those of open stalls up to the campaign's chapter.</summary>
    public static Dictionary<WeaponType, int> Usable(IEnumerable<(WeaponType Weapon, int Stars)> stalls, int chapter) =>
        stalls.Where(stall => stall.Stars > 0 && (int)stall.Weapon <= chapter).ToDictionary();
}
