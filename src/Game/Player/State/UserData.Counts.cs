namespace Game;

// What the player holds that is no currency: materials, drops of the street's zones, places in the bag, tiers of the guild.
public static partial class UserData
{
    public static int GetMaterial(MaterialType type) => Read(MaterialRules.Key).GetValueOrDefault((int)type);

    public static void AddMaterialLocally(MaterialType type, int amount) =>
        Change(MaterialRules.Key, owned => owned.Raise((int)type, amount));

    public static void AddMaterialsLocally(IEnumerable<KeyValuePair<MaterialType, int>> materials)
    {
        foreach (var (type, amount) in materials)
            AddMaterialLocally(type, amount);
    }

    /// <summary>Takes what a recipe needs. The caller has checked the amounts.</summary>
    public static void ConsumeMaterials(IEnumerable<KeyValuePair<MaterialType, int>> recipe)
    {
        foreach (var (type, amount) in recipe)
            AddMaterialLocally(type, -amount);
    }

    public static int GetZoneDrops(int index) => Read(ZoneShopRules.Tokens).GetValueOrDefault(index);

    public static void AddZoneDropsLocally(WeaponType weapon, int amount) =>
        Change(ZoneShopRules.Tokens, tokens => tokens.Raise((int)weapon / StallRules.StallsPerStage, amount));

    public static void ConsumeZoneDrops(int stageIndex, int amount) =>
        Change(ZoneShopRules.Tokens, tokens => tokens.Raise(stageIndex, -amount));

    /// <summary>Takes what several uses of a shard-like item cost from where its kind is kept.</summary>
    /// <param name="key">Which one inside a record; negative for the record's own number.</param>
    public static void ConsumeShardsLocally(object? type, int amount, int key = -1)
    {
        switch (type)
        {
            case UserDataType record when key < 0:
                AddValueLocally(record, -amount * MivvoHelper.GetShardCost(record));
                break;
            case UserDataType record:
                AddDictValueLocally(record, key, -amount * MivvoHelper.GetShardCost(record));
                break;
            case Currency currency:
                Inventory.AddToCurrency(currency, -amount * MivvoHelper.GetShardCost(currency));
                break;
            default:
                Core.LogWarning("'{0}' cannot be used up.", type);
                break;
        }
    }

    // ---------- hero bag ----------

    public static int HeroSlotsMax => Read(HeroSlotsRecord.Key).Capacity(TuningDB.Table, VipLevel);

    /// <summary>Negative while the bag is over-full.</summary>
    public static int HeroSlotsAvailable => HeroSlotsMax - Inventory.HeroCount;
    public static int HeroBagPlusSlots => HeroSlotsRecord.SlotsPerPurchase(TuningDB.Table);
    public static int HeroBagPlusPrice => Read(HeroSlotsRecord.Key).Price(TuningDB.Table);

    public static void AddToHeroSlotsLocally() => Change(HeroSlotsRecord.Key, static bag => bag.AddPurchase(TuningDB.Table));

    // ---------- pizzas ----------

    /// <param name="xpLevel">Negative: the player's own level.</param>
    public static int GetTicketMax(int xpLevel = -1) =>
        TicketRules.Max(TuningDB.Table, xpLevel < 0 ? Statistics.XpLevel : xpLevel, VipLevel);

    /// <summary>When the stock will be full again; the earliest date when less than one refill is missing.</summary>
    public static DateTime GetNextPizzaFull()
    {
        if (TimeStamps.NextTicketCollection is not { } next)
            return DateTime.MinValue; // asked first: it may add pizzas that are due
        var (missing, refill) = (GetTicketMax() - Inventory.Tickets, TimeStamps.TicketsPerRefill);
        return missing < refill ? DateTime.MinValue : next.AddMinutes((missing - 1) / refill * TimeStamps.MinutesPerRefill);
    }
}
