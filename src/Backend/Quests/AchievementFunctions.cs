using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

static class AchievementFunctions
{
    [ServerFunction, EarnedReward]
    static Claims ACHIEVEMENTS_ACTION(Player player, AchievementsCall request)
    {
        var (collected, progress) = (player.Records.Get(AchievementRules.Key), player.QuestProgress);
        foreach (var (number, tiers) in request.AttemptDict ?? [])
        {
            var ladder = (AchievementType)number;
            if (ladder == AchievementType.None || !Enum.IsDefined(ladder))
                throw new Refusal("There is no such achievement.");
            for (var tier = collected.GetValueOrDefault($"{ladder}"); tier < tiers; tier++)
            {
                if (!progress.IsReached(ladder, tier))
                    throw new Refusal($"Tier {tier} of {ladder} is not reached yet.");
                player.Pay(AchievementRules.GetRewards(player.Tuning, ladder, tier, player.Content.Constant("Achievements_VipCut")));
                collected[$"{ladder}"] = tier + 1;
                player.Counters[MivvoStats.AchievementMilestonePoints]++;
            }
        }
        for (var i = 0; i < request.Attempts; i++)
        {
            if (!progress.IsMilestoneReached)
                throw new Refusal("This milestone is not reached yet.");
            player.Pay(AchievementRules.GetMilestoneReward(player.Tuning, player.Counters[MivvoStats.AchievementMilestoneProgress]++));
        }
        return player.Claims;
    }

    /// <summary>Older versions sent the ladders by name instead of by number.</summary>
    [OldForm(PlayFabCalls.ACHIEVEMENTS_ACTION)]
    static void NumberLadders(JsonObject parameters)
    {
        if (parameters["attemptDict"] is JsonObject ladders)
            parameters["attemptDict"] = new JsonObject(
                ladders.Select(static ladder =>
                    KeyValuePair.Create(
                        Enum.TryParse<AchievementType>(ladder.Key, out var type) ? $"{(int)type}" : ladder.Key,
                        ladder.Value?.DeepClone()
                    )
                )
            );
    }
}
