namespace Backend;

static class GuildFunctions
{
    /// <summary>A text instead of a guild's object tells the client that the player has none.</summary>
    [ServerFunction]
    static Claims GUILD_CHECK(Player player, GuildCheckCall _)
    {
        player.Claims["GuildData"] = "none";
        return player.Claims;
    }
}
