namespace Game.Fantasy;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("fantasy: team requirements, auto team and prompt, lifted levels, scenes, banner, results, announcement")]
[StandIn("fantasy: boss text of locked avatars, tooltips and box odds, tickets in the bag by IsActive")]
static class FantasyPending;
