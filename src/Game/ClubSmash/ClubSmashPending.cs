namespace Game.ClubSmash;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn(
    "club smash: MyClubSmashLocal, wins and defeats, best points, scenes, results lines, tooltips, the boss in the faction of the day"
)]
[StandIn("club smash: SmashBack and the two bosses dash in their basic attack (IsBasicCharge)")]
static class ClubSmashPending;
