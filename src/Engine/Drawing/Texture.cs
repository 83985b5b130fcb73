using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Engine;

/// <summary>A texture on the graphics card: premultiplied, in the order that <see cref="SoftwareDrawing"/> chooses. Made by <see cref="Textures"/>.</summary>
sealed class Texture(Texture2D device) : IDisposable
{
    static byte[] white = [];

    public Texture2D Device { get; } = device;
    public int Width { get; } = device.Width;
    public int Height { get; } = device.Height;

    /// <summary>Writes white in the given coverage.</summary>
    public void Write(byte[] coverage, int x, int y, int width, int height)
    {
        if (white.Length < width * height * 4)
            white = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
            white[i * 4] = white[i * 4 + 1] = white[i * 4 + 2] = white[i * 4 + 3] = coverage[i];
        WritePixels(white, x, y, width, height);
    }

    public void WritePixels(byte[] pixels, int x, int y, int width, int height) =>
        Device.SetData(0, new Rectangle(x, y, width, height), pixels, 0, width * height * 4);

    public void Dispose() => Device.Dispose();
}
