using K4os.Compression.LZ4;

namespace Engine.Art;

/// <summary>
/// Where a picture lies on disk: premultiplied RGBA, 4 bytes a pixel, top row first, compressed with LZ4. It has a frame of
/// <see cref="Frame"/> pixel all around, so that no neighbour on a texture shines through at its edge.
/// </summary>
/// <param name="File">Full path. All pictures of a job share one file.</param>
public readonly record struct ArtPixels(string File, int Start, int Length)
{
    public const int Frame = 1;

    /// <summary>Reads and unpacks the picture with its frame. Safe on any thread.</summary>
    /// <param name="packed">Room to work in, at least <see cref="Length"/> bytes.</param>
    public void Unpack(Span<byte> pixels, Span<byte> packed)
    {
        using var file = System.IO.File.OpenHandle(File);
        var length = RandomAccess.Read(file, packed[..Length], Start);
        if (LZ4Codec.Decode(packed[..length], pixels) != pixels.Length)
            throw new InvalidDataException($"{File} is damaged. Delete its folder and run the art build again.");
    }
}
