/*
 * Turns an icon entry into a picture by drawing its layers in order, later ones on top. The three
 * Draw methods go from entry to layers to a single layer, and a layer that refers to another icon
 * leads back to the second. Sizes shrink on the way down, while the rim keeps the width chosen for
 * the whole icon.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Icons;

/// <summary>Draws the layers of an icon entry.</summary>
sealed class IconPainter(IReadOnlyDictionary<string, IconEntry> known)
{
    readonly PaintedThings painted = new();

    public Picture Picture(IconEntry entry) => new(entry.Name, entry.Width, entry.Height, g => Draw(g, entry)) { Enlarged = entry.Enlarged };

    void Draw(Brush g, IconEntry entry)
    {
        var size = Math.Min(entry.Width, entry.Height);
        // Small icons get a relatively heavier rim: 4 of 64, but 2 of 26.
        var rim = size switch { >= 64 => 4, >= 48 => 3.4f, >= 36 => 2.6f, >= 26 => 2, _ => 1.5f };
        try
        {
            // Room for the rim is taken off first: a 64 icon with rim 4 leaves 52.2 for the
            // drawing.
            g.At(entry.Width / 2, entry.Height / 2 - rim * 0.3f, () => Draw(g, entry.Layers, size - rim * 2.7f - 1, rim));
        }
        catch (Exception error) when (error is ArgumentException or FormatException)
        {
            throw new FormatException($"The icon '{entry.Name}' cannot be drawn: {error.Message}");
        }
    }

    /// <summary>The layers around the origin; the size is that of the drawing without its rim.</summary>
    void Draw(Brush g, IReadOnlyList<Layer> layers, float size, float rim)
    {
        foreach (var layer in layers)
        {
            var own = size * layer.Size / 100;
            using var faded = new SKPaint { Color = SKColors.White.WithAlpha((byte)(layer.Alpha * 2.55f)) };
            // The layer is composed apart and faded as a whole, so its overlapping parts do not
            // show through each other.
            if (layer.Alpha < 100) g.C.SaveLayer(faded);
            g.At(layer.X / 100 * size, layer.Y / 100 * size, () => Draw(g, layer, own, rim), rotate: layer.Turn, flip: layer.Flip);
            if (layer.Alpha < 100) g.C.Restore();
        }
    }

    void Draw(Brush g, Layer layer, float size, float rim)
    {
        // The order decides when a name exists twice: painted things come before those of Things,
        // and icon shapes come last.
        if (layer.Shape[0] == '@')
        {
            if (!known.TryGetValue(layer.Shape[1..], out var other)) throw new FormatException($"no icon is called '{layer.Shape[1..]}'");
            Draw(g, other.Layers, size, rim);
        }
        else if (layer.Shape.StartsWith("text:", StringComparison.Ordinal))
            Text(g, layer.Shape[5..], Palette.Tone(layer.Tone, Palette.Cream), size, rim);
        else if (painted.Has(layer.Shape))
            g.At(0, 0, () => painted.Draw(g, layer, rim * 97 / size), size / 97);
        else if (Things.All.TryGetValue(layer.Shape, out var thing))
        {
            // Dividing the rim by the scale cancels the enlargement that follows.
            var scale = size / 93;
            g.At(0, 0, () => thing(new Things.Pen(g, rim / scale), Palette.Tone(layer.Tone, Palette.Amber), layer.Sign, Palette.Tone(layer.SignTone, Palette.Cream)), scale);
        }
        else
        {
            // Shapes fill their field very differently; by their own bounds they all get the same weight.
            var box = Drawing.Icons.Get(layer.Shape).Body.TightBounds;
            var scale = size / Math.Max(box.Width, box.Height);
            // An icon's field is 512 wide with its middle at 256; the offset brings the middle of
            // the visible body to the origin instead.
            g.Icon(layer.Shape, (256 - box.MidX) * scale, (256 - box.MidY) * scale, 512 * scale, Palette.Tone(layer.Tone, Palette.Amber), rim);
        }
    }

    static void Text(Brush g, string text, Ramp tone, float size, float rim)
    {
        using var font = new SKFont(Drawing.Icons.Black, size * 0.62f) { Subpixel = true, Hinting = SKFontHinting.None };
        if (font.MeasureText(text) is var width && width > size) font.Size *= size / width;
        // Measured again, because the font may just have shrunk to fit the width.
        using var path = font.GetTextPath(text, new SKPoint(-font.MeasureText(text) / 2, font.Size * 0.365f));
        g.Rim(path, rim, rim * 0.6f);
        g.FillV(path, tone.Light, Brush.Mix(tone.Light, tone.Mid, 0.5f), tone.Mid);
    }
}
