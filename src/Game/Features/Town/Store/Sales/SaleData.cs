/*
 * Answers whether each sale is on, seen, bought or claimable, from the player's records,
 * statistics and time stamps. Nearly all of it is computed anew on each read, so screens and lobby
 * signs follow a change as soon as they ask again. Little is stored here: the slots of fighters
 * being revealed, which a reset clears, and the batch of quest claims. The quest bundle also pays
 * out, through Claim.
 */
using static Game.UserData.CollectionData;

namespace Game.Store;

public static class BeginnerSaleData
{
    /// <summary>The slot of the fighter that was just bought, while the fighter is revealed.</summary>
    public static int? selectedSlot { get; set; }

    /// <summary>
    /// Owning the third tier ends the sale even while its time stamp is still active.
    /// </summary>
    public static bool IsOn =>
        Statistics.XpLevel >= SaleRules.BeginnerLevel
        && UserData.TimeStamps.IsActive(TimeStamps.BeginnerSale)
        && !UserData.Purchases.HasPurchase(PurchaseType.BeginnerSale3);

    [Reset]
    static void Clear() => selectedSlot = null;
}

public static class GrandmasterSaleData
{
    /// <inheritdoc cref="BeginnerSaleData.selectedSlot"/>
    public static int? SelectedSlot { get; set; }

    public static bool IsOn => Inventory.HasGm && HeroDB.IsLaunchHeroWeek;
    /// <summary>
    /// Kept apart from IsOn: the lobby sign checks both, while the event card stays listed after
    /// the last tier is bought.
    /// </summary>
    public static bool IsFullyPurchased => UserData.Purchases.HasPurchase(PurchaseType.GrandmasterSale4);

    [Reset]
    static void Clear() => SelectedSlot = null;
}

public static class FlashSaleData
{
    const string save_Key = "FLASH_SALE";

    public static FlashSaleRecord GetFlashData() => UserData.Read(FlashSaleRecord.Key);

    public static bool IsOn => GetFlashData().IsOn(CloudStats.MivvoNow);

    /// <summary>The setting holds the end of the sale that was seen last, so each sale is new once.</summary>
    public static bool IsUnseen => IsOn && Settings.GetInteger(save_Key) != GameCalendar.Minutes(End);

    /// <summary>
    /// Falls back to the calendar's zero when the record has no end, so the minutes can still be
    /// computed.
    /// </summary>
    public static DateTime End => GetFlashData().EndingTime ?? GameCalendar.Zero;

    public static void MarkAsSeen() => Settings.SetInteger(save_Key, GameCalendar.Minutes(End));
}

public static class OneDaySale
{
    /// <summary>Today's sale, while the player can buy it.</summary>
    public static OneDaySaleData? Ready =>
        Statistics.GetValue(MivvoStats.OneDaySalePurchased) < UserData.LastLoginDay && !UserData.IsServerDayChanged
            ? OneDaySaleRules.Of(UserData.LastLoginDay, Statistics.XpLevel)
            : null;

    /// <summary>
    /// Ready needs a stored day below the login day: bought on day 200, 200 &lt; 200 fails, and day
    /// 201 offers a sale again.
    /// </summary>
    public static void MarkAsBought() => Statistics.SetValueLocally(MivvoStats.OneDaySalePurchased, UserData.LastLoginDay);
}

/// <summary>The quest bundle. The quests screen shows its button while it <see cref="IsOn"/>.</summary>
public static class DailySaleData
{
    /// <summary>
    /// Claimed tasks gather here for the backend; PurchaseManager flushes all batches before it
    /// places an order.
    /// </summary>
    static readonly Batch<int> attempts = new(PlayFabManager.CollectDailySale);

    public static IEnumerable<int> Tasks => Enumerable.Range(0, DailySaleRules.Tasks(TuningDB.Table));

    public static bool IsOn => IsReached(0) && !IsFinished;
    /// <summary>
    /// Both parts of each task count, so a player who has claimed just the free ones still sees the
    /// bundle.
    /// </summary>
    public static bool IsFinished => Tasks.All(static task => IsClaimed(task, false) && IsClaimed(task, true));
    public static bool IsPurchased => UserData.Purchases.HasPurchase(PurchaseType.QuestBonusCard);
    public static bool IsReadyToCollect => Tasks.Any(static task => IsReady(task, false) || IsReady(task, true));

    [Lobby.Notice(Lobby.LobbySpot.Quests)]
    static bool WantsPlayer() => IsReadyToCollect;

    public static bool IsReached(int task) => Statistics.DailyPoints >= DailySaleRules.Required(TuningDB.Table, task);

    public static bool IsClaimed(int task, bool premium) => IsCollected(DailySaleRules.LedgerOf(premium), task);

    public static bool IsReady(int task, bool premium) => IsReached(task) && !IsClaimed(task, premium) && (!premium || IsPurchased);

    /// <summary>
    /// Pays whatever is ready of the task, free and premium, and returns false when nothing is. If
    /// the card is bought after the free part was claimed, a second call pays the premium part
    /// alone.
    /// </summary>
    public static bool Claim(int task)
    {
        var parts = new[] { false, true }.Where(premium => IsReady(task, premium)).ToList();
        if (parts.Count == 0)
            return false;
        // One entry per call, even when both parts are paid.
        attempts.Add(task);
        foreach (var premium in parts)
        {
            // The ledger entry makes IsReady false, so a repeated tap finds no parts and pays
            // nothing.
            AddCollectionLocally(DailySaleRules.LedgerOf(premium), task);
            MivvoHelper.ClaimRewards(DailySaleRules.Rewards(TuningDB.Table, task, premium));
        }
        return true;
    }
}
