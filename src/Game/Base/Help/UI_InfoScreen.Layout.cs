/*
 * Builds the help dialog and keeps its changeable parts in fields, so that they can be filled
 * after Build has run.
 */
namespace Game;

public sealed partial class UI_InfoScreen
{
    const float ThumbnailBox = 150;

    /// <summary>The theme for screens that have no keeper of their own.</summary>
    static readonly Theme Plain = Theme.Market with { Keeper = "guild_vendor_3" };

    Sprite thumbnail = null!;
    Label titleLabel = null!,
        infoLabel = null!;
    ButtonHelper oddsButton = null!;

    [Layout("UI/InfoScreen")]
    static Node Build(UI_InfoScreen s)
    {
        // The theme of the top screen is borrowed only if it names a keeper; with no screen, no
        // theme or an empty keeper, Plain is used.
        var screen = Kit.Dialog(
            s,
            Screens.Top?.Get<Themed>()?.Theme is { Keeper.Length: > 0 } behind ? behind : Plain,
            " ",
            Kit.Spotlight(200, (s.thumbnail = Kit.Icon(Kit.Atlas, "question_mark_simple", ThumbnailBox)).Named("thumbnail").At(0, 2)),
            s.infoLabel = Kit.Prose("", size: 26).Named("explanation"),
            (s.oddsButton = Kit.Button("summon_odds", s.OnOddsClicked, Style.Secondary, 300)).Named("odds")
        );
        // Kit.Dialog creates the title itself, so it is fetched by its node's name.
        s.titleLabel = screen.Find("title")!.Get<Label>()!;
        return screen;
    }
}
