/*
 * Builds the node tree of the street: the sky, and a pavement anchored Ground units above the
 * bottom edge that carries the stalls, the moving air and the signs. Build stores the parts that
 * have to be reached later in fields of the given StoreManager and calls Air for the three
 * particle systems. The stalls node gets no children here.
 */
namespace Game;

public sealed partial class StoreManager
{
    /// <summary>The pavement's back edge, above the lower edge of the screen.</summary>
    internal const float Ground = 404;

    /// <summary>
    /// These fields hold null until Build has run; the null! only quiets the compiler.
    /// </summary>
    Pager storeCenterer = null!;
    Node stalls = null!, signs = null!;
    StreetSky sky = null!;
    UI_TrayDots trayDots = null!;
    Particles rain = null!, splashes = null!, fireflies = null!;
    readonly List<UI_StallShortcut> shortcuts = [];

    [Layout("Prefabs/Street")]
    static Node Build(StoreManager s)
    {
        s.sky = StreetSky.Build();
        s.stalls = new Node("stalls");
        s.storeCenterer = new Pager { Strength = 6 };
        // Fills the list in a fixed order: side -1 without and with upgrades, then side 1
        // likewise, so indexes 2 and 3 belong to side 1.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            foreach (var forUpgrades in (ReadOnlySpan<bool>)[false, true]) s.shortcuts.Add(UI_StallShortcut.Build(side, forUpgrades));
        // The shortcuts have to be complete by now, since their nodes are copied into the group
        // once. The remaining fields are assigned while the arguments of this expression are
        // evaluated.
        return new Node("street",
            s.sky.Node,
            new Node("pavement",
                new Node("view", s.stalls).With(new Panel { Size = new(Display.Width, 1100) }, s.storeCenterer),
                Air(s),
                s.signs = new Node("signs", (s.trayDots = UI_TrayDots.Build()).At(0, -253).Node, Kit.Group([.. s.shortcuts.Select(static shortcut => shortcut.Node)]))
                    .With(new Panel { Layer = Layers.Street + 2, Size = Display.Size })).With(new Anchor(Edge.Bottom, Ground)));
    }

    /// <summary>What moves in the air: fireflies in good nights, rain before a stall that nobody has opened.</summary>
    static Node Air(StoreManager s) => new Node("air",
        new Node("fireflies").With(s.fireflies = new Particles(Kit.Atlas, "glow")
        {
            Size = new(Display.Width, 520), Rate = 1.6f, Life = (5, 8), StartSize = (12, 22), StartSpeed = (6, 20), Direction = 60, Spread = 240, Most = 14, FadeOut = 0.6f, Additive = true,
            StartColour = (Colour.Hex(0xFFE08A), Colour.Hex(0xFFB050)),
        }).At(0, 140),
        new Node("rain").With(s.rain = new Particles(Kit.Atlas, "white_pill")
        {
            Size = new(Display.Width + 200, 20), Rate = 90, Life = (0.7f, 0.9f), StartSize = (3, 4), StartSpeed = (1150, 1350), Direction = 262, Spread = 2, Most = 120, FadeOut = 0.1f,
            StartColour = (new(0.75f, 0.85f, 1, 0.28f), new(0.8f, 0.9f, 1, 0.5f)),
        }).At(60, 900),
        new Node("splashes").With(s.splashes = new Particles(Kit.Atlas, "white_ring")
        {
            Size = new(Display.Width, 190), Rate = 26, Life = (0.3f, 0.45f), StartSize = (5, 9), EndSize = 2.6f, StartSpeed = (0, 0), Most = 20, FadeOut = 1, StartColour = (new(0.8f, 0.9f, 1, 0.5f), new(0.8f, 0.9f, 1, 0.3f)),
        }).At(0, -130));
}
