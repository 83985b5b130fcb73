namespace Game.Gear;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn(
    "charms: GetCharmPerkLevel, the purple arrow of FightersDoor.BadgePicture, charmperk_ tooltips; the widget hands over its fighter"
)]
[StandIn("hard boosts: notice and redraw on the fighter page, Fighters badge, hardperk_locked tooltip, FXManager.RegisterTarget")]
static class GearPending;
