using System.Numerics;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Scenes;

/// <summary>
/// Backdrops of battles and menus, one job for each scene. Its layers, SCENE_sky to SCENE_floor, all have the size of the stage and
/// reach beyond it, so that they lie right on one another and can slide.
/// </summary>
sealed class SceneMaker : IMaker
{
    const string File = "assets/art/scenes/scenes.txt";

    /// <summary>The lowest screen. Layers reach beyond it, for the camera leans and trembles.</summary>
    static readonly SKRect stage = SKRect.Create(750, 1334);

    /// <summary>A raindrop or snowflake.</summary>
    static readonly SKRect piece = new(-24, -24, 24, 24);

    public IEnumerable<Job> Jobs() => Recipe.Load(Repo.PathOf(File)).Select(scene =>
        new Job($"scenes/{scene.Name}", output => Make(scene, output)) { Recipe = scene.Text });

    static void Make(Recipe scene, Output output)
    {
        foreach (var layer in Recipe.Order)
        {
            if (!scene.Layers.ContainsKey(layer)) continue;
            var room = new SKRect(stage.Left - Painter.Reserve, -Painter.Above, stage.Right + Painter.Reserve, Painter.Height);
            using var drawn = new Drawn(room, 1, canvas => Painter.Paint(canvas, scene, layer));
            if (layer == "floor")
            {
                Painter.Bend(drawn.Bitmap, scene);
                drawn.Add(canvas => Painter.Paint(canvas, scene, "edge"));
            }
            if (!drawn.IsEmpty)
                output.Add("Scenes", $"{scene.Name}_{layer}", drawn.Bitmap, new Placing { Margin = drawn.Around(stage, 1) });
        }
        foreach (var word in scene.Layers.GetValueOrDefault("air", []))
        {
            using var drawn = new Drawn(piece, 1, canvas => Painter.Single(canvas, scene.Name, scene.Hour, "near", painter => Recipe.Say(painter, word)));
            output.Add("Scenes", $"{scene.Name}_air_{word.Name}", drawn.Bitmap, new Placing());
        }
    }
}
