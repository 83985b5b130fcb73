using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>
/// Puts an animal on its four legs. It borrows the heads and tails of the fighters, so that town and cast are of one kind.
/// Without a length it is a snake and lies in coils.
/// </summary>
sealed class Animal : IBody
{
    readonly Parts parts;
    readonly float length, height;

    public Fighter Who { get; }
    public Pose Pose { get; }
    public Ink Ink { get; } = new();
    public float Size => 1;
    public SKPoint NearHand => default;

    /// <param name="row">A row of animals.txt.</param>
    /// <param name="act">"walk", "sniff", "idle" or "sleep".</param>
    /// <param name="time">From 0 to 1 through the act, which then begins again.</param>
    public Animal(string[] row, Fighter who, string act, float time, Parts parts)
    {
        (Who, this.parts) = (who, parts);
        (length, height) = (Curve.Num(row[4]), Curve.Num(row[5]));
        var wave = MathF.Sin(time * MathF.Tau);
        Pose = Pose.Plain(act == "sleep" ? "asleep" : "calm", "sway", wave * 10);
        var size = Curve.Num(row[2]);
        if (length == 0) Coils(act, wave, size);
        else Stand(act, time, wave, size, row[6]);
    }

    void Stand(string act, float time, float wave, float size, string tail)
    {
        var asleep = act == "sleep";
        var thick = height * .55f + 13;
        var back = asleep ? -thick * .55f : -height - thick * .3f + (act == "walk" ? MathF.Sin(time * MathF.Tau * 2) * 1.2f : wave * .8f);
        SKPoint hip = new(-length / 2, back), chest = new(length / 2, back - (asleep ? -1 : 3));

        if (tail != "-")
            parts.Draw($"extra {tail}", this, SKMatrix.CreateTranslation(hip.X + 4, hip.Y - 2).PreConcat(SKMatrix.CreateScale(.62f, .62f)), Layer.Back);
        if (!asleep)
            foreach (var (x, phase, layer) in new[] { (chest.X, .5f, Layer.FarArm), (hip.X + 5, 0f, Layer.FarArm), (chest.X - 6, 0f, Layer.Legs), (hip.X, .5f, Layer.Legs) })
                Leg(new SKPoint(x, back), act == "walk" ? time + phase : -1, layer);
        Ink.Layer = Layer.Torso;
        Ink.Solid(Curve.Tube([hip, Curve.Mix(hip, chest, .5f) + new SKPoint(0, 2), chest], [thick * .92f, thick, thick * 1.04f]), Who.Color("skin"));
        Ink.Mark(Curve.Oval(new SKPoint(0, back + thick * .52f), length * .62f, thick * .3f), Who.Color("belly"));
        if (asleep)
            foreach (var x in new[] { hip.X + 8, chest.X + 2 })
                Ink.Solid(Curve.Oval(new SKPoint(x, -4), 11, 4.6f), Who.Color("skin"));

        var (drop, turn) = act switch { "sleep" => (thick * .1f, 10f), "sniff" => (height + thick * .2f, 34 + wave * 5), _ => (-thick * .75f, wave * 2.5f) };
        var neck = chest + new SKPoint(8, drop);
        Ink.Solid(Curve.Tube([chest, neck], [thick * .8f, thick * .62f]), Who.Color("skin"));
        Head(neck + new SKPoint(6, asleep ? -size * 10 : -size * 14), turn, size);
    }

    /// <param name="time">Where the foot is in its step; below 0 it stands.</param>
    void Leg(SKPoint top, float time, Layer layer)
    {
        var angle = time * MathF.Tau;
        SKPoint foot = time < 0 ? new(top.X + 1, 0) : new(top.X + 1 + MathF.Cos(angle) * height * .42f, -Math.Max(0, MathF.Sin(angle)) * height * .3f);
        Ink.Layer = layer;
        var tone = layer == Layer.FarArm ? Who.Color("skin").Shade() : Who.Color("skin");
        var wide = height * .2f + 5;
        Ink.Solid(Curve.Tube([top, Curve.Mix(top, foot, .55f) + new SKPoint(-2, 0), foot + new SKPoint(0, -3)], [wide * 1.3f, wide, wide * .85f]), tone);
        Ink.Solid(Curve.Oval(foot + new SKPoint(2, -2.4f), wide * .72f, 3.4f), tone);
    }

    void Coils(string act, float wave, float size)
    {
        Ink.Layer = Layer.Torso;
        foreach (var (x, y, wide, high) in new[] { (0f, -7f, 34f, 8f), (2f, -17f, 26f, 7f), (4f, -26f, 17f, 6f) })
        {
            Ink.Solid(Curve.Oval(new SKPoint(x, y), wide, high), Who.Color("skin"));
            Ink.Mark(Curve.Oval(new SKPoint(x, y + high * .7f), wide * .8f, high * .5f), Who.Color("belly"));
        }
        if (act == "sleep")
        {
            Head(new SKPoint(18, -32 + wave), 6, size);
            return;
        }
        SKPoint neck = new(6, -28), top = new(10 + wave * 3, -62 + wave);
        Ink.Solid(Curve.Tube([neck, new SKPoint(-4, -44), top], [13, 11, 10]), Who.Color("skin"));
        Head(top, wave * 4, size);
    }

    void Head(SKPoint at, float turn, float size) =>
        parts.Draw($"head {Who.Species}", this, SKMatrix.CreateTranslation(at.X, at.Y).PreConcat(SKMatrix.CreateRotationDegrees(turn)).PreConcat(SKMatrix.CreateScale(size, size)), Layer.Head);
}
