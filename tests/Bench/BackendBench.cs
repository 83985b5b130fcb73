using System.Diagnostics;
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace Bench;

/// <summary>The backend as a player meets it who has played for a year: three hundred fighters, a full purse.</summary>
static class BackendBench
{
    const int Rounds = 700;

    /// <summary>Milliseconds below which 99 of 100 server functions are done.</summary>
    [Measure("calls-p99")]
    static double CallsP99()
    {
        using var player = new OldPlayer();
        var heroes = player.Heroes;
        player.Execute("SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(1) }); // the first call of a kind compiles it
        var times = new List<double>();
        for (var round = 0; round < Rounds; round++)
        {
            Measure("SETTINGS_SAVE", new() { ["settingsData"] = $$"""{"BattleSpeed":{{round}}}""" });
            Measure("HERO_LEVELUP", new() { ["id"] = heroes[round % heroes.Count], ["attempts"] = 1 });
            Measure("SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(1) });
            Measure("CASINO_LOOT", new() { ["attemptList"] = new JsonArray(10) });
            Measure("SAVE_TEAMS", new() { ["teamsData"] = new JsonObject { ["0"] = Team(round) }.ToJsonString() });
            Measure("QUESTS_ACTION", new() { ["name"] = "levelQuestCampaign" });
            Measure("COLLECT_ACTION", new() { ["name"] = "collectTickets" });
        }
        times.Sort();
        return times[times.Count * 99 / 100];

        void Measure(string function, JsonObject parameters)
        {
            var start = Stopwatch.GetTimestamp();
            player.Execute(function, parameters);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        JsonObject Team(int round)
        {
            var team = new JsonObject();
            for (var slot = 0; slot < 6; slot++)
                team[slot.ToString()] = heroes[(round + slot) % heroes.Count];
            return team;
        }
    }

    /// <summary>Milliseconds from an unopened database to everything that the lobby needs.</summary>
    [Measure("login")]
    static double Login()
    {
        using var player = new OldPlayer();
        player.Close();
        var start = Stopwatch.GetTimestamp();
        player.Open();
        player.Load();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    sealed class OldPlayer : IDisposable
    {
        readonly string folder = Directory.CreateTempSubdirectory("market-bench-").FullName;
        EmbeddedBackend backend = null!;
        string? ticket;
        string id = "";

        public OldPlayer()
        {
            Open();
            backend.Edit(
                id,
                player =>
                {
                    for (var i = 0; i < 300; i++)
                        player.GrantHero((HeroName)(i % 90), 0);
                    foreach (var currency in (Currency[])[Currency.GoldMillions, Currency.Ooze, Currency.Orbs, Currency.PokerChips])
                        player.Grant(currency, currency == Currency.GoldMillions ? 2000 : 1_000_000);
                }
            );
        }

        public List<string> Heroes
        {
            get
            {
                List<string> heroes = [];
                backend.Edit(id, player => heroes = [.. player.Heroes.Select(hero => hero.Id)]);
                return heroes;
            }
        }

        public void Open()
        {
            backend = new EmbeddedBackend(folder, ContentFolder(), GameClock.Real(), mode: BackendMode.Inline) { Delay = TimeSpan.Zero };
            var session = Ask(Requests.LoginDevice, new() { ["deviceId"] = "bench-device", ["create"] = true });
            (ticket, id) = ((string)session["ticket"]!, (string)session["playerId"]!);
            Execute("LOGIN_AUTH", []);
            Execute("LOGIN_CHECK", []);
        }

        public void Load() =>
            Ask(
                Requests.GetPlayerInfo,
                new() { ["dataKeys"] = new JsonArray([.. Enum.GetNames<UserDataType>().Select(name => (JsonNode)name)]) }
            );

        public void Execute(string function, JsonObject parameters) =>
            Ask(Requests.ExecuteFunction, new() { ["function"] = function, ["parameters"] = parameters });

        JsonNode Ask(string request, JsonObject data)
        {
            string? answer = null;
            backend.Send(
                new JsonObject
                {
                    ["request"] = request,
                    ["ticket"] = ticket,
                    ["data"] = data,
                }.ToJsonString(),
                text => answer = text
            );
            backend.Pump();
            var read = JsonNode.Parse(answer!)!;
            return read["error"] is null && read["data"]!["result"] is null or JsonObject
                ? read["data"]!
                : throw new InvalidOperationException(answer);
        }

        public void Close() => backend.Dispose();

        public void Dispose()
        {
            Close();
            Directory.Delete(folder, recursive: true);
        }
    }

    static string ContentFolder()
    {
        for (var folder = AppContext.BaseDirectory; ; folder = Path.GetDirectoryName(folder)!)
            if (Directory.Exists(Path.Combine(folder, "assets", "tables")))
                return Path.Combine(folder, "assets");
    }
}
