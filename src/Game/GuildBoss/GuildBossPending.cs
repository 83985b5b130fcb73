namespace Game.GuildBoss;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("guild boss: SoloBossOneShotLevel receiver, LOAD_BOSS_BATTLE_RESULT, the count of running bosses in the lobby")]
[StandIn("guild boss: solo kill rewards, CachedBossHp, statistics, faction portraits, EVENT_WEEK_OFFSET in IsMechWeek")]
static class GuildBossPending;
