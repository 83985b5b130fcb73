namespace Game;

public static partial class PlayFabManager
{
    /// <param name="data">The whole settings record as text.</param>
    /// <param name="mutedPlayer">Somebody whom the player does not want to hear any more, if that is the change.</param>
    public static void SaveSettings(string data, string? mutedPlayer = null)
    {
        var values = new Dictionary<string, object?> { ["settingsData"] = data };
        if (!string.IsNullOrEmpty(mutedPlayer))
            (values[NAME], values[ID]) = ("reportUser", mutedPlayer);
        PlayFabController.CallFunction(PlayFabCalls.SETTINGS_SAVE, values);
    }

    public static void SaveAvatar(int index) =>
        PlayFabController.CallFunction(PlayFabCalls.PROFILE_CHANGE_AVATAR, new() { [INDEX] = index });

    /// <summary>The backend has taken the new name: it learns which one it replaced.</summary>
    public static void ChargeUsernameChange(string displayName, string? oldName) =>
        PlayFabController.CallFunction(
            PlayFabCalls.SETTINGS_SAVE,
            new()
            {
                [NAME] = "ChargeUsernameChange",
                [ID] = displayName,
                [ID2] = oldName,
            }
        );

    /// <summary>Pizzas that came back by themselves.</summary>
    public static void CollectTickets() => PlayFabController.CallFunction(PlayFabCalls.COLLECT_ACTION, new() { [NAME] = "collectTickets" });
}
