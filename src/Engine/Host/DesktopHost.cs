using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;

namespace Engine;

/// <summary>The window: shows the stage, steps it, and brings it the pointer and the keys.</summary>
public sealed class DesktopHost : Game
{
    /// <summary>A frame that took longer, such as one while the window was moved, counts as this long.</summary>
    const float LongestStep = 0.1f;

    readonly GraphicsDeviceManager graphics;
    readonly Action start;
    Renderer renderer = null!;
    DesktopInput input = null!;
    ScreenPlace screen;

    /// <param name="title">The window's title.</param>
    /// <param name="start">Fills the stage, once the window is there.</param>
    public DesktopHost(string title, Action start)
    {
        this.start = start;
        var desktop = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
        // Room for the title bar and the desktop's own bars.
        var height = Math.Min((int)Display.MinHeight, desktop.Height < Display.MinHeight + 90 ? desktop.Height - 90 : (int)Display.MinHeight);
        graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferHeight = height,
            PreferredBackBufferWidth = (int)MathF.Round(height * Display.Width / Display.MinHeight),
            PreferredDepthStencilFormat = DepthFormat.None,
            HardwareModeSwitch = false,
            SynchronizeWithVerticalRetrace = true,
        };
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        Window.Title = title;
        Window.AllowUserResizing = true;
    }

    protected override void Initialize()
    {
        base.Initialize();
        renderer = new Renderer(GraphicsDevice);
        input = new DesktopInput(Window);
        Resize();
        start();
    }

    void Resize()
    {
        var size = GraphicsDevice.PresentationParameters;
        Display.SetWindow(size.BackBufferWidth, size.BackBufferHeight);
        screen = new ScreenPlace(size.BackBufferWidth, size.BackBufferHeight);
    }

    protected override void Update(GameTime time)
    {
        var size = GraphicsDevice.PresentationParameters;
        if (size.BackBufferWidth != screen.WindowWidth || size.BackBufferHeight != screen.WindowHeight) Resize();
        input.Poll(screen, IsActive);
        if (Keys.WentDown(Key.F11) || Keys.Held(Key.Alt) && Keys.WentDown(Key.Enter)) graphics.ToggleFullScreen();
        BeforeFrame?.Invoke();
        Stage.Step(Math.Min((float)time.ElapsedGameTime.TotalSeconds, LongestStep), draw);
    }

    protected override void OnActivated(object sender, EventArgs args) => Stage.Focus(true);
    protected override void OnDeactivated(object sender, EventArgs args) => Stage.Focus(false);

    /// <summary>Closing the window does what leaving the game does anywhere: everything unsent still gets out.</summary>
    protected override void OnExiting(object sender, ExitingEventArgs args) => Stage.End(static () => Thread.Sleep(5));

    /// <summary>Runs before each frame and outlives a restart of the game, unlike everything on the stage.</summary>
    public Action? BeforeFrame { get; set; }

    /// <summary>Saves the next frame as a picture and calls back when it is written.</summary>
    public void Shoot(string file, Action? done = null) => shot = (file, done);
    (string file, Action? done)? shot;

    /// <summary>Pictures that are on their way from the disk.</summary>
    public int PicturesWaiting => renderer.Textures.Waiting;
    /// <summary>Pictures that were asked for and do not exist.</summary>
    public IReadOnlyCollection<string> PicturesMissing => renderer.Missing;

    Action draw => field ??= DrawStage;

    void DrawStage()
    {
        renderer.Textures.Upload();
        GraphicsDevice.Clear(Color.Black);
        renderer.Draw(Stage.Root, screen);
        if (shot is not { } wanted) return;
        shot = null;
        Save(wanted.file);
        wanted.done?.Invoke();
    }

    void Save(string file)
    {
        var (width, height) = (screen.WindowWidth, screen.WindowHeight);
        var pixels = new Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        for (var i = 0; i < pixels.Length; i++) pixels[i].A = 255;
        using var picture = new Texture2D(GraphicsDevice, width, height);
        picture.SetData(pixels);
        using var stream = File.Create(file);
        picture.SaveAsPng(stream, width, height);
    }
}
