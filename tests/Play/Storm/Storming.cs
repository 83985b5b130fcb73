using Engine;
using Game;
using Script;
using static Rules.Enums;

namespace PlayTests.Storm;

/// <summary>Hours of senseless play through days, weeks and seasons: nothing may fail, stand still or pile up.</summary>
sealed class Storming : IDisposable
{
    readonly HeadlessHost host = new() { StopsAtFailures = false };
    readonly World world = new();
    readonly Monkey monkey;
    readonly Random random;
    readonly HashSet<string> known = [];
    int heard;

    public Storming(int seed)
    {
        random = new Random(seed);
        monkey = new Monkey(host, random);
        world.Start();
        Player.Play(
            host,
            "wait 8",
            "roster 25",
            "stalls 3 1 5",
            "give Orbs 400, SummonScrolls 300, Tickets 90, Gems 9000, Progress_Campaign 25, XpLevel 20"
        );
    }

    public List<string> Faults { get; } = [];
    public int Taps => monkey.Taps;

    /// <summary>By hand: "hours 24 1".</summary>
    public static int Run(int hours, int seed)
    {
        using var storm = new Storming(seed);
        for (var hour = 1; hour <= hours; hour++)
        {
            var told = storm.Faults.Count;
            storm.Hour();
            foreach (var fault in storm.Faults.Skip(told))
                Console.WriteLine(fault);
            Console.WriteLine(
                $"hour {hour}: {storm.Taps} taps on {storm.monkey.Kinds} things, {storm.Faults.Count} faults, {storm.world.Clock.UtcNow:d MMMM}, {GC.GetTotalMemory(true) / 1e6:0} MB, {Count(Stage.Root)} nodes in the lobby"
            );
        }
        return storm.Faults.Count == 0 ? 0 : 1;
    }

    /// <summary>An hour of play, then some days pass, over midnight on one of them.</summary>
    public void Hour(float minutes = 60)
    {
        for (var end = Time.RealNow + minutes * 60; Time.RealNow < end; )
        {
            for (var pause = Time.RealNow + 180; Time.RealNow < Math.Min(pause, end); Listen())
                monkey.Act();
            GoHome();
            if (random.Next(4) == 0)
            {
                Stage.Focus(false);
                world.Clock.Advance(TimeSpan.FromMinutes(random.Next(1, 400)));
                Stage.Focus(true);
            }
            if (
                random.Next(3) == 0
                && StateManager.ScreenState == ScreenState.MainLobby
                && PlayFabLogin.IsLoggedIn
                && !UserData.IsServerDayChanged
            )
                Try("fight Campaign");
        }
        world.Clock.Advance(TimeSpan.FromDays(random.Next(1, 12)));
        GoHome();
    }

    void Try(string line)
    {
        try
        {
            Player.Play(host, line);
        }
        catch (ScriptException error)
        {
            Faults.Add($"{error.Message}\n   after {monkey.Trail}");
        }
        Listen();
    }

    /// <summary>Whatever happened, a player who only goes back and says yes reaches the lobby.</summary>
    void GoHome()
    {
        for (var end = Time.RealNow + 300; Time.RealNow < end; host.Run(1))
        {
            if (World.IsInLobby && Prompt.Instance is null && AndroidBackButton.PopupCount == 0)
                return;
            var wayOut = Stage
                .Root.FindAll<Touch>()
                .Select(static touch => touch.Node)
                .Where(static node => Aim.Obstacle(node) is null)
                .ToList();
            if (wayOut.Find(static node => node.Name is "yes" or "skip" or "continue") is { } yes && random.Next(2) == 0)
                host.TapAt(Aim.Centre(yes));
            else if (random.Next(2) == 0)
                host.Press(Key.Escape);
            else if (wayOut.Count > 0)
                host.TapAt(Aim.Centre(wayOut[random.Next(wayOut.Count)]));
            Listen();
        }
        Faults.Add(
            $"Stuck in {StateManager.ScreenState}, login {PlayFabLogin.State}, calls {PlayFabController.QueueCount}, after {monkey.Trail}"
        );
        Player.Play(host, "restart");
    }

    void Listen()
    {
        for (; heard < host.Failures.Count; heard++)
        {
            var (error, source) = host.Failures[heard];
            var place = error.StackTrace?.Split('\n').FirstOrDefault() ?? "";
            if (known.Add(error.GetType() + place))
                Faults.Add($"{source}: {error}\n   after {monkey.Trail}");
        }
    }

    static int Count(Node node) => 1 + node.ChildrenNow().Sum(Count);

    public void Dispose()
    {
        world.Dispose();
        host.Dispose();
    }
}
