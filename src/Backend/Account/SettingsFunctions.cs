using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

static class SettingsFunctions
{
    const int LongestSettings = 20_000;

    public sealed record SettingsRequest(string? SettingsData);

    [ServerFunction]
    [ServerFunction("SETTINGS_SAVE", "reportUser")] // the muted player stands in the settings' own list
    static Claims SETTINGS_SAVE(Player player, SettingsRequest request)
    {
        if (request.SettingsData is not { Length: <= LongestSettings } text || Json.TryParse(text) is not JsonObject settings)
            throw new Refusal("These are no settings.");
        player.Records.Set(UserDataType.SettingsData, settings);
        return player.Claims;
    }

    [ServerFunction("SETTINGS_SAVE", "ping")]
    static Claims Ping(Player player) => player.Claims;

    [ServerFunction("SETTINGS_SAVE", "DeleteAccountConfirmed")]
    static Claims DeleteAccount(Player player)
    {
        player.DeleteAccount();
        return player.Claims;
    }
}
