/*
 * Starts test battles through the same backend function, BATTLE, with a debug mode in place of a
 * normal one. Test makes the common request, the mode under INDEX and a number under DEBUG, and
 * callers add optional keys before sending.
 */
using Game.Battle;

namespace Game;

// Fights for developers. The backend refuses them in a game that was not started for developers.
public static partial class PlayFabManager
{
    public static void DEBUG_SendCampaignBattleTest(bool isSewers)
    {
        // Sent one lower than the constant: a LEVEL_TEST of 5 goes out as 4.
        var data = Test(BattleMode.DEBUG, DebugBattle.LEVEL_TEST - 1);
        data[TEAMKEY] = "test";
        if (isSewers)
            data[NAME] = "sewers";
        AddChangedTeams(data);
        PlayFabController.CallFunction(PlayFabCalls.BATTLE, data);
    }

    public static void DEBUG_SendHEROBattleTest()
    {
        var data = Test(BattleMode.DEBUG_HERO, DebugBattle.DEBUG_HERO_TEST_LEVEL);
        // When a switch is off its key is left out altogether, not sent as zero.
        if (DebugBattle.DEBUG_HEROES_TEST_USE_CHARMS)
            data[VALUE] = 3;
        if (DebugBattle.DEBUG_HEROES_TEST_USE_HARDPERKS)
            data[FINAL] = 3;
        PlayFabController.CallFunction(PlayFabCalls.BATTLE, data);
    }

    public static void DEBUG_SendWEAPONBattleTest() =>
        PlayFabController.CallFunction(
            PlayFabCalls.BATTLE,
            Test(BattleMode.DEBUG_WEAPON, Math.Clamp(DebugBattle.DEBUG_WEAPON_TEST_STARS, 0, 4))
        );

    public static void DEBUG_SendDRAGONBattleTest() =>
        PlayFabController.CallFunction(PlayFabCalls.BATTLE, Test(BattleMode.DEBUG_DRAGON, 3));

    public static void DEBUG_SendHARDMINIONSBattleTest() =>
        PlayFabController.CallFunction(PlayFabCalls.BATTLE, Test(BattleMode.DEBUG_HARDMINIONS, DebugBattle.DEBUG_HARDMINIONS_TEST_LEVEL));

    static Dictionary<string, object?> Test(BattleMode mode, int value) => new() { [INDEX] = (int)mode, [DEBUG] = value };
}
