using System.Text.Json.Nodes;
using Rules;

namespace Script;

/// <summary>What lies between the game and its backend. Here a test cuts the line, or says itself what comes back.</summary>
public sealed class Wire : IBackendLink
{
    readonly List<Action> waiting = [];
    IBackendLink? backend;

    public void Connect(IBackendLink? to)
    {
        backend = to;
        waiting.Clear();
    }

    /// <summary>Every request fails, as if the backend were out of reach.</summary>
    public bool IsCut { get; set; }

    /// <summary>Answers in place of the backend's, by the name of the request or of the server function.</summary>
    public Dictionary<string, string> Answers { get; } = [];

    /// <summary>The requests and server functions that went out, in their order.</summary>
    public List<string> Sent { get; } = [];

    /// <summary>Told of each server function that the real backend refuses, or does only in part.</summary>
    public Action<string>? Refused { get; set; }

    public void Send(string request, Action<string> answer)
    {
        var asked = JsonNode.Parse(request)!;
        var name = (string?)asked["data"]?["function"] ?? (string)asked["request"]!;
        Sent.Add(name);
        if (IsCut)
            waiting.Add(() => answer("""{"error":{"code":1123,"message":"Nobody answers."}}"""));
        else if (Answers.TryGetValue(name, out var own))
            waiting.Add(() => answer(own));
        else
            backend?.Send(request, Watched);

        void Watched(string text)
        {
            switch (JsonNode.Parse(text)?["data"]?["result"])
            {
                case JsonValue refusal when refusal.ToString().StartsWith("MIVVO_ERROR", StringComparison.Ordinal):
                    Refused?.Invoke($"The backend refused {name}: {refusal.ToString()["MIVVO_ERROR".Length..]}");
                    break;
                case JsonObject result when (result["warning"] ?? result["REFRESH_ME"]) is { } complaint:
                    Refused?.Invoke($"The backend disagrees with {name}: {complaint}");
                    break;
            }
            answer(text);
        }
    }

    public void Pump()
    {
        var now = waiting.ToArray();
        waiting.Clear();
        foreach (var answer in now)
            answer();
        backend?.Pump();
    }
}
