using System.Numerics;
using Engine.Art;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>Battle frames of every fighter.</summary>
sealed class FigureMaker : IMaker
{
    /// <summary>Fighters stand under the battle node, which is enlarged three times: one of our units is a pixel of the screen.</summary>
    const float BattleScale = 3;

    public IEnumerable<Job> Jobs()
    {
        foreach (var row in Cast.Rows("fighters.txt").Concat(Cast.Bosses))
            yield return Job($"figures/{row[0]}", row, "");
        // Winners rejoice after the battle: pages of their own, so that none is loaded before somebody has won.
        foreach (var row in Cast.Rows("fighters.txt").Where(Cast.Fights))
            yield return Job($"cheers/{row[0]}", [.. row[..Cast.MovesColumn], "cheer"], "Cheer");
        yield return new Job("figures/nobody", output =>
        {
            using var nothing = Drawn.Blank(1, 1);
            output.Add("Figures", "emptySprite", nothing);
        });
        // The game changes the atlas to change a boss's colours.
        foreach (var row in Cast.Bosses)
            foreach (var faction in Cast.Factions)
                yield return Job($"bosses/{row[0]}/{faction}", [row[0], faction, .. row[2..]], faction);
    }

    static Job Job(string name, string[] row, string kind) =>
        new(name, output => Make(Cast.Read(row), kind, output)) { Sources = Cast.Sources, Recipe = Cast.Text([row]) };

    /// <param name="kind">A faction whose colours a boss wears, or the occasion: an atlas of its own.</param>
    static void Make(Fighter who, string kind, Output output)
    {
        var stage = Cast.Stage;
        var body = stage.Body(who);
        foreach (var take in Cast.Takes(who))
        {
            var count = stage.Count(who, take.Move);
            for (var index = 0; index < count; index++)
            {
                var rig = stage.Rig(who, take.Move, index);
                var name = who.Name + take.Ending + (count == 1 ? "" : $"_{index + 1:00}");
                var bounds = rig.Ink.Bounds();
                bounds.Inflate(12 + bounds.Width * .12f, 12 + bounds.Height * .1f);   // a block of ice is larger than its prisoner
                ArtMark[] marks = stage.Contact(who, take.Move) == index ? [Mark("hit", rig.Strikes)] : [Mark("head", rig.HeadAt)];
                Add("Figures" + kind, bounds, canvas => Stage.Figure(canvas, rig, take.Move), marks);

                if (take.Move is "freeze" or "petrify" or "death" || kind != "") continue;
                bounds.Inflate(230, 120);
                Add("FiguresBehind", bounds, canvas => Stage.Behind(canvas, rig), [], .5f);   // soft light needs no more
                Add("FiguresBefore", bounds, canvas => stage.Front(canvas, rig, take.Move, index), []);

                void Add(string atlas, SKRect bounds, Action<SKCanvas> draw, ArtMark[] marks, float scale = 1)
                {
                    using var drawn = new Drawn(bounds, scale, draw);
                    if (drawn.IsEmpty) return;   // most frames have no light of their own
                    output.Add(atlas, name, drawn.Bitmap, new Placing
                    {
                        Density = BattleScale * scale,
                        Margin = drawn.Around(body, BattleScale * scale),
                        Pivot = new(.5f, 0),
                        Marks = marks,
                    });
                }
            }
        }

        ArtMark Mark(string name, SKPoint at) => new(name, new Vector2(at.X - body.Left, -at.Y) / BattleScale);
    }
}
