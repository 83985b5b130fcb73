namespace Game.Techno;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("techno arena: MyTechnoArena, receivers for the six TECHNO_ answer keys, SaveBattleResult, trophy labels")]
[StandIn("techno arena: a team of the run that is never saved or sent, faction filters, health bars, auto-fight prompt, lifted levels")]
static class TechnoPending;
