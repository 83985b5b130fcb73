using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Claims the quests, achievements, bounties and level rewards that its play has earned.</summary>
    void ClaimQuests()
    {
        foreach (
            var (period, quests) in (ReadOnlySpan<(string, string[])>)
                [("daily", Enum.GetNames<QuestDailyType>()), ("weekly", Enum.GetNames<QuestWeeklyType>())]
        )
        foreach (var quest in quests)
            Call(
                "QUESTS_ACTION",
                new()
                {
                    ["name"] = period,
                    ["nameList"] = new JsonArray(quest),
                    ["index"] = QuestRules.Milestones,
                }
            );

        var tiers = Look(player => player.Records.Get(AchievementRules.Key).ToDictionary());
        foreach (var ladder in Enum.GetValues<AchievementType>())
        {
            var tier = tiers.GetValueOrDefault(ladder.ToString());
            while (Call("ACHIEVEMENTS_ACTION", new() { ["attemptDict"] = new JsonObject { [$"{(int)ladder}"] = ++tier } })) { }
        }
        while (Call("ACHIEVEMENTS_ACTION", new() { ["attempts"] = 1 })) { }

        foreach (var page in BountyRules.Pages)
        {
            var open = Look(player =>
                Enumerable
                    .Range(0, BountyRules.GetCount(player.Tuning, page))
                    .Except(player.Records.Get(BountiesRecord.Key).ClaimsOf(page))
                    .ToList()
            );
            foreach (var node in open)
                Call("BOUNTY_COLLECT", new() { ["bountyType"] = (int)page, ["bounties"] = $"[{node}]" });
            Call("BOUNTY_HERO_COLLECT", new() { ["bountyType"] = (int)page });
        }

        foreach (var track in (string[])["dailyMilestone", "xpMilestone"])
            while (Call("COLLECT_ACTION", new() { ["name"] = track, ["attempts"] = 1 })) { }
    }
}
