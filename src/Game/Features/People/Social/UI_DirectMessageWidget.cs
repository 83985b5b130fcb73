/*
 * Draws one inbox row for a partner and their messages, and handles the taps on it. Build creates
 * the parts once; Show fills them and may be called again for other data, so it sets every part
 * that depends on the talk. Tapping the row opens the chat. Deleting takes two taps: the trash key
 * only uncovers the delete button, which then calls ChatManager.
 */
using Game.Profiles;

namespace Game.Social;

/// <summary>One conversation in the inbox.</summary>
public sealed class UI_DirectMessageWidget : Component, IShows<(FriendProfile Partner, List<ChatMessageData> Messages)>
{
    const float Width = Kit.PageWidth,
        Height = 112;

    Sprite bg = null!,
        emoji = null!;
    UI_AvatarWidget avatarWidget = null!;
    Badge level = null!,
        notiIcon = null!;
    Label usernameLabel = null!,
        msgPreviewLabel = null!,
        lastMsgLabel = null!;
    ButtonHelper trashIcon = null!,
        deleteButton = null!;
    /// <summary>
    /// Set by Show and read by the tap handlers, so a row has to be shown before it can be tapped.
    /// </summary>
    FriendProfile profile = null!;

    internal static UI_DirectMessageWidget Build()
    {
        var row = new UI_DirectMessageWidget { bg = Kit.Card(Width, Height), avatarWidget = Kit.Avatar(ground: "blue", takesTap: false) };
        const float left = -Width / 2,
            right = Width / 2;
        row.bg.Holding(
            row.avatarWidget.Scaled(0.86f).At(left + 66, 4),
            (row.level = Kit.Badge("1", "teal")).At(left + 34, -28),
            (row.usernameLabel = Kit.Heading("", Token.Heading, 300)).Left().Named("player name").At(left + 126, 22),
            (row.lastMsgLabel = Kit.Text("", Token.Caption, 170)).Soft().Right().At(right - 104, 22),
            (row.msgPreviewLabel = Kit.Text("", Token.Body, 480)).Left().Named("preview").At(left + 126, -18),
            (row.emoji = Kit.Icon(Kit.Atlas, "emoji_0", 40)).At(left + 146, -18),
            (row.notiIcon = Kit.Badge()).At(right - 52, 3),
            (row.trashIcon = Kit.Key("chat_trash", row.OnTrashClicked, size: 64)).Named("trash").At(right - 52, 3),
            (row.deleteButton = Kit.Button("chat_delete", row.OnDeleteClicked, Style.Danger, 170, Token.ButtonRow))
                .Named("delete")
                .At(right - 102, 3)
        );
        row.msgPreviewLabel.Overflow = Overflow.Cut;
        return Kit.Bare(row.bg, Width, Height, row.OnClicked).Named("conversation").Node.Add(row);
    }

    public void Show((FriendProfile Partner, List<ChatMessageData> Messages) talk)
    {
        // The list must hold at least one message, because [^1] throws on an empty one. Its last
        // entry supplies the age and the preview.
        var (last, unread) = (talk.Messages[^1], talk.Messages.Count(static message => !message.IsRead));
        profile = talk.Partner;
        bg.Name = unread > 0 ? "card_gold" : "card";
        avatarWidget.RefreshMe(profile.AvatarIndexRaw);
        level.Show(profile.XpLevel.ToString());
        (usernameLabel.Text, lastMsgLabel.Text) = (Label.Escape(profile.ShownName), last.Age);
        // The assignment is also the test: the icon is shown or hidden first, and its picture
        // changes only when the last message is an emoji.
        if (emoji.Node.Active = last.IsEmoji)
            emoji.Name = last.Message;
        // An emoji leaves the text empty because its icon stands in the same place. The player's
        // own message is wrapped in the chat_me phrase.
        msgPreviewLabel.Text =
            last.IsEmoji ? ""
            : last.IsMine ? LanguageManager.Get("chat_me", last.MessageSafu)
            : last.MessageSafu;
        UI_ChatMiniWidget.Shorten(msgPreviewLabel);
        // Badge and trash key share one spot, so the key appears only when nothing is unread: with
        // 3 unread there is a badge and no key. The delete button is hidden on each Show, so a
        // refilled row does not keep one uncovered for an earlier talk.
        notiIcon.Show(unread);
        (trashIcon.Node.Active, deleteButton.Node.Active) = (unread == 0, false);
    }

    void OnClicked()
    {
        SoundManager.Click(true);
        UI_ChatScreen.Open(profile);
    }

    /// <summary>
    /// Nothing is deleted yet. The next Show brings the trash key back.
    /// </summary>
    void OnTrashClicked()
    {
        SoundManager.Click(false);
        (trashIcon.Node.Active, deleteButton.Node.Active) = (false, true);
        Core.PunchMeSoft(deleteButton);
    }

    void OnDeleteClicked()
    {
        SoundManager.Click(false);
        ChatManager.DeleteConversation(profile.PlayFabId!);
    }
}
