/*
 * Defines the pictures that windows, cards, ribbons, bubbles and bars are made of, as drawing
 * steps in code. All joins four iterators, and each Picture carries a name, a size and a lambda
 * that paints with the Brush it is handed. Edge gives the borders that keep their look when a
 * picture is stretched, and Margin the room outside its size for shadows and overhang, both in the
 * order left, top, right, bottom. Later calls in a lambda cover earlier ones, so the layers run
 * from back to front.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>What things lie on: windows, ribbons, cards, wells, bubbles.</summary>
static class Surfaces
{
    const float WindowRadius = 32, CardRadius = 16;

    public static IEnumerable<Picture> All => [.. Windows(), .. Cards(), .. Speech(), .. Navigation()];

    /// <summary>
    /// Fits the shadow that Window draws with 14 and 36: 36 - 14 = 22 above and 36 + 14 = 50 below.
    /// Change them together, or the shadow may be cut off.
    /// </summary>
    static readonly Edges windowShadow = new(34, 22, 34, 50);

    static IEnumerable<Picture> Windows()
    {
        yield return new("panel_paper", 160, 160, g => Window(g, 160, 160, false)) { Edge = new(54, 54, 54, 54), Margin = windowShadow };
        yield return new("panel_night", 160, 160, g => Window(g, 160, 160, true)) { Edge = new(54, 54, 54, 54), Margin = windowShadow };
        // The hole must match the sheet that Window paints last: 19 in from each side, so 160 - 2
        // * 19 = 122 wide, with radius 32 - 16 = 16. If the insets in Window change, these numbers
        // have to follow.
        yield return new("frame_lacquer", 160, 160, g => g.Hollow(Shape.Round(19, 19, 122, 122, WindowRadius - 16), () => Window(g, 160, 160, true))) { Edge = 54, Margin = windowShadow };
        yield return new("sheet_paper", 100, 100, g => Sheet(g, SKRect.Create(100, 100), 20, false)) { Edge = 30 };
        yield return new("sheet_night", 100, 100, g => Sheet(g, SKRect.Create(100, 100), 20, true)) { Edge = 30 };
        yield return Ribbon("ribbon", Palette.Vermilion, true);
        foreach (var (name, k) in Palette.Roles) yield return Ribbon("ribbon_" + name, k, false);
    }

    /// <summary>Lacquer frame with a gold hairline around a paper sheet, or around the night for collections.</summary>
    static void Window(Brush g, float w, float h, bool night)
    {
        var r = SKRect.Create(w, h);
        var all = Shape.Round(r, WindowRadius);
        g.Shadow(all, 14, 36, 0.7f);
        g.Fill(all, Palette.Ink);
        // From here each layer is inset further and leaves a ring of the one before: 4 of ink,
        // then lacquer with the gold line in it, then 3 of ink between 16 and 19, where the sheet
        // begins.
        g.FillV(Shape.Round(r.Inset(4), WindowRadius - 4), Palette.Lacquer.Light, Palette.Lacquer.Mid, Palette.Lacquer.Dark);
        g.Line(Shape.Round(r.Inset(11), WindowRadius - 11), Palette.Gold, 3);
        g.Fill(Shape.Round(r.Inset(16), WindowRadius - 14), Palette.Ink);
        Sheet(g, r.Inset(19), WindowRadius - 16, night);
    }

    static void Sheet(Brush g, SKRect r, float radius, bool night)
    {
        var sheet = Shape.Round(r, radius);
        if (night) g.FillV(sheet, Brush.Hex(0x35226A), Brush.Hex(0x21134A));
        else g.FillV(sheet, Brush.Hex(0xFFF8E6), Brush.Hex(0xFFF0D2), Brush.Hex(0xF8DDAE));
        // A shade 26 high falls from the upper rim, clipped so that it keeps to the round corners.
        // It ends inside the upper Edge, at 26 of 30 for a bare sheet and at 19 + 26 = 45 of 54 in
        // a window, so stretching does not smear it.
        g.Clip(sheet, () => g.FillV(Shape.Box(r.Left, r.Top, r.Width, 26), Palette.Ink.WithAlpha(night ? (byte)90 : (byte)46), Palette.Ink.WithAlpha(0)));
    }

    public static Picture Ribbon(string name, Ramp k, bool lanterns = false) =>
        new(name, 240, 72, g => Ribbon(g, k, lanterns)) { Edge = new(60, 35, 60, 35), Margin = new(60, 28, 60, 28) };

    /// <summary>A banner with folded tails and a gold seam; the main one has a lantern at each end.</summary>
    static void Ribbon(Brush g, Ramp k, bool lanterns)
    {
        // These repeat the size given to the Picture in the other Ribbon method, and the two must
        // stay equal.
        const float w = 240, h = 72;
        var deep = Brush.Mix(k.Dark, Palette.Ink, 0.45f);
        // The tails come before the band, which then hides their inner ends. Their origins are x =
        // 6 and x = 234, and the left one is the right one flipped. The right tail reaches 234 +
        // 46 = 280, so 40 of it hangs over the side and has to fit in the Margin of 60.
        foreach (var side in new[] { -1, 1 })
            g.At(w / 2 + side * (w / 2 - 6), h / 2 + 12, () =>
            {
                var tail = Shape.Poly(-26, -28, 46, -28, 28, 4, 46, 36, -26, 36);
                g.Shadow(tail, 6, 10);
                g.Line(tail, Palette.Ink, 8);
                g.FillV(tail, Brush.Mix(k.Mid, k.Dark, 0.45f), Brush.Mix(k.Dark, Palette.Ink, 0.12f));
                // The dark triangle is the fold where the tail goes behind the band; the clip cuts
                // off what would hang below the tail.
                g.Clip(tail, () => g.Fill(Shape.Poly(-26, 20, 12, 20, -26, 44), deep));
            }, flip: side < 0);
        g.Mould(SKRect.Create(w, h), CardRadius, k, 6);
        g.Line(Shape.Round(11, 10, w - 22, h - 26, 8), Palette.Gold.WithAlpha(210), 2.5f);
        if (!lanterns) return;
        // Drawn last so that they hang in front of the band, with centres 2 outside its ends, at x
        // = -2 and x = 242.
        foreach (var side in new[] { -1, 1 }) g.Lantern(w / 2 + side * (w / 2 + 2), h / 2 + 2, 0.62f, 0.5f);
    }

    static IEnumerable<Picture> Cards()
    {
        Edges shadow = new(10, 6, 10, 14);
        // Each pass has its own "on", so the lambda paints the right variant even if it runs after
        // the loop has moved on.
        foreach (var on in new[] { false, true })
            yield return new(on ? "card_on" : "card", 72, 72, g =>
            {
                var p = Shape.Round(0, 0, 72, 72, CardRadius);
                g.Shadow(p, 4, 8, 0.3f);
                g.Fill(p, on ? Palette.Amber.Dark : Brush.Hex(0xC89A66));
                // The face stops at 3 + 63 = 66 of 72, which leaves 3 of the rim at the top and
                // sides but 6 below, as the card's thickness. The lower Edge is therefore larger,
                // 26 against 22.
                g.FillV(Shape.Round(3, 3, 66, 63, CardRadius - 3), Brush.Hex(0xFFFFFF), Brush.Hex(0xFFF3D8));
                if (on) g.Line(Shape.Round(2, 2, 68, 68, CardRadius - 2), Palette.Amber.Mid, 5);
            }) { Edge = new(22, 22, 22, 26), Margin = shadow };
        yield return new("card_night", 72, 72, g =>
        {
            var p = Shape.Round(0, 0, 72, 72, CardRadius);
            g.Shadow(p, 4, 8, 0.4f);
            g.Fill(p, Palette.Ink);
            g.FillV(Shape.Round(3, 3, 66, 63, CardRadius - 3), Brush.Hex(0x5B3F9C), Brush.Hex(0x3A2672));
            g.Line(Shape.Round(4, 4, 64, 61, CardRadius - 4), Brush.Hex(0xB79AF0, 0.35f), 2);
        }) { Edge = new(22, 22, 22, 26), Margin = shadow };
        // The role "night" is left out because card_night was already made by hand above, and two
        // pictures would otherwise share that name.
        foreach (var (name, k) in Palette.Roles.Where(r => r.Name != "night")) yield return Card("card_" + name, k);
        foreach (var (name, alpha) in new[] { ("well", 0.72f), ("glass", 0.55f) })
            yield return new(name, 72, 72, g =>
            {
                var p = Shape.Round(0, 0, 72, 72, CardRadius);
                g.Fill(p, Brush.Hex(0x170B30, alpha));
                // The shade at the top makes the surface look sunken. It is 18 high and stays
                // within the upper Edge of 22.
                g.Clip(p, () => g.FillV(Shape.Box(0, 0, 72, 18), Palette.Ink.WithAlpha(150), Palette.Ink.WithAlpha(0)));
                // A line lies half on each side of its path, so a width of 3 is inset by 1.5 and
                // covers exactly 0 to 3, without spilling over the picture's border.
                g.Line(Shape.Round(1.5f, 1.5f, 69, 69, CardRadius - 1.5f), Brush.Hex(0x9C7BE0, 0.35f), 3);
            }) { Edge = new(20, 22, 20, 20) };
        yield return new("well_paper", 72, 72, g =>
        {
            var p = Shape.Round(0, 0, 72, 72, CardRadius);
            g.Fill(p, Brush.Hex(0xE5BE84, 0.55f));
            g.Clip(p, () => g.FillV(Shape.Box(0, 0, 72, 14), Brush.Hex(0x8A5A3C, 0.35f), Brush.Hex(0x8A5A3C, 0)));
            g.Line(Shape.Round(1, 1, 70, 70, CardRadius - 1), Brush.Hex(0xB98850, 0.5f), 2);
        }) { Edge = new(20, 22, 20, 20) };
        foreach (var on in new[] { false, true })
            yield return new(on ? "slot_on" : "slot", 96, 96, g =>
            {
                var p = Shape.Round(0, 0, 96, 96, CardRadius);
                var line = on ? Palette.Gold : Brush.Hex(0xB79AF0, 0.6f);
                g.Fill(p, Brush.Hex(0x170B30, 0.62f));
                g.Line(Shape.Round(1.5f, 1.5f, 93, 93, CardRadius - 1.5f), on ? Palette.Gold.WithAlpha(110) : Brush.Hex(0x9C7BE0, 0.35f), 3);
                // Corners instead of dashes all round: they keep their look however far the slot is stretched.
                foreach (var (x, y, sx, sy) in new[] { (0f, 0f, 1f, 1f), (96f, 0f, -1f, 1f), (0f, 96f, 1f, -1f), (96f, 96f, -1f, -1f) })
                {
                    g.C.Save();
                    g.C.Translate(x, y);
                    g.C.Scale(sx, sy);
                    g.Line(Shape.Make(b => { b.MoveTo(9, 32); b.LineTo(9, 20); b.CubicTo(9, 13, 13, 9, 20, 9); b.LineTo(32, 9); }), line, 3.5f);
                    g.C.Restore();
                }
            }) { Edge = 38 };
    }

    public static Picture Card(string name, Ramp k) => new(name, 72, 72, g =>
    {
        var p = Shape.Round(0, 0, 72, 72, CardRadius);
        g.Shadow(p, 4, 8, 0.4f);
        g.Fill(p, Palette.Ink);
        // The dark face goes down to 69 and the bright one over it only to 64, so a band 5 high
        // remains as the lower side of a raised card.
        g.FillV(Shape.Round(3, 3, 66, 66, CardRadius - 3), k.Dark, Brush.Mix(k.Dark, Palette.Ink, 0.3f));
        g.FillV(Shape.Round(3, 3, 66, 61, CardRadius - 3), Brush.Mix(k.Light, k.Mid, 0.5f), Brush.Mix(k.Mid, k.Dark, 0.35f));
    }) { Edge = new(22, 22, 22, 26), Margin = new(10, 6, 10, 14) };

    static IEnumerable<Picture> Speech()
    {
        Edges shadow = new(14, 10, 14, 22);
        // The pointer is a picture of its own that covers the rim it stands on, so that it can point anywhere.
        foreach (var (name, rim, top, low) in new[] { ("tooltip", Palette.Gold, Brush.Hex(0x4A318C), Brush.Hex(0x291758)), ("speech", Brush.Hex(0xC89A66), Brush.Hex(0xFFFFFF), Brush.Hex(0xFFF0D2)) })
        {
            yield return new(name, 72, 72, g =>
            {
                var p = Shape.Round(4, 4, 64, 64, CardRadius);
                g.Shadow(p, 6, 14, 0.6f);
                // Both strokes run along the same path and the face covers their inner parts: ink
                // spans 0 to 8, the rim 2.5 to 5.5, and the face starts at 5.
                g.Line(p, Palette.Ink, 8);
                g.Line(p, rim, 3);
                g.FillV(Shape.Round(5, 5, 62, 62, CardRadius - 1), top, low);
            }) { Edge = 24, Margin = shadow };
            yield return new(name + "_tip", 44, 30, g =>
            {
                // 6 of it lie on the bubble
                var p = Shape.Poly(6, 0, 38, 0, 22, 22);
                // Cuts the strokes off level with the top, where the tip joins the bubble, but
                // leaves 10 free at either side for their width.
                g.C.ClipRect(new SKRect(-10, 0, 54, 40), SKClipOperation.Intersect, true);
                // The path stays open at the top, so no ink line separates the tip from the
                // bubble. The fill below uses "low", the colour at the bubble's lower end, to hide
                // the joint.
                var ink = Shape.Make(b => { b.MoveTo(3, 2); b.LineTo(22, 24); b.LineTo(41, 2); });
                g.Line(ink, Palette.Ink, 8);
                g.Line(Shape.Make(b => { b.MoveTo(6, 1); b.LineTo(22, 22); b.LineTo(38, 1); }), rim, 3);
                g.Fill(p, low);
            });
        }
        yield return new("bubble", 124, 150, g =>
        {
            // Circle and pointer are united into one outline first; stroked apart, they would show
            // an ink line where they meet.
            var b = Shape.Oval(62, 62, 54, 54).Op(Shape.Poly(42, 108, 82, 108, 62, 140), SKPathOp.Union)!;
            g.Shadow(b, 6, 12);
            g.Line(b, Palette.Ink, 9);
            g.FillV(b, Palette.Cream.Light, Palette.Cream.Mid, Palette.Cream.Dark);
            g.Line(Shape.Oval(62, 62, 48, 48), Palette.Gold, 4);
        }) { Margin = new(8, 4, 8, 12) };
    }

    static IEnumerable<Picture> Navigation()
    {
        yield return new("nav_bar", 60, 134, g =>
        {
            // The fade starts 30 above the bar, in the upper Margin, and runs 4 into it, where the
            // solid ink covers its end.
            g.FillV(Shape.Box(0, -30, 60, 34), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(170));
            g.Fill(Shape.Box(0, 0, 60, 134), Palette.Ink);
            g.FillV(Shape.Box(0, 4, 60, 130), Brush.Hex(0x5B3496), Brush.Hex(0x34195F), Brush.Hex(0x231046));
            g.Fill(Shape.Box(0, 8, 60, 3), Palette.Gold);
        }) { Edge = new(4, 40, 4, 40), Margin = new(0, 30, 0, 0) };
        yield return new("nav_on", 146, 152, g =>
        {
            g.Mould(SKRect.Create(0, 0, 146, 152), 24, Palette.Amber, 4);
            g.Clip(Shape.Round(6, 6, 134, 138, 20), () => g.Glow(73, 54, 88, Brush.Hex(0xFFF0B0), 0.7f));
        }) { Margin = new(12, 8, 12, 18) };
        yield return new("nav_seam", 4, 82, g => g.Fill(Shape.Round(0, 0, 4, 82, 2), Palette.Ink.WithAlpha(130)));
        yield return new("top_bar", 60, 96, g =>
        {
            // The fade is 130 high: the 96 of the picture and the 34 of its lower Margin.
            g.FillV(Shape.Box(0, 0, 60, 130), Palette.Ink.WithAlpha(200), Palette.Ink.WithAlpha(0));
        }) { Edge = new(4, 0, 4, 0), Margin = new(0, 0, 0, 34) };
    }
}
