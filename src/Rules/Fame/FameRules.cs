using static Rules.Enums;
using static Rules.Enums.HofAchievements;

namespace Rules;

/// <summary>An event with a trophy in the hall of fame.</summary>
/// <param name="Board">The statistic that ranks it.</param>
/// <param name="Best">The counter of a player's best score.</param>
public sealed record RankedEvent(HofEvents Event, StatisticsType Board, MivvoStats Best)
{
    /// <summary>Its board counts in units of many points, and its best score is a 64-bit counter.</summary>
    public bool IsDamage => StatisticsRules.LowPartOf(Best) != MivvoStats.None;

    public long Points(int boardScore) => (long)boardScore * (IsDamage ? StatisticsRules.RounderOf(Board) : 1);

    /// <summary>Whether final ranks are given in this week.</summary>
    public bool EndsIn(TuningDB tuning, int week) =>
        Event switch
        {
            HofEvents.Battleship => EventCalendar.GetWeekType(week) == WeekType.BattleshipScrolls,
            HofEvents.Monopoly => EventCalendar.GetWeekType(week) == WeekType.MonopolyOrbs,
            HofEvents.CarSmash => EventCalendar.GetWeekType(week) == WeekType.CarSmashPokerChips,
            HofEvents.GuildBoss or HofEvents.SoloBoss => GuildRules.IsBossWeek(week),
            HofEvents.SmashPoints or HofEvents.SmashBoss => !GuildRules.IsBossWeek(week),
            HofEvents.TechnoArena => TechnoRules.IsEventWeek(week),
            HofEvents.Slots => SlotsRules.IsOn(week),
            HofEvents.Fantasy => FantasyRules.OfWeek(tuning, week) is { IsLaunched: true, IsFinalWeek: true },
            _ => true,
        };
}

/// <summary>The hall of fame: its events, the ranks that earn trophies, and its rewards. Positions count from 0.</summary>
public static class FameRules
{
    /// <summary>Platinum, gold, silver and bronze: a position below the limit earns the trophy.</summary>
    public static readonly IReadOnlyList<int> trophyIndexes = [10, 50, 200, 500];
    public static readonly IReadOnlyList<int> medalIndexes = [1, 2, 3, .. trophyIndexes];

    /// <summary>In the order of <see cref="HofEvents"/>.</summary>
    public static readonly IReadOnlyList<RankedEvent> All =
    [
        new(HofEvents.Battleship, StatisticsType.EventBattleship, MivvoStats.Best_EventBattleship),
        new(HofEvents.Monopoly, StatisticsType.EventMonopoly, MivvoStats.Best_EventMonopoly),
        new(HofEvents.CarSmash, StatisticsType.EventCarSmash, MivvoStats.Best_EventCarSmash),
        new(HofEvents.GuildBoss, StatisticsType.GuildBossDamageTotal, MivvoStats.Best_GuildBossDamageTotal),
        new(HofEvents.SoloBoss, StatisticsType.GuildSoloLevel, MivvoStats.Best_GuildSoloLevel),
        new(HofEvents.TechnoArena, StatisticsType.TechnoPoints, MivvoStats.Best_TechnoPoints),
        new(HofEvents.Arena, StatisticsType.ArenaPoints, MivvoStats.Best_ArenaPoints),
        new(HofEvents.Slots, StatisticsType.EventSlots, MivvoStats.Best_SlotsPoints),
        new(HofEvents.SmashPoints, StatisticsType.ClubSmashPoints, MivvoStats.Best_SmashPoints),
        new(HofEvents.SmashBoss, StatisticsType.ClubSmashDamageTotal, MivvoStats.Best_ClubSmashDamageTotal),
        new(HofEvents.Fantasy, StatisticsType.FantasyMonthly, MivvoStats.Best_FantasyMonthly),
    ];

    public static readonly IReadOnlyList<HofAchievements> Achievements = Enum.GetValues<HofAchievements>()[1..];

    /// <summary>The counters that every profile shows beside the best scores.</summary>
    public static readonly IReadOnlyList<MivvoStats> GuildStats =
        [MivvoStats.Guild_SoloSpawn, MivvoStats.Guild_SoloDefeat, MivvoStats.Guild_MVP],
        Stats =

        [
            MivvoStats.Count_Summon,
            MivvoStats.Count_Orbs,
            MivvoStats.Count_Poker,
            MivvoStats.Count_PurpleShards,
            MivvoStats.Count_ArtifactSpawnPurple,
            MivvoStats.Count_ShopOpenings,
            MivvoStats.Count_Tavern5Stars,
            MivvoStats.Count_ArenaWins,
            MivvoStats.Count_PizzaSpent,
        ];

    public static readonly IReadOnlyList<StatisticsType> Progress =
    [
        StatisticsType.Progress_Campaign,
        StatisticsType.HardModeLevel,
        StatisticsType.Progress_Sewer,
        StatisticsType.Progress_Sewer_Red,
        StatisticsType.Progress_Sewer_Green,
        StatisticsType.Progress_Sewer_Yellow,
        StatisticsType.Progress_Sewer_Blue,
        StatisticsType.Progress_Sewer_Purple,
    ];

    static readonly Currency[] RewardTypes =
    [
        Currency.Gems,
        Currency.Gems,
        Currency.Relics,
        Currency.Relics,
        Currency.Gems,
        Currency.PokerChips,
        Currency.ShardsHeroPurple,
        Currency.ShardsArtifactPurple,
        Currency.SummonScrolls,
        Currency.Orbs,
        Currency.HeroCard,
    ];

    /// <summary>Mailed once a week for each all-time record that a player holds.</summary>
    public static Reward RecordReward => new(Currency.Gems, 100);

    public static RankedEvent Of(HofEvents ranked) => All[(int)ranked - 1];

    /// <summary>The events that have been launched by this week.</summary>
    public static List<RankedEvent> EventsIn(TuningDB tuning, int week) =>
        [.. All.Where(ranked => ranked.Event != HofEvents.Fantasy || FantasyRules.OfWeek(tuning, week).IsLaunched)];

    public static bool AreRecordsLaunched(TuningDB tuning, int week) => week >= tuning.Switches.RecordsWeek;

    /// <summary>For how many weeks a record has stood. A season of the Storybook is over before its last week is.</summary>
    public static int WeeksAtTheTop(HofEvents ranked, int recordWeek, int week) =>
        week - recordWeek + (ranked == HofEvents.Fantasy ? 1 : 0);

    public static int? TierOf(int? position, IReadOnlyList<int> limits) =>
        position < limits[^1] ? limits.Count(limit => limit <= position) : null;

    /// <summary>From 1 for the top 500 to 7 for a first place; 0 for none.</summary>
    public static int ChatBadgeOf(int? position) => medalIndexes.Count(limit => position < limit);

    public static bool IsSet(HofAchievements type) => type <= SetPlat;

    /// <summary>An event counts for the achievement with a position below this.</summary>
    public static int LimitOf(HofAchievements type) => medalIndexes[^(IsSet(type) ? (int)type : type - SetPlat)];

    public static Reward RewardOf(TuningDB tuning, HofAchievements type) =>
        new(RewardTypes[(int)type - 1], tuning.GetValue(TuningStats.HallOfFame_Rewards, (int)type - 1));

    public static Reward[] WelcomeGift(TuningDB tuning)
    {
        var gift = tuning.Read<WelcomeAmounts>();
        return
        [
            new(Currency.Gems, gift.Gems),
            new(Currency.MasteryScrollClass, gift.ClassScrolls),
            new(Currency.MasteryScrollFaction, gift.FactionScrolls),
        ];
    }

    [TuningRow(TuningStats.HallOfFame_WelcomeRewards)]
    sealed record WelcomeAmounts(int Gems, int ClassScrolls, int FactionScrolls);
}
