using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace PlayTests.Storm;

/// <summary>Starts the game, kills it at a random moment, starts it again, and holds what the player finds against what he had.</summary>
sealed class Killer(string folder, int seed)
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(120);

    readonly Random random = new(seed);

    /// <summary>What may be there at the next start: the last settled state and everything seen since.</summary>
    readonly Dictionary<string, List<string>> seen = [];

    /// <summary>Nothing was under way when the process died.</summary>
    bool isSettled;

    public List<string> Faults { get; } = [];

    /// <summary>By hand: "kills 200 1" kills four players' games 50 times each.</summary>
    public static int Run(int count, int seed)
    {
        const int players = 4;
        var faults = new ConcurrentBag<string>();
        var done = 0;
        Parallel.For(
            0,
            players,
            player =>
            {
                var folder = Directory.CreateTempSubdirectory("killed-").FullName;
                var killer = new Killer(folder, seed * players + player);
                for (var round = 0; round * players + player < count; round++)
                {
                    killer.Round(round);
                    foreach (var fault in killer.Faults)
                    {
                        faults.Add(fault);
                        Console.WriteLine($"player {player}, round {round}: {fault}");
                    }
                    killer.Faults.Clear();
                    if (Interlocked.Increment(ref done) % 20 == 0)
                        Console.WriteLine($"{done} kills");
                }
                Directory.Delete(folder, recursive: true);
            }
        );
        Console.WriteLine($"{done} kills, {faults.Count} faults");
        return faults.IsEmpty ? 0 : 1;
    }

    /// <summary>In every second round the backend runs on its own thread.</summary>
    public void Round(int round)
    {
        using var game = Process.Start(
            new ProcessStartInfo(
                Environment.ProcessPath!,
                [typeof(Victim).Assembly.Location, "victim", folder, $"{random.Next()}", $"{round}", $"{round % 2 == 1}"]
            )
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        var errors = game.StandardError.ReadToEndAsync();
        var duringLogin = round > 0 && random.Next(4) == 0;
        var life = Task.Run(() => Listen(game));
        if (!duringLogin && !begun.Wait(patience))
            Faults.Add("it does not begin");
        Thread.Sleep(random.Next(10, duringLogin ? 2500 : 4000));
        if (game.HasExited)
            Faults.Add("it ended by itself: " + errors.Result);
        game.Kill();
        life.Wait();
        game.WaitForExit();
        begun.Reset();
    }

    readonly ManualResetEventSlim begun = new();

    void Listen(Process game)
    {
        var first = new List<string>();
        var isFirst = true;
        while (game.StandardOutput.ReadLine() is { } line)
            if (line == Victim.Begun)
            {
                isFirst = false;
                if (seen.Count > 0)
                    Compare(first);
                seen.Clear();
                foreach (var thing in first)
                    See(thing);
                begun.Set();
            }
            else if (line == Victim.Settled)
                Settle(isFirst);
            else if (line == Victim.Calling)
                isSettled = false;
            else if (!line.EndsWith('"'))
                break; // torn in the middle
            else if (JsonSerializer.Deserialize<string>(line)! is var thing && isFirst)
                first.Add(thing);
            else
                See(thing);
    }

    void Settle(bool isFirst)
    {
        if (isFirst)
            return;
        isSettled = true;
        foreach (var values in seen.Values)
            values.RemoveRange(0, values.Count - 1);
    }

    void See(string thing)
    {
        isSettled = false;
        var name = thing[..thing.IndexOf(':')];
        if (seen.TryGetValue(name, out var values))
            values.Add(thing);
        else
            seen[name] = [thing];
    }

    void Compare(List<string> found)
    {
        foreach (var thing in found)
        {
            var name = thing[..thing.IndexOf(':')];
            if (!seen.TryGetValue(name, out var values))
            {
                if (isSettled)
                    Faults.Add($"new: {thing}");
            }
            else if (!isSettled && Enum.IsDefined(typeof(Rules.Enums.UserDataType), name))
                continue; // the client gets a record's text with the answer, which the backend may have sent without being heard
            else if (!isSettled && name == nameof(Rules.Enums.MivvoStats.CALL_ID) && Number(thing) == Number(values[^1]) + 1)
                continue; // a call that was saved ahead carries the next number, and the login has made it
            else if (!values.Contains(thing) && !IsBetween(thing, values))
                Faults.Add($"{thing}, but it was {string.Join(" | ", values.TakeLast(4))}");
        }
        var there = found.Select(static thing => thing[..thing.IndexOf(':')]).ToHashSet();
        foreach (var (name, values) in seen)
            if (isSettled && !there.Contains(name) && values[^1] != name + Victim.GivenUp)
                Faults.Add($"gone: {values[^1]}");
    }

    static long? Number(string thing) => long.TryParse(thing[(thing.IndexOf(':') + 1)..], out var number) ? number : null;

    /// <summary>Several steps may lie between two looks, and the process may die between them.</summary>
    static bool IsBetween(string thing, List<string> values)
    {
        var numbers = values.Select(Number).OfType<long>().ToList();
        return numbers.Count > 0 && Number(thing) is { } number && number >= numbers.Min() && number <= numbers.Max();
    }
}
