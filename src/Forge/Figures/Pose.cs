using Forge.Drawing;

namespace Forge.Figures;

/// <summary>Joint angles in degrees (0 down, 90 forward, 180 up), offsets in figure units, effects from 0 to 1, and a face.</summary>
sealed record Pose(float[] Joints, string Face)
{
    const int Turning = 6; // the first joints turn freely and take the short way round
    static readonly string[] Names = ["arm", "elbow", "arm2", "elbow2", "wpn", "wpn2",
        "hipx", "hipy", "lean", "head", "step", "lift", "step2", "lift2", "toe", "toe2", "sway", "roll", "jump", "squash", "reach", "reach2", "zoom",
        "two", "behind", "empty", "pull", "back", "glow", "trail", "burst", "guard", "quake", "dash", "orb", "rune", "bless", "breath", "fire"];

    public float this[string joint] => Joints[Array.IndexOf(Names, joint)];

    /// <summary>Everything at rest but one joint.</summary>
    public static Pose Plain(string face, string joint, float value)
    {
        var pose = new Pose(new float[Names.Length], face);
        pose.Joints[Array.IndexOf(Names, joint)] = value;
        return pose;
    }

    public Pose Toward(Pose b, float t) => new([.. Joints.Select((x, i) => x + Way(b.Joints[i] - x, i) * t)], t < .5f ? Face : b.Face);
    public Pose Plus(Pose b, float t) => new([.. Joints.Zip(b.Joints, (x, y) => x + y * t)], Face);
    static float Way(float d, int joint) => joint < Turning ? MathF.IEEERemainder(d, 360) : d;

    /// <summary>Reads "name base joint=value ... face=mood"; a pose starts as a copy of its base ("-" for none).</summary>
    public static Dictionary<string, Pose> Load(string folder)
    {
        var poses = new Dictionary<string, Pose>();
        foreach (var r in Notation.Rows(Path.Combine(folder, "poses.txt")))
        {
            var p = r[1] == "-" ? new Pose(new float[Names.Length], "calm") : poses[r[1]] with { Joints = [.. poses[r[1]].Joints] };
            foreach (var pair in r[2..].Select(w => w.Split('=')))
                if (pair[0] == "face") p = p with { Face = pair[1] };
                else p.Joints[Array.IndexOf(Names, pair[0])] = Curve.Num(pair[1]);
            poses[r[0]] = p;
        }
        return poses;
    }
}

/// <summary>Named frames made of poses: "a", "a>b:t" (part way from a to b), "a+d:t" (a plus a share of d).</summary>
sealed class Moves(string folder)
{
    readonly Dictionary<string, Pose> poses = Pose.Load(folder);
    readonly Dictionary<string, string[]> frames = Notation.Rows(Path.Combine(folder, "moves.txt")).ToDictionary(r => r[0], r => r[1..]);

    public int Count(string move, string[] style) => Find(frames, move, style).Length;

    /// <summary>The frame in which the blow lands, -1 if the move has none. It ends in "!".</summary>
    public int Contact(string move, string[] style) => Array.FindIndex(Find(frames, move, style), frame => frame.EndsWith('!'));

    public Pose Frame(string move, int index, string[] style)
    {
        string text = Find(frames, move, style)[index].TrimEnd('!');
        int at = text.IndexOfAny(['>', '+']);
        if (at < 0) return Find(poses, text, style);
        string[] rest = text[(at + 1)..].Split(':');
        float t = rest.Length > 1 ? Curve.Num(rest[1]) : 1;
        Pose a = Find(poses, text[..at], style), b = Find(poses, rest[0], style);
        return text[at] == '>' ? a.Toward(b, t) : a.Plus(b, t);
    }

    static T Find<T>(Dictionary<string, T> all, string name, string[] style) where T : class =>
        style.Select(s => all.GetValueOrDefault($"{name}.{s}")).FirstOrDefault(p => p != null) ?? all[name];
}
