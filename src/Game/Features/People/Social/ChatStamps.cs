namespace Game.Social;

/// <summary>Up to when the player has read each room and each conversation.</summary>
static class ChatStamps
{
    static readonly Batch<string> unsaved = new(static _ => PlayFabManager.SaveChatStamps(ChatRules.Stamps.Write(Stamps).ToJsonString()))
    {
        RidesAlong = true,
    };
    static Dictionary<string, DateTime?>? read;

    static Dictionary<string, DateTime?> Stamps => read ??= UserData.Read(ChatRules.Stamps);

    [OnRecord(UserDataType._ChatStamps), Reset]
    static void Clear() => read = null;

    static string KeyOf(ChatMessageData message) => message.ChatType == ChatTab.Inbox ? message.PlayfabId : message.ChatType.ToString();

    public static bool IsRead(ChatMessageData message) => Stamps.GetValueOrDefault(KeyOf(message)) >= message.TimeStamp;

    /// <summary>This message and all before it have been read.</summary>
    public static void SaveStamp(ChatMessageData message)
    {
        UserData.Change(ChatRules.Stamps, stamps => stamps[KeyOf(message)] = message.TimeStamp);
        Clear();
        unsaved.Add(KeyOf(message));
    }

    public static void SaveChatCheckTime() => unsaved.Flush();
}
