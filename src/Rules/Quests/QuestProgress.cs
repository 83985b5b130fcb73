using static Rules.BountyRules;
using static Rules.Enums;
using static Rules.Enums.AchievementType;

namespace Rules;

/// <summary>
/// How far a player is, as quests, bounties and achievements count it. Client and backend each fill it from their own copy of the
/// player, so both agree on what can be claimed.
/// </summary>
/// <param name="BoostedHeroes">The fighters whose boosts all have at least this tier.</param>
/// <param name="Mastery">The level of a mastery.</param>
/// <param name="StallUpgrades">The stars of all stalls beyond the first.</param>
/// <param name="CharmLevel">The highest charm level of a fighter.</param>
public sealed record QuestProgress(
    TuningDB Tuning,
    LevelTable Levels,
    IScores Scores,
    IEnumerable<(ColorType Faction, HeroStanding Standing)> Heroes,
    Func<int, int> BoostedHeroes,
    Func<Enum, int> Mastery,
    Func<int> StallUpgrades,
    Func<int> CharmLevel,
    Func<int> VipPoints,
    bool HasEmail
)
{
    int this[Enum key] => (int)Scores[key];

    int HighestLevel => Heroes.Select(static hero => hero.Standing.Level).DefaultIfEmpty().Max();

    // ---------- quests ----------

    /// <param name="quest">Daily or weekly.</param>
    public int CountOf(Enum quest) =>
        QuestRules.CountersOf(quest) is { Length: > 0 } counters ? counters.Sum(counter => this[counter])
        : quest is QuestDailyType daily && (this[MivvoStats.QuestsDailyCompletions] & (int)daily) != 0 ? 1
        : 0;

    /// <param name="line">A line of the beginner's quests.</param>
    public int CountOfBeginner(int line) =>
        line switch
        {
            BeginnersQuestRules.Campaign => this[StatisticsType.Progress_Campaign],
            BeginnersQuestRules.Recruit => this[MivvoStats.Count_Recruit] - BeginnersQuestRules.RecruitsBefore,
            _ => HighestLevel,
        };

    public int CountOf(BountyPage page, int node) =>
        (page, node / QUESTS_PER_MISSION) switch
        {
            (BountyPage.Campaign, _) => this[StatisticsType.Progress_Campaign],
            (BountyPage.XPLevel, _) => this[StatisticsType.XpLevel],
            (_, 0) => this[MivvoStats.Count_Summon],
            (_, 1) => this[MivvoStats.Count_Orbs],
            (_, 2) => this[MivvoStats.Count_Poker],
            _ => HighestLevel,
        };

    // ---------- achievements ----------

    public bool IsReached(AchievementType ladder, int tier) =>
        !(tier >= AchievementRules.GetCap(Tuning, ladder)) && CountOf(ladder, tier) >= AchievementRules.GetRequired(Tuning, ladder, tier);

    /// <summary>Each claimed tier of a ladder is a point.</summary>
    public bool IsMilestoneReached =>
        this[MivvoStats.AchievementMilestonePoints]
        >= AchievementRules.GetMilestoneRequirement(Tuning, this[MivvoStats.AchievementMilestoneProgress]);

    /// <param name="tier">From 0. Masteries need a higher level for each.</param>
    public int CountOf(AchievementType ladder, int tier) =>
        ladder switch
        {
            CampaignLevel => this[StatisticsType.Progress_Campaign],
            CampaignChapter => Chapters,
            CampaignZone => Chapters / LevelTable.STAGE_SIZE,
            XpLevel10 or XpLevel50 or XpLevel100 => this[StatisticsType.XpLevel],
            Sewer10 or Sewer50 => this[StatisticsType.Progress_Sewer],
            FactionSewer10 or FactionSewer50 => Enumerable
                .Range((int)ColorType.Red, 5)
                .Sum(faction => this[SewerRules.GetStatType((ColorType)faction)]),
            HeroEvolution => Best(static hero => hero.Standing.Rank),
            ArenaRank => this[StatisticsType.ArenaDivision],
            ShopUpgrade => StallUpgrades(),
            FriendCrateUpgrade => AchievementRules.GetCrateLevel(Tuning, this[MivvoStats.Count_FriendCratesCollected]),
            AccountRegistration => HasEmail ? 1 : 0,
            VipBonus => VipPoints(),
            MasteryClassUnique or MasteryClass => Masteries<HeroClass>(tier),
            MasteryFactionUnique or MasteryFaction => Masteries<ColorType>(tier),
            >= HardModeFighters_Splus and <= HardModeFighters_B => BoostedHeroes(AchievementRules.GetHardTier(ladder)),
            HardModeZones => this[StatisticsType.HardModeLevel],
            AscensionsRank => Best(static hero => hero.Standing.Ascension),
            AscensionsCount => Heroes.Sum(static hero => hero.Standing.Ascension),
            CharmTiers => CharmLevel(),
            PosAscendedLevelMaxTotal => HighestLevel,
            >= PosAscendedLevelMaxRed and <= PosAscendedLevelMaxPurple => Best(hero =>
                StringX.IsOfFactionType(hero.Faction, (ColorType)(ladder - PosAscendedLevelMaxRed)) ? hero.Standing.Level : 0
            ),
            _ => this[AchievementRules.CounterOf(ladder)],
        };

    int Chapters => Levels.GetChapterIndexScore(this[StatisticsType.Progress_Campaign]);

    int Best(Func<(ColorType Faction, HeroStanding Standing), int> value) => Heroes.Select(value).DefaultIfEmpty().Max();

    /// <summary>Masteries of one kind that have this tier's level.</summary>
    int Masteries<TKind>(int tier) =>
        TechTreeRules.Tracks.Count(track => track is TKind && Mastery(track) >= TechTreeRules.LevelOfPerk(Tuning, tier));
}
