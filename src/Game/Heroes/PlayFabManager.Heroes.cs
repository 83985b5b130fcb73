/*
 * Sends the server calls for levelling or resetting a hero and for buying a bag slot. Level-up and
 * reset share one call: a reset carries the name "reset" in place of the attempts.
 */
namespace Game;

public static partial class PlayFabManager
{
    /// <param name="attempts">Levels since the last call.</param>
    public static void LevelUpHero(HeroData heroData, int attempts) =>
        PlayFabController.CallFunction(PlayFabCalls.HERO_LEVELUP, new() { [ID] = heroData.InstanceID, [ATTEMPTS] = attempts });

    public static void ResetHero(HeroData heroData) =>
        PlayFabController.CallFunction(PlayFabCalls.HERO_LEVELUP, new() { [ID] = heroData.InstanceID, [NAME] = "reset" });

    public static void BuyBagSlot() =>
        PlayFabController.CallFunction(PlayFabCalls.BUY_HERO_SLOTS, new() { ["clientCost"] = UserData.HeroBagPlusPrice });
}
