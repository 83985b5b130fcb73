namespace Game.Progression;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("daily calendar: [OnRecord] for DailyGiftData, the reward at start, its badges")]
[StandIn("XP milestones: entry in the settings, avatar badge")]
static class ProgressionPending;
