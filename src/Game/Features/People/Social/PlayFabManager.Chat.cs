namespace Game;

public static partial class PlayFabManager
{
    public static void FetchChatMessage(ChatCall call) => Send(call);

    public static void SaveChatStamps(string stampRaw) => Send(new SaveChatStampsCall(stampRaw));
}
