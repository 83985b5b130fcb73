using System.Diagnostics;
using Engine.Art;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>A picture of an atlas and its place on the graphics card.</summary>
sealed class Picture(ArtSprite art)
{
    public readonly ArtSprite Art = art;

    /// <summary>Null while the picture is not loaded.</summary>
    public TexturePage? Page;

    /// <summary>Its top left corner on the page, in pixels.</summary>
    public int X,
        Y;

    /// <summary>The last frame that showed or prepared it.</summary>
    public long LastUse;

    /// <summary>Known once the picture has been loaded.</summary>
    public PictureShape? Shape;

    /// <summary>On its way, and whether a frame waits for it. A picture that cannot be read is not tried again.</summary>
    public bool IsAsked,
        IsMissed,
        IsBroken;
}

/// <summary>
/// Brings each picture to the graphics card when it is first drawn. Pictures fill a few pages in the order in which they come; when
/// all are full, the least used page is cleared. The pages themselves stay: where the processor draws, fresh memory costs up to
/// 3 ms a megabyte, many times as much as loading a picture again.
/// </summary>
sealed class Textures : IDisposable
{
    /// <summary>What a frame may spend on pictures that were prepared.</summary>
    static readonly TimeSpan Share = TimeSpan.FromMilliseconds(4);

    /// <summary>How long a frame waits for pictures that it shows: one long frame is noticed less than pictures that come one by one.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(80);

    /// <summary>Holds the lobby and a screen or two, or a battle.</summary>
    const long Room = 88 << 20;

    /// <summary>
    /// Few large pages, since each change of texture begins a new draw call, and Mesa's llvmpipe takes three times as long for a frame
    /// with more than about 110 of them.
    /// </summary>
    const int PageWidth = 2560,
        PageHeight = 2880;

    /// <summary>Frames after which an unused page beyond the room is given up.</summary>
    const int Rest = 20;

    readonly GraphicsDevice device;
    readonly Unpacker unpacker;
    readonly Dictionary<ArtSprite, Picture> pictures = [];
    readonly List<TexturePage> pages = [];
    long bytes,
        frame;
    int missed;

    public Textures(GraphicsDevice device)
    {
        this.device = device;
        unpacker = new Unpacker(SoftwareDrawing.StoresBlueFirst);
        Pictures.Loader = art => Prepare(PictureOf(art));
        Pictures.Waiting = () => Waiting;
    }

    /// <summary>Pictures that were asked for and are not there yet.</summary>
    public int Waiting { get; private set; }

    /// <summary>What it holds is undefined until it is written.</summary>
    public Texture New(int width, int height) => new(SoftwareDrawing.NewTexture(device, width, height));

    public Picture? Find(string atlas, string name) => Pictures.Find(atlas, name) is { } art ? PictureOf(art) : null;

    Picture PictureOf(ArtSprite art) => pictures.TryGetValue(art, out var known) ? known : pictures[art] = new Picture(art);

    /// <summary>Whether this frame has asked for it already.</summary>
    public bool IsShown(Picture picture) => picture.LastUse == frame;

    /// <summary>This frame shows the picture. If it is not there, <see cref="AwaitMissed"/> brings it.</summary>
    public void Use(Picture picture)
    {
        picture.LastUse = frame;
        if (picture.Page is { } page)
            page.LastUse = frame;
        else if (picture is { IsMissed: false, IsBroken: false })
        {
            picture.IsMissed = true;
            missed++;
            Ask(picture);
        }
    }

    void Prepare(Picture picture)
    {
        picture.LastUse = Math.Max(picture.LastUse, frame - 1);
        if (picture is { Page: null, IsAsked: false, IsBroken: false })
            Ask(picture);
    }

    void Ask(Picture picture)
    {
        if (picture.IsAsked)
        {
            unpacker.Hurry(picture);
            return;
        }
        picture.IsAsked = true;
        Waiting++;
        unpacker.Add(picture, urgent: picture.IsMissed);
    }

    /// <summary>Once a frame, before drawing: takes over some of what was prepared.</summary>
    public void Upload()
    {
        if (bytes > Room && frame % Rest == 0)
            DropSparePage();
        var start = Stopwatch.GetTimestamp();
        while (Waiting > 0 && Stopwatch.GetElapsedTime(start) is var spent && spent < Share && TakeOne(Share - spent)) { }
        frame++; // only now: until the new frame has asked for its pictures, the last one says what is on screen
    }

    /// <summary>False if some are still missing.</summary>
    public bool AwaitMissed()
    {
        var start = Stopwatch.GetTimestamp();
        while (missed > 0 && Stopwatch.GetElapsedTime(start) is var spent && spent < Patience && TakeOne(Patience - spent)) { }
        return missed == 0;
    }

    bool TakeOne(TimeSpan wait)
    {
        if (!unpacker.TryTake(wait, out var picture, out var pixels, out var error))
            return false;
        var isShown = picture.IsMissed;
        if (isShown)
            missed--;
        Waiting--;
        (picture.IsAsked, picture.IsMissed, picture.IsBroken) = (false, false, pixels is null);
        if (error is not null)
            Log.Error(error, picture.Art);
        if (pixels is not null)
        {
            Place(picture, pixels, isShown);
            unpacker.GiveBack(pixels);
        }
        return true;
    }

    void Place(Picture picture, byte[] pixels, bool isShown)
    {
        // Pages in use come first, so that a frame needs few textures.
        if (!pages.OrderByDescending(static page => page.LastUse).Any(page => page.TryAdd(picture, pixels)))
        {
            var page = ClearedPage(picture.Art, isShown);
            if (page is null && !isShown && bytes > Room)
                return; // it was only prepared, and comes when it is drawn
            (page ?? NewPage(picture.Art)).TryAdd(picture, pixels);
        }
        picture.Page!.LastUse = frame;
    }

    int ShownBytes(TexturePage page) => page.Pictures.Sum(picture => picture.LastUse == frame ? picture.Art.Bytes : 0);

    /// <summary>Clears a page for the picture. Null while there is room for a new page, and when the screen needs all pages.</summary>
    /// <param name="mayDisturb">For a picture that the screen lacks: others that it shows may come again. They never leave for one that is only prepared.</param>
    TexturePage? ClearedPage(ArtSprite art, bool mayDisturb)
    {
        if (bytes + PageWidth * PageHeight * 4 <= Room || pages.Where(page => page.CouldHold(art)).MinBy(Worth) is not { } page)
            return null;
        if (ShownBytes(page) > (mayDisturb ? page.Bytes / 3 : 0))
            return null;
        var shown = page.Pictures.FindAll(picture => picture.LastUse == frame);
        page.Clear();
        shown.ForEach(Use); // they come again, before the frame is drawn
        return page;
    }

    /// <summary>What this frame shows counts most; the rest counts less with every frame that does without it.</summary>
    float Worth(TexturePage page) =>
        page.Pictures.Sum(picture => picture.Art.Bytes * (picture.LastUse == frame ? 8 : 30f / (30 + frame - picture.LastUse)));

    /// <summary>Frees an unused page, after a screen has needed more memory than <see cref="Room"/>.</summary>
    void DropSparePage()
    {
        if (pages.Find(page => page.Pictures.TrueForAll(picture => picture.LastUse < frame - Rest)) is not { } spare)
            return;
        spare.Clear();
        spare.Texture.Dispose();
        pages.Remove(spare);
        bytes -= spare.Bytes;
    }

    TexturePage NewPage(ArtSprite art)
    {
        // Pages for high pictures are narrower: all take the same memory, so the order in which they are made does not matter.
        var height = Math.Max(PageHeight, art.FramedHeight);
        var width = Math.Max(PageWidth * PageHeight / height, art.FramedWidth);
        pages.Add(new TexturePage(New(width, height)));
        bytes += pages[^1].Bytes;
        return pages[^1];
    }

    public void Dispose()
    {
        (Pictures.Loader, Pictures.Waiting) = (null, null);
        unpacker.Dispose();
        foreach (var page in pages)
            page.Texture.Dispose();
    }
}
