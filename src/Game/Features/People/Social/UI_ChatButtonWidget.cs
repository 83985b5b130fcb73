using Game.Lobby;

namespace Game.Social;

/// <summary>The key that opens the chat. Its badge counts what is unread in the most personal room, in that room's colour.</summary>
public sealed class UI_ChatButtonWidget : Component
{
    static readonly string[] dots = ["notification_blue2", "notification_yellow", "notification_red"];

    ButtonHelper key = null!;
    Sprite notiIcon = null!;
    Label notiLabel = null!;
    bool guildOnly;

    /// <param name="guildOnly">For a guild's screen: it counts and opens the guild room.</param>
    public static UI_ChatButtonWidget Build(bool guildOnly = true)
    {
        var widget = new UI_ChatButtonWidget { guildOnly = guildOnly, notiLabel = Kit.Loud("", Token.Caption).Named("unread") };
        widget.notiIcon = Kit.Icon(Kit.Atlas, dots[0], 52).At(30, 30).Holding(widget.notiLabel).Off();
        widget.key = Kit.Key("tray_chat", widget.OnClicked, "menu_chat", size: guildOnly ? 88 : Token.Touch)
            .Named(guildOnly ? "guild chat" : "chat key");
        widget.key.Face.Holding(widget.notiIcon);
        return widget.key.Node.Add(widget);
    }

    /// <summary>The first room that is not muted and has unread messages.</summary>
    static (ChatTab Room, int Count)? News() =>
        (UserData.Settings.ChatMuteDM ? null : Count(ChatTab.Inbox))
        ?? (UserData.Settings.ChatMuteGuild ? null : Count(ChatTab.Guild))
        ?? (UserData.Settings.ChatMuteGlobal ? null : Count(ChatTab.Global));

    static (ChatTab Room, int Count)? Count(ChatTab room) => ChatManager.CountNews(room) is > 0 and var count ? (room, count) : null;

    protected override void Start()
    {
        Listen(ChatManager.Changed, _ => Refresh());
        if (guildOnly)
            ChatManager.Refresh();
        Refresh();
    }

    void Refresh()
    {
        var news = guildOnly ? Count(ChatTab.Guild) : News();
        notiIcon.Node.Active = news is not null;
        if (news is var (room, count))
            (notiIcon.Name, notiLabel.Text) = (dots[(int)room], Math.Min(count, 99).ToString());
    }

    void OnClicked()
    {
        if (!guildOnly)
        {
            UI_MainScreen.Instance?.OnChatClicked();
            return;
        }
        SoundManager.Click(true);
        UI_ChatScreen.Open(ChatTab.Guild);
    }
}
