using Engine;
using Game;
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

    static readonly string[] Walking = ["open", "event", "smashcity", "tap", "scroll", "key", "type", "wait", "until", "listen", "expect"];

    static readonly string[] Onwards = ["yes", "fight", "skip", "continue", "claim", "collect", "confirm", "buy"];

    public static bool IsHome => World.IsInLobby && Prompt.Instance is null && AndroidBackButton.PopupCount == 0;

    /// <summary>By hand: "screens 30 1" plays for so many seconds from each sample; "screens 30 1 Bag Mail" from those of some features.</summary>
    public static int Tour(int seconds, int seed, string[] names) =>
        PoorAndRich(
            (wealth, report) =>
            {
                foreach (var feature in Samples.Features.Where(feature => names.Length == 0 || names.Contains(feature.Feature)))
                {
                    var left = new Queue<Sample>(feature.All.OrderBy(static sample => sample.Mark.NewGame));
                    while (left.Count > 0)
                    {
                        using var storm = new Storming(seed * 1000 + left.Count, feature.Given.Split(';'));
                        storm.Visit(left, wealth, seconds);
                        report(feature.Feature, storm);
                    }
                }
            }
        );

    /// <summary>Goes on until the monkey has used up what a sample needs: that one stays in the queue for a new player.</summary>
    void Visit(Queue<Sample> left, int wealth, int seconds)
    {
        host.Frame = LongFrame;
        for (var isFirst = true; left.TryPeek(out var sample); isFirst = false)
        {
            if (!isFirst && sample.Mark.NewGame)
                return;
            Try($"wealth {wealth}");
            var isThere = Follows(host, sample.Steps);
            if (!isThere && !isFirst)
                return;
            left.Dequeue();
            if (!isThere && wealth > 0)
                Console.WriteLine($"With {wealth} of each currency, {sample.Name} stops early.");
            Play(seconds);
        }
    }

    /// <summary>By hand: "weeks 8 1" plays on every day of so many weeks, and over many of their midnights.</summary>
    public static int Weeks(int weeks, int seed) =>
        PoorAndRich(
            (wealth, report) =>
            {
                using var storm = new Storming(seed, Veteran, November);
                var ways = Samples
                    .Features.Select(static feature => feature.All.Where(OnlyWalks).ToList())
                    .Where(static all => all.Count > 0)
                    .ToList();
                for (var day = 0; day < weeks * 7; day++)
                {
                    storm.Day(November.AddDays(day), wealth, ways);
                    if (day % 7 == 6)
                        report($"week {day / 7 + 1}", storm);
                }
            }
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
        monkey.Tap();
        for (var end = Time.RealNow + seconds; Time.RealNow < end; Listen())
            monkey.Act();
        GoHome();
        RestartAndCompare();
    }

    static int PoorAndRich(Action<int, Action<string, Storming>> play)
    {
        var faults = 0;
        foreach (var (name, wealth) in new[] { ("poor", 0), ("rich", 3000) })
        {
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
            var screens = Samples.Tour().Select(static stop => stop.Sample.Screen).OfType<Type>().ToHashSet();
            var missed = screens.Except(touched).Select(static screen => screen.Name).Order().ToList();
            Console.WriteLine(
                $"{name}: tapped in {screens.Count - missed.Count} of {screens.Count} screens. Never: {string.Join(", ", missed)}"
            );
        }
        return faults == 0 ? 0 : 1;
    }

    /// <summary>The sample does nothing that a player could not do.</summary>
    public static bool OnlyWalks(Sample sample) =>
        sample.Script.Split(';', StringSplitOptions.TrimEntries).All(static line => Walking.Contains(line.Split(' ')[0]));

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
