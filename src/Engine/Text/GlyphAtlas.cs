namespace Engine;

/// <summary>A letter, or the rim around it, ready to draw. Sizes are pixels; the place is from the pen, y down.</summary>
sealed class DrawnGlyph
{
    public required Texture Texture { get; init; }
    public required int X { get; init; }
    public required int Y { get; init; }
    public required int Width { get; init; }
    public required int Height { get; init; }
    public required int Left { get; init; }
    public required int Top { get; init; }
}

/// <summary>Letters in the sizes in which they are drawn, packed on textures. White, so that the vertices colour them.</summary>
sealed class GlyphAtlas(Textures textures)
{
    const int PageSize = 1024,
        MostPages = 3;

    readonly Dictionary<(FontFile, int glyph, int size, int rim, int part), DrawnGlyph?> glyphs = [];
    readonly List<Texture> pages = [];
    int page,
        x,
        y,
        row;

    /// <summary>A white spot for areas without a picture.</summary>
    public DrawnGlyph White { get; private set; } = null!;

    /// <summary>Changes when all letters have left their places, so that kept quads are made again.</summary>
    public int Edition { get; private set; }

    /// <summary>Called between frames: starts over on the first page when too many are in use.</summary>
    public void Tidy()
    {
        if (White is not null && page < MostPages)
            return;
        glyphs.Clear();
        Edition++;
        (page, x, y, row) = (0, 0, 0, 0);
        White = Place([.. Enumerable.Repeat((byte)255, 16)], 4, 4, 0, 0);
    }

    /// <summary>Null for a letter without ink. Size and rim are in pixels; part is the quarter of a pixel at which the pen stands.</summary>
    public DrawnGlyph? Get(FontFile font, int glyph, float size, float rim, int part)
    {
        var key = (font, glyph, (int)MathF.Round(size * 8), (int)MathF.Round(rim * 8), part);
        if (glyphs.TryGetValue(key, out var found))
            return found;
        var pixels = font.Draw(glyph, key.Item3 / 8f, rim > 0 ? (int)MathF.Ceiling(rim) + 1 : 0, part / 4f);
        if (pixels.Coverage is { } coverage)
        {
            if (rim > 0)
                Rim.Grow(coverage, pixels.Width, pixels.Height, key.Item4 / 8f);
            found = Place(coverage, pixels.Width, pixels.Height, pixels.Left, pixels.Top);
        }
        return glyphs[key] = found;
    }

    DrawnGlyph Place(byte[] coverage, int width, int height, int left, int top)
    {
        var (wide, high) = (width + 2, height + 2); // with the empty frame that hides what stood there before
        if (x + wide > PageSize)
            (x, y, row) = (0, y + row, 0);
        if (y + high > PageSize)
            (page, x, y, row) = (page + 1, 0, 0, 0);
        if (page == pages.Count)
            pages.Add(textures.New(PageSize, PageSize));
        pages[page].WriteFramed(coverage, x, y, width, height);
        var glyph = new DrawnGlyph
        {
            Texture = pages[page],
            X = x + 1,
            Y = y + 1,
            Width = width,
            Height = height,
            Left = left,
            Top = top,
        };
        x += wide;
        row = Math.Max(row, high);
        return glyph;
    }
}
