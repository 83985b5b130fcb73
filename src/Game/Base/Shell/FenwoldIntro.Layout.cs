/*
 * Lays out the title screen and picks what is on it by the season and the week. Build makes the
 * node tree once and leaves its parts in the fields that Awake, Open and Close then animate, so
 * each of those fields must be filled here. GetSeason gives an index into the seasons table, which
 * supplies both the backdrop and the factory for its weather. The crew table gives each greeter a
 * place, and its order decides both who stands in front and who flies in first.
 */
namespace Game;

public sealed partial class FenwoldIntro
{
    /// <summary>
    /// ShowProgress uses the bar's width too: the lamp travels BarWidth - 12, from -254 at share 0
    /// to 254 at share 1.
    /// </summary>
    const float BarWidth = 520,
        SignFromTop = 290;

    /// <summary>Where the sign hangs, from the middle of the screen.</summary>
    public static float SignHeight => ScreenX.Height / 2 - SignFromTop;

    /// <summary>Winter, spring, summer, autumn: the backdrop and its weather particles.</summary>
    static readonly (string Scene, Func<Particles> MakeWeather)[] seasons =
    [
        ("winter_splash_bg", Snow),
        ("spring_splash_bg", Petals),
        ("airBase", Fireflies),
        ("fall_splash_bg", Leaves),
    ];

    /// <summary>Who greets the player, from back to front. The last place belongs to the week's newcomer, if there is one.</summary>
    static readonly (HeroName Who, float X, float Feet, float Height)[] crew =
    [
        (HeroName.Magus, -84, -130, 310),
        (HeroName.Elena, 92, -134, 270),
        (HeroName.Lee, -274, -196, 280),
        (HeroName.Leo, 270, -206, 270),
        (HeroName.Alice, -232, -384, 260),
        (HeroName.Geno, 236, -390, 290),
        (HeroName.Joe, 0, -450, 380),
    ];

    /// <summary>
    /// Awake already moves the bar and the lamp, so both must be set before it runs.
    /// </summary>
    [Layout("Scenes/TitleIntro")]
    static Node Build(FenwoldIntro s)
    {
        // The index must fit the order of the seasons table. 20 December still gives 3, autumn; 21
        // December gives 0, and 20 March gives 1.
        var (scene, weather) = seasons[GetSeason(CloudStats.MivvoNow)];
        // The two fades reach 120 past each side of the screen. Each is shifted inward by half its
        // height, so its outer edge meets the edge of the smallest screen height.
        s.bg = new Node(
            "background",
            new Node("scenery", Kit.Part(scene)).With(new Scenery()),
            Kit.Part("fade_up").Sized(ScreenX.Width + 240, 460).Tinted(Token.Ink.WithAlpha(0.85f)).At(0, -ScreenX.MinHeight / 2 + 230),
            Kit.Part("fade_down").Sized(ScreenX.Width + 240, 480).Tinted(Token.Ink.WithAlpha(0.4f)).At(0, ScreenX.MinHeight / 2 - 240)
        ).Add(new Widget { Size = ScreenX.Size });
        // Only the first launch hero is used, in the last and frontmost place; with an empty list
        // Joe keeps it. The name must match a portrait_full_ picture, hence the prefix from the
        // hero's raw data.
        s.heroes =
        [
            .. crew.Select(
                static (place, number) =>
                    Greeter(
                        number == crew.Length - 1 && HeroDB.GetLaunchHeroes() is [var newcomer, ..]
                            ? HeroDB.GetRawData((HeroName)newcomer)!._prefix
                            : place.Who.ToString(),
                        place.X,
                        place.Feet,
                        place.Height
                    )
            ),
        ];
        s.sign = TitleSign.Make();
        s.bar = Kit.Bar(BarWidth);
        s.lamp = Kit.Part("lantern_lit").Scaled(0.62f);
        // The panel on the root lets Close fade everything with one tween. The touch area and the
        // button span the screen and take the taps until Close disables them. The foot needs its
        // own Widget because Close fades it earlier than the rest.
        return new Node(
            "title_intro",
            s.bg,
            new Node("crew", s.heroes),
            new Node("air").With(s.air = weather()),
            new Node("head", s.sign).With(new Anchor(Edge.Top, -SignFromTop)),
            s.barNode = new Node("foot", s.bar, s.lamp, Kit.Loud("loading", Token.Body).Soft().At(0, -44)).With(
                new Anchor(Edge.Bottom, 120),
                new Widget()
            )
        ).With(s.fader = new Panel { Layer = Layers.Curtain, Size = ScreenX.Size }, new TouchArea { Size = ScreenX.Size }, new Button());
    }

    /// <summary>Everybody looks to the middle.</summary>
    static Node Greeter(string hero, float x, float feet, float height)
    {
        // The pivot at the bottom centre puts the feet on the node's origin, so scaling the node
        // makes the figure grow from the floor.
        var figure = Kit.Picture("Portraits", $"portrait_full_{hero}").Pivoted(0.5f, 0).Fit(height * 1.05f, height);
        // Only figures clearly right of the middle are mirrored: Elena at 92 is, Joe at 0 is not.
        figure.Flip = x > 40 ? Flip.Horizontal : Flip.None;
        return new Node(hero, Kit.Part("shadow_floor").Sized(height * 0.72f, height * 0.15f).At(0, 4), figure) { X = x, Y = feet };
    }

    /// <summary>0 is winter. Seasons turn with the sun.</summary>
    static int GetSeason(DateTime day) =>
        (day.Month, day.Day).CompareTo((12, 21)) >= 0 || (day.Month, day.Day).CompareTo((3, 20)) < 0 ? 0
        : (day.Month, day.Day).CompareTo((6, 21)) < 0 ? 1
        : (day.Month, day.Day).CompareTo((9, 22)) < 0 ? 2
        : 3;

    static Particles Snow() => Falling("soft", (10, 26), Colour.White, Colour.Hex(0xDDF0FF), 0);

    static Particles Petals() => Falling("petal", (14, 26), Colour.Hex(0xFFD0E4), Colour.Hex(0xFF9CC6), 120);

    static Particles Leaves() => Falling("leaf", (18, 32), Colour.Hex(0xFFB347), Colour.Hex(0xE2572E), 90);

    /// <summary>
    /// The spin is a range around zero, so pieces turn either way, and 0 keeps snow from turning at
    /// all.
    /// </summary>
    static Particles Falling(string picture, (float, float) size, Colour one, Colour other, float spin) =>
        new(Kit.Atlas, picture)
        {
            Size = new(ScreenX.Width + 200, ScreenX.MaxHeight),
            Rate = 26,
            Life = (3, 5),
            StartSize = size,
            StartSpeed = (60, 170),
            Direction = 255,
            Spread = 40,
            Spin = (-spin, spin),
            StartColour = (one, other),
            FadeIn = 0.1f,
            FadeOut = 0.3f,
        };

    /// <summary>
    /// Unlike the falling weather, the gravity here points upward and the start speeds are low, so
    /// the lights drift.
    /// </summary>
    static Particles Fireflies() =>
        new(Kit.Atlas, "soft")
        {
            Size = new(ScreenX.Width, 700),
            Rate = 16,
            Life = (1.5f, 3),
            StartSize = (8, 18),
            StartSpeed = (10, 50),
            Gravity = new Vector2(0, 12),
            StartColour = (Colour.Hex(0xFFE38A), Colour.Hex(0xFFB347)),
            FadeIn = 0.3f,
            FadeOut = 0.6f,
        };
}
