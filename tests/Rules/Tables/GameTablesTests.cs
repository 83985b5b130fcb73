/*
 * Loads the game's real tables once, for week 3, and checks them through the same rules that the
 * game uses: their sizes, achievements, skills, prizes and market offers. The remaining tests feed
 * small faulty or short tables to the parsers and check the message or how the gaps are filled.
 * Exact counts are pinned, so adding a hero, level or stall to the files means changing the
 * numbers here too.
 */
using System.Text.Json;
using static Rules.Enums;

namespace Rules.Tests.Tables;

public class GameTablesTests
{
    /// <summary>
    /// Loaded once for the class and shared, so tests must not change it. A table that fails to
    /// parse makes the tests that use it fail together.
    /// </summary>
    public static GameTables All { get; } = GameTables.FromFiles(Path.Combine(Assets.Folder, "tables"), week: 3);

    [Fact]
    public void All_tables_load_from_their_files()
    {
        Assert.Equal(104, All.Heroes.Rows.Count);
        Assert.Equal(97, All.Heroes.LaunchedIn(3).Count());
        Assert.Single(All.Heroes.Rows, hero => hero._launchWeek == 3); // this week's featured fighter
        Assert.Equal(20, All.Levels.BossIndexes.Count);
        Assert.Equal(900, All.Levels.GetTotalLevelCount(4));
        Assert.Equal(SewerRules.ROWS, All.Sewers.Rows.Count);
        Assert.Equal(17, All.Artifacts.Rows.Count);
        Assert.Equal(20, All.Stalls.Rows.Count);
        Assert.Equal(HeroName.Glacio, All.Heroes.Find(HeroName.Glacio)!._name);
        Assert.Equal(280, All.Tuning.GrandMasterLastLevel);
    }

    [Theory]
    [InlineData(AchievementType.CampaignLevel, 900)]
    [InlineData(AchievementType.Sewer10, 1000)]
    [InlineData(AchievementType.Sewer50, 1000)]
    [InlineData(AchievementType.FactionSewer10, 4 * 940 + 880)]
    [InlineData(AchievementType.FactionSewer50, 4 * 940 + 880)]
    public void The_last_achievement_of_a_ladder_can_be_reached_and_there_is_none_beyond(AchievementType ladder, int most)
    {
        // Tiers count from zero, so tiers - 1 is the last one and must be within reach, while the
        // requirement at index tiers must lie past the ladder's end. A ladder without a cap throws
        // here.
        var tiers = AchievementRules.GetCap(All.Tuning, ladder)!.Value;
        Assert.InRange(AchievementRules.GetRequired(All.Tuning, ladder, tiers - 1), 1, most);
        Assert.True(AchievementRules.GetRequired(All.Tuning, ladder, tiers) > most);
    }

    [Fact]
    public void Every_fighter_brings_a_skill_into_its_stats() =>
        Assert.Empty(
            from hero in All.Heroes.Rows
            where !hero.IsEnemyType && All.Skills.GetPreBattleBoosts(hero._name, 20, 0, All.Tuning).Count == 0
            select hero._name
        );

    /// <summary>Prizes are counted in pieces of gold that grow with the account, not in thousands.</summary>
    [Fact]
    public void A_prize_or_an_offer_of_gold_pays_at_least_a_fighters_first_level()
    {
        const int accountLevel = 10;
        var buyer = new Buyer(All.Tuning, static _ => 0, Day: 1, accountLevel, GoldPack: 1000, PremiumGoldPack: 1000); // without a stall
        var prizes = Enumerable
            .Range(0, 11)
            .SelectMany(kind =>
                new[] { CasinoRules.GetPrize(All.Tuning, kind, accountLevel), TavernRules.GetPrize(All.Tuning, kind, accountLevel) }
            )
            .Concat(GemMarketRules.Prices(buyer).Select(offer => new Reward(offer.Currency, offer.Amount)))
            .Where(prize => prize.Kind is Currency.Gold)
            .ToList();
        // Pinning the count keeps the next check from passing on an empty list, which Assert.All
        // would accept.
        Assert.Equal(3, prizes.Count);
        Assert.All(prizes, prize => Assert.True(prize.Amount >= All.Tuning.GetValue(TuningStats.Hero_LevelUpCosts, 0)));
    }

    [Fact]
    public void The_market_holds_nine_different_things_each_day_and_sells_all_that_has_a_price()
    {
        var buyer = new Buyer(All.Tuning, static _ => 0, Day: 1, XpLevel: 10, GoldPack: 1000, PremiumGoldPack: 1000);
        HashSet<(Currency, int)> sold = [];
        // The day seeds the random numbers, so the fifty deals are the same in each run; even days
        // play as an account with a grand master.
        for (var day = 0; day < 50; day++)
        {
            var offers = GemMarketRules.Deal(buyer, new Random(day), hasGrandMaster: day % 2 == 0);
            // Two offers of one currency would bring the count below nine.
            Assert.Equal(9, offers.DistinctBy(static offer => offer.Currency).Count());
            // The day's first offer is left out, so a price that turns up only in that place would
            // be missing from the set.
            sold.UnionWith(offers.Skip(1).Select(Price));
        }
        // Equality works both ways: an offer sold at an unlisted price fails, and so does a listed
        // price that none of the fifty days deals. A price listed twice fails too, as the set
        // holds it once.
        Assert.Equal(sold.Order(), GemMarketRules.Prices(buyer).Select(Price).Order());

        static (Currency, int) Price(MarketOffer offer) => (offer.Currency, offer.Price);
    }

    /// <summary>
    /// Only the start of the message is compared. Rows count from one and include the two header
    /// texts, so the first data row is row 3. A null text counts as missing, while valid JSON of
    /// another shape gets its own message.
    /// </summary>
    [Theory]
    [InlineData("LevelDB marks no boss level", """["", "", "1,1,1,,1,2,3,4,5,6,,,,,,,,,,,,,,,1,1,1"]""")]
    [InlineData("LevelDB, row 3: it has 2 columns and needs 27.", """["", "", "1,1"]""")]
    [InlineData("LevelDB is missing in the title data.", null)]
    [InlineData("LevelDB must be an array of texts.", "{}")]
    public void A_faulty_table_says_what_is_wrong(string message, string? text) =>
        Assert.StartsWith(message, Assert.Throws<TableException>(() => LevelTable.Parse(text)).Message);

    [Fact]
    public void A_fighter_cannot_stand_twice_in_the_table()
    {
        var row = "3,Sasuke,,,3,,2,F,3024,504,126,92,1024,0,Sasuke,hero_Sasuke,,0,103-0-103,0";
        var fault = Assert.Throws<TableException>(() => HeroTable.Parse(JsonSerializer.Serialize(new[] { "", "", row, row })));
        Assert.Equal("HeroDB has two rows for Sasuke.", fault.Message);
    }

    [Fact]
    public void A_misspelt_name_in_a_file_is_found_with_its_line()
    {
        var table = new TableFile("skills.csv", "# a remark\nhero,effect\nPyra,Brun\n\"Fujin, the wind\",\n");
        Assert.Equal(
            "skills.csv:3: the line has the effect 'Brun', which is no ControlType (perhaps Burn).",
            Assert.Throws<TableException>(() => table.Lines[0].Name<ControlType>("effect")).Message
        );
        Assert.Equal("Fujin, the wind", table.Lines[1]["hero"]);
    }

    [Fact]
    public void A_campaign_with_few_bosses_is_filled_up()
    {
        // Bosses stand at 49, 99 and so on up to 599, twelve in all, and a single space is enough
        // as a mark. With 17 further columns a row has the 27 that the parser needs.
        var rows = Enumerable
            .Range(0, 600)
            .Select(i => $"{i},1,1,{(i % 50 == 49 ? " " : "")},1,2,3,4,5,6" + string.Concat(Enumerable.Repeat(",1", 17)));
        var levels = LevelTable.Parse(JsonSerializer.Serialize(rows.Prepend("").Prepend("")));
        // Three more bosses are made up at the last distance, 50, until there are fifteen.
        Assert.Equal([599, 649, 699, 749], levels.BossIndexes.Skip(11));
        Assert.Equal(500, levels.GetTotalLevelCount(0));
        // A level past the last boss stays in the last chapter, 14, whereas the score counts it as
        // one chapter further, 15.
        Assert.Equal((11, 12, 14), (levels.GetChapterIndex(599), levels.GetChapterIndex(600), levels.GetChapterIndex(9999)));
        Assert.Equal(15, levels.GetChapterIndexScore(9999));
    }
}
