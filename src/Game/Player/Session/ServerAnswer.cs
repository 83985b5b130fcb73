using System.Text.Json.Nodes;

namespace Game;

/// <summary>What a server function answered. Receivers get it; see <see cref="OnAnswerAttribute"/> and <see cref="OnAnswerKeyAttribute"/>.</summary>
public sealed class ServerAnswer(PlayFabController.CallData call, JsonObject? result)
{
    public PlayFabCalls Call => call.call;

    /// <summary>What was sent.</summary>
    public JsonObject Parameters => call.@params;

    /// <summary>Missing when the function answered no object.</summary>
    public JsonObject? Result => result;

    /// <summary>The key that is being received.</summary>
    public string Key { get; internal set; } = "";

    /// <summary>The keys of this answer are not received.</summary>
    public void Stop() => IsStopped = true;

    internal bool IsStopped { get; private set; }

    /// <summary>For a receiver whose keys are not always the same: it adds here those that it has read.</summary>
    public HashSet<string> Taken { get; } = [];
}

/// <summary>
/// On a static method that receives the answers of a server function, before their keys are received:
/// <c>[OnAnswer(PlayFabCalls.USER_FIND)] static void ReceiveFriend(ServerAnswer answer)</c>. Several calls: several marks.
/// </summary>
/// <param name="keys">The keys that the method reads itself. A key that no receiver takes is logged as an error.</param>
public sealed class OnAnswerAttribute(PlayFabCalls call, params string[] keys) : AnnouncementAttribute
{
    public PlayFabCalls Call { get; } = call;
    public string[] Keys { get; } = keys;
}

/// <summary>
/// On a static method that receives a key of any answer: <c>[OnAnswerKey("newMail")] static void Receive(JsonNode? value, ServerAnswer answer)</c>.
/// Keys come in the order in which they stand in the answer.
/// </summary>
public sealed class OnAnswerKeyAttribute(string key) : AnnouncementAttribute
{
    public string Key { get; } = key;

    /// <summary>The method takes every key that begins so.</summary>
    public bool IsStart { get; init; }
}
