using static Rules.Enums;

namespace Backend;

static class SlotFunctions
{
    /// <summary>Prize fighters reach the client with an answer, so it may summon before it has counted them.</summary>
    const int Uncounted = 10;

    [NewPlayer(UserDataType.HeroSlotsData)]
    static void FirstSlots(Player player) => player.Records.Get(HeroSlotsRecord.Key).Slots = HeroSlotsRecord.FirstSlots(player.Tuning);

    [ServerFunction]
    static Claims BUY_HERO_SLOTS(Player player, BuyHeroSlotsCall _)
    {
        var bag = player.Records.Get(HeroSlotsRecord.Key);
        player.Charge(Currency.Gems, bag.Price(player.Tuning));
        bag.AddPurchase(player.Tuning);
        return player.Claims;
    }

    /// <summary>Summons need room in the bag. Prizes do not: they may overfill it.</summary>
    public static void RequireRoom(Player player, int fighters)
    {
        if (player.Heroes.Count + fighters - Uncounted > player.Records.Get(HeroSlotsRecord.Key).Capacity(player.Tuning, player.VipLevel))
            throw new Refusal("There is no room for more fighters.");
    }
}
