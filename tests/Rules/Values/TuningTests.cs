using static Rules.Enums;

namespace Rules.Tests.Values;

public class TuningTests
{
    const TuningStats Row = TuningStats.Arena_Rewards_Gems;

    [Theory]
    [InlineData("3/5/9", 1, false, 5)]
    [InlineData("3/5/9", 5, true, 9)]
    [InlineData("3/5/9", 5, false, 0)]
    [InlineData("3/5/9", -1, true, 9)]
    [InlineData("3/5/9", -4, true, 0)]
    [InlineData("3/5/9", -1, false, 0)]
    [InlineData("3/x/9", 1, false, -1)]
    [InlineData("", 0, false, -1)]
    public void A_value_is_read_by_its_place(string values, int place, bool orMax, int expected) =>
        Assert.Equal(expected, Sample.Tuning((Row, values)).GetValue(Row, place, orMax));

    [Theory]
    [InlineData("3/5/9", 1, 5)]
    [InlineData("3/5/9", 4, 17)]
    [InlineData("7", 3, 28)]
    [InlineData("3/5/9", -1, 0)]
    public void A_row_goes_on_past_its_end_by_its_last_step(string values, int place, int expected) =>
        Assert.Equal(expected, Sample.Tuning((Row, values)).GetValueWithAutoCap(Row, place));

    [Fact]
    public void A_table_with_a_row_too_few_or_out_of_place_does_not_load()
    {
        var text = Sample.TuningText();
        var start = text.IndexOf("\"Achievements_ArenaRank_Rewards", StringComparison.Ordinal);
        var end = text.IndexOf("\"Achievements_ArenaWins_Req", StringComparison.Ordinal);
        var rows = Enum.GetValues<Enums.TuningStats>().Length - 1;
        Assert.Equal(
            $"The tuning table has {rows - 1} rows instead of {rows}.",
            Assert.Throws<TableException>(() => TuningDB.Parse(text.Remove(start, end - start))).Message
        );

        var misspelt = text.Replace("\"Arena_Rewards_Gems,", "\"Arena_Reward_Gems,");
        Assert.Equal(
            "The tuning table has 'Arena_Reward_Gems' in the place of Arena_Rewards_Gems.",
            Assert.Throws<TableException>(() => TuningDB.Parse(misspelt, checkNames: true)).Message
        );
        Assert.True(TuningDB.Parse(misspelt).IsLoaded); // players' clients go by position
    }

    [Theory]
    [InlineData(1, 100)]
    [InlineData(3, 300)]
    [InlineData(5, 300)] // 300 × 1.1² = 363, down to the hundred
    [InlineData(40, 4000)]
    [InlineData(150, 4000)]
    public void Account_levels_cost_more_and_more_up_to_a_cap(int level, int xp) =>
        Assert.Equal(
            xp,
            Sample
                .Tuning(
                    (TuningStats.Xp_LevelUp_Base, "100/200/300"),
                    (TuningStats.Xp_LevelUp_Curve, "1100"),
                    (TuningStats.Xp_LevelUp_Cap, "4000")
                )
                .GetXpRequired(level)
        );

    [Fact]
    public void Event_tasks_repeat_with_their_last_value_added()
    {
        var tuning = Sample.Tuning((TuningStats.Event_Orbs_Requirements, "5/10/20/40"));
        Assert.Equal(60, tuning.GetEventTaskRequirement(EventType.MonthlyOrbs, 2, 1));
        Assert.Equal(7, tuning.GetEventTaskRequirement(EventType.BiWeeklyCard, 7, 3));
        Assert.Equal(0, tuning.GetEventTaskRequirement(EventType.Slots, 0, 1));
    }

    [Fact]
    public void Events_pay_by_step()
    {
        var tuning = Sample.Tuning(
            (TuningStats.Sale_CapsuleWeek_Rewards, "1/20/2"),
            (TuningStats.Event_Misc_Milestone_Rewards, "10/20/30/1/2"),
            (TuningStats.Sale_LoginCard_Days, "7/14"),
            (TuningStats.Sale_LoginCard_HalfwayPrizes, "1/2/3/4/5/6"),
            (TuningStats.Event_Orbs_Ascension_RewardsPremium, "1/2/3/4/5/6/7/8/9/10"),
            (TuningStats.Sale_ValuePackage_Orbs, "3/4")
        );
        Assert.Equal(
            [new(Currency.SummonScrolls, 3), new(Currency.Gems, 60), new(Currency.SummonScrolls, 6)],
            tuning.GetEventRewards(EventType.CapsuleWeek, 6)!
        );
        Assert.Equal([new(Currency.Relics, 2)], tuning.GetEventRewards(EventType.MonthlyMiscAll, 9)!); // a misc event starts again after five
        Assert.Equal(
            [new(Currency.PokerChips, 4), new(Currency.ShardsHeroPurple, 5), new(Currency.SummonScrolls, 6)],
            tuning.GetEventRewards(EventType.BiWeeklyCard, 8)!
        );
        Assert.Equal(
            [new(Currency.SummonScrolls, 3), new(Currency.Orbs, 4)],
            tuning.GetEventRewards(EventType.AscensionCard, 1, isPremium: true)!
        );
        Assert.Contains(new Reward(Currency.Orbs, 4), tuning.GetEventRewards(EventType.ValuePackageOrbs, 1)!);
        Assert.Null(tuning.GetEventRewards(EventType.Battleship, 0));
    }
}
