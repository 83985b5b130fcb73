/*
 * Builds the offers for gem packs, bundles, the pass and the fund, and pays out what purchases
 * earn later. The methods marked Sells return an offer, some of them null when the product is not
 * to be had now. The claiming methods check dates, progress or purchases, record the claim and
 * then pay. Restock runs on a new day: it reopens weekly and monthly products, rolls the VIP
 * reward and mails bonuses that ended unclaimed.
 */
using static Rules.Enums;

namespace Backend;

/// <summary>Gem packs, weekly bundles, the pass, the fund and the bonuses for a first purchase.</summary>
static class GemShop
{
    [NewDay]
    static void Restock(Player player, NewDay day)
    {
        if (day.IsNewWeek)
            player.Purchases.Forget(PurchaseType.LimitedPackage0, PurchaseType.LimitedPackage6);
        // Pack asks whether the product was bought before, so forgetting it lets the first order
        // of a new month count as a first purchase again.
        if (day.IsNewMonth)
            player.Purchases.Forget(PurchaseType.GemsPackage0, PurchaseType.GemsPackage5);
        // An index into the list of VIP rewards, from 0 to its count less one; without VIP it is
        // 0.
        player.Counters[MivvoStats.VipDailyRoll] =
            player.VipLevel > 0 ? player.Random.Next(VipRules.DailyRewards(player.Tuning, player.VipLevel).Count) : 0;
        MailEndedBonuses(player);
    }

    [Sells(PurchaseType.GemsPackage0, PurchaseType.GemsPackage5)]
    static Offer? Pack(Player player, Order order) =>
        new(GemShopRules.PackGoods(player.Buyer, order.Product - PurchaseType.GemsPackage0, player.Purchases.Has(order.Product)))
        {
            Limit = 0,
        };

    [Sells(PurchaseType.LimitedPackage0, PurchaseType.LimitedPackage6)]
    static Offer? Bundle(Player player, Order order) =>
        order.Product - PurchaseType.LimitedPackage0 is var bundle && bundle < GemShopRules.Bundles(Unlocks.IsOpen(player, Unlock.HardMode))
            ? new(GemShopRules.BundleGoods(player.Buyer, bundle))
            {
                Index = GemShopRules.BundleLogIndex,
                Limit = GemShopRules.BundleLimit(player.Buyer),
            }
            : null;

    // ---------- pass ----------

    static int PassDaysLeft(Player player) => GamePassRules.DaysLeft(player.Counters[MivvoStats.GamePassLastDay], player.Day);

    [Sells(PurchaseType.GamePass)]
    static Offer? Pass(Player player, Order order) =>
        PassDaysLeft(player) > 0
            ? null
            : new(new Reward(Currency.Gems, GamePassRules.PurchaseGems(player.Tuning)))
            {
                Limit = 0,
                Then = () =>
                {
                    player.Counters[MivvoStats.GamePassGranted] += GamePassRules.Days;
                    // The day is set, not prolonged, as Pass makes no offer while days are left.
                    // Stalls.Bonus compares the same counter with today, so it also steers stall
                    // payouts.
                    player.Counters[MivvoStats.GamePassLastDay] = player.Day + GamePassRules.Days;
                },
            };

    [ServerFunction, EarnedReward]
    static Claims ClaimPass(Player player, GamePassCall _)
    {
        // Days granted, less those claimed and those still to come: with 30 granted, 1 claimed and
        // 27 left, 2 are waiting. Granted and claimed run on over several passes, so unclaimed
        // days outlive their pass.
        var days = player.Counters[MivvoStats.GamePassGranted] - player.Counters[MivvoStats.GamePassClaimed] - PassDaysLeft(player);
        if (days < 1)
            throw new Refusal("The pass has no gems waiting.");
        player.Counters[MivvoStats.GamePassClaimed] += days;
        player.Grant(Currency.Gems, days * GamePassRules.DailyGems(player.Tuning));
        return player.Claims;
    }

    // ---------- fund ----------

    /// <summary>Offers the fund, once for each account.</summary>
    public static void OfferFund(Player player)
    {
        // MinValue stands for no deadline yet. One that is set stays, so further calls do not
        // prolong the offer.
        if (player.Stamps.Of(TimeStamps.DiamondFundDeadline) == DateTime.MinValue)
            player.Stamps[TimeStamps.DiamondFundDeadline] = player.Now.AddDays(DiamondFundRules.OfferDays);
    }

    /// <summary>For an account that defeated its first boss before there was a fund.</summary>
    public static void OfferMissedFund(Player player)
    {
        if (player.Content.Tables.Levels.GetChapterIndex(player.Statistics[StatisticsType.Progress_Campaign]) > 0)
            OfferFund(player);
    }

    [Sells(PurchaseType.DiamondFund)]
    static Offer? Fund(Player player, Order order) =>
        player.Now < player.Stamps.Of(TimeStamps.DiamondFundDeadline)
            ? new()
            {
                Index = DiamondFundRules.OfferedZone(player.Content.Tables.Levels, player.Statistics[StatisticsType.Progress_Campaign]),
            }
            : null;

    [ServerFunction, EarnedReward]
    static Claims ClaimFund(Player player, DiamondFundCall request)
    {
        foreach (var chapter in request.AttemptList)
        {
            // Whole division leads from chapter to fund: with 10 chapters each, chapter 23 needs
            // fund 2. Negative numbers are ruled out first, because -1 / 10 is 0 and would pass as
            // fund 0.
            if (chapter < 0 || player.Purchases.CountOf(PurchaseType.DiamondFund, chapter / DiamondFundRules.Chapters) == 0)
                throw new Refusal("This fund was not bought.");
            if (
                player.Statistics[StatisticsType.Progress_Campaign]
                < DiamondFundRules.Requirement(player.Tuning, player.Content.Tables.Levels, chapter)
            )
                throw new Refusal("This chapter is not cleared yet.");
            Ledger.Collect(player, CollectionType.DiamondFunds, chapter);
            player.Pay(DiamondFundRules.Rewards(player.Tuning));
        }
        return player.Claims;
    }

    // ---------- first purchase ----------

    [ServerFunction, EarnedReward]
    static Claims ClaimFirst(Player player, FirstPurchaseCall _) => ClaimBonus(player, FirstPurchaseBonus.Any);

    [ServerFunction, EarnedReward]
    static Claims ClaimFirstPremium(Player player, FirstPurchasePremiumCall _) => ClaimBonus(player, FirstPurchaseBonus.Premium);

    static Claims ClaimBonus(Player player, FirstPurchaseBonus bonus)
    {
        // The last day itself still counts: with a first login on day 100 and a LastDay of 6,
        // claims work through day 106. After that MailEndedBonuses takes over.
        if (player.Day - player.Counters[MivvoStats.FirstLoginDay] > bonus.LastDay)
            throw new Refusal("This bonus has ended.");
        if (player.Counters[MivvoStats.PurchaseTier] < bonus.Tier)
            throw new Refusal("This bonus needs a purchase first.");
        Ledger.Collect(player, CollectionType.FirstTimePurchase, bonus.Tier);
        player.Pay(bonus.Rewards(player.Buyer));
        return player.Claims;
    }

    /// <summary>The last day of a bonus is over. Who has bought something in time and not claimed it gets it by mail.</summary>
    static void MailEndedBonuses(Player player)
    {
        foreach (var (bonus, name) in new[] { (FirstPurchaseBonus.Any, "beginners_bonus"), (FirstPurchaseBonus.Premium, "hype_bonus") })
        {
            var lastDay = player.Counters[MivvoStats.FirstLoginDay] + bonus.LastDay;
            // Lets through the first update after the end. With the end on day 106, an update on
            // day 109 that follows one on 105 passes; the next finds LastUpdate at 109 and does
            // not. LastUpdate must therefore still hold the previous update's day while Restock
            // runs, or nothing would be sent.
            if (
                player.Day <= lastDay
                || player.Counters[MivvoStats.LastUpdate] > lastDay
                || player.Counters[MivvoStats.PurchaseTier] < bonus.Tier
                || Ledger.Has(player, CollectionType.FirstTimePurchase, bonus.Tier)
            )
                continue;
            Ledger.Collect(player, CollectionType.FirstTimePurchase, bonus.Tier);
            Mail.SendUnclaimed(player, name, bonus.Rewards(player.Buyer));
        }
    }
}
