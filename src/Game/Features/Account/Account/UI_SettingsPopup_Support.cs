/*
 * Builds a dialog with two faces, the form and a confirmation, and ShowSent displays one of them.
 * Sending refuses a blank text, composes the message once, gives it to PlayFabManager and to the
 * form helper, and words the confirmation by whether the helper reports a file. The tabs are made
 * from kinds, and index is a position in it, so the order of its rows also decides the number
 * posted with a message and the subject of an email.
 */
namespace Game.Account;

/// <summary>The contact form. A message is kept by the backend and in the reports file; it leaves the machine only by the player's own email.</summary>
public sealed class UI_SettingsPopup_Support : PopupHelper
{
    const int LongestMessage = 600;

    static readonly Theme Look = Theme.Market with { Keeper = "vendor_settings_turtle", Ribbon = Style.Teal };

    static readonly (string Tab, string Title, string Subject)[] kinds =
    [
        ("support_tab_help", "settings_how_can_we_help", "[SUPPORT]"),
        ("support_tab_feedback", "settings_feedback_details", "[FEEDBACK]"),
        ("support_tab_bug", "settings_bug_report_details", "[BUG REPORT]"),
    ];

    int index;
    TextField inputContent = null!;
    Label titleLabel = null!,
        savedLabel = null!,
        fileLabel = null!;
    Node formNode = null!,
        sentNode = null!;

    [Layout("Popups/Support")]
    static Node Build(UI_SettingsPopup_Support s)
    {
        const float height = 280;
        var text = Kit.Text("support_hint", Token.Body, Kit.DialogWidth - 40).Wrapped().Sized(Kit.DialogWidth - 40, height - 32);
        text.Pivoted(0.5f, 1).At(0, height / 2 - 16).Align = Align.Left;
        // TopAligned takes the present Y as its resting height, so it must be added after the text
        // has been placed.
        text.Node.Add(new TopAligned(text, text.Node.Y));
        s.inputContent = Kit.Plate("field", Kit.DialogWidth, height)
            .Named("message")
            .Holding(text)
            .Node.Add(new TextField(text) { Limit = LongestMessage, ManyLines = true });
        s.formNode = Kit.Down(
            Token.S16,
            Kit.Tabs(Kit.DialogWidth, s.SwitchTab, [.. kinds.Select(static kind => new UI_TabHelper.TabInfo(kind.Tab))]),
            s.titleLabel = Kit.Text(kinds[0].Title, Token.Body, Kit.DialogWidth),
            s.inputContent,
            s.WithEmail(Kit.Button("support_save", s.OnSendClicked).Named("send"))
        );
        s.sentNode = Kit.Down(
                Token.S16,
                Kit.Across(Token.S8, Kit.Icon(Kit.Atlas, "checkmark", 48), Kit.Heading("support_saved_title")),
                s.savedLabel = Kit.Prose(""),
                s.fileLabel = Kit.Paragraph("", Kit.DialogWidth, 0, Token.Caption).Named("file"),
                s.WithEmail(Kit.Button("support_new", s.OnNewMsgClicked).Named("new message"))
            )
            .Off();
        return Kit.Dialog(s, Look, "settings_contact", s.formNode, s.sentNode);
    }

    /// <summary>A label centres its lines in its box; this lifts it, so that the first line stays at the top.</summary>
    sealed class TopAligned(Label label, float top) : Component
    {
        /// <summary>
        /// Worked out again each frame, so it follows the typing. In a box 248 high, a text of 30
        /// is lifted by (248 - 30) / 2 = 109; a text higher than the box gives 0 and stays at the
        /// resting height.
        /// </summary>
        protected override void LateUpdate() => Node.Y = top + Math.Max(0, label.Height - TextMeasure.Size(label).Y) / 2;
    }

    /// <summary>
    /// Used for both faces: the email key stands beside the given button only if there is a link
    /// for it, otherwise the button stands alone.
    /// </summary>
    Stack WithEmail(ButtonHelper button) =>
        LinksManager.Has(LinksManager.LinkType.EmailFeedback)
            ? Kit.Footer(Kit.Button("settings_email_us", OnEmailClicked, Style.Secondary).Named("email"), button)
            : Kit.Footer(button);

    /// <summary>
    /// Composed anew at each read, with the current time and a new ticket. Whoever needs the same
    /// text twice must read it once and keep it, as OnSendClicked does.
    /// </summary>
    string Msg
    {
        get
        {
            var email = string.IsNullOrEmpty(UserProfile.Email) ? "" : " - email: " + UserProfile.Email;
            // A player without a display name signs with the PlayFab id, which also closes the
            // message in either case.
            var name = string.IsNullOrEmpty(UserProfile.DisplayName) ? UserProfile.PlayFabID : UserProfile.DisplayName;
            var now = CloudStats.MivvoNow;
            return $"From: {name}{email}\n{inputContent.Text}\n - Sent: {now:d} , {now:t} - Ticket: {Guid.NewGuid()} (id: {UserProfile.PlayFabID})";
        }
    }

    void SwitchTab(int tab)
    {
        // Before any switch index is 0, which agrees with the title that Build takes from the
        // first row.
        index = tab;
        titleLabel.Text = LanguageManager.Get(kinds[tab].Title);
        Core.PunchMeSoft(titleLabel);
    }

    void OnSendClicked()
    {
        if (string.IsNullOrWhiteSpace(inputContent.Text))
        {
            Core.Refuse(LanguageManager.Get("support_empty"));
            inputContent.Focus();
            return;
        }
        inputContent.Leave();
        SoundManager.ClickPositive();
        var message = Msg;
        PlayFabManager.SaveEmail(message);
        var isInFile = MivvoGoogleFormHelper.PostSupport(index, message);
        savedLabel.Text = LanguageManager.Get(isInFile ? "support_saved_file" : "support_saved_account");
        // File is read only when the helper has reported success; the null-forgiving mark relies
        // on that.
        fileLabel.Text = isInFile ? Label.Escape(MivvoGoogleFormHelper.File!) : "";
        ShowSent(true);
    }

    void OnNewMsgClicked()
    {
        SoundManager.Click(false);
        // The text is cleared only here. Until then the email key on the confirmation still sends
        // what was just saved, though with a ticket of its own.
        inputContent.Text = "";
        ShowSent(false);
        inputContent.Focus();
    }

    void ShowSent(bool on)
    {
        (formNode.Active, sentNode.Active) = (!on, on);
        Core.PunchMeSoft(on ? sentNode : formNode);
    }

    void OnEmailClicked()
    {
        SoundManager.Click(false);
        // Subject and message are read inside the callback, so they are those of the moment the
        // player agrees, not of the moment the question opens.
        UI_SettingsPopup.Confirm(
            LanguageManager.Get("settings_email_us"),
            LanguageManager.Get("settings_email_us_details"),
            () => LinksManager.SendEmail(kinds[index].Subject, Msg),
            "settings_email_btn"
        );
    }
}
