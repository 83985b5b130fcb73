using static Rules.Enums;

namespace Game;

/// <summary>The wallet and the owned heroes.</summary>
[StandIn("Wallet and owned heroes")]
public static class Inventory
{
    public static List<HeroData> Heroes { get; } = [];

    /// <summary>Heroes that were granted here and that the backend has not delivered yet.</summary>
    public static List<HeroName> LocalGrants { get; } = [];

    /// <summary>Millions included.</summary>
    public static long Gold => 0;
    public static int Ooze => GetCurrency(Currency.Ooze);
    public static int Silver => GetCurrency(Currency.Silver);

    public static HeroData? GetHeroFromInstanceID(string? instanceId) => Heroes.Find(hero => hero.InstanceID == instanceId);

    /// <summary>The lowest level among the six highest heroes.</summary>
    public static int HeroAutoLevelUp => HeroLevels.GetLiftedLevel(Heroes.Select(hero => hero.Progress.Level));

    public static int GetCurrency(Currency currency) => 0;
    public static void AddToCurrency(Currency currency, int amount) { }
    public static void ChargeCurrency(Currency currency, int amount) { }
    public static int GetShardCost(Currency currency) => 0;
}
