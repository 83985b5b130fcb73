using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>The player's records, one JSON text each. A record that a call changes is saved and claimed by itself.</summary>
public sealed class Records
{
    const string RollsPrefix = "." + nameof(UserDataType.MivvoRolls) + ".";

    readonly Database database;
    readonly string account;
    readonly Dictionary<string, Record> records = [];

    internal Records(Database database, string account)
    {
        this.database = database;
        this.account = account;
    }

    public bool Has(UserDataType kind) => Read(kind.ToString()).Kept is not null;

    /// <summary>The record as its class, or a new one when it is missing. Changes to it are kept.</summary>
    public T Get<T>(RecordKey<T> key)
        where T : class, new()
    {
        var record = Read(key.Kind.ToString());
        if (record.Typed is null)
        {
            var typed = key.Read(record.Node);
            record.Hold(typed, () => key.Write(typed));
        }
        return (T)record.Typed!;
    }

    /// <summary>Begins the record anew. What <see cref="Get"/> has returned before no longer counts.</summary>
    public void Set<T>(RecordKey<T> key, T record)
        where T : class, new() => Set(key.Kind, key.Write(record));

    /// <summary>A record that has no <see cref="RecordKey{T}"/>, or a new one when it is missing. Changes to it are kept.</summary>
    public JsonObject Object(UserDataType kind) => Read(kind.ToString(), () => new JsonObject());

    /// <summary>A record that no client ever sees, for what a feature must remember between two calls.</summary>
    public JsonObject Hidden(string name) => Read("." + name, () => new JsonObject());

    /// <summary>One queue of the record MivvoRolls. Each is stored apart, as the whole of them is long.</summary>
    public JsonArray Rolls(MivvoRolls kind) => Read(RollsPrefix + kind, () => new JsonArray());

    /// <inheritdoc cref="Object"/>
    public JsonArray Array(UserDataType kind) => Read(kind.ToString(), () => new JsonArray());

    /// <summary>Adds to one count of a map or a list; with a negative index, to a record that is one number.</summary>
    public void Raise(UserDataType kind, int index, int amount)
    {
        var record = Read(kind.ToString());
        if (record.Typed is Dictionary<int, int> counts)
        {
            counts.Raise(index, amount);
            return;
        }
        var stored = record.Node;
        if (index < 0 && stored is not (null or JsonValue))
            throw new InvalidOperationException($"{kind} holds several values: the reward needs an index.");
        if (index < 0)
            Set(kind, Counts.Add(Numbers.Read(stored) ?? 0, amount));
        else if (stored is JsonArray list)
        {
            while (list.Count <= index)
                list.Add(0);
            list[index] = Counts.Add(Numbers.Read(list[index]) ?? 0, amount);
        }
        else
            Object(kind).Raise(index.ToString(), amount);
    }

    public void Set(UserDataType kind, JsonNode record) => Read(kind.ToString()).Node = record;

    public void Remove(UserDataType kind) => Read(kind.ToString()).Node = null;

    T Read<T>(string kind, Func<T> create)
        where T : JsonNode
    {
        var record = Read(kind);
        if (record.Typed is not null)
            throw new InvalidOperationException($"{kind} has a record key: read it with Get.");
        if (record.Node is T found)
            return found;
        var fresh = create();
        record.Node = fresh;
        return fresh;
    }

    Record Read(string kind)
    {
        if (!records.TryGetValue(kind, out var record))
        {
            var text = database.Query("SELECT value FROM records WHERE account = @1 AND kind = @2", row => row.GetString(0), account, kind)
                is [var found]
                ? found
                : null;
            records[kind] = record = new Record { Stored = text, Node = text is null ? null : Database.Parse(text) };
        }
        return record;
    }

    /// <summary>All stored texts of the wanted kinds.</summary>
    internal JsonObject Texts(IEnumerable<string> kinds)
    {
        var wanted = kinds.ToHashSet();
        var texts = new JsonObject();
        var rolls = new Dictionary<string, string>();
        foreach (
            var (kind, value) in database.Query(
                "SELECT kind, value FROM records WHERE account = @1",
                row => (row.GetString(0), row.GetString(1)),
                account
            )
        )
            if (wanted.Contains(kind))
                texts[kind] = value;
            else if (kind.StartsWith(RollsPrefix, StringComparison.Ordinal))
                rolls[kind[RollsPrefix.Length..]] = value;
        if (wanted.Contains(nameof(UserDataType.MivvoRolls)))
            texts[nameof(UserDataType.MivvoRolls)] = AllRolls(rolls);
        return texts;
    }

    /// <summary>Every kind has its queue, even an empty one: the client drops numbers of a kind that was missing at login.</summary>
    static string AllRolls(Dictionary<string, string> queues) =>
        "{"
        + string.Join(',', Enum.GetNames<MivvoRolls>().Skip(1).Select(kind => $"\"{kind}\":{queues.GetValueOrDefault(kind, "[]")}"))
        + "}";

    internal void Save(Claims claims)
    {
        JsonObject? changed = null;
        foreach (var (kind, record) in records)
        {
            var node = record.Kept;
            var text = node is null ? null : Json.Text(node);
            if (text == record.Stored)
                continue;
            if (text is null)
                database.Execute("DELETE FROM records WHERE account = @1 AND kind = @2", account, kind);
            else
                database.Execute(
                    "INSERT INTO records (account, kind, value) VALUES (@1, @2, @3) ON CONFLICT (account, kind) DO UPDATE SET value = @3",
                    account,
                    kind,
                    text
                );
            record.Stored = text;
            if (node is not null && IsClaimed(kind))
                (changed ??= [])[kind] = node.DeepClone();
        }
        if (changed is not null)
            claims[AnswerKeys.Records] = changed;
    }

    /// <summary>The client reads counters only at login, and server records never.</summary>
    static bool IsClaimed(string kind) =>
        kind is not nameof(UserDataType.MivvoStats) && Enum.TryParse<UserDataType>(kind, out var known) && !IsInternal(known);

    public static bool IsInternal(UserDataType kind) =>
        kind
            is UserDataType.None
                or UserDataType.ScrollRecords_Internal
                or UserDataType.BattleshipBoard_Internal
                or UserDataType._GuildResultsCache
                or UserDataType._SmashResultsCache
                or UserDataType._AllTimeRecordsCache
                or UserDataType._GuildRankResultsCache
                or UserDataType._SmashRivalsResultsCache
                or UserDataType._GuildId
                or UserDataType._RefreshMe_;

    sealed class Record
    {
        public string? Stored;
        JsonNode? node;
        Func<JsonNode>? write;
        JsonNode? asRead;

        /// <summary>The record as the class of its key, once somebody has asked for that.</summary>
        public object? Typed { get; private set; }

        /// <summary>A typed record that was only read keeps its stored form.</summary>
        public JsonNode? Node
        {
            get => write?.Invoke() is { } now && !JsonNode.DeepEquals(now, asRead) ? now : node;
            set => (node, Typed, write) = (value, null, null);
        }

        public void Hold(object typed, Func<JsonNode> toJson) => (Typed, write, asRead) = (typed, toJson, toJson());

        /// <summary>What is to be stored. A missing record that was only looked at stays missing: for some, being there is itself a switch.</summary>
        public JsonNode? Kept => Node is var now && Stored is null && now is JsonObject { Count: 0 } or JsonArray { Count: 0 } ? null : now;
    }
}
