using static Rules.Enums;

namespace Backend;

static class SlotFunctions
{
    [NewPlayer(UserDataType.HeroSlotsData)]
    static void FirstSlots(Player player)
    {
        var bag = player.Records.Object(UserDataType.HeroSlotsData);
        bag["Slots"] = player.Tuning.GetValue(TuningStats.Profile_HeroSlots_Base, 0, true);
        bag["Purchases"] = 0;
    }

    [ServerFunction]
    static Claims BUY_HERO_SLOTS(Player player, BuyHeroSlotsCall _)
    {
        var bag = player.Records.Object(UserDataType.HeroSlotsData);
        player.Charge(Currency.Gems, player.Tuning.GetValue(TuningStats.Profile_HeroSlots_Prices, bag.Int("Purchases"), true));
        bag.Raise("Slots", player.Tuning.GetValue(TuningStats.Profile_HeroSlots_Incremental, 0, true));
        bag.Raise("Purchases", 1);
        return player.Claims;
    }
}
