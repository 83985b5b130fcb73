using System.Runtime.InteropServices;
using Engine.Art;

namespace Engine;

/// <summary>A texture and the pictures on it. They leave the graphics card together.</summary>
sealed class TexturePage(Texture texture) : IDisposable
{
    readonly List<Picture> pictures = [];
    readonly Shelves shelves = new(texture.Width, texture.Height);

    public Texture Texture { get; } = texture;

    /// <summary>The last frame that showed one of its pictures.</summary>
    public long LastUse;

    /// <param name="pixels">The picture with its frame.</param>
    public bool TryAdd(Picture picture, byte[] pixels)
    {
        var (width, height) = (picture.Art.FramedWidth, picture.Art.FramedHeight);
        if (shelves.Take(width, height) is not var (x, y))
            return false;
        Texture.WritePixels(pixels, x, y, width, height);
        (picture.Page, picture.X, picture.Y) = (this, x + ArtPixels.Frame, y + ArtPixels.Frame);
        pictures.Add(picture);
        return true;
    }

    public void Dispose()
    {
        foreach (var picture in pictures)
            picture.Page = null;
        Texture.Dispose();
    }
}

/// <summary>Hands out the room of a texture in rows. Rectangles of about the same height share a row.</summary>
sealed class Shelves(int width, int height)
{
    readonly List<(int Top, int Height, int Used)> rows = [];
    int bottom;

    /// <summary>The top left corner, or null when there is no room.</summary>
    public (int X, int Y)? Take(int wide, int high)
    {
        var hasNewRow = bottom + high <= height;
        var best = -1;
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].Height >= high && rows[i].Used + wide <= width && (best < 0 || rows[i].Height < rows[best].Height))
                best = i;
        if (hasNewRow && (best < 0 || rows[best].Height > high * 3 / 2))
        {
            best = rows.Count;
            rows.Add((bottom, high, 0));
            bottom += high;
        }
        if (best < 0)
            return null;
        ref var row = ref CollectionsMarshal.AsSpan(rows)[best];
        row.Used += wide;
        return (row.Used - wide, row.Top);
    }
}
