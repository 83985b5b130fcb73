/*
 * Claims ready achievements on the day's first visit, listing them anew after each accepted claim
 * until none is left or one is refused.
 */
using Backend;
using Rules;

namespace Balance;

// The hall of fame.
sealed partial class MachinePlayer
{
    void VisitHallOfFame()
    {
        if (!IsOpen(Unlock.HallOfFame) || !IsFirstVisitToday())
            return;
        Send(new FameWelcomeCall());
        while (
            Look(static player => FameRules.Achievements.Where(BestRanks.Of(player).IsAchievementReady).ToList()) is { Count: > 0 } ready
            && Send(new FameAchievementsCall(ready))
        ) { }
    }
}
