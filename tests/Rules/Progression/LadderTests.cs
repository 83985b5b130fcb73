/*
 * Checks the rules of the game's ladders, such as campaign, sewers and hard mode: where a level
 * stands, what it pays and when it opens. The rules are static and get their tables as arguments,
 * so the tests share one synthetic campaign and one tuning table with round numbers, and only the
 * VIP test builds its own. Levels and rows count from zero, so 9 is the tenth level and 14 the
 * first boss.
 */
using System.Text.Json;
using static Rules.Enums;

namespace Rules.Tests.Progression;

public class LadderTests
{
    /// <summary>Twenty chapters of fifteen levels.</summary>
    static readonly LevelTable levels = LevelTable.Parse(
        JsonSerializer.Serialize(
            Enumerable
                .Range(0, 300)
                .Select(i => $",,,{(i % 15 == 14 ? "boss" : "")}" + string.Concat(Enumerable.Repeat(",1", 23)))
                .Prepend("")
                .Prepend("")
        )
    );

    /// <summary>
    /// Each row is a list read by position, so a value must keep its place. In Sewer_Unlocks, for
    /// instance, 20 is the number of floors between two waits, and 300 and 700 are the first rows
    /// of the blue and the purple sewer.
    /// </summary>
    static readonly TuningDB tuning = Sample.Tuning(
        (TuningStats.Level_Xp_Reward_Campaign, "10/20/30"),
        (TuningStats.Battle_RewardGold, "1/2/4"),
        (TuningStats.Sewer_Unlocks, "100/200/20/300/700"),
        (TuningStats.Level_Xp_Reward_Sewer, "7"),
        (TuningStats.Battle_RewardOoze, "10/1000"),
        (TuningStats.Tuning_Ooze_Unit, "1000/100"),
        (TuningStats.Sewer_Unlocks_Increments, "60"),
        (TuningStats.HardMode_BattleRewards, "1/2/3/4/5"),
        (TuningStats.HardMode_Tuning, "0/0/0/0/0/0/3/0"),
        (TuningStats.HardBoost_BossOrder, string.Join('/', Enumerable.Range(0, 64)))
    );

    [Fact]
    public void No_vip_level_takes_places_from_the_hero_bag()
    {
        var vip = Sample.Tuning((TuningStats.VIP_StatModifier, "2"), (TuningStats.VIP_StatModifierUnlocks, "3"));
        // Each level above 3 adds 2 places. Levels below that would come out negative, -6 at level
        // 0, and must stop at 0.
        Assert.Equal([0, 0, 0, 0, 2, 4], Enumerable.Range(0, 6).Select(level => VipRules.MaxHeroesAdded(vip, level)));
    }

    /// <summary>
    /// First and last enclose a group of five chapters, 75 levels here, so level 75 opens the
    /// second group.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 74, false)]
    [InlineData(14, 0, 14, 0, 74, true)]
    [InlineData(20, 1, 5, 0, 74, false)]
    [InlineData(75, 5, 0, 75, 149, false)]
    public void A_level_has_its_place(int gi, int chapter, int place, int first, int last, bool isBoss) =>
        Assert.Equal(
            (chapter, place, first, last, isBoss),
            (
                levels.GetChapterIndex(gi),
                CampaignRules.GetLevelIndex(levels, gi),
                CampaignRules.GetFirstLevel(levels, gi),
                CampaignRules.GetLastLevel(levels, gi),
                levels.IsBoss(gi)
            )
        );

    /// <summary>
    /// Gold is tuned in thousands. The row 1/2/4 goes on with 6 and 8, and the fifth value gives
    /// level 80 its 8000.
    /// </summary>
    [Theory]
    [InlineData(9, 10, 2000)]
    [InlineData(14, 100, 4000)]
    [InlineData(29, 150, 8000)] // the boss rule wins over the tenth level's
    [InlineData(80, 30, 8000)] // past its end the row goes on by its last step
    public void A_campaign_level_pays_xp_and_gold(int gi, int xp, int gold) =>
        Assert.Equal([new(Currency.XP, xp), new(Currency.Gold, gold)], CampaignRules.GetRewards(tuning, levels, gi));

    /// <summary>
    /// XP is 7 on a plain floor, twice that on the tenth and five times on the fiftieth. Ooze rises
    /// on such floors only in the sewer with a colour; the one without stays at 10.
    /// </summary>
    [Theory]
    [InlineData(ColorType.Red, 49, 35, 40)]
    [InlineData(ColorType.Red, 9, 14, 20)]
    [InlineData(ColorType.None, 49, 35, 10)]
    [InlineData(ColorType.None, 0, 7, 10)]
    public void A_floor_pays_xp_and_ooze(ColorType sewer, int row, int xp, int ooze) =>
        Assert.Equal([new(Currency.XP, xp), new(Currency.Ooze, ooze)], SewerRules.GetRewards(tuning, sewer, row, xpLevel: 1));

    [Fact]
    public void Sewers_start_in_their_own_rows_and_wait_for_each_other()
    {
        Assert.Equal(
            (305, 705, 5),
            (
                SewerRules.GetRow(tuning, ColorType.Blue, 5),
                SewerRules.GetRow(tuning, ColorType.Purple, 5),
                SewerRules.GetRow(tuning, ColorType.None, 5)
            )
        );
        // One more wait of 60 points begins at each twentieth floor, counted from zero: floor 19
        // is still free, and 40 needs 2 × 60.
        Assert.Equal(
            (0, 60, 120),
            (
                SewerRules.GetRequiredUnlockPoints(tuning, 19),
                SewerRules.GetRequiredUnlockPoints(tuning, 20),
                SewerRules.GetRequiredUnlockPoints(tuning, 40)
            )
        );
    }

    [Fact]
    public void Mini_bosses_rotate_through_the_row()
    {
        var bosses = HardModeRules.GetMiniBosses(tuning, 10);
        // Row entries equal their positions, so the numbers show which places were read: they lie
        // 8 apart and wrap after 64, as 18 + 6 × 8 = 66 becomes 2.
        Assert.Equal((18, 58, 2), ((int)bosses[0], (int)bosses[5], (int)bosses[6]));
        Assert.Equal(HardModeRules.GetMiniBosses(tuning, 0), HardModeRules.GetMiniBosses(tuning, 8));
    }

    /// <summary>
    /// Three levels are open on day 0, from the 3 in HardMode_Tuning, and one more with each day,
    /// so a level waits while it is at least 3 + days.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false)]
    [InlineData(3, 0, true)]
    [InlineData(3, 1, false)]
    [InlineData(4, 1, true)]
    public void Hard_mode_opens_a_level_a_day(int level, int days, bool waits) =>
        Assert.Equal(waits, HardModeRules.IsInCooldown(tuning, level, days));
}
