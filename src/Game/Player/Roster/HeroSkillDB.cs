/*
 * Keeps one parsed skill table, replaced whole at each load, and answers queries from it; a failed
 * read or a reset puts the shared empty table back, so no old rows remain.
 */
namespace Game;

/// <summary>What skills, weapons and perks do, as far as screens show it.</summary>
public static class HeroSkillDB
{
    static SkillTable table = SkillTable.Empty;

    /// <summary>
    /// HeroData caches its stat formula only once this is true, so one made from the empty table is
    /// not kept.
    /// </summary>
    public static bool IsLoaded => table != SkillTable.Empty;

    [TitleTable("HeroSkillDB")]
    public static void Init(string? db) => table = TableLoading.TryRead(SkillTable.Parse, db, out var read) ? read : SkillTable.Empty;

    [Reset]
    public static void Clear() => table = SkillTable.Empty;

    internal static SkillTable Table => table;

    public static List<SkillDataRaw> GetHardPerkSkills(string heroId) =>
        [
            .. table.GetHardPerkSkills(
                UserData.HardBoosts.GetHeroHardBoosts(heroId),
                slot => UserData.TeamData.GetHardBoostSelection(heroId, slot)
            ),
        ];

    public static int GetWeaponStatValue(WeaponType weapon, SkillDataRaw.KEY statType, int stars) =>
        table.GetWeaponStatValue(weapon, statType, stars);
}
