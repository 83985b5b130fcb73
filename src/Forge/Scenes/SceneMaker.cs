using System.Numerics;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Scenes;

/// <summary>
/// Backdrops of battles and menus, one sheet for each scene. Its layers, SCENE_sky to SCENE_floor, all have the size of the stage and
/// reach beyond it, so that they lie right on one another and can slide.
/// </summary>
sealed class SceneMaker : IMaker
{
    const string File = "assets/art/scenes/scenes.txt";

    static readonly SKRect stage = SKRect.Create(750, Painter.Height);

    public IEnumerable<Job> Jobs() => Recipe.Load(Repo.PathOf(File)).Select(scene =>
        new Job($"scenes/{scene.Name}", output => Make(scene, output)) { Recipe = scene.Text });

    static void Make(Recipe scene, Output output)
    {
        foreach (var layer in Recipe.Order)
        {
            if (!scene.Layers.ContainsKey(layer)) continue;
            var room = new SKRect(stage.Left - Painter.Reserve, stage.Top, stage.Right + Painter.Reserve, stage.Bottom);
            using var drawn = new Drawn(room, 1, canvas => Painter.Paint(canvas, scene, layer));
            if (layer == "floor")
            {
                Painter.Bend(drawn.Bitmap, scene);
                drawn.Add(canvas => Painter.Paint(canvas, scene, "edge"));
            }
            if (!drawn.IsEmpty)
                output.Add("Scenes", $"{scene.Name}_{layer}", drawn.Bitmap, new Placing { Margin = drawn.Around(stage, 1) });
        }
    }
}
