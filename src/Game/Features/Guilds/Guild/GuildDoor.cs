/*
 * Gives the guild its door in the lobby, leading to the hall or, without a guild, to the search,
 * and gathers what the events and the dojo report.
 */
using Game.Lobby;

namespace Game.Guild;

sealed class GuildDoor() : LobbyDoor(LobbySpot.Guild, ScreenState.Guild, "nav_guild_icon", "menu_club")
{
    public override ScreenState State => UserData.Guild.HasGuild ? ScreenState.Guild : ScreenState.GuildSearch;

    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Guild;

    public override int Count => GuildEvent.All.Sum(static one => one.Count);

    /// <summary>
    /// Events are asked only once MyGuildData is set; the dojo counts without it.
    /// </summary>
    public override bool WantsPlayer =>
        Dojo.WantsPlayer
        || UserData.MyGuildData is { } guild
            && (
                guild.Applications > 0 || GuildEvent.All.Any(static one => one.WantsPlayer || one.Keys.Any(static key => key.WantsPlayer()))
            );
}
