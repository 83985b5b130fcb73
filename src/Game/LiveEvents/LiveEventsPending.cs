namespace Game.LiveEvents;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("live events: [OnRecord] and [Reset] for the records, a Batch for claims, card taps, help faces, FXManager.RegisterTarget")]
[StandIn("holiday gift: the title key and the DailyGrants key HolidayGifts")]
static class LiveEventsPending;
