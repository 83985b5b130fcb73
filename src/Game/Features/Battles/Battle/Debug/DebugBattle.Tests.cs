using System.Text.Json.Nodes;

namespace Game.Battle;

// Series of fights that the backend plays for developers. Their results wait here to be looked at; nothing in the game reads them.
public sealed partial class DebugBattle
{
    public static int DEBUG_HERO_TEST_LEVEL { get; set; } = 120;
    public static int DEBUG_WEAPON_TEST_STARS { get; set; } = 4;
    public static int DEBUG_HARDMINIONS_TEST_LEVEL { get; set; }
    public static bool DEBUG_HEROES_TEST_USE_HARDPERKS { get; set; }
    public static bool DEBUG_HEROES_TEST_USE_CHARMS { get; set; }

    public static JsonNode? DEBUG_BATTLE_TEST_RESULT { get; private set; }
    public static JsonNode? DEBUG_HARDMINIONS_TEST_RESULT { get; private set; }
    public static JsonNode? DEBUG_HEROES_TEST_RESULT { get; private set; }
    public static JsonNode? DEBUG_WEAPON_TEST_RESULT { get; private set; }
    public static JsonNode? DEBUG_DRAGON_TEST_RESULT { get; private set; }

    /// <summary>The campaign or sewer level that is tested, from 1.</summary>
    public static int LEVEL_TEST
    {
        get => Settings.GetInteger("TEST_RESULT", -1);
        set => Settings.SetInteger("TEST_RESULT", value);
    }

    public static void SendDebugBattleTest(bool isSewers) => PlayFabManager.DEBUG_SendCampaignBattleTest(isSewers);

    public static void SendDebugHeroTest() => PlayFabManager.DEBUG_SendHEROBattleTest();

    public static void SendHardMinionTest() => PlayFabManager.DEBUG_SendHARDMINIONSBattleTest();

    public static void SendDebugWeaponTest() => PlayFabManager.DEBUG_SendWEAPONBattleTest();

    public static void SendDebugDragonTest() => PlayFabManager.DEBUG_SendDRAGONBattleTest();

    /// <summary>Whether the answer is that of a test. No battle waits for it.</summary>
    internal static bool Receive(JsonObject answer)
    {
        if (answer["debugBattleResult"] is { } levels)
            DEBUG_BATTLE_TEST_RESULT = levels;
        else if (answer["debugHardMinionsResult"] is { } minions)
            DEBUG_HARDMINIONS_TEST_RESULT = minions;
        else if (answer["debugHeroesResult"] is { } heroes)
            DEBUG_HEROES_TEST_RESULT = heroes;
        else if (answer["debugWeaponsResult"] is { } weapons)
            DEBUG_WEAPON_TEST_RESULT = weapons;
        else if (answer["debugDragonsResult"] is { } dragons)
            DEBUG_DRAGON_TEST_RESULT = dragons;
        else
            return false;
        Core.Log("{0}", answer.ToJsonString());
        return true;
    }
}
