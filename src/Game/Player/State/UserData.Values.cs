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

    /// <summary>The record as a list of its own: changing it changes nothing here.</summary>
    public static JsonArray GetArrayListValuesRaw(UserDataType stat) => Parse(stat) as JsonArray ?? [];

    /// <inheritdoc cref="GetArrayListValuesRaw"/>
    public static JsonObject GetDictionaryValuesRaw(UserDataType stat) => Parse(stat) as JsonObject ?? [];

    public static List<int> LoadList(JsonNode? raw) =>
        raw is JsonArray list ? [.. list.Select(static value => Core.TryParseInt(value))] : [];

    public static int[] HeroDataOptions => [.. Read(SummonRules.HeroCardOffer)];

    // ---------- changes: only here, the backend hears of them by the feature's call ----------

    public static void SaveValueLocally(UserDataType stat, string text)
    {
        if (records is not null)
            records[stat] = text;
    }

    public static void SaveValueLocally(UserDataType stat, int value) => SaveValueLocally(stat, value.ToString());

    public static void SaveValueLocally(UserDataType stat, object keyIndex, int value) =>
        Change(stat, record => record[Key(keyIndex)] = value);

    /// <summary>Sets one key of the record to anything that JSON can hold. A record that is no object begins anew.</summary>
    public static void SaveDictionaryValueLocally(UserDataType stat, string key, JsonNode? value)
    {
        var record = GetDictionaryValuesRaw(stat);
        record[key] = value;
        SaveValueLocally(stat, record.ToJsonString());
    }

    /// <summary>Adds to a record that is one number.</summary>
    public static void AddValueLocally(UserDataType stat, int addValue) =>
        SaveValueLocally(stat, ContainsData(stat) ? Counts.Add(GetIntValue(stat), addValue) : addValue);

    /// <summary>Adds to one count inside the record.</summary>
    public static void AddValueLocally(UserDataType stat, object keyIndex, int addValue)
    {
        if (Parse(stat) is JsonArray list)
        {
            if (Core.TryParseInt(keyIndex, debug: true) is not (var place and >= 0))
                return;
            while (list.Count <= place)
                list.Add(0);
            list[place] = Counts.Add(Core.TryParseInt(list[place]), addValue);
            SaveValueLocally(stat, list.ToJsonString());
            return;
        }
        Change(
            stat,
            record => record[Key(keyIndex)] = record[Key(keyIndex)] is { } old ? Counts.Add(Core.TryParseInt(old), addValue) : addValue
        );
    }

    public static void AddDictValueLocally(UserDataType stat, int keyIndex, int addValue) =>
        AddValueLocally(stat, (object)keyIndex, addValue);

    public static void DeleteValueLocally(UserDataType stat) => records?.Remove(stat);

    /// <summary>A record that is there and is no object keeps its text.</summary>
    static void Change(UserDataType stat, Action<JsonObject> change)
    {
        var record = Parse(stat) as JsonObject;
        if (record is null && ContainsData(stat) && records![stat].Length > 0)
        {
            Core.LogWarning("The record {0} holds no named values.", stat);
            return;
        }
        change(record ??= []);
        SaveValueLocally(stat, record.ToJsonString());
    }

    static string Key(object keyIndex) => Convert.ToString(keyIndex, System.Globalization.CultureInfo.InvariantCulture) ?? "";
}
