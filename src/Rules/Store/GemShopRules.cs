using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>Gem packs and weekly bundles.</summary>
public static class GemShopRules
{
    public const int Packs = 6;

    /// <summary>The index under which the purchase log lists a weekly bundle.</summary>
    public const int BundleLogIndex = -1;

    /// <summary>The columns of a bundle's tuning row.</summary>
    static readonly Currency[] columns =
    [
        Gems,
        Gold,
        Ooze,
        ShardsHeroBlue,
        ShardsHeroPurple,
        SummonScrolls,
        Orbs,
        PokerChips,
        GuildShekels,
        ShardsArtifactBlue,
        ShardsArtifactPurple,
        HeroCard,
        ArtifactDust,
        Mutagens,
        Silver,
        SuperMutagens,
        ShardsArtifactUltra,
    ];

    static readonly Currency[][] shownOrder =
    [
        [Gold, Gems, ShardsHeroBlue, SummonScrolls],
        [Ooze, Gems, PokerChips, SummonScrolls],
        [Gold, GuildShekels, ShardsHeroPurple, Orbs],
        [Ooze, Gems, ShardsHeroPurple, PokerChips],
        [ArtifactDust, SummonScrolls, ShardsHeroPurple, ShardsArtifactPurple],
        [GuildShekels, Orbs, ShardsHeroPurple, HeroCard],
        [Mutagens, SuperMutagens, ShardsArtifactUltra, HeroCard],
    ];

    public static int PlainGems(TuningDB tuning, int pack) => tuning.GetValue(GemStore_Bundles_Gems, pack);

    /// <summary>Triple on a holiday, otherwise double for the first one of a month.</summary>
    public static int Multiplier(Buyer buyer, bool wasBought) =>
        buyer.IsHoliday ? 3
        : wasBought ? 1
        : 2;

    public static Reward PackGoods(Buyer buyer, int pack, bool wasBought) =>
        new(Gems, PlainGems(buyer.Tuning, pack) * Multiplier(buyer, wasBought));

    /// <summary>The last one holds what only hard mode uses.</summary>
    public static int Bundles(bool hasHardMode) => hasHardMode ? shownOrder.Length : shownOrder.Length - 1;

    public static int BundleLimit(Buyer buyer) => buyer.Constant("LimitedSale_Limit");

    public static List<Reward> BundleGoods(Buyer buyer, int bundle) =>
        [
            .. columns
                .Zip(buyer.Tuning.GetArray(Sale_WeeklyBundle_0 + bundle))
                .Where(column => column.Second > 0)
                .OrderBy(column => Array.IndexOf(shownOrder[bundle], column.First))
                .Select(column => new Reward(
                    column.First,
                    column.First switch
                    {
                        Gold => Share(column.Second, buyer.PremiumGoldPack),
                        Ooze => Share(column.Second, Core.GetOozePackage(buyer.Tuning, buyer.XpLevel, bundle)),
                        _ => column.Second,
                    }
                )),
        ];

    static int Share(int percent, int whole) => Core.MivvoRoundDownBigTime(SaleRules.Times(percent, whole, 100), 2);
}

/// <summary>Gems at once, and then every day for thirty days. Days that are not claimed wait.</summary>
public static class GamePassRules
{
    public const int Days = 30;

    [TuningRow(Sale_GamePass_Gems)]
    sealed record PassGems(int Daily, int AtOnce);

    [TuningRow(Sale_GamePass_XpGoldBonus)]
    sealed record PassPercents(int Xp, int Gold);

    public static int DailyGems(TuningDB tuning) => tuning.Read<PassGems>().Daily;

    public static int PurchaseGems(TuningDB tuning) => tuning.Read<PassGems>().AtOnce;

    public static int XpPercent(TuningDB tuning) => tuning.Read<PassPercents>().Xp;

    public static int GoldPercent(TuningDB tuning) => tuning.Read<PassPercents>().Gold;

    /// <summary>After today.</summary>
    public static int DaysLeft(int lastDay, int today) => Math.Max(lastDay - today - 1, 0);
}

/// <summary>A reward for each of an island's five chapters, for those who have bought the island's fund.</summary>
public static class DiamondFundRules
{
    public const int Chapters = 5,
        OfferDays = 7;

    /// <summary>The offer is made when the first boss of an island is defeated, unless it was made before.</summary>
    public static bool IsOfferedAfter(LevelTable levels, int wonLevel) =>
        levels.IsBoss(wonLevel) && levels.GetChapterIndex(wonLevel) is 0 or 5 or 10 or 15;

    /// <summary>The island of the last chapter that is cleared.</summary>
    public static int OfferedZone(LevelTable levels, int progress) => (levels.GetChapterIndex(progress) - 1) / Chapters;

    public static IEnumerable<int> ChaptersOf(int zone) => Enumerable.Range(zone * Chapters, Chapters);

    /// <summary>The first bought fund of which something is not claimed, in whatever order its chapters were claimed.</summary>
    public static int? OpenZone(IEnumerable<int> boughtZones, IReadOnlyCollection<int> claimedChapters) =>
        boughtZones.Order().Cast<int?>().FirstOrDefault(zone => ChaptersOf(zone!.Value).Except(claimedChapters).Any());

    /// <param name="LastStage">No chapter asks for a later one.</param>
    [TuningRow(Sale_DiamondFund_Rewards)]
    sealed record ChapterAmounts(int Relics, int Gems, int LastStage);

    /// <summary>Campaign stages that must be cleared.</summary>
    public static int Requirement(TuningDB tuning, LevelTable levels, int chapter) =>
        Math.Min(levels.BossIndexes[Math.Min(chapter, levels.BossIndexes.Count - 1)] + 1, tuning.Read<ChapterAmounts>().LastStage);

    public static Reward[] Rewards(TuningDB tuning) =>
        [new(Gems, tuning.Read<ChapterAmounts>().Gems), new(Relics, tuning.Read<ChapterAmounts>().Relics)];

    /// <summary>For all chapters of an island.</summary>
    public static Reward[] Total(TuningDB tuning) =>
        Array.ConvertAll(Rewards(tuning), static one => one with { Amount = Chapters * one.Amount });
}

/// <summary>Two bonuses for new players: one for any purchase in the first week, one for a large purchase in the first month.</summary>
/// <param name="LastDay">Counted from the first login.</param>
/// <param name="Tier">The least value of the counter PurchaseTier, and the bonus's number in the ledger.</param>
public sealed record FirstPurchaseBonus(int LastDay, int Tier, TuningStats Row, string HeroConstant)
{
    public static readonly FirstPurchaseBonus Any = new(6, 1, Sale_FirstTimeSpending_Rewards, "FirstPurchaseHeroAny"),
        Premium = new(30, 6, Sale_FirstTimeSpending100_Rewards, "FirstPurchaseHeroPremium");

    public HeroName Hero(Buyer buyer) => (HeroName)buyer.Constant(HeroConstant);

    [TuningRow(Sale_FirstTimeSpending_Rewards, Sale_FirstTimeSpending100_Rewards)]
    sealed record Amounts(int Gold, int Ooze);

    public Reward[] Rewards(Buyer buyer) =>
        [new(Hero(buyer), 1), new(Gold, buyer.Tuning.Read<Amounts>(Row).Gold), new(Ooze, buyer.Tuning.Read<Amounts>(Row).Ooze)];
}
