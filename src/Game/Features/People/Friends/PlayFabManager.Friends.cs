/*
 * Wraps each friend action in a call object and sends it to the backend, without changing local
 * state here.
 */
using Game.Friends;

namespace Game;

public static partial class PlayFabManager
{
    public static void FriendsCheckup() => Send(new FriendsCheckupCall());

    public static void FindUser(string playfabId) => Send(new FindUserCall(playfabId));

    /// <summary>
    /// The ids are copied into new collections, so the caller may clear or change its own
    /// afterwards without altering the call. Accepting and removing friends do the same.
    /// </summary>
    public static void SendFriendRequests(IEnumerable<string> requests, IEnumerable<string> cancelReqs) =>
        Send(new FriendRequestsCall([.. requests], [.. cancelReqs]));

    public static void AcceptFriends(IEnumerable<string> acceptList, IEnumerable<string> denyList) =>
        Send(new AcceptFriendsCall([.. acceptList], [.. denyList]));

    public static void RemoveFriends(IEnumerable<string> ids) => Send(new RemoveFriendsCall([.. ids]));

    public static void CollectFriendWeekly() => Send(new CollectFriendsCall());

    /// <summary>Opens the next crate, before it is counted.</summary>
    public static void OpenFriendCrate() => Send(new OpenFriendCrateCall(FriendCrate.CrateLevel, FriendCrate.CrateProgress));
}
