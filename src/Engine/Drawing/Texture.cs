using System.Runtime.InteropServices;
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

    /// <summary>Writes white in the given coverage, inside an empty frame of one pixel whose corner lies at x, y.</summary>
    public void WriteFramed(byte[] coverage, int x, int y, int width, int height)
    {
        var (wide, high) = (width + 2, height + 2);
        if (white.Length < wide * high * 4)
            white = new byte[wide * high * 4];
        var pixels = MemoryMarshal.Cast<byte, uint>(white.AsSpan(0, wide * high * 4));
        pixels.Clear();
        for (var row = 0; row < height; row++)
        for (var column = 0; column < width; column++)
            pixels[(row + 1) * wide + column + 1] = coverage[row * width + column] * 0x01010101u;
        WritePixels(white, x, y, wide, high);
    }

    public void WritePixels(byte[] pixels, int x, int y, int width, int height) =>
        Device.SetData(0, new Rectangle(x, y, width, height), pixels, 0, width * height * 4);

    public void Dispose() => Device.Dispose();
}
