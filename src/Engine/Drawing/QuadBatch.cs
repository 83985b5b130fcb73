using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>A corner: place in pixels, premultiplied colour that may exceed 1, place on the texture.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Vertex(Vector2 place, Vector4 colour, Vector2 uv)
{
    public const int Bytes = 32;
    public Vector2 Place = place;
    public Vector4 Colour = colour;
    public Vector2 Uv = uv;

    public static Vertex Between(in Vertex a, in Vertex b, float t) =>
        new(Vector2.Lerp(a.Place, b.Place, t), Vector4.Lerp(a.Colour, b.Colour, t), Vector2.Lerp(a.Uv, b.Uv, t));
}

/// <summary>What is drawn in one call.</summary>
struct Run
{
    public Texture Texture;
    public bool IsOpaque;

    /// <summary>No run before it has this texture. While it is the last one, all that has the texture belongs to it.</summary>
    public bool IsFirst;

    /// <summary>A number that grows in drawing order, with gaps so that runs can be inserted.</summary>
    public ushort Place;
    public int First,
        Count;
}

/// <summary>Quads of one texture as they were drawn, for a widget that rests.</summary>
sealed record KeptPiece(Texture Texture, Vector2 Low, Vector2 High, Vertex[] Corners);

/// <summary>
/// All corners of a frame. Panels cut here, not on the graphics card, so that a scrolling list does not break the batch; quads
/// that reach over an edge become polygons. Quads with the same texture are drawn in one call wherever nothing lies between them.
/// What lies behind solid pictures is left out.
/// </summary>
sealed class QuadBatch
{
    /// <summary>Quads in a row that belong together: a widget, or its part on one texture.</summary>
    struct Piece
    {
        /// <summary>Where its corners stand. Null: in <see cref="seen"/>, because something lies over it.</summary>
        public Vertex[]? Corners;

        /// <summary>The place of its run; its index once <see cref="Arrange"/> knows all runs.</summary>
        public int Run;
        public int First,
            Count;
        public Vector2 Low,
            High;
    }

    /// <summary>Pixels. Pieces that share a cell count as overlapping; with coarse cells, all cards of a list would need their own calls.</summary>
    const int Cell = 8;

    /// <summary>Pixels from which it pays to cut the hidden parts out of a rectangle.</summary>
    const float LargeArea = 100 * 100;

    Vertex[] vertices = new Vertex[16384],
        arranged = new Vertex[16384];
    readonly Cover cover = new();
    readonly List<Vertex> seen = []; // the corners that remain, from the front to the back
    readonly List<(Vector2 Low, Vector2 High)> openParts = [];
    Run[] runs = new Run[64];
    Piece[] pieces = new Piece[1024];
    ushort[] cells = []; // for each spot of the window: the place of the run that drew there last, or 0
    int quads,
        runCount,
        pieceCount,
        columns,
        rows;

    // The piece that is being written.
    Texture? texture;
    bool opaque;
    int first;
    float left,
        top,
        right,
        bottom;
    bool isCut;

    public Clip Clip;

    /// <summary>The quads that follow hide all that lies behind them.</summary>
    public bool IsOpaque;

    /// <summary>In drawing order, once <see cref="Arrange"/> has run.</summary>
    public Vertex[] Vertices => arranged;
    public ReadOnlySpan<Run> Runs => runs.AsSpan(0, runCount);
    public int Quads => quads;

    public void Clear(int width, int height)
    {
        (columns, rows) = ((width + Cell - 1) / Cell, (height + Cell - 1) / Cell);
        if (cells.Length < columns * rows)
            cells = new ushort[columns * rows];
        else
            Array.Clear(cells);
        cover.Clear(width, height);
        // Do not keep textures and texts alive.
        runs.AsSpan(0, runCount).Clear();
        pieces.AsSpan(0, pieceCount).Clear();
        quads = runCount = pieceCount = first = 0;
        texture = null;
    }

    /// <summary>Ends the piece that is being written. Pieces that overlap are drawn in the order in which they were written.</summary>
    public void EndPiece()
    {
        isCut = false;
        if (quads == first)
            return;
        Add(vertices, first, quads - first, new(left, top), new(right, bottom));
        first = quads;
    }

    void Add(Vertex[] corners, int first, int count, Vector2 low, Vector2 high)
    {
        int x0 = Math.Clamp((int)low.X / Cell, 0, columns - 1),
            x1 = Math.Clamp((int)high.X / Cell, 0, columns - 1);
        int y0 = Math.Clamp((int)low.Y / Cell, 0, rows - 1),
            y1 = Math.Clamp((int)high.Y / Cell, 0, rows - 1);
        var run = runCount - 1;
        if (run < 0 || !runs[run].IsFirst || !Fits(run))
            run = RunOver(HighestPlace(x0, y0, x1 - x0 + 1, y1 - y0 + 1));
        var place = runs[run].Place;
        Mark(x0, y0, x1 - x0 + 1, y1 - y0 + 1, place);
        if (pieceCount == pieces.Length)
            Array.Resize(ref pieces, pieceCount * 2);
        ref var piece = ref pieces[pieceCount++];
        (piece.Corners, piece.Run, piece.First, piece.Count) = (corners, place, first, count);
        (piece.Low, piece.High) = (low, high);
    }

    bool Fits(int run) => runs[run].Texture == texture && runs[run].IsOpaque == opaque;

    /// <summary>The index of the run with this place, or of the first one behind it.</summary>
    int IndexOf(int place)
    {
        var (low, high) = (0, runCount);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (runs[middle].Place < place)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }

    /// <summary>
    /// The first run that may draw over what has this place. A new one comes directly behind the place and not at the end, so that the
    /// next layers of this widget find their runs among those that exist.
    /// </summary>
    int RunOver(int place)
    {
        var index = IndexOf(place);
        for (var run = index; run < runCount; run++)
            if (Fits(run))
                return run;
        return AddRun(place == 0 ? 0 : index + 1);
    }

    int AddRun(int index)
    {
        var before = index > 0 ? runs[index - 1].Place : 0;
        if (index < runCount && runs[index].Place - before < 2)
            (index, before) = (runCount, runs[runCount - 1].Place); // no gap is left there
        var place = index < runCount ? (before + runs[index].Place) / 2 : before + Math.Max(1, (ushort.MaxValue - before) / 1000);
        var isFirst = true;
        for (var run = 0; run < runCount; run++)
            isFirst &= !Fits(run);
        if (runCount == runs.Length)
            Array.Resize(ref runs, runCount * 2);
        Array.Copy(runs, index, runs, index + 1, runCount++ - index);
        runs[index] = new Run
        {
            Texture = texture!,
            IsOpaque = opaque,
            IsFirst = isFirst,
            Place = (ushort)place,
        };
        return index;
    }

    /// <summary>Eight cells at a time; the last eight of a row may overlap those before.</summary>
    int HighestPlace(int x, int y, int width, int height)
    {
        var eight = Vector128<ushort>.Count;
        var highest = Vector128<ushort>.Zero;
        ushort single = 0;
        for (var first = y * columns + x; height > 0; height--, first += columns)
        {
            if (width < eight)
            {
                foreach (var place in cells.AsSpan(first, width))
                    single = Math.Max(single, place);
                continue;
            }
            ref var start = ref cells[first];
            for (var at = 0; at < width - eight; at += eight)
                highest = Vector128.Max(highest, Vector128.LoadUnsafe(ref start, (nuint)at));
            highest = Vector128.Max(highest, Vector128.LoadUnsafe(ref start, (nuint)(width - eight)));
        }
        highest = Vector128.Max(highest, Vector128.Shuffle(highest, Vector128.Create((ushort)4, 5, 6, 7, 0, 1, 2, 3)));
        highest = Vector128.Max(highest, Vector128.Shuffle(highest, Vector128.Create((ushort)2, 3, 0, 1, 4, 5, 6, 7)));
        return Math.Max(single, Math.Max(highest[0], highest[1]));
    }

    void Mark(int x, int y, int width, int height, ushort place)
    {
        var eight = Vector128<ushort>.Count;
        var marks = Vector128.Create(place);
        for (var first = y * columns + x; height > 0; height--, first += columns)
        {
            if (width < eight)
            {
                foreach (ref var cell in cells.AsSpan(first, width))
                    cell = place;
                continue;
            }
            ref var start = ref cells[first];
            for (var at = 0; at < width - eight; at += eight)
                marks.StoreUnsafe(ref start, (nuint)at);
            marks.StoreUnsafe(ref start, (nuint)(width - eight));
        }
    }

    /// <summary>Brings the corners that can be seen into the order in which they are drawn. Once for each <see cref="Clear"/>.</summary>
    public void Arrange()
    {
        EndPiece();
        seen.Clear();
        for (var i = pieceCount - 1; i >= 0; i--)
        {
            ref var piece = ref pieces[i];
            piece.Run = IndexOf(piece.Run);
            var corners = piece.Corners.AsSpan(piece.First * 4, piece.Count * 4);
            if (!cover.HidesNothing(piece.Low, piece.High))
            {
                (piece.Corners, piece.First) = (null, seen.Count / 4);
                for (var quad = 0; quad < corners.Length; quad += 4)
                    KeepSeen(corners.Slice(quad, 4));
                piece.Count = seen.Count / 4 - piece.First;
            }
            if (runs[piece.Run].IsOpaque)
                for (var quad = 0; quad < corners.Length; quad += 4)
                    if (IsUpright(corners.Slice(quad, 4)))
                        cover.Add(corners[quad].Place, corners[quad + 2].Place);
            runs[piece.Run].Count += piece.Count;
        }
        quads = first = 0;
        foreach (ref var run in runs.AsSpan(0, runCount))
        {
            run.First = quads;
            first = quads += run.Count;
            run.Count = 0;
        }
        if (arranged.Length < quads * 4)
            arranged = new Vertex[Math.Max(quads * 4, vertices.Length)];
        var parts = CollectionsMarshal.AsSpan(seen);
        foreach (ref readonly var piece in pieces.AsSpan(0, pieceCount))
        {
            ref var run = ref runs[piece.Run];
            (piece.Corners is { } own ? own.AsSpan() : parts)
                .Slice(piece.First * 4, piece.Count * 4)
                .CopyTo(arranged.AsSpan((run.First + run.Count) * 4));
            run.Count += piece.Count;
        }
    }

    void KeepSeen(ReadOnlySpan<Vertex> quad)
    {
        Vector2 low = Vector2.Min(Vector2.Min(quad[0].Place, quad[1].Place), Vector2.Min(quad[2].Place, quad[3].Place)),
            high = Vector2.Max(Vector2.Max(quad[0].Place, quad[1].Place), Vector2.Max(quad[2].Place, quad[3].Place));
        if (cover.HidesAll(low, high))
            return;
        var size = high - low;
        if (size.X * size.Y < LargeArea || !IsUpright(quad))
        {
            seen.AddRange(quad);
            return;
        }
        openParts.Clear();
        cover.FindOpen(low, high, openParts);
        foreach (var (from, to) in openParts)
        foreach (var place in (ReadOnlySpan<Vector2>)[from, new(to.X, from.Y), to, new(from.X, to.Y)])
        {
            var share = (place - low) / size;
            var corner = Vertex.Between(Vertex.Between(quad[0], quad[1], share.X), Vertex.Between(quad[3], quad[2], share.X), share.Y);
            seen.Add(corner with { Place = place });
        }
    }

    /// <summary>A rectangle whose corners run clockwise from the top left.</summary>
    static bool IsUpright(ReadOnlySpan<Vertex> quad) =>
        quad[0].Place.X < quad[2].Place.X
        && quad[0].Place.Y < quad[2].Place.Y
        && quad[1].Place == new Vector2(quad[2].Place.X, quad[0].Place.Y)
        && quad[3].Place == new Vector2(quad[0].Place.X, quad[2].Place.Y);

    /// <summary>A rectangle in a node's space. uv runs from its top left to its bottom right corner.</summary>
    public void Rectangle(
        Texture texture,
        in Matrix3x2 matrix,
        Vector2 min,
        Vector2 max,
        Vector2 uvMin,
        Vector2 uvMax,
        Vector4 top,
        Vector4 bottom
    )
    {
        if (matrix.M12 == 0 && matrix.M21 == 0)
        {
            float left = min.X * matrix.M11 + matrix.M31,
                right = max.X * matrix.M11 + matrix.M31;
            float up = max.Y * matrix.M22 + matrix.M32,
                down = min.Y * matrix.M22 + matrix.M32;
            if (left > right)
            {
                (left, right) = (right, left);
                (uvMin.X, uvMax.X) = (uvMax.X, uvMin.X);
            }
            if (up > down)
            {
                (up, down) = (down, up);
                (uvMin.Y, uvMax.Y) = (uvMax.Y, uvMin.Y);
                (top, bottom) = (bottom, top);
            }
            Upright(texture, left, up, right, down, uvMin, uvMax, top, bottom);
            return;
        }
        Quad(
            texture,
            new Vertex(Vector2.Transform(new(min.X, max.Y), matrix), top, uvMin),
            new Vertex(Vector2.Transform(max, matrix), top, new(uvMax.X, uvMin.Y)),
            new Vertex(Vector2.Transform(new(max.X, min.Y), matrix), bottom, uvMax),
            new Vertex(Vector2.Transform(min, matrix), bottom, new(uvMin.X, uvMax.Y))
        );
    }

    /// <summary>A rectangle in pixels.</summary>
    public void Upright(
        Texture texture,
        float left,
        float up,
        float right,
        float down,
        Vector2 uvMin,
        Vector2 uvMax,
        Vector4 top,
        Vector4 bottom
    )
    {
        if (!Clip.Holds(left, up, right, down))
        {
            isCut = true;
            if (Clip.Misses(left, up, right, down))
                return;
            if (Clip.Fades)
            {
                Cut(
                    texture,
                    [
                        new(new(left, up), top, uvMin),
                        new(new(right, up), top, new(uvMax.X, uvMin.Y)),
                        new(new(right, down), bottom, uvMax),
                        new(new(left, down), bottom, new(uvMin.X, uvMax.Y)),
                    ]
                );
                return;
            }
            var (size, uv) = (new Vector2(right - left, down - up), uvMax - uvMin);
            if (left < Clip.Left)
            {
                uvMin.X += (Clip.Left - left) / size.X * uv.X;
                left = Clip.Left;
            }
            if (right > Clip.Right)
            {
                uvMax.X -= (right - Clip.Right) / size.X * uv.X;
                right = Clip.Right;
            }
            var (above, below) = (Math.Max(0, Clip.Top - up) / size.Y, Math.Max(0, down - Clip.Bottom) / size.Y);
            if (top != bottom)
                (top, bottom) = (Vector4.Lerp(top, bottom, above), Vector4.Lerp(bottom, top, below));
            uvMin.Y += above * uv.Y;
            up += above * size.Y;
            uvMax.Y -= below * uv.Y;
            down -= below * size.Y;
        }
        var corner = Add(texture, left, up, right, down);
        corner[0] = new(new(left, up), top, uvMin);
        corner[1] = new(new(right, up), top, new(uvMax.X, uvMin.Y));
        corner[2] = new(new(right, down), bottom, uvMax);
        corner[3] = new(new(left, down), bottom, new(uvMin.X, uvMax.Y));
    }

    /// <summary>Any four corners in pixels, in order around the shape.</summary>
    public void Quad(Texture texture, in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        Vector2 low = Vector2.Min(Vector2.Min(a.Place, b.Place), Vector2.Min(c.Place, d.Place)),
            high = Vector2.Max(Vector2.Max(a.Place, b.Place), Vector2.Max(c.Place, d.Place));
        if (Clip.Holds(low.X, low.Y, high.X, high.Y))
        {
            var corner = Add(texture, low.X, low.Y, high.X, high.Y);
            (corner[0], corner[1], corner[2], corner[3]) = (a, b, c, d);
            return;
        }
        isCut = true;
        if (!Clip.Misses(low.X, low.Y, high.X, high.Y))
            Cut(texture, [a, b, c, d]);
    }

    /// <summary>The corners of the piece that is being written, to <see cref="Repeat"/> it. Null if a panel cut it or it has several textures.</summary>
    /// <param name="from">The number of quads before it.</param>
    public KeptPiece? Keep(int from) =>
        isCut || first != from || quads == from
            ? null
            : new KeptPiece(texture!, new(left, top), new(right, bottom), vertices.AsSpan(from * 4, (quads - from) * 4).ToArray());

    /// <summary>Draws a kept piece again. False if a panel would cut it, or if nothing was kept.</summary>
    public bool Repeat(KeptPiece? kept)
    {
        if (kept is null || !Clip.Holds(kept.Low.X, kept.Low.Y, kept.High.X, kept.High.Y))
            return false;
        EndPiece();
        (texture, opaque) = (kept.Texture, false);
        Add(kept.Corners, 0, kept.Corners.Length / 4, kept.Low, kept.High);
        return true;
    }

    Span<Vertex> Add(Texture texture, float left, float top, float right, float bottom)
    {
        if (texture != this.texture || IsOpaque != opaque)
        {
            EndPiece();
            (this.texture, opaque) = (texture, IsOpaque);
        }
        if (quads == first)
            (this.left, this.top, this.right, this.bottom) = (left, top, right, bottom);
        else
            (this.left, this.top, this.right, this.bottom) = (
                Math.Min(this.left, left),
                Math.Min(this.top, top),
                Math.Max(this.right, right),
                Math.Max(this.bottom, bottom)
            );
        if (quads * 4 + 4 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        return vertices.AsSpan(quads++ * 4, 4);
    }

    // ---------- cutting ----------

    const int MostCorners = 12;

    /// <summary>Cuts a convex shape at the panel's edges and where its fading begins, since a corner's alpha only works between corners.</summary>
    void Cut(Texture texture, ReadOnlySpan<Vertex> shape)
    {
        if (Clip.Fades)
            IsOpaque = false;
        Span<float> across = [Clip.Left, Clip.Left + Clip.FadeLeft, Clip.Right - Clip.FadeRight, Clip.Right];
        Span<float> along = [Clip.Top, Clip.Top + Clip.FadeTop, Clip.Bottom - Clip.FadeBottom, Clip.Bottom];
        Span<Vertex> column = stackalloc Vertex[MostCorners],
            cell = stackalloc Vertex[MostCorners],
            spare = stackalloc Vertex[MostCorners];
        for (var x = 0; x < 3; x++)
        {
            if (across[x + 1] <= across[x])
                continue;
            var corners = Keep(shape, spare, 0, across[x], 1);
            corners = Keep(spare[..corners], column, 0, across[x + 1], -1);
            for (var y = 0; y < 3 && corners > 2; y++)
            {
                if (along[y + 1] <= along[y])
                    continue;
                var left = Keep(column[..corners], spare, 1, along[y], 1);
                left = Keep(spare[..left], cell, 1, along[y + 1], -1);
                if (left > 2)
                    Fan(texture, cell[..left]);
            }
        }
    }

    /// <summary>Keeps the part of a shape on one side of an upright (axis 0) or level (axis 1) line.</summary>
    static int Keep(ReadOnlySpan<Vertex> shape, Span<Vertex> into, int axis, float edge, int side)
    {
        var count = 0;
        for (var i = 0; i < shape.Length; i++)
        {
            ref readonly var here = ref shape[i];
            ref readonly var next = ref shape[(i + 1) % shape.Length];
            float a = (here.Place[axis] - edge) * side,
                b = (next.Place[axis] - edge) * side;
            if (a >= 0)
                into[count++] = here;
            if (a >= 0 != b >= 0 && a != b)
                into[count++] = Vertex.Between(here, next, a / (a - b));
        }
        return count;
    }

    void Fan(Texture texture, Span<Vertex> shape)
    {
        Vector2 low = shape[0].Place,
            high = low;
        foreach (ref var corner in shape)
        {
            (low, high) = (Vector2.Min(low, corner.Place), Vector2.Max(high, corner.Place));
            if (Clip.Fades)
                corner.Colour *= Clip.Strength(corner.Place);
        }
        for (var i = 1; i + 1 < shape.Length; i += 2)
        {
            var corner = Add(texture, low.X, low.Y, high.X, high.Y);
            (corner[0], corner[1], corner[2], corner[3]) = (shape[0], shape[i], shape[i + 1], shape[Math.Min(i + 2, shape.Length - 1)]);
        }
    }
}
