namespace Game;

public sealed partial class NameInputScreen
{
    const float Wide = 620,
        High = 400;

    public Label TitleLabel { get; private set; } = null!;
    public Label FeedbackLabel { get; private set; } = null!;
    TextField uiInput = null!;
    ButtonHelper cancelButton = null!,
        skipButton = null!;
    Sprite dim = null!,
        vendor = null!;
    ItemDrop price = null!;
    Node loading = null!;

    [Layout("UI/NameInputScreen")]
    static Node Build(NameInputScreen s)
    {
        // Only the buttons close the window, not Escape.
        (s.isWindow, s._androidBackCloser) = (true, false);
        s.dim = Kit.Dim(tapped: s.CancelClicked);
        s.vendor = Kit.Picture("Portraits", "vendor_settings_turtle").Fit(560, 430).Pivoted(0.5f, 0).At(0, High / 2 - Prompt.VendorSinks);
        var window = Kit.Paper(Wide, High)
            .Named("window")
            .Holding(
                s.uiInput = Kit.Field("", 500).At(0, 74),
                s.FeedbackLabel = Kit.Paragraph("", 500, 30, Token.Caption).Soft().At(0, 16).Named("hint"),
                s.price = Kit.Cost(38).Named("price").At(-30, -30).Off(),
                s.cancelButton = Kit.Button("btn_cancel", s.CancelClicked, Style.Secondary, 248).Named("cancel").At(-132, -114),
                s.skipButton = Kit.Button("name_skip", s.SkipClicked, Style.Secondary, 248).Named("skip").At(-132, -114),
                Kit.Button("btn_confirm", s.ConfirmClicked, Style.Primary, 248).Named("confirm").At(132, -114)
            );
        window.Node.Add(new Button());
        s.TitleLabel = Kit.Ribbon("", 520);
        window.Holding(s.TitleLabel.Node.Parent!.At(0, High / 2 - 8));
        s.fader = window;
        return new Node("name input", s.dim, new Node("body", s.vendor, window).At(0, 40), s.loading = Kit.Loading().Off());
    }
}
