/*
 * Reads status changes from the log in either of two shapes: an array whose places have fixed
 * meanings, or an object with named keys. LoadTags is the way in: TargetData's constructor hands
 * it the tag list, and it lets LoadPlaces or LoadKeys fill a new tag for each usable element. Both
 * loaders turn the stat code into one of two enum types through ReadCode. ToStatus relies on that
 * runtime type when it packs the tag into a StatusTag.
 */
using System.Text.Json.Nodes;
using Rules.Battle;

namespace Game.Battle;

/// <summary>One status change of a target entry: it brings, removes or sets off an effect, or changes a stat.</summary>
public sealed class TagData
{
    /// <summary>A <see cref="ControlType"/> or a <see cref="BattleStatType"/>; nothing when the tag names none.</summary>
    public Enum? StatType { get; private set; }
    public long Amount { get; private set; }

    /// <summary>The battle slot that caused it.</summary>
    public int Attacker { get; private set; }
    public int Rounds { get; private set; }
    public bool IsFriendly { get; private set; }
    public bool IsRemoval { get; private set; }
    public bool IsTrigger { get; private set; }
    public bool IsPreBattle { get; private set; }
    public bool IsPurifyRemoval { get; private set; }

    /// <summary>The tag as the list of status effects takes it.</summary>
    public StatusTag ToStatus()
    {
        // The runtime type of the boxed enum picks the overload, because the number alone would
        // not tell an effect from a stat. A null StatType gives code 0.
        var code = StatType switch
        {
            ControlType effect => StatusTag.Of(effect),
            BattleStatType stat => StatusTag.Of(stat),
            _ => 0,
        };
        // The reverse of LoadFlags: five booleans become one TagFlags value. A new flag has to be
        // added in both places, and in LoadTrueBooleans if it may also come by name.
        var flags =
            (IsFriendly ? TagFlags.Friendly : 0)
            | (IsRemoval ? TagFlags.Removal : 0)
            | (IsTrigger ? TagFlags.Trigger : 0)
            | (IsPreBattle ? TagFlags.PreBattle : 0)
            | (IsPurifyRemoval ? TagFlags.PurifyRemoval : 0);
        return new StatusTag(code, Attacker, Amount, Rounds, flags);
    }

    public static List<TagData> LoadTags(JsonNode? data)
    {
        var tags = new List<TagData>();
        // Data that is not an array is logged and gives an empty list, not null, so
        // TargetData.Tags can be walked without a null check.
        if (data is not JsonArray list)
        {
            TargetData.LogError("targetstat problemo: " + data?.ToJsonString());
            return tags;
        }
        foreach (var element in list)
        {
            var tag = new TagData();
            if (element is JsonArray places)
                tag.LoadPlaces(places);
            else if (element is JsonObject keys)
                tag.LoadKeys(keys);
            else
            {
                // One bad element costs only itself; the elements after it are still read.
                TargetData.LogError("ccs[i] problemo: " + element?.ToJsonString());
                continue;
            }
            // The pattern compares type as well as value. It drops BattleStatType.None, but keeps
            // ControlType.None and a tag whose StatType is still null because no code was given.
            if (tag.StatType is not BattleStatType.None)
                tags.Add(tag);
        }
        return tags;
    }

    /// <summary>
    /// The order is code, attacker, amount, rounds, flags. A shorter array leaves the remaining
    /// members at zero or false, and places after the fifth are ignored.
    /// </summary>
    void LoadPlaces(JsonArray places)
    {
        // The sign of the code chooses the enum. [-4, 2, 150, 3] gives ControlType 3, since ~-4 is
        // 3, caused by slot 2 with amount 150 and 3 rounds; [4] gives BattleStatType 4.
        if (places.Count > 0)
            StatType = ReadCode(Core.TryParseInt(places[0], true));
        if (places.Count > 1)
            Attacker = Core.TryParseInt(places[1], true);
        if (places.Count > 2)
            Amount = Core.TryParseLong(places[2], true);
        if (places.Count > 3)
            Rounds = Core.TryParseInt(places[3], true);
        if (places.Count > 4)
            LoadFlags(Core.TryParseInt(places[4], true));
    }

    /// <summary>
    /// Keys are applied in the order of the record, so a later one overrides an earlier one for the
    /// same member. There is no default case: an unknown key is passed over without a log entry.
    /// </summary>
    void LoadKeys(JsonObject keys)
    {
        foreach (var (key, value) in keys)
            switch (key)
            {
                case "statType" or "s":
                    // A JSON string goes to the text reader and anything else to the number
                    // reader, so "C3" and -4 both end as ControlType 3.
                    StatType =
                        value is JsonValue json && json.TryGetValue<string>(out var text)
                            ? ReadCode(text)
                            : ReadCode(Core.TryParseInt(value, true));
                    break;
                case "attacker" or "atk":
                    Attacker = Core.TryParseInt(value, true);
                    break;
                case "amount" or "am":
                    Amount = Core.TryParseLong(value, true);
                    break;
                case "rounds" or "rs":
                    Rounds = Core.TryParseInt(value, true);
                    break;
                case "friendly" or "fr":
                    IsFriendly = Core.TryParseBool(value, true);
                    break;
                case "removal" or "re":
                    IsRemoval = Core.TryParseBool(value, true);
                    break;
                case "trigger" or "tr":
                    IsTrigger = Core.TryParseBool(value, true);
                    break;
                case "prebattle" or "pb":
                    IsPreBattle = Core.TryParseBool(value, true);
                    break;
                case "pu":
                    IsPurifyRemoval = Core.TryParseBool(value, true);
                    break;
                // The guard makes the GetValue call below certain to find strings. If a single
                // element is something else, the whole list is ignored.
                case "b" when value is JsonArray names && names.All(name => name is JsonValue json && json.TryGetValue<string>(out _)):
                    LoadTrueBooleans(names.Select(name => name!.GetValue<string>()));
                    break;
            }
    }

    /// <summary>A stat by its number, a status effect by the complement of its number.</summary>
    static Enum ReadCode(int code) => code >= 0 ? (BattleStatType)code : (ControlType)~code;

    /// <summary>
    /// Accepts "C" or "B" followed by a number, or the name of an enum member. "B12" becomes
    /// BattleStatType 12; the cast does not check that such a member exists. A name that merely
    /// begins with C or B fails the number parse and goes on to the lookup by name.
    /// </summary>
    static Enum ReadCode(string text)
    {
        if (text.StartsWith('C') && int.TryParse(text.AsSpan(1), out var effect))
            return (ControlType)effect;
        if (text.StartsWith('B') && int.TryParse(text.AsSpan(1), out var stat))
            return (BattleStatType)stat;
        // ControlType is tried first, so a name found in both enums becomes an effect. If the
        // second lookup gives BattleStatType.None, LoadTags drops the tag.
        return Core.TryParseEnum(text, ControlType.None) is var named && named != ControlType.None
            ? named
            : Core.TryParseEnum(text, BattleStatType.None);
    }

    /// <summary>
    /// Assigns all five booleans, so a bit that is not set turns its member off.
    /// </summary>
    public void LoadFlags(int flags)
    {
        var word = (TagFlags)flags;
        IsFriendly = word.HasFlag(TagFlags.Friendly);
        IsRemoval = word.HasFlag(TagFlags.Removal);
        IsTrigger = word.HasFlag(TagFlags.Trigger);
        IsPreBattle = word.HasFlag(TagFlags.PreBattle);
        IsPurifyRemoval = word.HasFlag(TagFlags.PurifyRemoval);
    }

    /// <summary>
    /// Only switches members on, unlike LoadFlags: what is already true stays true, and names not
    /// listed here are ignored.
    /// </summary>
    public void LoadTrueBooleans(IEnumerable<string> bools)
    {
        foreach (var name in bools)
            switch (name)
            {
                case "friendly" or "fr":
                    IsFriendly = true;
                    break;
                case "removal" or "re":
                    IsRemoval = true;
                    break;
                case "trigger" or "tr":
                    IsTrigger = true;
                    break;
                case "prebattle" or "pb":
                    IsPreBattle = true;
                    break;
                case "purifyremoval" or "pu":
                    IsPurifyRemoval = true;
                    break;
            }
    }
}
