/*
 * Builds the title scene; the bar's pivot is its left edge, so Scale.X fills it rightwards, 0.8
 * being 384 of 480, and the fader on the root fades everything together.
 */
namespace Game;

public sealed partial class FenwoldIntro
{
    [Layout("Scenes/TitleIntro")]
    static Node Build(FenwoldIntro s) => new Node("title_intro",
        s.bg = Kit.Picture("Scenes", "BATTLE_CAMPAIGN_A1_sky"),
        Kit.Loud(GameStart.Title, 72).At(0, 200),
        s.loadingBar = Kit.Plate("bar_amber", 480, 30).Pivoted(0, 0.5f).At(-240, -420)).With(s.fader = new Widget());
}
