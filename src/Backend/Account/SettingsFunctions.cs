/*
 * Stores what the client wants kept on its account: settings, chat stamps, seen unlocks and the
 * push token. Settings and stamps arrive as JSON text, and each save replaces the whole record, so
 * the client must send it complete. DeleteAccount clears the player's traces in guilds, chat and
 * boards before the account itself goes.
 */
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

static class SettingsFunctions
{
    /// <summary>
    /// Limits in characters, not bytes. A text of exactly this length is still accepted.
    /// </summary>
    const int LongestSettings = 20_000,
        LongestStamps = 20_000,
        LongestToken = 4096;

    [ServerFunction]
    static Claims SETTINGS_SAVE(Player player, SaveSettingsCall request) => Save(player, request.SettingsData);

    /// <summary>Reporting mutes the player, and the list of muted players is part of the settings.</summary>
    [ServerFunction]
    static Claims ReportUser(Player player, ReportUserCall request) => Save(player, request.SettingsData);

    /// <summary>
    /// Shared by saving and reporting. The length is checked before parsing, so an oversized text
    /// costs no parse, and valid JSON that is not an object, such as [1], is refused too.
    /// </summary>
    static Claims Save(Player player, string text)
    {
        if (text.Length > LongestSettings || Json.TryParse(text) is not JsonObject settings)
            throw new Refusal("These are no settings.");
        player.Records.Set(UserDataType.SettingsData, settings);
        return player.Claims;
    }

    [ServerFunction]
    static Claims SaveChatStamps(Player player, SaveChatStampsCall request)
    {
        // The pattern also fails on null, so a missing message is refused like a long one.
        if (request.Msg is not { Length: <= LongestStamps } text || Json.TryParse(text) is not JsonObject stamps)
            throw new Refusal("These are no chat stamps.");
        player.Records.Set(UserDataType._ChatStamps, stamps);
        return player.Claims;
    }

    /// <summary>Features whose opening the player has seen. One that was seen stays seen.</summary>
    [ServerFunction]
    static Claims SaveUnlocks(Player player, SaveUnlocksCall request)
    {
        // The bits are merged and not replaced: 5 stored and 2 sent give 7, and sending 0 changes
        // nothing.
        player.Counters[MivvoStats.Unlocks] |= request.Value;
        return player.Claims;
    }

    /// <summary>Does nothing: the price was taken together with the name.</summary>
    [ServerFunction]
    static Claims UsernameChanged(Player player, UsernameChangedCall _) => player.Claims;

    /// <summary>Stores the device's token for push notifications.</summary>
    [ServerFunction]
    static Claims RegisterPush(Player player, RegisterPushCall request)
    {
        if (request.Token.Length is 0 or > LongestToken)
            throw new Refusal("This is no device token.");
        player.Records.Hidden("Push")["token"] = request.Token;
        return player.Claims;
    }

    /// <summary>
    /// Changes nothing itself; the answer carries the player's claims.
    /// </summary>
    [ServerFunction]
    static Claims Ping(Player player, PingCall _) => player.Claims;

    [ServerFunction]
    static Claims DeleteAccount(Player player, DeleteAccountCall _)
    {
        // An application and a membership are separate, so both are ended. Dismiss runs only if
        // Advance returns a guild.
        GuildApplications.Withdraw(player.World, player.Id);
        if (Guilds.Advance(player) is { } guild)
            Guilds.Dismiss(player, player.Id, guild);
        ChatLog.Forget(player.World.Me);
        PastBoards.Forget(player.World.Me);
        // Comes last, since the steps above still work with the player's id, world and guild.
        player.DeleteAccount();
        return player.Claims;
    }
}
