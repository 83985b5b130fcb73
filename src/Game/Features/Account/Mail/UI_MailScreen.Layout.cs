namespace Game.Mail;

public sealed partial class UI_MailScreen
{
    internal static readonly Theme Look = new("MENU_POST", 0x3A78D8) { Keeper = "vendor_post", Pattern = "letters" };

    [Layout("UI/MailScreen")]
    static Node Build(UI_MailScreen s)
    {
        s.list = Kit.ListOf(UI_MailScreen_InboxWidget.Build(s)).WhenEmpty("mail_empty");
        var screen = Kit.ShopScreen(
            s,
            new Page(Look, "menu_mail")
            {
                Says = UserData.Mail.HasUncollected ? "mail_hello_waiting" : "mail_hello",
                Balances = [Kit.Balance(Currency.Gold), Kit.Balance(Currency.Gems)],
                Actions =
                [
                    s.cleanUpButton = Kit.Button("mail_delete_read", s.OnCleanUpClicked, Style.Secondary).Named("clean up"),
                    s.claimAllButton = Kit.Button("mail_claim_all", s.OnClaimAllClicked).Named("claim all"),
                ],
            },
            s.list
        );
        s.topIcon = Kit.Icon(Kit.Atlas, "mailbox_big_closed", 120).Named("mailbox").At(-66, 62);
        screen.Find<Keeper>()!.Node.Add(s.topIcon.Node);
        return screen;
    }
}
