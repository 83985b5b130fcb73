using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>Eyes, brows and mouths: one drawing for the whole cast, changed by the pose's mood.</summary>
static class Face
{
    /// <summary>May be combined; they come from the head's "eyes" line and from the fighter's face column.</summary>
    public static readonly string[] Styles = ["fierce", "soft", "old", "slit", "glow", "browless", "onblack"];

    public static void Eyes(IBody rig, SKMatrix at, SKPoint near, SKPoint far, SKPoint size, string[] style)
    {
        style = [.. style, .. rig.Who.Face];
        rig.Ink.Glows = true;
        One(rig, at.PreConcat(SKMatrix.CreateTranslation(near.X, near.Y)), size.X, size.Y, 1, style);
        One(rig, at.PreConcat(SKMatrix.CreateTranslation(far.X, far.Y)), size.X * .78f, size.Y * .97f, -1, style);
        rig.Ink.Glows = false;
    }

    // "inner" is +1 when the nose lies to the right of this eye.
    static void One(IBody rig, SKMatrix at, float w, float h, int inner, string[] style)
    {
        Ink ink = rig.Ink;
        string mood = rig.Pose.Face;
        SKColor dark = Ink.Dark;
        bool fierce = style.Contains("fierce"), soft = style.Contains("soft"), glow = style.Contains("glow");
        SKColor iris = rig.Who.Color("iris");
        SKPath Path(bool closed, params (float X, float Y, bool Corner)[] p) =>
            Curve.Smooth([.. p.Select(q => new Curve.Node(new(q.X * w / 2 * inner, q.Y * h / 2), q.Corner))], closed).Moved(at);

        SKColor stroke = glow ? rig.Who.Color("glow") : style.Contains("onblack") ? SKColors.White : dark;
        if (mood == "dizzy")
        {
            ink.Mark(Curve.Oval(new(0, 0), w * .54f, w * .54f).Moved(at), SKColors.White, false);
            ink.Line(Curve.Oval(new(0, 0), w * .54f, w * .54f).Moved(at), dark, 2);
            ink.Line(Curve.Smooth([.. Enumerable.Range(0, 11).Select(i => new Curve.Node(Curve.Dir(i * 68).Times(i * w * .04f), false))], false).Moved(at), dark, 1.9f);
        }
        else if (mood is "joy" or "asleep")
        {
            // Shut eyes: arched with joy, hanging in sleep.
            float arch = mood == "joy" ? -1 : 1;
            ink.Line(Path(false, (-.95f, -.4f * arch + .1f, true), (-.4f, .5f * arch, false), (.4f, .5f * arch, false), (.95f, -.4f * arch + .1f, true)), stroke, 2.7f);
        }
        else if (mood is "hurt" or "dead" || style.Contains("old") && mood is "calm" or "focus" && style.Contains("old"))
        {
            var shut = mood switch
            {
                "hurt" => Path(false, (-.9f, -.5f, true), (.7f, .1f, true), (-.9f, .6f, true)),
                "calm" => Path(false, (-1, .15f, false), (0, -.25f, false), (1, .25f, false)),
                _ => Path(false, (-.8f, -.6f, true), (.8f, .6f, true)),
            };
            ink.Line(shut, stroke, 2.6f);
            if (mood == "dead") ink.Line(Path(false, (.8f, -.6f, true), (-.8f, .6f, true)), stroke, 2.6f);
        }
        else
        {
            bool angry = mood is "angry" or "shout";
            float cut = (fierce ? .42f : 0) + (angry ? .3f : 0), low = mood == "focus" ? .35f : 0;
            var ball = Path(true, (-1, -.1f, false), (-.72f, -.86f + low, false), (.2f, -.98f + cut * .6f + low, false), (.95f, -.62f + cut + low, true), (.98f, .3f, false), (.5f, .95f, false), (-.55f, .95f, false));
            ink.Mark(ball, glow ? rig.Who.Color("glow") : SKColors.White, false);
            if (!glow)
            {
                // The gaze always goes to the right, towards the foe.
                void Dot(float x, float y, float rx, float ry, SKColor c) =>
                    ink.Mark(Clip(Curve.Oval(new(x * w / 2, y * h / 2), rx * w / 2, ry * h / 2).Moved(at), ball), c, false);
                bool slit = style.Contains("slit");
                Dot(.2f, .1f, .68f, .82f, iris.Shade().Shade());
                Dot(.2f, .32f, .52f, .55f, iris.Mix(SKColors.White, .18f));
                Dot(.22f, .05f, slit ? .16f : .34f, slit ? .7f : .42f, dark);
                Dot(-.12f, -.34f, .27f, .25f, SKColors.White);
                Dot(.5f, .5f, .13f, .11f, SKColors.White);
            }
            else ink.Mark(Curve.Oval(new(.15f * w, 0), w * .2f, h * .24f).Moved(at), SKColors.White, false);
            ink.Line(Path(false, (-1.12f, soft ? -.45f : .05f, true), (-.72f, -.9f + low, false), (.2f, -1.02f + cut * .6f + low, false), (1.02f, -.62f + cut + low, true)), dark, soft ? 3.1f : 2.7f);
            if (soft) ink.Line(Path(false, (-.9f, -.62f, true), (-1.5f, -.95f, true)), dark, 2);
            else ink.Line(Path(false, (-.55f, 1, true), (.5f, 1, true)), dark, 1.2f);
        }

        if (glow || style.Contains("browless")) return;
        float tilt = mood switch { "angry" or "shout" => .55f, "hurt" or "dizzy" or "dead" => -.4f, "focus" => .35f, _ => fierce ? .4f : 0 };
        float thick = soft ? 2 : fierce ? 4.2f : 3.2f;
        var brow = Curve.Tube([new(-.55f * w * inner, -h * (.72f + tilt * .18f)), new(.05f * w * inner, -h * (.8f - tilt * .06f)), new(.6f * w * inner, -h * (.66f - tilt * .34f))], [thick * .5f, thick, thick * .9f]);
        ink.Mark(brow.Moved(at), rig.Who.Color("hair").Shade().Mix(dark, .35f), false);
    }

    static SKPath Clip(SKPath a, SKPath b) => a.Op(b, SKPathOp.Intersect);

    public static void Mouth(IBody rig, SKMatrix at, SKPoint c, float w)
    {
        Ink ink = rig.Ink;
        SKPath Path(bool closed, params (float X, float Y, bool Corner)[] p) =>
            Curve.Smooth([.. p.Select(q => new Curve.Node(new(c.X + q.X * w / 2, c.Y + q.Y * w / 2), q.Corner))], closed).Moved(at);
        switch (rig.Pose.Face)
        {
            case "shout":
                var open = Path(true, (-1, -.5f, true), (0, -.62f, false), (1.05f, -.7f, true), (.85f, .6f, false), (0, 1.1f, false), (-.8f, .5f, false));
                ink.Mark(open, new(0x5A, 0x12, 0x2E), false);
                ink.Mark(Clip(Curve.Oval(new(c.X, c.Y + w * .5f), w * .36f, w * .24f).Moved(at), open), new(0xFF, 0x7C, 0x7C), false);
                ink.Mark(Clip(Path(true, (-1.1f, -.8f, true), (1.1f, -.8f, true), (.9f, -.28f, true), (-.9f, -.2f, true)), open), SKColors.White, false);
                ink.Line(open, Ink.Dark, 1.8f);
                break;
            case "angry" or "hurt" when w < 10: // too small for teeth
                ink.Line(Path(false, (-1, .4f, true), (-.1f, -.3f, false), (1, .3f, true)), Ink.Dark, 2.3f);
                break;
            case "angry" or "hurt":
                var teeth = Path(true, (-1, -.3f, true), (0, -.42f, false), (1, -.5f, true), (.9f, .42f, true), (0, .42f, false), (-.85f, .5f, true));
                ink.Mark(teeth, SKColors.White, false);
                ink.Line(Path(false, (-.9f, .06f, true), (.95f, -.02f, true)), Ink.Dark, 1.1f);
                ink.Line(teeth, Ink.Dark, 1.7f);
                break;
            case "joy":
                var laugh = Path(true, (-1.05f, -.45f, true), (0, -.3f, false), (1.1f, -.62f, true), (.7f, .7f, false), (0, .95f, false), (-.7f, .55f, false));
                ink.Mark(laugh, new(0x8A, 0x1E, 0x3A), false);
                ink.Mark(Clip(Curve.Oval(new(c.X, c.Y + w * .42f), w * .34f, w * .22f).Moved(at), laugh), new(0xFF, 0x8C, 0x8C), false);
                ink.Line(laugh, Ink.Dark, 1.8f);
                break;
            case "dizzy" or "dead":
                ink.Line(Path(false, (-1, .2f, true), (-.4f, -.25f, false), (.2f, .25f, false), (.9f, -.2f, true)), Ink.Dark, 2.1f);
                break;
            default:
                ink.Line(Path(false, (-1, -.1f, true), (-.1f, .32f, false), (1, -.4f, true)), Ink.Dark, 2.1f);
                break;
        }
    }
}
