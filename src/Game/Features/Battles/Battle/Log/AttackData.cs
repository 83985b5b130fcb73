/*
 * Turns one JSON object of a battle log into an attack with its targets. The constructor walks the
 * keys once, takes each field under a long or a short name, and hands the two target arrays to
 * LoadTargetDataList, which builds a TargetData per entry. BattleResultData makes these objects
 * both for the attacks within a round and for the round ends, and sends its pre-battle entries
 * through the same list loader.
 */
using System.Text.Json.Nodes;

namespace Game.Battle;

/// <summary>One attack of the battle log, or what happens when a round ends.</summary>
public sealed class AttackData
{
    public int AttackIndex { get; private set; }
    public int Attacker { get; private set; }

    /// <summary>What is left of the attacker's energy.</summary>
    public int Energy { get; private set; }
    public int Round { get; private set; }
    public bool IsSkill { get; private set; }
    public bool IsAttackSkipped { get; private set; }

    /// <summary>The blows, in the order in which they land.</summary>
    public List<TargetData> TargetsData { get; } = [];

    /// <summary>What follows from them: counterattacks, heals, revivals and the like.</summary>
    public List<TargetData> EndOfAttackTargets { get; } = [];

    public AttackData(JsonNode? data)
    {
        // Anything but an object, null included, only logs a warning. The instance still exists,
        // with zeros, false flags and empty lists, and BattleResultData keeps it in its place in
        // the round.
        if (data is not JsonObject keys)
        {
            Core.LogWarning("ATTACK DATA ERROR!" + (data?.GetValueKind().ToString() ?? "??"));
            return;
        }
        foreach (var (key, value) in keys)
            switch (key)
            {
                case "attackIndex" or "ai":
                    AttackIndex = Core.TryParseInt(value, true);
                    break;
                case "attacker" or "atk":
                    Attacker = Core.TryParseInt(value, true);
                    break;
                case "energy" or "e":
                    Energy = Core.TryParseInt(value, true);
                    break;
                case "round" or "r":
                    Round = Core.TryParseInt(value, true);
                    break;
                case "isSkill" or "skill":
                    IsSkill = Core.TryParseBool(value, true);
                    break;
                case "isAttackSkipped" or "skip":
                    IsAttackSkipped = Core.TryParseBool(value, true);
                    break;
                case "td" or "targetsData":
                    LoadTargetDataList(value as JsonArray, TargetsData);
                    break;
                case "eoa" or "endOfAttackTargets":
                    LoadTargetDataList(value as JsonArray, EndOfAttackTargets);
                    break;
                // Recognised but not read; without this case the key would reach the default and
                // log a warning.
                case "assistTargets" or "at":
                    break;
                default:
                    Core.LogWarning("KEY NOT HOOKED UP: " + key);
                    break;
            }
    }

    public static void LoadTargetDataList(JsonArray? objList, List<TargetData>? addList)
    {
        // Appends and never clears, so "td" and "targetsData" in one record would both fill the
        // same list. An entry that is not an object still adds a TargetData, with BattleIndex -1,
        // which keeps the array's length and order.
        if (objList != null)
            addList?.AddRange(objList.Select(entry => new TargetData(entry)));
    }
}
