using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner: place in pixels, premultiplied colour that may exceed 1, place on the texture.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Vertex(Vector2 place, Vector4 colour, Vector2 uv)
{
    public const int Bytes = 32;
    public Vector2 Place = place;
    public Vector4 Colour = colour;
    public Vector2 Uv = uv;

    public static Vertex Between(in Vertex a, in Vertex b, float t) => new(Vector2.Lerp(a.Place, b.Place, t), Vector4.Lerp(a.Colour, b.Colour, t), Vector2.Lerp(a.Uv, b.Uv, t));
}

/// <summary>So many quads in a row with one texture.</summary>
struct Run { public Texture Texture; public int First, Count; }

/// <summary>
/// All corners of a frame in drawing order. Panels cut here, not on the graphics card, so that a scrolling list does not break
/// the batch; quads that reach over an edge become polygons.
/// </summary>
sealed class QuadBatch
{
    Vertex[] vertices = new Vertex[16384];
    Run[] runs = new Run[64];
    int quads, runCount;

    public Clip Clip;
    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, quads * 4);
    public Vertex[] Buffer => vertices;
    public ReadOnlySpan<Run> Runs => runs.AsSpan(0, runCount);
    public int Quads => quads;

    public void Clear() => quads = runCount = 0;

    /// <summary>A rectangle in a node's space. uv runs from its top left to its bottom right corner.</summary>
    public void Rectangle(Texture texture, in Matrix3x2 matrix, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Vector4 top, Vector4 bottom)
    {
        if (matrix.M12 == 0 && matrix.M21 == 0)
        {
            float left = min.X * matrix.M11 + matrix.M31, right = max.X * matrix.M11 + matrix.M31;
            float up = max.Y * matrix.M22 + matrix.M32, down = min.Y * matrix.M22 + matrix.M32;
            if (left > right) { (left, right) = (right, left); (uvMin.X, uvMax.X) = (uvMax.X, uvMin.X); }
            if (up > down) { (up, down) = (down, up); (uvMin.Y, uvMax.Y) = (uvMax.Y, uvMin.Y); (top, bottom) = (bottom, top); }
            Upright(texture, left, up, right, down, uvMin, uvMax, top, bottom);
            return;
        }
        Quad(texture,
            new Vertex(Vector2.Transform(new(min.X, max.Y), matrix), top, uvMin),
            new Vertex(Vector2.Transform(max, matrix), top, new(uvMax.X, uvMin.Y)),
            new Vertex(Vector2.Transform(new(max.X, min.Y), matrix), bottom, uvMax),
            new Vertex(Vector2.Transform(min, matrix), bottom, new(uvMin.X, uvMax.Y)));
    }

    /// <summary>A rectangle in pixels.</summary>
    public void Upright(Texture texture, float left, float up, float right, float down, Vector2 uvMin, Vector2 uvMax, Vector4 top, Vector4 bottom)
    {
        if (!Clip.Holds(left, up, right, down))
        {
            if (Clip.Misses(left, up, right, down)) return;
            if (Clip.Fades)
            {
                Cut(texture, [new(new(left, up), top, uvMin), new(new(right, up), top, new(uvMax.X, uvMin.Y)), new(new(right, down), bottom, uvMax), new(new(left, down), bottom, new(uvMin.X, uvMax.Y))]);
                return;
            }
            var (size, uv) = (new Vector2(right - left, down - up), uvMax - uvMin);
            if (left < Clip.Left) { uvMin.X += (Clip.Left - left) / size.X * uv.X; left = Clip.Left; }
            if (right > Clip.Right) { uvMax.X -= (right - Clip.Right) / size.X * uv.X; right = Clip.Right; }
            var (above, below) = (Math.Max(0, Clip.Top - up) / size.Y, Math.Max(0, down - Clip.Bottom) / size.Y);
            if (top != bottom) (top, bottom) = (Vector4.Lerp(top, bottom, above), Vector4.Lerp(bottom, top, below));
            uvMin.Y += above * uv.Y; up += above * size.Y;
            uvMax.Y -= below * uv.Y; down -= below * size.Y;
        }
        var corner = Add(texture);
        corner[0] = new(new(left, up), top, uvMin);
        corner[1] = new(new(right, up), top, new(uvMax.X, uvMin.Y));
        corner[2] = new(new(right, down), bottom, uvMax);
        corner[3] = new(new(left, down), bottom, new(uvMin.X, uvMax.Y));
    }

    /// <summary>Any four corners in pixels, in order around the shape.</summary>
    public void Quad(Texture texture, in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        Vector2 low = Vector2.Min(Vector2.Min(a.Place, b.Place), Vector2.Min(c.Place, d.Place)), high = Vector2.Max(Vector2.Max(a.Place, b.Place), Vector2.Max(c.Place, d.Place));
        if (Clip.Holds(low.X, low.Y, high.X, high.Y))
        {
            var corner = Add(texture);
            (corner[0], corner[1], corner[2], corner[3]) = (a, b, c, d);
        }
        else if (!Clip.Misses(low.X, low.Y, high.X, high.Y)) Cut(texture, [a, b, c, d]);
    }

    Span<Vertex> Add(Texture texture)
    {
        if (quads * 4 + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        if (runCount == 0 || runs[runCount - 1].Texture != texture)
        {
            if (runCount == runs.Length) Array.Resize(ref runs, runCount * 2);
            runs[runCount++] = new Run { Texture = texture, First = quads };
        }
        runs[runCount - 1].Count++;
        return vertices.AsSpan(quads++ * 4, 4);
    }

    // ---------- cutting ----------

    const int MostCorners = 12;

    /// <summary>Cuts a convex shape at the panel's edges and where its fading begins, since a corner's alpha only works between corners.</summary>
    void Cut(Texture texture, ReadOnlySpan<Vertex> shape)
    {
        Span<float> across = [Clip.Left, Clip.Left + Clip.FadeLeft, Clip.Right - Clip.FadeRight, Clip.Right];
        Span<float> along = [Clip.Top, Clip.Top + Clip.FadeTop, Clip.Bottom - Clip.FadeBottom, Clip.Bottom];
        Span<Vertex> column = stackalloc Vertex[MostCorners], cell = stackalloc Vertex[MostCorners], spare = stackalloc Vertex[MostCorners];
        for (var x = 0; x < 3; x++)
        {
            if (across[x + 1] <= across[x]) continue;
            var corners = Keep(shape, spare, 0, across[x], 1);
            corners = Keep(spare[..corners], column, 0, across[x + 1], -1);
            for (var y = 0; y < 3 && corners > 2; y++)
            {
                if (along[y + 1] <= along[y]) continue;
                var left = Keep(column[..corners], spare, 1, along[y], 1);
                left = Keep(spare[..left], cell, 1, along[y + 1], -1);
                if (left > 2) Fan(texture, cell[..left]);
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
            float a = (here.Place[axis] - edge) * side, b = (next.Place[axis] - edge) * side;
            if (a >= 0) into[count++] = here;
            if (a >= 0 != b >= 0 && a != b) into[count++] = Vertex.Between(here, next, a / (a - b));
        }
        return count;
    }

    void Fan(Texture texture, Span<Vertex> shape)
    {
        if (Clip.Fades) foreach (ref var corner in shape) corner.Colour *= Clip.Strength(corner.Place);
        for (var i = 1; i + 1 < shape.Length; i += 2)
        {
            var corner = Add(texture);
            (corner[0], corner[1], corner[2], corner[3]) = (shape[0], shape[i], shape[i + 1], shape[Math.Min(i + 2, shape.Length - 1)]);
        }
    }
}
