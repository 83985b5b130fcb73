using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Engine;
using Game;
using Rules;
using Script;

namespace PlayTests.Storm;

public enum Moment
{
    BetweenFrames,

    /// <summary>A request has left the client and not yet reached the backend.</summary>
    BeforeBackend,

    /// <summary>The backend has stored it, and the client has not heard the answer.</summary>
    AfterBackend,
}

/// <summary>
/// One run of the game from a save, played by a monkey. The same save, time and seed give the same moments in any process.
/// Each request takes some frames to reach the backend, as it may when the backend has its own thread.
/// </summary>
sealed class Session : IBackendLink, IDisposable
{
    readonly Random random;
    readonly Queue<(int Frame, string Request, Action<string> Answer)> travelling = new();
    int frame;

    public Session(string folder, DateTime start, int seed)
    {
        random = new Random(seed);
        GameRandom.Seed(seed);
        Monkey = new Monkey(Host, random) { Favourites = Storming.Onwards };
        World = new World(folder, start);
        World.Start();
        World.Wire.Connect(this);
        Host.Stepped = () => Reach(Moment.BetweenFrames, "");
    }

    public HeadlessHost Host { get; } = new() { StopsAtFailures = false, Frame = Storming.LongFrame };
    public World World { get; }
    public Monkey Monkey { get; }

    /// <summary>Told of each moment, with the name of its request.</summary>
    public Action<Moment, string>? Reached { get; set; }

    /// <summary>The number of the present moment.</summary>
    public int Moments { get; private set; }

    /// <summary>Calls that the backend has stored, and calls whose answer the client has heard.</summary>
    public int Stored { get; private set; }
    public int Answered { get; private set; }

    public static bool IsLoggedIn => PlayFabLogin.IsLoggedIn && GeneralManager.IsGucci;

    /// <summary>Equal in two runs that took the same course.</summary>
    public string Fingerprint =>
        Convert.ToHexString(
            SHA256.HashData(
                Encoding.UTF8.GetBytes(string.Join('\n', [Monkey.Trail, .. World.Wire.Sent, .. IsLoggedIn ? Belongings.Now() : []]))
            )
        );

    /// <summary>Plays until the end of the frame in which the condition comes true.</summary>
    /// <param name="way">The script that leads from the lobby into a feature.</param>
    public void Play(string way, Func<bool> isOver)
    {
        var stepped = Host.Stepped;
        Host.Stepped += () =>
        {
            if (isOver())
                throw new OperationCanceledException();
        };
        try
        {
            Host.RunUntil(static () => World.IsInLobby, 90);
            for (var account = PlayFabLogin.PlayFabID; ; Monkey.Act())
                if (Storming.IsHome && PlayFabLogin.PlayFabID == account)
                    Storming.Follows(Host, way);
        }
        catch (OperationCanceledException)
        {
            Host.Stepped = stepped;
        }
    }

    /// <summary>The victim's process: plays up to a moment, prints its fingerprint, and is killed.</summary>
    /// <param name="microseconds">Above 0, the kill comes so much later from another thread, while the backend works on the request.</param>
    public static int Die(string folder, DateTime start, int seed, string way, int moment, int microseconds)
    {
        var session = new Session(folder, start, seed);
        var self = Process.GetCurrentProcess();
        session.Reached = (_, _) =>
        {
            if (session.Moments < moment)
                return;
            if (session.Moments > moment)
                Thread.Sleep(Timeout.Infinite); // the backend was quicker than the other thread
            Console.WriteLine(session.Fingerprint);
            if (microseconds == Killer.Closes)
            {
                session.Reached = null;
                session.World.Close();
                self.Kill();
            }
            var killing = new Thread(() =>
            {
                for (var since = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(since).TotalMicroseconds < microseconds; ) { }
                self.Kill();
            });
            killing.Start();
            if (microseconds == 0)
                Thread.Sleep(Timeout.Infinite);
        };
        session.Play(way, static () => false);
        return 1;
    }

    void Reach(Moment moment, string request)
    {
        Moments++;
        Reached?.Invoke(moment, request);
    }

    void IBackendLink.Send(string request, Action<string> answer) => travelling.Enqueue((frame + random.Next(1, 4), request, answer));

    void IBackendLink.Pump()
    {
        for (frame++; travelling.TryPeek(out var next) && next.Frame <= frame; )
        {
            var (_, request, answer) = travelling.Dequeue();
            var asked = JsonNode.Parse(request)!;
            var function = (string?)asked["data"]?["function"];
            var name = $"{function ?? (string?)asked["request"]} {asked["data"]?["parameters"]?["name"]}".Trim();
            var calls = function is null ? 0 : 1;
            Reach(Moment.BeforeBackend, name);
            World.Backend.Send(
                request,
                text =>
                {
                    Answered += calls;
                    answer(text);
                }
            );
            Stored += calls;
            Reach(Moment.AfterBackend, name);
        }
        World.Backend.Pump();
    }

    /// <summary>What the game has logged, refused or thrown.</summary>
    public IEnumerable<string> Faults =>
        [.. World.Faults.Take(), .. Host.Failures.Select(static failure => $"{failure.source}: {failure.error}").Distinct()];

    public void Dispose()
    {
        Reached = null;
        World.Dispose();
        Host.Dispose();
    }
}
