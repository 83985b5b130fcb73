/*
 * Builds the splash scene and hands its nodes to the fields of SplashSupport. The night plate is
 * larger than the display so that no edge shows, and the glow starts invisible.
 */
namespace Game;

public sealed partial class SplashSupport
{
    /// <summary>
    /// The feedback and no_connection texts share one place, so they would overlap if both were
    /// shown.
    /// </summary>
    [Layout("Scenes/Quorvi")]
    static Node Build(SplashSupport s) => new("quorvi",
        Kit.Part("white").Sized(Display.Width * 3, Display.MaxHeight + 8).Tinted(Token.Ink).Named("night"),
        s.splashNest = new Node("nest"),
        s.logoFader = Kit.Loud(GameStart.Title, 72).Named("logo"),
        s.logGlow = Kit.Part("glow_gold").Faded(0).Named("glow"),
        s.feedbackFader = Kit.Loud("loading").Soft().At(0, -420).Named("feedback"),
        s.Loading = Kit.Part("wheel").At(0, -500).Named("wheel"),
        s.NoConnection = Kit.Loud("login_no_connection").At(0, -420).Named("no_connection"),
        s.audioSourceSkippy = new Node("sound").Add(new SoundSource { Clip = SoundClip.Effect(nameof(Enums.SFX.SuperClick)) }));
}
