using System.Collections.Concurrent;
using System.Diagnostics;
using Engine.Art;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>A picture of an atlas and the texture that it stands on, which may still be on its way.</summary>
sealed class Picture(ArtSprite art, LoadedPage page)
{
    public readonly ArtSprite Art = art;
    public readonly LoadedPage Page = page;

    /// <summary>Known as soon as the page is there.</summary>
    public PictureShape? Shape => shape ??= Page.Shapes?.GetValueOrDefault(Art);
    PictureShape? shape;
}

/// <summary>A page of the art build and its texture.</summary>
sealed class LoadedPage(ArtPage page)
{
    public readonly ArtPage Page = page;

    /// <summary>Null until all of it is on the graphics card.</summary>
    public Texture? Texture;
    public Texture? Filling;
    public Dictionary<ArtSprite, PictureShape>? Shapes;
    public int RowsDone;
    public bool Asked;
    public int LastFrame;
}

/// <summary>
/// Brings pages to the graphics card when something on them is drawn, and takes them away when others need the room.
/// A background thread reads and unpacks, the main thread hands over as much as fits into a frame, so that no frame waits for pictures.
/// </summary>
sealed class Textures : IDisposable
{
    /// <summary>What a frame may spend on handing over, and how much goes between two looks at the clock.</summary>
    static readonly TimeSpan Share = TimeSpan.FromMilliseconds(8);
    const int Piece = 1 << 20;

    /// <summary>Holds a battle, or the last few screens. What would go beyond takes the place of pictures that were not drawn for a while.</summary>
    const long Room = 128 << 20;
    const int Rested = 30; // frames

    readonly GraphicsDevice device;
    long bytes;

    public Textures(GraphicsDevice device)
    {
        this.device = device;
        Pictures.Loader = page => Use(PageOf(page));
        Pictures.Waiting = () => waiting;
        new Thread(Unpack) { IsBackground = true, Name = "Pictures" }.Start();
    }

    readonly Dictionary<ArtPage, LoadedPage> pages = [];
    readonly Dictionary<ArtSprite, Picture> pictures = [];
    readonly BlockingCollection<LoadedPage> wanted = [];
    readonly BlockingCollection<(LoadedPage page, byte[]? pixels)> unpacked = [];

    /// <summary>
    /// Two buffers that hold any page: one is filled while the other one is handed over. They stay, because a new one for each
    /// page would be garbage of many megabytes, which is collected late.
    /// </summary>
    readonly BlockingCollection<byte[]> buffers = new() { Array.Empty<byte>(), Array.Empty<byte>() };
    (LoadedPage page, byte[] pixels)? uploading;
    int frame,
        waiting;

    /// <summary>Pages that were asked for and are not there yet.</summary>
    public int Waiting => waiting;

    public Texture Empty(int width, int height)
    {
        var texture = new Texture(new Texture2D(device, width, height, false, SurfaceFormat.Color));
        texture.Device.SetData(new byte[width * height * 4]);
        return texture;
    }

    public Picture? Find(string atlas, string name)
    {
        if (Pictures.Find(atlas, name) is not { } art)
            return null;
        if (pictures.TryGetValue(art, out var picture))
            return picture;
        return pictures[art] = new Picture(art, PageOf(art.Page));
    }

    LoadedPage PageOf(ArtPage page) => pages.TryGetValue(page, out var known) ? known : pages[page] = new LoadedPage(page);

    /// <summary>The page's texture, or null while it is on its way.</summary>
    public Texture? Use(LoadedPage page)
    {
        page.LastFrame = frame;
        if (page.Texture is null && !page.Asked)
            Ask(page);
        return page.Texture;
    }

    void Ask(LoadedPage page)
    {
        page.Asked = true;
        waiting++;
        wanted.Add(page);
    }

    void Unpack()
    {
        foreach (var page in wanted.GetConsumingEnumerable())
        {
            var buffer = buffers.Take();
            try
            {
                if (buffer.Length < page.Page.Bytes)
                    buffer = GC.AllocateUninitializedArray<byte>(Pictures.Manifest.Pages.Max(static any => any.Bytes));
                page.Page.Unpack(buffer);
                page.Shapes = ShapesOn(page.Page, buffer);
                unpacked.Add((page, buffer));
            }
            catch (Exception error)
            {
                buffers.Add(buffer);
                unpacked.Add((page, null));
                Log.Error(error, page.Page);
            }
        }
    }

    static readonly Lazy<ILookup<ArtPage, ArtSprite>> onPage = new(static () =>
        Pictures.Manifest.Atlases.SelectMany(atlas => atlas.Sprites.ToArray()).ToLookup(art => art.Page)
    );

    static Dictionary<ArtSprite, PictureShape> ShapesOn(ArtPage page, byte[] pixels)
    {
        var shapes = new Dictionary<ArtSprite, PictureShape>();
        foreach (var art in onPage.Value[page])
            if (PictureShape.Of(art, pixels, page.Width) is { } shape)
                shapes[art] = shape;
        return shapes;
    }

    /// <summary>Once a frame, before drawing.</summary>
    public void Upload()
    {
        frame++;
        var start = Stopwatch.GetTimestamp();
        do
        {
            if (uploading is null)
            {
                // Small pages are unpacked in no time. Without a short wait, each frame would bring only two of them.
                if (waiting == 0 || !unpacked.TryTake(out var next, millisecondsTimeout: 2))
                    return;
                if (next.pixels is null)
                {
                    waiting--;
                    continue;
                }
                bytes += next.page.Page.Bytes;
                if (bytes > Room)
                    MakeRoom();
                next.page.Filling = new Texture(
                    new Texture2D(device, next.page.Page.Width, next.page.Page.Height, false, SurfaceFormat.Color)
                );
                next.page.RowsDone = 0;
                uploading = (next.page, next.pixels);
            }
            var (page, pixels) = uploading.Value;
            var rows = Math.Min(page.Page.Height - page.RowsDone, Math.Max(1, Piece / (page.Page.Width * 4)));
            page.Filling!.WriteRows(pixels, page.RowsDone, rows);
            page.RowsDone += rows;
            if (page.RowsDone < page.Page.Height)
                continue;
            (page.Texture, page.Filling, page.LastFrame, uploading) = (page.Filling, null, frame, null);
            waiting--;
            buffers.Add(pixels);
        } while (Stopwatch.GetElapsedTime(start) < Share);
    }

    void MakeRoom()
    {
        foreach (
            var page in pages
                .Values.Where(page => page.Texture is not null && frame - page.LastFrame > Rested)
                .OrderBy(page => page.LastFrame)
        )
        {
            page.Texture!.Dispose();
            (page.Texture, page.Asked) = (null, false);
            if ((bytes -= page.Page.Bytes) <= Room)
                return;
        }
    }

    public void Dispose()
    {
        (Pictures.Loader, Pictures.Waiting) = (null, null);
        wanted.CompleteAdding();
        foreach (var page in pages.Values)
        {
            page.Texture?.Dispose();
            page.Filling?.Dispose();
        }
    }
}
