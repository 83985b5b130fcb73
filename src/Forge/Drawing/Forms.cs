/*
 * Composes ready-made shapes on a Brush: moulded buttons, icons, lanterns, stars, round marks and
 * cut-out frames. They share one layering: ink first, then the coloured body, then light on top,
 * so the order of the calls matters. Colours come in as a Ramp, whose Light, Mid and Dark make the
 * gradients. Mark builds on Icon, and Icon on the Rim, Clip and At of the Brush.
 */
using SkiaSharp;

namespace Forge.Drawing;

/// <summary>The forms that many pictures share: moulded bodies, icons, signs, lanterns, stars.</summary>
public static class Forms
{
    /// <summary>The body of buttons, tabs, keys and ribbons: ink rim, lip, face, gloss. A pressed face sinks onto its lip.</summary>
    public static void Mould(this Brush g, SKRect r, float radius, Ramp k, float lip = 8, bool pressed = false, bool shadow = true)
    {
        if (pressed)
        {
            // With a lip of 8 the top drops by 4.8 and 3.2 of the lip remains. The lower edge of
            // the whole body stays in place while the face slides down by 4.8. The rectangle is a
            // copy, so the caller's own is unchanged.
            var sunk = lip * 0.6f;
            r.Top += sunk;
            lip -= sunk;
        }
        var all = Shape.Round(r, radius);
        if (shadow) g.Shadow(all, pressed ? 3 : 6, pressed ? 6 : 12, 0.45f);
        g.Fill(all, Palette.Ink);
        var body = r.Inset(4);
        // This dark body shows only as the lip, since the face painted over it ends that much
        // higher. The radius shrinks with the inset so that the curves stay parallel.
        g.Fill(Shape.Round(body, radius - 4), k.Dark);
        var face = new SKRect(body.Left, body.Top, body.Right, body.Bottom - lip);
        var shape = Shape.Round(face, radius - 4);
        if (pressed) g.FillV(shape, Brush.Mix(k.Light, k.Mid, 0.6f), k.Mid, Brush.Mix(k.Mid, k.Dark, 0.25f));
        else g.FillV(shape, k.Light, k.Mid, Brush.Mix(k.Mid, k.Dark, 0.18f));
        // The clip keeps the gloss and the inner light line from spilling over the face's edge.
        g.Clip(shape, () =>
        {
            var gloss = new SKRect(face.Left + 5, face.Top + 4, face.Right - 5, face.Top + face.Height * 0.46f);
            var top = (k.IsBright ? 125 : 58) * (pressed ? 0.5f : 1);
            g.FillV(Shape.Round(gloss, Math.Max(4, radius - 9)), SKColors.White.WithAlpha((byte)top), SKColors.White.WithAlpha((byte)(top / 7)));
            g.Line(Shape.Round(face.Inset(1.5f), radius - 5), SKColors.White.WithAlpha((byte)(k.IsBright ? 90 : 44)), 2);
        });
    }

    /// <summary>An icon from its shape: ink rim, dark backing in the holes, gradient on top, gloss from the top left.</summary>
    public static void Icon(this Brush g, string key, float cx, float cy, float size, Ramp r, float rim = 4, float turn = 0, bool flip = false)
    {
        var (shape, body) = Icons.Get(key);
        // Icon shapes are laid out on a square of 512, so size 128 gives a scale of 0.25.
        var k = size / 512f;
        g.At(cx, cy, () =>
        {
            // Puts the middle of the square on the origin, so that the icon is centred on (cx, cy)
            // and turns about it.
            g.C.Translate(-256, -256);
            // Dividing by k cancels the scale: a rim of 4 at k = 0.25 becomes 16 units and shows
            // as 4 again.
            if (rim > 0) g.Rim(body, rim / k, rim * 0.6f / k);
            g.Fill(body, Brush.Mix(r.Dark, Palette.Ink, 0.25f));
            g.FillV(shape, r.Light, r.Mid, Brush.Mix(r.Mid, r.Dark, 0.6f));
            g.Clip(shape, () => g.Fill(Shape.Oval(170, 90, 290, 190), SKColors.White.WithAlpha(70)));
        }, k, turn, flip);
    }

    static readonly Ramp lanternPaper = Ramp.Of(0xFFE9A6, 0xFF6A38, 0xB8202A);

    /// <summary>A small paper lantern, the mark of our town.</summary>
    public static void Lantern(this Brush g, float x, float y, float scale = 1, float glow = 0.8f, Ramp? colour = null)
    {
        var k = colour ?? lanternPaper;
        if (glow > 0) g.Glow(x, y, 120 * scale, k.Mid, glow * 0.75f);
        g.At(x, y, () =>
        {
            g.Line(0, -46, 0, -34, Palette.Ink, 4);
            var body = Shape.Svg("M-22,-28 C-40,-16 -40,16 -22,28 L22,28 C40,16 40,-16 22,-28 Z");
            g.Line(body, Palette.Ink, 8);
            using (var p = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(-4, 2), 40, [Brush.Hex(0xFFFBE0), k.Light, k.Mid, k.Dark], [0, 0.22f, 0.66f, 1], SKShaderTileMode.Clamp) })
                g.C.DrawPath(body, p);
            // Two ovals, 12 and 25 wide to each side, draw the ribs; the clip trims them where
            // they rise above the paper body.
            g.Clip(body, () => { foreach (var q in new[] { 12f, 25f }) g.Line(Shape.Oval(0, 0, q, 40), k.Dark.WithAlpha(115), 2.5f); });
            foreach (var q in new[] { -35f, 26f })
            {
                g.Fill(Shape.Round(-18, q - 2, 36, 12, 4), Palette.Ink);
                g.Fill(Shape.Round(-15, q + 1, 30, 6, 2), Palette.Gold);
            }
            g.Line(0, 38, 0, 54, k.Dark, 5);
        }, scale);
    }

    public static void Star(this Brush g, float cx, float cy, float size, bool on = true, Ramp? ramp = null)
    {
        var s = Shape.Star(cx, cy, size * 0.5f, 0.52f);
        // The outline grows with the star and stops at 9, which it reaches at a size of about 35.
        // The fill hides its inner half.
        g.Line(s, Palette.Ink, Math.Min(9, size * 0.26f));
        // The ramp counts only for a lit star; an unlit one is always the same dull violet.
        if (on && ramp is { } k) g.FillV(s, k.Light, k.Mid);
        else if (on) g.FillV(s, Brush.Hex(0xFFF6B0), Brush.Hex(0xFFB726));
        else g.Fill(s, Brush.Hex(0x5C4A80));
    }

    /// <summary>A round mark: factions, classes, ranks, states.</summary>
    public static void Mark(this Brush g, float cx, float cy, float size, Ramp k, string icon, bool metal = false, Ramp? tone = null)
    {
        // Size 20 would give 1.6 and is raised to 2; size 50 would give 4 and is held at 3.5.
        var rim = Math.Clamp(size * 0.08f, 2, 3.5f);
        g.Fill(Shape.Oval(cx, cy, size / 2, size / 2), Palette.Ink);
        // The face sits a little above the centre, which leaves more ink below it.
        var face = Shape.Oval(cx, cy - rim * 0.3f, size / 2 - rim, size / 2 - rim);
        if (metal) g.FillLine(face, 1, 1, k.Light, k.Mid, k.Dark, k.Mid);
        else g.FillV(face, k.Light, k.Mid, k.Dark);
        if (icon != "") g.Icon(icon, cx, cy, size * 0.62f, tone ?? Palette.Cream, size > 30 ? 2.5f : 1.5f);
    }

    /// <summary>Draws a frame and cuts its window out, so that it can lie above a picture.</summary>
    public static void Hollow(this Brush g, SKPath window, Action frame)
    {
        g.C.Save();
        // Difference keeps everything outside the window, so whatever the action paints inside it
        // is dropped and what lay there before stays visible.
        g.C.ClipPath(window, SKClipOperation.Difference, true);
        frame();
        g.C.Restore();
    }

    /// <summary>Diagonal light on a metal frame.</summary>
    public static void Metal(this Brush g, SKPath p, Ramp m) => g.FillLine(p, 1, 1, m.Light, m.Mid, m.Dark, m.Mid, m.Light);
}
