using System.Numerics;

namespace Engine.Art;

/// <summary>A named point in a picture, in units from its bottom left corner, such as "hit" or "head".</summary>
public readonly record struct ArtMark(string Name, Vector2 At);

/// <summary>
/// One picture of an atlas. Everything in units is measured as the game lays out: y up, from the bottom left corner of
/// the whole picture. Pixels are measured as textures are: y down, from the top left corner.
/// </summary>
public sealed class ArtSprite
{
    public required string Atlas { get; init; }
    public required string Name { get; init; }
    public required ArtPixels Pixels { get; init; }

    /// <summary>In pixels. Empty margins were cut away.</summary>
    public required int Width { get; init; }
    public required int Height { get; init; }

    /// <summary>Size of the whole picture in units, empty margins included. Widgets take this size.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>
    /// Bottom left corner of what is drawn, in units. Its size is <see cref="Drawn"/>. Negative where light or shadow reach
    /// beyond the size; that much stays outside the widget, however it is stretched.
    /// </summary>
    public required Vector2 Offset { get; init; }

    /// <summary>Pixels to the unit.</summary>
    public required float Density { get; init; }

    /// <summary>The point that stands on the node's place, as a share of the size: 0,0 bottom left, 1,1 top right.</summary>
    public required Vector2 Pivot { get; init; }

    /// <summary>Parts that keep their size when the picture is stretched: left, bottom, right, top, in units from the edge of the size.</summary>
    public required Vector4 Border { get; init; }

    public required ArtMark[] Marks { get; init; }

    public int FramedWidth => Width + 2 * ArtPixels.Frame;
    public int FramedHeight => Height + 2 * ArtPixels.Frame;

    /// <summary>The size of the unpacked picture with its frame.</summary>
    public int Bytes => FramedWidth * FramedHeight * 4;

    public Vector2 Drawn => new(Width / Density, Height / Density);

    public ArtMark? Mark(string name)
    {
        foreach (var mark in Marks)
            if (mark.Name == name)
                return mark;
        return null;
    }

    public override string ToString() => $"{Atlas}/{Name}";
}
