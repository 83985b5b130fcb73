/*
 * Holds one parsed skill table and answers from it what heroes, perks and weapons can do. Init
 * fills the table and Clear empties it; without a readable text the shared empty table takes its
 * place, so queries need no null check. The queries add what the table is not given by itself: the
 * hero's levels, the tuning table and the player's choices in UserData.
 */
namespace Game;

/// <summary>What skills, weapons and perks do, as far as screens show it.</summary>
public static class HeroSkillDB
{
    static SkillTable table = SkillTable.Empty;

    /// <summary>
    /// A failed read counts as not loaded, because Init then stores Empty itself.
    /// </summary>
    public static bool IsLoaded => table != SkillTable.Empty;

    /// <summary>
    /// A failed read also drops the table that was there before; old rows do not outlive it.
    /// </summary>
    [TitleTable("HeroSkillDB")]
    public static void Init(string? db) => table = TableLoading.TryRead(SkillTable.Parse, db, out var read) ? read : SkillTable.Empty;

    [Reset]
    public static void Clear() => table = SkillTable.Empty;

    internal static SkillTable Table => table;

    /// <summary>What the hero has learned of the skills that work before a battle.</summary>
    public static List<SkillDataRaw> GetHeroSkills(HeroData heroData) =>
        [.. table.GetHeroSkills(heroData.Name, heroData.Progress.Level, heroData.CharmLevel, TuningDB.Table)];

    public static Dictionary<BattleStatType, int> GetPreBattleBoosts(HeroData heroData) =>
        table.GetPreBattleBoosts(heroData.Name, heroData.Progress.Level, heroData.CharmLevel, TuningDB.Table);

    /// <summary>
    /// Keeps the rows whose title is one of the hero's tech perks; a row with another kind of title
    /// drops out.
    /// </summary>
    public static List<SkillDataRaw> GetTechSkills(HeroDataRaw heroDataRaw)
    {
        var perks = UserData.TechTreeData.GetTechPerks(heroDataRaw);
        return [.. table.TechSkills.Where(row => row.Title is TechTreeRules.TechPerk perk && perks.Contains(perk))];
    }

    /// <summary>
    /// The table gets the hero's boosts at once, but asks for the player's selection slot by slot
    /// through the callback.
    /// </summary>
    public static List<SkillDataRaw> GetHardPerkSkills(string heroId) =>
        [
            .. table.GetHardPerkSkills(
                UserData.HardBoosts.GetHeroHardBoosts(heroId),
                slot => UserData.TeamData.GetHardBoostSelection(heroId, slot)
            ),
        ];

    public static int GetWeaponStatValue(WeaponType weapon, SkillDataRaw.KEY statType, int stars) =>
        table.GetWeaponStatValue(weapon, statType, stars);

    extension(SkillDataRaw row)
    {
        /// <summary>The row's step at these levels; -1 while it is locked.</summary>
        public int GetArrayTier(int lvl, int charmLvl) => row.GetArrayTier(lvl, charmLvl, TuningDB.Table);

        // Step 0 is already unlocked; only a negative step means locked.
        public bool IsUnlocked(int lvl, int charmLvl) => row.GetArrayTier(lvl, charmLvl) >= 0;

        // For a locked row the step passed on is -1.
        public int GetStatValue(HeroData heroData) => row.GetStatValue(row.GetArrayTier(heroData.Progress.Level, heroData.CharmLevel));
    }
}
