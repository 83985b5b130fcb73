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

    public ChatTab SelectedTab { get; private set; }

    /// <summary>The partner of the open conversation. It stays open while the player looks into another room.</summary>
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
        open.Enter(partner);
        open.tabs.Select((int)ChatTab.Inbox);
    }

    protected override void Setup()
    {
        SelectedTab = firstTab ?? (UserData.Settings.ChatMuteGlobal ? ChatTab.Guild : ChatTab.Global);
        tabs.Show((int)SelectedTab);
        Listen(ChatManager.Changed, _ => UpdateChat());
        Enter(SelectedProfile);
        pager.Centre(rooms[(int)SelectedTab].Node, atOnce: true);
        pager.Centred = PageTurned;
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
        if (SelectedTab == ChatTab.Inbox && SelectedProfile is not null && !isInstaDm)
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

    /// <summary>The open conversation lies in the place of the inbox.</summary>
    void TabClicked(int index) =>
        pager.Centre(index == (int)ChatTab.Inbox && SelectedProfile is not null ? rooms[index].Node : pager.Content!.Children[index]);

    void PageTurned(Node page)
    {
        var index = Math.Min(page.Index, (int)ChatTab.Inbox);
        tabs.Select(index);
        if (SelectedTab == (ChatTab)index)
            return;
        (SelectedTab, isInstaDm, uiInput.Text) = ((ChatTab)index, false, "");
        UpdateChat();
        Core.PunchMeSoft(sign);
    }

    void Enter(FriendProfile? partner)
    {
        (SelectedProfile, uiInput.Text) = (partner, "");
        rooms[(int)ChatTab.Inbox].Forget();
        inbox.Rewind();
        UpdateChat();
        Core.PunchMeSoft(sign);
    }

    /// <summary>Fills every page, since a swipe shows two at once.</summary>
    void UpdateChat()
    {
        (inbox.Node.Active, rooms[(int)ChatTab.Inbox].Node.Active) = (SelectedProfile is null, SelectedProfile is not null);
        inputRow.Node.Active = CanWrite;
        ChatManager.MarkRead(MessagesOf(SelectedTab));
        tabs.Note((int)ChatTab.Guild, ChatManager.CountNews(ChatTab.Guild));
        // No number: the lobby's badge counts the conversations, and each row its own messages.
        tabs.Tabs[(int)ChatTab.Inbox].ToggleNotification(SelectedTab != ChatTab.Inbox && ChatManager.CountNews(ChatTab.Inbox) > 0);
        UpdateSign();

        Show(ChatTab.Global, LanguageManager.Get("chat_welcome"));
        Show(ChatTab.Guild, LanguageManager.Get(ChatManager.GuildName is null ? "chat_no_guild" : "chat_guild_hi"));
        if (SelectedProfile is { } partner)
            Show(ChatTab.Inbox, LanguageManager.Get("chat_dm_greetings", Label.Escape(partner.ShownName)));
        else
            inbox.Show(ChatManager.GetAllDMs());

        void Show(ChatTab room, string greeting) => rooms[(int)room].Show(MessagesOf(room), greeting, room == SelectedTab);
    }

    List<ChatMessageData> MessagesOf(ChatTab room) =>
        room == ChatTab.Inbox
            ? ChatManager.Messages(room).FindAll(message => message.PartnerId == SelectedProfile?.PlayFabId)
            : ChatManager.Messages(room);

    void UpdateSign()
    {
        var name = SelectedTab switch
        {
            ChatTab.Global => LanguageManager.Get("chat_room_global"),
            ChatTab.Guild => Label.Escape(ChatManager.GuildName ?? LanguageManager.Get("chat_tab_guild")),
            _ when SelectedProfile is { } partner => Label.Escape(partner.ShownName),
            _ => LanguageManager.Get("chat_room_inbox"),
        };
        if (dmHeader.Node.Active = SelectedTab == ChatTab.Inbox && SelectedProfile is not null)
        {
            dmHeader.RefreshMe(SelectedProfile!.AvatarIndexRaw);
            level.Show(SelectedProfile.XpLevel > 0 ? SelectedProfile.XpLevel.ToString() : "");
        }
        roomLabel.ShowWithin(dmHeader.Node.Active ? 280 : 360, name);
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
