using System.Numerics;
using Engine.Art;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>
/// Fighters shown large: the hero pose and the idle frames. And fighters on cards.
/// </summary>
sealed class PortraitMaker : IMaker
{
    /// <summary>Large pictures have this many pixels where battle frames have one.</summary>
    const float Large = 2.5f, Swift = 1.5f;

    /// <summary>Pixels to the unit of the interface.</summary>
    const float CardDensity = 1.5f;

    static readonly SKRect card = SKRect.Create(134, 178), face = SKRect.Create(96, 96);

    public IEnumerable<Job> Jobs()
    {
        var fighters = Cast.Rows("fighters.txt").Concat(Cast.Bosses).ToList();
        foreach (var row in fighters)
            yield return new Job($"portraits/{row[0]}", output => MakeLarge(Cast.Read(row), output)) { Sources = Cast.Sources, Recipe = Cast.Text([row]) };
        foreach (var faction in fighters.GroupBy(row => row[1]))
            yield return new Job($"cards/{faction.Key}", output => MakeCards(faction.Select(Cast.Read), output)) 
            {
                Sources = [.. Cast.Sources, Cast.Faces],
                Recipe = Cast.Text(faction),
            };
        yield return new Job("cards/bosses", MakeBosses) { Sources = Cast.Sources, Recipe = Cast.Text(Cast.Bosses) };
    }

    static void MakeLarge(Fighter who, Output output)
    {
        Add("Portraits", $"portrait_full_{who.Name}", "portrait", 0, Large);
        Add("Portraits", $"portrait_omen_{who.Name}", "portrait", 0, Large, omen: true);
        // A blow is over in a moment: it needs no more pixels than the eye can follow.
        foreach (var (move, scale) in new[] { ("idle", Large), ("attack", Swift) })
            for (var index = 0; index < Cast.Stage.Count(who, move); index++)
                Add("FiguresLarge", $"{who.Name}_{move}_{index + 1:00}", move, index, scale);

        void Add(string atlas, string name, string move, int index, float scale, bool omen = false)
        {
            var rig = Cast.Stage.Rig(who, move, index);
            var body = atlas == "Portraits" ? Middle(rig.Ink.Bounds()) : Cast.Stage.Body(who);
            var bounds = rig.Ink.Bounds();
            bounds.Inflate(4, 4);
            using var drawn = new Drawn(bounds, scale, omen ? rig.Ink.DrawOmen : rig.Ink.Draw);
            var density = scale / Large;
            output.Add(atlas, name, drawn.Bitmap, new Placing
            {
                Density = density,
                Margin = drawn.Around(body, density),
                Pivot = new(.5f, 0),
                Marks = [new ArtMark("head", new Vector2(rig.HeadAt.X - body.Left, -rig.HeadAt.Y) * Large)],
            });
        }
    }

    /// <summary>A hero pose fills its box, whatever it swings, and stands on its lower edge.</summary>
    static SKRect Middle(SKRect bounds) => new(bounds.Left, bounds.Top, bounds.Right, 0);

    static void MakeCards(IEnumerable<Fighter> faction, Output output)
    {
        foreach (var who in faction)
        {
            Bust(who, output, $"portrait_full_{who.Name}");
            Face(who, output, [$"portrait_mini_{who.Name}", $"portrait_fantasy_{who.Name}", .. Cast.OtherFaces(who)]);
        }
    }

    /// <summary>Faces of the bosses in all colours, under the names that their screens put together.</summary>
    static void MakeBosses(Output output)
    {
        foreach (var row in Cast.Bosses)
            foreach (var faction in Cast.Factions)
            {
                var name = row[0] switch
                {
                    "sput" => "portrait_solo_boss_",
                    "r_rex" => "portrait_guild_boss_",
                    "DroidBoss" => "portrait_mini_DruidBoss",
                    var other => "portrait_mini_" + other,
                };
                var who = Cast.Read([row[0], faction, .. row[2..]]);
                Face(who, output, name + faction);
                if (row[0].StartsWith("Droid") && faction != row[1])
                    Bust(who, output, $"portrait_full_{row[0]}{faction}"); // hard mode shows their teams on cards
            }
    }

    /// <summary>The bust with its weapon: the head in the upper half, nothing important in the lowest third, where level and stars stand.</summary>
    static void Bust(Fighter who, Output output, params string[] names)
    {
        var rig = Cast.Stage.Rig(who, "portrait", 0);
        var above = rig.HeadAt.Y - Math.Max(rig.Ink.Bounds(Layer.Head, Layer.Hat).Top, rig.HeadAt.Y - 84 * rig.Size);
        var zoom = Math.Min(card.Width / (118 * rig.Size), card.Height * .46f / above);
        Add(output, rig, card, zoom, Math.Max(above * zoom + 12, card.Height * .42f), names);
    }

    static void Face(Fighter who, Output output, params string[] names)
    {
        var rig = Cast.Stage.Rig(who, "idle", 0);
        var zoom = face.Width / (98 * rig.Size);
        // Who has a neck that long carries his face far above the joint of his head.
        var neck = Cast.Stage.Parts.Setting($"head {who.Species}", "eyes") is [var eyes, ..] ? -Curve.Point(eyes).Y : 0;
        Add(output, rig, face, zoom, face.MidY + 4 + (neck > 50 ? neck * rig.Size * zoom : 0), names);
    }

    static void Add(Output output, Rig rig, SKRect frame, float zoom, float head, string[] names)
    {
        using var drawn = new Drawn(frame, CardDensity, canvas =>
        {
            canvas.ClipRoundRect(new SKRoundRect(SKRect.Inflate(frame, -9, -9), 10), antialias: true);
            canvas.Translate(frame.MidX - (rig.HeadAt.X + 3) * zoom, head - rig.HeadAt.Y * zoom);
            canvas.Scale(zoom);
            rig.Ink.Draw(canvas);
        });
        foreach (var name in names)
            output.Add("Cards", name, drawn.Bitmap, new Placing { Density = CardDensity });
    }
}
