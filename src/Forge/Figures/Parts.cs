/*
 * Loads the text descriptions of body parts and weapons once, then turns a named section into
 * pieces in a rig's Ink. Draw walks the rows in order, and order matters: "swing", "still" and
 * "layer" change how later rows are placed, and clipped marks and lines lie on the solid added
 * last. Points are bent first, then moved by the current matrix. Sections can include others
 * through "use".
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>
/// The order is the drawing order, back to front. Ink keeps one list per value and uses the value
/// as its index, so the numbers must stay consecutive from zero; part files name these values too.
/// </summary>
enum Layer { Back, FarArm, Legs, Torso, Head, Hat, NearArm }

/// <summary>Reads parts/*.txt and draws a section of them at a joint. The commands are listed in README.md.</summary>
sealed class Parts
{
    readonly Dictionary<string, List<string[]>> sections = [];

    /// <summary>
    /// A header row of two words, "[a b]", becomes the key "a b", and the rows after it join the
    /// list just stored. Files are read in name order; a section defined twice throws.
    /// </summary>
    public Parts(string folder)
    {
        List<string[]> lines = [];
        foreach (var file in Directory.GetFiles(folder, "*.txt").Order())
            foreach (var r in Notation.Rows(file))
                if (r[0][0] == '[') sections.Add($"{r[0][1..]} {r[1][..^1]}", lines = []);
                else lines.Add(r);
    }

    /// <summary>A rig setting inside a section, such as "sleeve main .6 18"; empty when the section has none.</summary>
    public string[] Setting(string section, string key) => sections[section].FirstOrDefault(r => r[0] == key)?[1..] ?? [];

    /// <summary>The points of a weapon that lie beyond the hand, towards its tip.</summary>
    public IEnumerable<SKPoint> Reach(string section) => sections[section].SelectMany(r => r[0] switch
    {
        "fill" => r[2..].Select(Curve.Point),
        "tube" => r[3..].Select(Curve.Point),
        "oval" => [Curve.Point(r[2]) - Curve.Point(r[3]), Curve.Point(r[2]) + Curve.Point(r[3])],
        _ => Enumerable.Empty<SKPoint>(),
    }).Where(p => p.Y < 0);

    /// <summary>Draws a section at a joint; "bend" may move its points first (trunks and skirts).</summary>
    public void Draw(string section, IBody rig, SKMatrix joint, Layer layer, Func<SKPoint, SKPoint>? bend = null)
    {
        Fighter who = rig.Who;
        Ink ink = rig.Ink;
        // Only the placing of this call changes; the joint itself is kept for "swing" and "still"
        // to start from.
        SKMatrix at = joint;
        ink.Layer = layer;
        foreach (var r in sections[section])
            switch (r[0])
            {
                case "fill": ink.Solid(Closed(r[2..]), who.Color(r[1])); break;
                case "mark": ink.Mark(Closed(r[2..]), who.Color(r[1])); break;
                // Glass is not clipped to a solid, so it may reach past what lies beneath; its
                // edge is 2 wide at every figure size.
                case "glass": ink.Mark(Closed(r[2..]), who.Color(r[1]).WithAlpha(64), false); ink.Line(Closed(r[2..]), who.Color(r[1]).Light(), 2); break;
                case "line": ink.Line(Curve.Smooth(Nodes(r[3..]), false).Moved(at), who.Color(r[1]), Curve.Num(r[2]) * rig.Size, true); break;
                case "oval": ink.Solid(Oval(r), who.Color(r[1])); break;
                case "ring": ink.Solid(Curve.Ring(Nodes([r[2]])[0].P, Curve.Num(r[3]), Curve.Num(r[4])).Moved(at), who.Color(r[1])); break;
                case "dot": ink.Mark(Oval(r), who.Color(r[1])); break;
                case "tube":
                    ink.Solid(Curve.Tube([.. Nodes(r[3..]).Select(n => n.P)], [.. r[2].Split(',').Select(Curve.Num)]).Moved(at), who.Color(r[1]));
                    break;
                case "swing":
                    var p = Curve.Point(r[1]);
                    // Turns about p in the section's own space, before the joint applies. It
                    // starts from the joint again, so swings replace each other and do not add up:
                    // sway .5 with 20 gives 10 degrees.
                    at = joint.PreConcat(SKMatrix.CreateRotationDegrees(rig.Pose["sway"] * Curve.Num(r[2]), p.X, p.Y));
                    break;
                case "still": at = joint; break;
                case "layer": ink.Layer = r[1] == "own" ? layer : Enum.Parse<Layer>(r[1]); break;
                // The used section takes the current matrix as its joint and the current layer as
                // its "own". Its swings end with it, but Ink.Layer is shared, so a layer it sets
                // stays in force for the rows that follow.
                case "use": Draw($"{r[1]} {r[2]}", rig, at, ink.Layer, bend); break;
                case "eyes": Face.Eyes(rig, at, Curve.Point(r[1]), Curve.Point(r[2]), Curve.Point(r[3]), r[4..]); break;
                case "mouth": Face.Mouth(rig, at, Curve.Point(r[1]), Curve.Num(r[2])); break;
                case "cord":
                    // A drawn string lies over the chest, its arrow over everything but the near hand.
                    SKPoint a = at.MapPoint(Curve.Point(r[1])), b = at.MapPoint(Curve.Point(r[2])), rest = Curve.Mix(a, b, .5f);
                    bool drawn = rig.Pose["pull"] > .5f;
                    SKPoint nock = drawn ? rig.NearHand : rest;
                    if (drawn) ink.Layer = Layer.Head;
                    ink.Line(Curve.Smooth([new(a, true), new(nock, true), new(b, true)], false), SKColors.White, 1.6f);
                    if (!drawn) break;
                    ink.Layer = Layer.NearArm;
                    // These points are already in figure space, so Moved is not applied again.
                    // With rest at 0,0 and the nock at -30,0 the shaft ends at 30,0 and the
                    // arrowhead's tip is at 43,0.
                    SKPoint way = (rest - nock).Unit(), head = rest + way.Times(30), side = new(-way.Y * 5, way.X * 5);
                    ink.Solid(Curve.Tube([nock, head], [2.6f, 2.6f]), who.Color("wood"));
                    ink.Solid(Curve.Smooth([new(head + way.Times(13), true), new(head + side, true), new(head - side, true)], true), who.Color("glow"));
                    break;
            }

        // Bending works on section coordinates, before any matrix. Swing pivots, cord ends, eyes
        // and mouths do not pass through here and stay unbent.
        Curve.Node[] Nodes(string[] points) =>
            bend == null ? Curve.Nodes(points) : [.. Curve.Nodes(points).Select(n => n with { P = bend(n.P) })];

        SKPath Closed(string[] points) => Curve.Smooth(Nodes(points), true).Moved(at);

        SKPath Oval(string[] r)
        {
            // Only the centre is bent; the size keeps its shape. An optional fifth word turns the
            // oval about that centre.
            SKPoint c = Nodes([r[2]])[0].P, size = Curve.Point(r[3]);
            var turn = r.Length > 4 ? SKMatrix.CreateRotationDegrees(Curve.Num(r[4]), c.X, c.Y) : SKMatrix.Identity;
            return Curve.Oval(c, size.X, size.Y).Moved(at.PreConcat(turn));
        }
    }
}
