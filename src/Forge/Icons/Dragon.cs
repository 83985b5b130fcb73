using Forge.Drawing;
using SkiaSharp;

namespace Forge.Icons;

/// <summary>
/// A small dragon on a field of 190. The body is one line with a width, drawn in stretches so that it can lie over itself;
/// that line, face, legs, horns, mane, back and what it holds make the character.
/// </summary>
sealed class Dragon(string[] row, int look, float time)
{
    const float Ink = 4;

    readonly Ramp body = Palette.Tone(row[1]), belly = Palette.Tone(row[2]), mane = Palette.Tone(row[3]);
    readonly string horns = row[4], back = row[5], ears = row[6], holds = row[7];

    /// <summary>Head size, place of the held thing, legs, body, face.</summary>
    readonly string[][] build = [.. string.Join(' ', row).Split('|').Skip(1).Select(Notation.Words)];

    float HeadSize => Curve.Num(build[0][0]);

    string Snout => build[4][0];
    string Gaze => build[4][1];
    bool Has(string feature) => build[4].Contains(feature);

    /// <summary>The golden look keeps its colours but wears gold on horns and claws.</summary>
    Ramp Horn => look == 2 ? Palette.Gilt : look == 1 ? Palette.Silver : Palette.Tone("bone");

    float Sway(float phase, float size) => MathF.Sin((time + phase) * MathF.Tau) * size;

    SKPoint Head => Curve.Point(build[3][^1]) + new SKPoint(16 * HeadSize + Sway(0, 1.6f), -8 * HeadSize + Sway(.12f, 2.6f));

    /// <param name="Belly">Where the belly begins, from -1 (the left edge, seen along the line) to 1: there it is turned away from us.</param>
    readonly record struct Joint(SKPoint At, float Width, float Belly);

    /// <summary>From the tip of the tail to the neck. What lies on the ground moves least.</summary>
    Joint[] Line()
    {
        var keys = build[3].Select(word => word.Split(',').Select(Curve.Num).ToArray())
            .Select((n, i) => (X: n[0], Y: n[1], W: n[2], Move: i == 0 ? 5 : Math.Clamp((170 - n[1]) / 45, 0, 2.2f), Belly: n.Length > 3 ? n[3] : .3f)).ToArray();
        var points = new List<Joint>();
        SKPoint P(int i)
        {
            i = Math.Clamp(i, 0, keys.Length - 1);
            return new(keys[i].X + Sway(i * .09f, keys[i].Move), keys[i].Y + Sway(.25f + i * .09f, keys[i].Move));
        }
        for (var i = 0; i < keys.Length - 1; i++)
            for (var step = 0; step < 8; step++)
            {
                var t = step / 8f;
                SKPoint a = P(i - 1), b = P(i), c = P(i + 1), d = P(i + 2);
                float Mix(float p0, float p1, float p2, float p3) => .5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t);
                points.Add(new(new(Mix(a.X, b.X, c.X, d.X), Mix(a.Y, b.Y, c.Y, d.Y)), keys[i].W + (keys[i + 1].W - keys[i].W) * t, keys[i].Belly + (keys[i + 1].Belly - keys[i].Belly) * t));
            }
        points.Add(new(P(keys.Length - 1), keys[^1].W, keys[^1].Belly));
        return [.. points];
    }

    /// <summary>The outline of a stretch of the line: from one side, round the end, back on the other. Side 0 is the middle.</summary>
    static SKPath Band(Joint[] line, int from, int to, float left = -1, float right = 1, bool belly = false)
    {
        SKPoint Side(int i, float side)
        {
            var (a, b) = (line[Math.Max(0, i - 1)].At, line[Math.Min(line.Length - 1, i + 1)].At);
            var d = b - a;
            var length = Math.Max(.01f, MathF.Sqrt(d.X * d.X + d.Y * d.Y));
            var w = line[i].Width / 2 * side;
            return new(line[i].At.X - d.Y / length * w, line[i].At.Y + d.X / length * w);
        }
        return Shape.Make(p =>
        {
            p.MoveTo(Side(from, belly ? Math.Min(right, line[from].Belly) : left));
            for (var i = from + 1; i <= to; i++) p.LineTo(Side(i, belly ? Math.Min(right, line[i].Belly) : left));
            for (var i = to; i >= from; i--) p.LineTo(Side(i, right));
            p.Close();
        });
    }

    public void Draw(Brush g)
    {
        // Antlers need the room.
        g.C.Translate(7, 18);
        g.C.Scale(.9f);
        g.Fill(Shape.Oval(92, 179, 74, 8), Palette.Ink.WithAlpha(80), 6);
        if (look == 2) g.Glow(95, 100, 94, Palette.Gold, .5f + Sway(0, .08f));
        var line = Line();
        Legs(g, far: true);
        if (back == "heads") foreach (var (x, y, size) in new[] { (28f, 84f, .62f), (152f, 106f, .6f) }) SmallHead(g, x, y, size, line);
        if (back == "wings") Wing(g, new(92, 112), -1);
        Tail(g, line[0].At, line[3].At);
        const int Length = 16;
        for (var from = 0; from < line.Length - 1; from += Length)
        {
            Stretch(g, line, Math.Max(0, from - 1), Math.Min(line.Length - 1, from + Length));
            // The seam between two stretches is painted over: only the outer rims stay.
            if (from > 0) Skin(g, line, from - 6, Math.Min(line.Length - 1, from + 5));
        }
        if (look > 0) Collar(g, line);
        Legs(g, far: false);
        if (back == "shell") g.At(-34, -2, () => Shell(g));
        Hold(g);
        if (back == "wings") Wing(g, new(68, 112), 1);
        g.At(Head.X, Head.Y, () =>
        {
            g.C.Translate(-Head.X, -Head.Y);
            DrawHead(g);
        }, HeadSize);
    }

    /// <summary>Who stands on its legs has a second pair behind the body.</summary>
    void Legs(Brush g, bool far)
    {
        foreach (var leg in build[2].Where(word => word != "-").Select(word => word.Split('>').Select(Curve.Point).ToArray()))
        {
            if (far && (leg.Length == 1 || leg[1].Y < 160)) continue;
            g.At(far ? 17 : 0, far ? -3 : 0, () =>
            {
                if (leg.Length > 1)
                {
                    var limb = Curve.Tube([leg[0], Curve.Mix(leg[0], leg[1], .5f) + new SKPoint(-4, 3), leg[1]], [24, 15, 13]);
                    g.Line(limb, Palette.Ink, Ink * 1.6f);
                    g.FillV(limb, far ? body.Dark : body.Mid, Brush.Mix(body.Mid, body.Dark, far ? .8f : .3f));
                }
                Claw(g, leg[^1].X, leg[^1].Y);
            });
        }
    }

    /// <summary>The head alone, for rewards: 84 wide.</summary>
    public void Portrait(Brush g) => g.At(42, 44, () =>
    {
        g.C.Translate(-Head.X - 5, -Head.Y + 9);
        DrawHead(g);
    }, .64f);

    void Stretch(Brush g, Joint[] line, int from, int to)
    {
        Spine(g, line, from, to);
        var band = Band(line, from, to);
        g.Line(band, Palette.Ink, Ink * 2);
        Skin(g, line, from, to);
    }

    void Skin(Brush g, Joint[] line, int from, int to)
    {
        g.Fill(Band(line, from, to, -1.02f, 1.02f), Brush.Mix(body.Mid, body.Dark, .15f));
        g.Fill(Band(line, from, to, -.95f, .1f), body.Mid);
        g.Fill(Band(line, from, to, -.75f, -.35f), Brush.Mix(body.Light, body.Mid, .35f));
        g.Fill(Band(line, from, to, right: 1.02f, belly: true), belly.Mid);
        for (var i = from + 3 - from % 4; i < to; i += 4)
            if (line[i].Belly < .95f) g.Fill(Band(line, i, Math.Min(to, i + 1), right: 1.02f, belly: true), Brush.Mix(belly.Mid, belly.Dark, .55f));
    }

    /// <summary>What grows along the back.</summary>
    void Spine(Brush g, Joint[] line, int from, int to)
    {
        if (back is "shell" or "hood") return;
        var k = look > 0 && back == "spikes" ? Horn : mane;
        for (var i = Math.Max(from, 10) + 2; i < to; i += back == "fleece" ? 4 : 5)
        {
            var (a, b) = (line[i - 2].At, line[Math.Min(line.Length - 1, i + 2)].At);
            var turn = MathF.Atan2(b.Y - a.Y, b.X - a.X) * 180 / MathF.PI;
            // Where the body is turned away from us the back lies on the other side; at the bends nothing stands out.
            if (line[i].Belly is > .5f and < .97f) continue;
            if (line[i].Belly >= .97f) turn += 180;
            var w = line[i].Width / 2;
            g.At(line[i].At.X, line[i].At.Y, () =>
            {
                g.C.Translate(0, -w + 2);
                var tip = 1 + look * .12f;
                var p = back switch
                {
                    "spikes" => Shape.Poly(-7, 3, -4, -13 * tip, 7, 3),
                    "fins" => Shape.Svg("M-9,3 C-12,-8 -6,-16 -10,-18 C2,-16 10,-6 9,3 Z"),
                    "needles" => Shape.Star(0, -3, 11 * tip, .35f, 7),
                    "cloud" or "fleece" => Shape.Oval(0, -2, 10, 9),
                    _ => Shape.Svg("M-8,3 C-14,-6 -12,-16 -16,-20 C-2,-18 2,-12 2,-8 C4,-12 4,-14 2,-18 C10,-12 11,-4 8,3 Z"),
                };
                g.Line(p, Palette.Ink, Ink * 2);
                g.FillV(p, k.Light, k.Mid);
            }, rotate: turn);
        }
    }

    void Tail(Brush g, SKPoint tip, SKPoint before) => g.At(tip.X, tip.Y, () =>
    {
        var tuft = Shape.Svg("M0,6 C-16,2 -16,-16 -6,-28 C-4,-18 0,-16 2,-12 C4,-20 10,-22 16,-24 C18,-10 12,4 0,6 Z");
        g.Line(tuft, Palette.Ink, Ink * 2);
        g.FillV(tuft, mane.Light, mane.Mid, mane.Dark);
    }, rotate: MathF.Atan2(tip.Y - before.Y, tip.X - before.X) * 180 / MathF.PI + 90);

    /// <summary>Who was merged wears a collar and rings.</summary>
    void Collar(Brush g, Joint[] line)
    {
        foreach (var at in look == 1 ? new[] { line.Length - 13 } : [line.Length - 13, line.Length / 2, 11])
        {
            var ring = Band(line, at, at + 3, -1.08f, 1.08f);
            g.Line(ring, Palette.Ink, Ink * 1.6f);
            g.Metal(ring, Horn);
        }
    }

    void Claw(Brush g, float x, float y)
    {
        SKPath[] toes = [Shape.Oval(x - 8, y + 4, 6, 6), Shape.Oval(x + 8, y + 4, 6, 6), Shape.Oval(x, y + 6, 6.5f, 6.5f)];
        foreach (var toe in toes) g.Line(toe, Palette.Ink, Ink * 1.6f);
        foreach (var toe in toes) g.FillV(toe, body.Light, body.Mid);
        foreach (var dx in new[] { -9f, 0, 9 }) g.Fill(Shape.Poly(x + dx - 2.5f, y + 8, x + dx + 2.5f, y + 8, x + dx, y + 14), Horn.Light);
    }

    void Shell(Brush g)
    {
        var shell = Shape.Svg("M54,166 C48,122 84,104 112,106 C146,108 164,134 158,166 Z");
        g.Line(shell, Palette.Ink, Ink * 2);
        g.FillV(shell, mane.Light, mane.Mid, mane.Dark);
        g.Clip(shell, () =>
        {
            foreach (var (x, y, r) in new[] { (106f, 134f, 20f), (70f, 146f, 14f), (142f, 146f, 14f), (106f, 172f, 15f) })
            {
                var plate = Shape.Star(x, y, r, .87f, 3);
                g.Line(plate, mane.Dark, 5);
                g.FillV(plate, mane.Light, Brush.Mix(mane.Light, mane.Mid, .7f));
            }
        });
        var edge = Shape.Round(48, 160, 116, 12, 6);
        g.Line(edge, Palette.Ink, Ink * 1.6f);
        g.FillV(edge, Horn.Light, Horn.Mid);
    }

    void Wing(Brush g, SKPoint at, int side) => g.At(at.X + side * 6, at.Y + 10, () =>
    {
        var wing = Shape.Svg("M0,6 C-6,-26 -34,-44 -62,-42 C-54,-34 -56,-28 -62,-22 C-50,-20 -48,-14 -50,-6 C-40,-8 -34,-2 -32,6 C-24,2 -14,6 0,14 Z");
        g.Line(wing, Palette.Ink, Ink * 2);
        g.FillV(wing, mane.Light, mane.Mid, mane.Dark);
        foreach (var (x, y) in new[] { (-54f, -38f), (-54f, -22f), (-42f, -8f) }) g.Line(-2, 6, x, y, mane.Dark.WithAlpha(170), 3);
    }, side < 0 ? 1.05f : 1.2f, Sway(.1f, 7) * side + (side < 0 ? 40 : -6));

    void SmallHead(Brush g, float x, float y, float size, Joint[] line)
    {
        var root = line[line.Length * (x < 90 ? 40 : 50) / 100].At;
        var sway = Sway(x / 100, 3);
        var neck = Shape.Make(p => { p.MoveTo(root); p.QuadTo(new SKPoint((root.X + x) / 2 + (x < 90 ? -14 : 16), (root.Y + y) / 2), new SKPoint(x + sway, y + 8)); });
        g.Line(neck, Palette.Ink, 22);
        g.Line(neck, body.Mid, 13);
        g.At(x + sway, y, () =>
        {
            g.C.Translate(-Head.X, -Head.Y);
            DrawHead(g, plain: true);
        }, size, flip: x < 90);
    }

    void Hold(Brush g)
    {
        if (holds == "-") return;
        var place = Curve.Point(build[1][0]);
        var (x, y) = (place.X, place.Y + Sway(.3f, 3));
        switch (holds)
        {
            case "pearl":
                g.Glow(x, y, 34, Palette.Tone("sky").Light, .8f);
                var pearl = Shape.Oval(x, y, 14, 14);
                g.Rim(pearl, Ink, 2);
                g.FillV(pearl, SKColors.White, Brush.Hex(0xCFE8FF), Brush.Hex(0x9CA8E8));
                g.Fill(Shape.Oval(x - 4, y - 5, 4, 3), SKColors.White);
                break;
            case "lantern": g.Lantern(x, y, .62f, .8f); break;
            default:
                var (icon, tone) = holds switch
                {
                    "lute" => ("banjo", "wood"), "scales" => ("scales", "gold"), "bolt" => ("electric", "yellow"), "note" => ("double-quaver", "amber"),
                    "flower" => ("lotus", "rose"), "sun" => ("eclipse-flare", "orange"), "letter" => ("envelope", "cream"), _ => throw new FormatException($"no dragon holds '{holds}'"),
                };
                g.Icon(icon, x, y, 44, Palette.Tone(tone), Ink);
                break;
        }
    }

    void DrawHead(Brush g, bool plain = false) => g.At(Head.X, Head.Y, () =>
    {
        if (back == "hood" && !plain) Hood(g);
        if (!plain) Mane(g);
        Horns(g);
        // The front of the skull, from the brow to the chin, and how far the nose reaches.
        var (front, nose) = Snout switch
        {
            "round" => ("C22,-25 26,-16 30,-10 C42,-12 52,-6 52,4 C52,15 42,19 30,18", 52f),
            "long" => ("C20,-26 24,-14 32,-9 C42,-6 48,-8 52,-13 C62,-14 65,-4 63,6 C61,16 44,18 30,18", 63),
            "blunt" => ("C24,-27 32,-18 34,-8 C42,-6 44,2 42,10 C40,17 36,18 30,18", 42),
            "square" => ("C20,-27 24,-20 27,-16 L46,-17 C54,-16 56,-10 56,0 L55,11 C54,18 42,19 30,18", 55),
            "beak" => ("C24,-26 34,-18 42,-10 C52,-4 56,8 51,22 C46,16 40,16 30,18", 48),
            "viper" => ("C26,-26 42,-12 54,0 C59,6 54,13 46,15 C40,17 36,18 30,18", 52),
            _ => throw new FormatException($"no dragon has the snout '{Snout}'"),
        };
        var skull = Shape.Svg($"M-28,2 C-30,-22 -8,-32 10,-28 {front} C14,22 -6,24 -18,18 C-25,14 -28,9 -28,2 Z");
        if (Has("beard")) Tuft(g, Shape.Svg("M4,24 C2,38 10,44 8,56 C16,52 20,46 21,42 C24,46 24,50 24,52 C32,44 34,34 32,22 Z"));
        Jaw(g, nose);
        g.Line(skull, Palette.Ink, Ink * 2);
        g.FillV(skull, Brush.Mix(body.Light, body.Mid, .25f), body.Mid, Brush.Mix(body.Mid, body.Dark, .35f));
        g.Clip(skull, () =>
        {
            if (Snout == "beak") g.FillV(Shape.Oval(52, 6, 22, 28), belly.Light, belly.Mid);
            else g.Fill(Shape.Oval(nose - 12, 14, 26, 9), Brush.Mix(belly.Mid, body.Light, .3f));
            g.Fill(Shape.Oval(-6, -22, 20, 9), SKColors.White.WithAlpha(70));
            if (Has("blush")) g.Fill(Shape.Oval(-4, 12, 9, 6), Brush.Hex(0xFF6F9C, .6f));
            if (Has("spots")) foreach (var (x, y, r) in new[] { (-12f, 6f, 4f), (-3f, 13f, 3f), (-14f, 15f, 2.5f), (27f, 3f, 2.5f) }) g.Fill(Shape.Oval(x, y, r, r), body.Dark);
            if (Has("stripes")) foreach (var y in new[] { 1f, 11 }) g.Fill(Shape.Poly(-30, y - 4, -4, y + 2, -30, y + 5), mane.Mid);
        });
        Teeth(g, nose);
        if (Snout == "blunt") g.Fill(Shape.Oval(nose - 3, -3, 6, 4.5f), Palette.Ink);
        else g.Fill(Shape.Oval(nose - 7, Snout is "long" or "square" ? -6 : 0, 2.6f, 3.2f), Palette.Ink);
        if (!plain && Has("whiskers"))
            foreach (var (dy, bend) in new[] { (0f, -12f), (5f, 10f) })
            {
                var whisker = Shape.Make(p => { p.MoveTo(nose - 3, 5 + dy); p.CubicTo(62, 3 + bend / 2, 66, bend + Sway(.2f, 3), 74, bend * 1.3f + Sway(.4f, 4)); });
                g.Line(whisker, Palette.Ink, 6);
                g.Line(whisker, mane.Light, 2.5f);
            }
        Eye(g);
        if (Has("brows")) Tuft(g, Shape.Svg("M24,-15 C20,-27 4,-29 -12,-22 C-6,-20 -6,-18 -9,-13 C2,-17 14,-15 24,-15 Z"));
        Ears(g);
    });

    void Tuft(Brush g, SKPath hair)
    {
        g.Line(hair, Palette.Ink, Ink * 1.5f);
        g.FillV(hair, mane.Light, mane.Mid);
    }

    void Jaw(Brush g, float nose)
    {
        var isOpen = Has("roar") || Has("sings");
        if (isOpen)
        {
            var throat = Shape.Poly(-4, 14, nose - 10, 12, nose - 18, 36);
            g.Line(throat, Palette.Ink, Ink * 1.5f);
            g.Fill(throat, Brush.Hex(0x861838));
            g.Fill(Shape.Oval(nose - 26, 28, 9, 4), Brush.Hex(0xFF7D96));
        }
        if (Has("tongue"))
        {
            var tongue = Shape.Svg("M0,0 C8,8 12,2 18,8 M24,5 L18,8 L20,15");
            g.At(nose - 8, 17, () => { g.Line(tongue, Palette.Ink, 7); g.Line(tongue, Brush.Hex(0xFF5A6E), 3); }, rotate: Sway(0, 10));
        }
        g.At(-12, 16, () =>
        {
            var chin = (int)nose + 2;
            var jaw = Shape.Svg($"M0,0 C8,16 {chin - 16},18 {chin},6 C{chin + 3},1 {chin},-1 {chin - 6},0 Z");
            g.Line(jaw, Palette.Ink, Ink * 2);
            g.FillV(jaw, belly.Mid, belly.Dark);
        }, rotate: isOpen ? 20 + Sway(0, 3) : 0);
    }

    void Teeth(Brush g, float nose)
    {
        void Tooth(float x, float root, float length)
        {
            var tooth = Shape.Poly(x - 3.5f, root, x + 3.5f, root, x + 1, root + length);
            g.Line(tooth, Palette.Ink, 3);
            g.Fill(tooth, SKColors.White);
        }
        // The corner of the mouth goes down on the fierce and up on the others.
        g.Line(Shape.Make(p => { p.MoveTo(16, 20); p.QuadTo(6, 20, 1, Gaze == "fierce" ? 22 : 13); }), Palette.Ink, 3);
        if (Has("tooth")) Tooth(nose - 15, 18, 7);
        if (Has("fangs")) foreach (var x in new[] { 12, 24 }) Tooth(nose - x, 18, 13);
        if (Has("roar")) foreach (var x in new[] { 12, 21, 30 }) Tooth(nose - x, 19, 7);
        if (Has("tusks")) foreach (var x in new[] { 14, 28 }) Tooth(nose - x, 21, -15);
    }

    void Eye(Brush g)
    {
        if (Gaze == "happy" || time is > .8f and < .9f)
        {
            g.Line(Shape.Make(p => { p.MoveTo(1, -3); p.QuadTo(10, Gaze == "happy" ? -17 : 4, 19, -3); }), Palette.Ink, 4.5f);
            return;
        }
        var eye = Gaze switch
        {
            "fierce" => Shape.Svg("M-2,-14 L22,-4 C18,6 -2,8 -2,-14 Z"),
            "sleepy" => Shape.Svg("M-1,-6 L21,-6 C21,9 -1,9 -1,-6 Z"),
            "slit" => Shape.Svg("M-3,-9 C6,-17 18,-14 23,-2 C12,6 0,3 -3,-9 Z"),
            "wide" => Shape.Oval(10, -6, 12, 13.5f),
            "bright" or "lashes" => Shape.Oval(10, -5, 9.5f, 11),
            _ => throw new FormatException($"no dragon has the eye '{Gaze}'"),
        };
        var isSnake = Gaze == "slit";
        var iris = look == 2 || isSnake ? Palette.Gilt : mane;
        g.Line(eye, Palette.Ink, 4);
        g.Fill(eye, isSnake ? iris.Mid : SKColors.White);
        g.Clip(eye, () =>
        {
            g.FillV(Shape.Oval(13, -3, 7, 9), iris.Mid, iris.Light);
            g.Fill(Shape.Oval(13, -4, isSnake ? 2 : Gaze == "wide" ? 5.5f : 3.6f, isSnake ? 10 : 6.5f), Palette.Ink);
            g.Fill(Shape.Oval(9, -8, 3, 3.5f), SKColors.White);
        });
        if (Gaze == "lashes") foreach (var (x, y) in new[] { (1f, -9f), (4f, -14f), (9f, -16f) }) g.Line(x, y, x - 6, y - 5, Palette.Ink, 3);
        var brow = Gaze switch
        {
            "fierce" => "M-5,-17 L24,-5",
            "sleepy" => "M-3,-6 L23,-7",
            "bright" => "M0,-19 Q10,-23 20,-15",
            _ => null,
        };
        if (brow != null) g.Line(Shape.Svg(brow), Palette.Ink, 4.5f);
    }

    void Ears(Brush g)
    {
        var ear = ears switch
        {
            "fins" => Shape.Svg("M-20,-4 C-34,-10 -42,-22 -44,-30 C-36,-28 -32,-30 -28,-34 C-24,-28 -20,-26 -14,-26 C-12,-16 -14,-8 -20,-4 Z"),
            "leaf" => Shape.Svg("M-18,-6 C-34,-8 -44,-16 -46,-30 C-30,-32 -16,-24 -12,-12 Z"),
            "round" => Shape.Oval(-22, -16, 11, 11),
            _ => null,
        };
        if (ear == null) return;
        g.Line(ear, Palette.Ink, Ink * 2);
        g.FillV(ear, body.Light, body.Mid);
        g.At(-5, -4, () => g.Fill(ear, Brush.Mix(belly.Mid, Brush.Hex(0xFF9CB0), .4f)), .72f);
    }

    void Horns(Brush g)
    {
        void One(string d, float dx = 0, float scale = 1)
        {
            g.At(dx, 0, () =>
            {
                var p = Shape.Svg(d);
                g.Line(p, Palette.Ink, Ink * 2 / scale);
                g.FillV(p, Horn.Light, Horn.Mid, Brush.Mix(Horn.Mid, Horn.Dark, .6f));
            }, scale);
        }
        switch (horns)
        {
            case "deer":
                const string deer = "M-6,-24 C-10,-38 -22,-44 -30,-56 L-25,-58 C-22,-52 -18,-50 -14,-48 C-15,-54 -14,-60 -12,-64 L-7,-63 C-8,-54 -4,-46 2,-28 Z";
                One(deer, 16, .88f);
                One(deer);
                break;
            case "short":
                One("M2,-26 C2,-36 6,-42 12,-46 C14,-38 14,-32 12,-25 Z", 10);
                One("M-8,-24 C-12,-34 -12,-42 -8,-48 C-2,-42 2,-34 3,-26 Z");
                break;
            case "long":
                const string curved = "M-16,-16 C-24,-28 -38,-38 -58,-42 C-50,-50 -30,-50 -14,-42 C-6,-38 0,-32 2,-25 Z";
                One(curved, 12, .86f);
                One(curved);
                break;
            case "one": One("M4,-26 C8,-42 16,-56 28,-66 C28,-50 24,-36 18,-24 Z"); break;
            case "coral":
                const string coral = "M-8,-24 C-10,-32 -16,-36 -20,-44 L-14,-46 L-11,-41 L-10,-54 L-4,-54 L-3,-42 L4,-50 L8,-45 C2,-38 2,-32 2,-26 Z";
                One(coral, 16, .85f);
                One(coral);
                break;
            case "branch":
                One("M-8,-24 C-10,-38 -18,-46 -22,-60 L-16,-60 C-14,-54 -12,-50 -8,-46 L0,-56 L4,-52 L-3,-40 L2,-27 Z");
                foreach (var (x, y) in new[] { (-20f, -60f), (2f, -56f) })
                {
                    var needles = Shape.Star(x, y, 12, .4f, 8);
                    g.Line(needles, Palette.Ink, Ink * 2);
                    g.FillV(needles, mane.Light, mane.Mid);
                }
                break;
        }
    }

    void Mane(Brush g)
    {
        var p = back switch
        {
            "fleece" or "cloud" => new[] { (-26f, -10f, 14f), (-32f, 8f, 14f), (-24f, 24f, 13f), (-12f, -24f, 12f), (-8f, 32f, 10f) }
                .Select(c => Shape.Oval(c.Item1, c.Item2, c.Item3, c.Item3)).Aggregate((a, b) => a.Op(b, SKPathOp.Union)!),
            "shell" or "hood" or "heads" => null,
            _ => Shape.Svg("M-8,-26 C-30,-34 -40,-26 -48,-30 C-46,-20 -52,-12 -60,-12 C-52,-4 -54,6 -62,12 C-50,14 -48,22 -52,32 C-42,28 -34,32 -34,42 C-24,38 -16,30 -10,22 Z"),
        };
        if (p == null) return;
        g.Line(p, Palette.Ink, Ink * 2);
        g.FillV(p, mane.Light, mane.Mid, mane.Dark);
    }

    void Hood(Brush g)
    {
        var hood = Shape.Svg("M-4,-34 C-46,-44 -62,-10 -48,18 C-40,36 -24,46 -8,48 C12,44 30,30 36,10 C38,-12 26,-34 -4,-34 Z");
        g.Line(hood, Palette.Ink, Ink * 2);
        g.FillV(hood, body.Light, body.Mid, body.Dark);
        foreach (var x in new[] { -36f })
        {
            g.Fill(Shape.Oval(x, 0, 8, 13), mane.Mid);
            g.Fill(Shape.Oval(x, 0, 4, 8), belly.Light);
        }
    }
}
