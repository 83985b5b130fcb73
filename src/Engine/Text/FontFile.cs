using System.Buffers.Binary;
using System.IO.MemoryMappedFiles;
using StbTrueTypeSharp;

namespace Engine;

/// <summary>
/// One TrueType file: which letters it has, how wide they are, and their pixels. Measures are shares of the font size.
/// The file is mapped: only the letters that are drawn take up memory.
/// </summary>
sealed unsafe class FontFile
{
    readonly StbTrueType.stbtt_fontinfo font = new();
    readonly float unit; // font units to shares of the size
    readonly Dictionary<int, int> glyphs = [];
    readonly Dictionary<int, float> advances = [];
    readonly Dictionary<(int, int), float> kernings = [];

    /// <param name="zoom">Families draw their letters larger or smaller within the same size; this evens them out.</param>
    public FontFile(string path, float zoom = 1)
    {
        var length = (int)new FileInfo(path).Length;
        byte* bytes = null;
        if (length > 0) // an empty file cannot be mapped
        {
            using var map = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
            var file = map.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
            file.SafeMemoryMappedViewHandle.AcquirePointer(ref bytes); // and keep it: fonts stay open as long as the game runs
        }
        if (!IsWhole(new ReadOnlySpan<byte>(bytes, length)) || StbTrueType.stbtt_InitFont(font, bytes, 0) == 0)
            throw new InvalidDataException($"{path} is no TrueType font. Delete it and run the art build again.");
        unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(font, 1) * zoom;
    }

    /// <summary>The library trusts the file's own list of its parts, and would read past the end of a cut one.</summary>
    static bool IsWhole(ReadOnlySpan<byte> file)
    {
        const int Head = 12,
            Entry = 16;
        if (file.Length < Head || BinaryPrimitives.ReadUInt16BigEndian(file[4..]) is var parts && file.Length < Head + parts * Entry)
            return false;
        for (var entry = file[Head..]; parts > 0; parts--, entry = entry[Entry..])
            if ((long)BinaryPrimitives.ReadUInt32BigEndian(entry[8..]) + BinaryPrimitives.ReadUInt32BigEndian(entry[12..]) > file.Length)
                return false;
        return true;
    }

    /// <summary>0 when the font lacks the character.</summary>
    public int Glyph(int character)
    {
        if (!glyphs.TryGetValue(character, out var glyph))
            glyphs[character] = glyph = StbTrueType.stbtt_FindGlyphIndex(font, character);
        return glyph;
    }

    public float Advance(int glyph)
    {
        if (advances.TryGetValue(glyph, out var advance))
            return advance;
        int width,
            bearing;
        StbTrueType.stbtt_GetGlyphHMetrics(font, glyph, &width, &bearing);
        return advances[glyph] = width * unit;
    }

    public float Kerning(int left, int right)
    {
        if (!kernings.TryGetValue((left, right), out var kerning))
            kernings[(left, right)] = kerning = StbTrueType.stbtt_GetGlyphKernAdvance(font, left, right) * unit;
        return kerning;
    }

    /// <summary>The letter's coverage, with an empty margin on all sides, and where its top left corner lies from the pen, y down.</summary>
    public GlyphPixels Draw(int glyph, float size, int margin, float shift)
    {
        var scale = unit * size;
        int left,
            top,
            right,
            bottom;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(font, glyph, scale, scale, shift, 0, &left, &top, &right, &bottom);
        if (right <= left || bottom <= top)
            return default;
        var (width, height) = (right - left + margin * 2, bottom - top + margin * 2);
        var pixels = new byte[width * height];
        fixed (byte* first = pixels)
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(
                font,
                first + margin * width + margin,
                right - left,
                bottom - top,
                width,
                scale,
                scale,
                shift,
                0,
                glyph
            );
        return new GlyphPixels(pixels, width, height, left - margin, top - margin);
    }
}

readonly record struct GlyphPixels(byte[]? Coverage, int Width, int Height, int Left, int Top);
