namespace Game.Store;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("store: the promo column of the lobby (first purchase, flash sale, gem fund, event bundles, bingo, sales)")]
[StandIn("store: one-day and flash sale open on lobby entry; the fund checks for an unlock after a chapter boss")]
[StandIn("store: IsIAPAvailable, ATTEMPT_PURCHASE receiver, purchase reports")]
[StandIn("market: [OnRecord] for MarketData, screens for both Market and Shop, MyRelicData")]
static class StorePending;
