using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Claims all that the live events have ready, finds a feast's hidden gifts, and buys the holiday chests.</summary>
    void ClaimEvents()
    {
        if (!IsOpen(Unlock.Events))
            return;
        if (IsFirstVisitToday())
        {
            Send(new EventWelcomeCall());
            Send(new EventDailyGiftCall());
            for (var place = 0; Send(new HolidayGiftCall(place)); place++) { }
        }
        while (Look(NextClaim) is { } claim && Send(claim)) { }
        Send(new EventBountiesMilestoneCall());
        Look(NoteProgress);

        CollectFromEventsCall? NextClaim(Player player) =>
            player
                .Events.Values.SelectMany(player.EventProgress.Prizes)
                .Where(prize => prize.IsReady && prize.Price <= (IsBuying ? player.Wallet[Currency.Gems] : 0))
                .Select(prize => new CollectFromEventsCall($$"""{"{{prize.Event.EventType}}":[{{prize.Index}}]}"""))
                .FirstOrDefault();
    }

    /// <summary>An event is finished when all that it gives without a purchase is claimed; a task list, after its first round.</summary>
    bool NoteProgress(Player player)
    {
        foreach (var record in player.Events.Values)
        {
            var prizes = player.EventProgress.Prizes(record);
            var (done, steps) = record.EventType switch
            {
                EventType.NewCurrencyDailies => (
                    record.Extra<NewCurrencyEventData>().EventBountiesMilestone,
                    player.Tuning.GetCount(TuningStats.Event_Misc_NewCurrency_MilestoneRequirements)
                ),
                EventType.HolidayChests => (record.Collections.Count, HolidayRules.Chests),
                _ => (record.Collections.Count, prizes.Count(prize => !prize.IsLocked)),
            };
            if (steps > 0)
                Diary.NoteEvent($"{record.EventType}", record.EndingWeekId, done, steps);
        }
        return true;
    }
}
