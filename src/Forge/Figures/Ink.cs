using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

enum Kind { Solid, Mark, Line }

/// <summary>One drawn piece in figure space. Marks and lines may be clipped to the solid they lie on.</summary>
/// <param name="Glows">Still seen when the figure stands in the dark: its eyes.</param>
sealed record Piece(Kind Kind, SKPath Path, SKColor Color, float Width = 0, SKPath? Clip = null, bool Glows = false);

/// <summary>A display list and the one shader of the whole cast: bold silhouette, thin inner lines, two tones, light rim.</summary>
sealed class Ink
{
    public static readonly SKColor Dark = new(0x1E, 0x10, 0x30);
    const float Outline = 3.1f, Inner = 1.7f;

    readonly List<Piece>[] layers = [.. Enum.GetValues<Layer>().Select(_ => new List<Piece>())];
    SKPath? lastSolid;

    public Layer Layer { get; set; }

    /// <summary>What is drawn now are eyes.</summary>
    public bool Glows { get; set; }

    IEnumerable<Piece> Pieces => layers.SelectMany(l => l);

    public void Solid(SKPath path, SKColor c) { Add(new(Kind.Solid, path, c)); lastSolid = path; }
    public void Mark(SKPath path, SKColor c, bool clip = true) => Add(new(Kind.Mark, path, c, Clip: clip ? lastSolid : null));
    public void Line(SKPath path, SKColor c, float width, bool clip = false) => Add(new(Kind.Line, path, c, width, clip ? lastSolid : null));
    void Add(Piece p) => layers[(int)Layer].Add(p with { Glows = Glows });

    public int Count(Layer layer) => layers[(int)layer].Count;

    /// <summary>Nothing may sink into the street: lifts the pieces of a layer, from an index on, up to the ground.</summary>
    public void Ground(Layer layer, int from)
    {
        var list = layers[(int)layer];
        float under = list.Skip(from).Where(p => p.Kind == Kind.Solid).Select(p => p.Path.Bounds.Bottom).DefaultIfEmpty().Max() - 2;
        if (under > 0) Change(list, from, SKMatrix.CreateTranslation(0, -under));
    }

    public bool Covers(Layer layer, int from, SKPoint[] points) =>
        layers[(int)layer].Skip(from).Any(piece => piece.Kind == Kind.Solid && points.Any(point => piece.Path.Contains(point.X, point.Y)));

    /// <summary>Puts the newest pieces of a layer on top of another one.</summary>
    public void Move(Layer layer, int from, Layer to)
    {
        var list = layers[(int)layer];
        layers[(int)to].AddRange(list.Skip(from));
        list.RemoveRange(from, list.Count - from);
    }

    /// <summary>Presses capes and tails flat where they would sink into the street.</summary>
    public void Press(Layer layer, int from) => Press(layers[(int)layer], from);

    static void Press(List<Piece> list, int from)
    {
        if (Bounds(list.Skip(from)) is { Bottom: > 4 } b) Change(list, from, SKMatrix.CreateScale(1, (4 - b.Top) / b.Height, 0, b.Top));
    }

    /// <summary>Lays a fallen figure on the ground; tails, wings and capes beneath it are pressed flat.</summary>
    public void Settle()
    {
        float under = Bounds(layers[(int)Layer.Torso].Concat(layers[(int)Layer.Head])).Bottom - 4;
        foreach (var list in layers) Change(list, 0, SKMatrix.CreateTranslation(0, -under));
        foreach (var list in layers) Press(list, 0);
    }

    static void Change(List<Piece> list, int from, SKMatrix m)
    {
        for (int i = from; i < list.Count; i++) list[i] = list[i] with { Path = list[i].Path.Moved(m), Clip = list[i].Clip?.Moved(m) };
    }

    public SKRect Bounds() => Bounds(Pieces);
    public SKRect Bounds(params Layer[] some) => Bounds(some.SelectMany(layer => layers[(int)layer]));

    static SKRect Bounds(IEnumerable<Piece> pieces)
    {
        var all = SKRect.Empty;
        foreach (var p in pieces.Where(p => p.Clip == null)) all = all.IsEmpty ? p.Path.Bounds : SKRect.Union(all, p.Path.Bounds);
        all.Inflate(Outline, Outline);
        return all;
    }

    /// <summary>A burning contour of the whole figure, drawn before it.</summary>
    public void Halo(SKCanvas canvas, SKColor color, float power)
    {
        float blur = 3 + 4 * power;
        var box = Bounds();
        box.Inflate(blur * 5, blur * 5);
        using var layer = new SKPaint { Color = SKColors.White.WithAlpha((byte)(235 * Math.Min(1, power))), ImageFilter = SKImageFilter.CreateBlur(blur, blur) };
        canvas.SaveLayer(box, layer);
        Flat(canvas, color.Mix(color.Light(), .35f), 7 + 15 * power);
        canvas.Restore();
    }

    /// <summary>The bare silhouette in one colour.</summary>
    public void Flat(SKCanvas canvas, SKColor color, float width)
    {
        using var pen = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = width, Color = color };
        foreach (var p in Pieces) if (p.Kind == Kind.Solid) canvas.DrawPath(p.Path, pen);
    }

    /// <summary>The figure against the light: a dark shape with a bright edge and its own eyes.</summary>
    public void DrawOmen(SKCanvas canvas)
    {
        Flat(canvas, new SKColor(0xFF, 0xF0, 0xC8), Outline * 2 + 2.4f);
        Flat(canvas, new SKColor(0x1D, 0x0E, 0x36), Outline * 2 - 1);
        using var pen = new SKPaint { IsAntialias = true };
        foreach (var p in Pieces)
        {
            if (!p.Glows || p.Kind != Kind.Mark) continue;
            pen.Color = p.Color;
            canvas.DrawPath(p.Path, pen);
        }
    }

    public void Draw(SKCanvas canvas)
    {
        using var pen = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        var box = Bounds();
        canvas.SaveLayer(box, null);
        Flat(canvas, Dark, Outline * 2);

        foreach (var p in Pieces)
        {
            if (p.Kind == Kind.Solid) { Shade(canvas, p, pen); continue; }
            if (p.Clip != null) { canvas.Save(); canvas.ClipPath(p.Clip, antialias: true); }
            pen.Style = p.Kind == Kind.Line ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
            pen.StrokeWidth = p.Width;
            pen.Color = p.Color;
            canvas.DrawPath(p.Path, pen);
            if (p.Clip != null) canvas.Restore();
        }

        // One light for the whole figure: warm lantern from the upper left, night from below.
        pen.Style = SKPaintStyle.Fill;
        pen.BlendMode = SKBlendMode.SrcATop;
        pen.Color = SKColors.White;
        using (pen.Shader = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.MidX, box.Bottom),
            [new(0xFF, 0xE0, 0x9A, 30), new(0xFF, 0xC0, 0x80, 0), new(0x2A, 0x12, 0x5A, 0), new(0x2A, 0x12, 0x5A, 58)], [0, .35f, .6f, 1], SKShaderTileMode.Clamp))
            canvas.DrawRect(box, pen);
        canvas.Restore();
    }

    static void Shade(SKCanvas canvas, Piece p, SKPaint pen)
    {
        var box = p.Path.Bounds;
        float size = Math.Min(box.Width, box.Height), depth = Math.Clamp(size * .16f, 1.2f, 7);

        // Contact shadow: falls only on what is already drawn beneath.
        pen.Style = SKPaintStyle.Fill;
        pen.BlendMode = SKBlendMode.SrcATop;
        pen.Color = Dark.WithAlpha(84);
        canvas.Save();
        canvas.Translate(1.2f, 3.4f);
        canvas.DrawPath(p.Path, pen);
        canvas.Restore();
        pen.BlendMode = SKBlendMode.SrcOver;

        canvas.Save();
        canvas.ClipPath(p.Path, antialias: true);
        pen.Color = SKColors.White;
        using (pen.Shader = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Left + box.Width * .4f, box.Bottom),
            [p.Color.Mix(p.Color.Light(), .3f), p.Color, p.Color.Mix(p.Color.Shade(), .3f)], [0, .45f, 1], SKShaderTileMode.Clamp))
            canvas.DrawRect(box, pen);
        pen.Shader = null;
        Crescent(-depth * .75f, -depth, p.Color.Shade());                                  // core shadow, lower right
        if (size > 5) Crescent(.7f + size * .024f, .9f + size * .024f, p.Color.Light().WithAlpha(210)); // rim, upper left
        canvas.Restore();

        pen.Style = SKPaintStyle.Stroke;
        pen.StrokeWidth = Inner;
        pen.Color = p.Color.Shade().Mix(Dark, .78f);
        canvas.DrawPath(p.Path, pen);

        void Crescent(float dx, float dy, SKColor c)
        {
            using var moved = p.Path.Moved(SKMatrix.CreateTranslation(dx, dy));
            moved.FillType = SKPathFillType.InverseWinding;
            pen.Color = c;
            canvas.DrawPath(moved, pen);
        }
    }
}

