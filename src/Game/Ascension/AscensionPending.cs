namespace Game.Ascension;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("ascension: card taps, Fighters badge and ReadyToAscendNoti, a reader for the auto-promote setting")]
[StandIn("ascension: the ASCEND_HEROES receiver sends the next batch; HasGm is asked again after the first Grand Master")]
[StandIn("catalogue: dragon slots show a lock")]
[StandIn("temple: the candle tap of a stall opens the candle shop; FXManager.RegisterTarget")]
static class AscensionPending;
