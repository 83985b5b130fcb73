namespace Game.Arena;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("arena: the arena form of the level info screen")]
[StandIn("arena: receivers for ArenaLog, OverallLeaderboard, PVP_ARENA_CHECKUP and the leaderboard in LOGIN_CHECK")]
[StandIn(
    "arena: fetch logs and matches after a fight and refresh open logs; credit coins and gems; revenge; trophy arrow; CheckForArenaRefresh"
)]
static class ArenaPending;
