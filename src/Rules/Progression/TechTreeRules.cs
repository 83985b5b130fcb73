using static Rules.Enums;

namespace Rules;

/// <summary>
/// Ten tracks of mastery, one for each class and each faction, raise every hero of theirs. A track is named by its
/// <see cref="HeroClass"/> or its <see cref="ColorType"/>; White draws on the Purple one. The client's record derives from this,
/// so the perks can be named through it.
/// </summary>
public abstract class TechTreeRules
{
    public enum TechPerk
    {
        None,
        Faction0,
        Faction1,
        Faction2,
        Faction3,
        Generic0,
        Generic1,
        Tank2,
        Tank3,
        Brawler2,
        Brawler3,
        Finisher2,
        Finisher3,
        Mage2,
        Mage3,
        Support2,
        Support3,
    }

    /// <summary>The tracks' levels by name, and two counts beside them.</summary>
    public static readonly RecordKey<Dictionary<string, int>> Key = new(UserDataType.TechTreeData);

    /// <summary>Levels that one raise adds to the cap of all tracks.</summary>
    public const int MAX_LVL_ADDONS = 5;

    /// <summary>Keys of the record beside the tracks.</summary>
    public const string MAX_LEVELS_KEY = "_max_levels_",
        RESET_KEY = "_resets_";

    private static readonly int[] resetGems = [200, 500, 1000, 1500, 2000];

    private static readonly BattleStatType[] factionStats =
    [
        BattleStatType.Attack,
        BattleStatType.Hp,
        BattleStatType.Armor,
        BattleStatType.Speed,
    ];

    private static readonly TechPerk[] factionPerks = [TechPerk.Faction0, TechPerk.Faction1, TechPerk.Faction2, TechPerk.Faction3];

    // The order of the row TechTree_ClassBoosts.
    private static readonly BattleStatType[] classRow =
    [
        BattleStatType.Attack,
        BattleStatType.Hp,
        BattleStatType.HitRate,
        BattleStatType.CritDamage,
        BattleStatType.Block,
        BattleStatType.DamageReduce,
        BattleStatType.CritChance,
        BattleStatType.ArmorBreak,
        BattleStatType.SkillDamage,
        BattleStatType.Speed,
        BattleStatType.Armor,
        BattleStatType.ControlResist,
    ];

    /// <summary>The tracks in the order of their record.</summary>
    public static readonly IReadOnlyList<Enum> Tracks =
    [
        HeroClass.Tank,
        HeroClass.Brawler,
        HeroClass.Finisher,
        HeroClass.Mage,
        HeroClass.Support,
        ColorType.Red,
        ColorType.Green,
        ColorType.Yellow,
        ColorType.Blue,
        ColorType.Purple,
    ];

    public static Currency GetScroll(Enum track) => track is HeroClass ? Currency.MasteryScrollClass : Currency.MasteryScrollFaction;

    /// <summary>The stats that a track raises, in the order in which they open.</summary>
    public static IReadOnlyList<BattleStatType> GetStats(Enum track) =>
        track switch
        {
            HeroClass.Tank => [BattleStatType.Attack, BattleStatType.Hp, BattleStatType.Block, BattleStatType.DamageReduce],
            HeroClass.Brawler => [BattleStatType.Attack, BattleStatType.Hp, BattleStatType.HitRate, BattleStatType.CritDamage],
            HeroClass.Finisher => [BattleStatType.Attack, BattleStatType.Hp, BattleStatType.CritChance, BattleStatType.ArmorBreak],
            HeroClass.Mage => [BattleStatType.Attack, BattleStatType.Hp, BattleStatType.SkillDamage, BattleStatType.Speed],
            HeroClass.Support => [BattleStatType.Attack, BattleStatType.Hp, BattleStatType.Armor, BattleStatType.ControlResist],
            _ => factionStats,
        };

    /// <summary>The perks that a track at this level has opened.</summary>
    public static IEnumerable<TechPerk> GetPerks(TuningDB tuning, Enum track, int level) =>
        (
            track is HeroClass kind
                ? [TechPerk.Generic0, TechPerk.Generic1, TechPerk.Tank2 + 2 * (int)kind, TechPerk.Tank3 + 2 * (int)kind]
                : factionPerks
        ).Take(GetTier(tuning, level));

    /// <summary>What a track at this level adds, as fractions by stat. The first stat grows from the start, each other from its own level on.</summary>
    public static Dictionary<BattleStatType, float> GetBoosts(TuningDB tuning, Enum track, int level)
    {
        var (row, order) =
            track is HeroClass ? (TuningStats.TechTree_ClassBoosts, classRow) : (TuningStats.TechTree_FactionBoosts, factionStats);
        var boosts = new Dictionary<BattleStatType, float>();
        foreach (var stat in GetStats(track))
        {
            var from = boosts.Count == 0 ? 0 : LevelOfPerk(tuning, boosts.Count - 1);
            boosts[stat] = level < from ? 0 : tuning.GetValue(row, Array.IndexOf(order, stat)) / 10000f * (level - from);
        }
        return boosts;
    }

    /// <summary>Everything that the tree adds to a hero: both its tracks, and the perks that act on its stats.</summary>
    /// <param name="levelOf">The player's level of a track.</param>
    public static Dictionary<BattleStatType, float> GetHeroBoosts(
        TuningDB tuning,
        SkillTable skills,
        HeroDataRaw hero,
        Func<Enum, int> levelOf
    )
    {
        var boosts = new Dictionary<BattleStatType, float>();
        foreach (var track in TracksOf(hero))
        foreach (var (stat, boost) in GetBoosts(tuning, track, levelOf(track)))
            boosts[stat] = boosts.GetValueOrDefault(stat) + boost;
        var shown = GetTechPerks(tuning, hero, levelOf).Where(perk => perk is TechPerk.Generic0 or TechPerk.Support2).ToList();
        foreach (var row in skills.TechSkills)
            if (row.Title is TechPerk perk && shown.Contains(perk))
                boosts[row.AffectedStat] = boosts.GetValueOrDefault(row.AffectedStat) + row.GetStatValue(0) / 100f;
        return boosts;
    }

    /// <summary>The hero's perks: those of its faction, then those of its class.</summary>
    public static IEnumerable<TechPerk> GetTechPerks(TuningDB tuning, HeroDataRaw hero, Func<Enum, int> levelOf) =>
        TracksOf(hero).Reverse().SelectMany(track => GetPerks(tuning, track, levelOf(track)));

    private static IEnumerable<Enum> TracksOf(HeroDataRaw hero) => [hero._class, StringX.WhiteAsPurple(hero._type)];

    /// <summary>The price of the next level: the scrolls of the track's kind, then gold.</summary>
    public static Dictionary<Currency, int> GetUpgradeCosts(TuningDB tuning, Enum track, int level) =>
        new()
        {
            [GetScroll(track)] = GetPrice(tuning, TuningStats.TechTree_UpgradeCosts_Scrolls, level),
            [Currency.Gold] = GetPrice(tuning, TuningStats.TechTree_UpgradeCosts_Gold, level),
        };

    // The row has a price for level 0 and for each level that opens a perk; between them prices grow evenly.
    private static int GetPrice(TuningDB tuning, TuningStats row, int level)
    {
        var next = GetTier(tuning, level);
        if (level >= GetMaxLevelDefault(tuning) || next + 1 >= tuning.GetCount(row))
            return level >= GetMaxLevelDefault(tuning) ? tuning.GetMax(row) : Core.MivvoRoundDown(tuning.GetMax(row));
        var from = next == 0 ? 0 : LevelOfPerk(tuning, next - 1);
        var share = Math.Clamp((level - from) / (float)(LevelOfPerk(tuning, next) - from), 0, 1);
        var (low, high) = (tuning.GetValue(row, next), tuning.GetValue(row, next + 1));
        return Core.MivvoRoundDown(low + (high - low) * share);
    }

    /// <summary>What the levels of a track have cost.</summary>
    public static Dictionary<Currency, int> GetRefund(TuningDB tuning, Enum track, int level)
    {
        var refund = GetUpgradeCosts(tuning, track, 0);
        for (var paid = 1; paid < level; paid++)
            foreach (var (currency, amount) in GetUpgradeCosts(tuning, track, paid))
                refund[currency] += amount;
        return refund;
    }

    /// <summary>The account's first reset is free.</summary>
    public static int GetGemResetCost(TuningDB tuning, int level, int resets) =>
        resets < 1 ? 0 : resetGems[Math.Min(GetTier(tuning, level), resetGems.Length - 1)];

    /// <summary>How many perks a level has opened.</summary>
    public static int GetTier(TuningDB tuning, int level) =>
        HeroLevels.CountReached(tuning.GetArray(TuningStats.TechTree_SkillsRequirements), level);

    public static int GetMaxLevelDefault(TuningDB tuning) => tuning.GetMax(TuningStats.TechTree_SkillsRequirements);

    /// <param name="raises">How often the cap was raised.</param>
    public static int GetMaxLevel(TuningDB tuning, int raises) => GetMaxLevelDefault(tuning) + MAX_LVL_ADDONS * raises;

    /// <summary>The price of the next raise.</summary>
    public static Reward[] GetMaxLevelCosts(TuningDB tuning, int raises)
    {
        var scrolls = tuning.GetValue(TuningStats.TechTree_MaxLevelRequirements_Scrolls, raises);
        return
        [
            new(Currency.MasteryScrollClass, scrolls),
            new(Currency.MasteryScrollFaction, scrolls),
            new(Currency.Silver, tuning.GetValue(TuningStats.TechTree_MaxLevelRequirements_Silver, raises)),
        ];
    }

    /// <summary>The level of a track at which a perk opens.</summary>
    public static int LevelOfPerk(TuningDB tuning, int perk) => tuning.GetValue(TuningStats.TechTree_SkillsRequirements, perk);
}
