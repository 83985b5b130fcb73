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
                player.Pay(Take(player, ladder, tier));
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

    /// <summary>Marks a reached tier as claimed, and returns its rewards.</summary>
    static IEnumerable<Reward> Take(Player player, AchievementType ladder, int tier)
    {
        player.Records.Get(AchievementRules.Key)[$"{ladder}"] = tier + 1;
        player.Counters[MivvoStats.AchievementMilestonePoints]++;
        return AchievementRules.GetRewards(player.Tuning, ladder, tier, player.Content.Constant("Achievements_VipCut"));
    }

    /// <summary>For a season that ends in a lower division: what the old one had reached and was not claimed comes by mail.</summary>
    public static void MailArenaRank(Player player)
    {
        List<Reward> rewards = [];
        var tier = player.Records.Get(AchievementRules.Key).GetValueOrDefault($"{AchievementType.ArenaRank}");
        for (; player.QuestProgress.IsReached(AchievementType.ArenaRank, tier); tier++)
            rewards.AddRange(Take(player, AchievementType.ArenaRank, tier));
        Mail.SendUnclaimed(player, "achievements", rewards, "arena_season_mail_msg");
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
