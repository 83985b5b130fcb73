using System.Text.Json.Nodes;

namespace Game;

// Every answer of the backend may bring records that its function changed. They wait until no call is on its way: before that
// they do not know what the player has done meanwhile.
public static partial class UserData
{
    static readonly Dictionary<UserDataType, string> claims = [];

    [OnAnswerKey(AnswerKeys.Records)]
    static void ReceiveClaims(JsonNode? value, ServerAnswer answer) => LoadUserDataClaims(value);

    /// <summary>Takes in the records of an answer. The newest of each kind waits for the next merge.</summary>
    public static void LoadUserDataClaims(JsonNode? brought)
    {
        if (brought is not JsonObject changed)
        {
            Core.LogWarning("Claimed records must come by name: {0}", brought);
            return;
        }
        foreach (var (key, value) in changed)
        {
            if (value is null)
                Core.LogWarning("The claimed record {0} is empty.", key);
            else if (Core.TryParseEnum(key, UserDataType.None, debug: true) is var kind and not UserDataType.None)
                claims[kind] = value is JsonValue ? value.ToString() : value.ToJsonString();
        }
    }

    /// <summary>Merges what waits, once the calls are all answered.</summary>
    /// <param name="call">The call that was answered last.</param>
    public static void CheckUserDataDisparity(PlayFabCalls call)
    {
        if (call == PlayFabCalls.LOGIN_CHECK || !IsLoaded || records is null || claims.Count == 0)
            return;
        var merged = claims.ToArray();
        claims.Clear();
        foreach (var (kind, text) in merged)
        {
            var isNew = !records.ContainsKey(kind);
            if (!isNew && !IsOverWriteable(kind))
                continue;
            records[kind] = text;
            Read(kind);
        }
    }

    /// <summary>
    /// Whether the backend's value replaces the player's own during play. Records that the client keeps current itself only take
    /// it while they are missing; differences there show at the next login.
    /// </summary>
    public static bool IsOverWriteable(UserDataType stat) =>
        stat switch
        {
            UserDataType.Achievements
            or UserDataType.CollectionData
            or UserDataType.DragonsData
            or UserDataType.Teams
            or UserDataType.Stalls
            or UserDataType.ZoneDrops
            or UserDataType.Materials
            or UserDataType.TimeStamps
            or UserDataType.TavernData_v2
            or UserDataType.SlotsData
            or UserDataType.MarketData
            or UserDataType.GuildAchievements
            or UserDataType.MailData
            or UserDataType.QuestsDaily
            or UserDataType.QuestsWeekly
            or UserDataType.WeaponsFormation_v2
            or UserDataType.RelicData
            or UserDataType.ScrollRecords
            or UserDataType.MivvoStats
            or UserDataType.TechnoArena
            or UserDataType.TechnoMatches
            or UserDataType.ScrollRecords_Internal
            or UserDataType.BattleshipBoard_Internal
            or UserDataType.PendantsData
            or UserDataType.CharmsData
            or UserDataType._ChatStamps => false,
            UserDataType.FriendsData => !IsQueued(
                PlayFabCalls.FRIENDS_COLLECT,
                PlayFabCalls.FRIENDS_ADD_REQUEST,
                PlayFabCalls.FRIENDS_ACCEPT_FRIENDS,
                PlayFabCalls.FRIENDS_REMOVE_FRIENDS,
                PlayFabCalls.FRIENDS_OPEN_CRATE
            ),
            UserDataType.DailyGrants => !IsQueued(PlayFabCalls.EVENTS_MONOPOLY_ACTION, PlayFabCalls.EVENTS_CAR_SMASH_ACTION),
            _ => true,
        };

    /// <summary>One of these calls is on its way.</summary>
    static bool IsQueued(params PlayFabCalls[] calls) => PlayFabController.IsAnyQueued(calls);
}
