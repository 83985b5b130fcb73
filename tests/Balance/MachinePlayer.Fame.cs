using Backend;
using Rules;

namespace Balance;

// The hall of fame.
sealed partial class MachinePlayer
{
    void VisitHallOfFame()
    {
        Call("COLLECT_ACTION", Calls.Write(new FameWelcomeCall()));
        while (
            Look(static player => FameRules.Achievements.Where(BestRanks.Of(player).IsAchievementReady).ToList()) is { Count: > 0 } ready
            && Call("ACHIEVEMENTS_ACTION", Calls.Write(new FameAchievementsCall(ready)))
        ) { }
    }
}
