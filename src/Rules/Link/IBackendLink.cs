using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Rules;

/// <summary>
/// The only connection between client and backend: requests and answers as JSON text.
///
/// A request is <c>{"request": NAME, "ticket": TEXT, "data": {…}}</c>; the names are in <see cref="Requests"/>.
/// An answer is <c>{"data": {…}}</c> or <c>{"error": {"code": 1005, "message": TEXT, "retryAfter": SECONDS}}</c>.
/// A notice in a login's answer says why the player does not find their earlier progress, and in which files it was kept. It comes with each
/// login until <see cref="Requests.ForgetNotice"/>.
/// <paramref name="answer"/> is called on the thread that calls <see cref="Pump"/>, never inside <see cref="Send"/>,
/// and in the order of the requests.
/// </summary>
public interface IBackendLink
{
    void Send(string request, Action<string> answer);

    /// <summary>Hands out the answers that are due. The client calls it once a frame.</summary>
    void Pump();
}

/// <summary>What can be asked of the backend. Only <see cref="ExecuteFunction"/> and the price of a new name change what the player owns.</summary>
public static class Requests
{
    public const string LoginDevice = "LoginDevice", // {deviceId, create} → {playerId, ticket, created, entityId, entityType, userName, displayName, email, notice?: {kind: "damaged", "newer", "restored" or "replaced", files: [..], copyFrom}}
        LoginEmail = "LoginEmail", // {email, password} → the same
        LoginUserName = "LoginUserName", // {userName, password} → the same
        ForgetNotice = "ForgetNotice", // the notice, which the player has read
        LinkDevice = "LinkDevice", // {deviceId, force}
        UnlinkDevice = "UnlinkDevice", // {deviceId}
        AddUserNamePassword = "AddUserNamePassword", // {userName, email, password}
        SetContactEmail = "SetContactEmail", // {email}
        RemoveContactEmail = "RemoveContactEmail",
        SetDisplayName = "SetDisplayName", // {displayName} → {displayName}
        SendRecoveryMail = "SendRecoveryMail", // {email}
        GetTitleData = "GetTitleData", // {keys: [..]} → {data: {key: text}}; no keys = all
        GetPlayerInfo = "GetPlayerInfo", // {dataKeys: [..]} → {userData: {key: text}, statistics: {name: int}, titleData: {key: text}, inventory: [{itemClass, itemId, instanceId, displayName, customData: {Level: text, ..}}], currencies: {code: int}}
        GetUserData = "GetUserData", // {playerId?, keys} → {data: {key: text}}
        FindUser = "FindUser", // {displayName} → {playerId, displayName}
        GetServerTime = "GetServerTime", // → {time: ISO 8601 UTC}
        ExecuteFunction = "ExecuteFunction"; // {function, parameters: {…}} → {result: {…} or TEXT, tooLarge?}

    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The text that <see cref="IBackendLink.Send"/> takes.</summary>
    /// <param name="request">One of these names.</param>
    public static string Write(string request, string? ticket, JsonObject? data) =>
        new JsonObject
        {
            ["request"] = request,
            ["ticket"] = ticket,
            ["data"] = data,
        }.ToJsonString(plain);
}
