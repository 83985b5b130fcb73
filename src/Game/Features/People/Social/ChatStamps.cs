using System.Text.Json.Nodes;

namespace Game.Social;

/// <summary>Up to when the player has read each room and each conversation.</summary>
static class ChatStamps
{
    static readonly Batch<string> unsaved = new(static _ => PlayFabManager.SaveChatStamps(Stamps.ToJsonString())) { RidesAlong = true };
    static JsonObject? read;

    static JsonObject Stamps => read ??= UserData.GetDictionaryValuesRaw(UserDataType._ChatStamps);

    [OnRecord(UserDataType._ChatStamps), Reset]
    static void Clear() => read = null;

    static string KeyOf(ChatMessageData message) => message.ChatType == ChatTab.Inbox ? message.PlayfabId : message.ChatType.ToString();

    public static bool IsRead(ChatMessageData message) =>
        Stamps[KeyOf(message)] is { } stamp && Core.TryParseDateTimeUTC(stamp) >= message.TimeStamp;

    /// <summary>This message and all before it have been read.</summary>
    public static void SaveStamp(ChatMessageData message)
    {
        UserData.SaveDictionaryValueLocally(UserDataType._ChatStamps, KeyOf(message), MivvoHelper.FormatDateTime(message.TimeStamp));
        Clear();
        unsaved.Add(KeyOf(message));
    }

    public static void SaveChatCheckTime() => unsaved.Flush();
}
