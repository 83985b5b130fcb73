/*
 * Sends the developers' test fights, each built by Test from a mode and one number and then passed
 * to Send. The settings come from DebugBattle, whose Receive stores the results by their keys.
 */
using Game.Battle;

namespace Game;

// Fights for developers. The backend refuses them in a game that was not started for developers.
public static partial class PlayFabManager
{
    /// <summary>
    /// LEVEL_TEST counts from 1 and the call from 0, so level 1 is sent as 0.
    /// </summary>
    public static void DEBUG_SendCampaignBattleTest(bool isSewers) =>
        Send(
            Test(BattleMode.DEBUG, DebugBattle.LEVEL_TEST - 1) with
            {
                TeamKey = "test",
                Name = isSewers ? "sewers" : null,
                TeamsData = TakeChangedTeams(),
            }
        );

    /// <summary>
    /// Each switch is sent as 3 when on and as null when off.
    /// </summary>
    public static void DEBUG_SendHEROBattleTest() =>
        Send(
            Test(BattleMode.DEBUG_HERO, DebugBattle.DEBUG_HERO_TEST_LEVEL) with
            {
                Value = DebugBattle.DEBUG_HEROES_TEST_USE_CHARMS ? 3 : null,
                Final = DebugBattle.DEBUG_HEROES_TEST_USE_HARDPERKS ? 3 : null,
            }
        );

    public static void DEBUG_SendWEAPONBattleTest() =>
        Send(Test(BattleMode.DEBUG_WEAPON, Math.Clamp(DebugBattle.DEBUG_WEAPON_TEST_STARS, 0, 4)));

    public static void DEBUG_SendDRAGONBattleTest() => Send(Test(BattleMode.DEBUG_DRAGON, 3));

    public static void DEBUG_SendHARDMINIONSBattleTest() =>
        Send(Test(BattleMode.DEBUG_HARDMINIONS, DebugBattle.DEBUG_HARDMINIONS_TEST_LEVEL));

    static BattleCall Test(BattleMode mode, int value) => new((int)mode, Debug: value);
}
