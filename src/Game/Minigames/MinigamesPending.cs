namespace Game.Minigames;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn(
    "hall of fame: MyHallOfFame, AllTimeRecordsData receiver, hof_ tooltips, avatar ribbons and badges, hide the battle when opened from results"
)]
static class MinigamesPending;
