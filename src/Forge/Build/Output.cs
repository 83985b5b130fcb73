using System.Numerics;
using Engine.Art;
using SkiaSharp;

namespace Forge.Build;

/// <summary>How a picture wants to be placed. The defaults suit a picture that is drawn at one pixel to the unit and stands on its centre.</summary>
public sealed record Placing
{
    public static readonly Placing Default = new();

    /// <summary>Pixels to the unit of the node that shows the picture.</summary>
    public float Density { get; init; } = 1;

    /// <summary>0,0 bottom left, 1,1 top right.</summary>
    public Vector2 Pivot { get; init; } = new(.5f, .5f);

    /// <summary>Left, bottom, right, top in units: room around the picture for its light and shadow. It does not count for its size.</summary>
    public Vector4 Margin { get; init; }

    /// <summary>Left, bottom, right, top in units, without the margin: the corners that stay as they are when the picture is stretched.</summary>
    public Vector4 Border { get; init; }

    public ArtMark[] Marks { get; init; } = [];

    /// <summary>For pictures that are laid side by side or stretched: keeps empty margins and repeats the outermost pixels around them.</summary>
    public bool Tile { get; init; }
}

/// <summary>Takes the results of one job and writes them at its end.</summary>
public sealed class Output(string folder)
{
    readonly List<(string Atlas, string Name, Placing Placing, Cutting Cutting)> pictures = [];

    /// <summary>Adds a sprite. The bitmap is copied: it can be drawn on again.</summary>
    public void Add(string atlas, string name, SKBitmap picture, Placing? placing = null)
    {
        placing ??= Placing.Default;
        pictures.Add((atlas, name, placing, Cutting.From(picture, keepAll: placing.Tile || placing.Border != default)));
    }

    /// <summary>Path for a result that is no picture. It ends up as artifacts/forge/JOB/NAME.</summary>
    public string FileFor(string name) => Path.Combine(folder, name);

    internal void Save()
    {
        var sprites = new List<ArtSprite>();
        var written = new Dictionary<(ulong, int, int, bool), ArtPixels>();
        var file = Path.Combine(folder, "pictures.lz4");
        using var stream = pictures.Count > 0 ? File.Create(file) : Stream.Null;
        foreach (var (atlas, name, placing, cutting) in pictures)
        {
            var key = cutting.Key;
            if (!written.TryGetValue(key, out var pixels))
            {
                var packed = cutting.Packed();
                written[key] = pixels = new ArtPixels(file, (int)stream.Position, packed.Length);
                stream.Write(packed);
            }
            sprites.Add(new ArtSprite
            {
                Atlas = atlas,
                Name = name,
                Pixels = pixels,
                Width = cutting.Width,
                Height = cutting.Height,
                Size = new Vector2(cutting.FullWidth, cutting.FullHeight) / placing.Density
                       - new Vector2(placing.Margin.X + placing.Margin.Z, placing.Margin.Y + placing.Margin.W),
                Offset = new Vector2(cutting.Left, cutting.FullHeight - cutting.Top - cutting.Height) / placing.Density
                         - new Vector2(placing.Margin.X, placing.Margin.Y),
                Density = placing.Density,
                Pivot = placing.Pivot,
                Border = placing.Border,
                Marks = placing.Marks,
            });
        }
        if (sprites.GroupBy(sprite => (sprite.Atlas, sprite.Name)).FirstOrDefault(group => group.Count() > 1) is { } twice)
            throw new InvalidOperationException($"The sprite {twice.Key.Atlas}/{twice.Key.Name} is drawn twice.");
        new ArtManifest(sprites).Save(folder);
    }
}
