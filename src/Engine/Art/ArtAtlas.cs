namespace Engine.Art;

/// <summary>Pictures under one name, sorted, so that the frames of an animation lie side by side in their order.</summary>
public sealed class ArtAtlas
{
    readonly Dictionary<string, ArtSprite> byName;
    readonly ArtSprite[] sprites;

    public ArtAtlas(string name, IEnumerable<ArtSprite> sprites)
    {
        Name = name;
        this.sprites = [.. sprites.OrderBy(sprite => sprite.Name, StringComparer.Ordinal)];
        byName = this.sprites.ToDictionary(sprite => sprite.Name, StringComparer.Ordinal);
    }

    public string Name { get; }
    public ReadOnlySpan<ArtSprite> Sprites => sprites;

    public ArtSprite? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>All pictures whose names start like this, such as the frames of an animation.</summary>
    public ReadOnlySpan<ArtSprite> StartingWith(string prefix)
    {
        var first = Before(prefix);
        var end = first;
        while (end < sprites.Length && sprites[end].Name.StartsWith(prefix, StringComparison.Ordinal))
            end++;
        return sprites.AsSpan(first, end - first);
    }

    int Before(string name)
    {
        int low = 0,
            high = sprites.Length;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (string.CompareOrdinal(sprites[middle].Name, name) < 0)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }
}
