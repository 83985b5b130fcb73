using System.Diagnostics;

namespace Forge.Build;

/// <summary>Fonts and icon shapes come as packages. They are fetched when assets/package.json has changed.</summary>
static class Packages
{
    const string List = "assets/package.json";

    /// <summary>False: they could not be fetched, and the reason is on the console.</summary>
    public static bool Fetch()
    {
        var stamp = Repo.PathOf("assets/node_modules/.fetched");
        var wanted = Repo.Hash(List);
        if (File.Exists(stamp) && File.ReadAllText(stamp) == wanted) return true;

        Console.WriteLine("Fetching fonts and icon shapes.");
        var program = OperatingSystem.IsWindows() ? "npm.cmd" : "npm";
        var start = new ProcessStartInfo(program, "install --no-package-lock --no-audit --no-fund --ignore-scripts --loglevel=error")
        {
            WorkingDirectory = Repo.PathOf("assets"),
        };
        try
        {
            using var process = Process.Start(start)!;
            process.WaitForExit();
            if (process.ExitCode != 0)
            {
                Console.Error.WriteLine($"The packages of {List} could not be fetched: see npm's message above.");
                return false;
            }
        }
        catch (System.ComponentModel.Win32Exception)
        {
            Console.Error.WriteLine($"The packages of {List} are fetched with npm, which is not installed.");
            return false;
        }
        File.WriteAllText(stamp, wanted);
        return true;
    }
}
