namespace Game.Guild;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn(
    "guilds: MyGuildData; receivers for GuildBossKills, BossInfo, GuildNewSoloData and the guild calls; GUILD_CHECK tells the guild screen"
)]
[StandIn("guilds: best-results tooltips, help faces, back key in snapshot and search")]
static class GuildPending;
