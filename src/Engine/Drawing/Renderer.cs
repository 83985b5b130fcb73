using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Engine;

/// <summary>Draws the stage: collects what shows, makes quads of it, and hands them over in one go.</summary>
sealed class Renderer : IDisposable
{
    static readonly VertexDeclaration layout = new(
        Vertex.Bytes,
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector4, VertexElementUsage.Color, 0),
        new VertexElement(24, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0)
    );

    /// <summary>Each frame writes behind the last one, which may still be drawn. A new buffer for each would be fresh memory, and that is slow.</summary>
    const int FramesInBuffer = 3;

    /// <summary>
    /// Where the processor draws, Mesa's llvmpipe fills upright rectangles much faster if it meets their two triangles together. It
    /// takes longer calls apart after 341 triangles, an odd number, and then knows no rectangle in all of the call.
    /// </summary>
    const int QuadsInCall = 170;

    readonly GraphicsDevice device;
    readonly BasicEffect effect;
    IndexBuffer indices = null!;
    DynamicVertexBuffer vertices = null!;
    int nextVertex;
    readonly DrawList stage = new(),
        around = new();
    readonly QuadBatch batch = new();
    readonly GlyphAtlas glyphs;
    readonly SpritePainter sprites;
    readonly LabelPainter labels;
    readonly Label missing = new("", 20) { Heavy = true, Overflow = Overflow.Shrink };

    public Renderer(GraphicsDevice device)
    {
        this.device = device;
        Textures = new Textures(device);
        glyphs = new GlyphAtlas(Textures);
        glyphs.Tidy();
        sprites = new SpritePainter(batch, Textures, glyphs);
        labels = new LabelPainter(batch, glyphs);
        effect = new BasicEffect(device) { TextureEnabled = true, VertexColorEnabled = true };
        MakeBuffers(4096);
    }

    /// <summary>All indices count from the first corner, so that the buffers stay as they are from call to call.</summary>
    void MakeBuffers(int quads)
    {
        indices?.Dispose();
        vertices?.Dispose();
        var corners = new int[quads * 6];
        for (int quad = 0, i = 0; quad < quads; quad++)
            foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
                corners[i++] = quad * 4 + corner;
        indices = new IndexBuffer(device, IndexElementSize.ThirtyTwoBits, corners.Length, BufferUsage.WriteOnly);
        indices.SetData(corners);
        vertices = new DynamicVertexBuffer(device, layout, quads * 4 * FramesInBuffer, BufferUsage.WriteOnly);
        nextVertex = 0;
    }

    public Textures Textures { get; }
    public QuadBatch Batch => batch;

    /// <summary>Names of pictures that were asked for and do not exist.</summary>
    public HashSet<string> Missing { get; } = [];

    /// <summary>
    /// How long the last image stays while a new one lacks pictures. A scene appears whole or not yet; after this time something is
    /// wrong with the disk, and the player should see the rest.
    /// </summary>
    static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(1.5);

    long? heldSince;

    /// <summary>False while pictures are missing: the last image should stay.</summary>
    public bool Draw(Node root, Node? surroundings, ScreenPlace screen)
    {
        glyphs.Tidy();
        waitsInHalf = false;
        batch.Clear(screen.WindowWidth, screen.WindowHeight);
        var game = screen.Clip;
        // All pictures come before the first quad is made, since one that comes may move another.
        stage.Collect(root, screen.ToPixels, game);
        var first = AskForPictures(stage, game);
        if (surroundings is not null)
        {
            var window = new Clip(0, 0, screen.WindowWidth, screen.WindowHeight);
            around.Collect(surroundings, screen.ToPixels, window);
            AskForPictures(around, window);
        }
        if (Textures.AwaitMissed())
            heldSince = null;
        else if (Stopwatch.GetElapsedTime(heldSince ??= Stopwatch.GetTimestamp()) < LongestHold)
            return false;
        else
            first = 0; // the picture that hides the rest may be among the missing
        if (surroundings is not null)
        {
            // Only what the game leaves free, since every covered pixel costs too.
            DrawAround(surroundings, screen, new Clip(0, 0, game.Left, screen.WindowHeight));
            DrawAround(surroundings, screen, new Clip(game.Right, 0, screen.WindowWidth, screen.WindowHeight));
            DrawAround(surroundings, screen, new Clip(game.Left, 0, game.Right, game.Top));
            DrawAround(surroundings, screen, new Clip(game.Left, game.Bottom, game.Right, screen.WindowHeight));
        }
        Draw(stage, first, screen);
        Show(screen);
        return true;
    }

    void DrawAround(Node surroundings, ScreenPlace screen, Clip part)
    {
        if (part.IsEmpty)
            return;
        around.Collect(surroundings, screen.ToPixels, part);
        Draw(around, 0, screen);
    }

    void Draw(DrawList list, int first, ScreenPlace screen)
    {
        for (var i = first; i < list.Count; i++)
        {
            ref readonly var item = ref list[i];
            batch.Clip = list.ClipOf(item);
            if (item.Widget is Particles particles)
                for (var one = 0; one < particles.Count; one++)
                {
                    var look = particles.Look(one, out var place);
                    sprites.Draw(look, place * item.ToPixels, item.Alpha * look.Alpha);
                }
            else if (item.Widget is Sprite sprite)
            {
                if (sprite.Blurs && item.Alpha > 0)
                    Blur(screen);
                if (!sprites.Draw(sprite, item.ToPixels, item.Alpha))
                    Name(sprite, item, screen.Scale);
            }
            else if (item.Widget is Label label)
                labels.Draw(label, item.ToPixels, item.Alpha, screen.Scale);
            batch.EndPiece();
        }
    }

    /// <summary>Goes from the front to the back, up to a picture that hides all the rest, and returns its place in the list.</summary>
    int AskForPictures(DrawList list, Clip window)
    {
        for (var i = list.Count - 1; i >= 0; i--)
        {
            ref readonly var item = ref list[i];
            var clip = list.ClipOf(item);
            if (item.Widget is Particles particles)
                for (var one = 0; one < particles.Count; one++)
                    sprites.Ask(particles.Look(one, out var place), place * item.ToPixels, clip);
            else if (item.Widget is Sprite sprite)
            {
                sprites.Ask(sprite, item.ToPixels, clip);
                if (sprites.Fills(sprite, item.ToPixels, item.Alpha, clip, window))
                    return i;
            }
        }
        return 0;
    }

    /// <summary>Writes the name of a picture that does not exist in its place.</summary>
    void Name(Sprite sprite, in Shown item, float scale)
    {
        var name = $"{sprite.Atlas}/{sprite.Name}";
        if (Missing.Add(name))
            Log.Write($"There is no picture {name}.");
        (missing.Text, missing.Size, missing.Pivot) = (name, sprite.Size, sprite.Pivot);
        labels.Draw(missing, item.ToPixels, item.Alpha, scale);
    }

    Texture? half,
        quarter;

    /// <summary>The last blur of this frame waits in <see cref="half"/>: the next one must not draw into what it reads.</summary>
    bool waitsInHalf;

    /// <summary>What waits to be drawn is drawn small, smeared and enlarged again. That costs less than drawing it sharp.</summary>
    void Blur(ScreenPlace screen)
    {
        for (var step = 0; step < 3; step++)
        {
            waitsInHalf = !waitsInHalf;
            var isLast = step == 2;
            if (waitsInHalf)
                Smear(ref half, 2, isLast ? 0 : 2);
            else
                Smear(ref quarter, 4, isLast ? 0 : 4);
        }
        device.SetRenderTarget(null);
        batch.IsOpaque = false; // the overlay that asked for this may be invisible; the next picture would then lose its transparency

        // Draws into a smaller picture, which then waits as four copies of itself, each moved a little. They reach beyond the
        // window, so that no edge stays free. The last picture fills the whole window, where each copy is costly: it is queued once, without an offset.
        void Smear(ref Texture? target, int times, float way)
        {
            var (width, height) = (screen.WindowWidth, screen.WindowHeight);
            if (target?.Width != width / times || target.Height != height / times)
            {
                target?.Dispose();
                target = new Texture(
                    SoftwareDrawing.Suit(new RenderTarget2D(device, Math.Max(1, width / times), Math.Max(1, height / times)))
                );
            }
            device.SetRenderTarget((RenderTarget2D)target.Device);
            Show(screen);
            batch.Clear(width, height);
            batch.Clip = new Clip(-2 * way, -2 * way, width + 2 * way, height + 2 * way);
            for (var copy = 0; copy < (way > 0 ? 4 : 1); copy++)
            {
                var (x, y) = (copy % 2 * 2 * way - way, copy / 2 * 2 * way - way);
                batch.IsOpaque = copy == 0;
                batch.Upright(
                    target,
                    x - way,
                    y - way,
                    width + x + way,
                    height + y + way,
                    Vector2.Zero,
                    Vector2.One,
                    new Vector4(1f / (copy + 1)),
                    new Vector4(1f / (copy + 1))
                );
                batch.EndPiece();
            }
        }
    }

    void Show(ScreenPlace screen)
    {
        batch.Arrange();
        if (batch.Quads == 0)
            return;
        var count = batch.Quads * 4;
        if (vertices.VertexCount < count * FramesInBuffer)
            MakeBuffers(batch.Vertices.Length / 4);
        if (nextVertex + count > vertices.VertexCount)
            nextVertex = 0;
        vertices.SetData(nextVertex * Vertex.Bytes, batch.Vertices, 0, count, Vertex.Bytes, SetDataOptions.NoOverwrite);
        device.SetVertexBuffer(vertices);
        device.Indices = indices;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = SamplerState.LinearClamp;
        effect.Projection = Xna.Matrix.CreateOrthographicOffCenter(0, screen.WindowWidth, screen.WindowHeight, 0, 0, 1);
        effect.CurrentTechnique.Passes[0].Apply();
        foreach (ref readonly var run in batch.Runs)
        {
            if (run.Count == 0)
                continue;
            // Applying the effect again for each texture would cost more than the drawing.
            device.BlendState = run.IsOpaque ? BlendState.Opaque : BlendState.AlphaBlend;
            device.Textures[0] = run.Texture.Device;
            for (int quad = run.First, end = run.First + run.Count; quad < end; quad += QuadsInCall)
                device.DrawIndexedPrimitives(PrimitiveType.TriangleList, nextVertex, quad * 6, Math.Min(QuadsInCall, end - quad) * 2);
        }
        nextVertex += count;
    }

    public void Dispose()
    {
        Textures.Dispose();
        effect.Dispose();
        indices.Dispose();
        vertices.Dispose();
        half?.Dispose();
        quarter?.Dispose();
    }
}

/// <summary>Where the logical screen lies in the window.</summary>
readonly record struct ScreenPlace(int WindowWidth, int WindowHeight)
{
    public float Scale => Math.Min(WindowWidth / ScreenX.Width, WindowHeight / ScreenX.Height);
    public Vector2 Middle => new(MathF.Floor(WindowWidth / 2f), MathF.Floor(WindowHeight / 2f));

    public Matrix3x2 ToPixels => new(Scale, 0, 0, -Scale, Middle.X, Middle.Y);

    public Clip Clip
    {
        get
        {
            var half = ScreenX.Size * Scale / 2;
            return new Clip(
                MathF.Round(Middle.X - half.X),
                MathF.Round(Middle.Y - half.Y),
                MathF.Round(Middle.X + half.X),
                MathF.Round(Middle.Y + half.Y)
            );
        }
    }

    /// <summary>The game takes the whole window.</summary>
    public bool IsFilled => Clip is var clip && clip.Left <= 0 && clip.Top <= 0 && clip.Right >= WindowWidth && clip.Bottom >= WindowHeight;

    public Vector2 ToStage(float x, float y) => new((x - Middle.X) / Scale, (Middle.Y - y) / Scale);
}
