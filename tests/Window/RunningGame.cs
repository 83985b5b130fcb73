using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.RegularExpressions;

namespace WindowTests;

/// <summary>The desktop program in a process of its own, watched through its development log.</summary>
sealed class RunningGame : IDisposable
{
    /// <summary>Only a failing test waits this long, so it can be generous to a loaded machine.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly Screen screen;
    readonly Process process;
    readonly ConcurrentQueue<string> unread = [],
        all = [],
        errors = [];

    public RunningGame(Screen screen, string folder)
    {
        this.screen = screen;
        var start = screen.Command("dotnet", Program("Desktop", "release"), "--dev", "--data", Path.Combine(folder, "player"));
        (start.Environment["SDL_VIDEODRIVER"], start.Environment["ALSOFT_DRIVERS"]) = ("x11", "null");
        (start.Environment["LC_ALL"], start.Environment["LC_MESSAGES"], start.Environment["LANGUAGE"]) = ("", "", "");
        (start.Environment["LANG"], start.Environment["LP_NUM_THREADS"]) = ("de_DE.UTF-8", "1");
        process = Process.Start(start)!;
        process.OutputDataReceived += (_, line) => Keep(line.Data, unread);
        process.ErrorDataReceived += (_, line) => Keep(line.Data, errors);
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();

        void Keep(string? line, ConcurrentQueue<string> queue)
        {
            if (line is null)
                return;
            all.Enqueue(line);
            queue.Enqueue(line);
        }
    }

    /// <summary>A built program of this repository.</summary>
    public static string Program(string name, string? configuration = null)
    {
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        return Path.Combine(own.Parent!.Parent!.FullName, name, configuration ?? own.Name, name + ".dll");
    }

    public string Log => string.Join('\n', all.TakeLast(40));

    public static bool Eventually(Func<bool> condition, TimeSpan? limit = null)
    {
        for (var clock = Stopwatch.StartNew(); !condition(); Thread.Sleep(50))
            if (clock.Elapsed > (limit ?? patience))
                return false;
        return true;
    }

    public Match WaitFor(string pattern) =>
        TryWaitFor(pattern, patience) ?? throw new TimeoutException($"The game never logged '{pattern}'.\n{Log}");

    /// <summary>The next line of the log that matches.</summary>
    public Match? TryWaitFor(string pattern, TimeSpan limit)
    {
        var match = Match.Empty;
        return Eventually(Read, limit) ? match : null;

        bool Read()
        {
            Assert.False(process.HasExited, $"The game ended by itself.\n{Log}");
            while (!match.Success && unread.TryDequeue(out var line))
                match = Regex.Match(line, pattern);
            return match.Success;
        }
    }

    /// <summary>Closes the window. The program must end well, and must not have logged an error.</summary>
    public void Close()
    {
        screen.CloseWindow();
        Assert.True(process.WaitForExit(patience), $"The game does not end.\n{Log}");
        process.WaitForExit(); // for the last lines of the log
        Assert.True(process.ExitCode == 0 && errors.IsEmpty, $"Exit code {process.ExitCode}, errors:\n{string.Join('\n', errors)}");
    }

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }
}
