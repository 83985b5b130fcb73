using static Rules.Enums;

namespace Backend;

/// <summary>Offers that last a while: when each begins and ends, and what it brings.</summary>
static class Sales
{
    [NewDay]
    static void Renew(Player player, NewDay day)
    {
        if (player.Stamps.Of(TimeStamps.BeginnerSale) == DateTime.MinValue) // the account's first day with a store
        {
            StartBeginnerSale(player);
            GemShop.OfferMissedFund(player);
        }
        if (day.IsNewWeek)
            player.Purchases.Forget(PurchaseType.GrandmasterSale1, PurchaseType.GrandmasterSale4);
        if (day.IsNewMonth)
            RestartQuestBundle(player);
    }

    public static void OnLevelReached(Player player)
    {
        if (FlashSaleRecord.StartsAtLevel(player.Tuning, player.XpLevel))
            StartFlashSale(player, FlashSaleRecord.SaleType.XpLevel, player.XpLevel);
    }

    public static void OnStageCleared(Player player, int level)
    {
        var levels = player.Content.Tables.Levels;
        if (DiamondFundRules.IsOfferedAfter(levels, level))
            GemShop.OfferFund(player);
        if (levels.IsBoss(level) && FlashSaleRecord.StartsAfterChapter(levels.GetChapterIndex(level)))
            StartFlashSale(player, FlashSaleRecord.SaleType.Campaign, levels.GetChapterIndex(level));
    }

    // ---------- flash sale ----------

    /// <summary>A running sale keeps its goods and its time.</summary>
    static void StartFlashSale(Player player, FlashSaleRecord.SaleType type, int progress)
    {
        var sale = player.Records.Get(FlashSaleRecord.Key);
        if (sale.IsOn(player.Now))
            return;
        (sale.Type, sale.ProgressIndex, sale.Tier) = (type, progress, FlashSaleRecord.TierAt(player.Tuning, player.XpLevel));
        sale.EndingTime = player.Now.AddHours(FlashSaleRecord.Hours);
    }

    [Sells(PurchaseType.FlashSaleDiscount, PurchaseType.FlashSale4)]
    static Offer? Flash(Player player, Order order) =>
        player.Records.Get(FlashSaleRecord.Key) is var sale && sale.IsOn(player.Now) && order.Product == sale.Product(player.IsDiscounted)
            ? new(sale.Goods(player.Buyer)) { Limit = 0, Then = () => sale.EndingTime = null }
            : null;

    // ---------- sales of a day and of a week ----------

    [Sells(PurchaseType.OneDaySale, PurchaseType.OneDaySaleDiscount)]
    static Offer? OneDay(Player player, Order order) =>
        OneDaySaleRules.Of(player.Day, player.XpLevel) is { } sale
        && player.Counters[MivvoStats.OneDaySalePurchased] < player.Day
        && order.Product == OneDaySaleRules.Product(player.IsDiscounted)
            ? new(sale.Rewards) { Limit = 0, Then = () => player.Counters[MivvoStats.OneDaySalePurchased] = player.Day }
            : null;

    [Sells(PurchaseType.SpecialBundleOrb, PurchaseType.SpecialBundleMisc)]
    static Offer? Custom(Player player, Order order) =>
        Unlocks.IsOpen(player, Unlock.Events) && CustomSaleData.Of(player.Week) is var sale && order.Product == sale.PurchaseType
            ? new(sale.Rewards) { Index = player.Week }
            : null;

    // ---------- tiers with a fighter ----------

    static void StartBeginnerSale(Player player) => player.Stamps[TimeStamps.BeginnerSale] = player.Now.AddDays(SaleRules.BeginnerDays);

    [Sells(PurchaseType.BeginnerSale1, PurchaseType.BeginnerSale3)]
    static Offer? Beginner(Player player, Order order)
    {
        var tier = order.Product - PurchaseType.BeginnerSale1;
        var isOn = player.XpLevel >= SaleRules.BeginnerLevel && player.Now < player.Stamps.Of(TimeStamps.BeginnerSale);
        return isOn && HeroOfNextTier(player, order, tier, SaleRules.BeginnerHeroes(player.Tuning, tier)) is { } hero
            ? new([hero, .. SaleRules.BeginnerGoods(player.Buyer, tier)]) { Index = order.Index }
            : null;
    }

    [Sells(PurchaseType.GrandmasterSale1, PurchaseType.GrandmasterSale4)]
    static Offer? Grandmaster(Player player, Order order)
    {
        var tier = order.Product - PurchaseType.GrandmasterSale1;
        var choices = SaleRules.GrandmasterChoices(player.Buyer, tier);
        var picked = choices
            .Where((choice, i) => order.Picks.Contains(i) && (choice.Kind is not Currency.Candles || Unlocks.IsOpen(player, Unlock.Temple)))
            .ToList();
        return
            player.Content.FeaturedHeroes.Count > 0
            && player.Heroes.HasGrandMaster
            && (picked.Count, order.Picks.Length) is (SaleRules.GrandmasterPicks, SaleRules.GrandmasterPicks)
            && HeroOfNextTier(player, order, tier, SaleRules.GrandmasterHeroes(player.Tuning, tier)) is { } hero
            ? new([.. Enumerable.Repeat(hero, SaleRules.GrandmasterCopies(tier)), .. picked])
            {
                Index = order.Index,
                ExtraData = order.Picks,
            }
            : null;
    }

    /// <summary>Null for a tier that is bought or not reached, and for a slot that does not exist.</summary>
    static Reward? HeroOfNextTier(Player player, Order order, int tier, HeroName[] heroes) =>
        !player.Purchases.Has(order.Product)
        && (tier == 0 || player.Purchases.Has(order.Product - 1))
        && order.Index >= 0
        && order.Index < heroes.Length
            ? new Reward(heroes[order.Index], 1)
            : null;

    // ---------- quest bundle ----------

    [Sells(PurchaseType.QuestBonusCard)]
    static Offer? QuestCard(Player player, Order order) => IsReached(player, 0) ? new(DailySaleRules.CardGoods(player.Tuning)) : null;

    [ServerFunction, EarnedReward]
    static Claims ClaimQuestBundle(Player player, DailySaleCall request)
    {
        foreach (var task in request.AttemptList)
            player.Pay(
                !IsReached(player, task) ? throw new Refusal("This reward is not reached yet.")
                : Take(player, task) is { Count: > 0 } rewards ? rewards
                : throw new Refusal("This was collected already.")
            );
        return player.Claims;
    }

    static bool IsReached(Player player, int task) =>
        task >= 0
        && task < DailySaleRules.Tasks(player.Tuning)
        && player.Counters[MivvoStats.DailyPoints] >= DailySaleRules.Required(player.Tuning, task);

    /// <summary>Notes the parts of a task that are open as claimed, and returns their rewards.</summary>
    static List<Reward> Take(Player player, int task)
    {
        List<Reward> rewards = [];
        foreach (var isPremium in player.Purchases.Has(PurchaseType.QuestBonusCard) ? [false, true] : new[] { false })
            if (DailySaleRules.LedgerOf(isPremium) is var ledger && !Ledger.Has(player, ledger, task))
            {
                Ledger.Collect(player, ledger, task);
                rewards.AddRange(DailySaleRules.Rewards(player.Tuning, task, isPremium));
            }
        return rewards;
    }

    /// <summary>What was reached and not claimed comes by mail.</summary>
    static void RestartQuestBundle(Player player)
    {
        var reached = Enumerable.Range(0, DailySaleRules.Tasks(player.Tuning)).Where(task => IsReached(player, task));
        Mail.SendUnclaimed(player, "quest_bundle", reached.SelectMany(task => Take(player, task)), "quest_bundle_mail");
        if (player.Counters[MivvoStats.DailyPoints] != 0)
            player.Counters[MivvoStats.DailyPoints] = 0;
        Ledger.Forget(player, DailySaleRules.LedgerOf(isPremium: false));
        Ledger.Forget(player, DailySaleRules.LedgerOf(isPremium: true));
        var lastWeek = player.Now.Date.AddDays(1 - player.Now.Day - 7); // a card that was bought in it is good for this month, too
        if (!player.Purchases.Of(PurchaseType.QuestBonusCard).Any(card => card.TimeStamp >= lastWeek))
            player.Purchases.Remove(PurchaseType.QuestBonusCard);
    }
}
