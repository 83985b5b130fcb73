/*
 * Builds the pictures of buttons, keys, bars, badges, switches and pills, each from a name, a size
 * and a callback that paints on a Brush. All joins four generators: Moulds crosses the entries of
 * Coloured with the palette's roles, while the others yield pictures under names fixed here.
 * Coloured is public, so a caller can also make one of its forms with its own name and ramp. Some
 * pictures must fit one another, such as a bar's fill in its tube, and only matching numbers in
 * separate methods keep them so.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>What a finger presses, pulls or fills.</summary>
static class Controls
{
    /// <summary>
    /// Each read runs the four generators to the end and builds a new list.
    /// </summary>
    public static IEnumerable<Picture> All => [.. Moulds(), .. Bars(), .. Switches(), .. Pills()];

    /// <summary>
    /// Room for the shadow of moulded forms, largest in the fourth value. The knobs repeat these
    /// numbers in Switches, so a change here does not reach them.
    /// </summary>
    static readonly Edges shadow = new(12, 8, 12, 18);

    /// <summary>Forms that exist in every colour: the style kit's own parts, and those that assets/art/skins.txt names.</summary>
    public static readonly Dictionary<string, Func<string, Ramp, Picture>> Coloured = new()
    {
        ["button"] = (name, k) => Button(name, k, false),
        ["button_down"] = (name, k) => Button(name, k, true),
        ["key"] = (name, k) => Key(name, k, false),
        ["key_down"] = (name, k) => Key(name, k, true),
        ["round"] = (name, k) => Round(name, k, false),
        ["round_down"] = (name, k) => Round(name, k, true),
        ["mini"] = (name, k) => Mini(name, k, false),
        ["mini_down"] = (name, k) => Mini(name, k, true),
        ["bar"] = (name, k) => Fill(name, k, 36),
        ["bar_small"] = (name, k) => Fill(name, k, 20),
        ["bar_tiny"] = (name, k) => Fill(name, k, 14),
        ["badge"] = Badge,
        ["toast"] = Toast,
    };

    static IEnumerable<Picture> Moulds()
    {
        // A pressed form's key must end in _down: those five characters are cut off and put back
        // behind the role. With a role x, button gives button_x and button_down gives
        // button_x_down.
        foreach (var (form, make) in Coloured)
            foreach (var (name, k) in Palette.Roles)
                yield return make(form.EndsWith("_down", StringComparison.Ordinal) ? $"{form[..^5]}_{name}_down" : $"{form}_{name}", k);
        yield return Badge("badge_red", Palette.Alert);
        yield return new("tab_on", 72, 72, g => g.Mould(SKRect.Create(72, 72), 16, Palette.Amber, 5)) { Edge = new(22, 24, 22, 26), Margin = shadow };
        yield return new("tab_off", 72, 72, g => g.Mould(SKRect.Create(72, 72), 16, Palette.Night, 5, shadow: false)) { Edge = new(22, 24, 22, 26) };
    }

    /// <summary>
    /// The Edge values of 30 and 36 exceed the corner radius of 24, so the rounding lies inside
    /// them. Key, Mini and the tabs keep the same rule.
    /// </summary>
    static Picture Button(string name, Ramp k, bool down) =>
        new(name, 80, 88, g => g.Mould(SKRect.Create(80, 88), 24, k, 8, down)) { Edge = new(30, 30, 30, 36), Margin = shadow };

    static Picture Key(string name, Ramp k, bool down) =>
        new(name, 72, 72, g => g.Mould(SKRect.Create(72, 72), 20, k, 5, down)) { Edge = new(26, 26, 26, 30), Margin = shadow };

    /// <summary>
    /// Radius 36 is half of 72: a full circle without a straight run, hence no Edge.
    /// </summary>
    static Picture Round(string name, Ramp k, bool down) => new(name, 72, 72, g => g.Mould(SKRect.Create(72, 72), 36, k, 5, down)) { Margin = shadow };

    static Picture Mini(string name, Ramp k, bool down) =>
        new(name, 40, 40, g => g.Mould(SKRect.Create(40, 40), 13, k, 4, down, false)) { Edge = new(15, 14, 15, 18) };

    /// <summary>A tube in three heights. Its fill lies 3 inside it and is never narrower than high.</summary>
    static IEnumerable<Picture> Bars()
    {
        // These heights return as the tube argument of the bar entries in Coloured. Change both
        // together, or the fill no longer fits its tube.
        foreach (var (size, h) in new[] { ("", 36f), ("_small", 20f), ("_tiny", 14f) })
            yield return new($"bar{size}_tube", h * 2, h, g =>
            {
                g.Fill(Shape.Round(0, 0, h * 2, h, h / 2), Palette.Ink);
                g.FillV(Shape.Round(3, 3, h * 2 - 6, h - 6, h / 2 - 3), Brush.Hex(0x2C1B47), Brush.Hex(0x463062));
            }) { Edge = new(h / 2, h / 2 - 1, h / 2, h / 2 - 1) };
    }

    static Picture Fill(string name, Ramp k, float tube)
    {
        // Takes off the tube's rim of 3 above and below: 36 gives 30, 20 gives 14, 14 gives 8.
        var h = tube - 6;
        return new(name, h * 2, h, g =>
        {
            var fill = Shape.Round(0, 0, h * 2, h, h / 2);
            g.FillV(fill, k.Light, k.Mid, Brush.Mix(k.Mid, k.Dark, 0.45f));
            // bar_tiny stays without this gloss. The strip is centred, as 2 * 0.24 + 1.52 = 2
            // times h; at h = 30 it starts at 7.2 and is 45.6 wide.
            if (tube >= 18) g.Fill(Shape.Round(h * 0.24f, h * 0.12f, h * 1.52f, h * 0.26f, h * 0.13f), SKColors.White.WithAlpha(130));
        }) { Edge = new(h / 2, h / 2 - 1, h / 2, h / 2 - 1) };
    }

    static Picture Badge(string name, Ramp k) => new(name, 40, 40, g =>
    {
        g.Fill(Shape.Round(0, 0, 40, 40, 19), Palette.Ink);
        // Starts at 3 and is 32 high, so the ink shows 3 at the top but 5 at the bottom, like a
        // lip.
        g.FillV(Shape.Round(3, 3, 34, 32, 16), k.Light, k.Mid, Brush.Mix(k.Mid, k.Dark, 0.7f));
        g.Fill(Shape.Round(10, 5.5f, 20, 6, 3), SKColors.White.WithAlpha(95));
    }) { Edge = 19 };

    /// <summary>
    /// Takes only k.Mid from the ramp, for the line; the body has the same two colours whatever the
    /// role.
    /// </summary>
    static Picture Toast(string name, Ramp k) => new(name, 90, 64, g =>
    {
        var p = Shape.Round(0, 0, 90, 64, 32);
        g.Shadow(p, 6, 14, 0.6f);
        g.Fill(p, Palette.Ink);
        g.FillV(Shape.Round(4, 4, 82, 56, 28), Brush.Hex(0x4A318C), Brush.Hex(0x2B185C));
        g.Line(Shape.Round(5, 5, 80, 54, 27), k.Mid, 2.5f);
    }) { Edge = new(33, 31, 33, 31), Margin = new(14, 8, 14, 20) };

    static IEnumerable<Picture> Switches()
    {
        foreach (var (name, k) in new[] { ("toggle_on", Palette.Leaf), ("toggle_off", Palette.Steel) })
            yield return new(name, 104, 52, g =>
            {
                g.Fill(Shape.Round(0, 0, 104, 52, 26), Palette.Ink);
                g.FillV(Shape.Round(4, 4, 96, 44, 22), Brush.Mix(k.Dark, Palette.Ink, 0.2f), k.Mid);
                // The shade is a box with square corners, so the clip keeps it off the ink rim.
                g.Clip(Shape.Round(4, 4, 96, 44, 22), () => g.FillV(Shape.Box(4, 4, 96, 14), Palette.Ink.WithAlpha(110), Palette.Ink.WithAlpha(0)));
            });
        // At 56 across, a knob is 4 higher than the toggle's 52 and, when centred, stands out by 2
        // above and below.
        yield return new("knob", 56, 56, g => g.Mould(SKRect.Create(56, 56), 28, Palette.Cream, 5)) { Margin = new(12, 8, 12, 18) };
        yield return new("knob_amber", 56, 56, g => g.Mould(SKRect.Create(56, 56), 28, Palette.Amber, 5)) { Margin = new(12, 8, 12, 18) };
        yield return new("check_box", 52, 52, g =>
        {
            g.Fill(Shape.Round(0, 0, 52, 52, 14), Palette.Ink);
            g.FillV(Shape.Round(4, 4, 44, 44, 11), Brush.Hex(0x2C1B47), Brush.Hex(0x4D3A78));
            g.Line(Shape.Round(5, 5, 42, 42, 10), Brush.Hex(0xB79AF0, 0.5f), 2);
        }) { Edge = 18 };
        yield return new("field", 80, 72, g =>
        {
            g.Fill(Shape.Round(0, 0, 80, 72, 18), Palette.Ink);
            var sheet = Shape.Round(4, 4, 72, 64, 15);
            g.FillV(sheet, Brush.Hex(0xF6E2BC), Brush.Hex(0xFFF8E6));
            g.Clip(sheet, () => g.FillV(Shape.Box(4, 4, 72, 12), Palette.Ink.WithAlpha(70), Palette.Ink.WithAlpha(0)));
        }) { Edge = new(24, 26, 24, 24) };
        yield return new("scroll_thumb", 12, 40, g => g.Fill(Shape.Round(0, 0, 12, 40, 6), Brush.Hex(0xB79AF0, 0.75f))) { Edge = new(5, 8, 5, 8) };
        yield return new("scroll_track", 12, 40, g => g.Fill(Shape.Round(0, 0, 12, 40, 6), Palette.Ink.WithAlpha(120))) { Edge = new(5, 8, 5, 8) };
    }

    static IEnumerable<Picture> Pills()
    {
        yield return new("pill", 60, 40, g =>
        {
            var p = Shape.Round(0, 0, 60, 40, 20);
            g.Shadow(p, 3, 6, 0.4f);
            g.Fill(p, Brush.Hex(0x1D1033, 0.86f));
            // A stroke lies half on each side of its path: 3 wide and set in by 1.5, it ends flush
            // with the pill's rim.
            g.Line(Shape.Round(1.5f, 1.5f, 57, 37, 18.5f), Brush.Hex(0xB79AF0, 0.4f), 3);
        }) { Edge = new(20, 19, 20, 19), Margin = new(6, 3, 6, 10) };
        yield return new("strip", 50, 34, g => g.Fill(Shape.Round(0, 0, 50, 34, 17), Palette.Ink.WithAlpha(165))) { Edge = new(17, 16, 17, 16) };
        yield return new("tag", 66, 44, g =>
        {
            g.Fill(Shape.Round(0, 0, 66, 44, 22), Brush.Hex(0x1D1033, 0.9f));
            g.Line(Shape.Round(2, 2, 62, 40, 20), Palette.Gold, 2.5f);
        }) { Edge = new(22, 21, 22, 21) };
    }
}
