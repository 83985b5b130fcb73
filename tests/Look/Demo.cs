/*
 * Builds one screen that puts the engine's drawing to the test: sliced plates, several scripts,
 * markup in text, a missing picture, a tinted one and a radial fill. Build is found through its
 * Layout attribute and returns the finished tree. Plate and Text make the nodes and At places
 * them, with y growing upwards from the middle of the screen.
 */
using System.Numerics;
using Engine;

namespace Look;

/// <summary>What the engine can draw, on one screen. Not a part of the game.</summary>
sealed class Demo : Component
{
    [Layout("Demo")]
    static Node Build(Demo demo)
    {
        var root = new Node("demo");
        // It fills the whole screen, so it goes in first and the rest lies over it.
        root.Add(new Sprite("Interface", "white") { Size = new(750, 1462), Gradient = (Colour.Hex(0x35226A), Colour.Hex(0x21134A)) });
        root.Add(Plate("panel_paper", 700, 420, 0, 400));
        root.Add(Plate("ribbon", 460, 72, 0, 600, Text("Night Market", 36, 0, 3, outline: true)));
        // One line for each writing system, so that a font without the needed letters shows at
        // once.
        string[] scripts =
        [
            "Lantern light & paper 0123456789",
            "Ночной рынок открыт",
            "Νυχτερινή αγορά",
            "夜の市場へようこそ！",
            "야시장에 오신 것을 환영합니다",
            "欢迎来到夜市，祝你好运",
        ];
        for (var i = 0; i < scripts.Length; i++)
            root.Add(Text(scripts[i], 28, 0, 540 - i * 48, colour: Colour.Hex(0x44264F)));
        root.Add(Text("[E23F32]Red[-], [b]bold[/b], [i]italic[/i] and [1FB0A8]teal[-] words", 24, 0, 246, colour: Colour.Hex(0x44264F)));
        string[] roles = ["amber", "teal", "vermilion", "leaf", "steel"];
        // Steps of 140 from -280 to 280 keep five in the middle; at a width of 130 they leave gaps
        // of 10.
        for (var i = 0; i < roles.Length; i++)
            root.Add(Plate("button_" + roles[i], 130, 88, -280 + i * 140, 100, Text(roles[i], 28, 0, 4, outline: true)));
        for (var i = 0; i < 5; i++)
            root.Add(Plate("card", 120, 160, -280 + i * 140, -60, Text($"{i + 1}", 56, 0, 0, outline: true)));
        // The name matches no picture on purpose, to show what is drawn in its place.
        root.Add(new Node("missing").At(-220, -260).With(new Sprite("Interface", "no_such_picture") { Size = new(200, 100) }));
        root.Add(
            new Node("bright")
                .At(0, -260)
                .With(
                    new Sprite("Interface", "button_teal")
                    {
                        Fill = SpriteFill.Sliced,
                        Size = new(160, 88),
                        Colour = Colour.Grey(6),
                    }
                )
        );
        root.Add(
            new Node("radial")
                .At(200, -260)
                .With(
                    new Sprite("Interface", "reward_epic")
                    {
                        Fill = SpriteFill.Filled,
                        FillDirection = FillDirection.Radial,
                        Amount = 0.7f,
                    }
                )
        );
        return root;
    }

    static Node Plate(string name, float width, float height, float x, float y, params ReadOnlySpan<Node?> children) =>
        new Node(name, children).At(x, y).With(new Sprite("Interface", name) { Fill = SpriteFill.Sliced, Size = new(width, height) });

    /// <summary>
    /// The outline is half of 24% of the size, held between 5 and 12 before halving: size 28 gives
    /// 3.36, and size 56 stops at 6 instead of 6.72. The shadow falls by 7% in whole units, so 2
    /// and 4. Without an outline both are zero.
    /// </summary>
    static Node Text(string text, float size, float x, float y, bool outline = false, Colour? colour = null) =>
        new Node("text")
            .At(x, y)
            .With(
                new Label(text, size)
                {
                    Heavy = outline,
                    Overflow = Overflow.Grow,
                    Colour = colour ?? Colour.Hex(0xFFF8E8),
                    Outline = outline ? Math.Clamp(size * 0.24f, 5, 12) / 2 : 0,
                    Shadow = outline ? new Vector2(0, -MathF.Round(size * 0.07f)) : default,
                    ShadowColour = Colour.Hex(0x1D1033),
                }
            );
}

static class Placing
{
    /// <summary>
    /// Sets the position rather than adding to it, and returns the same node so that calls can be
    /// chained.
    /// </summary>
    public static Node At(this Node node, float x, float y)
    {
        node.Position = new(x, y);
        return node;
    }
}
