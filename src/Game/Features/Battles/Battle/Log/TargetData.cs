/*
 * Holds the outcome for one combatant as the log states it, without working out or checking the
 * fight itself. The constructor goes through the record's keys once, with several spellings for
 * most fields, and passes the packed parts on: flags to LoadFlags, the damage split to LoadSplit
 * and the status changes to TagData.LoadTags. AttackData creates these entries through its list
 * loader. BattleResultData later reads Damage to scale the damage numbers, and IsRevival with
 * BattleIndex to list the revivals.
 */
using System.Text.Json.Nodes;
using Rules.Battle;

namespace Game.Battle;

/// <summary>What an attack or a round's end does to one combatant.</summary>
public sealed class TargetData
{
    /// <summary>
    /// Starts at -1 so that an entry without a slot is not taken for slot 0.
    /// </summary>
    public int BattleIndex { get; private set; } = -1;

    /// <summary>The slot of whoever strikes back with this entry; -1 when nobody does.</summary>
    public int CounterAttackIndex { get; private set; } = -1;
    public long ShieldDamage { get; private set; }
    public long HealValue { get; private set; }

    /// <summary>Health lost, the parts of <see cref="DamageSplit"/> included.</summary>
    public long Damage { get; private set; }

    /// <summary>The health that is left. It may lie below zero.</summary>
    public long Hp { get; private set; }
    public int Energy { get; private set; }
    public bool IsCrit { get; private set; }
    public bool IsEnergyBoost { get; private set; }
    public bool IsShieldBreak { get; private set; }
    public bool IsIgnoreArmor { get; private set; }
    public bool IsBestAgainst { get; private set; }
    public bool IsBlocked { get; private set; }
    /// <summary>
    /// BattleResultData looks for this only among EndOfAttackTargets, and adds BattleIndex to
    /// AllRevives once for each such entry.
    /// </summary>
    public bool IsRevival { get; private set; }
    public bool IsMissed { get; private set; }
    public bool IsMagicBlocked { get; private set; }
    /// <summary>
    /// Null until a split has been read in one of its two shapes. An empty array or object gives an
    /// empty dictionary, which leaves DamageCrude equal to Damage.
    /// </summary>
    public Dictionary<ControlType, long>? DamageSplit { get; private set; }
    public List<TagData> Tags { get; private set; } = [];
    public string? Source { get; private set; }

    /// <summary>
    /// Slot 0 counts as a real slot, which is why the field needs -1 and not 0 for nobody.
    /// </summary>
    public bool IsCounterAttack => CounterAttackIndex >= 0;
    public bool HasShieldDmg => ShieldDamage > 0;
    /// <summary>
    /// IsMagicBlocked is not part of this and has to be asked for separately.
    /// </summary>
    public bool IsMissedOrBlocked => IsBlocked || IsMissed;
    /// <summary>
    /// The damage that no effect in the split accounts for: Damage 100 with parts of 30 and 20
    /// gives 50. The result is not held at zero, so parts that add up to more than Damage make it
    /// negative.
    /// </summary>
    public long DamageCrude => DamageSplit == null ? Damage : Damage - DamageSplit.Values.Sum();

    public TargetData(JsonNode? data)
    {
        // Bad data is logged as an error and the entry stays at its defaults. It is still a usable
        // object, and its Damage of 0 counts when BattleResultData looks for the weakest blow.
        if (data is not JsonObject keys)
        {
            LogError("targetstat problemo: " + data?.ToJsonString());
            return;
        }
        foreach (var (key, value) in keys)
            switch (key)
            {
                // The short keys have meaning only within this class: "b" is the slot here but a
                // list of flag names in TagData, and "s" is the source here but the stat there.
                case "battleIndex" or "bi" or "b":
                    BattleIndex = Core.TryParseInt(value, true);
                    break;
                case "counterAttackIndex" or "counter" or "cn" or "c":
                    CounterAttackIndex = Core.TryParseInt(value, true);
                    break;
                case "hp" or "a":
                    Hp = Core.TryParseLong(value, true);
                    break;
                case "damage" or "dmg" or "d":
                    Damage = Core.TryParseLong(value, true);
                    break;
                case "healValue" or "heal" or "h":
                    HealValue = Core.TryParseLong(value, true);
                    break;
                case "shieldDamage" or "shield" or "sh" or "x":
                    ShieldDamage = Core.TryParseLong(value, true);
                    break;
                case "energy" or "e":
                    Energy = Core.TryParseInt(value, true);
                    break;
                case "flags" or "f":
                    // Sets all nine flag members at once, so it overrides single keys such as "iC"
                    // that came earlier in the record, while those that come later override it.
                    LoadFlags(Core.TryParseInt(value, true));
                    break;
                case "isCrit" or "iC":
                    IsCrit = Core.TryParseBool(value, true);
                    break;
                case "isEnergyBoost" or "iEB":
                    IsEnergyBoost = Core.TryParseBool(value, true);
                    break;
                case "isShieldBreak" or "iSB":
                    IsShieldBreak = Core.TryParseBool(value, true);
                    break;
                case "isIgnoreArmor" or "iIA":
                    IsIgnoreArmor = Core.TryParseBool(value, true);
                    break;
                case "isBestAgainst" or "best" or "iBA":
                    IsBestAgainst = Core.TryParseBool(value, true);
                    break;
                case "isBlocked" or "iB":
                    IsBlocked = Core.TryParseBool(value, true);
                    break;
                case "isRevival" or "iR":
                    IsRevival = Core.TryParseBool(value, true);
                    break;
                case "isMissed" or "iM":
                    IsMissed = Core.TryParseBool(value, true);
                    break;
                case "isMagicBlocked" or "iMB":
                    IsMagicBlocked = Core.TryParseBool(value, true);
                    break;
                case "split" or "sp" or "z":
                    LoadSplit(value);
                    break;
                case "tags" or "t":
                    // Replaces the list where AttackData's target lists are appended to, so of two
                    // tag keys in one record the later one counts.
                    Tags = TagData.LoadTags(value);
                    break;
                case "source" or "s":
                    // Anything but a JSON string leaves Source as it was, without a log entry.
                    if (value is JsonValue json && json.TryGetValue<string>(out var text))
                        Source = text;
                    break;
                default:
                    // An unknown key costs only a warning, and the rest of the record is still
                    // read.
                    Core.LogWarning("statStringKey not found: " + key);
                    break;
            }
    }

    public void LoadFlags(int flags)
    {
        // Each member takes the state of its bit, so a bit that is not set clears a member that
        // was true.
        var word = (TargetFlags)flags;
        IsCrit = word.HasFlag(TargetFlags.Crit);
        IsEnergyBoost = word.HasFlag(TargetFlags.EnergyBoost);
        IsShieldBreak = word.HasFlag(TargetFlags.ShieldBreak);
        IsIgnoreArmor = word.HasFlag(TargetFlags.IgnoreArmor);
        IsBestAgainst = word.HasFlag(TargetFlags.BestAgainst);
        IsBlocked = word.HasFlag(TargetFlags.Blocked);
        IsRevival = word.HasFlag(TargetFlags.Revival);
        IsMissed = word.HasFlag(TargetFlags.Missed);
        IsMagicBlocked = word.HasFlag(TargetFlags.MagicBlocked);
    }

    /// <summary>
    /// Takes the split as an array of pairs with numeric effects, or as an object with effect names
    /// as keys. Any other shape, null included, logs a warning and leaves DamageSplit unchanged.
    /// </summary>
    void LoadSplit(JsonNode? value)
    {
        if (value is JsonArray pairs)
        {
            DamageSplit = [];
            // [[3, 40], [5, 10]] gives ControlType 3 an amount of 40 and ControlType 5 an amount
            // of 10. A pair with fewer than two items is skipped, and items after the second are
            // ignored. The indexer overwrites, so a repeated effect keeps its last amount, not the
            // sum.
            foreach (var pair in pairs)
                if (pair is JsonArray { Count: >= 2 } items)
                    DamageSplit[(ControlType)Core.TryParseInt(items[0], true)] = Core.TryParseLong(items[1], true);
        }
        else if (value is JsonObject keys)
        {
            DamageSplit = [];
            // Assigning through the indexer, where Add would throw, lets two names that parse to
            // the same effect pass; the later amount stays.
            foreach (var (effect, amount) in keys)
                DamageSplit[Core.TryParseEnum(effect, ControlType.None, true)] = Core.TryParseLong(amount, true);
        }
        else
            Core.LogWarning("wut " + (value?.GetValueKind().ToString() ?? "??"));
    }

    /// <summary>
    /// TagData reports through this as well, so the common prefix marks errors from both classes.
    /// </summary>
    public static void LogError(string err) => Core.LogError("AttackData IS NO BUENO: " + err);
}
