namespace Game.Mail;

/// <summary>An open letter. Its button claims it or marks it as read; the back key leaves it as it is.</summary>
public sealed class UI_MailScreen_MailWidget : PopupHelper
{
    const int RewardsInLine = 5,
        LongestWithoutScrolling = 320;

    RewardRow[] lines = [];

    /// <summary>Set before it opens.</summary>
    public MailData MailData { get; set; } = new(new());

    [Layout("Popups/MailLetter")]
    static Node Build(UI_MailScreen_MailWidget s)
    {
        var mail = s.MailData;
        var message = Kit.Prose(mail.Message).Named("message");
        s.lines = [.. mail.Rewards.Chunk(RewardsInLine).Select(static _ => Kit.Rewards(96, Kit.DialogWidth - Token.S32))];
        var parcel =
            s.lines.Length > 0
                ? Kit.Down(Token.S8, [.. s.lines.Select(static line => line.Node)]).On("well_paper", Kit.DialogWidth).Node
                : null;
        var isLong = mail.Message.Length > LongestWithoutScrolling || s.lines.Length > 2;
        return Kit.Dialog(
            s,
            UI_MailScreen.Look,
            "mail_letter",
            Kit.Down(
                0,
                Kit.Heading(mail.Title, Token.Heading, Kit.DialogWidth),
                Kit.Text(UI_MailScreen_InboxWidget.TimeOf(mail), Token.Caption, Kit.DialogWidth).Soft()
            ),
            isLong ? Kit.Scroll(Kit.DialogWidth, 480, parcel, message) : Kit.Down(Token.S16, message, parcel).Node,
            Kit.Footer(
                mail.IsClaimable
                    ? Kit.Button("kit_claim", s.OnClaimClicked).Named("claim")
                    : Kit.Button("mail_ok", s.OnDismissClicked, Style.Secondary).Named("ok")
            )
        );
    }

    protected override void Setup()
    {
        foreach (var (line, rewards) in lines.Zip(MailData.Rewards.Chunk(RewardsInLine)))
            line.Show(rewards, MailData.IsCollected);
    }

    void OnClaimClicked()
    {
        Kit.Claim(() => UserData.Mail.Collect(MailData), lines.SelectMany(static line => line.Tiles));
        Screens.Find<UI_MailScreen>()?.Say("mail_claimed");
        QuitPopup();
    }

    void OnDismissClicked()
    {
        SoundManager.Click(false);
        UserData.Mail.Collect(MailData);
        QuitPopup();
    }
}
