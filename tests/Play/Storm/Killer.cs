using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace PlayTests.Storm;

/// <summary>Starts the game, kills it at a random moment, starts it again, and holds what the player finds against what they had.</summary>
/// <param name="feature">Whose samples make the player and lead the way.</param>
sealed class Killer(string folder, string feature, int seed)
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(120);

    readonly Random random = new(seed);

    /// <summary>What may be there at the next start: the last settled state and everything seen since.</summary>
    readonly Dictionary<string, List<string>> seen = [];

    /// <summary>Nothing was under way when the process died.</summary>
    bool isSettled;

    /// <summary>The process died before it could say what a saved call has brought, so there is nothing to compare with.</summary>
    bool isUntold;

    bool isFighting;
    readonly HashSet<string> toldCalls = [];

    /// <summary>Kills that left nothing to compare with.</summary>
    public int Uncompared { get; private set; }

    public List<string> Faults { get; } = [];

    /// <summary>By hand: "kills 500 1" shares the kills among the features, each with the player of its samples.</summary>
    public static int Run(int count, int seed)
    {
        var features = Samples.Features.ToArray();
        new Random(seed).Shuffle(features);
        var (done, uncompared, faults) = (0, 0, 0);
        foreach (var (index, samples) in features.Index())
        {
            var folder = Directory.CreateTempSubdirectory("killed-").FullName;
            var killer = new Killer(folder, samples.Feature, seed * features.Length + index);
            for (var round = 0; done < count * (index + 1) / features.Length; round++, done++)
            {
                killer.Round(round);
                foreach (var fault in killer.Faults)
                    Console.WriteLine($"{samples.Feature}, round {round}: {fault}");
                faults += killer.Faults.Count;
                killer.Faults.Clear();
            }
            Directory.Delete(folder, recursive: true);
            Console.WriteLine($"{done} kills, {uncompared += killer.Uncompared} not compared, {faults} faults");
        }
        return faults == 0 ? 0 : 1;
    }

    /// <summary>In every second round the backend runs on its own thread.</summary>
    public void Round(int round)
    {
        using var game = Process.Start(
            new ProcessStartInfo(
                Environment.ProcessPath!,
                [typeof(Victim).Assembly.Location, "victim", folder, feature, $"{random.Next()}", $"{round}", $"{round % 2 == 1}"]
            )
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        var errors = game.StandardError.ReadToEndAsync();
        var duringLogin = round > 0 && random.Next(4) == 0;
        var life = Task.Run(() => Listen(game));
        if (
            !duringLogin
            && WaitHandle.WaitAny([begun.WaitHandle, ((IAsyncResult)life).AsyncWaitHandle], patience) == WaitHandle.WaitTimeout
        )
            Faults.Add("it does not begin");
        Thread.Sleep(random.Next(10, duringLogin ? 1200 : 1500));
        if (game.HasExited)
            Faults.Add("it ended by itself: " + errors.Result);
        game.Kill();
        life.Wait();
        game.WaitForExit();
        begun.Reset();
        var settings = Path.Combine(folder, "settings.json");
        if (File.Exists(settings) && (string?)JsonNode.Parse(File.ReadAllText(settings))![Victim.SavedCalls] is { } calls)
            isUntold |= !toldCalls.Contains(calls);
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
                if (seen.Count > 0 && !isUntold)
                    Compare(first);
                Uncompared += isUntold ? 1 : 0;
                isUntold = isFighting = false;
                seen.Clear();
                foreach (var thing in first)
                    See(thing);
                begun.Set();
            }
            else if (line == Victim.Settled)
                Settle(isFirst);
            else if (line is Victim.Fighting or Victim.Fought)
                (isSettled, isFighting) = (false, line == Victim.Fighting);
            else if (line == Victim.Calling)
                isSettled = false;
            else if (line.Split(Victim.Saved) is ["", var calls, ""])
            {
                isSettled = false;
                toldCalls.Add(calls);
            }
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
        // What was paid for and not yet delivered comes with the login. The player has never seen it, and it may be anything.
        const string purchases = nameof(Rules.Enums.Currency.IAPs);
        if (!isSettled && Number(found.Single(static thing => thing.StartsWith(purchases + ':'))) == Number(seen[purchases][^1]) + 1)
        {
            Uncompared++;
            return;
        }
        foreach (var thing in found)
        {
            var name = thing[..thing.IndexOf(':')];
            if (!seen.TryGetValue(name, out var values))
            {
                if (isSettled)
                    Faults.Add($"new: {thing}");
            }
            else if (!isSettled && (Enum.IsDefined(typeof(Rules.Enums.UserDataType), name) || name == "Techno arena"))
                continue; // the client gets a record's text with the answer, which the backend may have sent without being heard
            else if (!isSettled && name == nameof(Rules.Enums.MivvoStats.CALL_ID) && Number(thing) == Number(values[^1]) + 1)
                continue; // a call that was saved ahead carries the next number, and the login has made it
            else if (!isSettled && name == "Fighters" && Number(thing) > Number(values[^1]))
                continue; // some prizes show their fighter only when the answer has named it
            else if (isFighting && !(Number(thing) < values.Min(Number)))
                continue; // the battle may have brought anything, but it must not have taken more than the player saw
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
