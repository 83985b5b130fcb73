using Game.Lobby;

namespace Game.Arena;

sealed class ArenaDoor() : LobbyDoor(LobbySpot.Arena, ScreenState.Arena, "nav_arena_icon", "menu_fight_arena")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Arena;

    public override bool WantsPlayer => UserData.PvP.IsReadyToCollect || ArenaMilestones.IsNotifiable;
}
