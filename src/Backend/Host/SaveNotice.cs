using System.Text.Json.Nodes;

namespace Backend.Host;

/// <summary>What the player has to know about their save. It lies in a file of its own until they have read it: the game may end before that.</summary>
sealed class SaveNotice(string database)
{
    readonly string file = Path.ChangeExtension(database, ".notice");

    public JsonObject? Read() => File.Exists(file) ? Json.TryParse(File.ReadAllText(file)) as JsonObject : null;

    /// <summary>Called before anything is moved, so that a game killed meanwhile tells it too.</summary>
    /// <param name="kind">"damaged", "newer", "restored" or "replaced".</param>
    /// <param name="keptAs">Where the earlier progress is now. The files that the player has not read about yet stay in the notice.</param>
    /// <param name="copyFrom">How old the progress is that took its place.</param>
    public void Add(string kind, string? keptAs = null, DateTime? copyFrom = null)
    {
        var unread = (Read()?["files"] as JsonArray)?.Select(name => $"{name}").Where(File.Exists) ?? [];
        var notice = new JsonObject
        {
            ["kind"] = kind,
            ["files"] = new JsonArray([.. unread.Append(keptAs).OfType<string>().Distinct().Select(name => (JsonNode)name)]),
            ["copyFrom"] = copyFrom is { } time ? Moment.Text(time) : null,
        };
        File.WriteAllText(file + ".new", notice.ToJsonString());
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <summary>There may be a newer one by now.</summary>
    public void Forget(JsonObject read)
    {
        if (JsonNode.DeepEquals(read, Read()))
            File.Delete(file);
    }
}
