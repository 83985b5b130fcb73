namespace Game;

public static partial class PlayFabManager
{
    /// <summary>Reports the mails that were claimed or deleted.</summary>
    public static void MailAction(int[] collected, int[] deleted) => Send(new MailCall(OrNull(collected), OrNull(deleted)));

    static int[]? OrNull(int[] ids) => ids.Length > 0 ? ids : null;
}
