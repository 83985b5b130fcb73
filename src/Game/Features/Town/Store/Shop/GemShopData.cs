using Game.Progression;
using static Game.UserData.CollectionData;

namespace Game.Store;

public static class VipData
{
    public static int VipLevel => Statistics.VipLevel;
    public static bool IsMaxed => VipRules.IsMaxed(TuningDB.Table, VipLevel);
    public static bool IsLevelUpReady => VipRules.IsLevelUpReady(TuningDB.Table, VipLevel, Inventory.VipPoints);

    /// <summary>Points in all for the next level.</summary>
    public static int Needed => VipRules.PointsToLeave(TuningDB.Table, VipLevel);

    public static string Badge(int level) => $"vip_badge_{Math.Max(0, level - 1) / 3:00}";

    /// <summary>Takes the reward that the backend has rolled for today.</summary>
    public static void ClaimDaily()
    {
        PlayFabManager.CollectVipDailyPrizes();
        MivvoHelper.ClaimAnyReward(VipRules.DailyReward(TuningDB.Table, VipLevel, Statistics.VipDailyRoll));
        UserData.ClaimDailyVipColletion();
    }

    public static int PerkCount => PerkValues(0).Length;

    /// <summary>A line for each perk that a level has, and whether it is the first level with it.</summary>
    public static IEnumerable<(string Icon, string Text, bool IsNew)> Perks(int level) =>
        PerkValues(level)
            .Zip(PerkValues(level - 1))
            .Where(static perk => perk.First.Value > 0)
            .Select(static perk => (perk.First.Icon, LanguageManager.Get(perk.First.Key, perk.First.Value), perk.Second.Value <= 0));

    static (string Icon, string Key, int Value)[] PerkValues(int level)
    {
        var tuning = TuningDB.Table;
        int Bar(int bar) => SummonRules.IsBonusBarOpen(level, CloudStats.SummonVipUnlock, bar) ? 1 : 0;
        return
        [
            ("new_coin_small", "store_perk_gold", (int)MathF.Round(100 * (VipRules.ShopBonus(tuning, level) - 1))),
            ("nav_fighters_icon", "store_perk_slots", VipRules.MaxHeroesAdded(tuning, level)),
            ("icon_pizza", "store_perk_pizza_limit", VipRules.TicketBonus(tuning, level)),
            ("stall_clock", "store_perk_pizza_refill", VipRules.GetExtraPizzaYield(tuning, level)),
            ("class_tank", "store_perk_loadouts", VipRules.TeamSlotsAdded(tuning, level)),
            (ItemDrop.LookOf(Currency.SummonScrolls).picture, "store_perk_bar_scrolls", Bar(0)),
            (ItemDrop.LookOf(Currency.Orbs).picture, "store_perk_bar_orbs", Bar(1)),
            (ItemDrop.LookOf(Currency.ShardsHeroPurple).picture, "store_perk_bar_shards", Bar(2)),
        ];
    }
}

public static class GamePassData
{
    public static int GemsToCollect => Math.Max(0, Statistics.GamePass.DaysToCollect) * GamePassRules.DailyGems(TuningDB.Table);

    public static void Start()
    {
        Statistics.AddToStatisticsLocally(MivvoStats.GamePassGranted, GamePassRules.Days);
        Statistics.SetValueLocally(MivvoStats.GamePassLastDay, UserData.LastLoginDay + GamePassRules.Days);
    }

    public static bool Claim()
    {
        if (GemsToCollect is not (> 0 and var gems))
            return false;
        PlayFabManager.CollectDailyGamePass();
        Statistics.AddToStatisticsLocally(MivvoStats.GamePassClaimed, Statistics.GamePass.DaysToCollect);
        Inventory.AddToCurrency(Currency.Gems, gems);
        return true;
    }
}

public static class FirstPurchaseData
{
    /// <summary>The bonus on offer: the premium one follows the other.</summary>
    public static FirstPurchaseBonus? Current =>
        IsAvailable(FirstPurchaseBonus.Any) ? FirstPurchaseBonus.Any
        : IsAvailable(FirstPurchaseBonus.Premium) ? FirstPurchaseBonus.Premium
        : null;

    public static bool IsNotifiable => Current is { } bonus && IsReady(bonus);

    /// <summary>Its last two days have begun.</summary>
    public static bool IsFeatured => Current is { } bonus && bonus.LastDay - Statistics.DaysSinceFirstLogin < 2;

    public static bool IsReady(FirstPurchaseBonus bonus) =>
        IsAvailable(bonus) && Statistics.GetValue(MivvoStats.PurchaseTier) >= bonus.Tier;

    public static DateTime End(FirstPurchaseBonus bonus) =>
        GameCalendar.StartOfDay(Statistics.GetValue(MivvoStats.FirstLoginDay) + bonus.LastDay + 1);

    static bool IsAvailable(FirstPurchaseBonus bonus) =>
        !IsCollected(CollectionType.FirstTimePurchase, bonus.Tier) && Statistics.DaysSinceFirstLogin <= bonus.LastDay;

    public static bool Claim(FirstPurchaseBonus bonus)
    {
        if (!IsReady(bonus))
            return false;
        PlayFabManager.CollectFirsPurchaseBonus(bonus == FirstPurchaseBonus.Premium);
        AddCollectionLocally(CollectionType.FirstTimePurchase, bonus.Tier);
        MivvoHelper.ClaimRewards(bonus.Rewards(PurchaseManager.Buyer));
        return true;
    }
}

public static class DiamondFund
{
    const string DIAMOND_FUND_NOTI = "diamondFundNoti";

    static readonly Batch<int> claims = new(PlayFabManager.CollectDiamondFunds);

    /// <summary>The offer is made and not looked at yet.</summary>
    public static bool RecentlyUnlocked
    {
        get => Settings.GetInteger(DIAMOND_FUND_NOTI) == 1;
        set => Settings.SetInteger(DIAMOND_FUND_NOTI, value ? 1 : 0);
    }

    public static int? ActivePurchasedZone =>
        DiamondFundRules.OpenZone(
            UserData.Purchases.Of(PurchaseType.DiamondFund).Select(static log => log.ItemIndex),
            GetCollections(CollectionType.DiamondFunds)
        );

    public static int OfferedZone => DiamondFundRules.OfferedZone(LevelDB.Table, Statistics.CampaignLevel);

    public static bool IsOnSale => UserData.TimeStamps.IsActive(TimeStamps.DiamondFundDeadline) && !IsBought(OfferedZone);
    public static bool IsActive => IsOnSale || ActivePurchasedZone is not null;
    public static bool IsAtTheEnd => IsOnSale && (UserData.TimeStamps.DiamondFundTime - CloudStats.MivvoNow).TotalDays < 2;
    public static bool IsNotifiable =>
        RecentlyUnlocked && IsOnSale || ActivePurchasedZone is { } zone && DiamondFundRules.ChaptersOf(zone).Any(IsReady);

    public static bool IsBought(int zone) => UserData.Purchases.HasPurchase(PurchaseType.DiamondFund, zone);

    public static int Requirement(int chapter) => DiamondFundRules.Requirement(TuningDB.Table, LevelDB.Table, chapter);

    public static bool IsClaimed(int chapter) => IsCollected(CollectionType.DiamondFunds, chapter);

    static bool IsReady(int chapter) =>
        IsBought(chapter / DiamondFundRules.Chapters) && !IsClaimed(chapter) && Statistics.CampaignLevel >= Requirement(chapter);

    /// <summary>The offer is made once. The backend sets the same deadline when it hears of the win.</summary>
    public static void CheckForRecentUnlock(int wonLevel)
    {
        if (!DiamondFundRules.IsOfferedAfter(LevelDB.Table, wonLevel) || UserData.TimeStamps.HasStamp(TimeStamps.DiamondFundDeadline))
            return;
        RecentlyUnlocked = true;
        UserData.TimeStamps.SaveStampLocally(TimeStamps.DiamondFundDeadline, CloudStats.MivvoNow.AddDays(DiamondFundRules.OfferDays));
    }

    public static bool Claim(int chapter)
    {
        if (!IsReady(chapter))
            return false;
        claims.Add(chapter);
        AddCollectionLocally(CollectionType.DiamondFunds, chapter);
        MivvoHelper.ClaimRewards(DiamondFundRules.Rewards(TuningDB.Table));
        return true;
    }
}
