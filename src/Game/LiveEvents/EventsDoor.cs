/*
 * Describes the lobby's door to the events, which wants the player while the daily gift is ready
 * or a listed event other than GuildBoss and ClubSmash has a badge.
 */
using Game.Lobby;

namespace Game.LiveEvents;

sealed class EventsDoor() : LobbyDoor(LobbySpot.Events, ScreenState.Events, "nav_events_icon", "menu_events")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Events;

    /// <summary>The guild's own door tells of its events.</summary>
    public override bool WantsPlayer =>
        EventClaims.IsEventDailyGiftReady
        || EventEntry.Listed().Any(static entry => entry.Type is not (EventType.GuildBoss or EventType.ClubSmash) && entry.HasBadge);
}
