/*
 * Wraps each hero request in a call object and passes it to Send; heroes are named by InstanceID,
 * which must be set.
 */
namespace Game;

public static partial class PlayFabManager
{
    /// <param name="attempts">Levels since the last call.</param>
    public static void LevelUpHero(HeroData heroData, int attempts) => Send(new LevelUpHeroCall(heroData.InstanceID!, attempts));

    public static void ResetHero(HeroData heroData) => Send(new ResetHeroCall(heroData.InstanceID!));

    public static void BuyBagSlot() => Send(new BuyHeroSlotsCall(UserData.HeroBagPlusPrice));
}
