namespace Game.Progression;

public sealed partial class UI_WelcomePopup
{
    readonly ItemDrop[] icons = [Kit.Item(140).Explained(), Kit.Item(140).Explained(), Kit.Item(140).Explained()];
    Label daysLabel = null!;
    Sprite vendor = null!;
    ButtonHelper collectButton = null!;

    [Layout("Popups/WelcomePopup")]
    static Node Build(UI_WelcomePopup s)
    {
        s.vendor = Kit.Picture("Portraits", "vendor_bat2").Fit(420, 330).Pivoted(0.5f, 0);
        var screen = Kit.Popup(
            s,
            "welcome_back_title",
            640,
            520,
            (s.daysLabel = Kit.Paragraph("", 540, 84)).At(0, 150),
            s.icons[0].At(-172, 10),
            s.icons[1].At(0, 10),
            s.icons[2].At(172, 10),
            s.collectButton = Kit.Button("btn_collect", s.OnCollectClicked, Style.Primary, 360, Token.ButtonPrompt)
                .Named("collect welcome")
                .At(0, -164)
        );
        // The keeper leans over the window from behind.
        var window = s.fader!.Node;
        window.Y = -90;
        screen.Add(s.vendor.Node.At(0, 150));
        window.SetParent(screen);
        return screen;
    }
}
