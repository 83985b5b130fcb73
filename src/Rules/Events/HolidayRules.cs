using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

public enum HolidayType
{
    Anniversary,
    Halloween,
    Easter,
    Xmas,
}

public enum BingoType
{
    Thanksgiving,
    Valentines,
    NewYears,
    July4th,
}

/// <summary>Where a holiday gift can be hidden. The tuning row HolidayGifts_HiddenOrder chooses ten by their numbers.</summary>
public enum GiftPlaces
{
    GemsPopup,
    RelicPopup,
    Settings,
    TechTree,
    Friends,
    Vault,
    GoldShop,
    DojoMarket,
    ArenaVs,
    GlobeShop,
    OozeShop,
    TierList,
    ChatSettings,
    Tavern,
    Sewer,
    GenericLeaderboard,
    FriendsDonut,
    LevelInfo,
    ArenaMilestones,
    Casino,
    MissionsOrBounties,
    MissionsMilestonesOrBounties,
    HallOfFameOrBountiesOrSettings,
}

/// <summary>The chests of a holiday week, and the gifts that are hidden on the holiday itself.</summary>
public static class HolidayRules
{
    public const int Chests = 7,
        MostChestPurchases = 3,
        Gifts = 10,
        GiftLevel = 10;

    /// <summary>In the <see cref="GrantBook"/>: the gifts that were found.</summary>
    public const string GiftGrant = "HolidayGifts";

    const int EventCurrencyChest = 1;

    static readonly (Currency Main, Currency Second)[] chestPrizes =
    [
        (PokerChips, TavernRolls),
        (Currency.None, GuildShekels),
        (SummonScrolls, MasteryScrollFaction),
        (ShardsHeroPurple, MasteryScrollClass),
        (ShardsArtifactPurple, Relics),
        (Orbs, Relics),
        (HeroCard, Relics),
    ];

    /// <summary>The order of the row Sale_HolidayChests_MainPrize_EventCurrency.</summary>
    static readonly Currency[] eventCurrencies = [SlotsTickets, EventDiceDust, EventHammers, EventRockets];

    public static int ChestPrice(TuningDB tuning, int chest) => tuning.GetValue(Sale_HolidayChests_GemPrices, chest);

    public static Reward[] ChestGoods(TuningDB tuning, int week, int chest)
    {
        var currency = EventCalendar.GetCurrency(week);
        return
        [
            chest == EventCurrencyChest
                ? new(currency, tuning.GetValue(Sale_HolidayChests_MainPrize_EventCurrency, Array.IndexOf(eventCurrencies, currency)))
                : new(chestPrizes[chest].Main, tuning.GetValue(Sale_HolidayChests_MainPrize, chest)),
            new(chestPrizes[chest].Second, tuning.GetValue(Sale_HolidayChests_Relics, chest)),
            new(VIP, tuning.GetValue(Sale_HolidayChests_VIPs, chest)),
        ];
    }

    /// <summary>Without a bundle, two chests open on the week's first day and one more on each day after it.</summary>
    public static int ChestOpensOn(int week, int chest) => (week - 1) * 7 + Math.Max(0, chest - 1);

    public static Reward BundleGoods(TuningDB tuning, int bundle) => new(Gems, tuning.GetValue(Sale_HolidayBundle_GemValues, bundle));

    public static List<GiftPlaces> HiddenPlaces(TuningDB tuning) =>
        [.. tuning.GetArray(HolidayGifts_HiddenOrder).Take(Gifts).Select(place => (GiftPlaces)place)];
}
