/*
 * Sets what the dojo's spins, market and hero shop give and cost, and which boss-week bundle comes
 * next. The static tables fix the currencies, tiers, weights and order, while the amounts and
 * prices are read from the tuning data on each call. For a spin, Weights gives one weight per
 * prize, and the index drawn with them goes to Prize, so both depend on the same table order. The
 * methods only compute: drawing, paying and recording purchases is left to the caller.
 */
using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <param name="AttemptList">The number of spins of each pull.</param>
[Call(PlayFabCalls.GUILD_SHOP_ROLL, "GuildStoreRoll", Kind = CallKind.Saved, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record DojoSpinCall(int[] AttemptList) : ICall;

[Call(PlayFabCalls.GUILD_ROTATION_COLLECT, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record DojoCycleCall : ICall;

/// <param name="AttemptList">Slots of the market.</param>
[Call(PlayFabCalls.GUILD_SHOP_ROLL, "MarketBuy", Kind = CallKind.Saved, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record DojoMarketCall(int[] AttemptList) : ICall;

/// <summary>
/// Carries a single index rather than a list, so one call names one fighter.
/// </summary>
[Call(PlayFabCalls.GUILD_SHOP_ROLL, "BuyHero", Kind = CallKind.Saved, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record DojoHeroCall(int Index) : ICall;

/// <param name="Tier">From 0 (common) to 3 (legendary).</param>
public readonly record struct DojoPrize(Reward Reward, int Tier);

/// <summary>Prizes and prices of the dojo.</summary>
public static class DojoRules
{
    /// <summary>
    /// EpicTier is on the scale of DojoPrize.Tier. Weights(EpicTier) leaves 21 of the table's total
    /// weight of 111, and tier 3 makes up 3 of those 21.
    /// </summary>
    public const int MostSpins = 50,
        EpicTier = 2,
        EpicEvery = 10;

    /// <summary>The slots bought this week.</summary>
    public static readonly RecordKey<List<int>> MarketRecord = new(UserDataType.GuildMarketPurchases);

    /// <summary>The prizes. A roll is an index into this table.</summary>
    static readonly (TuningStats Row, Currency Currency, int Tier, int Weight)[] prizes =
    [
        (Guild_DojoRoll_VHS, TavernRolls, 0, 18),
        (Guild_DojoRoll_ArenaTickets, ArenaTicket, 0, 16),
        (Guild_DojoRoll_ArtifactBlue, ShardsArtifactBlue, 1, 11),
        (Guild_DojoRoll_ArtifactPurple, ShardsArtifactPurple, 2, 4),
        (Guild_DojoRoll_Gold, Gold, 0, 18),
        (Guild_DojoRoll_GuildShekels_Big, GuildShekels, 2, 4),
        (Guild_DojoRoll_GuildShekels_Medium, GuildShekels, 1, 16),
        (Guild_DojoRoll_HeroShardsBlue, ShardsHeroBlue, 1, 11),
        (Guild_DojoRoll_HeroShardsPurple, ShardsHeroPurple, 2, 4),
        (Guild_DojoRoll_Orb_Small, Orbs, 2, 3),
        (Guild_DojoRoll_Orb_Big, Orbs, 3, 1),
        (Guild_DojoRoll_ArtifactPurple_Big, ShardsArtifactPurple, 3, 1),
        (Guild_DojoRoll_Relics, Relics, 3, 1),
        (Guild_DojoRoll_Scrolls, SummonScrolls, 2, 3),
    ];

    /// <summary>
    /// The position here is the slot number, which also indexes the tuning rows for amounts and
    /// prices and is what MarketRecord keeps. Reordering the entries would pair goods with the
    /// wrong prices and change the meaning of saved purchases.
    /// </summary>
    static readonly Currency[] market =
    [
        ShardsHeroPurple,
        ShardsArtifactPurple,
        MasteryScrollClass,
        MasteryScrollFaction,
        Mutagens,
        SuperMutagens,
        CharmShards,
        CharmSpins,
    ];

    public static int SpinPrice(TuningDB tuning) => tuning.GetValue(Guild_Store_Prices, 0);

    /// <summary>The odds of each roll, among the prizes from a tier up.</summary>
    public static int[] Weights(int fromTier) => [.. prizes.Select(prize => prize.Tier >= fromTier ? prize.Weight : 0)];

    /// <summary>
    /// The roll must be from 0 to 13, or the array access throws. The same currency can appear at
    /// two tiers: roll 9 pays Orbs at tier 2 and roll 10 pays Orbs at tier 3, each with the amount
    /// from its own row.
    /// </summary>
    public static DojoPrize Prize(TuningDB tuning, int roll) =>
        new(new(prizes[roll].Currency, tuning.GetValue(prizes[roll].Row, 0)), prizes[roll].Tier);

    /// <summary>The spins that no prize of the bar has been claimed for.</summary>
    public static int Progress(int spins, int claimed, int cycle) => Math.Max(0, spins - claimed * cycle);

    /// <summary>
    /// Pays for several finished cycles at once, so a count of 0 gives a reward of zero gems.
    /// </summary>
    public static Reward CyclePrize(TuningDB tuning, int count) => new(Gems, count * tuning.GetValue(Guild_RotatingDojoPrize, 0));

    public static int MarketSlots => market.Length;

    public static (Reward Goods, int Price) Slot(TuningDB tuning, int slot) =>
        (new(market[slot], tuning.GetValue(Guild_DojoMarket_Amounts, slot)), tuning.GetValue(Guild_DojoMarket_Prices, slot));

    /// <summary>
    /// The lock follows from the currency sold, so a slot whose goods are replaced takes on the new
    /// currency's lock by itself.
    /// </summary>
    public static Unlock LockOf(int slot) => UnlockRules.NeededFor(market[slot]);

    /// <summary>All but the ordinary elites, the rarest first.</summary>
    public static IEnumerable<HeroDataRaw> HeroesOnSale(IEnumerable<HeroDataRaw> heroes) =>
        heroes.Where(hero => hero._rarity != RarityType.Elite).OrderByDescending(hero => hero._rarity).ThenByDescending(hero => hero._type);

    /// <summary>The rank that a bought fighter has.</summary>
    public static int RankOf(HeroDataRaw hero) => (int)(hero._rarity == RarityType.Base ? RankType.Super : RankType.Elite);

    /// <summary>For each rarity.</summary>
    [TuningRow(Guild_HeroShop_Prices, Repeats = true)]
    sealed record HeroPrices(int Usual, int PurpleOrWhite);

    public static int HeroPrice(TuningDB tuning, HeroDataRaw hero)
    {
        // The numeric value of the rarity picks the record, so the tuning row needs a price pair
        // for each rarity on sale, in the order of the enum.
        var prices = tuning.ReadEach<HeroPrices>()[(int)hero._rarity];
        return hero.IsWhiteOrPurple ? prices.PurpleOrWhite : prices.Usual;
    }
}

/// <summary>Three bundles, sold one after the other in each boss week.</summary>
public static class GuildBundleRules
{
    /// <param name="Extra">Of a currency that each bundle has for itself.</param>
    [TuningRow(Guild_Sale_1, Guild_Sale_2, Guild_Sale_3)]
    sealed record Amounts(int Gems, int Extra, int SoloKeys, int GuildKeys);

    /// <summary>
    /// The order is the order of sale, because Next offers the first product that is not bought
    /// yet.
    /// </summary>
    static readonly (PurchaseType Product, TuningStats Row, Currency Extra)[] bundles =
    [
        (PurchaseType.GuildBundle1, Guild_Sale_1, GuildCoins),
        (PurchaseType.GuildBundle2, Guild_Sale_2, GuildShekels),
        (PurchaseType.GuildBundle3, Guild_Sale_3, Orbs),
    ];

    /// <summary>
    /// The cast to a nullable type makes FirstOrDefault return null once all three are bought.
    /// Without it the result would be the enum's default value, which looks like a real product.
    /// </summary>
    public static PurchaseType? Next(Func<PurchaseType, bool> isBought) =>
        bundles.Select(bundle => (PurchaseType?)bundle.Product).FirstOrDefault(product => !isBought(product!.Value));

    public static Reward[] Goods(TuningDB tuning, PurchaseType product)
    {
        // First throws for a product that is not one of the three guild bundles.
        var (_, row, extra) = bundles.First(bundle => bundle.Product == product);
        var goods = tuning.Read<Amounts>(row);
        // The tuning row holds only a number for the extra goods, and their currency comes from
        // the bundle's entry: GuildBundle3, for example, adds Orbs to the gems and both kinds of
        // keys.
        return [new(Gems, goods.Gems), new(extra, goods.Extra), new(GuildSoloKey, goods.SoloKeys), new(GuildKey, goods.GuildKeys)];
    }
}
