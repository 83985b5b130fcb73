using System.Text.Json.Nodes;
using Backend;
using Rules;

namespace BackendTests;

/// <summary>A client of its own backend in a fresh folder, on a clock that stands still until a test moves it.</summary>
sealed class TestClient : IDisposable
{
    public static readonly string Content = FindContent();

    /// <param name="mode">OwnThread, as in the game: nobody else may read its open files then.</param>
    public TestClient(string? folder = null, Title title = Title.Production, BackendMode mode = BackendMode.Inline)
    {
        ownsFolder = folder is null;
        accountIds = new(ownsFolder ? 2 : 3);
        Folder = folder ?? Directory.CreateTempSubdirectory("market-").FullName;
        (this.title, this.mode) = (title, mode);
        Open();
    }

    readonly Title title;
    readonly BackendMode mode;
    readonly bool ownsFolder;
    readonly Random accountIds;
    EmbeddedBackend backend = null!;
    string? ticket;

    public string Folder { get; }
    public string Device { get; set; } = "device-one";
    public string PlayerId { get; private set; } = "";
    public GameClock Clock { get; } = GameClock.Manual(new DateTime(2026, 5, 4, 12, 0, 0));
    public List<string> Log { get; } = [];
    public IBackendLink Link => backend;

    public void Open(string? content = null)
    {
        backend = new(Folder, content ?? Content, Clock, title, mode, accountIds) { Log = Log.Add };
        if (mode == BackendMode.OwnThread)
            backend.Delay = default;
    }

    public void Close() => backend.Dispose();

    public string? FindDevice(params string[] own) => backend.FindDevice(own);

    /// <summary>Gives the player what a test needs.</summary>
    public void Edit(Action<Player> change) => backend.Edit(PlayerId, change);

    /// <summary>Brings the player as far as these features need.</summary>
    public TestClient Reach(params Unlock[] features)
    {
        Edit(player =>
        {
            foreach (var feature in features)
                while (!Unlocks.IsOpen(player, feature))
                    if (feature == Unlock.Temple)
                        player.GrantHero(Enums.HeroName.Smith, (int)Enums.RankType.GrandMaster4);
                    else
                        player.Statistics[
                            feature == Unlock.HardMode ? Enums.StatisticsType.Progress_Campaign : Enums.StatisticsType.XpLevel
                        ]++;
        });
        return this;
    }

    public TestClient WithLargeBag()
    {
        Edit(player => player.Records.Get(HeroSlotsRecord.Key).Slots = 100_000);
        return this;
    }

    /// <summary>The balance that the player is paid by.</summary>
    public TuningDB Tuning
    {
        get
        {
            var tuning = TuningDB.Empty;
            Edit(player => tuning = player.Tuning);
            return tuning;
        }
    }

    /// <summary>One request and its answer: the object under "data" or under "error".</summary>
    public JsonObject Ask(string request, JsonObject? data = null, string? withTicket = null)
    {
        var answer = AskRaw(Requests.Write(request, withTicket ?? ticket, data));
        return (answer["data"] ?? answer["error"])!.AsObject();
    }

    public JsonObject AskRaw(string text)
    {
        string? answer = null;
        backend.Send(text, received => answer = received);
        Clock.Advance(backend.Delay);
        SpinWait.SpinUntil(
            () =>
            {
                backend.Pump();
                return answer is not null;
            },
            TimeSpan.FromMinutes(1)
        );
        return JsonNode.Parse(answer!)!.AsObject();
    }

    /// <summary>A server function's result object; fails the test when it was refused.</summary>
    public JsonObject Call(string function, JsonObject? parameters = null) =>
        CallRaw(function, parameters) as JsonObject ?? throw new Xunit.Sdk.XunitException($"{function} was refused: {Log.LastOrDefault()}");

    public JsonObject Call(ICall call) => Call(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));

    /// <summary>Pays for a product and claims it. False: it is not on offer.</summary>
    public bool Buy(Enums.PurchaseType product, int index = 0, int[]? picks = null, int value = 0) =>
        (bool)Call(new OrderCall(Products.GetPurchaseId(product)!, index, picks, value))[OrderCall.Paid]!
        && (bool)Call(new ClaimPurchaseCall(Products.GetPurchaseId(product)!))[ClaimPurchaseCall.Result]!;

    public string Refused(ICall call) => Refused(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));

    public JsonNode? CallRaw(string function, JsonObject? parameters = null, string? withTicket = null) =>
        Ask(Requests.ExecuteFunction, new() { ["function"] = function, ["parameters"] = parameters?.DeepClone() }, withTicket) is var answer
        && answer.ContainsKey("result")
            ? answer["result"]!.DeepClone()
            : throw new Xunit.Sdk.XunitException($"{function}: {answer} {Log.LastOrDefault()}");

    public JsonObject Login()
    {
        var session = Ask(Requests.LoginDevice, new() { ["deviceId"] = Device, ["create"] = true });
        ticket = (string?)session["ticket"];
        PlayerId = (string)session["playerId"]!;
        return session;
    }

    /// <summary>The login as the client does it.</summary>
    public TestClient Enter()
    {
        Login();
        Call("LOGIN_AUTH", new() { ["build"] = 351 });
        Call("LOGIN_CHECK");
        return this;
    }

    /// <summary>Everything that a login hands over: what a player sees after a restart.</summary>
    public JsonObject Load() =>
        Ask(
            Requests.GetPlayerInfo,
            new() { ["dataKeys"] = new JsonArray([.. Enum.GetNames<Enums.UserDataType>().Select(name => (JsonNode)name)]) }
        );

    public int Balance(Enums.Currency currency) => (int)Load()["currencies"]![CurrencyCodes.CodeOf(currency)]!;

    public JsonNode Record(Enums.UserDataType kind) => JsonNode.Parse((string)Load()["userData"]![kind.ToString()]!)!;

    /// <summary>One owned hero's item, or nothing.</summary>
    public JsonNode? Hero(string id) => Load()["inventory"]!.AsArray().FirstOrDefault(item => (string)item!["instanceId"]! == id);

    public List<int> Rolls(Enums.MivvoRolls kind) =>
        [.. Record(Enums.UserDataType.MivvoRolls)[kind.ToString()]!.AsArray().Select(number => (int)number!)];

    /// <summary>Expects that a call is refused and changes nothing; gives the reason.</summary>
    public string Refused(string function, JsonObject? parameters = null)
    {
        var before = Load().ToJsonString();
        var reason =
            CallRaw(function, parameters) is JsonValue text && text.TryGetValue(out string? refusal) && refusal.StartsWith("MIVVO_ERROR")
                ? refusal
                : throw new Xunit.Sdk.XunitException($"{function} {parameters} was not refused.");
        Assert.Equal(before, Load().ToJsonString());
        return reason;
    }

    public void Restart()
    {
        Close();
        Open();
        Enter();
    }

    public void Dispose()
    {
        Close();
        if (ownsFolder)
            Directory.Delete(Folder, recursive: true);
    }

    static string FindContent()
    {
        for (var folder = AppContext.BaseDirectory; ; folder = Path.GetDirectoryName(folder)!)
            if (Directory.Exists(Path.Combine(folder, "assets", "tables")))
                return Path.Combine(folder, "assets");
    }
}
