using static Rules.Enums;

namespace Rules;

/// <summary>The size of the player's bag of fighters.</summary>
public sealed class HeroSlotsRecord
{
    public static readonly RecordKey<HeroSlotsRecord> Key = new(UserDataType.HeroSlotsData);

    /// <summary>Without those that the VIP level adds.</summary>
    public int Slots { get; set; }
    public int Purchases { get; set; }

    public static int FirstSlots(TuningDB tuning) => tuning.GetValue(TuningStats.Profile_HeroSlots_Base, 0);

    public static int SlotsPerPurchase(TuningDB tuning) => tuning.GetValue(TuningStats.Profile_HeroSlots_Incremental, 0);

    public int Capacity(TuningDB tuning, int vipLevel) => Slots + VipRules.MaxHeroesAdded(tuning, vipLevel);

    /// <summary>Gems for the next purchase.</summary>
    public int Price(TuningDB tuning) => tuning.GetValue(TuningStats.Profile_HeroSlots_Prices, Purchases);

    public void AddPurchase(TuningDB tuning)
    {
        Slots += SlotsPerPurchase(tuning);
        Purchases++;
    }
}
