using System.Text.Json.Nodes;

namespace Game;

/// <summary>The client's end of the link to the backend. Whoever starts the game connects it.</summary>
public static class ServerLink
{
    [SurvivesRelaunch("Set once by the host program")]
    static IBackendLink? link;

    [SurvivesRelaunch("Counts the relaunches")]
    static int session;

    public static void Connect(IBackendLink backend)
    {
        if (link is not null)
            Stage.FrameBegins -= link.Pump;
        link = backend;
        Stage.FrameBegins += backend.Pump;
    }

    /// <summary>One of <see cref="Requests"/>. The answer comes in a later frame, unless the game has relaunched meanwhile.</summary>
    public static void Send(string request, JsonObject data, Action<JsonObject> answered, Action<CallError> failed)
    {
        if (link is null)
            throw new InvalidOperationException($"Nobody has connected the game to a backend, so {request} reaches none.");
        var asked = session;
        link.Send(
            Requests.Write(request, UserProfile.SessionTicket, data),
            answer =>
            {
                if (asked != session)
                    return; // the answer is from before a relaunch
                try
                {
                    var (error, received) = Read(request, answer);
                    if (received is not null)
                        answered(received);
                    else
                        failed(error!);
                }
                catch (Exception fault)
                {
                    Log.Error(fault, request);
                }
            }
        );
    }

    static (CallError? Error, JsonObject? Data) Read(string request, string answer)
    {
        var read = Core.TryParseJson(answer);
        if (read?["data"] is JsonObject data)
            return (null, data);
        var error = read?["error"] as JsonObject;
        return (
            new CallError(request, 200, "OK", "Request failed", error?["message"]?.ToString() ?? "The answer cannot be read.")
            {
                Code = error is null ? 0 : Core.TryParseInt(error["code"]),
                RetryAfter = error?["retryAfter"] is { } seconds ? Core.TryParseInt(seconds) : null,
            },
            null
        );
    }

    /// <summary>Answers that are still on their way are dropped. The next login may go to the other backend.</summary>
    [Reset]
    static void Forget()
    {
        session++;
        if (MivvoEnvironment.Backends?.Invoke(MivvoEnvironment.IsForce_DEV) is { } chosen && chosen != link)
            Connect(chosen);
    }
}
