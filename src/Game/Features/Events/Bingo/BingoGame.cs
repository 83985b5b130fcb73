namespace Game.Bingo;

/// <summary>The bingo's model. A draw is paid and sent whole before the screen shows its balls, so leaving in the middle loses nothing.</summary>
public static class BingoGame
{
    static BingoData Data => UserData.MyBingoData;

    public static bool IsActive => Data.IsActive(UserData.LastLoginDay);

    /// <summary>The day after the bingo's week, on which only the market is left.</summary>
    public static bool IsStoreOpen => !IsActive && Data.IsMarketOpen(UserData.LastLoginDay);

    public static MilestoneTrack Track => BingoRules.Track(TuningDB.Table);
    public static bool IsMilestoneReady => Track.IsReady(Data.Points, Data.Milestones);
    public static bool IsStarRewardReady => Data.ReadyStarRewards(TuningDB.Table).Count > 0;
    public static bool IsDailyRewardReady => Data.IsDailyRewardReady(UserData.LastLoginDay);
    public static bool IsAnyNotiOn => IsActive && (IsDailyRewardReady || IsStarRewardReady || Data.IsAnyCardReady || IsMilestoneReady);

    /// <summary>Five balls at once, or one when fewer than five are left.</summary>
    public static int SpinSize => Math.Min(Inventory.BingoTickets, Data.NumbersLeft) < BingoRules.MAX_SPINS ? 1 : BingoRules.MAX_SPINS;

    /// <summary>The caller has checked that a ticket and a number are left.</summary>
    public static List<BingoBall> Spin()
    {
        var count = SpinSize;
        PlayFabManager.SendBingoAttempts(count);
        Inventory.ChargeCurrency(Currency.BingoTicket, count);
        return [.. Enumerable.Range(0, count).Select(static _ => Data.SaveReveal())];
    }

    // Each claim returns what it has paid; nothing when there was nothing to claim.

    public static Reward[] ClaimCards() =>
        Claim(Data.IsAnyCardReady, PlayFabManager.SendBingoCollectCard, static () => Data.CollectBoards(TuningDB.Table));

    public static Reward[] ClaimMilestone() =>
        Claim(
            IsMilestoneReady,
            static () => PlayFabManager.SendBingoMilestoneAttempts(1),
            static () => [Track.RewardAt(Data.Milestones++)]
        );

    public static Reward[] ClaimStars() =>
        Claim(IsStarRewardReady, PlayFabManager.SendBingoStarCollection, static () => [.. Data.ClaimStarRewards(TuningDB.Table)]);

    public static Reward[] ClaimDaily() =>
        Claim(
            IsDailyRewardReady,
            PlayFabManager.CollectBingoDaily,
            static () => Data.ClaimDailyReward(TuningDB.Table, UserData.LastLoginDay)
        );

    static Reward[] Claim(bool isReady, Action report, Func<Reward[]> take)
    {
        if (!isReady || MivvoHelper.CheckForDailyReset())
            return [];
        report();
        var rewards = take();
        MivvoHelper.ClaimRewards(rewards);
        return rewards;
    }

    public static bool Buy(BingoGoods goods, int count)
    {
        if (
            Data.Purchases(goods) + count > goods.Limit
            || Inventory.GetCurrency(goods.Currency) < goods.Price * count
            || MivvoHelper.CheckForDailyReset()
        )
            return false;
        if (goods.IsFighter)
            PlayFabManager.BuyBingoHero(goods.Index);
        else
            PlayFabManager.SendBingoMarketAttempts([.. Enumerable.Repeat(goods.Index, count)]);
        Inventory.ChargeCurrency(goods.Currency, goods.Price * count);
        for (var i = 0; i < count; i++)
        {
            Data.AddPurchase(goods);
            MivvoHelper.ClaimAnyReward(goods.Reward);
        }
        return true;
    }

    [Pays(LocalPrize.BingoPoint)]
    static void PayPoints(Reward reward) => Data.Points += reward.Amount;
}
