using System.Globalization;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Scenes;

/// <summary>Scenes as single pictures.</summary>
sealed class PostcardMaker : IMaker
{
    const string List = "assets/art/scenes/postcards.txt", Scenes = "assets/art/scenes/scenes.txt";

    /// <summary>They stand behind other things: fewer pixels than units are enough.</summary>
    const float Density = .8f;

    public IEnumerable<Job> Jobs()
    {
        var scenes = Recipe.Load(Repo.PathOf(Scenes)).ToDictionary(scene => scene.Name);
        foreach (var line in File.ReadLines(Repo.PathOf(List)).Select(line => line.Split("//")[0].Trim()).Where(line => line.Length > 0))
        {
            var columns = line.Split('|', StringSplitOptions.TrimEntries);
            var names = columns[0].Split(' ');
            var scene = scenes[columns[1]];
            yield return new Job("postcards/" + names[0], output => Make(scene, columns, names, output)) { Recipe = scene.Text + line };
        }
    }

    static void Make(Recipe scene, string[] columns, string[] names, Output output)
    {
        var view = new SKRect(0, float.Parse(columns[2], CultureInfo.InvariantCulture), 750, float.Parse(columns[3], CultureInfo.InvariantCulture));
        using var bitmap = Drawn.Blank((int)(view.Width * Density), (int)(view.Height * Density));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(Density);
            canvas.Translate(-view.Left, -view.Top);
            foreach (var layer in Recipe.Order)
            {
                canvas.SaveLayer();
                Painter.Paint(canvas, scene, layer);
                canvas.Restore();
            }
        }
        foreach (var name in names) output.Add(Pictures.Atlas, name, bitmap, new Placing { Density = Density });
    }
}
