using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

static class SettingsFunctions
{
    const int LongestSettings = 20_000,
        LongestStamps = 20_000;

    public sealed record SettingsRequest(string SettingsData);

    [ServerFunction]
    [ServerFunction("SETTINGS_SAVE", "reportUser")] // the muted player stands in the settings' own list
    static Claims SETTINGS_SAVE(Player player, SettingsRequest request)
    {
        if (request.SettingsData is not { Length: <= LongestSettings } text || Json.TryParse(text) is not JsonObject settings)
            throw new Refusal("These are no settings.");
        player.Records.Set(UserDataType.SettingsData, settings);
        return player.Claims;
    }

    public sealed record StampsRequest(string Msg);

    [ServerFunction("SETTINGS_SAVE", "SaveChatStamps")]
    static Claims SaveChatStamps(Player player, StampsRequest request)
    {
        if (request.Msg is not { Length: <= LongestStamps } text || Json.TryParse(text) is not JsonObject stamps)
            throw new Refusal("These are no chat stamps.");
        player.Records.Set(UserDataType._ChatStamps, stamps);
        return player.Claims;
    }

    public sealed record UnlocksRequest(int Value);

    /// <summary>Features whose opening the player has seen. One that was seen stays seen.</summary>
    [ServerFunction("SETTINGS_SAVE", "SaveUnlocks")]
    static Claims SaveUnlocks(Player player, UnlocksRequest request)
    {
        player.Counters[MivvoStats.Unlocks] |= request.Value;
        return player.Claims;
    }

    /// <summary>Nothing to do: the price was taken together with the name.</summary>
    [ServerFunction("SETTINGS_SAVE", "ChargeUsernameChange")]
    [ServerFunction("SETTINGS_SAVE", "ping")]
    static Claims Nothing(Player player) => player.Claims;

    [ServerFunction("SETTINGS_SAVE", "DeleteAccountConfirmed")]
    static Claims DeleteAccount(Player player)
    {
        player.DeleteAccount();
        return player.Claims;
    }
}
