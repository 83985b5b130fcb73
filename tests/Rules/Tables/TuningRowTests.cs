using System.Reflection;
using static Rules.Enums;

namespace Rules.Tests.Tables;

public class TuningRowTests
{
    static readonly Dictionary<TuningStats, int[]> Rows = Assets
        .Table("tuning")
        .Lines.ToDictionary(row => row.Name<TuningStats>("name"), row => row["values"].Split('/').Select(int.Parse).ToArray());

    [Fact]
    public void Every_row_stands_in_its_place() =>
        Assert.Equal(Enum.GetValues<TuningStats>().Skip(1), Assets.Table("tuning").Lines.Select(row => row.Name<TuningStats>("name")));

    /// <summary>The code names a row's values in its record, people read them in the row's note: a column that moved in one is found.</summary>
    [Fact]
    public void Rules_and_notes_name_the_values_of_a_row_alike()
    {
        var notes = Assets.Table("tuning").Lines.ToDictionary(line => line.Name<TuningStats>("name"), line => line["note"]);
        var faults =
            from form in typeof(TuningDB).Assembly.GetTypes()
            let mark = form.GetCustomAttribute<TuningRowAttribute>()
            from row in mark?.Rows ?? []
            let places = form.GetConstructors()[0].GetParameters()
            let names = places
                .Where((place, i) => i < Rows[row].Length || !place.HasDefaultValue)
                .Select(place => place.Name!.ToLowerInvariant())
            let code = names.Select(name => name[0] == '_' ? "-" : name).ToArray()
            let note = notes[row].Split(". ")[0].Split("; ")
            let length = mark.Repeats ? Rows[row].Length % code.Length : Rows[row].Length - code.Length
            where !code.SequenceEqual(note.Select(Plain)) || length != 0
            select $"{row} has {Rows[row].Length} values.\n  {form.Name}: {string.Join("; ", code)}\n  tuning.csv: {string.Join("; ", note)}";
        Assert.True(!faults.Any(), string.Join('\n', faults));

        // "VIP points" is VipPoints, "re-spins" ReSpins.
        static string Plain(string name) => name == "-" ? name : string.Concat(name.Where(char.IsLetterOrDigit)).ToLowerInvariant();
    }

    /// <summary>Screens are built for exactly this many values: one more or less breaks them.</summary>
    [Theory]
    [InlineData(
        2,
        "Sale_GamePass_Gems",
        "Sale_FirstTimeSpending_Rewards",
        "Sale_FirstTimeSpending100_Rewards",
        "Event_WelcomeRewards",
        "Sale_LoginCard_Days",
        "Arena_BattleRewards_Gems"
    )]
    [InlineData(
        3,
        "Sale_DiamondFund_Rewards",
        "TechnoArena_Bundle1",
        "Tuning_ShardRequirement",
        "Summon_BonusRewardRequirements",
        "Summon_BonusRewards",
        "Hero_WeaponUnlocks",
        "Event_Monopoly_DiceStats",
        "Sale_CapsuleWeek_Rewards",
        "Sale_HolidayWeek_Rewards",
        "Sale_LoginCard_FinalPrizes",
        "HallOfFame_WelcomeRewards",
        "ClubSmash_DailyQuest_Requirements",
        "ClubSmash_DailyQuest_Rewards",
        "ClubSmash_DailyQuest_Rewards_LastDay",
        "Bingo_BoardRewards",
        "Fantasy_MarketPendant_Amounts",
        "Fantasy_MarketPendant_Prices"
    )]
    [InlineData(
        4,
        "Sale_DailyPointsPackage_Rewards",
        "ClubSmash_Sale_Bundle",
        "Guild_Sale_1",
        "Bingo_DailyRewards",
        "Event_Battleship_BaseRewards",
        "TechTree_SkillsRequirements",
        "Friends_CollectionsPerCrateUpgrade",
        "HardBoost_StatBoost",
        "Hero_StartingRanks",
        "Hero_MaxRanks",
        "RelicShop_Prices",
        "HardMode_Milestones",
        "Event_Monopoly_DiceCosts",
        "Sale_HolidayChests_MainPrize_EventCurrency",
        "Guild_Boss_KeyPackages_GemPrices",
        "Summon_OddsBoost_Requirements",
        "Summon_OddsBoost_Requirements_PW",
        "Summon_OddsBoost_Multiplier",
        "HardMode_LevelGifts",
        "Event_CarSmash_CarOdds"
    )]
    [InlineData(
        5,
        "ClubSmash_Sale_Pass",
        "Fantasy_BundleRewards",
        "Bingo_Bundle_0",
        "Event_CarSmash_DamageReward",
        "Event_Orbs_Ascension_Requirements",
        "Event_Misc_Milestone_Requirements",
        "Artifacts_Dust_Values",
        "Arena_Rewards_Ramp",
        "Guild_Rewards_Ramp",
        "Charms_Achievement_Generic_Requirements",
        "Tavern_Rewards_Gems",
        "Tavern_StarOdds",
        "Sale_ValuePackage_Gems",
        "DailyQuest_Rewards",
        "WeeklyQuest_Rewards",
        "Sale_Progress_Triggers",
        "FlashSale_PriceTiers",
        "Friends_CrateRewards",
        "Event_Battleship_BoatSizes"
    )]
    [InlineData(
        6,
        "Hero_RankAndTierBoosts",
        "Hero_LevelUpCostsPost280",
        "Stall_Stats",
        "Charms_SpinsOddsDisplay",
        "Fantasy_SpinOdds",
        "Fantasy_SpinRewards",
        "Slots_PointsMilestoneRewards",
        "GemStore_Bundles_Gems",
        "Event_Monopoly_SetMilestonePrizes"
    )]
    [InlineData(
        7,
        "Sewer_Unlocks",
        "Charms_TuningValues",
        "Fantasy_PerkRewardsHard",
        "ClubSmash_BossTeamBoosts",
        "Sale_HolidayChests_GemPrices",
        "VIP_TierRewards"
    )]
    [InlineData(
        8,
        "HardMode_Tuning",
        "CurrencyBox_PrizeAmounts",
        "Tavern_XpUnlocks",
        "Slots_BluePurplePointsPerStar",
        "Event_FreeDailyRewards",
        "ZoneDropsMarket_Prices",
        "Guild_HeroShop_Prices",
        "Fantasy_MarketSoft_Prices",
        "Fantasy_PerkStatBoosts",
        "HardMode_CardRewards",
        "ClubSmash_DailySmashPoints_TierDivs",
        "AscensionCoins_Tuning",
        "Event_Monopoly_QuestionMarkRollOdds",
        "Event_Monopoly_QuestionMarkRollQuantity",
        "Guild_DojoMarket_Prices"
    )]
    [InlineData(
        9,
        "Event_Orbs_Requirements",
        "Event_Orbs_Rewards",
        "Event_Scrolls_Requirements",
        "Event_Scrolls_Rewards",
        "Event_PokerChips_Requirements",
        "Event_PokerChips_Rewards",
        "HardBoost_MilestoneRequirements",
        "HardBoost_MilestoneRewards",
        "Fantasy_MilestoneRequirements",
        "Fantasy_MilestoneRewards",
        "Missions_QuestRequirements",
        "BeginnerSaleHeroes"
    )]
    [InlineData(
        10,
        "Event_Orbs_Ascension_Rewards",
        "Event_Orbs_Ascension_RewardsPremium",
        "Missions_QuestRewards",
        "Slots_Recipe_GemsPayout"
    )]
    [InlineData(11, "Xp_Unlocks", "HallOfFame_Rewards")]
    [InlineData(
        12,
        "Xp_Milestones_Requirements",
        "Xp_Milestones_Rewards",
        "Shop_Currency_Packages_Limits",
        "Fantasy_TuningAmounts",
        "BeginnerSaleRewards",
        "GrandmasterSaleHeroes",
        "Daily_Milestones_Requirements",
        "Daily_Milestones_Rewards"
    )]
    [InlineData(
        15,
        "Arena_Milestones_Requirements",
        "Arena_Milestones_Rewards",
        "Hero_LevelCapsByRank",
        "HardBoost_Odds",
        "Missions_Milestones_VIP",
        "Missions_Milestones_PurpleShards"
    )]
    [InlineData(16, "Slots_TopMilestone_Requirements", "Slots_TopMilestone_Rewards", "TechnoArena_Values", "Charms_SpinsRewards")]
    [InlineData(23, "MivvoChecks", "EventDailyGiftRewads")]
    [InlineData(26, "Guild_Rewards_Buckets")]
    [InlineData(64, "HardBoost_BossOrder")]
    public void Rows_have_the_length_that_their_screen_needs(int length, params string[] names) =>
        Assert.Empty(
            from name in names
            let row = Rows[Enum.Parse<TuningStats>(name)]
            where row.Length != length
            select $"{name} has {row.Length} values, not {length}"
        );

    [Fact]
    public void Steps_that_a_player_climbs_only_rise() =>
        Assert.Empty(
            from row in Rows
            let name = row.Key.ToString()
            where
                name.Contains("Requirements")
                && !name.StartsWith("Charms_")
                && !name.StartsWith("Missions_")
                && !name.StartsWith("Summon_")
                && !name.StartsWith("Event_Misc_NewCurrency_Quests")
            where row.Value.Zip(row.Value.Skip(1)).Any(pair => pair.First > pair.Second)
            select name
        );

    [Fact]
    public void A_weekly_bundle_fills_its_four_icons() =>
        Assert.All(Enumerable.Range(0, 7), i => Assert.Equal(4, Rows[TuningStats.Sale_WeeklyBundle_0 + i].Count(amount => amount > 0)));

    /// <summary>A prize in the game's own entry fee would keep the game running for ever.</summary>
    [Fact]
    public void Nothing_pays_back_more_than_it_took()
    {
        var tuning = GameTablesTests.All.Tuning;
        var (there, back) = (BossKeys.Trade(tuning, isSwapped: false), BossKeys.Trade(tuning, isSwapped: true));
        Assert.True(there.Keys.Amount * back.Keys.Amount < there.Price * back.Price, "guild keys");

        var tickets = Rows[TuningStats.Fantasy_MilestoneRewards].Where((_, i) => i % 3 != 2).Sum();
        Assert.True(tickets < Rows[TuningStats.Fantasy_MilestoneRequirements][^1], "fantasy tickets");

        var points = Rows[TuningStats.Bingo_Milestone_Requirements][^1];
        Assert.True(Rows[TuningStats.Bingo_Milestone_Rewards].Where((_, i) => i % 2 == 0).Sum() < points / 2, "bingo tickets");

        var rockets = BattleshipRules.ShipReward(tuning).Amount * 5 + BattleshipRules.BoardRewards(tuning)[1].Amount;
        Assert.True(rockets < Rows[TuningStats.Event_Battleship_BoatSizes].Sum(), "rockets");

        // Nobody meets every tile of the dice board in fewer than two laps of 32 tiles.
        var eggs = Rows[TuningStats.Event_Monopoly_EggGiftRewards].Sum() + MonopolyBoardConsts.BoardRewards(tuning)[0].Amount;
        Assert.True(eggs < Rows[TuningStats.Event_Monopoly_DiceCosts][0] * 2 * 32 / 3.5, "eggs");
    }

    [Fact]
    public void Heroes_named_by_a_row_can_be_owned() =>
        Assert.Empty(
            from name in new[]
            {
                TuningStats.BeginnerSaleHeroes,
                TuningStats.GrandmasterSaleHeroes,
                TuningStats.Bingo_Market_Heroes,
                TuningStats.HardBoost_BossOrder,
            }
            from hero in Rows[name]
            where hero >= (int)HeroName.DroidFront || Rows[name].Count(other => other == hero) > 1
            select $"{name}: {hero}"
        );
}
