namespace Game.Gear;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("weapons: three slots on the fighter page, their notice and announcement at level 20, swapping")]
[StandIn(
    "weapons: formation record with desert slots, unequip all, its reset and [OnRecord]; save changes from gear, team screen and fight"
)]
[StandIn("weapons: current and next weapon on the upgrade page of a stall")]
[StandIn("automatic gear: both sides, and a reader for the Smart gear setting")]
[StandIn(
    "charms: slot and purple notice on the fighter page, GetCharmPerkLevel, Fighters badge, charmperk_ tooltips; the widget hands over its fighter"
)]
[StandIn("hard boosts: notice and redraw on the fighter page, Fighters badge, hardperk_locked tooltip, FXManager.RegisterTarget")]
static class GearPending;
