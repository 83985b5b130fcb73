namespace Game.Quests;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("quests: return to the screen after welcome back, a Batch for claims, the daily sale")]
[StandIn("missions: the bounties button turns into their door; announcement; refresh on leaving the summon screen; a Batch for claims")]
[StandIn("bounties: [OnRecord], CheckForBountiesAvailability at start and after a win, badge refresh when a statistic grows")]
static class QuestsPending;
