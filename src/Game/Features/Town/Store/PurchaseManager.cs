using System.Text.Json.Nodes;
using Game.Account;
using Game.Lobby;
using Game.Stall;
using Game.Summon;

namespace Game.Store;

/// <summary>What the player has chosen for a product; the backend's seller reads it as its order.</summary>
public readonly record struct PurchaseChoice(int? Index = null, int[]? Picks = null, int? Value = null);

/// <summary>
/// Buys products for money: asks the store, has the backend deliver, and credits what it delivered. Exactly one of the caller's two
/// callbacks runs, whatever happens. See docs/store.md.
/// </summary>
public static class PurchaseManager
{
    /// <summary>Seconds for which the goods are seen flying before a new VIP level is announced.</summary>
    const float GoodsSeconds = 0.9f;

    /// <summary>The last answer to an order or a claim.</summary>
    static JsonObject? answer;

    /// <summary>From the tap on a price until one of the callbacks has run.</summary>
    public static bool IsBusy { get; private set; }

    /// <summary>The player has confirmed. The selling screen must stay open until its callback has run.</summary>
    public static bool IsDelivering => IsBusy && Screens.Find<TestStoreWindow>() is null;

    /// <summary>A paid product that this login has delivered, until the player is told.</summary>
    public static PurchaseType UndealtPurchase { get; private set; }

    /// <summary>The player, as the rules of prices and goods need them.</summary>
    public static Buyer Buyer =>
        new(
            TuningDB.Table,
            static name => CloudStats.GetValue(Enum.Parse<CloudStats.StatType>(name)),
            UserData.LastLoginDay,
            Statistics.XpLevel,
            StoreManager.GetGoldPackage(false),
            StoreManager.GetGoldPackage(true)
        );

    public static string GetFormattedPrice(PurchaseType type) =>
        Products.GetPurchaseId(type) is null
            ? LanguageManager.Get("store_buy")
            : LanguageManager.Get("store_price", Products.DollarsOf(Buyer, type));

    public static PriceTag Price(PurchaseType type) => PriceTag.Money(GetFormattedPrice(type));

    public static Reward VipPoints(PurchaseType type) => Products.VipPoints(Buyer, type);

    /// <summary>For a burst such as "340%"; empty when the goods are not worth more than plain gems.</summary>
    public static string ValueTag(PurchaseType type, IEnumerable<Reward> goods) =>
        Products.ValuePercent(Buyer, type, goods) is > 100 and var percent ? $"{percent}%" : "";

    /// <summary>The product as its store sells it.</summary>
    public static (string Id, double Price, string Currency)? GetProduct(PurchaseType type) =>
        Products.GetPurchaseId(type) is { } id ? (id, Products.DollarsOf(Buyer, type), Products.CurrencyCode) : null;

    /// <param name="success">
    /// The wallet, VIP points, new fighters, the purchase log and the purchase tier are up to date by then: grant none of them.
    /// Change only the feature's own counters and records, and refresh.
    /// </param>
    /// <param name="fail">Cancelled, not on offer, or not delivered; the player has been told which.</param>
    /// <param name="name">What the store's window calls the product.</param>
    public static void AttemptMivvoPurchase(
        PurchaseType type,
        Action? success,
        Action? fail = null,
        PurchaseChoice choice = default,
        string name = ""
    )
    {
        if (IsBusy || MivvoHelper.CheckForDailyReset() || !CloudStats.IsIAPAvailable)
            fail?.Invoke();
        else if (Products.GetPurchaseId(type) is not { } id)
        {
            Core.Refuse(LanguageManager.Get("feedback_not_available"));
            fail?.Invoke();
        }
        else
            GeneralManager.Instance!.StartRoutine(Purchase(type, id, choice, name, success, fail));
    }

    static IEnumerator Purchase(PurchaseType type, string id, PurchaseChoice choice, string name, Action? success, Action? fail)
    {
        IsBusy = true;
        try
        {
            SoundManager.ClickPositive();
            var isConfirmed = false;
            var theme = Theme.Here;
            var window = Screens.Open<TestStoreWindow>(s =>
                (s.Product, s.ProductName, s.Theme, s.Confirmed) = (type, name, theme, Confirm)
            );
            void Confirm()
            {
                isConfirmed = true;
                BufferManager.Instance?.ShowPurchaseFader(true); // at once: no tap may close the selling screen while the window fades
            }
            while (window is { Destroyed: false })
                yield return null;
            if (!isConfirmed)
            {
                Run(fail);
                yield break;
            }

            MmpManager.RegisterPurchase(type);
            Batch.FlushAll();
            yield return Ask(PlayFabManager.OrderPurchase, id, choice);
            var isPaid = Core.TryParseBool(answer?[OrderCall.Paid] ?? false);
            if (isPaid)
                yield return Ask(PlayFabManager.ClaimPurchase, id, choice);
            BufferManager.Instance?.ShowPurchaseFader(false);
            if (!isPaid || !Core.TryParseBool(answer?[ClaimPurchaseCall.Result] ?? false))
            {
                Core.Refuse(
                    LanguageManager.Get(
                        isPaid ? "store_pending"
                        : answer is null ? "store_failed"
                        : "store_not_offered"
                    )
                );
                Run(fail);
                yield break;
            }

            MmpManager.OnPurchaseSuccess();
            SoundManager.PlaySFX(SFX.PurpleShimmer);
            ShowGains();
            Run(success);
            Events.Instance?.LOAD_PURCHASE_RESULT(answer);
            UI_MainScreen.Instance?.ReloadAllNotis();
        }
        finally
        {
            IsBusy = false;
        }
        yield return MivvoHelper.MivvoWait(GoodsSeconds);
        while (IsBusy || Screens.Find<UI_HeroReveal>() is not null)
            yield return null;
        if (VipData.IsLevelUpReady && Battle.BattleManager.Instance is null)
            UI_MainScreen.OpenLevelUpScreen(isVip: true);
    }

    /// <summary>Waits until all calls are answered and their records taken over, or until the call layer has reported an error.</summary>
    static IEnumerator Ask(Action<string, PurchaseChoice> call, string id, PurchaseChoice choice)
    {
        answer = null;
        var earlier = Prompt.Instance;
        call(id, choice);
        while (PlayFabController.QueueCount > 0 && (Prompt.Instance is null || Prompt.Instance == earlier))
            yield return null;
    }

    static void Run(Action? callback)
    {
        if (callback?.Target is not Component { Destroyed: true })
            callback?.Invoke();
    }

    /// <summary>Gains are added, not set: the player's balances may be ahead of the backend's by calls that wait behind this one.</summary>
    [OnAnswer(PlayFabCalls.ATTEMPT_PURCHASE, OrderCall.Paid, ClaimPurchaseCall.Result, ClaimPurchaseCall.Gains, ClaimPurchaseCall.Tier)]
    static void OnServerPurchaseResult(ServerAnswer received)
    {
        answer = received.Result ?? [];
        if (answer[ClaimPurchaseCall.Tier] is { } tier)
            Statistics.SetValueLocally(MivvoStats.PurchaseTier, Core.TryParseInt(tier));
        foreach (var (currency, amount) in Gains())
            Inventory.AddToCurrency(currency, amount);
    }

    static IEnumerable<(Currency Currency, int Amount)> Gains()
    {
        foreach (var (name, value) in answer?[ClaimPurchaseCall.Gains] as JsonObject ?? [])
            if (Enum.TryParse<Currency>(name, out var currency) && long.TryParse(value?.ToString(), out var amount))
                for (; amount > 0; amount -= int.MaxValue) // gold may exceed one number
                    yield return (currency, (int)Math.Min(amount, int.MaxValue));
    }

    /// <summary>The goods pop up in the middle of the screen, in rows of three, and fly to their counters.</summary>
    static void ShowGains()
    {
        foreach (var (row, gains) in Gains().Where(static gain => gain.Currency != Currency.IAPs).Chunk(3).Index())
        foreach (var (column, (currency, amount)) in gains.Index())
            StoreParts.Fly(new((column - (gains.Length - 1) / 2f) * 0.34f - 0.05f, 0.1f - row * 0.16f), currency, amount);
    }

    [OnAnswerKey(ClaimPurchaseCall.Delivered)]
    static void OnDelivered(JsonNode? id, ServerAnswer _) => UndealtPurchase = Products.GetPurchaseTypeById(id?.ToString());

    [LobbyGreeting(15)]
    static bool TellOfDelivery()
    {
        if (UndealtPurchase == PurchaseType.None)
            return false;
        MmpManager.RegisterPurchase(UndealtPurchase);
        MmpManager.OnPurchaseSuccess();
        UndealtPurchase = PurchaseType.None;
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("store_delivered_title"),
                Message = LanguageManager.Get("store_delivered"),
                VendorName = "vendor_gems",
                YesCallBack = LobbyVisits.Greet,
            }
        );
        return true;
    }

    [Reset]
    public static void Clear() => (UndealtPurchase, IsBusy, answer) = (PurchaseType.None, false, null);
}
