using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>Draws any frame of any fighter in its parts: what glows behind it, the figure, and what flashes in front. The feet stand at 0,0.</summary>
sealed class Stage(Parts parts, Moves moves)
{
    public Parts Parts => parts;

    public Rig Rig(Fighter who, string move, int index) => new(who, Pose(who, move, index), parts);

    public int Count(Fighter who, string move) => moves.Count(move, Figures.Rig.Style(who, parts));

    /// <summary>The frame in which the blow lands, -1 if the move has none.</summary>
    public int Contact(Fighter who, string move) => moves.Contact(move, Figures.Rig.Style(who, parts));

    Pose Pose(Fighter who, string move, int index) => moves.Frame(move, index, Figures.Rig.Style(who, parts));

    /// <summary>The body without weapons, tails and capes: from the feet to the top of the hat, as wide to the left as to the right.</summary>
    public SKRect Body(Fighter who)
    {
        var body = Rig(who, "idle", 0).Ink.Bounds(Layer.Legs, Layer.Torso, Layer.Head, Layer.Hat);
        var half = Math.Max(-body.Left, body.Right);
        return new SKRect(-half, body.Top, half, 0);
    }

    public static void Figure(SKCanvas canvas, Rig rig, string move)
    {
        switch (move)
        {
            case "freeze":
                Tinted(canvas, rig, [.5f, .2f, .05f, 0, .0f, .12f, .62f, .16f, 0, .10f, .08f, .22f, .7f, 0, .22f, 0, 0, 0, 1, 0]);
                Still.Ice(canvas, rig.Ink.Bounds());
                break;
            case "petrify":
                Tinted(canvas, rig, [.38f, .46f, .16f, 0, .06f, .37f, .45f, .16f, 0, .05f, .36f, .43f, .18f, 0, .06f, 0, 0, 0, 1, 0]);
                Still.Cracks(canvas, rig.Ink.Bounds());
                break;
            default:
                rig.Ink.Draw(canvas);
                break;
        }
    }

    static void Tinted(SKCanvas canvas, Rig rig, float[] matrix)
    {
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix(matrix) };
        canvas.SaveLayer(paint);
        rig.Ink.Draw(canvas);
        canvas.Restore();
    }

    /// <summary>Magic circles, after-images and a burning contour.</summary>
    public static void Behind(SKCanvas canvas, Rig rig)
    {
        var glow = rig.Who.Color("glow");
        Lights.Behind(canvas, rig, glow);
        if (rig.Pose["glow"] > .1f) rig.Ink.Halo(canvas, glow, rig.Pose["glow"]);
    }

    /// <summary>Blade trails, muzzle flashes, shock waves, the light of a guard.</summary>
    public void Front(SKCanvas canvas, Rig rig, string move, int index)
    {
        var glow = rig.Who.Color("glow");
        if (rig.Pose["trail"] > .9f) Trail(canvas, rig.Who, Pose(rig.Who, move, index - 1), rig.Pose, glow);
        Lights.Front(canvas, rig, glow);
        if (rig.Pose["guard"] > .9f && move == "block") Lights.Guard(canvas, rig.HeadAt, glow);
    }

    /// <summary>The ribbon a blade leaves between two poses: sampled from the rig, so every weapon gets its own.</summary>
    void Trail(SKCanvas canvas, Fighter who, Pose from, Pose to, SKColor glow)
    {
        var cuts = Enumerable.Range(0, 11).Select(i => new Rig(who, from.Toward(to, i / 10f), parts).Blade).ToList();
        if (cuts[0].Tip == cuts[0].Grip) return;
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Save();
        canvas.ClipRect(new(-2000, -2000, 2000, 5)); // blades do not cut the street
        foreach (var (inner, color) in new[] { (.05f, glow.WithAlpha(150)), (.45f, glow.Light().WithAlpha(200)), (.8f, SKColors.White) })
        {
            var edge = cuts.Select(c => c.Tip).Concat(cuts.Select((c, i) => Curve.Mix(c.Tip, c.Grip, (1 - inner) * i / 10f)).Reverse());
            using var path = Curve.Smooth([.. edge.Select((p, i) => new Curve.Node(p, i is 0 or 10 or 11 or 21))], true);
            paint.Color = color;
            canvas.DrawPath(path, paint);
        }
        canvas.Restore();
    }
}
