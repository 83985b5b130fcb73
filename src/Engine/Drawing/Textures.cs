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

    /// <summary>Known once the picture has been loaded.</summary>
    public PictureShape? Shape;

    /// <summary>On its way, and whether a frame waits for it. A picture that cannot be read is not tried again.</summary>
    public bool IsAsked,
        IsMissed,
        IsBroken;
}

/// <summary>
/// Brings each picture to the graphics card when it is first drawn, and takes the longest unused ones away when others need the
/// room. Small pictures share pages in the order in which they come, so a screen needs few textures; a large one has its own.
/// </summary>
sealed class Textures : IDisposable
{
    /// <summary>What a frame may spend on pictures that were prepared.</summary>
    static readonly TimeSpan Share = TimeSpan.FromMilliseconds(4);

    /// <summary>How long a frame waits for pictures that it shows: one long frame is noticed less than pictures that come one by one.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(80);

    /// <summary>Holds the lobby and a screen or two, or a battle.</summary>
    const long Room = 128 << 20;

    const int SharedWidth = 1024,
        SharedHeight = 512,
        LargestShared = 200;

    readonly GraphicsDevice device;
    readonly Unpacker unpacker;
    readonly Dictionary<ArtSprite, Picture> pictures = [];
    readonly List<TexturePage> pages = [];
    TexturePage? shared;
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

    public Texture Empty(int width, int height)
    {
        var texture = new Texture(SoftwareDrawing.NewTexture(device, width, height));
        texture.Device.SetData(new byte[width * height * 4]);
        return texture;
    }

    public Picture? Find(string atlas, string name) => Pictures.Find(atlas, name) is { } art ? PictureOf(art) : null;

    Picture PictureOf(ArtSprite art) => pictures.TryGetValue(art, out var known) ? known : pictures[art] = new Picture(art);

    /// <summary>This frame shows the picture. If it is not there, <see cref="AwaitMissed"/> brings it.</summary>
    public void Use(Picture picture)
    {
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
        if (picture.Page is { } page)
            page.LastUse = frame;
        else if (picture is { IsAsked: false, IsBroken: false })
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
        frame++;
        var start = Stopwatch.GetTimestamp();
        while (Waiting > 0 && Stopwatch.GetElapsedTime(start) is var spent && spent < Share && TakeOne(Share - spent)) { }
    }

    public void AwaitMissed()
    {
        var start = Stopwatch.GetTimestamp();
        while (missed > 0 && Stopwatch.GetElapsedTime(start) is var spent && spent < Patience && TakeOne(Patience - spent)) { }
    }

    bool TakeOne(TimeSpan wait)
    {
        if (!unpacker.TryTake(wait, out var picture, out var pixels))
            return false;
        if (picture.IsMissed)
            missed--;
        Waiting--;
        (picture.IsAsked, picture.IsMissed, picture.IsBroken) = (false, false, pixels is null);
        if (pixels is not null)
        {
            Place(picture, pixels);
            unpacker.GiveBack(pixels);
        }
        return true;
    }

    void Place(Picture picture, byte[] pixels)
    {
        var (width, height) = (picture.Art.FramedWidth, picture.Art.FramedHeight);
        if (width > LargestShared || height > LargestShared)
            NewPage(width, height).TryAdd(picture, pixels);
        else if (shared?.TryAdd(picture, pixels) is not true)
            (shared = NewPage(SharedWidth, SharedHeight)).TryAdd(picture, pixels);
        picture.Page!.LastUse = frame;
    }

    TexturePage NewPage(int width, int height)
    {
        bytes += width * height * 4;
        // What the last frame showed stays too: this one may not have asked for it yet.
        while (bytes > Room && pages.MinBy(static page => page.LastUse) is { } oldest && oldest.LastUse < frame - 1)
        {
            bytes -= oldest.Texture.Width * oldest.Texture.Height * 4;
            pages.Remove(oldest);
            oldest.Dispose();
            if (oldest == shared)
                shared = null;
        }
        pages.Add(new TexturePage(new Texture(SoftwareDrawing.NewTexture(device, width, height))));
        return pages[^1];
    }

    public void Dispose()
    {
        (Pictures.Loader, Pictures.Waiting) = (null, null);
        unpacker.Dispose();
        foreach (var page in pages)
            page.Dispose();
    }
}
