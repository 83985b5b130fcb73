/*
 * Lobby door without a screen state of its own: entering it opens the shop at the mutagens.
 */
using Game.Lobby;
using Game.Store;

namespace Game.HardBoost;

sealed class MutagensDoor() : LobbyDoor(LobbySpot.Mutagens, ScreenState.None, "mutagens_icon", "shop_mutagens_title")
{
    /// <summary>A shop has nothing to claim.</summary>
    public override bool WantsPlayer => false;

    public override void Enter() => Shops.Open(Currency.Mutagens);
}
