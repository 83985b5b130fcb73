namespace Game.Social;

/// <summary>The messages of a room or a conversation. The list follows new ones, unless the player has scrolled back to read.</summary>
sealed class UI_ChatRoom : Component
{
    const int MostRows = 30;

    /// <summary>Made when they are first needed.</summary>
    readonly List<UI_ChatMessageItem> msgItems = [];
    ScrollView scroll = null!;
    Stack noMsgNode = null!;
    Node loading = null!;

    /// <summary>Null until the room has shown its messages.</summary>
    List<ChatMessageData>? shown;

    internal static UI_ChatRoom Build()
    {
        var room = new UI_ChatRoom { noMsgNode = Kit.Empty("chat_welcome"), loading = Kit.Loading() };
        var list = Kit.Scroll().Holding(room.noMsgNode.At(0, -340).Off(), room.loading.At(0, -340));
        room.scroll = list.Get<ScrollView>()!;
        list.Get<Filling>()!.StaysAtEnd = true;
        return list.Add(room);
    }

    /// <summary>Another conversation follows, from its end on.</summary>
    public void Forget() => shown = null;

    /// <param name="greeting">What an empty room says.</param>
    /// <param name="isSeen">The player looks at it: new messages are heard.</param>
    public void Show(List<ChatMessageData> all, string greeting, bool isSeen)
    {
        loading.Active = !ChatManager.IsLoaded;
        noMsgNode.Node.Active = all.Count == 0 && ChatManager.IsLoaded;
        noMsgNode.Node.Find<Label>(inactiveToo: true)!.Text = greeting;

        List<ChatMessageData> messages = [.. all.TakeLast(MostRows)];
        var left = scroll.Limits.last - scroll.Offset;
        var known = shown is null or [] ? null : shown.Select(static message => message.Id).ToHashSet();
        var news = messages.FindAll(message => known?.Contains(message.Id) == false);
        shown = messages;
        while (msgItems.Count < messages.Count)
        {
            msgItems.Add(UI_ChatMessageItem.Build());
            scroll.Content!.Add(msgItems[^1].Node);
        }
        foreach (var (index, item) in msgItems.Index())
        {
            if (!(item.Node.Active = index < messages.Count))
                continue;
            item.ShowChatMessage(messages[index]);
            if (news.Contains(messages[index]))
                item.HighlightMe();
        }
        Node.GetAbove<Stack>()?.Arrange();
        scroll.Content!.Get<Stack>()!.Arrange();
        if (known is null || news.Count == 0 && left < 1) // the end stays in view when the list becomes shorter
            scroll.Offset = scroll.Limits.last;
        else if (news.Count > 0 && (left < Token.Touch || news[^1].IsMine))
            scroll.ScrollTo(scroll.Limits.last);
        if (isSeen && news.Exists(static message => !message.IsMine))
            SoundManager.TickTiny();
    }
}
