namespace Game;

public static partial class PlayFabManager
{
    /// <summary>The whole word of announced features.</summary>
    public static void SaveUnlocksStat(int value) => Send(new SaveUnlocksCall(value));
}
