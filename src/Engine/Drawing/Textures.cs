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
    public double LastUse;
}

/// <summary>
/// Brings pages to the graphics card when something on them is drawn, and takes them away when others need the room.
/// A background thread reads and unpacks, the main thread hands over as much as fits into a frame, so that no frame waits long for pictures.
/// </summary>
sealed class Textures : IDisposable
{
    /// <summary>What a frame may spend on handing over, and how much goes between two looks at the clock.</summary>
    static readonly TimeSpan Share = TimeSpan.FromMilliseconds(5);
    const int Piece = 1 << 20;

    /// <summary>The share while a picture is missing from the screen: a few longer frames show less than pictures that come one by one.</summary>
    static readonly TimeSpan UrgentShare = TimeSpan.FromMilliseconds(25);

    /// <summary>Holds the lobby and a screen or two, or a battle. What would go beyond takes the place of pictures that were not drawn for a while.</summary>
    const long Room = 176 << 20;
    const double Rested = 0.25; // seconds

    readonly GraphicsDevice device;
    long bytes;

    public Textures(GraphicsDevice device)
    {
        this.device = device;
        Pictures.Loader = page => Prepare(PageOf(page));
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
    int waiting;
    bool isUrgent;

    /// <summary>In seconds. It goes on when the game starts anew.</summary>
    double Now { get; set; }

    /// <summary>Pages that were asked for and are not there yet.</summary>
    public int Waiting => waiting;

    public Texture Empty(int width, int height)
    {
        var texture = new Texture(SoftwareDrawing.NewTexture(device, width, height));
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
        Prepare(page);
        isUrgent |= page.Texture is null;
        return page.Texture;
    }

    void Prepare(LoadedPage page)
    {
        page.LastUse = Now;
        if (page.Asked)
            return;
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
        Now += Time.RealDelta;
        var share = isUrgent ? UrgentShare : Share;
        var patience = isUrgent ? UrgentShare / 2 : TimeSpan.Zero;
        isUrgent = false;
        var start = Stopwatch.GetTimestamp();
        do
        {
            if (uploading is null)
            {
                // Without a wait, each frame would bring two pages at most.
                if (waiting == 0 || !unpacked.TryTake(out var next, patience))
                    return;
                if (next.pixels is null)
                {
                    waiting--;
                    continue;
                }
                bytes += next.page.Page.Bytes;
                if (bytes > Room)
                    MakeRoom();
                next.page.Filling = new Texture(SoftwareDrawing.NewTexture(device, next.page.Page.Width, next.page.Page.Height));
                next.page.RowsDone = 0;
                uploading = (next.page, next.pixels);
            }
            var (page, pixels) = uploading.Value;
            var rows = Math.Min(page.Page.Height - page.RowsDone, Math.Max(1, Piece / (page.Page.Width * 4)));
            page.Filling!.WriteRows(pixels, page.RowsDone, rows);
            page.RowsDone += rows;
            if (page.RowsDone < page.Page.Height)
                continue;
            (page.Texture, page.Filling, page.LastUse, uploading) = (page.Filling, null, Now, null);
            waiting--;
            buffers.Add(pixels);
        } while (Stopwatch.GetElapsedTime(start) < share);
    }

    void MakeRoom()
    {
        foreach (
            var page in pages.Values.Where(page => page.Texture is not null && Now - page.LastUse > Rested).OrderBy(page => page.LastUse)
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
