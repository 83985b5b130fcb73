using System.Diagnostics;
using System.Runtime.InteropServices;

namespace WindowTests;

/// <summary>A virtual screen with one window on it. It is small, because drawing in software costs by the pixel.</summary>
sealed class Screen : IDisposable
{
    const int Width = 400,
        Height = 730,
        TaskBar = 60,
        StageWidth = 750;

    readonly Process server;
    readonly string display,
        pixelFile;

    public Screen(string folder)
    {
        server = Process.Start(
            new ProcessStartInfo(
                "Xvfb",
                ["-displayfd", "1", "-nolisten", "tcp", "-noreset", "-fbdir", folder, "-screen", "0", $"{Width}x{Height}x24"]
            )
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        server.BeginErrorReadLine();
        display = ":" + (server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb ended at once."));
        pixelFile = Path.Combine(folder, "Xvfb_screen0");
        // What a desktop with a task bar at the bottom tells its windows.
        const nint cardinal = 6;
        var connection = XOpenDisplay(display);
        XChangeProperty(
            connection,
            XDefaultRootWindow(connection),
            XInternAtom(connection, "_NET_WORKAREA", 0),
            cardinal,
            32,
            0,
            [0, 0, Width, Height - TaskBar],
            4
        );
        XCloseDisplay(connection);
    }

    /// <summary>The whole window is on the screen, and none of it lies under the task bar.</summary>
    public bool ShowsTheWholeWindow()
    {
        var window = Window();
        return window["X"] >= 0
            && window["Y"] >= 0
            && window["X"] + window["WIDTH"] <= Width
            && window["Y"] + window["HEIGHT"] <= Height - TaskBar;
    }

    /// <summary>A program that will run on this screen.</summary>
    public ProcessStartInfo Command(string program, params string[] arguments) =>
        new(program, arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["DISPLAY"] = display },
        };

    string Xdotool(string arguments)
    {
        using var tool = Process.Start(Command("xdotool", arguments.Split(' ')))!;
        var output = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        Assert.True(tool.ExitCode == 0, $"xdotool {arguments}: {tool.StandardError.ReadToEnd()}");
        return output.Trim();
    }

    /// <summary>The window's number, place and size.</summary>
    Dictionary<string, long> Window() =>
        Xdotool("search --onlyvisible --name Lantern getwindowgeometry --shell")
            .Split('\n')
            .Select(line => line.Split('='))
            .ToDictionary(pair => pair[0], pair => long.Parse(pair[1]));

    /// <summary>Clicks at a place of the stage, whose origin is the middle of the window and whose y points up.</summary>
    public void Click(int x, int y)
    {
        var window = Window();
        var (width, height) = (window["WIDTH"], window["HEIGHT"]);
        Xdotool(
            $"mousemove --window {window["WINDOW"]} {width / 2 + x * width / StageWidth} {height / 2 - y * width / StageWidth} click 1"
        );
    }

    /// <summary>Presses the mouse in the lower half of the screen and moves it up, without letting go.</summary>
    public void Pull() =>
        Xdotool($"mousemove {Width / 2} {Height * 3 / 4} sleep 0.5 mousedown 1 sleep 0.5 mousemove {Width / 2} {Height / 4}");

    /// <summary>The server keeps its pixels at the end of a file, four bytes each.</summary>
    public int CountColours() =>
        MemoryMarshal.Cast<byte, int>(File.ReadAllBytes(pixelFile).AsSpan()[^(Width * Height * 4)..]).ToArray().Distinct().Count();

    /// <summary>Sends what a window manager sends for the close button. There is none here, and xdotool would need one.</summary>
    public void CloseWindow()
    {
        const int clientMessage = 33;
        var (window, connection) = ((nint)Window()["WINDOW"], XOpenDisplay(display));
        var message = new nint[24]; // an XClientMessageEvent: type, serial, sent, display, window, message type, format, data
        (message[0], message[4], message[6]) = (clientMessage, window, 32);
        (message[5], message[7]) = (XInternAtom(connection, "WM_PROTOCOLS", 0), XInternAtom(connection, "WM_DELETE_WINDOW", 0));
        XSendEvent(connection, window, 0, 0, message);
        XCloseDisplay(connection);
    }

    const string X11 = "libX11.so.6";

    [DllImport(X11)]
    static extern nint XOpenDisplay(string name);

    [DllImport(X11)]
    static extern nint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport(X11)]
    static extern nint XDefaultRootWindow(nint display);

    [DllImport(X11)]
    static extern int XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode, nint[] data, int count);

    [DllImport(X11)]
    static extern int XSendEvent(nint display, nint window, int propagate, nint mask, nint[] message);

    [DllImport(X11)]
    static extern int XCloseDisplay(nint display);

    public void Dispose()
    {
        // A killed server would leave its socket behind.
        using (var signal = Process.Start("sh", ["-c", $"kill {server.Id}"]))
            signal.WaitForExit();
        server.WaitForExit();
        server.Dispose();
    }
}
