using System.Text.Json;
using Backend.Host;

namespace Backend;

/// <summary>
/// What players changed in the world that they share, as JSON by kind and id. It is written in the call's transaction. What belongs
/// to one player alone goes into their records instead.
/// </summary>
public sealed class WorldStore
{
    readonly Database database;

    internal WorldStore(Database database) => this.database = database;

    public T? Get<T>(string kind, string id) =>
        database.Query("SELECT value FROM world WHERE kind = @1 AND id = @2", row => row.GetString(0), kind, id) is [var text]
            ? JsonSerializer.Deserialize<T>(text, Json.Options)
            : default;

    public Dictionary<string, T> All<T>(string kind) =>
        database
            .Query("SELECT id, value FROM world WHERE kind = @1", row => (Id: row.GetString(0), Text: row.GetString(1)), kind)
            .ToDictionary(row => row.Id, row => JsonSerializer.Deserialize<T>(row.Text, Json.Options)!);

    /// <summary>A text that differs whenever the entries of a kind do.</summary>
    public string Stamp(string kind) =>
        string.Join('\n', database.Query("SELECT id || value FROM world WHERE kind = @1", static row => row.GetString(0), kind));

    public void Set<T>(string kind, string id, T value) =>
        database.Execute(
            "INSERT INTO world (kind, id, value) VALUES (@1, @2, @3) ON CONFLICT (kind, id) DO UPDATE SET value = @3",
            kind,
            id,
            JsonSerializer.Serialize(value, Json.Options)
        );

    public void Remove(string kind, string id) => database.Execute("DELETE FROM world WHERE kind = @1 AND id = @2", kind, id);

    public void RemoveAll(string kind) => database.Execute("DELETE FROM world WHERE kind = @1", kind);
}
