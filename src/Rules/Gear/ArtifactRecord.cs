using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>One of the player's dragons, as it is stored.</summary>
public sealed class ArtifactRecord
{
    public static readonly RecordKey<List<ArtifactRecord>> Key = new(UserDataType.DragonsData);

    [JsonPropertyName("id")]
    public string Id { get; set; } = "";

    /// <summary>Its kind in the table.</summary>
    [JsonPropertyName("index")]
    public int Index { get; set; }

    /// <summary>Its stars, then its merges.</summary>
    [JsonPropertyName("level")]
    public int Level { get; set; }

    /// <summary>By team key the fighter that holds it.</summary>
    [JsonPropertyName("owner")]
    public Dictionary<string, string> Owners { get; set; } = [];
}
