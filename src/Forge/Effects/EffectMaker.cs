using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Animated effects and whatever flies through a battle, one sheet each: they are loaded when a fighter who uses them comes.</summary>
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
        for (var frame = 0; frame < recipe.Frames; frame++)
        {
            using var image = recipe.Draw(frame, things.Value);
            using var bitmap = Drawn.Blank(image.Width, image.Height);
            image.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
            output.Add("Effects", $"{recipe.Name}_{frame + 1:00}", bitmap, new Placing
            {
                Density = Cell.Density * GameScale,
                Pivot = new(.5f, 1 - recipe.Origin.Y / recipe.Height),
            });
        }
    }
}
