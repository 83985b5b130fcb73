/*
 * Measures how long the embedded backend takes for server functions, for a login and for a world
 * left alone for a week, and how large a year's save grows. The methods marked with Measure each
 * return one number. Apart from SaveYear, which uses the machine player, they work through
 * OldPlayer, which owns a backend on a data folder and turns its callbacks into plain calls. An
 * OldPlayer is open and logged in once constructed; after Close it needs Open before any other
 * request.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace Bench;

/// <summary>The backend as a player meets it who has played for a year: three hundred fighters, a full purse.</summary>
static class BackendBench
{
    /// <summary>
    /// CallsP99 looks up a different resident in each round, so the world must have at least this
    /// many.
    /// </summary>
    const int Rounds = 700;

    /// <summary>Milliseconds below which 99 of 100 server functions are done. Each function's median and 99th go to the error stream.</summary>
    [Measure("calls-p99")]
    static double CallsP99()
    {
        using var player = new OldPlayer();
        var heroes = player.Heroes;
        player.Execute("SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(1) }); // the first call of a kind compiles it
        List<string> others = [];
        List<string> guilds = [];
        // Done before any timing starts. The player joins a guild here so that the guild and chat
        // calls below are made by a member.
        player.Edit(me =>
        {
            (others, guilds) = ([.. me.World.Residents.Select(who => who.Id)], [.. me.World.Guilds.Select(guild => guild.Id)]);
            me.World.MoveToGuild(me.Id, guilds[0]);
        });
        var times = new List<(string Function, double Time)>();
        var lastChat = "";
        for (var round = 0; round < Rounds; round++)
        {
            // The value changes with the round, so no two saves are alike: round 3 sends
            // {"BattleSpeed":3}.
            Measure("SETTINGS_SAVE", new() { ["settingsData"] = $$"""{"BattleSpeed":{{round}}}""" });
            // Goes round the fighters owned at the start, so that the level-ups are spread and do
            // not pile up on one fighter.
            Measure("HERO_LEVELUP", new() { ["id"] = heroes[round % heroes.Count], ["attempts"] = 1 });
            Measure("SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(1) });
            Measure("CASINO_LOOT", new() { ["attemptList"] = new JsonArray(10) });
            Measure("SAVE_TEAMS", new() { ["teamsData"] = new JsonObject { ["0"] = Team(round) }.ToJsonString() });
            Measure("QUESTS_ACTION", new() { ["name"] = "levelQuestCampaign" });
            Measure("COLLECT_ACTION", new() { ["name"] = "collectTickets" });
            Measure("GUILD_FETCH_LEADERBOARD", new() { ["name"] = Leaderboards.NameOf(Leaderboards.All[round % Leaderboards.All.Count]) });
            Measure("USER_GET_PROFILE", new() { ["name"] = "full", ["userId"] = others[round] });
            Measure("GUILD_CHECK", []);
            Measure("GUILD_FETCH", Calls.Write(new FetchGuildCall(guilds[round % guilds.Count])));
            Measure("CHAT_FETCH", Calls.Write(new ChatCall(ChatCall.All, new(lastChat, lastChat, lastChat))));
            lastChat = player.Clock.UtcNow.ToString("O", System.Globalization.CultureInfo.InvariantCulture); // as the client does: only the first fetch brings the history
            Measure("FRIENDS_CHECKUP", []);
            Measure("PVP_ARENA_CHECKUP", []);
        }
        foreach (var function in times.GroupBy(call => call.Function, call => call.Time))
            Console.Error.WriteLine($"{Percentile(function, 50), 6:0.0} {Percentile(function, 99), 6:0.0} {function.Key}");
        // Taken over the calls of all functions together, 14 in each of 700 rounds. The result is
        // the value at index 9,702 of 9,800, so a rare slow function can hide in it and shows only
        // in the lines above.
        return Percentile(times.Select(call => call.Time), 99);

        static double Percentile(IEnumerable<double> values, int percent) => values.Order().ElementAt(values.Count() * percent / 100);

        // The time covers the whole round trip: writing the request, pumping until the answer is
        // there and parsing it. The label includes the name parameter, so each leaderboard and
        // each action gets a line of its own.
        void Measure(string function, JsonObject parameters)
        {
            var start = Stopwatch.GetTimestamp();
            player.Execute(function, parameters);
            times.Add(($"{function} {parameters["name"]}", Stopwatch.GetElapsedTime(start).TotalMilliseconds));
        }

        // The window moves on by one fighter a round and wraps at the end of the list, so
        // consecutive rounds save different teams.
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
        // The constructor has already opened the backend and logged in once. Closing it makes the
        // timed part start from the files again, with the code for opening already run.
        player.Close();
        var start = Stopwatch.GetTimestamp();
        player.Open();
        player.Load();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Milliseconds, after a week away and a new start, until every generated player's level, scores, team and guild are known.</summary>
    [Measure("world-week")]
    static double WorldWeek()
    {
        using var player = new OldPlayer();
        player.Close();
        // The clock belongs to the player and not to the backend, so the week is still in force
        // after reopening.
        player.Clock.Advance(TimeSpan.FromDays(7));
        player.Open();
        // Started after Open, so that the login is not part of the result.
        var start = Stopwatch.GetTimestamp();
        player.Edit(me =>
        {
            // The rankings and member lists are asked for only to have them worked out; their
            // results are dropped.
            foreach (var board in Leaderboards.All)
                me.World.Ranked(board);
            foreach (var guild in me.World.Guilds)
                me.World.MembersOf(guild.Id);
        });
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Megabytes of the data folder after the machine player's year in every feature. It takes some minutes.</summary>
    [Measure("save-year")]
    static double SaveYear()
    {
        // The luck is fixed so that runs can be compared with each other.
        using var player = new Balance.MachinePlayer(Battles.RandomBattles.Assets(), luck: 1);
        while (player.Days < 365)
            player.PlayDay();
        return player.SaveMegabytes();
    }

    /// <summary>Makes the only account of a data folder a veteran in a guild, who was last here a week ago.</summary>
    internal static void AgeByAWeek(string folder, string device)
    {
        // The shift is in place before the constructor logs in, so the login and the grants happen
        // a week ago. As the folder is passed in, it stays when the player is disposed of.
        using var player = new OldPlayer(folder, device, TimeSpan.FromDays(-7));
        player.Edit(me =>
        {
            me.Statistics[StatisticsType.Progress_Campaign] = 850;
            me.World.MoveToGuild(me.Id, me.World.Guilds.First().Id);
        });
    }

    /// <summary>
    /// Fills an account with the state of a long-time player on construction and offers blocking
    /// calls to its backend.
    /// </summary>
    sealed class OldPlayer : IDisposable
    {
        readonly string device;
        /// <summary>
        /// True only if the constructor made the folder itself; Dispose deletes no other.
        /// </summary>
        readonly bool ownsFolder;
        EmbeddedBackend backend = null!;
        /// <summary>
        /// Null until the first login, whose request goes out without one. Later requests carry the
        /// ticket of the latest login.
        /// </summary>
        string? ticket;
        string id = "";

        public string Folder { get; }
        public GameClock Clock { get; } = GameClock.Real();

        public OldPlayer(string? folder = null, string device = "benchdevice", TimeSpan shift = default)
        {
            (this.device, ownsFolder, Clock.Shift) = (device, folder is null, shift);
            Folder = folder ?? Directory.CreateTempSubdirectory("market-bench-").FullName;
            // Must come before Edit, because the login sets the id that Edit takes.
            Open();
            backend.Edit(
                id,
                player =>
                {
                    player.Records.Get(HeroSlotsRecord.Key).Slots = 2000;
                    player.Statistics[StatisticsType.XpLevel] = 90;
                    // The first 90 hero names in turn: 0 to 29 come four times and 30 to 89 three
                    // times, which makes 300.
                    for (var i = 0; i < 300; i++)
                        player.GrantHero((HeroName)(i % 90), 0);
                    foreach (var currency in (Currency[])[Currency.GoldMillions, Currency.Ooze, Currency.Orbs, Currency.PokerChips])
                        player.Grant(currency, currency == Currency.GoldMillions ? 2000 : 1_000_000);
                }
            );
        }

        /// <summary>
        /// Reads the ids anew on each access, so callers that need a fixed list keep the first
        /// result.
        /// </summary>
        public List<string> Heroes
        {
            get
            {
                List<string> heroes = [];
                backend.Edit(id, player => heroes = [.. player.Heroes.Select(hero => hero.Id)]);
                return heroes;
            }
        }

        public void Edit(Action<Backend.Player> change) => backend.Edit(id, change);

        public void Open()
        {
            // Folder and clock are reused, so a reopened backend finds the earlier data. The
            // previous backend must be closed first, as its reference is overwritten here.
            backend = new EmbeddedBackend(Folder, ContentFolder(), Clock) { Delay = TimeSpan.Zero };
            LogIn();
        }

        public void LogIn()
        {
            // Creates the account on a new folder and finds it again later by the same device. The
            // ticket is stored before the two functions below run, since Ask sends it along.
            var session = Ask(Requests.LoginDevice, new() { ["deviceId"] = device, ["create"] = true });
            (ticket, id) = ((string)session["ticket"]!, (string)session["playerId"]!);
            Execute("LOGIN_AUTH", []);
            Execute("LOGIN_CHECK", []);
        }

        /// <summary>
        /// Asks for all kinds of user data by name in a single request.
        /// </summary>
        public void Load() =>
            Ask(
                Requests.GetPlayerInfo,
                new() { ["dataKeys"] = new JsonArray([.. Enum.GetNames<UserDataType>().Select(name => (JsonNode)name)]) }
            );

        /// <summary>
        /// The parameters become a child of the request, and a JsonNode can have only one parent,
        /// so a call needs a fresh object.
        /// </summary>
        public JsonNode Execute(string function, JsonObject parameters) =>
            Ask(Requests.ExecuteFunction, new() { ["function"] = function, ["parameters"] = parameters })["result"]!;

        JsonNode Ask(string request, JsonObject data)
        {
            string? answer = null;
            backend.Send(Requests.Write(request, ticket, data), text => answer = text);
            // The answer comes through the callback, so this thread keeps pumping until it is set.
            // That makes the request a blocking call.
            while (answer is null)
                backend.Pump();
            var read = JsonNode.Parse(answer!)!;
            // Accepts an answer without an error whose result is missing, as at login, or an
            // object. A result of another kind, such as a string or an array, is thrown with the
            // full text, so failed calls do not end up among the timings.
            return read["error"] is null && read["data"]!["result"] is null or JsonObject
                ? read["data"]!
                : throw new InvalidOperationException(answer);
        }

        public void Close() => backend.Dispose();

        public void Dispose()
        {
            // The backend must let go of its files before the folder is deleted.
            Close();
            if (ownsFolder)
                Directory.Delete(Folder, recursive: true);
        }
    }

    static string ContentFolder()
    {
        // Climbs from the program's folder until a parent holds assets/tables. Above the root
        // GetDirectoryName returns null, and Path.Combine then throws, so the loop ends even if
        // nothing is found.
        for (var folder = AppContext.BaseDirectory; ; folder = Path.GetDirectoryName(folder)!)
            if (Directory.Exists(Path.Combine(folder, "assets", "tables")))
                return Path.Combine(folder, "assets");
    }
}
