using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

[Call(PlayFabCalls.FRIENDS_CHECKUP, Kind = CallKind.ReadOnly)]
public sealed record FriendsCheckupCall : ICall
{
    /// <summary>Friends and open requests as tagged profiles. Any answer may carry it.</summary>
    public const string List = "MyFriendsData";

    /// <summary>Today's suggested players.</summary>
    public const string Suggestions = "Searchees";
}

[Call(PlayFabCalls.FRIENDS_ADD_REQUEST)]
public sealed record FriendRequestsCall(
    [property: JsonPropertyName("Requests"), AsJsonText] string[] Requests,
    [property: JsonPropertyName("CancelRequests"), AsJsonText] string[] CancelRequests
) : ICall;

[Call(PlayFabCalls.FRIENDS_ACCEPT_FRIENDS)]
public sealed record AcceptFriendsCall(
    [property: JsonPropertyName("FriendAcceptList"), AsJsonText] string[] Accepted,
    [property: JsonPropertyName("FriendDenyList"), AsJsonText] string[] Denied
) : ICall;

[Call(PlayFabCalls.FRIENDS_REMOVE_FRIENDS)]
public sealed record RemoveFriendsCall([property: JsonPropertyName("Requests"), AsJsonText] string[] Ids) : ICall;

[Call(PlayFabCalls.FRIENDS_COLLECT)]
public sealed record CollectFriendsCall : ICall;

/// <param name="Collections">The crates opened before this one, so that a repeated call pays once.</param>
[Call(PlayFabCalls.FRIENDS_OPEN_CRATE)]
public sealed record OpenFriendCrateCall(
    [property: JsonPropertyName("CrateLevel")] int CrateLevel,
    [property: JsonPropertyName("Collections")] int Collections
) : ICall
{
    public const string NextRoll = "FriendCrateRoll";
}
