using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

static class QuestFunctions
{
    /// <summary>A quest remembers the counters at its start; collected ones keep their place with a flag.</summary>
    [NewDay]
    static void Deal(Player player, NewDay day)
    {
        player.Records.Set(
            UserDataType.QuestsDaily,
            new JsonArray([.. QuestRules.Daily.Select(quest => Issue(player, QuestRules.CountersOf(quest), quest.ToString(), "Daily"))])
        );
        player.Counters[MivvoStats.QuestsDailyCompletions] = 0;
        player.Counters[MivvoStats.QuestsDailyCollections] = 0;
        if (!day.IsNewWeek && player.Records.Has(UserDataType.QuestsWeekly))
            return;
        player.Records.Set(
            UserDataType.QuestsWeekly,
            new JsonArray([.. QuestRules.Weekly.Select(quest => Issue(player, QuestRules.CountersOf(quest), quest.ToString(), "Weekly"))])
        );
        player.Counters[MivvoStats.QuestsWeeklyCompletions] = 0;
        player.Counters[MivvoStats.QuestsWeeklyCollections] = 0;
    }

    static JsonNode Issue(Player player, MivvoStats[] counters, string quest, string period)
    {
        var start = Sum(player, counters);
        return new JsonObject
        {
            ["StartedWith"] = start,
            ["Requirement"] = start + player.Content.QuestRequirement(period, quest),
            ["IsCollected"] = false,
        };
    }

    static int Sum(Player player, MivvoStats[] counters) => counters.Sum(counter => player.Counters[counter]);

    /// <summary>Completes a quest that an event fulfils at once.</summary>
    public static void Complete(Player player, QuestDailyType quest) => player.Counters[MivvoStats.QuestsDailyCompletions] |= (int)quest;

    [ServerFunction]
    static Claims FoughtCampaign(Player player, FoughtCampaignCall _)
    {
        Complete(player, QuestDailyType.BattleCampaign);
        return player.Claims;
    }

    [ServerFunction]
    static Claims FoughtSewer(Player player, FoughtSewerCall _)
    {
        Complete(player, QuestDailyType.BattleSewer);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectDaily(Player player, DailyQuestsCall request)
    {
        var quests = player.Records.Array(UserDataType.QuestsDaily);
        foreach (var name in request.NameList ?? [])
        {
            var quest = Parse<QuestDailyType>(name);
            var counters = QuestRules.CountersOf(quest);
            var count =
                counters.Length > 0 ? Sum(player, counters)
                : (player.Counters[MivvoStats.QuestsDailyCompletions] & (int)quest) != 0 ? 1
                : 0;
            Collect(player, quests, Array.IndexOf(QuestRules.Daily, quest), count, QuestRules.PointsOf(quest));
        }
        var points = QuestRules.Daily.Where((_, place) => IsCollected(quests, place)).Sum(QuestRules.PointsOf);
        PayMilestones(
            player,
            MivvoStats.QuestsDailyCollections,
            Math.Min(request.Index, points / QuestRules.DailyStep),
            QuestRules.DailyReward
        );
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectWeekly(Player player, WeeklyQuestsCall request)
    {
        var quests = player.Records.Array(UserDataType.QuestsWeekly);
        foreach (var name in request.NameList ?? [])
        {
            var quest = Parse<QuestWeeklyType>(name);
            Collect(
                player,
                quests,
                Array.IndexOf(QuestRules.Weekly, quest),
                Sum(player, QuestRules.CountersOf(quest)),
                QuestRules.PointsOf(quest)
            );
        }
        var points = QuestRules.Weekly.Where((_, place) => IsCollected(quests, place)).Sum(QuestRules.PointsOf);
        PayMilestones(
            player,
            MivvoStats.QuestsWeeklyCollections,
            Math.Min(request.Index, points / QuestRules.WeeklyStep),
            QuestRules.WeeklyReward
        );
        return player.Claims;
    }

    static TQuest Parse<TQuest>(string name)
        where TQuest : struct, Enum =>
        Enum.IsDefined(typeof(TQuest), name) && Enum.Parse<TQuest>(name) is var quest && Convert.ToInt32(quest) != 0
            ? quest
            : throw new Refusal($"There is no quest '{name}'.");

    static bool IsCollected(JsonArray quests, int place) => place < quests.Count && quests[place]!["IsCollected"]!.GetValue<bool>();

    static void Collect(Player player, JsonArray quests, int place, int count, int points)
    {
        var quest = quests[place]!.AsObject();
        if (IsCollected(quests, place))
            return; // sent twice: paid once
        if (count < quest.Int("Requirement"))
            throw new Refusal("This quest is not finished yet.");
        quest["IsCollected"] = true;
        player.Counters[MivvoStats.DailyPoints] += points;
    }

    static void PayMilestones(Player player, MivvoStats collections, int reached, Func<TuningDB, int, Reward> rewardOf)
    {
        for (; player.Counters[collections] < Math.Min(reached, QuestRules.Milestones); player.Counters[collections]++)
            player.Pay(rewardOf(player.Tuning, player.Counters[collections]));
    }

    static int ReachedByBeginner(Player player, int line) =>
        line switch
        {
            BeginnersQuestRules.Campaign => player.Statistics[StatisticsType.Progress_Campaign],
            BeginnersQuestRules.Recruit => player.Counters[MivvoStats.Count_Recruit] - BeginnersQuestRules.RecruitsBefore,
            _ => player.Heroes.HighestLevel,
        };

    /// <summary>The account has outgrown the beginner's quests: what was ready comes by mail.</summary>
    public static void EndBeginners(Player player)
    {
        var (counter, rest) = BeginnersQuestRules.CollectRest(
            player.Tuning,
            player.Counters[MivvoStats.BeginnersQuests],
            line => ReachedByBeginner(player, line)
        );
        player.Counters[MivvoStats.BeginnersQuests] = counter;
        Mail.SendUnclaimed(player, "menu_quests", rest, "beginners_mail");
    }

    [ServerFunction, EarnedReward]
    static Claims CollectBeginners(Player player, BeginnersQuestsCall request)
    {
        if (request.Index is < 0 or >= BeginnersQuestRules.Lines)
            throw new Refusal("There is no such line of quests.");
        var counter = player.Counters[MivvoStats.BeginnersQuests];
        if (counter >= BeginnersQuestRules.Finished)
            throw new Refusal("These quests are over.");
        var tiers = BeginnersQuestRules.Ready(player.Tuning, counter, request.Index, ReachedByBeginner(player, request.Index));
        player.Pay(BeginnersQuestRules.Reward(player.Tuning, request.Index, tiers));
        player.Counters[MivvoStats.BeginnersQuests] = counter + tiers * BeginnersQuestRules.Digit(request.Index);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectBeginnersFinal(Player player, BeginnersFinalCall _)
    {
        if (player.Counters[MivvoStats.BeginnersQuests] != BeginnersQuestRules.FinalQuestInteger(player.Tuning))
            throw new Refusal("The final prize is not reached.");
        player.Pay(BeginnersQuestRules.FinalReward(player.Tuning));
        player.Counters[MivvoStats.BeginnersQuests] = BeginnersQuestRules.Finished;
        return player.Claims;
    }
}
