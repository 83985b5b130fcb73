/*
 * Turns packed sprites into Skia images, places them on a canvas and saves canvases as PNG files.
 * Draw reads an image on first use and keeps it until Dispose, so the gallery must outlive the
 * drawing. Read, Inside and Save hold no state and serve callers without a gallery too.
 */
using System.Collections.Concurrent;
using Engine.Art;
using Forge.Build;
using SkiaSharp;

namespace Forge.Previews;

/// <summary>Draws finished sprites the way the game does, for pictures that people look at.</summary>
sealed class Gallery : IDisposable
{
    /// <summary>
    /// GetOrAdd may run its factory twice when threads race, but only one Lazy is stored, so a
    /// sprite is unpacked once.
    /// </summary>
    readonly ConcurrentDictionary<ArtSprite, Lazy<SKImage>> images = new();

    public ArtManifest Art { get; } = ArtManifest.Load(Repo.Output);

    /// <summary>Puts a sprite down with its pivot at 0,0; one unit of the canvas is one of its own.</summary>
    public void Draw(SKCanvas canvas, ArtSprite sprite, SKPaint? paint = null)
    {
        // Sprite units go up and canvas units down, hence the minus at the bottom. With Size 100
        // by 80, Pivot 0.5,0, Offset 10,5 and Drawn 60 by 50, left is -40, bottom 5 and the top
        // edge -55.
        var left = sprite.Offset.X - sprite.Size.X * sprite.Pivot.X;
        var bottom = sprite.Offset.Y - sprite.Size.Y * sprite.Pivot.Y;
        var place = SKRect.Create(left, -bottom - sprite.Drawn.Y, sprite.Drawn.X, sprite.Drawn.Y);
        canvas.DrawImage(images.GetOrAdd(sprite, _ => new(() => Read(sprite))).Value, Inside(sprite), place, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    /// <summary>A sprite with its frame.</summary>
    public static SKImage Read(ArtSprite sprite)
    {
        using var bitmap = new SKBitmap(sprite.FramedWidth, sprite.FramedHeight, SKColorType.Rgba8888, SKAlphaType.Premul);
        sprite.Pixels.Unpack(bitmap.GetPixelSpan(), new byte[sprite.Pixels.Length]);
        // Lets Skia share the pixels with the image instead of copying them.
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    public static SKRect Inside(ArtSprite sprite) => SKRect.Create(ArtPixels.Frame, ArtPixels.Frame, sprite.Width, sprite.Height);

    public static string Save(string name, int width, int height, Action<SKCanvas> draw)
    {
        var file = Path.Combine(Repo.PathOf("artifacts/sheets"), name + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var stream = File.Create(file);
        image.Encode(SKEncodedImageFormat.Png, 90).SaveTo(stream);
        return file;
    }

    public void Dispose()
    {
        foreach (var image in images.Values)
            image.Value.Dispose();
    }
}
