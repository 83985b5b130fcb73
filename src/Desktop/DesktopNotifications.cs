using System.ComponentModel;
using System.Diagnostics;

namespace Desktop;

/// <summary>Shows a notification with the system's own tool. The texts are passed as arguments or variables, never as part of a command.</summary>
static class DesktopNotifications
{
    /// <summary>False where the system has no such tool, or the tool fails, as on a desktop without a notification service.</summary>
    public static Task<bool> Show(string title, string text)
    {
        if (OperatingSystem.IsLinux())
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
        if (OperatingSystem.IsWindows())
            return Run(
                new ProcessStartInfo("powershell.exe", ["-NoProfile", "-NonInteractive", "-Command", WindowsBalloon])
                {
                    CreateNoWindow = true,
                    Environment = { ["LANTERN_TITLE"] = title, ["LANTERN_TEXT"] = text },
                }
            );
        return Task.FromResult(false);
    }

    /// <summary>Windows shows a tray icon's balloon as a notification. The icon must live as long as the balloon.</summary>
    const string WindowsBalloon =
        "$ErrorActionPreference = 'Stop'; Add-Type -AssemblyName System.Windows.Forms, System.Drawing; $icon = New-Object Windows.Forms.NotifyIcon; "
        + "$icon.Icon = [Drawing.SystemIcons]::Information; $icon.Visible = $true; "
        + "$icon.ShowBalloonTip(8000, $env:LANTERN_TITLE, $env:LANTERN_TEXT, 'None'); Start-Sleep 10; $icon.Dispose()";

    static Task<bool> Run(string tool, params string[] arguments) => Run(new ProcessStartInfo(tool, arguments));

    static async Task<bool> Run(ProcessStartInfo command)
    {
        try
        {
            using var process = Process.Start(command)!;
            await process.WaitForExitAsync();
            return process.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
