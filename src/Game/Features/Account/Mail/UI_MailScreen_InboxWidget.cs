namespace Game.Mail;

/// <summary>A row of the inbox. Uncollected mail is golden and shows its rewards; collected mail can be deleted.</summary>
public sealed class UI_MailScreen_InboxWidget : Component, IShows<MailData>
{
    const float Height = 136,
        Left = 124,
        Key = 76;

    const int ShownRewards = 3;

    /// <summary>Dark enough for a golden card.</summary>
    static readonly Colour Urgent = Colour.Hex(0xB8281E);

    Sprite bgSprite = null!,
        iconSprite = null!;
    Label titleLabel = null!,
        previewLabel = null!,
        timeLabel = null!;
    RewardRow rewards = null!;
    ButtonHelper deleteButton = null!;
    Badge unread = null!,
        more = null!;

    public MailData? MailData { get; private set; }

    internal IEnumerable<ItemDrop> Tiles => rewards.Tiles;

    internal static UI_MailScreen_InboxWidget Build(UI_MailScreen popup)
    {
        const float edge = Kit.PageWidth / 2;
        var row = new UI_MailScreen_InboxWidget
        {
            iconSprite = Kit.Icon(Kit.Atlas, "letter_clip_big", 84).At(-edge + 64, 2),
            titleLabel = Kit.Heading("", Token.Heading, 1).Left().Named("title").At(-edge + Left, 36),
            previewLabel = Kit.Text("", Token.Caption, 1).Left().At(-edge + Left, 0),
            timeLabel = Kit.Text("", Token.Caption, 1).Soft().Left().At(-edge + Left, -32),
            rewards = Kit.Rewards(84, 184).From(1).At(edge - 18, 2),
            unread = Kit.Badge().At(-edge + 30, 40),
            more = Kit.Badge("", "teal").At(edge - 32, 34),
        };
        row.deleteButton = Kit.Key("mail_trash", () => popup.DeleteMailFromInbox(row.MailData!)).Once().Named("delete").At(edge - 66, 2);
        row.bgSprite = Kit.Card(Kit.PageWidth, Height)
            .Holding(row.iconSprite, row.unread, row.titleLabel, row.previewLabel, row.timeLabel, row.rewards, row.more, row.deleteButton);
        return Kit.Bare(row.bgSprite, Kit.PageWidth, Height, () => popup.LaunchMessage(row.MailData!)).Named("letter").Node.Add(row);
    }

    public void Show(MailData mail)
    {
        MailData = mail;
        bgSprite.Name = mail.IsCollected ? "card" : "card_gold";
        iconSprite.Show(
            Kit.Atlas,
            mail.CustomSpriteName ?? (mail.Rewards.Count > 0 ? "letter_clip_big" : "friends_letter_envelope_big"),
            84
        );
        iconSprite.Alpha = mail.IsCollected ? 0.45f : 1;
        unread.Node.Active = !mail.IsCollected;
        deleteButton.Node.Active = mail.IsCollected;
        rewards.Show(mail.IsCollected ? [] : [.. mail.Rewards.Take(ShownRewards)]);
        more.Show(mail.IsCollected || mail.Rewards.Count <= ShownRewards ? "" : $"+{mail.Rewards.Count - ShownRewards}");
        var words = Kit.PageWidth - Left - 2 * Token.S16 - Token.S8 - (mail.IsCollected ? Key : rewards.Get<Widget>()!.Width);
        timeLabel.Width = words;
        ShowStart(titleLabel, mail.Title, words, shrink: 0.8f);
        ShowStart(previewLabel, mail.Message, words);
        timeLabel.Text = TimeOf(mail);
    }

    /// <summary>As much of the first line as fits, in letters that may shrink to this share of their size.</summary>
    static void ShowStart(Label label, string text, float width, float shrink = 1)
    {
        label.Width = width;
        var line = text.Split('\n')[0];
        var length = Math.Min(line.Length, 80);
        while (length > 0 && TextMeasure.Width(Start(), label.FontSize * shrink, label.Heavy) > width)
            length--;
        label.Text = Start();

        string Start() => length == line.Length ? line : line[..length].TrimEnd(' ', '.') + "...";
    }

    /// <summary>How long ago it came, and how long it stays.</summary>
    internal static string TimeOf(MailData mail)
    {
        var age = Core.FormatMinutesToTimePassedAgo((int)Math.Max(0, (CloudStats.MivvoNow - mail.TimeStamp).TotalMinutes));
        if (mail.IsCollected || mail.Expires is not { } end)
            return age;
        var days = (end - CloudStats.MivvoNow).Days;
        return $"{age} · {(days < 2 ? LanguageManager.Get("mail_expires_soon") : LanguageManager.Get("mail_expires_days", days)).In(Urgent)}";
    }
}
