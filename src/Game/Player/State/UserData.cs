using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// On a static method that reads its feature's record: <c>[OnRecord(UserDataType.EventsData)] public static void LoadEventsData()</c>.
/// Called after the login when there is such a record, and again whenever the backend's copy has replaced the player's own.
/// </summary>
public sealed class OnRecordAttribute(UserDataType kind) : AnnouncementAttribute
{
    public UserDataType Kind { get; } = kind;
}

/// <summary>
/// The player's records: a mirror of the backend's. Features change it at once when the player acts, and send the call that makes
/// the real change themselves. Each feature adds the class of its own record in its own folder.
/// </summary>
public static partial class UserData
{
    static readonly Lazy<ILookup<UserDataType, Action>> readers = new(() =>
        Announced.Find<OnRecordAttribute, Action>().ToLookup(found => found.Mark.Kind, found => found.Call)
    );

    const int MostRetries = 3;

    /// <summary>Missing before the login and after a relaunch: then every read finds nothing and every write is dropped.</summary>
    static Dictionary<UserDataType, string>? records;

    /// <summary>The records of the login are complete and read.</summary>
    public static bool IsLoaded { get; private set; }

    /// <summary>The records that a login asks for.</summary>
    public static List<string> GetFetchKeys() =>
        [.. Enum.GetValues<UserDataType>().Where(static kind => IsFetched(kind)).Select(static kind => kind.ToString())];

    static bool IsFetched(UserDataType kind) =>
        kind switch
        {
            UserDataType.None
            or UserDataType.ArenaTeamData
            or UserDataType.ScrollRecords_Internal
            or UserDataType.BattleshipBoard_Internal
            or UserDataType._BestTeamRed
            or UserDataType._BestTeamGreen
            or UserDataType._BestTeamYellow
            or UserDataType._BestTeamBlue
            or UserDataType._BestTeamPurpleAndWhite
            or UserDataType._GuildResultsCache
            or UserDataType._SmashResultsCache
            or UserDataType._AllTimeRecordsCache
            or UserDataType._GuildRankResultsCache
            or UserDataType._SmashRivalsResultsCache
            or UserDataType._GuildId
            or UserDataType._RefreshMe_ => false,
            UserDataType._TEST_HERO_TIERS
            or UserDataType._TEST_WEAPON_TIERS
            or UserDataType._TEST_DRAGON_TIERS
            or UserDataType._TEST_HARDMINIONS_TIERS => MivvoHelper.IsDevEnviro,
            _ => true,
        };

    /// <summary>Takes the records that came with the login. Those of an earlier login stay until <see cref="Clear"/>.</summary>
    public static void RegisterUserData(JsonObject fetched)
    {
        if (records is not null)
        {
            Core.LogWarning("The player's records are there already.");
            return;
        }
        records = [];
        foreach (var (key, text) in fetched)
            if (Core.TryParseEnum(key, UserDataType.None, debug: true) is var kind and not UserDataType.None)
                records[kind] = text?.ToString() ?? "";
        // Counters and rolls come first, because others ask them. They live on in models of their own: a second copy would only grow old.
        foreach (var kind in (ReadOnlySpan<UserDataType>)[UserDataType.MivvoStats, UserDataType.MivvoRolls])
        {
            Read(kind);
            records.Remove(kind);
        }
    }

    /// <summary>Lets the features read their records, once the tables are there too.</summary>
    public static void UnpackUserData()
    {
        if (records is null)
            return;
        foreach (var kind in records.Keys.Order().ToArray())
            Read(kind);
        LoadDailyGrants();
        IsLoaded = true;
        CheckUserDataDisparity(PlayFabCalls.None);
    }

    /// <summary>Asks for some records anew, for what others may have changed: the log of the arena, its opponents.</summary>
    /// <param name="done">Only after a success; a failure has told the player already.</param>
    public static void FetchUserData(IReadOnlyCollection<UserDataType> kinds, Action? done = null, int retries = MostRetries) =>
        ServerLink.Send(
            Requests.GetUserData,
            new() { ["keys"] = new JsonArray([.. kinds.Select(static kind => JsonValue.Create(kind.ToString()))]) },
            answer =>
            {
                foreach (var (key, text) in answer["data"] as JsonObject ?? [])
                    if (Core.TryParseEnum(key, UserDataType.None, debug: true) is var kind and not UserDataType.None && records is not null)
                    {
                        records[kind] = text?.ToString() ?? "";
                        Read(kind);
                    }
                done?.Invoke();
            },
            error =>
            {
                if (retries > 0 && PlayFabController.IsClientCallRetryable(error) == true)
                    FetchUserData(kinds, done, retries - 1);
                else
                    GeneralManager.ShowError(error.ErrorMessage, false);
            }
        );

    static void Read(UserDataType kind)
    {
        if (!ContainsData(kind))
            return;
        foreach (var read in readers.Value[kind])
            try
            {
                read();
            }
            catch (Exception error)
            {
                Engine.Log.Error(error, kind);
            } // one damaged record must not keep the player out
    }

    [Reset]
    public static void Clear()
    {
        records = null;
        claims.Clear();
        (IsLoaded, LastLoginDay) = (false, 0);
    }

    /// <summary>A copy of the record as its class; a new one when it is missing. What is damaged in it is left out.</summary>
    public static T Read<T>(RecordKey<T> key)
        where T : class, new() => key.Read(Parse(key.Kind));

    /// <summary>Changes the player's copy of a record. The call that makes the real change is the caller's business.</summary>
    public static void Change<T>(RecordKey<T> key, Action<T> change)
        where T : class, new()
    {
        var record = Read(key);
        change(record);
        records?[key.Kind] = key.Write(record).ToJsonString();
    }

    /// <summary>The record as JSON; null when it is missing or damaged.</summary>
    static JsonNode? Parse(UserDataType kind)
    {
        if (records is null || !records.TryGetValue(kind, out var text) || text.Length == 0)
            return null;
        try
        {
            return JsonNode.Parse(text);
        }
        catch (System.Text.Json.JsonException)
        {
            Core.LogWarning("The record {0} is no JSON.", kind);
            return null;
        }
    }
}
