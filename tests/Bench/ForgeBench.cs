using System.Diagnostics;

namespace Bench;

/// <summary>The build of all pictures and sounds, in a folder of its own.</summary>
static class ForgeBench
{
    /// <summary>Seconds from nothing.</summary>
    [Measure("forge-full")]
    static double FromNothing() => Builds(1);

    /// <summary>Seconds when nothing has changed.</summary>
    [Measure("forge-again")]
    static double NothingChanged() => Builds(2);

    /// <summary>How long the last of several builds took.</summary>
    static double Builds(int count)
    {
        var folder = Directory.CreateTempSubdirectory("market-").FullName;
        var program = Path.Combine(AppContext.BaseDirectory.Replace("Bench", "Forge"), "Forge.dll");
        var start = new ProcessStartInfo("dotnet", [program]) { RedirectStandardOutput = true };
        start.Environment["MARKET_ART"] = Path.Combine(folder, "art");
        start.Environment["XDG_DATA_HOME"] = folder; // nothing that another checkout has finished
        try
        {
            var seconds = 0.0;
            for (var build = 0; build < count; build++)
            {
                var clock = Stopwatch.StartNew();
                using var process = Process.Start(start)!;
                process.StandardOutput.ReadToEnd();
                process.WaitForExit();
                if (process.ExitCode != 0)
                    throw new InvalidOperationException("The art build failed.");
                seconds = clock.Elapsed.TotalSeconds;
            }
            return seconds;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
