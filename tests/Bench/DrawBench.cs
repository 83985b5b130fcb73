/*
 * Compares the speed of the engine's renderer with that of a plain SpriteBatch on one fixed scene.
 * Run opens a DrawWindow, blocks until the window closes itself and then reads the two totals. The
 * window first draws untimed frames until no texture is waiting. Then Note copies the quads of the
 * last engine frame into a list, and from there each call of Draw times a row of engine frames
 * and, if asked, a row of bare ones. The scene hangs on the static Stage, which Initialize resets
 * before filling it.
 */
using System.Diagnostics;
using Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Vector2 = System.Numerics.Vector2;

namespace Bench;

/// <summary>Drawing alone: 600 sprites and 60 outlined labels on a full backdrop, 750 x 1334.</summary>
static class DrawBench
{
    const int Frames = 400;

    /// <summary>Frames a second, everything included, without waiting for a monitor.</summary>
    [Measure("fps-drawing")]
    static double FramesPerSecond() => 1000 * Frames / Run(bare: false).Engine;

    /// <summary>Time of a frame against the same quads in a bare SpriteBatch.</summary>
    [Measure("draw-ratio")]
    static double Ratio()
    {
        // By turns in one window, so that whatever else the machine does hits both alike.
        var (engine, bare) = Run(bare: true);
        // Both totals cover the same number of frames, so 1.25 would mean that the engine needs a
        // quarter more time than the bare batch.
        return engine / bare;
    }

    static (double Engine, double Bare) Run(bool bare)
    {
        // Before the window: without a screen it would draw into memory that is never shown, and not even wait for that.
        using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
        // Declared after the screen and so disposed before it: the window must be gone when its
        // screen closes.
        using var window = new DrawWindow(bare, Frames);
        window.Run();
        return (window.Engine, window.Bare);
    }
}

sealed class DrawWindow : Microsoft.Xna.Framework.Game
{
    const int Row = 20;

    readonly GraphicsDeviceManager graphics;
    readonly bool bare;
    readonly int frames;
    Renderer renderer = null!;
    SpriteBatch sprites = null!;
    readonly List<(Texture2D texture, Rectangle to, Rectangle from, Color colour)> quads = [];
    readonly Stopwatch clock = new();
    int frame;
    TimeSpan engine,
        plain;

    public DrawWindow(bool bare, int frames)
    {
        (this.bare, this.frames) = (bare, frames);
        // The manager has to exist before the game runs and creates its device. Neither the
        // monitor's sync, nor a fixed step, nor the sleep of a window without focus may hold back
        // a frame here.
        graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = 750,
            PreferredBackBufferHeight = 1334,
            PreferredDepthStencilFormat = DepthFormat.None,
            SynchronizeWithVerticalRetrace = false,
        };
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
    }

    /// <summary>Milliseconds of all measured frames.</summary>
    public double Engine => engine.TotalMilliseconds;
    public double Bare => plain.TotalMilliseconds;

    protected override void Initialize()
    {
        base.Initialize();
        renderer = new Renderer(GraphicsDevice);
        sprites = new SpriteBatch(GraphicsDevice);
        Stage.Reset();
        Stage.Root.Add(Scene());
    }

    static Node Scene()
    {
        var root = new Node("scene");
        root.Add(new Node("backdrop").With(new Sprite("Scenes", "BATTLE_CAMPAIGN_A1_sky")));
        var icons = Pictures
            .StartingWith("Interface", "")
            .ToArray()
            .Where(art => art.Size is { X: < 120, Y: < 120 } && art.Border == default)
            .ToArray();
        // Twenty to a row, 36 apart but 64 wide, so that neighbours overlap: icon 599 lands at
        // (342, 608). At least 40 pictures must pass the filter above, or the index runs out of
        // range.
        for (var i = 0; i < 600; i++)
            root.Add(
                new Node("icon") { Position = new Vector2(i % 20 * 36 - 342, i / 20 * 42 - 610) }.With(
                    new Sprite("Interface", icons[i % 40].Name) { Size = new(64, 64) }
                )
            );
        for (var i = 0; i < 60; i++)
            root.Add(
                new Node("text") { Position = new Vector2(i % 3 * 240 - 240, i / 3 * 62 - 590) }.With(
                    new Label($"Lantern {i}", 28)
                    {
                        Heavy = true,
                        Outline = 3.4f,
                        Shadow = new(0, -2),
                        ShadowColour = Colour.Hex(0x1D1033),
                        Overflow = Overflow.Grow,
                    }
                )
            );
        return root;
    }

    protected override void Draw(GameTime time)
    {
        // Timing waits for both: 120 frames drawn and no texture waiting. Otherwise the first rows
        // would include the loading.
        if (renderer.Textures.Waiting > 0 || frame < 120)
        {
            ShowEngine();
            GraphicsDevice.Present();
            frame++;
            return;
        }
        if (quads.Count == 0)
            Note();
        engine += Time(ShowEngine);
        if (bare)
            plain += Time(ShowBare);
        if ((frame += Row) >= 120 + frames)
            Exit();
    }

    /// <summary>For several frames in a row: while one is prepared, the one before is still being drawn, so that its cost falls on the next.</summary>
    TimeSpan Time(Action draw)
    {
        for (var i = 0; i <= Row; i++)
        {
            // With a Row of 20 the loop draws 21 frames and times 20. Pass 0 takes on what is left
            // over from the frames drawn before this call, which may be those of the other
            // renderer.
            if (i == 1)
                clock.Restart();
            GraphicsDevice.Clear(Color.Black);
            draw();
            GraphicsDevice.Present();
        }
        return clock.Elapsed;
    }

    void ShowEngine()
    {
        renderer.Textures.Upload();
        Stage.Step(1 / 60f, () => renderer.Draw(Stage.Root, null, new ScreenPlace(750, 1334)));
    }

    void ShowBare()
    {
        // Deferred keeps the order of the list, on which the blending of overlapping quads
        // depends.
        sprites.Begin(
            SpriteSortMode.Deferred,
            BlendState.AlphaBlend,
            SamplerState.LinearClamp,
            DepthStencilState.None,
            RasterizerState.CullNone
        );
        foreach (var (texture, to, from, colour) in quads)
            sprites.Draw(texture, to, from, colour);
        sprites.End();
    }

    /// <summary>Takes down what the engine drew.</summary>
    void Note()
    {
        foreach (var run in renderer.Batch.Runs)
            for (var quad = run.First; quad < run.First + run.Count; quad++)
            {
                // A quad has four vertices, and two opposite corners are enough for a rectangle:
                // quad 3 reads vertices 12 and 14. The first corner's colour stands for the whole
                // quad.
                var (first, last) = (renderer.Batch.Vertices[quad * 4], renderer.Batch.Vertices[quad * 4 + 2]);
                // Uv counts in fractions of the texture, while SpriteBatch wants its source
                // rectangle in texels.
                var size = new Vector2(run.Texture.Width, run.Texture.Height);
                quads.Add(
                    (
                        run.Texture.Device,
                        Area(first.Place, last.Place),
                        Area(first.Uv * size, last.Uv * size),
                        new Color(first.Colour.X, first.Colour.Y, first.Colour.Z, first.Colour.W)
                    )
                );
            }
        // Rounds the extent itself, not the difference of rounded edges: from 1.6 to 5.2 gives a
        // start of 2 and a length of 4, not 3.
        static Rectangle Area(Vector2 from, Vector2 to) =>
            new((int)MathF.Round(from.X), (int)MathF.Round(from.Y), (int)MathF.Round(to.X - from.X), (int)MathF.Round(to.Y - from.Y));
    }
}
