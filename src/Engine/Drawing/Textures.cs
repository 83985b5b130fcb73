using System.Collections.Concurrent;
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
/// Brings pages to the graphics card when something on them is drawn. Background threads read and unpack, the main thread
/// hands over a few megabytes a frame, so that no frame waits for pictures.
/// </summary>
sealed class Textures(GraphicsDevice device) : IDisposable
{
    const int BytesAFrame = 4 << 20;

    readonly Dictionary<ArtPage, LoadedPage> pages = [];
    readonly Dictionary<ArtSprite, Picture> pictures = [];
    readonly ConcurrentQueue<(LoadedPage page, byte[] pixels)> unpacked = new();
    (LoadedPage page, byte[] pixels)? uploading;
    int frame, waiting;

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
        if (Pictures.Find(atlas, name) is not { } art) return null;
        if (pictures.TryGetValue(art, out var picture)) return picture;
        if (!pages.TryGetValue(art.Page, out var page)) pages[art.Page] = page = new LoadedPage(art.Page);
        return pictures[art] = new Picture(art, page);
    }

    /// <summary>The page's texture, or null while it is on its way.</summary>
    public Texture? Use(LoadedPage page)
    {
        page.LastFrame = frame;
        if (page.Texture is null && !page.Asked) Ask(page);
        return page.Texture;
    }

    void Ask(LoadedPage page)
    {
        page.Asked = true;
        waiting++;
        ThreadPool.QueueUserWorkItem(_ =>
        {
            try
            {
                var pixels = page.Page.Unpack();
                page.Shapes = ShapesOn(page.Page, pixels);
                unpacked.Enqueue((page, pixels));
            }
            catch (Exception error) { unpacked.Enqueue((page, [])); Log.Error(error, page.Page); }
        });
    }

    static Lazy<ILookup<ArtPage, ArtSprite>> onPage = new(static () => Pictures.Manifest.Atlases.SelectMany(atlas => atlas.Sprites.ToArray()).ToLookup(art => art.Page));

    static Dictionary<ArtSprite, PictureShape> ShapesOn(ArtPage page, byte[] pixels)
    {
        var shapes = new Dictionary<ArtSprite, PictureShape>();
        foreach (var art in onPage.Value[page])
            if (PictureShape.Of(art, pixels, page.Width) is { } shape) shapes[art] = shape;
        return shapes;
    }

    /// <summary>Once a frame, before drawing.</summary>
    public void Upload(int bytes = BytesAFrame)
    {
        frame++;
        while (bytes > 0)
        {
            if (uploading is null)
            {
                if (!unpacked.TryDequeue(out var next)) return;
                if (next.pixels.Length == 0) { waiting--; continue; }
                next.page.Filling = new Texture(new Texture2D(device, next.page.Page.Width, next.page.Page.Height, false, SurfaceFormat.Color));
                next.page.RowsDone = 0;
                uploading = next;
            }
            var (page, pixels) = uploading.Value;
            var rows = Math.Min(page.Page.Height - page.RowsDone, Math.Max(1, bytes / (page.Page.Width * 4)));
            page.Filling!.WriteRows(pixels, page.RowsDone, rows);
            page.RowsDone += rows;
            bytes -= rows * page.Page.Width * 4;
            if (page.RowsDone < page.Page.Height) continue;
            (page.Texture, page.Filling, uploading) = (page.Filling, null, null);
            waiting--;
        }
    }

    public void Dispose()
    {
        foreach (var page in pages.Values) { page.Texture?.Dispose(); page.Filling?.Dispose(); }
    }
}
