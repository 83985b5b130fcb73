namespace Game.HardMode;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("hard mode: return and refresh of the map, island look, unlock day after a first win at level 0")]
[StandIn(
    "hard mode: lifted levels and their icon, ShowHardModeBossFX, milestone icons, bosses in faction colours, a [Reset] for its record"
)]
static class HardModePending;
