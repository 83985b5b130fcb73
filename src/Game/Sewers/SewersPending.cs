namespace Game.Sewers;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("sewers: set HeroLift.Forced, announce the faction sewers, milestone headers, the number in sewer_mastery_tooltip")]
[StandIn("tech tree: announcement, LoadNotiList at every login")]
static class SewersPending;
