using Game.Lobby;

namespace Game.LiveEvents;

sealed class EventsDoor() : LobbyDoor(LobbySpot.Events, ScreenState.Events, "nav_events_icon", "menu_events")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Events;

    public override bool WantsPlayer =>
        EventClaims.IsEventDailyGiftReady || EventEntry.Listed().Any(static entry => entry is { HasOwnDoor: false, HasBadge: true });
}
