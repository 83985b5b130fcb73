using System.Text.Json.Nodes;

namespace Game;

// Reading and changing values inside records. A number may stand there as a text: every reader takes both.
public static partial class UserData
{
    public static bool ContainsData(UserDataType stat) => records?.ContainsKey(stat) == true;

    public static bool HasKey(UserDataType stat) => ContainsData(stat);

    public static string GetStringValue(UserDataType stat)
    {
        if (records is not null && records.TryGetValue(stat, out var text))
            return text;
        Core.LogWarning("There is no record {0}.", stat);
        return "";
    }

    /// <summary>The record as one number: 0 when it is missing, -1 when it is none.</summary>
    public static int GetIntValue(UserDataType stat) => ContainsData(stat) ? Core.TryParseInt(records![stat], debug: true) : 0;

    /// <summary>One count inside the record: by key, or by position when the record is a list. 0 when it is missing.</summary>
    public static int GetIntValue(UserDataType stat, object keyIndex) =>
        Parse(stat) switch
        {
            JsonObject map => map[Key(keyIndex)] is { } value ? Core.TryParseInt(value) : 0,
            JsonArray list => Core.TryParseInt(keyIndex) is var place && place >= 0 && place < list.Count
                ? Core.TryParseInt(list[place])
                : 0,
            _ => 0,
        };

    public static List<int> LoadList(JsonNode? raw) =>
        raw is JsonArray list ? [.. list.Select(static value => Core.TryParseInt(value))] : [];

    public static int[] HeroDataOptions => [.. Read(SummonRules.HeroCardOffer)];

    // ---------- changes: only here, the backend hears of them by the feature's call ----------

    public static void SaveValueLocally(UserDataType stat, string text)
    {
        if (records is not null)
            records[stat] = text;
    }

    /// <summary>Adds to a record that is one number.</summary>
    public static void AddValueLocally(UserDataType stat, int addValue) =>
        SaveValueLocally(stat, $"{(ContainsData(stat) ? Counts.Add(GetIntValue(stat), addValue) : addValue)}");

    /// <summary>Adds to one count inside the record. A record that is neither a map nor a list keeps its text.</summary>
    public static void AddValueLocally(UserDataType stat, object keyIndex, int addValue)
    {
        var record = Parse(stat) ?? (ContainsData(stat) && records![stat].Length > 0 ? null : new JsonObject());
        if (record is JsonArray list && Core.TryParseInt(keyIndex, debug: true) is var place and >= 0)
        {
            while (list.Count <= place)
                list.Add(0);
            list[place] = Counts.Add(Core.TryParseInt(list[place]), addValue);
        }
        else if (record is JsonObject map)
            map[Key(keyIndex)] = map[Key(keyIndex)] is { } old ? Counts.Add(Core.TryParseInt(old), addValue) : addValue;
        else
        {
            Core.LogWarning("The record {0} holds no counts.", stat);
            return;
        }
        SaveValueLocally(stat, record.ToJsonString());
    }

    public static void AddDictValueLocally(UserDataType stat, int keyIndex, int addValue) =>
        AddValueLocally(stat, (object)keyIndex, addValue);

    public static void DeleteValueLocally(UserDataType stat) => records?.Remove(stat);

    static string Key(object keyIndex) => Convert.ToString(keyIndex, System.Globalization.CultureInfo.InvariantCulture) ?? "";
}
