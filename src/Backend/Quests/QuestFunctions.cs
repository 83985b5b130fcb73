using static Rules.Enums;

namespace Backend;

static class QuestFunctions
{
    [NewDay(Order = -1)]
    static void Deal(Player player, NewDay day)
    {
        var hasSeenThem =
            player.XpLevel >= BeginnersQuestRules.EndsAt || player.Counters[MivvoStats.BeginnersQuests] >= BeginnersQuestRules.Finished;
        if (hasSeenThem)
            GiftFunctions.PayUnclaimed(player, TakeRest(player, QuestPeriod.Daily));
        Deal(player, QuestPeriod.Daily);
        if (!day.IsNewWeek && player.Records.Has(UserDataType.QuestsWeekly))
            return;
        if (hasSeenThem)
            Mail.SendUnclaimed(player, "weekly_quest", TakeRest(player, QuestPeriod.Weekly), "weekly_quest_mail");
        Deal(player, QuestPeriod.Weekly);
    }

    /// <summary>The rewards of finished quests and reached milestones that were not claimed.</summary>
    static List<Reward> TakeRest(Player player, QuestPeriod period)
    {
        foreach (var (place, _) in period.Quests.Zip(player.Records.Get(period.Key)).Index())
            TryCollect(player, period, place);
        return TakeMilestones(player, period);
    }

    /// <summary>Deals new quests, each with the present value of its counters as its start.</summary>
    static void Deal(Player player, QuestPeriod period)
    {
        player.Counters[period.Completions] = player.Counters[period.Collections] = 0;
        var (entries, progress) = (player.Records.Get(period.Key), player.QuestProgress);
        entries.Clear();
        foreach (var quest in period.Quests)
        {
            var start = progress.CountOf(quest);
            entries.Add(new() { StartedWith = start, Requirement = start + player.Content.QuestRequirement(period.Name, $"{quest}") });
        }
    }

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
    static Claims CollectDaily(Player player, DailyQuestsCall request) =>
        Collect(player, QuestPeriod.Daily, request.NameList, request.Index);

    [ServerFunction, EarnedReward]
    static Claims CollectWeekly(Player player, WeeklyQuestsCall request) =>
        Collect(player, QuestPeriod.Weekly, request.NameList, request.Index);

    /// <param name="milestones">Reached in total.</param>
    static Claims Collect(Player player, QuestPeriod period, string[]? names, int milestones)
    {
        var entries = player.Records.Get(period.Key);
        foreach (var name in names ?? [])
        {
            var place = period.Quests.TakeWhile(quest => $"{quest}" != name).Count();
            if (place >= entries.Count)
                throw new Refusal($"There is no quest '{name}'.");
            // One that was sent twice counts once.
            if (!entries[place].IsCollected && !TryCollect(player, period, place))
                throw new Refusal("This quest is not finished yet.");
        }
        player.Pay(TakeMilestones(player, period, milestones));
        return player.Claims;
    }

    /// <summary>Credits the points of a quest that is finished and not collected yet.</summary>
    static bool TryCollect(Player player, QuestPeriod period, int place)
    {
        var (entry, quest) = (player.Records.Get(period.Key)[place], period.Quests[place]);
        if (entry.IsCollected || player.QuestProgress.CountOf(quest) < entry.Requirement)
            return false;
        player.Counters[MivvoStats.DailyPoints] += QuestRules.PointsOf(quest);
        return entry.IsCollected = true;
    }

    /// <summary>Marks the reached milestones up to this one as claimed, and returns their rewards.</summary>
    static List<Reward> TakeMilestones(Player player, QuestPeriod period, int last = QuestPeriod.Milestones)
    {
        var claimed = player.Counters[period.Collections];
        var reached = Math.Min(last, Math.Min(period.PointsOf(player.Records.Get(period.Key)) / period.Step, QuestPeriod.Milestones));
        player.Counters[period.Collections] = Math.Max(claimed, reached);
        return [.. Enumerable.Range(0, Math.Max(0, reached)).Skip(claimed).Select(milestone => period.GetReward(player.Tuning, milestone))];
    }

    /// <summary>The account has outgrown the beginner's quests: what was ready comes by mail.</summary>
    public static void EndBeginners(Player player)
    {
        var (counter, rest) = BeginnersQuestRules.CollectRest(
            player.Tuning,
            player.Counters[MivvoStats.BeginnersQuests],
            player.QuestProgress.CountOfBeginner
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
        var tiers = BeginnersQuestRules.Ready(player.Tuning, counter, request.Index, player.QuestProgress.CountOfBeginner(request.Index));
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
