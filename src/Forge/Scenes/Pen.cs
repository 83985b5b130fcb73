using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

public static class Colour
{
    /// <summary>Outlines and shadows are ink violet, never black.</summary>
    public static readonly SKColor Ink = Hex(0x1D1033), Gold = Hex(0xFFCB52), Cream = Hex(0xFFF2DC);

    public static SKColor Hex(uint rgb, float a = 1) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, (byte)(a * 255));
    public static SKColor Mix(SKColor a, SKColor b, float t) => Brush.Mix(a, b, t);
    public static SKColor Times(SKColor a, SKColor b) => new((byte)(a.Red * b.Red / 255), (byte)(a.Green * b.Green / 255), (byte)(a.Blue * b.Blue / 255), a.Alpha);
    public static SKColor Up(this SKColor c, float t) => Mix(c, Cream.WithAlpha(c.Alpha), t);
    public static SKColor Down(this SKColor c, float t) => Mix(c, Ink.WithAlpha(c.Alpha), t);
    public static SKColor Fade(this SKColor c, float a) => c.WithAlpha((byte)(255 * Math.Clamp(a, 0, 1)));
}

/// <summary>What lies between the eye and a thing: the colour of the light on it, the haze before it, and how heavy its outline still is.</summary>
public readonly record struct Air(SKColor Ambient, SKColor Haze, float Depth, float Rim)
{
    public SKColor On(SKColor c) => Mix(Times(c, Ambient), Haze.WithAlpha(c.Alpha), Depth);
}

/// <summary>A canvas with the few paint operations of our style. Every colour passes through the air; only what is drawn inside Shine does not.</summary>
public sealed class Pen(SKCanvas canvas)
{
    public readonly SKCanvas C = canvas;
    public Air Air;
    bool shining;

    SKColor On(SKColor c) => shining ? c : Air.On(c);

    /// <summary>One colour: flat. More: from the top of the shape to its bottom.</summary>
    public void Fill(SKPath p, params SKColor[] c)
    {
        if (c.Length > 1) { Across(p, 0, 1, c); return; }
        using var paint = new SKPaint { IsAntialias = true, Color = On(c[0]) };
        C.DrawPath(p, paint);
    }

    /// <summary>A gradient across the shape's box in direction (dx, dy).</summary>
    public void Across(SKPath p, float dx, float dy, params SKColor[] c)
    {
        var b = p.Bounds;
        using var shader = SKShader.CreateLinearGradient(new(b.Left, b.Top), new(b.Left + b.Width * dx, b.Top + b.Height * dy), [.. c.Select(On)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        C.DrawPath(p, paint);
    }

    public void Soft(SKPath p, SKColor c, float blur, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var mask = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        using var paint = new SKPaint { IsAntialias = true, Color = On(c), MaskFilter = mask, BlendMode = mode };
        C.DrawPath(p, paint);
    }

    public void Line(SKPath p, SKColor c, float w)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = On(c), Style = SKPaintStyle.Stroke, StrokeWidth = w, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        C.DrawPath(p, paint);
    }

    public void Line(float x0, float y0, float x1, float y1, SKColor c, float w)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = On(c), Style = SKPaintStyle.Stroke, StrokeWidth = w, StrokeCap = SKStrokeCap.Round };
        C.DrawLine(x0, y0, x1, y1, paint);
    }

    /// <summary>The ink line around a shape. It thins out with the distance and is gone in the far layer.</summary>
    public void Rim(SKPath p, float k = 1) { if (Air.Rim > 0) Line(p, Ink, Air.Rim * 2 * k); }

    /// <summary>A thing with volume: ink rim, light on its upper left edge, cool shade at the lower right.</summary>
    public void Solid(SKPath p, SKColor c, float edge = 4)
    {
        Rim(p);
        Across(p, 0.35f, 1, c.Up(0.2f), c, c.Down(0.3f));
        if (edge > 0 && Air.Depth < 0.5f) Clip(p, () =>
        {
            C.Save();
            C.Translate(-edge * 0.5f, -edge * 0.5f);
            Line(p, c.Down(0.6f).Fade(0.42f), edge * 2);
            C.Restore();
            C.Save();
            C.Translate(edge * 0.4f, edge * 0.4f);
            Line(p, c.Up(0.65f).Fade(0.6f), edge * 0.9f);
            C.Restore();
        });
    }

    /// <summary>Light: a soft glow that brightens what lies beneath and fades towards a redder tone, so that gold does not turn brown on violet.</summary>
    public void Glow(float x, float y, float rx, SKColor c, float strength = 1, float ry = 0)
    {
        C.Save();
        C.Translate(x, y);
        if (ry > 0) C.Scale(1, ry / rx);
        var far = Mix(c, Hex(0xE8487A), c.Red > c.Blue ? 0.3f : 0);
        SKColor A(SKColor k, float a) => k.Fade(strength * a);
        using var shader = SKShader.CreateRadialGradient(default, rx, [A(c, 1), A(c, 0.44f), A(far, 0.13f), A(far, 0)], [0, 0.28f, 0.62f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { BlendMode = SKBlendMode.Screen, Shader = shader };
        C.DrawCircle(0, 0, rx, paint);
        C.Restore();
    }

    public void Clip(SKPath p, Action inside) => C.Clip(p, inside);

    public void At(float x, float y, Action draw, float scale = 1, float turn = 0, bool flip = false) => C.At(x, y, draw, scale, turn, flip);

    public void Shine(Action draw) { var was = shining; shining = true; draw(); shining = was; }
}
