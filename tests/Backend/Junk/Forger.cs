using System.Reflection;
using System.Text.Json.Nodes;
using Backend;
using Backend.Host;
using Microsoft.Data.Sqlite;
using Rules;
using static Rules.Enums;

namespace BackendTests.Junk;

public enum Standing
{
    /// <summary>Has just logged in for the first time.</summary>
    New,

    /// <summary>Has come far, and spent everything.</summary>
    Penniless,
    Rich,
    NearOverflow,
}

/// <summary>
/// Sends forged calls, on a day of each kind of week. No function may throw, keep anything of a failed call, make a debt, touch another
/// player, or pay without a cost beyond what its <see cref="FreeGiftAttribute"/> or <see cref="EarnedRewardAttribute"/> allows.
/// </summary>
sealed class Forger : IDisposable
{
    /// <summary>More steps than the players here have earned of any reward.</summary>
    const int MostEarned = 100;

    /// <summary>A call without parameters cannot be varied, only repeated.</summary>
    const int Repeats = 6;

    /// <summary>A function that has been accepted on this many days without charging or paying, such as a board, never will.</summary>
    const int MostDays = 3;

    /// <summary>Four minigames and two guild events take turns.</summary>
    const int Weeks = 4;

    static readonly MethodInfo[] functions = [.. ServerFunctions.FindMarked<ServerFunctionAttribute>()];

    static readonly ILookup<Type, MethodInfo?> examples = typeof(Forger)
        .Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(method => method.IsDefined(typeof(JunkExampleAttribute)))
        .ToLookup(method => method.ReturnType, method => (MethodInfo?)method);

    /// <summary>A function is attacked once for each of its examples: a battle of one mode says nothing of the others.</summary>
    sealed record Target(MethodInfo Function, MethodInfo? Example)
    {
        public override string ToString() => Example is null ? Name(Function) : $"{Name(Function)} ({Name(Example)})";
    }

    static readonly Target[] targets =
    [
        .. from function in functions
        from example in examples[function.GetParameters()[1].ParameterType].DefaultIfEmpty()
        select new Target(function, example),
    ];

    readonly TestClient client = new();
    readonly int seed;
    readonly SqliteConnection watcher;
    readonly string bystander;
    readonly Dictionary<string, string> faults = [];
    readonly HashSet<Target> everAccepted = [];
    readonly HashSet<(Target Target, DateTime Day)> acceptedOn = [];
    readonly HashSet<Target> movedGoods = [];
    Random random = new(0);
    string ticket = "";
    int calls,
        accounts;

    public Forger(int seed)
    {
        this.seed = seed;
        ((EmbeddedBackend)client.Link).Delay = TimeSpan.Zero;
        Enter(Standing.Rich);
        bystander = client.PlayerId;
        watcher = new SqliteConnection($"Data Source={Path.Combine(client.Folder, "production.db")};Pooling=False");
        watcher.Open();
    }

    /// <summary>One example for each function and kind of fault.</summary>
    public IReadOnlyCollection<string> Faults => faults.Values;

    /// <summary>The examples whose function has never accepted a call: they no longer reach the main path.</summary>
    public IEnumerable<string> IdleExamples =>
        targets.Except(everAccepted).Where(target => target.Example is not null).Select(target => $"{target}");

    /// <summary>By hand: "junk 200000 1". Each round has a new save: boards get slow with thousands of accounts in one.</summary>
    public static int Run(int calls, int seed)
    {
        var standings = Enum.GetValues<Standing>();
        var (sent, faults, accepted) = (0, 0, new HashSet<Target>());
        for (var round = 0; sent < calls; round++)
        {
            using var forger = new Forger(seed * 1000 + round);
            var standing = standings[round % standings.Length];
            forger.AttackAll(standing, Math.Clamp(calls / 2000, 50, 600), walksWeeks: standing != Standing.New);
            foreach (var fault in forger.Faults)
                Console.WriteLine(fault);
            accepted.UnionWith(forger.everAccepted);
            Console.WriteLine($"{sent += forger.calls} calls to {functions.Length} functions, {faults += forger.Faults.Count} faults");
        }
        var refused = targets.Except(accepted).ToList();
        Console.WriteLine(
            refused.Count == 0 ? "Every function accepted a call." : $"Never accepted (see JunkExample): {string.Join(", ", refused)}"
        );
        return faults + refused.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// A function that has neither charged nor paid may have found its event off or the player without a guild. With a walk through the weeks
    /// it is tried again by a guild's member in each of the following weeks, at Christmas and on New Year's Day, until it does.
    /// </summary>
    public void AttackAll(Standing standing, int callsEach, bool walksWeeks)
    {
        AttackToday(standing, callsEach, isMember: false);
        if (!walksWeeks)
            return;
        var today = client.Clock.UtcNow;
        var christmas = new DateTime(today.Year, 12, 25, 12, 0, 0);
        foreach (var day in Enumerable.Range(1, Weeks).Select(week => today.AddDays(7 * week)).Concat([christmas, christmas.AddDays(7)]))
        {
            client.Clock.Advance(day - client.Clock.UtcNow);
            AttackToday(standing, callsEach / 4, isMember: true);
        }
    }

    void AttackToday(Standing standing, int callsEach, bool isMember)
    {
        var foreignHero = (string)Ask($"SELECT id FROM heroes WHERE account = '{bystander}'");
        var untouched = Bystander();
        foreach (
            var target in targets.Except(movedGoods).Where(target => acceptedOn.Count(one => one.Target == target) < MostDays).ToList()
        )
        {
            var function = target.Function;
            // Its own numbers for each function: a new one changes nothing of what the others are sent.
            random = new Random(Name(function).Aggregate(seed * 4 + (int)standing, (hash, letter) => hash * 31 + letter));
            Attack(target, standing, Enter(standing, foreignHero, isMember), callsEach);
            if (untouched != (untouched = Bystander()))
                Report(function, "changes another player", "");
        }
    }

    void Attack(Target target, Standing standing, Mutator mutator, int count)
    {
        var (function, prepare) = target;
        var type = function.GetParameters()[1].ParameterType;
        var call = Calls.Describe(type);
        var gifts = function.GetCustomAttribute<FreeGiftAttribute>()?.Times ?? 0;
        if (function.IsDefined(typeof(EarnedRewardAttribute)) && standing != Standing.New)
            gifts += MostEarned;
        if (standing != Standing.New)
            gifts += prepare?.GetCustomAttribute<JunkExampleAttribute>()!.Prepaid ?? 0;

        var accepted = new List<JsonObject>();
        JsonObject? example = null;
        if (standing != Standing.New && prepare is not null)
            client.Edit(player => example = prepare.Invoke(null, [player]) is ICall rightful ? Calls.Write(rightful) : null);
        if (example is not null)
            accepted.Add(example);
        if (type.GetConstructors()[0].GetParameters().Length == 0)
            count = Math.Min(count, Repeats);
        var goods = ReadGoods();
        var edges = new Queue<JsonObject>(mutator.Edges(type, example));
        JsonObject? paid = null;
        for (var i = 0; i < count || paid is not null; i++)
        {
            // What has paid is sent again until it stops paying.
            var parameters =
                paid
                ?? (
                    example is not null && i == count / 2 ? example
                    : edges.TryDequeue(out var edge) ? edge
                    : accepted.Count > 0 && random.Next(2) == 0 ? mutator.Vary(type, accepted[random.Next(accepted.Count)])
                    : mutator.Make(type)
                );
            paid = null;
            if (call.Action is not null)
                parameters["name"] = call.Action;
            var sent = parameters.ToJsonString().Replace(Mutator.BrokenUnicode, @"\ud800");
            void Fault(string what, string detail = "") =>
                Report(
                    function,
                    what,
                    $"{standing} player in week {GameCalendar.Week(client.Clock.UtcNow)}, {sent[..Math.Min(sent.Length, 300)]} {detail}"
                );

            var commits = Commits();
            var isAccepted = Send(call, sent);
            if (client.Log.Count > 0)
                Fault("throws", string.Join('\n', client.Log[0].Split('\n').Take(4)));
            client.Log.Clear();
            if (isAccepted)
            {
                accepted.Add(parameters);
                everAccepted.Add(target);
                acceptedOn.Add((target, client.Clock.UtcNow.Date));
            }
            if (commits == Commits())
                continue;
            if (!isAccepted)
                Fault("fails, and yet changes the save");

            var before = goods;
            goods = ReadGoods();
            if (goods.Any(good => good.Value != before[good.Key]))
                movedGoods.Add(target);
            if (goods.FirstOrDefault(good => good.Key is Currency && good.Value < 0).Key is { } owed)
                Fault($"makes a debt of {owed}");
            var gains = goods
                .Where(good => good.Value > before[good.Key])
                .Select(good => $"{good.Value - before[good.Key]} {good.Key}")
                .ToList();
            if (gains.Count == 0 || goods.Any(good => good.Value < before[good.Key]))
                continue;
            if (gifts-- > 0)
                paid = parameters;
            else
                Fault("pays without a cost or right (see FreeGift and EarnedReward)", "gains " + string.Join(", ", gains));
        }
    }

    bool Send(CallAttribute call, string parameters)
    {
        calls++;
        var answer = client.AskRaw(
            $$$"""{"request":"{{{Requests.ExecuteFunction}}}","ticket":"{{{ticket}}}","data":{"function":"{{{call.Function}}}","parameters":{{{parameters}}}}}"""
        );
        return answer["data"]?["result"] is JsonObject;
    }

    /// <summary>A new account for each function, so that no other has taken its gifts.</summary>
    Mutator Enter(Standing standing, string foreignHero = "", bool isMember = false)
    {
        client.Device = $"device-{++accounts:000000}";
        ticket = (string)client.Login()["ticket"]!;
        client.Call("LOGIN_AUTH");
        if (standing != Standing.New)
            client.Edit(player => Advance(player, standing));
        if (isMember)
            client.Edit(player => Guilds.Admit(player, player.Id, player.World.Guilds.ElementAt(accounts % 100), player.Now.AddDays(-21)));
        client.Call("LOGIN_CHECK");

        List<string> ids = [foreignHero, "dragon 0", "dragon 1", "dragon 2"];
        client.Edit(player => ids.AddRange(player.Heroes.Select(hero => hero.Id)));
        string[] keys = ["Open", "Collect", "OpenedAt", "loadouts", .. TechTreeRules.Tracks.Select(track => $"{track}")];
        return new Mutator(random, [.. ids], keys);
    }

    public static void Advance(Player player, Standing standing)
    {
        player.Statistics[StatisticsType.XpLevel] = 60;
        player.Statistics[StatisticsType.VipLevel] = 3;
        foreach (var statistic in Enum.GetValues<StatisticsType>().Where(statistic => $"{statistic}".StartsWith("Progress_")))
            player.Statistics[statistic] = 120;
        player.Statistics[StatisticsType.HardModeLevel] = 12;
        while (!Unlocks.IsOpen(player, Unlock.HardMode))
            player.Statistics[StatisticsType.Progress_Campaign] += 10;
        foreach (var counter in Enum.GetValues<MivvoStats>().Where(counter => $"{counter}".StartsWith("Count_")))
            player.Counters[counter] = 30;
        foreach (var hero in player.Content.Heroes.Where(hero => hero.IsElite).Take(3))
        {
            player.GrantHero(hero._name, player.StartingRank(hero._name));
            player.GrantHero(hero._name, PromotionRules.GetMaxRank(player.Tuning, hero)).Level = 100;
        }
        player.Records.Set(UserDataType.Teams, new JsonObject { ["0"] = new JsonObject { ["0"] = player.Heroes.Last().Id } });
        player.Records.Set(UserDataType.Stalls, JsonNode.Parse("""{"0":{"Stars":1},"1":{"Stars":3,"Level":2},"2":{"Stars":0}}""")!);
        for (var i = 0; i < 3; i++)
            player
                .Records.Get(ArtifactRecord.Key)
                .Add(
                    new()
                    {
                        Id = $"dragon {i}",
                        Index = 11,
                        Level = Math.Min(i, 1) * 5,
                    }
                );

        foreach (var currency in CurrencyCodes.All.Where(currency => currency != Currency.GoldMillions))
        {
            player.Wallet.Add(currency, -player.Wallet[currency]);
            if (standing != Standing.Penniless)
                player.Grant(currency, standing == Standing.Rich ? 500_000 : int.MaxValue - 5);
        }
    }

    Dictionary<object, long> ReadGoods()
    {
        Dictionary<object, long> goods = [];
        client.Edit(player => goods = Goods.Of(player));
        return goods;
    }

    /// <summary>Differs whenever anything was written to the file.</summary>
    long Commits() => (long)Ask("PRAGMA data_version");

    string Bystander() =>
        (string)Ask(
            $"""
            SELECT (SELECT group_concat(value) FROM records WHERE account = '{bystander}')
                || (SELECT group_concat(amount) FROM currencies WHERE account = '{bystander}')
                || (SELECT group_concat(concat(id, level, rank, ascension, boost)) FROM heroes WHERE account = '{bystander}')
            """
        );

    object Ask(string sql)
    {
        using var command = new SqliteCommand(sql, watcher);
        return command.ExecuteScalar()!;
    }

    static string Name(MethodInfo function) => $"{function.DeclaringType!.Name}.{function.Name}";

    void Report(MethodInfo function, string what, string example) =>
        faults.TryAdd(Name(function) + what, $"{Name(function)} {what}: {example}");

    public void Dispose()
    {
        watcher.Dispose();
        client.Dispose();
    }
}
