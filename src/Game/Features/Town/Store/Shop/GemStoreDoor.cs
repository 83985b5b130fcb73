using Game.Lobby;

namespace Game.Store;

sealed class GemStoreDoor() : LobbyDoor(LobbySpot.GemStore, ScreenState.Gems, "menu_gemstore_icon", "menu_hub_gemshop")
{
    public override bool WantsPlayer =>
        UserData.IsVipDailyAvailable || Statistics.GamePass.IsReadyToCollect || DiamondFund.IsNotifiable || FirstPurchaseData.IsNotifiable;
}
