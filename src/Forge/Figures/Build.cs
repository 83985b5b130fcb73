using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>Body proportions (1 is the normal adult) and the outline of the trunk: plain, lady or beast.</summary>
readonly record struct Build(float Wide, float Tall, float Limb, float Leg, float Head, float Size = 1, string Shape = "")
{
    /// <summary>Reads the build column, such as "slim", "giant+beast" or "heavy*1.15", which is that much larger.</summary>
    public static Build Of(string text)
    {
        if (text.Split('*') is [var plain, var factor])
        {
            var one = Of(plain);
            return one with { Size = one.Size * Curve.Num(factor) };
        }
        string[] words = text.Split('+');
        Build b = words[0] switch
        {
            "slim" => new(.88f, .98f, .86f, 1.04f, .97f),
            "tall" => new(.94f, 1.14f, .9f, 1.34f, .95f),
            "heavy" => new(1.42f, 1.12f, 1.45f, .92f, 1),
            "stout" => new(1.5f, .92f, 1.3f, .62f, 1.02f),
            "giant" => new(1.72f, 1.22f, 1.75f, .9f, 1.02f),
            "small" => new(.86f, .74f, .86f, .66f, .96f),
            "tiny" => new(.74f, .66f, .7f, .62f, .86f),
            "boss" => new(1.7f, 1.24f, 1.7f, .95f, .96f, 1.42f),
            _ => new(1, 1, 1, 1, 1),
        };
        return words.Length == 1 ? b : b with { Shape = words[1], Limb = b.Limb * (words[1] == "lady" ? .86f : 1.08f) };
    }

    public bool Paws => Shape == "beast";
    public float Hunch => Shape == "beast" ? 9 : 0;
    public SKPoint Neck => Shape == "beast" ? new(7, -35) : new(3, -39);
    /// <summary>Broad shoulders hang lower, so that thick arms pass below the face.</summary>
    public SKPoint Shoulder(bool near) => Bend(new(near ? -14 : 15, -32 + 5.5f * Math.Max(0, Limb - 1) + (Shape == "beast" ? 11 : 0)));
    public float Arm => (10 + 6 * Limb) * (Shape == "beast" ? 1.18f : 1);

    // height, width factor, shift: the trunk is drawn once and bent into shape.
    static readonly (float Y, float Wide, float Shift)[]
        Lady = [(-40, .84f, 0), (-33, .84f, 0), (-24, 1, 1.4f), (-10, .72f, -.4f), (2, 1.04f, -1), (14, 1.12f, 0), (34, 1.12f, 0)],
        Beast = [(-44, .9f, -1), (-33, 1.2f, -4), (-20, 1.14f, -2), (-3, .84f, 0), (34, .9f, 0)];

    public SKPoint Bend(SKPoint p)
    {
        if (Shape == "") return p;
        var line = Shape == "lady" ? Lady : Beast;
        int i = 1;
        while (i < line.Length - 1 && p.Y > line[i].Y) i++;
        var (a, b) = (line[i - 1], line[i]);
        float t = Math.Clamp((p.Y - a.Y) / (b.Y - a.Y), 0, 1);
        return new(p.X * (a.Wide + (b.Wide - a.Wide) * t) + a.Shift + (b.Shift - a.Shift) * t, p.Y);
    }
}
