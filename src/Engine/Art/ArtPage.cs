using System.Buffers;
using K4os.Compression.LZ4;

namespace Engine.Art;

/// <summary>
/// A texture on disk: premultiplied RGBA, 4 bytes a pixel, top row first, packed with LZ4. All pages of one sheet are wanted
/// together, such as the battle frames of one fighter.
/// </summary>
public sealed class ArtPage(string file, string sheet, int width, int height)
{
    /// <summary>Full path.</summary>
    public string File { get; } = file;
    public string Sheet { get; } = sheet;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Bytes of the unpacked picture.</summary>
    public int Bytes => Width * Height * 4;

    /// <summary>Reads and unpacks the picture. Safe on any thread.</summary>
    public void Unpack(Span<byte> pixels)
    {
        if (pixels.Length < Bytes)
            throw new ArgumentException($"{File} needs {Bytes} bytes, the buffer has {pixels.Length}.", nameof(pixels));
        using var file = System.IO.File.OpenHandle(File);
        var packed = ArrayPool<byte>.Shared.Rent((int)RandomAccess.GetLength(file));
        var length = RandomAccess.Read(file, packed, 0);
        var unpacked = LZ4Codec.Decode(packed.AsSpan(0, length), pixels[..Bytes]);
        ArrayPool<byte>.Shared.Return(packed);
        if (unpacked != Bytes)
            throw new InvalidDataException($"{File} is damaged. Delete it and run the art build again.");
    }

    public byte[] Unpack()
    {
        var pixels = GC.AllocateUninitializedArray<byte>(Bytes);
        Unpack(pixels);
        return pixels;
    }

    public override string ToString() => $"{Sheet} {Width}x{Height}";
}
