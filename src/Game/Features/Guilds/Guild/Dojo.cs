using Game.Progression;
using Game.Store;
using static Rules.XpUnlockRules;
using Stored = Engine.Settings;

namespace Game.Guild;

/// <summary>The dojo's spins and purchases: paid at once, then sent.</summary>
public static class Dojo
{
    const string MultiOnKey = "DOJO_MULTI_ON", // not a text
        BigPullSeenKey = "DOJO_50X_CHECK"; // not a text

    static readonly Batch<int> spins = new(PlayFabManager.GuildStoreRoll) { Delay = 1, Limit = 3 };
    static readonly Batch<int> purchases = new(PlayFabManager.GuildMarketBuy);

    /// <summary>Slots bought since the login, which the record may not hold yet.</summary>
    static readonly HashSet<int> bought = [];

    [Reset]
    static void Clear() => bought.Clear();

    public static bool WantsPlayer =>
        UserData.Guild.HasGuild && (UserData.IsFreeGuildRollAvailable || IsDojo50xNotifiable || ReadyPrizes > 0);

    // ---------- spins ----------

    public static int CoinPrice => DojoRules.SpinPrice(TuningDB.Table);

    public static bool IsMultiOn
    {
        get => Stored.GetInteger(MultiOnKey, 1) == 1;
        set => Stored.SetInteger(MultiOnKey, value ? 1 : 0);
    }

    /// <summary>As many spins as the coins pay for.</summary>
    public static int BigPull => Math.Clamp(Inventory.GuildCoins / CoinPrice, 1, DojoRules.MostSpins);

    public static int PullAmount => IsMultiOn && !UserData.IsFreeGuildRollAvailable ? BigPull : 1;

    /// <summary>The coins pay for the largest pull, and the player has not seen that yet.</summary>
    public static bool IsDojo50xNotifiable => BigPull == DojoRules.MostSpins && Stored.GetInteger(BigPullSeenKey) == 0;

    public static void NoteVisit() => Stored.SetInteger(BigPullSeenKey, BigPull == DojoRules.MostSpins ? 1 : 0);

    /// <summary>Pays for a pull and grants its prizes. Null: it cannot be, and the player has been told why.</summary>
    public static List<DojoPrize>? Spin()
    {
        var (count, isFree) = (PullAmount, UserData.IsFreeGuildRollAvailable);
        if (MivvoHelper.CheckForDailyReset() || !isFree && Shops.Lacks(Currency.GuildCoins, count * CoinPrice))
            return null;
        if (!RollCache.IsReady(MivvoRolls.DojoSpin, count))
        {
            spins.Flush();
            BufferManager.RefuseForLag();
            return null;
        }
        if (isFree)
            UserData.ClaimDailyGuildRoll();
        else
            Inventory.ChargeCurrency(Currency.GuildCoins, count * CoinPrice);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_GuildRolls, count);
        var prizes = RollCache.GetRolls(MivvoRolls.DojoSpin, count)!.ConvertAll(static roll => DojoRules.Prize(TuningDB.Table, roll));
        foreach (var prize in prizes)
            MivvoHelper.ClaimAnyReward(prize.Reward);
        spins.Add(count);
        if (isFree || spins.Items.Sum() >= DojoRules.MostSpins)
            spins.Flush();
        NoteVisit();
        return prizes;
    }

    public static int Cycle => Math.Max(1, CloudStats.GuildRotatingBarCycle);

    /// <summary>Spins since the last gems, which come after a fixed number of them.</summary>
    public static int Progress =>
        DojoRules.Progress(
            Statistics.GetValue(MivvoStats.Count_GuildRolls),
            Statistics.GetValue(MivvoStats.Guild_RotatingCollections),
            Cycle
        );

    public static int ReadyPrizes => Progress / Cycle;

    public static bool ClaimPrizes()
    {
        var ready = ReadyPrizes;
        if (ready == 0)
            return false;
        MivvoHelper.ClaimAnyReward(DojoRules.CyclePrize(TuningDB.Table, ready));
        Statistics.AddToStatisticsLocally(MivvoStats.Guild_RotatingCollections, ready);
        PlayFabManager.GuildStoreCollectRotationPrize();
        return true;
    }

    // ---------- shop ----------

    public static bool IsSold(int slot) => bought.Contains(slot) || UserData.Read(DojoRules.MarketRecord).Contains(slot);

    /// <summary>The condition of a slot that is still locked.</summary>
    public static string LockOf(int slot) => Inventory.ConditionOf(DojoRules.Slot(TuningDB.Table, slot).Goods.Kind);

    public static bool Buy(int slot)
    {
        var (goods, price) = DojoRules.Slot(TuningDB.Table, slot);
        if (MivvoHelper.CheckForDailyReset() || IsSold(slot) || Shops.Lacks(Currency.GuildShekels, price))
            return false;
        Inventory.ChargeCurrency(Currency.GuildShekels, price);
        MivvoHelper.ClaimAnyReward(goods);
        bought.Add(slot);
        purchases.Add(slot);
        return true;
    }

    /// <summary>The fighter comes with the answer.</summary>
    public static bool Buy(HeroDataRaw hero)
    {
        var price = DojoRules.HeroPrice(TuningDB.Table, hero);
        if (Shops.Lacks(Currency.GuildShekels, price))
            return false;
        Inventory.ChargeCurrency(Currency.GuildShekels, price);
        PlayFabManager.GuildStoreBuyHero(hero._index);
        return true;
    }
}
