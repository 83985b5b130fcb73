/*
 * Builds the street's node tree and fills the fields through which the rest of StoreManager drives
 * it. The sky and the pavement hang side by side; the pavement holds the pager's view, with stalls
 * and signs, and the air with its weather. The tree starts without stalls: CreateStores adds them,
 * and ShowWeather then sets sky, fireflies, fairy and rain to suit the one in the middle.
 */
namespace Game.Stall;

public sealed partial class StoreManager
{
    /// <summary>The pavement's back edge, above the lower edge of the screen.</summary>
    internal const float Ground = 404;

    Pager storeCenterer = null!;
    /// <summary>
    /// HoldStreet switches off the signs alone and SetAsleep the air with the sky, so the three
    /// need nodes of their own.
    /// </summary>
    Node stalls = null!,
        signs = null!,
        air = null!;
    StreetSky sky = null!;
    UI_TrayDots trayDots = null!;
    /// <summary>
    /// ShowWeather shows it only in the main lobby, at an unlocked stall with no run selling.
    /// </summary>
    Node fairy = null!;
    /// <summary>
    /// Rain and splashes start and stop together in ToggleRain. The fireflies are steered by their
    /// Rate, which ShowWeather overwrites with 0 or 1.6, so a new rate in Air must be set there
    /// too.
    /// </summary>
    Particles rain = null!,
        splashes = null!,
        fireflies = null!;
    readonly List<UI_StallShortcut> shortcuts = [];

    [Layout("Prefabs/Street")]
    static Node Build(StoreManager s)
    {
        s.sky = StreetSky.Build();
        s.stalls = new Node("stalls");
        // Start hooks up Moved and Centred before it centres the first stall, as sliding, sounds
        // and weather hang on them.
        s.storeCenterer = new Pager { Strength = 6 };
        // Makes four signs, two for each side: one for upgrades and one not. RefreshShortcuts
        // hands the middle stall to all of them.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        foreach (var forUpgrades in (ReadOnlySpan<bool>)[false, true])
            s.shortcuts.Add(UI_StallShortcut.Build(side, forUpgrades));
        // In the pager's view, so that a swipe may begin on them.
        s.signs = new Node(
            "signs",
            (s.trayDots = UI_TrayDots.Build()).At(0, -253).Node,
            Kit.Group([.. s.shortcuts.Select(static shortcut => shortcut.Node)])
        ).With(new Panel { Layer = Layers.Street + 2, Size = ScreenX.Size });
        return new Node(
            "street",
            s.sky.Node,
            new Node(
                "pavement",
                new Node("view", s.stalls, s.signs).With(new Panel { Size = new(ScreenX.Width, 1100) }, s.storeCenterer),
                s.air = Air(s)
            ).With(new Anchor(Edge.Bottom, Ground))
        );
    }

    /// <summary>
    /// Makes a new system for each burst, since the colour differs; ShowPixelParticles emits the
    /// pieces itself and destroys the node after the longest Life, here 1 second. Each piece starts
    /// between the given colour and halfway to white.
    /// </summary>
    static Particles Splinters(Colour colour) =>
        new(Kit.Atlas, "white")
        {
            Life = (0.5f, 1),
            StartSize = (7, 13),
            StartSpeed = (120, 420),
            Direction = 90,
            Spread = 150,
            Gravity = new(0, -900),
            Spin = (-360, 360),
            FadeOut = 0.4f,
            StartColour = (colour, Colour.Lerp(colour, Colour.White, 0.5f)),
        };

    /// <summary>Weather: fireflies at an unlocked stall, rain at a locked one.</summary>
    static Node Air(StoreManager s) =>
        new Node(
            "air",
            new Node("fireflies")
                .With(
                    s.fireflies = new Particles(Kit.Atlas, "glow")
                    {
                        Size = new(ScreenX.Width, 520),
                        Rate = 1.6f,
                        Life = (5, 8),
                        StartSize = (12, 22),
                        StartSpeed = (6, 20),
                        Direction = 60,
                        Spread = 240,
                        Most = 14,
                        FadeOut = 0.6f,
                        Additive = true,
                        StartColour = (Colour.Hex(0xFFE08A), Colour.Hex(0xFFB050)),
                    }
                )
                .At(0, 140),
            s.fairy = Fairy.Build().At(-292, 236).Node,
            new Node("rain")
                .With(
                    s.rain = new Particles("Street", "street_drop")
                    {
                        Size = new(ScreenX.Width + 200, 20),
                        Rate = 60,
                        Life = (0.75f, 0.9f),
                        StartSize = (34, 50),
                        StartSpeed = (1150, 1300),
                        Direction = 261,
                        Spread = 1,
                        Most = 80,
                        FadeOut = 0.1f,
                        StartColour = (new(0.8f, 0.9f, 1, 0.3f), new(0.9f, 0.95f, 1, 0.7f)),
                    }
                )
                .At(80, 880),
            new Node("splashes")
                .With(
                    s.splashes = new Particles("Street", "street_splash")
                    {
                        Size = new(ScreenX.Width, 210),
                        Rate = 26,
                        Life = (0.22f, 0.32f),
                        StartSize = (10, 18),
                        EndSize = 1.7f,
                        StartSpeed = (0, 0),
                        Most = 20,
                        FadeOut = 1,
                        StartColour = (new(0.9f, 0.95f, 1, 0.7f), new(1, 1, 1, 0.9f)),
                    }
                )
                .At(0, -130)
        );
}
