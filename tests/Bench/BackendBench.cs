using System.Diagnostics;
using System.Text.Json.Nodes;
using Backend;
using Rules;

namespace Bench;

static class BackendBench
{
    const int Calls = 5_000;

    /// <summary>Milliseconds below which 99 of 100 server functions are done, for a player with a full bag of fighters.</summary>
    [Measure("calls-p99")]
    static double CallsP99()
    {
        var folder = Directory.CreateTempSubdirectory("market-bench-").FullName;
        try
        {
            using var backend = new EmbeddedBackend(folder, ContentFolder(), GameClock.Real(), mode: BackendMode.Inline) { Delay = TimeSpan.Zero };
            var session = Ask(backend, Requests.LoginDevice, null, new() { ["deviceId"] = "bench-device", ["create"] = true })["data"]!;
            var ticket = (string)session["ticket"]!;
            Execute("LOGIN_AUTH", []);
            Execute("LOGIN_CHECK", []);
            backend.Edit((string)session["playerId"]!, player =>
            {
                for (var i = 0; i < 300; i++)
                    player.GrantHero((Enums.HeroName)(i % 90), 0);
            });
            var times = new List<double>();
            for (var i = 0; i < Calls; i++)
            {
                var start = Stopwatch.GetTimestamp();
                Execute("SETTINGS_SAVE", new() { ["settingsData"] = $$"""{"BattleSpeed":{{i}}}""" });
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            times.Sort();
            return times[Calls * 99 / 100];

            void Execute(string function, JsonObject parameters) =>
                Ask(backend, Requests.ExecuteFunction, ticket, new() { ["function"] = function, ["parameters"] = parameters });
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static JsonNode Ask(IBackendLink backend, string request, string? ticket, JsonObject data)
    {
        string? answer = null;
        backend.Send(new JsonObject { ["request"] = request, ["ticket"] = ticket, ["data"] = data }.ToJsonString(), text => answer = text);
        backend.Pump();
        var read = JsonNode.Parse(answer!)!;
        return read["error"] is null ? read : throw new InvalidOperationException(answer);
    }

    static string ContentFolder()
    {
        for (var folder = AppContext.BaseDirectory; ; folder = Path.GetDirectoryName(folder)!)
            if (Directory.Exists(Path.Combine(folder, "assets", "tables")))
                return Path.Combine(folder, "assets");
    }
}
