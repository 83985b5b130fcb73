using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>An X server without a monitor, for machines that have none: build servers, tests.</summary>
public sealed partial class VirtualScreen : IDisposable
{
    readonly Process server;

    VirtualScreen(Process server) => this.server = server;

    public static bool IsNeeded =>
        OperatingSystem.IsLinux()
        && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))
        && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"));

    /// <summary>Whether this process runs on one that it started.</summary>
    public static bool IsUsed { get; private set; }

    /// <summary>Starts one and makes it this process's display. It ends with the last window on it.</summary>
    public static VirtualScreen Start(int width = 1280, int height = 1500)
    {
        Process server;
        try
        {
            server = Process.Start(
                // In a session of its own: Ctrl+C must reach the game alone, which saves and then ends the server.
                new ProcessStartInfo("setsid", $"Xvfb -displayfd 1 -terminate -nolisten tcp -screen 0 {width}x{height}x24")
                {
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            )!;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw Missing();
        }
        server.ErrorDataReceived += static (_, _) => { }; // its warnings about keyboards would only fill the pipe
        server.BeginErrorReadLine();
        var number = server.StandardOutput.ReadLine() ?? throw Missing();
        Set("DISPLAY", ":" + number);
        Set("SDL_VIDEODRIVER", "x11"); // it would ask for a Wayland desktop first, and complain
        IsUsed = true;
        return new VirtualScreen(server);
    }

    static InvalidOperationException Missing() =>
        new("There is no display, and Xvfb, which stands in for one, does not start. To install it: apt-get install xvfb util-linux");

    /// <summary>The window library reads the process's own environment, programs started from here get .NET's copy.</summary>
    static void Set(string name, string value)
    {
        SetVariable(name, value, 1);
        Environment.SetEnvironmentVariable(name, value);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    public void Dispose()
    {
        Set("DISPLAY", ""); // the next window needs a new one
        if (!server.HasExited)
            server.Kill();
        server.Dispose();
    }
}
