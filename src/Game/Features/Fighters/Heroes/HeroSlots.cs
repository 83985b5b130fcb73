namespace Game.Heroes;

/// <summary>Room for fighters, bought with gems.</summary>
public static class HeroSlots
{
    public static void Buy()
    {
        PlayFabManager.BuyBagSlot();
        Inventory.ChargeCurrency(Currency.Gems, UserData.HeroBagPlusPrice);
        UserData.AddToHeroSlotsLocally();
    }
}
