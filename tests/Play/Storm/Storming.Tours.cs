using System.Text.Json.Nodes;
using Engine;
using Game;
using Rules;
using Script;

namespace PlayTests.Storm;

// Long storms in which the samples lead the monkey to every screen, once without any currency and once with plenty of each.
sealed partial class Storming
{
    /// <summary>Nothing is drawn, and longer frames make a long storm quicker.</summary>
    public const float LongFrame = 1 / 20f;

    /// <summary>Thanksgiving, Christmas and New Year lie in the eight weeks from here.</summary>
    static readonly DateTime November = new(2026, 11, 11, 9, 0, 0);

    static readonly string[] Veteran = ["roster 60", "give XpLevel 60, Progress_Campaign 700", "stalls 3 1 5", "friends 7"];

    static readonly string[] Walking =
    [
        "open",
        "event",
        "smashcity",
        "tap",
        "scroll",
        "key",
        "type",
        "wait",
        "until",
        "listen",
        "expect",
        "card",
        "aim",
        "fight",
    ];

    public static readonly string[] Onwards = ["yes", "fight", "skip", "continue", "claim", "collect", "confirm", "buy"];

    public static bool IsHome => World.IsInLobby && Prompt.Instance is null && AndroidBackButton.PopupCount == 0;

    /// <summary>By hand: "screens 30 1" plays for this many seconds from each sample; "screens 30 1 Bag Mail" from those of some features.</summary>
    public static int Tour(int seconds, int seed, string[] names) =>
        PoorAndRich(
            (wealth, report) =>
            {
                foreach (var feature in Samples.Named(names))
                {
                    var left = new Queue<Sample>(feature.All.OrderBy(static sample => sample.Mark.NewGame));
                    for (var isPaidFor = false; left.Count > 0; )
                    {
                        using var storm = new Storming(seed * 1000 + left.Count, feature.Given.Split(';'));
                        isPaidFor = !storm.Visit(left, wealth, seconds, isPaidFor);
                        report(feature.Feature, storm);
                    }
                }
            },
            mustReach: Samples.Named(names)
        );

    /// <summary>Goes on until the monkey has used up what a sample needs: that one stays in the queue for a new player.</summary>
    /// <param name="isPaidFor">The player has the money for the way to the first sample, and is poor only once there.</param>
    /// <returns>False when the player was too poor for the first sample.</returns>
    bool Visit(Queue<Sample> left, int wealth, int seconds, bool isPaidFor)
    {
        host.Frame = LongFrame;
        for (var isFirst = true; left.TryPeek(out var sample); isFirst = isPaidFor = false)
        {
            if (!isFirst && sample.Mark.NewGame)
                break;
            if (!isPaidFor)
                Try($"wealth {wealth}");
            if (!Follows(host, sample.Steps) || !sample.IsShown)
            {
                if (!isPaidFor)
                    return !isFirst;
                Faults.Add($"{sample.Name} does not reach its screen.");
            }
            if (isPaidFor && wealth == 0)
                EmptyPockets();
            left.Dequeue();
            Play(seconds);
        }
        return true;
    }

    /// <summary>On both sides, without the restart that would close the screen. Shards and one of each currency stay: the open screen may have counted on them.</summary>
    void EmptyPockets()
    {
        Batch.FlushAll();
        host.RunUntil(static () => PlayFabController.QueueCount == 0);
        world.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player =>
            {
                foreach (var currency in GameCommands.Spendable.Where(static currency => !$"{currency}".Contains("Shards")))
                    if (Math.Min(Inventory.GetCurrency(currency), (int)player.Wallet.Total(currency)) - 1 is > 0 and var amount)
                    {
                        player.Charge(currency, amount);
                        Inventory.ChargeCurrency(currency, amount);
                        Inventory.LoadCurrencyClaims(new JsonObject { [CurrencyCodes.CodeOf(currency)] = player.Wallet[currency] });
                    }
                Inventory.LoadCurrencyClaims(new JsonObject { [CurrencyCodes.CodeOf(Enums.Currency.GoldMillions)] = 0 });
            }
        );
    }

    /// <summary>By hand: "weeks 8 1" plays on every day of this many weeks, and over many of their midnights; "weeks 8 1 rich" with one of the two players.</summary>
    public static int Weeks(int weeks, int seed, string[] only) =>
        PoorAndRich(
            (wealth, report) =>
            {
                var first = Begin ?? November;
                using var storm = new Storming(seed, Veteran, first);
                var ways = Samples
                    .Features.Select(static feature => feature.All.Where(OnlyWalks).ToList())
                    .Where(static all => all.Count > 0)
                    .ToList();
                for (var day = 0; day < weeks * 7; day++)
                {
                    storm.Day(first.AddDays(day), wealth, ways);
                    if (day % 7 == 6)
                        report($"week {day / 7 + 1}", storm);
                }
            },
            mustReach: [],
            only
        );

    void Day(DateTime morning, int wealth, List<List<Sample>> ways)
    {
        const int Visits = 5;
        host.Frame = LongFrame;
        WaitUntil(morning);
        Try("restart");
        GoHome(); // through the greetings of the day
        if (!UserData.Guild.HasGuild)
            Try("guild member");
        Try($"wealth {wealth}");
        for (var visit = 1; visit <= Visits; visit++)
        {
            WaitUntil(morning.AddHours(visit * 2));
            if (Statistics.XpLevel < 60) // the monkey has left or deleted its account
                Array.ForEach([.. Veteran, "guild member", $"wealth {wealth}"], Try);
            for (var tries = 0; tries < 8; tries++)
            {
                var feature = ways[random.Next(ways.Count)];
                if (Follows(host, feature[random.Next(feature.Count)].Script))
                    break;
                GoHome(); // not in this week
            }
            if (visit == Visits)
                WaitUntil(morning.Date.AddDays(1).AddSeconds(-random.Next(25)));
            Play(seconds: 40);
        }
    }

    void WaitUntil(DateTime time)
    {
        if (time > world.Clock.UtcNow)
            world.Clock.Advance(time - world.Clock.UtcNow);
    }

    void Play(int seconds)
    {
        monkey.Favourites = Onwards;
        monkey.TapScreen();
        monkey.Tap();
        for (var end = Time.RealNow + seconds; Time.RealNow < end; Listen())
            monkey.Act();
        GoHome();
        RestartAndCompare();
    }

    static int PoorAndRich(Action<int, Action<string, Storming>> play, IEnumerable<Samples> mustReach, params string[] only)
    {
        var faults = 0;
        foreach (var (name, wealth) in new[] { ("poor", 0), ("rich", 3000) })
        {
            if (only.Length > 0 && !only.Contains(name))
                continue;
            var (touched, taps) = (new HashSet<Type>(), new Dictionary<object, int>());
            play(
                wealth,
                (where, storm) =>
                {
                    foreach (var fault in storm.Faults)
                        Console.WriteLine($"{name}, {where}: {fault}");
                    faults += storm.Faults.Count;
                    storm.Faults.Clear();
                    touched.UnionWith(storm.monkey.Touched);
                    taps[storm.random] = storm.Taps;
                    Console.WriteLine($"{name}, {where}: {taps.Values.Sum()} taps and {faults} faults so far");
                }
            );
            var missed = ScreensOf(mustReach).Except(touched).Select(static screen => screen.Name).ToList();
            if (missed.Count > 0)
                Console.WriteLine($"{name}: never tapped in {string.Join(", ", missed)}");
            faults += missed.Count;
            var screens = ScreensOf(Samples.Features);
            Console.WriteLine(
                $"{name}: {taps.Values.Sum()} taps in {screens.Count(touched.Contains)} of {screens.Count} screens, {faults} faults"
            );
        }
        return faults == 0 ? 0 : 1;
    }

    static HashSet<Type> ScreensOf(IEnumerable<Samples> features) =>
        [.. features.SelectMany(static feature => feature.All).Select(static sample => sample.Screen).OfType<Type>()];

    /// <summary>The sample does nothing that a player could not do.</summary>
    static bool OnlyWalks(Sample sample) => sample.Script.Split(';', StringSplitOptions.TrimEntries).All(IsWalking);

    public static bool IsWalking(string line) => Walking.Contains(line.Split(' ')[0]);

    /// <summary>False where the script does not find what it expects: the monkey may have changed anything.</summary>
    public static bool Follows(HeadlessHost host, string script)
    {
        try
        {
            Player.Play(host, script.Split(';'));
            return true;
        }
        catch (ScriptException)
        {
            return false; // what the game throws under a tap is not among these: the host collects it
        }
    }
}
