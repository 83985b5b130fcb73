/*
 * Answers that the player has no guild, whatever the state.
 */
namespace Game;

public static partial class UserData
{
    [StandIn("Guild record")]
    public static class Guild
    {
        public static bool HasGuild => false;
    }
}
