/*
 * Turns a few points into smooth paths and holds the small vector helpers this takes. Nodes parses
 * words into nodes, and Smooth joins them with cubic curves whose direction at each node comes
 * from its neighbours. Tube first smooths a centre line, walks along it to collect points on both
 * sides, and smooths those again into a closed outline.
 */
using System.Globalization;
using SkiaSharp;

namespace Forge.Drawing;

/// <summary>Paths from few points. A point is "x,y"; a trailing "!" makes it a sharp corner.</summary>
public static class Curve
{
    public readonly record struct Node(SKPoint P, bool Corner);

    /// <summary>
    /// The invariant culture keeps "." as the decimal sign whatever the machine's language.
    /// </summary>
    public static float Num(string s) => float.Parse(s, CultureInfo.InvariantCulture);

    public static SKPoint Point(string s)
    {
        // "12,-3.5!" gives (12, -3.5); only Nodes takes note of the mark.
        var xy = s.TrimEnd('!').Split(',');
        return new(Num(xy[0]), Num(xy[1]));
    }

    public static Node[] Nodes(IEnumerable<string> words) => [.. words.Select(w => new Node(Point(w), w.EndsWith('!')))];

    /// <summary>A smooth line through all nodes; handles never overshoot, so uneven spacing is fine.</summary>
    public static SKPath Smooth(IReadOnlyList<Node> n, bool closed)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(n[0].P);
        // An open line has one segment fewer than nodes; a closed one adds the segment from the
        // last node back to the first. The list must not be empty.
        for (int i = 0, last = closed ? n.Count : n.Count - 1; i < last; i++)
        {
            Node a = n[i], z = n[(i + 1) % n.Count];
            float reach = SKPoint.Distance(a.P, z.P) * .37f;
            b.CubicTo(a.P + Tangent(i, a, z.P - a.P).Times(reach), z.P - Tangent((i + 1) % n.Count, z, z.P - a.P).Times(reach), z.P);
        }
        if (closed) b.Close();
        return b.Detach();

        SKPoint Tangent(int i, Node node, SKPoint chord)
        {
            bool end = !closed && (i == 0 || i == n.Count - 1);
            // A smooth node takes the direction from its previous to its next neighbour, the same
            // for both segments, so they join without a kink. Corners and open ends follow the
            // segment's own chord.
            return (node.Corner || end ? chord : n[(i + 1) % n.Count].P - n[(i + n.Count - 1) % n.Count].P).Unit();
        }
    }

    /// <summary>A limb, tail or horn: a line through the points whose width runs through the given widths.</summary>
    public static SKPath Tube(IReadOnlyList<SKPoint> line, IReadOnlyList<float> widths, bool flatEnd = false)
    {
        using var spine = Smooth([.. line.Select(p => new Node(p, false))], false);
        using var measure = new SKPathMeasure(spine);
        const int steps = 14;
        var left = new List<SKPoint>();
        var right = new List<SKPoint>();
        SKPoint at = line[0], dir = new(0, 1);
        float half = 0;
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps, w = t * (widths.Count - 1);
            // At t = 1, w equals the last index; the cap keeps k + 1 inside the list. There must
            // be at least two widths. With 10, 20, 6 and t = 0.25, w is 0.5 and the width 15.
            int k = Math.Min((int)w, widths.Count - 2);
            half = (widths[k] + (widths[k + 1] - widths[k]) * (w - k)) / 2;
            measure.GetPositionAndTangent(t * measure.Length, out at, out dir);
            SKPoint side = new(-dir.Y * half, dir.X * half);
            // One extra point ahead of the start rounds that end; the line after the loop does the
            // same for the far end unless it is flat.
            if (i == 0) left.Add(at - dir.Times(half * .9f));
            left.Add(at + side);
            right.Add(at - side);
        }
        if (!flatEnd) left.Add(at + dir.Times(half));
        // The outline goes out along one side and comes back along the other. A flat end makes the
        // two points where the sides meet sharp.
        right.Reverse();
        return Smooth([.. left.Concat(right).Select((p, i) => new Node(p, flatEnd && (i == left.Count - 1 || i == left.Count)))], true);
    }

    public static SKPath Oval(SKPoint c, float rx, float ry)
    {
        using var b = new SKPathBuilder();
        b.AddOval(new SKRect(c.X - rx, c.Y - ry, c.X + rx, c.Y + ry));
        return b.Detach();
    }

    public static SKPath Ring(SKPoint c, float radius, float width)
    {
        using var b = new SKPathBuilder();
        b.AddCircle(c.X, c.Y, radius, SKPathDirection.Clockwise);
        // The opposite direction cancels the winding inside, which leaves the hole. The width
        // should be less than the radius.
        b.AddCircle(c.X, c.Y, radius - width, SKPathDirection.CounterClockwise);
        return b.Detach();
    }

    public static SKPath Moved(this SKPath p, SKMatrix m)
    {
        // The result is a new path, and the given one stays as it was.
        var r = new SKPath();
        p.Transform(in m, r);
        return r;
    }

    public static SKPoint Times(this SKPoint p, float k) => new(p.X * k, p.Y * k);
    /// <summary>
    /// Points that coincide give a zero vector instead of a division by zero.
    /// </summary>
    public static SKPoint Unit(this SKPoint p) => p.Length < 1e-4f ? new(0, 0) : p.Times(1 / p.Length);
    /// <summary>Unit vector of a joint angle: 0 hangs down, 90 points forward, 180 up.</summary>
    public static SKPoint Dir(float degrees) => new(MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180));
    public static SKPoint Mix(SKPoint a, SKPoint b, float t) => a + (b - a).Times(t);
}
