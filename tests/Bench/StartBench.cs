using System.Diagnostics;
using System.Globalization;
using Engine;
using Game;
using Script;

namespace Bench;

static class StartBench
{
    /// <summary>Milliseconds from the start of the built program to its first picture; the best of three, since the disk may be cold.</summary>
    [Measure("first-picture")]
    static double FirstPicture() => BestStart("First picture after ");

    /// <summary>To a lobby that answers to taps, for a player who was here a moment ago.</summary>
    [Measure("start-to-lobby")]
    static double StartToLobby() => BestStart("Lobby after ");

    /// <summary>The same for a veteran in a guild who has been away for seven days.</summary>
    [Measure("start-after-week")]
    static double StartAfterWeek()
    {
        const string device = "benchdevice";
        var folder = Directory.CreateTempSubdirectory("market-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "device"), device);
            BackendBench.AgeByAWeek(folder, device);
            var save = Path.Combine(folder, "production.db");
            var weekOld = File.ReadAllBytes(save);
            Start("Lobby after ", folder); // the first start of an installation has a longer intro
            return Enumerable
                .Range(0, 3)
                .Min(_ =>
                {
                    foreach (var file in Directory.GetFiles(folder, "production*"))
                        File.Delete(file);
                    File.WriteAllBytes(save, weekOld);
                    return Start("Lobby after ", folder);
                });
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static double BestStart(string words)
    {
        var folder = Directory.CreateTempSubdirectory("market-").FullName;
        try
        {
            Start("Lobby after ", folder); // makes the account
            return Enumerable.Range(0, 3).Min(_ => Start(words, folder));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>The number that the program says after these words.</summary>
    static double Start(string words, string folder)
    {
        using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null; // it ends with each window
        var program = Path.Combine(AppContext.BaseDirectory.Replace("Bench", "Desktop"), "Desktop.dll");
        using var process = Process.Start(new ProcessStartInfo("dotnet", [program, "--data", folder]) { RedirectStandardOutput = true })!;
        try
        {
            while (process.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith(words, StringComparison.Ordinal))
                    return double.Parse(line[words.Length..].Split(' ')[0], CultureInfo.InvariantCulture);
            throw new InvalidOperationException($"{program} ended before it said '{words}'.");
        }
        finally
        {
            process.Kill();
            process.WaitForExit();
        }
    }

    /// <summary>Milliseconds from the wish to start anew to the lobby, on average of five.</summary>
    [Measure("relaunch")]
    static double Relaunch()
    {
        const int rounds = 5;
        using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
        World.InWindow = true;
        using var world = new World();
        var (round, clock, isThere) = (-1, new Stopwatch(), false);
        Log.Written += line => isThere |= line.StartsWith("Lobby after ", StringComparison.Ordinal);
        DesktopHost host = null!;
        host = new DesktopHost(
            "Bench",
            () =>
            {
                world.Start();
                host.BeforeFrame = () =>
                {
                    if (!isThere)
                        return;
                    isThere = false;
                    clock.Stop();
                    if (++round == rounds)
                    {
                        host.Exit();
                        return;
                    }
                    if (round == 0)
                        clock.Reset();
                    clock.Start();
                    GeneralManager.RelaunchGame();
                };
            }
        );
        host.Run();
        return clock.Elapsed.TotalMilliseconds / rounds;
    }
}
