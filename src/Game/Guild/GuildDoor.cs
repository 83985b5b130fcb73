/*
 * Describes the lobby's way to the guild, shut until the Guild unlock is reached.
 */
using Game.Lobby;

namespace Game.Guild;

sealed class GuildDoor() : LobbyDoor(LobbySpot.Guild, ScreenState.Guild, "nav_guild_icon", "menu_club")
{
    /// <summary>
    /// Worked out on each read, so joining or leaving a guild changes where the door leads.
    /// </summary>
    public override ScreenState State => UserData.Guild.HasGuild ? ScreenState.Guild : ScreenState.GuildSearch;

    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Guild;

    [StandIn("Badge of the Guild door")]
    public override bool WantsPlayer => false;
}
