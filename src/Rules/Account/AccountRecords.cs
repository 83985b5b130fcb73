using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Rules;

/// <summary>The account's lists without rules of their own.</summary>
public static class AccountRecords
{
    /// <summary>The avatars that the player can choose: Smith from the start, then those of every fighter they ever had.</summary>
    public static readonly RecordKey<List<int>> Avatars = new(UserDataType.AvatarsData);

    /// <summary>The times of the last logins, the oldest first.</summary>
    public static readonly RecordKey<List<DateTime?>> Logins = new(UserDataType._AuthLogs);
}

/// <summary>What the player has changed in the settings, by name. The client writes it, and the backend keeps it as it comes.</summary>
public sealed class SettingsRecord : Dictionary<string, JsonNode?>
{
    public static readonly RecordKey<SettingsRecord> Key = new(UserDataType.SettingsData);

    public const string BadWordFilter = "BadWordFilter",
        AdvancedAutoEquip = "AdvancedAutoEquip";

    /// <summary>A value of the wrong kind counts as none.</summary>
    public bool? Switch(string name) => this.GetValueOrDefault(name) is JsonValue value && value.TryGetValue(out bool on) ? on : null;
}
