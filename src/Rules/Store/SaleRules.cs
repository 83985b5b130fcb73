using System.Text.Json.Serialization;
using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>The two sales whose tiers are bought in order, each with a fighter of the player's choice.</summary>
public static class SaleRules
{
    public const int Heroes = 3;

    public const int BeginnerTiers = 3,
        BeginnerLevel = 5,
        BeginnerDays = 10;

    public const int GrandmasterTiers = 4,
        GrandmasterPicks = 4;

    static readonly int[] beginnerValues = [700, 950, 1250],
        grandmasterValues = [950, 1250, 1600, 2100];

    static readonly Currency[] beginnerExtras = [SummonScrolls, Orbs, ShardsHeroPurple];

    static readonly Currency[] grandmasterChoices =
    [
        GoldMillions,
        Ooze,
        Silver,
        Gems,
        SummonScrolls,
        Mutagens,
        ShardsHeroPurple,
        ShardsArtifactPurple,
        SuperMutagens,
        Relics,
        Candles,
        ShardsArtifactUltra,
    ];

    public static HeroName[] BeginnerHeroes(TuningDB tuning, int tier) => HeroesOf(tuning, BeginnerSaleHeroes, tier);

    /// <param name="Extra">Scrolls, orbs or purple shards.</param>
    [TuningRow(BeginnerSaleRewards, Repeats = true)]
    sealed record BeginnerAmounts(int Gems, int GoldPacks, int OozePacks, int Extra);

    public static Reward[] BeginnerGoods(Buyer buyer, int tier)
    {
        var amounts = buyer.Tuning.ReadEach<BeginnerAmounts>()[tier];
        return
        [
            new(Gems, amounts.Gems),
            new(Gold, Times(amounts.GoldPacks, buyer.PremiumGoldPack)),
            new(Ooze, Times(amounts.OozePacks, buyer.PremiumOozePack)),
            new(beginnerExtras[tier], amounts.Extra),
        ];
    }

    /// <summary>What the goods are worth at least without the fighter, in percent of the plain gems that the same money buys.</summary>
    public static int BeginnerValue(int tier) => beginnerValues[tier];

    /// <inheritdoc cref="BeginnerValue"/>
    public static int GrandmasterValue(int tier) => grandmasterValues[tier];

    public static HeroName[] GrandmasterHeroes(TuningDB tuning, int tier) => HeroesOf(tuning, GrandmasterSaleHeroes, tier);

    /// <summary>The last tier brings its fighter twice.</summary>
    public static int GrandmasterCopies(int tier) => tier == GrandmasterTiers - 1 ? 2 : 1;

    /// <summary>The twelve from which the player picks. Gold comes in whole millions once it is that much.</summary>
    public static Reward[] GrandmasterChoices(Buyer buyer, int tier) =>
        [.. grandmasterChoices.Select((currency, i) => Choice(buyer, currency, buyer.Value(GrandmasterSaleRewards1 + tier, i)))];

    /// <param name="count">Packs of gold and ooze, pieces of everything else.</param>
    static Reward Choice(Buyer buyer, Currency currency, int count) =>
        currency switch
        {
            GoldMillions when Times(count, buyer.PremiumGoldPack, 1_000_000) is > 0 and var millions => new(GoldMillions, millions),
            GoldMillions => new(Gold, Times(count, buyer.PremiumGoldPack)),
            Ooze => new(Ooze, Times(count, buyer.PremiumOozePack)),
            _ => new(currency, count),
        };

    /// <summary>The amount in this number of packs, limited so that it fits into an integer.</summary>
    internal static int Times(int count, int pack, int per = 1) => (int)Math.Min((long)count * pack / per, 2_000_000_000);

    static HeroName[] HeroesOf(TuningDB tuning, TuningStats row, int tier) =>
        [.. tuning.GetArray(row).Skip(Heroes * tier).Take(Heroes).Select(number => (HeroName)number)];
}

/// <summary>A day's offer that the backend makes when the player reaches a milestone.</summary>
public sealed class FlashSaleRecord
{
    public const int Hours = 24,
        Tiers = 5;

    public static readonly RecordKey<FlashSaleRecord> Key = new(UserDataType.FlashSaleData);

    static readonly (TuningStats Row, Currency Currency)[] rows =
    [
        (Sale_Progress_Rewards_Gold, Gold),
        (Sale_Progress_Rewards_Ooze, Ooze),
        (Sale_Progress_Rewards_Gems, Gems),
        (Sale_Progress_Rewards_PurpleShards, ShardsHeroPurple),
        (Sale_Progress_Rewards_Scrolls, SummonScrolls),
        (Sale_Progress_Rewards_Orbs, Orbs),
        (Sale_Progress_Rewards_Relics, Relics),
        (Sale_Progress_Rewards_HeroCard, HeroCard),
    ];

    [JsonConverter(typeof(JsonStringEnumConverter<SaleType>))]
    public enum SaleType
    {
        XpLevel,
        Campaign,
        Sewer,
    }

    public SaleType Type { get; set; }
    public int Tier { get; set; }

    /// <summary>The level that was reached, or the chapter that was cleared.</summary>
    public int ProgressIndex { get; set; }

    [JsonPropertyName("endingTime")]
    public DateTime? EndingTime { get; set; }

    public static bool StartsAtLevel(TuningDB tuning, int xpLevel) => tuning.GetArray(Sale_Progress_Triggers).Contains(xpLevel);

    /// <summary>In the middle and at the end of each island.</summary>
    public static bool StartsAfterChapter(int chapter) => chapter % DiamondFundRules.Chapters is 2 or 4;

    /// <summary>The tier of the last trigger level that the player has reached.</summary>
    public static int TierAt(TuningDB tuning, int xpLevel) =>
        Math.Clamp(tuning.GetArray(Sale_Progress_Triggers).Count(level => level <= xpLevel) - 1, 0, Tiers - 1);

    public bool IsOn(DateTime now) => now < EndingTime;

    /// <param name="isDiscounted">The player has never bought anything.</param>
    public PurchaseType Product(bool isDiscounted) =>
        Tier <= 0 && isDiscounted ? PurchaseType.FlashSaleDiscount : PurchaseType.FlashSale0 + Math.Clamp(Tier, 0, Tiers - 1);

    /// <summary>What the goods are worth at least, in percent of the plain gems that the regular price buys.</summary>
    public int ValuePercent(TuningDB tuning) => tuning.GetValue(Sale_Progress_ValuePercentage, Tier);

    public List<Reward> Goods(Buyer buyer) =>
        [
            .. rows.Select(row => new Reward(
                    row.Currency,
                    SaleRules.Times(buyer.Value(row.Row, Tier), row.Currency == Gold ? buyer.PremiumGoldPack : 1)
                ))
                .Where(reward => reward.Amount > 0),
        ];
}

/// <summary>One of the bundles that are sold for a single day.</summary>
/// <param name="Title">A text key.</param>
/// <param name="Vendor">A picture of the portraits.</param>
/// <param name="XpLevel">The least level at which it is offered.</param>
public sealed record OneDaySaleData(string Title, string Vendor, string Scene, uint Rgb, int XpLevel, params Reward[] Rewards);

public static class OneDaySaleRules
{
    public const int PriceTier = 2,
        PriceTierDiscount = 1;

    const int DaysApart = 3;

    static readonly OneDaySaleData[] sales =
    [
        new(
            "sale_day_scrolls",
            "vendor_raccoon",
            "MENU_SUMMON",
            0x9446DA,
            12,
            new(SummonScrolls, 25),
            new(Gems, 600),
            new(ShardsHeroBlue, 100)
        ),
        new("sale_day_chips", "vendor_zebra", "MENU_CASINO", 0xD8348C, 15, new(PokerChips, 200), new(Gems, 700), new(TavernRolls, 10)),
        new("sale_day_orbs", "vendor_monka", "MENU_TEMPLE", 0xE8742A, 12, new(Orbs, 12), new(Gems, 600), new(Relics, 10)),
        new(
            "sale_day_dragons",
            "vendor_dino",
            "MENU_SKY",
            0x2E82E4,
            20,
            new(ShardsArtifactPurple, 30),
            new(ArtifactDust, 800),
            new(Gems, 600)
        ),
        new("sale_day_pizza", "vendor_corgi", "MENU_TAVERN", 0xE23F32, 12, new(Tickets, 150), new(ShardsMaterialBlue, 300), new(Gems, 900)),
        new(
            "sale_day_shards",
            "vendor_bat",
            "MENU_RECRUIT",
            0x7A52E0,
            15,
            new(ShardsHeroPurple, 50),
            new(ShardsHeroBlue, 150),
            new(Gems, 600)
        ),
        new(
            "sale_day_mastery",
            "vendor_panda",
            "BATTLE_SPAR",
            0x3FA55A,
            30,
            new(MasteryScrollClass, 30),
            new(MasteryScrollFaction, 30),
            new(Gems, 700)
        ),
        new("sale_day_relics", "vendor_fatcat", "MENU_SHOP", 0x1FB0A8, 20, new(Relics, 60), new(Orbs, 6), new(Gems, 900)),
    ];

    /// <summary>Nothing on most days, and nothing below the sale's level.</summary>
    public static OneDaySaleData? Of(int day, int xpLevel) =>
        day % DaysApart == 0 && sales[day / DaysApart % sales.Length] is var sale && xpLevel >= sale.XpLevel ? sale : null;

    public static PurchaseType Product(bool isDiscounted) => isDiscounted ? PurchaseType.OneDaySaleDiscount : PurchaseType.OneDaySale;
}

/// <summary>The bundle of an event week, sold once in that week. The events show it.</summary>
public sealed record CustomSaleData(PurchaseType PurchaseType, params Reward[] Rewards)
{
    public static CustomSaleData Of(int week) =>
        EventCalendar.GetWeekType(week) switch
        {
            WeekType.MonopolyOrbs => new(PurchaseType.SpecialBundleOrb, new(Orbs, 25), new(Gems, 1250), new Reward(EventDiceDust, 100)),
            WeekType.BattleshipScrolls => new(
                PurchaseType.SpecialBundleScroll,
                new(SummonScrolls, 50),
                new(Gems, 1250),
                new(EventRockets, 40)
            ),
            WeekType.CarSmashPokerChips => new(
                PurchaseType.SpecialBundlePoker,
                new(PokerChips, 500),
                new(Gems, 1250),
                new(EventHammers, 40)
            ),
            _ => new(PurchaseType.SpecialBundleMisc, new(ShardsArtifactPurple, 70), new(Gems, 1250), new(SlotsTickets, 40)),
        };

    /// <summary>Fewer than 48 hours of the week are left.</summary>
    public static bool IsAtTheEnd(DateTime now) => (GameCalendar.EndOfWeek(GameCalendar.Week(now)) - now).TotalHours < 48;
}

/// <summary>The quest bundle: a month's track of quest points with a free part, and a premium part for those who buy the card.</summary>
public static class DailySaleRules
{
    public static int Tasks(TuningDB tuning) => tuning.GetCount(Sale_DailyPointsPackage_ReqUnit);

    public static CollectionType LedgerOf(bool isPremium) => isPremium ? CollectionType.DailySalePremium : CollectionType.DailySale;

    public static int Required(TuningDB tuning, int task) => tuning.GetValue(Sale_DailyPointsPackage_ReqUnit, task);

    public static Reward[] Rewards(TuningDB tuning, int task, bool isPremium)
    {
        var amounts = tuning.Read<TaskAmounts>();
        var times = tuning.GetValue(Sale_DailyPointsPackage_ReqMultipliers, task);
        return isPremium
            ? [new(Relics, times * amounts.CardRelics), new(ShardsHeroPurple, times * amounts.CardPurpleShards)]
            : [new(Gems, times * amounts.Gems), new(ShardsHeroPurple, times * amounts.PurpleShards)];
    }

    [TuningRow(Sale_DailyPointsPackage_Rewards)]
    sealed record TaskAmounts(int Gems, int PurpleShards, int CardRelics, int CardPurpleShards);

    public static Reward CardGoods(TuningDB tuning) => new(Gems, tuning.GetValue(Sale_DailyPointsPackage_BonusRelics, 0));
}

/// <summary>Rockets or dice for gems, a few packs a day.</summary>
/// <param name="LimitKey">Counts today's packs in the <see cref="GrantBook"/>.</param>
public sealed record EventPack(Currency Currency, TuningStats Row, string LimitKey)
{
    public static readonly EventPack Rockets = new(EventRockets, Event_Battleship_RocketStats, "Battleship_limit"),
        Dice = new(EventDiceDust, Event_Monopoly_DiceStats, "Monopoly_limit");

    [TuningRow(Event_Battleship_RocketStats, Event_Monopoly_DiceStats)]
    sealed record Pack(int Amount, int PacksPerDay, int Gems);

    public int Amount(TuningDB tuning) => tuning.Read<Pack>(Row).Amount;

    public int Limit(TuningDB tuning) => tuning.Read<Pack>(Row).PacksPerDay;

    public int Price(TuningDB tuning) => tuning.Read<Pack>(Row).Gems;
}
