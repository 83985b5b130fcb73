using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>Puts one fighter into one pose: solves the joints, hangs the parts on them and fills the display list.</summary>
sealed class Rig : IBody
{
    public Fighter Who { get; }
    public Pose Pose { get; }
    public Ink Ink { get; } = new();
    public SKPoint NearHand { get; }
    public SKPoint FarHand { get; }
    public SKPoint HeadAt { get; }
    /// <summary>Grip and tip of the weapon (the near one if both hands hold one), for trails and flashes.</summary>
    public (SKPoint Grip, SKPoint Tip) Blade { get; private set; }
    /// <summary>Where a blow lands or a shot leaves: the weapon's tip, or the fist.</summary>
    public SKPoint Strikes => Blade.Tip == default || Pose["empty"] > .5f ? NearHand + new SKPoint(14 * Size, 0) : Blade.Tip;
    public float Size => build.Size;

    readonly Parts parts;
    readonly Build build;
    readonly SKMatrix root;
    readonly SKPoint[] eyes = [];

    /// <summary>Names of the pose and move sets for this fighter, the most special first: species, weapon styles, class.</summary>
    public static string[] Style(Fighter f, Parts parts) =>
        [f.Species, .. f.Weapons.Select(w => parts.Setting($"weapon {w}", "style")).FirstOrDefault(s => s.Length > 0) ?? ["punch"], f.Class];

    public Rig(Fighter who, Pose pose, Parts parts)
    {
        (Who, Pose, this.parts, build) = (who, pose, parts, Build.Of(who.Build));
        root = SKMatrix.CreateRotationDegrees(pose["roll"], 0, -70).PostConcat(SKMatrix.CreateTranslation(0, -pose["jump"]))
            .PostConcat(SKMatrix.CreateScale(Size * (1 + pose["squash"] * .6f), Size * (1 - pose["squash"])));
        float leg = 42 * build.Leg;

        SKMatrix torso = Joint(new(pose["hipx"], pose["hipy"] - leg), pose["lean"] + build.Hunch).PreConcat(SKMatrix.CreateScale(build.Wide, build.Tall));
        SKPoint neck = torso.MapPoint(build.Neck);
        SKMatrix head = Joint(neck, pose["head"] + pose["lean"] * .3f).PreConcat(SKMatrix.CreateScale(build.Head, build.Head)).PreConcat(SKMatrix.CreateTranslation(3, -31));
        HeadAt = root.MapPoint(head.MapPoint(0, 0));

        SKPoint foot = new(-11 * build.Wide + pose["step"], -pose["lift"]);
        SKPoint foot2 = new(12 * build.Wide + pose["step2"], -3 - pose["lift2"]);
        Leg(torso.MapPoint(build.Bend(new(8, -2))), foot2, pose["toe2"], leg);
        Leg(torso.MapPoint(build.Bend(new(-8, -1))), foot, pose["toe"], leg);
        if (Wear("fin") is [var fin]) parts.Draw($"fin {fin}", this, root.PreConcat(Joint(foot.X > foot2.X ? foot : foot2, 0)), Layer.Back);

        SKPoint[] near = Arm(torso.MapPoint(build.Shoulder(true)), pose["arm"], pose["elbow"], pose["reach"]);
        string? weapon = who.Weapons.ElementAtOrDefault(0), weapon2 = who.Weapons.ElementAtOrDefault(1);
        // Who shows something in the far hand holds it out, clear of the chest.
        float shown = weapon != null && parts.Setting($"weapon {weapon}", "shows") is [var reach] ? Curve.Num(reach) : 0;
        SKPoint[] far = Arm(torso.MapPoint(build.Shoulder(false)), pose["arm2"], pose["elbow2"], pose["reach2"] + shown);
        bool both = pose["two"] > .5f && weapon != null && parts.Setting($"weapon {weapon}", "grip2").Length > 0;
        float aim = Raised(near[2], pose["wpn"], 1 + pose["zoom"], weapon), aim2 = Raised(far[2], pose["wpn2"], 1, weapon2);
        if (both) far = Reach(far[0], Grip(near[2], aim, 1 + pose["zoom"]).MapPoint(Curve.Point(parts.Setting($"weapon {weapon}", "grip2")[0])));
        (NearHand, FarHand) = (root.MapPoint(near[2]), root.MapPoint(far[2]));

        if (!both) { Sleeve(far, Layer.FarArm); Hold(far, aim2, Layer.FarArm, weapon2, 1); }
        var trunk = Skirt(torso, foot, foot2);
        foreach (var o in who.Outfit) parts.Draw($"outfit {o}", this, root.PreConcat(torso), Layer.Torso, trunk);
        if (both) Sleeve(far, Layer.Torso);
        int behind = Ink.Count(Layer.Back);
        foreach (var x in who.Extras) parts.Draw($"extra {x}", this, root.PreConcat(torso), Layer.Back);
        if (pose["roll"] == 0 && pose["jump"] == 0) Ink.Press(Layer.Back, behind);

        SKMatrix skull = root.PreConcat(head);
        eyes = [skull.MapPoint(5, 2), skull.MapPoint(27, 2), skull.MapPoint(16, -8), skull.MapPoint(16, 10)];
        if (pose["back"] > .5f) parts.Draw(parts.Setting($"head {who.Species}", "nape") is [var nape] ? $"nape {nape}" : "nape plain", this, skull, Layer.Head);
        else parts.Draw($"head {who.Species}", this, skull, Layer.Head);
        foreach (var x in who.Face.Where(x => !Face.Styles.Contains(x) && pose["back"] < .5f)) parts.Draw($"face {x}", this, skull, Layer.Head);
        foreach (var x in who.Hair) parts.Draw($"hair {x}", this, skull, Layer.Hat);
        foreach (var x in who.Hats) parts.Draw($"hat {x}", this, skull, Layer.Hat);

        Sleeve(near, Layer.NearArm);
        Hold(near, aim, Layer.NearArm, weapon, 1 + pose["zoom"]);
        if (both) Hold(far, 0, Layer.NearArm, null, 1);
        if (pose["roll"] != 0) Ink.Settle();
    }

    static SKMatrix Joint(SKPoint at, float degrees) => SKMatrix.CreateTranslation(at.X, at.Y).PreConcat(SKMatrix.CreateRotationDegrees(degrees));

    /// <summary>A setting such as "sleeve" or "shoe"; what is worn on top wins.</summary>
    string[] Wear(string key) => Who.Outfit.Reverse().Select(o => parts.Setting($"outfit {o}", key)).FirstOrDefault(s => s.Length > 0) ?? [];

    /// <summary>Long clothes end at the ankles, wherever the legs go: below the hips a point moves with the feet.</summary>
    Func<SKPoint, SKPoint> Skirt(SKMatrix torso, SKPoint foot, SKPoint foot2)
    {
        if (Wear("skirt") is not [var length]) return build.Bend;
        float hem = Curve.Num(length);
        SKMatrix back = torso.Invert();
        SKPoint a = back.MapPoint(foot - new SKPoint(0, 9)), b = back.MapPoint(foot2 - new SKPoint(0, 9)), mid = Curve.Mix(a, b, .5f);
        float half = (Math.Abs(a.X - b.X) / 2 + 12) / 24;
        SKPoint level = (back.MapPoint(1, 0) - back.MapPoint(0, 0)).Unit(); // the hem lies level, however far the body leans
        return p =>
        {
            p = build.Bend(p);
            float t = Math.Clamp(p.Y / hem, 0, 1.15f);
            SKPoint across = Curve.Mix(new(1, 0), level, Math.Min(t, 1)).Times(p.X * (1 + (half - 1) * t));
            return across + new SKPoint(mid.X * t, p.Y * (1 + (mid.Y / hem - 1) * t));
        };
    }

    SKPoint[] Arm(SKPoint shoulder, float upper, float fore, float stretch)
    {
        float bone = build.Arm * (1 + stretch);
        SKPoint elbow = shoulder + Curve.Dir(upper).Times(bone);
        SKPoint hand = elbow + Curve.Dir(fore).Times(bone);
        return [shoulder, elbow, Above(hand)];
    }

    /// <summary>Hands stay above the street by their own size.</summary>
    SKPoint Above(SKPoint hand) => new(hand.X, Math.Min(hand.Y, -11 * build.Limb));

    /// <summary>The arm whose hand must be at a given spot, elbow down.</summary>
    SKPoint[] Reach(SKPoint shoulder, SKPoint hand)
    {
        hand = Above(hand);
        SKPoint elbow = Bent(shoulder, hand, build.Arm, 1), other = Bent(shoulder, hand, build.Arm, -1);
        return [shoulder, elbow.Y > other.Y ? elbow : other, hand];
    }

    void Sleeve(SKPoint[] arm, Layer layer)
    {
        Ink.Layer = layer;
        float w = 11.5f * build.Limb;
        Limb(arm, w, w * .86f, "skin", 1, false);
        if (Wear("sleeve") is [var color, var length, var width])
            Limb(arm, w + 4, Curve.Num(width) * (.4f + .6f * build.Limb), color, Curve.Num(length), true);
        if (Wear("cuff") is [var cuff, var from])
            Limb([Curve.Mix(arm[1], arm[2], Curve.Num(from)), Curve.Mix(arm[1], arm[2], .97f)], w + 2.5f, w + 3.5f, cuff, 1, true);
    }

    SKMatrix Grip(SKPoint wrist, float aim, float zoom)
    {
        float bulk = (.72f + .45f * build.Limb) * zoom;
        return Joint(wrist, 180 - aim).PreConcat(SKMatrix.CreateScale(bulk, bulk));
    }

    /// <summary>Turns a weapon around its grip until its head rests on the street instead of sinking in.</summary>
    float Raised(SKPoint wrist, float aim, float zoom, string? weapon)
    {
        if (weapon == null || Pose["roll"] != 0) return aim;
        SKPoint[] shape = [.. parts.Reach($"weapon {weapon}")];
        float step = MathF.IEEERemainder(aim, 360) >= 0 ? 3 : -3;
        for (int i = 0; i < 30; i++)
        {
            SKMatrix m = root.PreConcat(Grip(wrist, aim + i * step, zoom));
            if (shape.All(p => m.MapPoint(p).Y < 3)) return aim + i * step;
        }
        return aim;
    }

    void Hold(SKPoint[] arm, float aim, Layer layer, string? weapon, float zoom)
    {
        if (weapon != null && !(Pose["empty"] > .5f && layer == Layer.NearArm))
        {
            SKMatrix grip = Grip(arm[2], aim, zoom);
            Layer depth = layer == Layer.NearArm && Pose["behind"] > .5f ? Layer.Back : layer;
            int first = Ink.Count(depth);
            parts.Draw($"weapon {weapon}", this, root.PreConcat(grip), depth);
            if (Pose["roll"] == 0) Ink.Ground(depth, first);
            // Nobody fights with a weapon before the eyes: there it passes behind the head.
            if (depth == Layer.NearArm && Ink.Covers(depth, first, eyes)) Ink.Move(depth, first, Layer.Torso);
            if (parts.Setting($"weapon {weapon}", "edge") is [var hilt, var tip])
                Blade = (root.MapPoint(grip.MapPoint(Curve.Point(hilt))), root.MapPoint(grip.MapPoint(Curve.Point(tip))));
        }
        float size = (.45f + .55f * build.Limb) * zoom;
        SKPoint fore = arm[2] - arm[1];
        string glove = weapon != null && parts.Setting($"weapon {weapon}", "hand") is [var own] ? own : Wear("glove") is [var g] ? g : build.Paws ? "paw" : "fist";
        parts.Draw($"hand {glove}", this, root.PreConcat(Joint(arm[2], MathF.Atan2(fore.Y, fore.X) * 180 / MathF.PI)).PreConcat(SKMatrix.CreateScale(size, size)), layer);
    }

    void Leg(SKPoint hip, SKPoint foot, float toe, float length)
    {
        Ink.Layer = Layer.Legs;
        SKPoint ankle = foot + new SKPoint(0, -8);
        SKPoint knee = Bent(hip, ankle, length * .43f, 1);
        float w = 14 * build.Limb;
        Limb([hip, knee, ankle], w, w * .8f, "skin", 1, false);
        if (Wear("trousers") is [var color, var cover, var width])
            Limb([hip, knee, ankle], w + 3, Curve.Num(width) * (.4f + .6f * build.Limb), color, Curve.Num(cover), true);
        float size = .5f + .5f * build.Limb;
        string shoe = Wear("shoe") is [var s] ? s : "paw";
        parts.Draw($"shoe {(build.Paws ? "paw" : shoe)}", this, root.PreConcat(Joint(foot, toe)).PreConcat(SKMatrix.CreateScale(size, size)), Layer.Legs);
    }

    /// <summary>Feet and gripping hands are placed, not turned: the joint between is solved, so that soles never slide.</summary>
    static SKPoint Bent(SKPoint from, SKPoint to, float bone, float side)
    {
        SKPoint line = to - from;
        float bend = MathF.Sqrt(Math.Max(0, bone * bone - line.LengthSquared / 4));
        return Curve.Mix(from, to, .5f) + new SKPoint(line.Y, -line.X).Unit().Times(bend * side);
    }

    void Limb(SKPoint[] joints, float from, float to, string color, float cover, bool flat)
    {
        if (cover < 1 && joints.Length == 3)
            joints = cover <= .5f ? [joints[0], Curve.Mix(joints[0], joints[1], cover * 2)]
                                  : [joints[0], joints[1], Curve.Mix(joints[1], joints[2], cover * 2 - 1)];
        Ink.Solid(Curve.Tube(joints, [from, (from + to) / 2, to], flat).Moved(root), Who.Color(color));
    }
}
