/*
 * Builds the login scene and stores the nodes that SplashSupport fades and moves. Later nodes lie
 * over earlier ones, so the order of the list matters. The sign appears in one of two ways:
 * through logoFader, or as a SplashTobble spawned into splashNest while logoFader stays at alpha
 * 0. Both sit under head and so move together.
 */
namespace Game;

public sealed partial class SplashSupport
{
    [Layout("Scenes/Quorvi")]
    static Node Build(SplashSupport s) =>
        new(
            "quorvi",
            Kit.Scenery("MENU_SKY", 0.3f),
            s.curtain = Kit.Part("white").Sized(ScreenX.Width + 240, ScreenX.MaxHeight + 8).Tinted(Token.Ink),
            s.feedbackFader = Group(-340, Kit.Loud("loading").Soft()),
            s.Loading = Group(-430, Kit.Part("wheel").Spinning()),
            s.NoConnection = Group(
                -360,
                Kit.Plate("glass", 600, 148),
                Kit.Loud("login_no_connection", Token.Title, 660).At(0, 26),
                Kit.Loud("login_tap_to_retry", Token.Body, 660).Soft().At(0, -30),
                s.reason = Kit.Loud("", Token.Body, 600).Wrapped().Sized(600, 120).At(0, -150)
            ),
            s.audioSourceSkippy = new Node("sound").Add(new SoundSource { Clip = SoundClip.Effect(nameof(Enums.SFX.CollectShimmer)) }),
            Layouts.Build("Scenes/LoginError"),
            // Over the error screen, which dims and blurs what lies below it.
            s.head = new Node(
                "head",
                s.splashNest = new Node("nest"),
                s.logoFader = Group(0, s.logGlow = Kit.Part("glow_gold").Scaled(3.4f), s.sign = TitleSign.Make())
            )
            {
                // The sign's resting height. MakeRoom raises it to 545 for an error, and PlayLogo
                // ends by moving it to the height of the title scene.
                Y = 160,
            }
        );

    /// <summary>Groups widgets that fade together.</summary>
    static Widget Group(float y, params ReadOnlySpan<Node> parts) => new Node("group", parts) { Y = y }.Add(new Widget());
}
