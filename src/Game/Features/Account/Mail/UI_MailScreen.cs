namespace Game.Mail;

/// <summary>The post office: uncollected mail first, the newest on top.</summary>
public sealed partial class UI_MailScreen : PopupHelper
{
    Listing<UI_MailScreen_InboxWidget> list = null!;
    Sprite topIcon = null!;
    bool isDeleting;
    ButtonHelper claimAllButton = null!,
        cleanUpButton = null!;

    [Screen(ScreenState.Mail)]
    static void Launch(object? pass) => Screens.Open<UI_MailScreen>();

    protected override void Setup() => UpdateWidgets();

    public override bool IsBusy => isDeleting;

    public override void BackClicked() => LeaveTo(ScreenState.MainLobby);

    void UpdateWidgets()
    {
        var inbox = UserData.Mail.Inbox.OrderBy(static mail => mail.IsCollected).ThenByDescending(static mail => mail.Id).ToList();
        claimAllButton.Node.Active = inbox.Exists(static mail => mail.IsClaimable);
        cleanUpButton.Node.Active = inbox.Exists(static mail => mail.IsCollected);
        topIcon.Name = inbox.Count > 0 ? "mailbox_big_open" : "mailbox_big_closed";
        list.Show(inbox);
    }

    /// <summary>The rows of deleted mail fold up before the others close the gap.</summary>
    IEnumerator RemoveDeletedRows()
    {
        const float seconds = 0.14f;
        var gone = Node.FindAll<UI_MailScreen_InboxWidget>()
            .Where(static row => row.Node.Active && !UserData.Mail.Inbox.Contains(row.MailData))
            .Select(static row => row.Node)
            .ToList();
        isDeleting = true;
        foreach (var row in gone)
        {
            Tweens.Complete(row);
            row.ScaleTo(new Vector2(0.9f, 0.05f), seconds).Ease(Ease.InQuad).RealTime();
        }
        yield return Wait.RealSeconds(seconds);
        foreach (var row in gone)
        {
            Tweens.Complete(row);
            row.Scale = Vector2.One; // the list uses the row again
        }
        isDeleting = false;
        UpdateWidgets();
        Core.PunchMeSoft(topIcon);
    }

    internal void LaunchMessage(MailData mail)
    {
        SoundManager.FastShoosh(false);
        Screens.Open<UI_MailScreen_MailWidget>(s => s.MailData = mail, closed: UpdateWidgets);
    }

    internal void DeleteMailFromInbox(MailData mail)
    {
        SoundManager.Click(true);
        UserData.Mail.DeleteMail(mail);
        StartRoutine(RemoveDeletedRows());
    }

    void OnClaimAllClicked()
    {
        var shown = Node.FindAll<UI_MailScreen_InboxWidget>().Where(static row => row.Node.Active && row.MailData is { IsClaimable: true });
        Kit.Claim(ClaimAll, shown.SelectMany(static row => row.Tiles));
    }

    bool ClaimAll()
    {
        var waiting = UserData.Mail.Inbox.Where(static mail => mail.IsClaimable).ToList();
        foreach (var mail in waiting)
            UserData.Mail.Collect(mail);
        UpdateWidgets();
        this.Say("mail_claimed");
        return waiting.Count > 0;
    }

    void OnCleanUpClicked()
    {
        SoundManager.FastShoosh(false);
        foreach (var mail in UserData.Mail.Inbox.ToList())
            UserData.Mail.DeleteMail(mail);
        UserData.Mail.CheckForCollectionSubmissions(false);
        StartRoutine(RemoveDeletedRows());
        this.Say("mail_cleaned");
    }
}
