namespace Game;

public static partial class PlayFabManager
{
    /// <summary>The whole word of announced features.</summary>
    public static void SaveUnlocksStat(int value) =>
        PlayFabController.CallFunction(PlayFabCalls.SETTINGS_SAVE, new() { [NAME] = "SaveUnlocks", [VALUE] = value });
}
