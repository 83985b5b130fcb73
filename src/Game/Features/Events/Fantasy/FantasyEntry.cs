/*
 * Puts the Fantasy event on the list of events, with its text, notice, end time and goal read from
 * the player's record on each access.
 */
using Game.LiveEvents;

namespace Game.Fantasy;

[EventCard(EventType.FantasyEvent)]
sealed class FantasyEntry() : EventEntry(FantasyLooks.Title)
{
    static UserData.FantasyData Book => UserData.MyFantasyData;

    public override string Info =>
        Book.IsActive ? "fantasyevent_info"
        : Book.IsResultsReady ? "techno_finale_waits"
        : "event_ended";

    public override bool IsListed => Book.IsStoreOpen;
    public override bool IsNotifiable => Book.IsAnyNotiOn;
    public override DateTime? EndsAt => Book.IsActive ? Book.Rules.End : null;

    /// <summary>
    /// The target counts all levels, not those of the tier: in tier 1 it is twice LevelsPerTier.
    /// The last tier has no goal.
    /// </summary>
    public override EventGoal? Goal =>
        Book.IsActive && Book.Tier < FantasyRules.FANTASY_TIERS - 1
            ? new(Book.Level, Book.Rules.LevelsPerTier * (Book.Tier + 1), Book.Rules.GetStageCompletionRewards()[0])
            : null;

    public override PopupHelper? Open()
    {
        Screens.Find<UI_EventsPopup>()?.LeaveTo(ScreenState.Fantasy);
        return null;
    }
}
