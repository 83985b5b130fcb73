/*
 * Puts scenes together from their layers, up to 18 on a page, and saves the pages through Gallery.
 * Write finds the scenes by their sky sprites and draws the layers in the order of Recipe.Order,
 * skipping missing ones. Fight then adds two sides of six to scenes whose names start with BATTLE.
 */
using Forge.Scenes;
using SkiaSharp;

namespace Forge.Previews;

/// <summary>Whole scenes, as the game puts their layers together, with fighters in their places.</summary>
static class Stages
{
    /// <summary>
    /// The first six stand on the left and the last six on the right, each side using the slots in
    /// order.
    /// </summary>
    static readonly string[] fighters = ["Joe", "Okami", "Ruby", "Elena", "Magus", "Pixie", "Baron", "Vex", "Saban", "Nyx", "Hana", "Leene"];

    /// <summary>Where the six of one side stand, in units of the battle node.</summary>
    static readonly (float X, float Y)[] slots = [(-22, 5), (-22, -57), (-22, -119), (-75, 39), (-75, -33), (-75, -93)];

    public static void Write(IReadOnlyList<string> words)
    {
        using var gallery = new Gallery();
        var scenes = gallery.Art.Atlas("Scenes")!.Sprites.ToArray().Where(sprite => sprite.Name.EndsWith("_sky")).Select(sprite => sprite.Name[..^"_sky".Length])
            .Where(scene => words.Count == 0 || words.Any(scene.Contains)).ToList();
        var across = Math.Min(scenes.Count, 6);
        var scale = scenes.Count == 1 ? 1 : scenes.Count <= 3 ? .7f : .4f;
        foreach (var (page, number) in scenes.Chunk(18).Select((page, number) => (page, number)))
            Console.WriteLine(Gallery.Save($"scenes_{number + 1}", (int)(across * 760 * scale), (int)((page.Length + across - 1) / across * 1344 * scale), canvas =>
            {
                canvas.Scale(scale);
                for (var i = 0; i < page.Length; i++)
                {
                    canvas.Save();
                    // The origin goes to the middle of the scene. Cells of 760 by 1344 around
                    // scenes of 750 by 1334 leave a gap of 10.
                    canvas.Translate(i % across * 760 + 375, i / across * 1344 + 667);
                    canvas.ClipRect(SKRect.Create(-375, -667, 750, 1334));
                    foreach (var layer in Recipe.Order)
                        if (gallery.Art.Find("Scenes", $"{page[i]}_{layer}") is { } sprite)
                            gallery.Draw(canvas, sprite);
                    if (page[i].StartsWith("BATTLE")) Fight(canvas, gallery);
                    canvas.Restore();
                }
            }));
    }

    static void Fight(SKCanvas canvas, Gallery gallery)
    {
        canvas.Scale(3);
        // Higher slots are further back and come first, so nearer fighters cover them.
        foreach (var i in Enumerable.Range(0, 12).OrderByDescending(i => slots[i % 6].Y))
            if (gallery.Art.Find("Figures", fighters[i] + "_idle_01") is { } sprite)
            {
                canvas.Save();
                // The right side mirrors x, and y is turned to point down: fighter 7 has slot
                // -22,-57 and stands at 22,79.
                canvas.Translate(slots[i % 6].X * (i < 6 ? 1 : -1), -slots[i % 6].Y + 22);
                if (i >= 6) canvas.Scale(-1, 1);
                using var shadow = new SKPaint { Color = new SKColor(0x700C0420), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2) };
                canvas.DrawOval(0, 0, 17, 4, shadow);
                gallery.Draw(canvas, sprite);
                canvas.Restore();
            }
    }
}
