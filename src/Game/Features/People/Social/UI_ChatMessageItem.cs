using System.Text.RegularExpressions;
using Game.GuildBoss;
using Game.Profiles;

namespace Game.Social;

/// <summary>One message: another player's at the left, the player's own at the right, the game's in the middle. It is as high as its text.</summary>
public sealed partial class UI_ChatMessageItem : Widget
{
    const float AvatarX = 316,
        TextX = 258,
        TextWidth = 460,
        NameHeight = 32,
        EmojiSize = 96,
        RibbonedHeight = 108,
        Padding = 20,
        BossWidth = 620;

    const int TopBadge = 4;

    UI_AvatarWidget avatarWidget = null!;
    Sprite frame = null!,
        frameRibbon = null!,
        badge = null!,
        bubble = null!,
        tip = null!,
        myEmoji = null!;
    Label nameLabel = null!,
        timestampLabel = null!,
        textLabel = null!;
    Stack header = null!;
    UI_BossWidget? bossWidget;
    ChatMessageData msgData = null!;

    internal static UI_ChatMessageItem Build()
    {
        var item = new UI_ChatMessageItem { Size = new(Kit.PageWidth, 100), Pivot = new(0.5f, 1) };
        item.avatarWidget = Kit.Avatar(ground: "blue").Scaled(0.76f);
        item.avatarWidget.Callback = item.OnAvatarClicked;
        item.badge = Kit.Icon(Kit.Atlas, "chatBadge_1", 30);
        item.badge.Node.Add(new Button(item.OnBadgeClicked));
        item.textLabel = Kit.Paragraph("", TextWidth, 0).Left().Named("said");
        item.header = Kit.Across(
            Token.S8,
            item.badge,
            item.nameLabel = Kit.Loud("", 22).Named("player name"),
            item.timestampLabel = Kit.Text("", 18).Tinted(static theme => theme.Light)
        );
        return new Node(
            "line",
            item.frame = Kit.Plate("chatFrame_1", 88, 88),
            item.avatarWidget,
            item.frameRibbon = Kit.Icon(Kit.Atlas, "chatFrame_ribbon_4", 44),
            item.header,
            item.bubble = Kit.Plate("speech", 100, 60).Pivoted(0, 1),
            item.tip = Kit.Part("speech_tip").Scaled(0.7f),
            item.textLabel,
            item.myEmoji = Kit.Icon(Kit.Atlas, "emoji_0", EmojiSize)
        )
            .Off()
            .Add(item);
    }

    public void ShowChatMessage(ChatMessageData message)
    {
        msgData = message;
        Node.Active = true;
        var side = message.IsMine ? 1 : -1;
        var isPlayer = header.Node.Active = avatarWidget.Node.Active = !message.IsSystem;
        ShowSender(side, isPlayer ? message.Badge : 0);

        var boss = message.GetGuildBossData();
        bossWidget?.Node.Active = boss is not null;
        myEmoji.Node.Active = message.IsEmoji;
        textLabel.Node.Active = bubble.Node.Active = !message.IsEmoji && boss is null;
        tip.Node.Active = isPlayer && bubble.Node.Active;
        if (boss is not null)
        {
            if (bossWidget is null)
                Node.Add((bossWidget = UI_BossWidget.Build(OnBossClicked, BossWidth)).Node);
            bossWidget.At(side * (TextX + 4 - BossWidth / 2), -NameHeight - UI_BossWidget.Height / 2).Show(boss);
            Height = NameHeight + UI_BossWidget.Height;
            return;
        }
        if (message.IsEmoji)
        {
            myEmoji.At(side * (TextX - EmojiSize / 2), -NameHeight - EmojiSize / 2).Show(Kit.Atlas, message.Message, EmojiSize);
            Height = NameHeight + EmojiSize;
            return;
        }
        (textLabel.Text, textLabel.Colour) = (LongWord().Replace(message.MessageSafu, "$0 "), isPlayer ? Token.TextDark : Token.Gold);
        var text = TextMeasure.Size(textLabel);
        bubble.Name = isPlayer ? "speech" : "well";
        bubble.Colour = tip.Colour = message.IsMine ? Colour.Lerp(Colour.White, Token.Good, 0.6f) : Colour.White;
        bubble.Sized(Math.Max(text.X + 2 * Padding, 64), text.Y + Token.S24);
        var left =
            !isPlayer ? -bubble.Width / 2
            : message.IsMine ? TextX - bubble.Width
            : -TextX;
        var top = isPlayer ? -NameHeight : 0;
        bubble.At(left, top);
        textLabel.At(left + Padding, top - bubble.Height / 2 + 2);
        tip.Turned(side * 90).At(side * (TextX + 5), top - 26);
        Height = Math.Max(bubble.Height - top, frameRibbon.Node.Active ? RibbonedHeight : 0);
    }

    void ShowSender(int side, int rank)
    {
        avatarWidget.At(side * AvatarX, -46).RefreshMe(msgData.AvatarRaw);
        nameLabel.Text = msgData.ChatType == ChatTab.Inbox ? "" : Label.Escape(msgData.Sender.ShownName);
        timestampLabel.Text = msgData.Age;
        if (badge.Node.Active = frame.Node.Active = rank > 0)
        {
            badge.Name = $"chatBadge_{Math.Min(rank, TopBadge)}";
            frame.At(side * AvatarX, -46).Name = $"chatFrame_{rank}";
        }
        if (frameRibbon.Node.Active = rank >= TopBadge)
            frameRibbon.At(side * AvatarX, -86).Name = $"chatFrame_ribbon_{rank}";
        (side > 0 ? header.Right() : header.Left()).At(side * (TextX - 6), -NameHeight / 2 + 2);
    }

    public void HighlightMe()
    {
        avatarWidget.HighlightMe();
        Core.PunchMeSoft(msgData.IsEmoji ? myEmoji : bubble);
        Alpha = 0;
        this.AlphaTo(1, 0.25f);
    }

    /// <summary>As many letters as surely fit a line, where the word goes on.</summary>
    [GeneratedRegex(@"[!-Z\\-\u024F]{17}(?=\w)")]
    private static partial Regex LongWord();

    void OnBossClicked(GuildBossData boss) => UI_GuildBossEvent.LaunchBossScreen(Node.GetAbove<PopupHelper>()!, boss);

    void OnBadgeClicked() => UI_ToolTipWidget.Show(badge, $"chatBadge_{msgData.Badge}");

    void OnAvatarClicked()
    {
        if (!msgData.IsMine)
            UI_ProfileScreen.LaunchProfilePopup(msgData.Sender);
    }
}
