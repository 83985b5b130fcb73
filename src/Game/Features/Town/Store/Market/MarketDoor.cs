/*
 * Opens the market from the lobby, and wants the player while a free offer is uncollected.
 */
using Game.Lobby;

namespace Game.Store;

sealed class MarketDoor() : LobbyDoor(LobbySpot.Market, ScreenState.Market, "menu_market_icon", "menu_hub_market")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Market;

    public override bool WantsPlayer => UserData.Market.IsFreeItemReady;
}
