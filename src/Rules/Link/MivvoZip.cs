using System.IO.Compression;
using System.Text;

namespace Rules;

/// <summary>Long texts, such as the record of a battle, travel compressed.</summary>
public static class MivvoZip
{
    /// <summary>Marks a compressed text. Every other text is plain.</summary>
    public const string SENTINEL = "~gz1~";

    public static string Compress(ReadOnlySpan<byte> utf8)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            gzip.Write(utf8);
        return SENTINEL + Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
    }

    /// <exception cref="FormatException">What follows the mark is no Base64 text.</exception>
    /// <exception cref="InvalidDataException">It is not compressed.</exception>
    public static string Decompress(string value)
    {
        if (!value.StartsWith(SENTINEL, StringComparison.Ordinal))
            return value;
        using var packed = new MemoryStream(Convert.FromBase64String(value[SENTINEL.Length..]));
        using var gzip = new GZipStream(packed, CompressionMode.Decompress);
        using var reader = new StreamReader(gzip, Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
