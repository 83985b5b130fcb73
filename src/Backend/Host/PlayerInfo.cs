using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend.Host;

/// <summary>What a client may read of players without calling a server function.</summary>
static class PlayerInfo
{
    public static JsonObject Of(Player player, List<string> keys, Content content) =>
        new()
        {
            ["userData"] = player.Records.Texts(keys.Where(IsReadable)),
            ["statistics"] = player.Statistics.ToJson(),
            ["titleData"] = content.TitleData([]),
            ["inventory"] = player.Heroes.ToJson(),
            ["currencies"] = player.Wallet.ToJson(),
        };

    public static JsonObject Records(Player player, JsonObject data)
    {
        if (data.TextOf("playerId") is { } id && id != player.Id)
            throw new RequestException(ErrorCode.NotAuthorised, "Other players' records are private.");
        return new() { ["data"] = player.Records.Texts(data.TextsOf("keys").Where(IsReadable)) };
    }

    public static JsonObject Find(Player player, JsonObject data) =>
        player.World.FindByName(data.TextOf("displayName")) is { } found
            ? new() { ["playerId"] = found.Id, ["displayName"] = found.Name }
            : throw new RequestException(ErrorCode.AccountNotFound, "Nobody has this name.");

    static bool IsReadable(string key) =>
        Enum.TryParse<UserDataType>(key, out var kind) && kind.ToString() == key && !global::Backend.Records.IsInternal(kind);
}
