/*
 * Builds the help popup and fits its height to the text. Build stores the parts that change,
 * finding window and title by name in the finished popup. Arrange relies on these, and has to run
 * after the text and the odds button's visibility are set.
 */
namespace Game;

public sealed partial class UI_InfoScreen
{
    const float Width = 660,
        TextWidth = 540,
        ThumbnailBox = 116;

    Sprite thumbnail = null!,
        window = null!;
    Label titleLabel = null!,
        infoLabel = null!;
    PushButton oddsButton = null!;

    [Layout("UI/InfoScreen")]
    static Node Build(UI_InfoScreen s)
    {
        var screen = Kit.Popup(
            s,
            " ",
            Width,
            600,
            (s.thumbnail = Kit.Icon(Kit.Atlas, "question_mark_simple", ThumbnailBox)).Named("thumbnail"),
            s.infoLabel = Kit.Paragraph("", TextWidth, 600, 26).Named("explanation"),
            (s.oddsButton = Kit.Button("summon_odds", s.OnOddsClicked, Style.Secondary, 300)).Named("odds")
        );
        s.window = screen.Find("window")!.Get<Sprite>()!;
        s.titleLabel = screen.Find("title")!.Get<Label>()!;
        return screen;
    }

    /// <summary>As high as its words need.</summary>
    void Arrange()
    {
        infoLabel.Height = TextMeasure.Size(infoLabel).Y;
        // A hidden button takes up no height.
        var odds = oddsButton.Node.Active ? Token.ButtonNormal + Token.S24 : 0;
        var height = 76 + ThumbnailBox + Token.S24 + infoLabel.Height + odds + 60;
        // The old height is needed to move ribbon and back button along with the top edge.
        // Positions count from the middle, so growing from 600 to 700 lifts them by 50.
        var before = window.Height;
        window.Height = height;
        foreach (var part in window.Node.Children)
            if (part.Name is "ribbon" or "back")
                part.Y += (height - before) / 2;
        var y = height / 2 - 76 - ThumbnailBox / 2;
        thumbnail.Node.Y = y;
        infoLabel.Node.Y = y - ThumbnailBox / 2 - Token.S24 - infoLabel.Height / 2;
        oddsButton.Node.Y = -height / 2 + 56 + Token.ButtonNormal / 2;
    }
}
