using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>The slot machine of every fourth week.</summary>
static class SlotsFunctions
{
    /// <summary>Draws the result by the odds that the player is shown, then boards until one has it.</summary>
    [Roller(MivvoRolls.SlotsSpins, stock: 150)]
    static void Roll(Player player, List<int> queue)
    {
        var search = new Random(AnyBoard(player.Random)); // a generator of its own, so that the number of tries does not change the player's other draws
        var result = search.Pick(SlotsRules.Odds);
        int roll;
        do roll = AnyBoard(search);
        while (new SlotsBoard(roll).Result != result);
        queue.Add(roll);
    }

    static int AnyBoard(Random random)
    {
        var tiles = 0;
        for (var i = 0; i < 9; i++)
            tiles = tiles * 10 + random.Next(SlotsRules.Factions);
        return tiles;
    }

    [ScoreCurve(StatisticsType.EventSlots)]
    static int Score(Resident who) =>
        SlotsRules.IsOn(who.Week) && who.HasUnlocked(XpUnlockType.Events) ? (int)(1400 * who.WeeklyEffort("slots")) : 0;

    [NewDay]
    static void BeginWeek(Player player, NewDay day)
    {
        var slots = player.Records.Get(SlotsData.Key);
        if (slots.WeekId == player.Week)
            return;
        Mail.SendUnclaimed(player, "slots", slots.ClaimRest(player.Tuning));
        if (slots.Points > 0)
            Ranked(player, slots); // the letter's sets have brought points
        var lastWeek = GameCalendar.WeekOfDay(player.Counters[MivvoStats.LastUpdate]);
        if (lastWeek < player.Week && player.Statistics.InWeek(StatisticsType.EventSlots, lastWeek) is > 0 and var points)
            BestRanks.RecordWeek(player, HofEvents.Slots, lastWeek, points);
        if (SlotsRules.IsOn(player.Week))
            slots.BeginWeek(player.Week);
    }

    [ServerFunction]
    static Claims Spin(Player player, SlotsSpinsCall request)
    {
        var slots = Running(player);
        if (request.Attempts < 1)
            throw new Refusal("A spin takes a ticket.");
        player.Charge(Currency.SlotsTickets, request.Attempts);
        foreach (var roll in player.Rolls.Take(MivvoRolls.SlotsSpins, request.Attempts))
        {
            if (slots.IsAllSetsCompleted())
                throw new Refusal("The completed sets must be claimed first.");
            player.Grant(Currency.Gems, slots.Spin(player.Tuning, roll).Gems);
        }
        return Ranked(player, slots);
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimMilestones(Player player, SlotsMilestonesCall request)
    {
        var slots = Running(player);
        for (var i = 0; i < request.Attempts; i++)
            player.Pay(
                slots.IsMilestoneReady(player.Tuning)
                    ? slots.ClaimMilestone(player.Tuning)
                    : throw new Refusal("This reward is not reached.")
            );
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimSets(Player player, SlotsSetsCall request)
    {
        var slots = Running(player);
        player.Pay(slots.ClaimSets(player.Tuning));
        return Ranked(player, slots);
    }

    [ServerFunction, FreeGift]
    static Claims ClaimDaily(Player player, SlotsDailyCall request)
    {
        var (slots, day) = (Running(player), player.Day);
        if (slots.IsDailyRewardReady(day))
            player.Pay(slots.ClaimDaily(player.Tuning, day));
        return player.Claims;
    }

    static SlotsData Running(Player player) =>
        player.Records.Get(SlotsData.Key) is var slots && SlotsRules.IsOn(slots.WeekId) && slots.WeekId == player.Week
            ? slots
            : throw new Refusal("The slots are not running.");

    static Claims Ranked(Player player, SlotsData slots)
    {
        player.Statistics[StatisticsType.EventSlots] = StatisticsRules.FormatWeekly(slots.WeekId, slots.Points);
        player.Counters.Raise(MivvoStats.Best_SlotsPoints, slots.Points);
        return player.Claims;
    }
}
