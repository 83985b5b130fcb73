namespace Game.Progression;

public sealed partial class UI_WelcomePopup
{
    const int UnclaimedInARow = 6;

    readonly ItemDrop[] icons = [Kit.Item(140).Explained(), Kit.Item(140).Explained(), Kit.Item(140).Explained()];
    RewardRow[] unclaimed = [];
    Label daysLabel = null!;
    Sprite vendor = null!;
    ButtonHelper collectButton = null!;

    [Layout("Popups/WelcomePopup")]
    static Node Build(UI_WelcomePopup s)
    {
        s.vendor = Kit.Picture("Portraits", "vendor_bat2").Fit(420, 330).Pivoted(0.5f, 0);
        s.unclaimed =
        [
            .. WelcomeBackData
                .Unclaimed.Chunk(UnclaimedInARow)
                .Select(static rewards =>
                {
                    var row = Kit.Rewards(88);
                    row.Show(rewards);
                    return row;
                }),
        ];
        var more = Kit.Down(Token.S8, [Kit.Prose(s.unclaimed.Length > 0 ? "welcome_back_unclaimed" : ""), .. s.unclaimed]);
        var half = more.Height / 2;
        var screen = Kit.Popup(
            s,
            WelcomeBackData.IsFirst ? "events_daily_reward_title" : "welcome_back_title",
            640,
            520 + more.Height,
            (s.daysLabel = Kit.Paragraph("", 540, 84)).At(0, 150 + half),
            s.icons[0].At(-172, 10 + half),
            s.icons[1].At(0, 10 + half),
            s.icons[2].At(172, 10 + half),
            more.At(0, -86),
            s.collectButton = Kit.Button("btn_collect", s.OnCollectClicked, Style.Primary, 360, Token.ButtonPrompt)
                .Named("collect welcome")
                .At(0, -164 - half)
        );
        // The keeper leans over the window from behind.
        var window = s.fader!.Node;
        window.Y = -90;
        screen.Add(s.vendor.Node.At(0, 150 + half));
        window.SetParent(screen);
        return screen;
    }
}
