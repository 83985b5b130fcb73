/*
 * Translation between currencies and their codes runs both ways from one hand-written table. The
 * reverse table is built from it once, when the class is initialized, so a new currency needs only
 * one new entry. The two directions treat unknown input differently: a currency without a code
 * throws, while an unknown code becomes None.
 */
using static Rules.Enums;

namespace Rules;

/// <summary>The backend's two-letter code of each currency. A table, not a rule: several codes do not follow the name.</summary>
public static class CurrencyCodes
{
    /// <summary>
    /// Each code must be unique, because the codes become the keys of the reverse table. A repeated
    /// one makes ToDictionary throw during static initialization, and then every use of the class
    /// fails, not just that of the two currencies concerned. This field must also stay above the
    /// reverse table, since static fields are initialized in the order of the text and the other
    /// would otherwise read null.
    /// </summary>
    static readonly Dictionary<Currency, string> codes = new()
    {
        [Currency.Gold] = "GO",
        [Currency.Gems] = "GE",
        [Currency.Ooze] = "OZ",
        [Currency.Tickets] = "TI",
        [Currency.XP] = "XP",
        [Currency.Orbs] = "OR",
        [Currency.SummonScrolls] = "SC",
        [Currency.PokerChips] = "PC",
        [Currency.FriendBucks] = "FB",
        [Currency.VIP] = "VI",
        [Currency.ShardsHeroBlue] = "H0",
        [Currency.ShardsHeroPurple] = "H1",
        [Currency.ShardsArtifactBlue] = "A0",
        [Currency.ShardsArtifactPurple] = "A1",
        [Currency.ShardsMaterialBlue] = "M0",
        [Currency.ArenaTicket] = "AT",
        [Currency.ArenaCoins] = "AC",
        [Currency.ArtifactDust] = "AD",
        [Currency.GuildCoins] = "GC",
        [Currency.GuildSoloKey] = "GS",
        [Currency.GuildKey] = "GK",
        [Currency.GuildShekels] = "GX",
        [Currency.Relics] = "RE",
        [Currency.EventRockets] = "RO",
        [Currency.EventDiceDust] = "DI",
        [Currency.EventHammers] = "EH",
        [Currency.HeroCard] = "C0",
        [Currency.TavernRolls] = "TR",
        [Currency.MasteryScrollFaction] = "T1",
        [Currency.MasteryScrollClass] = "T2",
        [Currency.TechnoCoins] = "TC",
        [Currency.TechnoCrystal] = "TY",
        [Currency.TechnoTickets] = "TT",
        [Currency.Silver] = "SI",
        [Currency.Mutagens] = "HC",
        [Currency.BingoSoft] = "BS",
        [Currency.BingoHard] = "BH",
        [Currency.BingoTicket] = "BT",
        [Currency.GoldMillions] = "GM",
        [Currency.SuperMutagens] = "SM",
        [Currency.Candles] = "AS",
        [Currency.SlotsTickets] = "ST",
        [Currency.ShardsArtifactUltra] = "A2",
        [Currency.CurrencyBox] = "CB",
        [Currency.CharmShards] = "CS",
        [Currency.CharmSpins] = "C2",
        [Currency.SmashTickets] = "S1",
        [Currency.SmashBossTickets] = "S2",
        [Currency.FantasyTickets] = "FT",
        [Currency.FantasyHard] = "FH",
        [Currency.FantasySoft] = "FS",
        [Currency.IAPs] = "IA",
    };

    /// <summary>
    /// Lookup is by exact, case-sensitive text: "GO" finds Gold, but "go" finds nothing and
    /// FromCode answers None.
    /// </summary>
    static readonly Dictionary<string, Currency> currencies = codes.ToDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>Every currency that has a code, in the order of the enumeration.</summary>
    public static IReadOnlyCollection<Currency> All => codes.Keys;

    /// <summary>
    /// Throws KeyNotFoundException for a currency missing from the table, None included. Take
    /// currencies from All where that could happen.
    /// </summary>
    public static string CodeOf(Currency currency) => codes[currency];

    /// <summary><see cref="Currency.None"/> for every other text.</summary>
    public static Currency FromCode(string code) => currencies.GetValueOrDefault(code, Currency.None);
}
