using Game.Profiles;

namespace Game.Social;

/// <summary>The global room, the guild's room, and the inbox with its conversations.</summary>
public sealed partial class UI_ChatScreen : PopupHelper
{
    const float REFRESH_RATE = 15,
        SecondsBetweenPosts = 1;

    ChatTab? firstTab;
    bool hasState;

    /// <summary>It was opened for one conversation, and closes with it.</summary>
    bool isInstaDm;
    double nextPost;
    List<ChatMessageData>? shown;

    public ChatTab SelectedTab => (ChatTab)tabs.IndexSelected;

    /// <summary>The partner of the open conversation.</summary>
    public FriendProfile? SelectedProfile { get; private set; }

    bool IsInInbox => SelectedTab == ChatTab.Inbox && SelectedProfile is null;
    bool CanWrite => !IsInInbox && (SelectedTab != ChatTab.Guild || ChatManager.GuildName is not null);

    [Screen(ScreenState.Chat)]
    static void Launch(object? pass) => Screens.Open<UI_ChatScreen>(static s => s.hasState = true);

    /// <summary>Opens a room over any screen.</summary>
    public static void Open(ChatTab tab) => Screens.Open<UI_ChatScreen>(s => s.firstTab = tab);

    /// <summary>Opens a conversation over any screen, or in the chat that is open.</summary>
    public static void Open(FriendProfile partner)
    {
        if (Screens.Find<UI_ChatScreen>() is not { } open)
        {
            Screens.Open<UI_ChatScreen>(s => (s.firstTab, s.SelectedProfile, s.isInstaDm) = (ChatTab.Inbox, partner, true));
            return;
        }
        open.tabs.Show((int)ChatTab.Inbox);
        open.Enter(partner);
    }

    protected override void Setup()
    {
        tabs.Show(
            (int)(firstTab ?? UI_ChatButtonWidget.News()?.Room ?? (UserData.Settings.ChatMuteGlobal ? ChatTab.Guild : ChatTab.Global))
        );
        Listen(ChatManager.Changed, _ => UpdateChat());
        Enter(SelectedProfile);
        StartRoutine(Poll());
    }

    IEnumerator Poll()
    {
        for (; ; )
        {
            while (PlayFabController.IsAnyQueued())
                yield return MivvoHelper.MivvoWaitNull;
            ChatManager.Refresh();
            yield return MivvoHelper.MivvoWait(REFRESH_RATE);
        }
    }

    public override void BackClicked()
    {
        if (SelectedProfile is not null && !isInstaDm)
        {
            SoundManager.Click(false);
            Enter(null);
            return;
        }
        ChatStamps.SaveChatCheckTime();
        ChatManager.Changed.Raise(true);
        if (hasState)
            LeaveTo(ScreenState.MainLobby);
        else
            base.BackClicked();
    }

    void SwitchTab(int index)
    {
        isInstaDm = false;
        Enter(null);
    }

    void Enter(FriendProfile? partner)
    {
        (SelectedProfile, shown, uiInput.Text) = (partner, null, "");
        inbox.Rewind();
        UpdateChat();
        Core.PunchMeSoft(sign);
    }

    void UpdateChat()
    {
        var messages = ChatManager.Messages(SelectedTab);
        if (SelectedTab == ChatTab.Inbox)
            messages = messages.FindAll(message => message.PartnerId == SelectedProfile?.PlayFabId);
        ChatManager.MarkRead(messages);
        foreach (var room in (ReadOnlySpan<ChatTab>)[ChatTab.Guild, ChatTab.Inbox])
            tabs.Note((int)room, ChatManager.Unread(room).Count());
        UpdateSign();

        (inbox.Node.Active, scroll.Node.Active, inputRow.Node.Active) = (IsInInbox, !IsInInbox, CanWrite);
        loading.Active = !ChatManager.IsLoaded;
        noMsgNode.Node.Active = messages.Count == 0 && ChatManager.IsLoaded;
        noMsgNode.Node.Find<Label>(inactiveToo: true)!.Text = SelectedTab switch
        {
            ChatTab.Global => LanguageManager.Get("chat_welcome"),
            ChatTab.Guild => LanguageManager.Get(CanWrite ? "chat_guild_hi" : "chat_no_guild"),
            _ => LanguageManager.Get("chat_dm_greetings", Label.Escape(SelectedProfile?.ShownName ?? "")),
        };
        if (IsInInbox)
            inbox.Show(ChatManager.GetAllDMs());
        else
            ShowRows([.. messages.TakeLast(msgItems.Length)]);
    }

    void UpdateSign()
    {
        var unread = ChatManager.Unread(ChatTab.Inbox).Count();
        roomLabel.Text = SelectedTab switch
        {
            ChatTab.Global => LanguageManager.Get("chat_room_global"),
            ChatTab.Guild => Label.Escape(ChatManager.GuildName ?? LanguageManager.Get("chat_tab_guild")),
            _ when SelectedProfile is { } partner => Label.Escape(partner.ShownName),
            _ => unread > 0 ? LanguageManager.Get("chat_unread", unread) : LanguageManager.Get("chat_room_inbox"),
        };
        if (dmHeader.Node.Active = SelectedProfile is not null)
            dmHeader.RefreshMe(SelectedProfile!.AvatarIndexRaw);
    }

    /// <summary>The list follows new messages, unless the player has scrolled back to read.</summary>
    void ShowRows(List<ChatMessageData> messages)
    {
        var follows = shown is null or [] || scroll.Offset > scroll.Limits.last - Token.Touch;
        var known = shown is null or [] ? null : shown.Select(static message => message.Id).ToHashSet();
        var news = messages.FindAll(message => known?.Contains(message.Id) == false);
        shown = messages;
        foreach (var (index, item) in msgItems.Index())
        {
            if (!(item.Node.Active = index < messages.Count))
                continue;
            item.ShowChatMessage(messages[index]);
            if (news.Contains(messages[index]))
                item.HighlightMe();
        }
        scroll.Node.Parent!.Get<Stack>()!.Arrange();
        scroll.Content!.Get<Stack>()!.Arrange();
        if (known is null)
            scroll.Offset = scroll.Limits.last;
        else if (news.Count > 0 && (follows || news[^1].IsMine))
            scroll.ScrollTo(scroll.Limits.last);
        if (news.Exists(static message => !message.IsMine))
            SoundManager.TickTiny();
    }

    void OnSubmitted()
    {
        ConfirmClicked();
        uiInput.Focus();
    }

    void ConfirmClicked()
    {
        if (Send(uiInput.Text))
            uiInput.Text = "";
    }

    bool Send(string text)
    {
        if (Time.RealNow < nextPost || !CanWrite || !ChatManager.Post(SelectedTab, text, SelectedProfile))
        {
            SoundManager.Deny();
            Core.ShakeMe(uiInput.Label, 10, 0.4f);
            return false;
        }
        nextPost = Time.RealNow + SecondsBetweenPosts;
        SoundManager.ClickPositive();
        return true;
    }

    void OnEmojiClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_ChatScreen_EmojiManager>(s => s.Picked = emoji => Send(emoji));
    }

    void OnSettingsClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_ChatSettings>();
    }

    void OnHeaderClicked() => UI_ProfileScreen.LaunchProfilePopup(SelectedProfile!);
}
