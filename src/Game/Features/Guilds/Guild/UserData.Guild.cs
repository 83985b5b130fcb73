using Game.Guild;

namespace Game;

public static partial class UserData
{
    /// <summary>Null without a guild. Each answer that carries the guild replaces it, so keep no reference: listen to <see cref="Guilds.Changed"/>.</summary>
    public static GuildData? MyGuildData { get; internal set; }

    public static class Guild
    {
        public static bool HasGuild => MyGuildData is not null;

        [Reset]
        static void Clear() => MyGuildData = null;
    }
}
