using System.Numerics;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Animated effects and whatever flies through a battle.</summary>
sealed class EffectMaker : IMaker
{
    const string Folder = "assets/art/effects";

    /// <summary>The game enlarges most effects three times; then they have the size that they were drawn for.</summary>
    const float GameScale = 3;

    static readonly Lazy<IReadOnlyDictionary<string, Material>> materials = new(() =>
        Notation.Rows(Repo.PathOf($"{Folder}/materials.txt")).ToDictionary(row => row[0], row => Material.Parse(row[1..])));
    static readonly Lazy<List<Recipe>> recipes = new(() => Recipe.Load(Repo.PathOf(Folder), materials.Value));
    static readonly Lazy<Things> things = new(() =>
        new Things(Repo.PathOf($"{Folder}/things.txt"), materials.Value, recipes.Value.SelectMany(recipe => recipe.Blocks).Select(block => block.What)));

    public IEnumerable<Job> Jobs() => recipes.Value.Select(recipe => new Job($"effects/{recipe.Name}", output => Make(recipe, output))
    {
        Sources = [$"{Folder}/materials.txt", $"{Folder}/things.txt"],
        Recipe = recipe.Text,
    });

    static void Make(Recipe recipe, Output output)
    {
        var frames = new List<SKBitmap>();
        for (var frame = 0; frame < recipe.Frames; frame++)
        {
            using var image = recipe.Draw(frame, things.Value);
            if (IsCut(image))
                throw new FormatException($"{recipe.Name} leaves its size of {recipe.Width}x{recipe.Height} in frame {frame + 1}: make it larger.");
            var bitmap = Drawn.Blank(image.Width, image.Height);
            image.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
            frames.Add(bitmap);
        }
        // An effect ends with its last spark: nobody waits for frames in which a speck is left.
        var least = frames.Max(Light) / 50;
        while (!recipe.Options.Contains("loop") && frames.Count > 1 && Light(frames[^1]) < least)
            frames.RemoveAt(frames.Count - 1);

        var first = recipe.Options.Contains("zero") ? 0 : 1;
        for (var frame = 0; frame < frames.Count; frame++)
            output.Add("Effects", $"{recipe.Name}_{frame + first:00}", frames[frame], new Placing
            {
                Density = Cell.Density * GameScale,
                Margin = new Vector4(Recipe.Room / GameScale),
                Pivot = new(.5f, 1 - recipe.Origin.Y / recipe.Height),
            });
        frames.ForEach(frame => frame.Dispose());
    }

    /// <summary>How much there is to see.</summary>
    static long Light(SKBitmap frame)
    {
        var pixels = frame.GetPixelSpan();
        long sum = 0;
        for (var i = 3; i < pixels.Length; i += 4)
            sum += pixels[i];
        return sum;
    }

    static bool IsCut(SKImage image)
    {
        using var pixels = image.PeekPixels();
        var rgba = pixels.GetPixelSpan<byte>();
        int w = image.Width, h = image.Height;
        for (var x = 0; x < w; x++)
            if (rgba[x * 4 + 3] > 90 || rgba[((h - 1) * w + x) * 4 + 3] > 90) return true;
        for (var y = 0; y < h; y++)
            if (rgba[y * w * 4 + 3] > 90 || rgba[(y * w + w - 1) * 4 + 3] > 90) return true;
        return false;
    }
}
