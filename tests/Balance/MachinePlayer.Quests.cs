/*
 * Claims what the day's play has earned: daily and weekly quests, recruit missions, achievements
 * and bounties. Most claims are simply tried, and a refusal is ignored or ends a loop. Missions
 * and bounties first read the player's record to leave out what is not ready or already claimed.
 */
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>In the day's last session it claims the quests, missions, achievements and bounties that its play has earned.</summary>
    void ClaimQuests()
    {
        // On day 0 this lets every session through; later days only claim from 20:00 on.
        if (clock.UtcNow.Hour < 20 && Days > 0)
            return;
        foreach (var quest in QuestPeriod.Daily.Quests)
            Send(new DailyQuestsCall([$"{quest}"], QuestPeriod.Milestones));
        foreach (var quest in QuestPeriod.Weekly.Quests)
            Send(new WeeklyQuestsCall([$"{quest}"], QuestPeriod.Milestones));
        ClaimMissions();

        var tiers = Look(player => player.Records.Get(AchievementRules.Key).ToDictionary());
        foreach (var ladder in Enum.GetValues<AchievementType>())
        {
            var tier = tiers.GetValueOrDefault(ladder.ToString());
            // The tier is raised before it is sent: with 2 stored, it asks for 3, then 4, until
            // the backend refuses.
            while (Send(new AchievementsCall(new() { [(int)ladder] = ++tier }))) { }
        }
        while (Send(new AchievementsCall(Attempts: 1))) { }

        foreach (var page in BountyRules.Pages)
        {
            var open = Look(player =>
                Enumerable
                    .Range(0, BountyRules.GetCount(player.Tuning, page))
                    .Except(player.Records.Get(BountiesRecord.Key).ClaimsOf(page))
                    .ToList()
            );
            foreach (var node in open)
                Send(new CollectBountiesCall(page, $"[{node}]"));
            Send(new BountyFinalCall(page));
        }
    }

    void ClaimMissions()
    {
        Send(new CreateMissionsCall());
        // This record is read once. Each mission granted is therefore also marked in it by
        // Collect, before the milestone checks and the diary's count below use it.
        var (tuning, missions) = Look(player => (player.Tuning, player.Records.Get(MissionsRecord.Key)));
        foreach (var page in RecruitMissionRules.Pages)
            for (var step = 0; step <= RecruitMissionRules.Steps; step++)
                if (missions.IsReady(tuning, page, step) && Send(new CollectMissionsCall(new() { [page] = [step] })))
                    missions.Collect(page, step);
        for (var milestone = 0; milestone < RecruitMissionRules.Milestones; milestone++)
            if (missions.IsMilestoneReady(milestone, tiers: 0))
                Send(new MissionMilestonesCall([milestone]));
        Diary.NoteEvent(
            "recruit missions",
            missions.LastWeek(),
            missions.GetTotalMissionsCurrent(),
            RecruitMissionRules.Pages.Count * RecruitMissionRules.Steps
        );
    }
}
