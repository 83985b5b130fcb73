using System.Text.Json.Nodes;
using Game.Lobby;
using Game.Profiles;

namespace Game;

public static partial class UserData
{
    /// <summary>The player's friends. Requests and answers show at once and reach the backend in a batch.</summary>
    public static class Friends
    {
        const int FETCH_TOLERANCE_IN_MINS = 20;

        enum Act
        {
            Ask,
            Cancel,
            Accept,
            Deny,
        }

        public static readonly Signal<bool> Changed = new();

        static readonly Batch<(string Id, Act Act)> serverCalls = new(SubmitFriendAction) { Delay = 3, Limit = FriendRules.MostIdsInCall };

        /// <summary>Changes that the backend has not answered yet. A list that arrives meanwhile would undo them.</summary>
        static int unanswered;
        static DateTime? lastFetch;
        static FriendsData? data;

        public static FriendsData MyFriendsData => data ??= new();

        [Reset]
        static void Clear() => (data, lastFetch, unanswered) = (null, null, 0);

        [
            OnAnswer(PlayFabCalls.FRIENDS_ADD_REQUEST),
            OnAnswer(PlayFabCalls.FRIENDS_ACCEPT_FRIENDS),
            OnAnswer(PlayFabCalls.FRIENDS_REMOVE_FRIENDS)
        ]
        static void CountAnswer(ServerAnswer answer) => unanswered = Math.Max(0, unanswered - 1);

        [OnAnswerKey(FriendsCheckupCall.List)]
        static void LoadFriendsData(JsonNode? value, ServerAnswer answer)
        {
            lastFetch = CloudStats.MivvoNow;
            if (unanswered == 0 && !serverCalls.IsHeld)
            {
                var tagged = Profiles(value).ToLookup(static who => who.Tag);
                MyFriendsData.Friends = [.. tagged[FriendProfile.TagType.Friends]];
                MyFriendsData.Requests = [.. tagged[FriendProfile.TagType.FriendRequester]];
                MyFriendsData.MySentRequests = [.. tagged[FriendProfile.TagType.FriendRequestee]];
            }
            Changed.Raise(true);
        }

        [OnAnswerKey(FriendsCheckupCall.Suggestions)]
        static void LoadSuggestions(JsonNode? value, ServerAnswer answer) => MyFriendsData.AutoSearchFriends = [.. Profiles(value)];

        [OnAnswerKey(OpenFriendCrateCall.NextRoll)]
        static void LoadRoll(JsonNode? value, ServerAnswer answer) =>
            Statistics.SetValueLocally(MivvoStats.FriendCrateRoll, Core.TryParseInt(value));

        static IEnumerable<FriendProfile> Profiles(JsonNode? list) =>
            (list as JsonArray ?? []).Select(static json => new FriendProfile(json));

        [LobbyVisit]
        static void CheckUp(bool on)
        {
            if (!on && !PlayFabController.IsAnyQueued() && CloudStats.MivvoNow > lastFetch?.AddMinutes(FETCH_TOLERANCE_IN_MINS))
                PlayFabManager.FriendsCheckup();
        }

        /// <summary>Sending and accepting show the reason when they are refused.</summary>
        public static bool SendRequest(FriendProfile who)
        {
            if (!HasRoom(who))
                return false;
            if (MyFriendsData.IsRequestMaxed)
                return Refuse("friends_requests_maxed");
            MyFriendsData.MySentRequests.Add(who);
            return SubmitAction(who, Act.Ask);
        }

        public static bool CancelRequest(FriendProfile who) => Drop(MyFriendsData.MySentRequests, who) && SubmitAction(who, Act.Cancel);

        public static bool DenyRequest(FriendProfile who) => Drop(MyFriendsData.Requests, who) && SubmitAction(who, Act.Deny);

        public static bool AcceptRequest(FriendProfile who)
        {
            if (!HasRoom(who) || !Drop(MyFriendsData.Requests, who))
                return false;
            MyFriendsData.Friends.Add(who);
            return SubmitAction(who, Act.Accept);
        }

        public static void RemoveFriends(IReadOnlyCollection<string> ids)
        {
            MyFriendsData.Friends.RemoveAll(who => ids.Contains(who.PlayFabId));
            foreach (var chunk in ids.Chunk(FriendRules.MostIdsInCall))
            {
                unanswered++;
                PlayFabManager.RemoveFriends(chunk);
            }
            Changed.Raise(true);
        }

        static bool Drop(List<FriendProfile> list, FriendProfile who) => list.RemoveAll(other => other.PlayFabId == who.PlayFabId) > 0;

        static bool HasRoom(FriendProfile who) =>
            MyFriendsData.IsFriendsMaxed ? Refuse("friends_full_you") : !who.IsFriendsMaxed || Refuse("friends_full_user");

        static bool Refuse(string key)
        {
            Core.Refuse(LanguageManager.Get(key));
            return false;
        }

        /// <summary>Each action starts the wait anew. Asking and cancelling before the batch goes out undo each other.</summary>
        static bool SubmitAction(FriendProfile who, Act act)
        {
            var (id, actions) = (who.PlayFabId!, serverCalls.Items.ToList());
            if (act is not (Act.Ask or Act.Cancel) || !actions.Remove((id, act == Act.Ask ? Act.Cancel : Act.Ask)))
                actions.Add((id, act));
            serverCalls.Clear();
            actions.ForEach(static action => serverCalls.Add(action));
            Changed.Raise(true);
            return true;
        }

        public static void CheckForAction() => serverCalls.Flush();

        static void SubmitFriendAction(List<(string Id, Act Act)> actions)
        {
            var ids = actions.ToLookup(static action => action.Act, static action => action.Id);
            if (ids.Contains(Act.Accept) || ids.Contains(Act.Deny))
            {
                unanswered++;
                PlayFabManager.AcceptFriends(ids[Act.Accept], ids[Act.Deny]);
            }
            if (ids.Contains(Act.Ask) || ids.Contains(Act.Cancel))
            {
                unanswered++;
                PlayFabManager.SendFriendRequests(ids[Act.Ask], ids[Act.Cancel]);
            }
        }

        public sealed class FriendsData
        {
            public List<FriendProfile> Friends { get; internal set; } = [];
            public List<FriendProfile> Requests { get; internal set; } = [];
            public List<FriendProfile> MySentRequests { get; internal set; } = [];

            /// <summary>Null until a checkup has brought them.</summary>
            public List<FriendProfile>? AutoSearchFriends { get; internal set; }

            public bool IsFriendsMaxed => Friends.Count >= CloudStats.MaxFriends;
            public bool IsRequestMaxed => MySentRequests.Count >= FriendRules.MostSentRequests;
            public bool IsRequestNotifiable => Requests.Count > 0 && !IsFriendsMaxed;

            public bool IsFriend(FriendProfile who) => Holds(Friends, who);

            public bool IsRequestSent(FriendProfile who) => Holds(MySentRequests, who);

            public bool HasAsked(FriendProfile who) => Holds(Requests, who);

            static bool Holds(List<FriendProfile> list, FriendProfile who) => list.Exists(other => other.PlayFabId == who.PlayFabId);

            public IEnumerable<FriendProfile> SentAndAutosCombined =>
                MySentRequests
                    .Concat(AutoSearchFriends ?? [])
                    .Where(who => !IsFriend(who) && !HasAsked(who))
                    .DistinctBy(static who => who.PlayFabId);

            public List<string> InactiveFriends =>
                [.. Friends.Where(static who => who.DaysSinceLastLogin > 7).Select(static who => who.PlayFabId!)];
        }
    }
}
