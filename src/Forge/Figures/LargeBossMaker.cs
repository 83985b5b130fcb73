/*
 * Renders bosses at 2.2 pixels per figure unit, one job and one atlas for each pairing of boss and
 * faction. Jobs picks the rows and swaps in the faction, and Make then poses the shared stage
 * frame by frame, drawing each idle frame, the last frame of the death and a framed head. The head
 * goes to the "Cards" atlas instead, so its name must carry the faction to stay apart from the
 * others.
 */
using Engine.Art;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>Bosses for the screens that they fill: breathing and fallen, with an atlas for each faction's colours.</summary>
sealed class LargeBossMaker : IMaker
{
    /// <summary>Pixels for one of a battle frame.</summary>
    const float Large = 2.2f;

    public IEnumerable<Job> Jobs()
    {
        foreach (var boss in Cast.Bosses.Where(row => row[4].StartsWith("boss") && row[0] != "DroidBoss"))
            foreach (var faction in Cast.Factions)
            {
                // The faction replaces the second column, so both the fighter that is read and the
                // recipe differ for each atlas. The array is made anew in each round because the
                // job's delegate captures it and may run later.
                string[] row = [boss[0], faction, .. boss[2..]];
                yield return new Job($"large bosses/{row[0]}/{faction}", output => Make(Cast.Read(row), faction, output))
                {
                    Sources = Cast.Sources,
                    Recipe = Cast.Text([row]),
                };
            }
    }

    /// <summary>For an avatar's frame. A fighter's close-up would cut off a snout this long.</summary>
    static void AddHead(Fighter who, string faction, Output output)
    {
        const float density = 2;
        var (rig, frame) = (Cast.Stage.Rig(who, "idle", 0), SKRect.Create(96, 96));
        var head = rig.Ink.Bounds(Layer.Head);
        using var drawn = new Drawn(frame, density, canvas =>
        {
            canvas.ClipRoundRect(new SKRoundRect(SKRect.Inflate(frame, -9, -9), 10), antialias: true);
            canvas.Translate(frame.MidX, frame.MidY);
            // The longer side of the head becomes 84 units while the clip is 78 wide, so 3 units
            // are cut at either end. A head 120 long is scaled by .7.
            canvas.Scale(84 / Math.Max(head.Width, head.Height));
            canvas.Translate(-head.MidX, -head.MidY);
            rig.Ink.Draw(canvas);
        });
        output.Add("Cards", $"boss_head_{who.Name}_{faction}", drawn.Bitmap, new Placing { Density = density });
    }

    static void Make(Fighter who, string faction, Output output)
    {
        for (var index = 0; index < Cast.Stage.Count(who, "idle"); index++)
            Add($"{who.Name}_idle_{index + 1:00}", "idle", index);
        // Counting starts at zero, so this is the last frame, with the boss down.
        Add($"{who.Name}_death", "death", Cast.Stage.Count(who, "death") - 1);
        AddHead(who, faction, output);

        void Add(string name, string move, int index)
        {
            var rig = Cast.Stage.Rig(who, move, index);
            var bounds = rig.Ink.Bounds();
            bounds.Inflate(4, 4);
            using var drawn = new Drawn(bounds, Large, rig.Ink.Draw);
            output.Add("FiguresLarge" + faction, name, drawn.Bitmap, new Placing
            {
                Margin = drawn.Around(Cast.Stage.Body(who), 1),
                Pivot = new(.5f, 0),
            });
        }
    }
}
