using Game.Social;

namespace Game;

public static partial class PlayFabManager
{
    static bool sentBuildVersion;

    public static void FetchChatMessageAll() => FetchChatMessage(null, ChatCall.All, null);

    /// <summary>Posts a message, if there is one, and fetches what is new in all rooms.</summary>
    /// <param name="target">A room or a player, as in <see cref="ChatCall"/>.</param>
    /// <param name="id">By which the message will be known when it comes back.</param>
    /// <param name="deleteList">Partners whose conversations the player has deleted.</param>
    public static void FetchChatMessage(string? postMsg, string target, string? id, string[]? deleteList = null)
    {
        Send(
            new ChatCall(
                target,
                new(LastCheck(ChatTab.Global), LastCheck(ChatTab.Guild), LastCheck(ChatTab.Inbox)),
                postMsg is null ? null : MivvoEncrypter.Crypt(postMsg),
                id,
                deleteList,
                UserData.MyGuildData?.GroupId,
                target == ChatCall.ToGuild ? null : $"{LanguageManager.Language}",
                UserData.Friends.MyFriendsData.Friends is { Count: > 0 } friends ? [.. friends.Select(static who => who.PlayFabId!)] : null,
                sentBuildVersion ? null : MivvoHelper.BuildVersionFormatted
            )
        );
        sentBuildVersion = true;

        static string LastCheck(ChatTab room) => MivvoHelper.FormatDateTime(ChatManager.GetLatestMsgTime(room));
    }

    public static void SaveChatStamps(string stampRaw) => Send(new SaveChatStampsCall(stampRaw));

    [Reset]
    static void ForgetBuildVersion() => sentBuildVersion = false;
}
