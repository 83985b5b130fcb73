using System.ComponentModel;
using System.Diagnostics;

namespace Desktop;

/// <summary>Shows a notification with the system's own tool. The texts are passed as arguments, never through a shell.</summary>
static class DesktopNotifications
{
    /// <summary>False where the system has no such tool.</summary>
    [Rules.StandIn("Windows: a system notification; the game shows its own toast there")]
    public static bool Show(string title, string text)
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is { Length: > 0 })
            return Run("notify-send", "--app-name", Game.GameStart.Title, "--", title, text);
        if (OperatingSystem.IsMacOS())
            return Run(
                "osascript",
                "-e",
                "on run a",
                "-e",
                "display notification (item 2 of a) with title (item 1 of a)",
                "-e",
                "end run",
                title,
                text
            );
        return false;
    }

    static bool Run(string tool, params string[] arguments)
    {
        try
        {
            using var process = Process.Start(tool, arguments);
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
