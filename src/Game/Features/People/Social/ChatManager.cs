using System.Text.Json.Nodes;
using Game.Lobby;
using Game.Profiles;
using Game.Tutorial;

namespace Game.Social;

/// <summary>The three rooms. The backend keeps the messages; this polls for them and merges the answers.</summary>
public static class ChatManager
{
    const int REFRESH_RATE = 180,
        MostKept = 200;

    /// <summary>Messages came or went, or were read.</summary>
    public static readonly Signal<bool> Changed = new();

    static Rooms? rooms;

    sealed class Rooms
    {
        public readonly List<ChatMessageData>[] Messages =
        [
            [],
            [],
            [],
        ];
        public readonly Dictionary<string, FriendProfile> Partners = [];
        public JsonNode? Guild;
        public DateTime? LastFetch;
    }

    static Rooms State => rooms ??= new();

    [Reset]
    static void Clear() => rooms = null;

    public static bool IsLoaded => State.LastFetch is not null;

    /// <summary>The name of the guild whose room is shown; null without one.</summary>
    public static string? GuildName => State.Guild?["Name"]?.ToString();

    /// <summary>Oldest first.</summary>
    public static List<ChatMessageData> Messages(ChatTab room) => State.Messages[(int)room].FindAll(static message => !message.IsFadedBoss);

    public static IEnumerable<ChatMessageData> Unread(ChatTab room) => Messages(room).Where(static message => !message.IsRead);

    /// <summary>What a badge says: unread messages, and in the inbox the conversations that have any.</summary>
    public static int CountNews(ChatTab room) =>
        room == ChatTab.Inbox ? Unread(room).DistinctBy(static message => message.PartnerId).Count() : Unread(room).Count();

    /// <summary>The latest conversation first.</summary>
    public static List<(FriendProfile Partner, List<ChatMessageData> Messages)> GetAllDMs() =>
        [
            .. from message in Messages(ChatTab.Inbox)
            group message by message.PartnerId! into talk
            where State.Partners.ContainsKey(talk.Key)
            orderby talk.Last().TimeStamp descending
            select (State.Partners[talk.Key], talk.ToList()),
        ];

    public static bool IsGuildmate(FriendProfile who) => UserData.MyGuildData is { } guild && who.GuildData?.GroupId == guild.GroupId;

    public static void MarkRead(IEnumerable<ChatMessageData> shown)
    {
        if (shown.LastOrDefault(static message => !message.IsRead) is { } newest)
            ChatStamps.SaveStamp(newest);
    }

    /// <summary>Asks for news now, for example after joining or leaving a guild.</summary>
    public static void Refresh() => PlayFabManager.FetchChatMessageAll();

    /// <summary>Fetches everything anew, as the backend filters by the player's setting.</summary>
    public static void Reload()
    {
        Array.ForEach(State.Messages, static list => list.Clear());
        Refresh();
    }

    /// <summary>Posts and shows it at once. False: nothing was sent.</summary>
    public static bool Post(ChatTab room, string typed, FriendProfile? partner = null)
    {
        var text = TypedEmoji.AsSticker(ChatRules.Clean(typed));
        if (text.Length == 0 || !PlayFabLogin.IsLoggedIn || room == ChatTab.Inbox && partner is null)
            return false;
        var id = GameRandom.Shared.GetHexString(6, lowercase: true);
        var target = room switch
        {
            ChatTab.Global => ChatCall.ToGlobal + UserProfile.DisplayName,
            ChatTab.Guild => ChatCall.ToGuild,
            _ => partner!.PlayFabId!,
        };
        if (partner is not null)
            State.Partners.TryAdd(target, partner);
        PlayFabManager.FetchChatMessage(text, target, id);
        State.Messages[(int)room].Add(ChatMessageData.GenerateLocalMsgData(room, text, id, partner?.PlayFabId));
        Changed.Raise(true);
        return true;
    }

    public static void DeleteConversation(string partnerId)
    {
        PlayFabManager.FetchChatMessage(null, ChatCall.All, null, [partnerId]);
        Forget(ChatTab.Inbox, message => message.PartnerId == partnerId);
    }

    public static void Mute(string playerId)
    {
        UserData.Settings.AddUserToMuteList(playerId);
        Forget(ChatTab.Global, message => message.PlayfabId == playerId);
    }

    static void Forget(ChatTab room, Predicate<ChatMessageData> which)
    {
        State.Messages[(int)room].RemoveAll(which);
        Changed.Raise(true);
    }

    /// <summary>The time of the newest message that has come from the backend; the earliest date without one.</summary>
    public static DateTime GetLatestMsgTime(ChatTab room) =>
        State.Messages[(int)room].FindLast(static message => !message.IsEcho)?.TimeStamp ?? DateTime.MinValue;

    /// <summary>Chat never delays the game's own calls, and leaves a player alone who is still being led.</summary>
    [LobbyVisit]
    static void OnLobby(bool on)
    {
        if (on && !TutorialManager.IsLeadingFirstSteps && !(CloudStats.MivvoNow < State.LastFetch?.AddSeconds(REFRESH_RATE)))
            UI_MainScreen.Instance?.StartRoutine(FetchWhenIdle());

        static IEnumerator FetchWhenIdle()
        {
            yield return MivvoHelper.MivvoWaitNull;
            if (PlayFabController.IsSafelyQueuedOut && StateManager.ScreenState == ScreenState.MainLobby)
                Refresh();
        }
    }

    [OnAnswer(
        PlayFabCalls.CHAT_FETCH,
        ChatCall.Global,
        ChatCall.Guild,
        ChatCall.Direct,
        ChatCall.Room,
        ChatCall.Partners,
        ChatCall.Refused
    )]
    static void OnChatLoadResults(ServerAnswer answer)
    {
        if (answer.Result is not { } result)
            return;
        State.LastFetch = CloudStats.MivvoNow;
        var hasMoved = State.Guild is not null && $"{State.Guild["GroupId"]}" != $"{result[ChatCall.Room]?["GroupId"]}";
        State.Guild = result[ChatCall.Room]?.DeepClone();
        foreach (var partner in (result[ChatCall.Partners] as JsonArray ?? []).Select(static json => new FriendProfile(json)))
            State.Partners[partner.PlayFabId!] = partner;

        Merge(ChatTab.Global, result[ChatCall.Global] as JsonArray ?? []);
        Merge(ChatTab.Guild, OfAllSenders(result[ChatCall.Guild]));
        Merge(ChatTab.Inbox, OfAllSenders(result[ChatCall.Direct]));
        var muted = UserData.Settings.GetMuteList();
        State.Messages[(int)ChatTab.Global].RemoveAll(message => muted.Contains(message.PlayfabId));
        // The answer holds only what is newer than the old guild's last message, so the room is fetched anew.
        if (hasMoved)
        {
            State.Messages[(int)ChatTab.Guild].Clear();
            Refresh();
        }
        if (result[ChatCall.Refused] is { } reason)
        {
            Array.ForEach(State.Messages, list => list.RemoveAll(message => message.IsEcho && message.Id == $"{answer.Parameters["id3"]}"));
            Core.Refuse(LanguageManager.Get($"{reason}"));
        }
        Changed.Raise(true);

        static IEnumerable<JsonNode?> OfAllSenders(JsonNode? room) =>
            (room as JsonObject ?? []).SelectMany(static sender => sender.Value as JsonArray ?? []);
    }

    /// <summary>A message that is known already, an echo too, is replaced.</summary>
    static void Merge(ChatTab room, IEnumerable<JsonNode?> fetched)
    {
        var news = fetched
            .OfType<JsonObject>()
            .Select(json => ChatMessageData.Read(json, room))
            .Where(static message => message.Message.Length > 0)
            .DistinctBy(Identity)
            .ToDictionary(Identity);
        var known = State.Messages[(int)room];
        var kept = known.ConvertAll(message => news.Remove(Identity(message), out var anew) ? anew : message);
        State.Messages[(int)room] = [.. kept.Concat(news.Values).OrderBy(static message => message.TimeStamp).TakeLast(MostKept)];

        static (string, string) Identity(ChatMessageData message) => (message.PlayfabId, message.Id);
    }
}
