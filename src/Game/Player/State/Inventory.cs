using System.Text.Json.Nodes;
using Game.Ascension;
using Game.Progression;

namespace Game;

/// <summary>
/// The wallet. Features charge and grant here at once and send their calls; the backend's balances only replace these after a login
/// or a purchase. A charge is never refused: callers check the balance first.
/// </summary>
public static partial class Inventory
{
    public const int ONE_MILLION = 1_000_000;

    /// <summary>Only what the login brought exists: nothing else can be granted or spent.</summary>
    static readonly Dictionary<Currency, int> currencies = [];
    static readonly Dictionary<Currency, int> serverCurrencies = [];

    /// <summary>A balance has changed. Screens that show one listen while they are open.</summary>
    public static readonly Signal<Currency> Changed = new();

    /// <summary>The balance; of gold as much as fits.</summary>
    public static int GetCurrency(Currency currency)
    {
        if (currency == Currency.Gold)
            return (int)Math.Min(Gold, int.MaxValue);
        if (currencies.TryGetValue(currency, out var amount))
            return amount;
        Core.LogWarning("The wallet has no {0}.", currency);
        return 0;
    }

    /// <summary>The balance; of gold all of it.</summary>
    public static long Owned(Currency currency) => currency is Currency.Gold or Currency.GoldMillions ? Gold : GetCurrency(currency);

    /// <summary>All of it. The wallet keeps millions apart, because a balance is a 32-bit number.</summary>
    public static long Gold =>
        (long)currencies.GetValueOrDefault(Currency.GoldMillions) * ONE_MILLION + currencies.GetValueOrDefault(Currency.Gold);

    /// <summary>The one place that changes a balance.</summary>
    public static void AddToCurrency(Currency currency, int amount)
    {
        if (amount == 0)
        {
            Core.LogWarning("Nothing of {0} was granted.", currency);
            return;
        }
        if (!currencies.TryGetValue(currency, out var before))
            Core.LogError("{0} cannot be granted: the login did not bring it.", currency);
        else if (currency is Currency.Gold or Currency.GoldMillions)
            SetGold(Gold + (currency == Currency.Gold ? amount : (long)amount * ONE_MILLION));
        else
            currencies[currency] = (int)Math.Clamp((long)before + amount, int.MinValue, int.MaxValue);
        UpdateHUD(currency);
    }

    static void SetGold(long total)
    {
        var millions = Math.Clamp(total / ONE_MILLION, int.MinValue, int.MaxValue);
        currencies[Currency.GoldMillions] = (int)millions;
        currencies[Currency.Gold] = (int)Math.Clamp(total - millions * ONE_MILLION, -ONE_MILLION, ONE_MILLION - 1);
    }

    public static void ChargeCurrency(Currency currency, int amount)
    {
        if (GetCurrency(currency) < amount)
            Core.LogWarning("There is not enough {0} for {1}.", currency, amount);
        AddToCurrency(currency, -amount);
        Statistics.CheckForCurrencyTracking(currency, amount);
    }

    public static Currency GetCurrencyFromSymbol(string key) => CurrencyCodes.FromCode(key);

    /// <summary>How many units of a shard one use takes.</summary>
    public static int GetShardCost(Currency curr) => SummonRules.ShardCost(TuningDB.Table, curr);

    /// <summary>The player can use it, be it a currency or another kind of reward.</summary>
    public static bool IsCurrencyUnlocked(object? kind) =>
        UnlockRules.NeededFor(kind) switch
        {
            Unlock.GrandMaster => HasGm,
            Unlock.HardMode => Statistics.Progress.HardMode.IsHardModeUnlocked,
            Unlock.Temple => TempleData.IsTempleUnlocked,
            Unlock.Charms => !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Charms),
            _ => true,
        };

    /// <summary>What the player needs before they can use it, such as "Hard Mode"; empty once they can.</summary>
    public static string ConditionOf(object? kind) =>
        IsCurrencyUnlocked(kind)
            ? ""
            : UnlockRules.NeededFor(kind) switch
            {
                Unlock.GrandMaster => LanguageManager.Get("rank_grandmaster"),
                Unlock.HardMode => LanguageManager.Get("fight_hard_mode"),
                Unlock.Temple => LanguageManager.Get("rank_grandmaster4"),
                _ => Kit.LevelText(XpUnlocksManager.GetUnlocksAtLevel(XpUnlockRules.XpUnlockType.Charms)),
            };

    // ---------- backend ----------

    /// <summary>The login's balances, by code.</summary>
    public static void RegisterCurrencies(JsonObject data)
    {
        currencies.Clear();
        serverCurrencies.Clear();
        foreach (var (code, amount) in data)
            if (GetCurrencyFromSymbol(code) is var currency and not Currency.None)
                currencies[currency] = serverCurrencies[currency] = Core.TryParseInt(amount);
    }

    [OnAnswerKey(AnswerKeys.Currencies)]
    static void ReceiveClaims(JsonNode? value, ServerAnswer answer) => LoadCurrencyClaims(value);

    /// <summary>Remembers the balances that an answer brought.</summary>
    public static void LoadCurrencyClaims(JsonNode? data)
    {
        foreach (var (code, amount) in data as JsonObject ?? [])
            if (GetCurrencyFromSymbol(code) is var currency and not Currency.None)
                serverCurrencies[currency] = Core.TryParseInt(amount, debug: true);
    }

    /// <summary>Takes over the backend's balances where it has the last word; elsewhere the player's own stand until the next login.</summary>
    /// <param name="call">The call that was answered last.</param>
    public static void CheckCurrencyDisparity(PlayFabCalls call)
    {
        if (call is not (PlayFabCalls.LOGIN_CHECK or PlayFabCalls.ATTEMPT_PURCHASE))
            return;
        foreach (var (currency, amount) in serverCurrencies)
        {
            if (!currencies.TryGetValue(currency, out var own) || own == amount)
                continue;
            Core.Log("{0}: {1} here, {2} on the backend.", currency, own, amount);
            currencies[currency] = amount;
            UpdateHUD(currency);
        }
    }

    /// <summary>Raises the change event for this balance.</summary>
    public static void UpdateHUD(object? currency)
    {
        if (currency is Currency changed)
            Changed.Raise(changed);
    }

    [Reset]
    public static void Clear()
    {
        currencies.Clear();
        serverCurrencies.Clear();
        LocalGrants.Clear();
        Heroes.Clear();
    }

    // ---------- by name ----------

    public static int Gems => GetCurrency(Currency.Gems);
    public static int Ooze => GetCurrency(Currency.Ooze);
    public static int Tickets => GetCurrency(Currency.Tickets);
    public static int XP => GetCurrency(Currency.XP);
    public static int Orbs => GetCurrency(Currency.Orbs);
    public static int SummonScrolls => GetCurrency(Currency.SummonScrolls);
    public static int PokerChips => GetCurrency(Currency.PokerChips);
    public static int VipPoints => GetCurrency(Currency.VIP);
    public static int ArenaTicket => GetCurrency(Currency.ArenaTicket);
    public static int ArenaCoins => GetCurrency(Currency.ArenaCoins);
    public static int ArtifactDust => GetCurrency(Currency.ArtifactDust);
    public static int GuildCoins => GetCurrency(Currency.GuildCoins);
    public static int GuildSoloKeys => GetCurrency(Currency.GuildSoloKey);
    public static int GuildKeys => GetCurrency(Currency.GuildKey);
    public static int Relics => GetCurrency(Currency.Relics);
    public static int MonopolyEggs => GetCurrency(Currency.EventDiceDust);
    public static int EventHammers => GetCurrency(Currency.EventHammers);
    public static int HeroCards => GetCurrency(Currency.HeroCard);
    public static int TavernRolls => GetCurrency(Currency.TavernRolls);
    public static int TechnoCoins => GetCurrency(Currency.TechnoCoins);
    public static int TechnoCrystal => GetCurrency(Currency.TechnoCrystal);
    public static int TechnoTickets => GetCurrency(Currency.TechnoTickets);
    public static int Silver => GetCurrency(Currency.Silver);
    public static int Mutagens => GetCurrency(Currency.Mutagens);
    public static int BingoSoft => GetCurrency(Currency.BingoSoft);
    public static int BingoTickets => GetCurrency(Currency.BingoTicket);
    public static int GoldMillions => GetCurrency(Currency.GoldMillions);
    public static int SuperMutagens => GetCurrency(Currency.SuperMutagens);
    public static int Candles => GetCurrency(Currency.Candles);
    public static int CharmSpins => GetCurrency(Currency.CharmSpins);
    public static int SmashTickets => GetCurrency(Currency.SmashTickets);
    public static int SmashBossTickets => GetCurrency(Currency.SmashBossTickets);
    public static int FantasyTickets => GetCurrency(Currency.FantasyTickets);
}
