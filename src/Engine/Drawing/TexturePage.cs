using Engine.Art;

namespace Engine;

/// <summary>A texture and the pictures on it. They leave it together, and others take their place.</summary>
sealed class TexturePage(Texture texture)
{
    readonly FreeRoom room = new(texture.Width, texture.Height);

    public Texture Texture { get; } = texture;
    public List<Picture> Pictures { get; } = [];
    public int Bytes => Texture.Width * Texture.Height * 4;

    /// <summary>The last frame that showed one of its pictures, or that added one.</summary>
    public long LastUse;

    public bool CouldHold(ArtSprite art) => art.FramedWidth <= Texture.Width && art.FramedHeight <= Texture.Height;

    /// <param name="pixels">The picture with its frame.</param>
    public bool TryAdd(Picture picture, byte[] pixels)
    {
        var (width, height) = (picture.Art.FramedWidth, picture.Art.FramedHeight);
        if (room.Take(width, height) is not var (x, y))
            return false;
        Texture.WritePixels(pixels, x, y, width, height);
        (picture.Page, picture.X, picture.Y) = (this, x + ArtPixels.Frame, y + ArtPixels.Frame);
        Pictures.Add(picture);
        return true;
    }

    public void Clear()
    {
        foreach (var picture in Pictures)
            picture.Page = null;
        Pictures.Clear();
        room.Clear();
    }
}

/// <summary>Hands out the room of a texture. Each rectangle is cut from the corner of the smallest free one that holds it.</summary>
sealed class FreeRoom(int width, int height)
{
    readonly List<(int X, int Y, int Width, int Height)> free = [(0, 0, width, height)];

    public void Clear()
    {
        free.Clear();
        free.Add((0, 0, width, height));
    }

    /// <summary>The top left corner, or null when there is no room.</summary>
    public (int X, int Y)? Take(int wide, int high)
    {
        var (best, least) = (-1, int.MaxValue);
        for (var i = 0; i < free.Count; i++)
            if (free[i].Width >= wide && free[i].Height >= high && free[i].Width * free[i].Height < least)
                (best, least) = (i, free[i].Width * free[i].Height);
        if (best < 0)
            return null;
        var (x, y, allWide, allHigh) = free[best];
        free.RemoveAt(best);
        // The larger of the two rests gets the corner between them.
        var (right, below) = (allWide - wide, allHigh - high);
        var rightIsLarger = right * allHigh > below * allWide;
        if (right > 0)
            free.Add((x + wide, y, right, rightIsLarger ? allHigh : high));
        if (below > 0)
            free.Add((x, y + high, rightIsLarger ? wide : allWide, below));
        return (x, y);
    }
}
