using System.Diagnostics;
using System.Globalization;
using Engine;

namespace Bench;

static class StartBench
{
    /// <summary>Milliseconds from the start of the built program to its first picture; the best of three, since the disk may be cold.</summary>
    [Measure("first-picture")]
    static double FirstPicture() => Enumerable.Range(0, 3).Min(_ => Start("First picture after "));

    /// <summary>The number that the program says after these words.</summary>
    static double Start(string words)
    {
        using var screen = VirtualScreen.IsNeeded || VirtualScreen.IsUsed ? VirtualScreen.Start() : null;   // it ends with each window
        var program = Path.Combine(AppContext.BaseDirectory.Replace("Bench", "Desktop"), "Desktop.dll");
        using var process = Process.Start(new ProcessStartInfo("dotnet", program) { RedirectStandardOutput = true })!;
        try
        {
            while (process.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith(words, StringComparison.Ordinal)) return double.Parse(line[words.Length..].Split(' ')[0], CultureInfo.InvariantCulture);
            throw new InvalidOperationException($"{program} ended before it said '{words}'.");
        }
        finally { process.Kill(); process.WaitForExit(); }
    }
}
