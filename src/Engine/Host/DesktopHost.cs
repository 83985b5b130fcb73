using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>The window: shows the stage, steps it, and brings it the pointer and the keys.</summary>
public sealed partial class DesktopHost : Game
{
    /// <summary>A frame that took longer, such as one while the window was moved, counts as this long.</summary>
    const float LongestStep = 0.1f;

    /// <summary>What a window's frame takes at most: the title bar, and each of the other edges. Its true size is known too late.</summary>
    const int TitleBar = 40,
        Edge = 10;

    readonly GraphicsDeviceManager graphics;
    readonly Action start;
    readonly List<PosixSignalRegistration> signals = [];
    Renderer renderer = null!;
    DesktopInput input = null!;
    ScreenPlace screen;
    Rectangle windowed;
    volatile bool asked;
    bool quit;

    /// <param name="title">The window's title.</param>
    /// <param name="start">Fills the stage, once the window is there.</param>
    public DesktopHost(string title, Action start)
    {
        this.start = start;
        NativeHeap.ReturnLargeBlocks();
        Task.Run(static () => Pictures.Manifest);
        graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredDepthStencilFormat = DepthFormat.None,
            HardwareModeSwitch = false, // full screen is a window without a frame: switching is quick and other windows stay
            SynchronizeWithVerticalRetrace = true,
        };
        IsFixedTimeStep = false;
        MaxElapsedTime = TimeSpan.MaxValue; // tells how long a frame took, however long
        IsMouseVisible = true;
        Window.Title = title;
        Stage.Close = () => asked = true;
        Window.AllowUserResizing = true;
        Activated += (_, _) => Stage.Focus(true);
        Deactivated += (_, _) => Stage.Focus(false);
        // Closed from outside, the game still saves and sends what is due.
        foreach (var signal in (ReadOnlySpan<PosixSignal>)[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP])
            signals.Add(
                PosixSignalRegistration.Create(
                    signal,
                    context =>
                    {
                        context.Cancel = true;
                        asked = true;
                    }
                )
            );
    }

    /// <summary>Runs before each frame and outlives a restart of the game, unlike everything on the stage.</summary>
    public Action? BeforeFrame { get; set; }

    /// <summary>Seconds of each frame, whatever the clock says: for films, picture by picture.</summary>
    public float? FrameLength { get; set; }

    /// <summary>Frames run but are not drawn: for tools that hurry to a screen.</summary>
    public bool SkipsDrawing { get; set; }

    /// <summary>The window's icon, a picture of the game.</summary>
    public (string Atlas, string Name) Icon { get; init; } = ("", "");

    /// <summary>Makes what a window shows that is wider or higher than the game: a tree of its own, in units of the stage, without hooks.</summary>
    public Func<Node>? Surroundings { get; init; }
    Node? surroundings;

    protected override void Initialize()
    {
        base.Initialize();
        var place = Opening(Window.ClientBounds);
        SetWindow(place.Width, place.Height);
        Move(place.Location);
        renderer = new Renderer(GraphicsDevice);
        if (Pictures.Find(Icon.Atlas, Icon.Name) is { } icon)
            Sdl.SetIcon(Window.Handle, icon);
        input = new DesktopInput(Window);
        if (VirtualScreen.IsUsed)
            InactiveSleepTime = TimeSpan.Zero; // a window on a virtual screen never gets the focus
        ScreenX.MostPictures = Sdl.RefreshRate;
        (ScreenX.FullScreenAsked, ScreenX.PicturesChanged) = (SwitchFullScreen, Pace);
        Resize();
        if (Settings.GetInteger(ScreenX.FullScreenSetting) == 1)
            SwitchFullScreen();
        // Finding the loudspeakers takes longer than drawing the first picture.
        SoundSource.Await(Task.Run(SoundDevice.Open));
        start();
    }

    /// <summary>Where the content of a window can lie near a place of the desktop: on the screen with its frame, and under no bar.</summary>
    static Rectangle FreeArea(Rectangle near, out float scaling)
    {
        (var area, scaling) = Sdl.FreeArea(near);
        var (title, edge) = ((int)(TitleBar * scaling), (int)(Edge * scaling));
        return new Rectangle(area.X + edge, area.Y + title, area.Width - 2 * edge, area.Height - title - edge);
    }

    /// <summary>A window as large as the desktop allows, in the middle of what is free.</summary>
    static Rectangle Opening(Rectangle near)
    {
        var free = FreeArea(near, out var scaling);
        var size = Math.Min(scaling, Math.Min(free.Width / ScreenX.Width, free.Height / ScreenX.MinHeight));
        var (width, height) = ((int)MathF.Round(size * ScreenX.Width), (int)MathF.Round(size * ScreenX.MinHeight));
        return new Rectangle(free.Center.X - width / 2, free.Center.Y - height / 2, width, height);
    }

    /// <summary>The monitor of a window may have shrunk or gone: then it moves to where there is room, and opens anew if it is too large.</summary>
    static Rectangle Fit(Rectangle place)
    {
        if (Sdl.FreeArea(place).area.Contains(place))
            return place;
        var free = FreeArea(place, out _);
        if (place.Width > free.Width || place.Height > free.Height)
            return Opening(place);
        place.X = Math.Clamp(place.X, free.Left, free.Right - place.Width);
        place.Y = Math.Clamp(place.Y, free.Top, free.Bottom - place.Height);
        return place;
    }

    /// <summary>
    /// Where the window's content belongs. X11 learns some frames late how high the title bar is, and takes this for the place of the
    /// frame until then, so the window is moved once more.
    /// </summary>
    Point? landing;

    void Move(Point corner)
    {
        landing = corner;
        Window.Position = corner;
    }

    void Resize()
    {
        var size = GraphicsDevice.PresentationParameters;
        ScreenX.SetWindow(size.BackBufferWidth, size.BackBufferHeight);
        screen = new ScreenPlace(size.BackBufferWidth, size.BackBufferHeight);
        Pace();
    }

    /// <summary>Sets the frame rate: a slower one than the monitor's saves power. Every change of the window resets it.</summary>
    static void Pace()
    {
        if (ScreenX.MostPictures > 60)
            Sdl.ShowEvery(Math.Max(1, ScreenX.MostPictures / ScreenX.Pictures));
    }

    /// <summary>Tells the player in a box of the system's own why there is no window, and waits for their OK. False: it cannot be shown.</summary>
    public static bool ShowError(string title, string text) => !VirtualScreen.IsUsed && Sdl.ShowError(title, text);

    /// <summary>Gives the window another size, as if the player had pulled its edge.</summary>
    public void SetWindow(int width, int height)
    {
        (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (width, height);
        graphics.ApplyChanges();
    }

    public void SwitchFullScreen()
    {
        landing = null;
        if (graphics.IsFullScreen)
        {
            windowed = Fit(windowed);
            (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (windowed.Width, windowed.Height);
        }
        else
        {
            windowed = new Rectangle(Window.Position, new Point(screen.WindowWidth, screen.WindowHeight));
            var desktop = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
            (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (desktop.Width, desktop.Height);
        }
        ScreenX.IsFullScreen = graphics.IsFullScreen = !graphics.IsFullScreen;
        graphics.ApplyChanges();
        if (!graphics.IsFullScreen)
            Move(windowed.Location);
        Settings.SetInteger(ScreenX.FullScreenSetting, graphics.IsFullScreen ? 1 : 0);
    }

    protected override void Update(GameTime time)
    {
        if (asked)
        {
            Exit();
            return;
        }
        var size = GraphicsDevice.PresentationParameters;
        if (size.BackBufferWidth != screen.WindowWidth || size.BackBufferHeight != screen.WindowHeight)
            Resize();
        if (landing is { } corner && Sdl.HasFrame(Window.Handle))
            (Window.Position, landing) = (corner, null);
        input.Poll(screen, IsActive);
        SoundSource.RunDevice();
        if (Keys.WentDown(Key.F11) || Keys.Held(Key.Alt) && Keys.WentDown(Key.Enter))
            SwitchFullScreen();
        BeforeFrame?.Invoke();
        var before = System.Diagnostics.Stopwatch.GetTimestamp();
        var length = (float)time.ElapsedGameTime.TotalSeconds;
        if (FrameLength is null && length > LongestStep)
            Time.Skip(length - LongestStep);
        Stage.Step(FrameLength ?? Math.Min(length, LongestStep), draw ??= DrawStage);
        Work = System.Diagnostics.Stopwatch.GetElapsedTime(before);
    }

    /// <summary>What the last frame took of the main thread, without waiting for the monitor.</summary>
    public TimeSpan Work { get; private set; }

    Action? draw;

    void DrawStage()
    {
        renderer.Textures.Upload();
        if (SkipsDrawing || Sdl.IsMinimised(Window.Handle))
        {
            SuppressDraw();
            return;
        }
        GraphicsDevice.Clear(Color.Black);
        if (!screen.IsFilled)
            surroundings ??= Surroundings?.Invoke();
        if (!renderer.Draw(Stage.Root, surroundings, screen))
        {
            SuppressDraw();
            return;
        }
        if (Time.Frame == 1)
            Log.Write($"First picture after {Time.SinceStart} ms.");
        if (shot is not { } wanted)
            return;
        shot = null;
        Save(wanted.file);
        wanted.done?.Invoke();
    }

    /// <summary>However the window is closed, everything unsent still gets out.</summary>
    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        Leave();
        base.OnExiting(sender, args);
    }

    /// <summary>
    /// Ends the process at once, and the window with it. Call it when all is saved: the graphics driver and the sound library can hang
    /// or crash while they close.
    /// </summary>
    /// <returns>Never; it lets a Main end with it.</returns>
    public static int End(int exitCode)
    {
        if (OperatingSystem.IsWindows())
            TerminateProcess(ThisProcess, exitCode);
        else
            ExitNow(exitCode);
        return exitCode;
    }

    const nint ThisProcess = -1;

    [LibraryImport("kernel32")]
    private static partial int TerminateProcess(nint process, int exitCode);

    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void ExitNow(int exitCode);

    void Leave()
    {
        if (quit)
            return;
        quit = true;
        Stage.End(static () => Thread.Sleep(5));
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            Leave(); // after a failure the window never closed properly
            foreach (var signal in signals)
                signal.Dispose();
            SoundSource.CloseDevice();
            renderer?.Dispose();
        }
        base.Dispose(disposing);
    }

    // ---------- pictures of the window ----------

    (string file, Action? done)? shot;

    /// <summary>Saves the next frame as a picture and calls back when it is written.</summary>
    public void Shoot(string file, Action? done = null) => shot = (file, done);

    void Save(string file)
    {
        var (width, height) = (screen.WindowWidth, screen.WindowHeight);
        var pixels = new Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        for (var i = 0; i < pixels.Length; i++)
            pixels[i].A = 255;
        using var picture = new Texture2D(GraphicsDevice, width, height);
        picture.SetData(pixels);
        using var stream = File.Create(file);
        picture.SaveAsPng(stream, width, height);
        GraphicsDevice.Textures[0] = null; // reading the picture unbound the texture behind MonoGame's back
    }
}
