/*
 * Builds four convex solids from their corner points and paints them as flat pictures. Jobs
 * supplies the corners, FacesOf finds the faces from them, and Die yields an icon, the frames of a
 * tumble and, for the cube, one picture per face. Each picture combines Facing, which brings one
 * face to the front, with a slight tilt and perhaps a turn, and hands the matrix to Draw. The
 * order in which FacesOf finds the faces decides which face is shown and how many pips it bears.
 */
using System.Numerics;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.DiceBoard;

/// <summary>The four dice as solids: the frames of a tumble, and at rest. The game writes the number on all but the cube, which has pips.</summary>
sealed class DieMaker : IMaker
{
    /// <summary>
    /// One frame turns by 360 / 16 = 22.5 degrees. Frame 0 is unturned, and a seventeenth would
    /// equal it, so the tumble loops without a jump.
    /// </summary>
    const int Frames = 16;
    const float Size = 150, Phi = 1.618034f;

    /// <summary>
    /// The order of the signs sets the order of the corners and so of the faces; swapping them can
    /// move the pips to other faces.
    /// </summary>
    static readonly float[] signs = [1, -1];

    /// <summary>
    /// Normal has length one and points outwards; Corners run in order around the face.
    /// </summary>
    sealed record Face(Vector3 Normal, Vector3[] Corners);

    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("diceboard/dice", () =>
        {
            // The four cube corners whose product is positive, such as (1, 1, 1) and (1, -1, -1),
            // form the tetrahedron.
            Vector3[] cube = [.. from x in signs from y in signs from z in signs select new Vector3(x, y, z)];
            return
            [
                .. Die(4, [.. cube.Where(v => v.X * v.Y * v.Z > 0)], Palette.Vermilion),
                .. Die(6, cube, Palette.Cream),
                .. Die(12, [.. cube, .. Rectangles(1 / Phi, Phi)], Palette.Teal),
                .. Die(20, [.. Rectangles(1, Phi)], Palette.Purple),
            ];
        });
    }

    /// <summary>The corners of three rectangles that stand at right angles to each other.</summary>
    static IEnumerable<Vector3> Rectangles(float one, float other) =>
        from a in signs from b in signs from corner in new Vector3[] { new(0, a * one, b * other), new(a * one, b * other, 0), new(b * other, 0, a * one) } select corner;

    static IEnumerable<Picture> Die(int sides, Vector3[] corners, Ramp ramp)
    {
        var faces = FacesOf([.. corners.Select(Vector3.Normalize)]);
        // Row vectors meet the left matrix first: Facing, then tilt, then turn.
        var tilt = Matrix4x4.CreateRotationY(sides == 4 ? 0.62f : sides == 6 ? 0.3f : 0.14f) * Matrix4x4.CreateRotationX(sides == 6 ? 0.32f : 0.14f);
        // The cube's icon shows face 4, the one with five pips; its tumble starts from face 0.
        yield return new($"die_d{sides}_icon", Size, Size, g => Draw(g, faces, Facing(faces[sides == 6 ? 4 : 0]) * tilt, ramp));
        foreach (var frame in Enumerable.Range(0, Frames))
        {
            var turn = Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(new(0.8f, -1, 0.45f)), frame * MathF.Tau / Frames);
            yield return new($"die_d{sides}_tumble_{frame:00}", Size, Size, g => Draw(g, faces, Facing(faces[0]) * tilt * turn, ramp));
        }
        foreach (var (index, face) in sides == 6 ? faces.Index() : [])
            yield return new($"die_d6_face_{index + 1}", Size, Size, g => Draw(g, faces, Facing(face) * tilt, ramp));
    }

    /// <summary>Each plane through three corners that has all the others behind it.</summary>
    static List<Face> FacesOf(Vector3[] corners)
    {
        List<Face> faces = [];
        foreach (var (a, cross) in from a in corners from b in corners from c in corners select (a, Vector3.Cross(b - a, c - a)))
        {
            var normal = Vector3.Normalize(cross);
            // Equal corners give a zero cross product and a useless normal, so the length is
            // tested first. The last test drops planes already found through other corners.
            if (cross.Length() < 0.01f || corners.Any(v => Vector3.Dot(v - a, normal) > 0.001f) || faces.Exists(face => Vector3.Dot(face.Normal, normal) > 0.99f))
                continue;
            var u = a - normal * Vector3.Dot(a, normal);
            var onPlane = corners.Where(v => Vector3.Dot(v - a, normal) > -0.001f);
            // Sorts by the angle around the normal, measured from u, which points from the face's
            // middle to a. Draw needs this order for outlines and pips.
            faces.Add(new(normal, [.. onPlane.OrderBy(v => MathF.Atan2(Vector3.Dot(v, Vector3.Cross(normal, u)), Vector3.Dot(v, u)))]));
        }
        return faces;
    }

    /// <summary>Turns a face to the viewer, standing on one of its edges.</summary>
    static Matrix4x4 Facing(Face face) => Matrix4x4.CreateLookAt(Vector3.Zero, -face.Normal, -(face.Corners[0] + face.Corners[1]));

    static void Draw(Brush g, List<Face> faces, Matrix4x4 turn, Ramp k)
    {
        // The corners lie at distance 1, so they stay within 68 of the middle; half the ink line
        // makes 74.5 of the 75 available.
        SKPoint Seen(Vector3 point) => Vector3.Transform(point, turn) is var v ? new(Size / 2 + v.X * 68, Size / 2 - v.Y * 68) : default;
        SKPath Outline(IEnumerable<Vector3> points) => Shape.Poly([.. points.Select(Seen).SelectMany(p => new[] { p.X, p.Y })]);
        // The front faces of a convex solid never overlap, so they need no sorting by depth.
        var front = faces.Index().Where(face => Vector3.Transform(face.Item.Normal, turn).Z > 0.01f).ToList();
        foreach (var (_, face) in front) g.Line(Outline(face.Corners), Palette.Ink, 13);
        foreach (var (_, face) in front) g.Line(Outline(face.Corners), k.Dark, 3);
        foreach (var (index, face) in front)
        {
            var lit = Math.Clamp(Vector3.Dot(Vector3.Transform(face.Normal, turn), Vector3.Normalize(new(-0.45f, 0.7f, 0.75f))), 0, 1);
            // Both mixes meet at Mid when lit is 0.55; 0.775 lies halfway from Mid to Light.
            var tone = lit > 0.55f ? Brush.Mix(k.Mid, k.Light, (lit - 0.55f) / 0.45f) : Brush.Mix(k.Dark, k.Mid, lit / 0.55f);
            var shape = Outline(face.Corners);
            g.FillLine(shape, 0.6f, 1, Brush.Mix(tone, k.Light, 0.35f), tone);
            g.Line(shape, Brush.Mix(k.Light, SKColors.White, 0.4f).WithAlpha(170), 2.5f);
            if (faces.Count != 6)
                continue;
            Vector3 right = face.Corners[1] - face.Corners[0], up = face.Corners[3] - face.Corners[0], middle = (face.Corners[0] + face.Corners[2]) / 2;
            // Digits are places on a 3 by 3 grid, column place % 3 and row place / 3: "2" is
            // column +1, row -1.
            foreach (var pip in new[] { "4", "08", "048", "0268", "02468", "023568" }[index].Select(place => place - '0'))
            {
                var centre = middle + (right * (pip % 3 - 1) + up * (pip / 3 - 1)) * 0.27f;
                // The rim is a 24-sided ring in the plane of the face, so a pip flattens with its
                // tilted face.
                var rim = Enumerable.Range(0, 24).Select(i => centre + (right * MathF.Cos(i * MathF.Tau / 24) + up * MathF.Sin(i * MathF.Tau / 24)) * (index == 0 ? 0.17f : 0.105f));
                g.Fill(Outline(rim), index == 0 ? Palette.Vermilion.Mid : Palette.Ink);
            }
        }
    }
}
