using static Rules.Enums;
using static Rules.Enums.PurchaseType;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What prices and goods depend on. Client and backend each fill it from their own copy of the player.</summary>
/// <param name="Constant">A server constant by its name.</param>
/// <param name="GoldPack">The gold pack for gems, by which gold is valued.</param>
/// <param name="PremiumGoldPack">The gold pack for money, by which the gold of bundles is measured.</param>
public sealed record Buyer(TuningDB Tuning, Func<string, int> Constant, int Day, int XpLevel, int GoldPack, int PremiumGoldPack)
{
    /// <summary>Before the first stall opens, a pack would hold next to nothing.</summary>
    public int PremiumGoldPack { get; } = Math.Max(PremiumGoldPack, Constant("PremiumGoldPackageMin"));

    public bool IsHoliday => EventCalendar.IsHolidayWeek(GameCalendar.WeekOfDay(Day));

    public int PremiumOozePack => Core.GetOozePackage(Tuning, XpLevel, 1);

    internal int Value(TuningStats row, int place) => Tuning.GetValue(row, place);
}

/// <summary>Everything that is sold for money: its id in the store, and its price tier. See docs/store.md.</summary>
public static class Products
{
    public const string Application = "game.lanternrow";
    public const string CurrencyCode = "USD";

    sealed record Row(PurchaseType Type, string Name, Func<Buyer, int> Tier);

    static readonly Dictionary<PurchaseType, Row> table = new Row[][]
    {
        Series(GemsPackage0, 6, "gems0", 0, (_, i) => i),
        Series(LimitedPackage0, 7, "weeklybundle0", 0, (_, i) => i),
        Series(ValuePackage0, 5, "valuepackage0", 0, (buyer, i) => buyer.Value(Sale_ValuePackage_PriceTiers, i)),
        Series(FlashSale0, 5, "flashsale0", 0, (buyer, i) => buyer.Value(FlashSale_PriceTiers, i)),
        Series(BeginnerSale1, 3, "beginnersale", 1, (_, i) => i < 2 ? i + 1 : 4),
        Series(GrandmasterSale1, 4, "grandmastersale", 1, (_, i) => i == 0 ? 2 : i + 3),
        Series(MissionsSale1, 3, "missionbundle", 1, (buyer, i) => buyer.Value(Missions_Milestones_PriceTiers, i)),
        Series(BingoBundle0, 4, "bingobundle", 0, (buyer, i) => buyer.Tuning.Read<BingoMarket.Bundle>(Bingo_Bundle_0 + i).PriceTier),
        [
            new(FlashSaleDiscount, "flashdiscount00", buyer => buyer.Value(FlashSale_PriceTiers, 0)),
            Pack(GoldPackage, "gold", Currency.Gold),
            Pack(OozePackage, "elixir", Currency.Ooze),
            Pack(SilverPackage, "grandcoins", Currency.Silver),
            Pack(MutagensPackage, "mutagens", Currency.Mutagens),
            Pack(CandlesPackage, "ascensioncoins", Currency.Candles),
            Pack(CharmsPackage, "charms", Currency.CharmShards),
            Card(MutagenCard, "mutagencard", HardMode_CardRewards),
            Card(MutagenCard2, "mutagencard2", HardMode_CardRewards_Premium),
            Constant(SpecialBundleOrb, "eventbundle00", "EventBundleOrbs"),
            Constant(SpecialBundleScroll, "eventbundle01", "EventBundleScrolls"),
            Constant(SpecialBundlePoker, "eventbundle02", "EventBundlePoker"),
            Constant(SpecialBundleMisc, "eventbundle03", "EventBundleMisc"),
            Constant(AscensionCard, "promotionseries", "PriceTier_AscensionCard"),
            Constant(AscensionCardPremium, "promotionseries2", "PriceTier_AscensionCardPremium"),
            Constant(GoldenSealPass, "goldensealpass", "PriceTier_BiWeeklyCard"),
            Constant(QuestBonusCard, "questunlock", "PriceTier_QuestSale"),
            Constant(DiamondFund, "gemfund00", "PriceTier_DiamondFund"),
            Constant(GamePass, "gamepass", "PriceTier_GamePass"),
            Constant(CapsuleWeekPass, "capsuleweek", "PriceTier_CapsuleWeek"),
            Constant(HolidayWeekPass, "holidayweek", "PriceTier_HolidayWeek"),
            Constant(HolidayGemBundle1, "holidaybundle1", "PriceTier_HolidayBundle1"),
            Constant(HolidayGemBundle2, "holidaybundle2", "PriceTier_HolidayBundle2"),
            Constant(GuildBundle1, "solokeys", "PriceTier_GuildBundle1"),
            Constant(GuildBundle2, "groupkeys", "PriceTier_GuildBundle2"),
            Constant(GuildBundle3, "groupkeys2", "PriceTier_GuildBundle3"),
            Constant(TechnoBundle1, "technodome", "PriceTier_TechnoBundle1"),
            Constant(TechnoBundle2, "technodome2", "PriceTier_TechnoBundle2"),
            Constant(TechnoBundle3, "technodome3", "PriceTier_TechnoBundle3"),
            Constant(ClubSmashPass, "clubsmashpass", "PriceTier_ClubSmashPass"),
            Constant(ClubSmashBundle, "clubsmashbundle", "PriceTier_ClubSmashBundle"),
            new(OneDaySale, "onedaysale", _ => OneDaySaleRules.PriceTier),
            new(OneDaySaleDiscount, "onedaysalediscount", _ => OneDaySaleRules.PriceTierDiscount),
            new(FantasyBundle, "fantasybundle0", _ => 1),
            new(FantasyBoxes, "fantasybundle1", _ => 3),
        ],
    }
        .SelectMany(rows => rows)
        .ToDictionary(row => row.Type);

    public static IReadOnlyCollection<PurchaseType> All => table.Keys;

    public static string? GetPurchaseId(PurchaseType type) => table.TryGetValue(type, out var row) ? $"{Application}.{row.Name}" : null;

    public static PurchaseType GetPurchaseTypeById(string? id) => All.FirstOrDefault(type => GetPurchaseId(type) == id);

    /// <summary>0 to 6; -1 for what is no product.</summary>
    public static int GetPriceTier(Buyer buyer, PurchaseType type) => table.TryGetValue(type, out var row) ? row.Tier(buyer) : -1;

    public static int DollarsOf(Buyer buyer, PurchaseType type) =>
        buyer.Tuning.GetValue(TuningStats.Purchase_Dollar_Values, PriceStep(buyer, type));

    /// <summary>The VIP points that every purchase brings.</summary>
    public static Reward VipPoints(Buyer buyer, PurchaseType type) =>
        new(Currency.VIP, buyer.Value(VIP_TierRewards, GetPriceTier(buyer, type)));

    /// <summary>
    /// What the goods would cost in gems, in percent of the gems that the same money buys as a plain gem pack. It is rounded down to tens,
    /// and what gems cannot buy counts nothing, so it never promises too much.
    /// </summary>
    public static int ValuePercent(Buyer buyer, PurchaseType type, IEnumerable<Reward> goods)
    {
        var pack = Math.Min(PriceStep(buyer, type), GemShopRules.Packs - 1);
        var gems =
            (double)GemShopRules.PlainGems(buyer.Tuning, pack)
            * DollarsOf(buyer, type)
            / buyer.Tuning.GetValue(TuningStats.Purchase_Dollar_Values, pack);
        return (int)(goods.Sum(one => one.Kind is Currency currency ? one.Amount * GemsEach(buyer, currency) : 0) * 10 / gems) * 10;
    }

    /// <summary>The lowest regular price of one piece.</summary>
    static double GemsEach(Buyer buyer, Currency currency) =>
        currency switch
        {
            Currency.Gems => 1,
            Currency.GoldMillions => 1_000_000 * GemsEach(buyer, Currency.Gold),
            Currency.SummonScrolls => new[] { SummonRules.Single, SummonRules.Multi }.Min(size =>
                (double)SummonRules.GemPrice(buyer.Tuning, size) / size
            ),
            _ => GemMarketRules
                .Prices(buyer)
                .Concat(CurrencyPackRules.Prices(buyer))
                .Where(offer => offer.Currency == currency && offer.Amount > 0)
                .Select(offer => (double)offer.Price / offer.Amount)
                .DefaultIfEmpty()
                .Min(),
        };

    /// <summary>The discounted flash sale counts as the full one, and costs a step less.</summary>
    static int PriceStep(Buyer buyer, PurchaseType type) =>
        Math.Clamp(
            GetPriceTier(buyer, type) - (type == FlashSaleDiscount ? 1 : 0),
            0,
            buyer.Tuning.GetCount(TuningStats.Purchase_Dollar_Values) - 1
        );

    static Row[] Series(PurchaseType first, int count, string name, int firstDigit, Func<Buyer, int, int> tier) =>
        [.. Enumerable.Range(0, count).Select(i => new Row(first + i, name + (firstDigit + i), buyer => tier(buyer, i)))];

    static Row Pack(PurchaseType type, string name, Currency currency) =>
        new(type, name, buyer => CurrencyPackRules.GetPriceTier(buyer.Tuning, currency));

    static Row Card(PurchaseType type, string name, TuningStats row) =>
        new(type, name, buyer => buyer.Tuning.Read<MutagenCardRules.Amounts>(row).PriceTier);

    static Row Constant(PurchaseType type, string name, string constant) => new(type, name, buyer => buyer.Constant(constant));
}
