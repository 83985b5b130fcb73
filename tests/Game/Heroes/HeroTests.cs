/*
 * Checks hero, artifact and level data against the real game tables, from loading and emptying
 * them to ranks, level caps, power and merges. The constructor loads the tables before each test,
 * and the tests then build HeroData and ArtifactData from rows or indexes. Expected numbers such
 * as the count of heroes belong to the table content, so a change to the tables can fail a test
 * here without any change to code.
 */
using Game.Progression;
using Game.Stall;
using static Rules.Enums;

namespace Game.Tests.Heroes;

public class HeroTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the tables are loaded again even after the test
    /// that empties them.
    /// </summary>
    public HeroTests() => Tables.Load();

    [Fact]
    public void The_real_tables_load_and_a_relaunch_empties_them()
    {
        Assert.True(
            TuningDB.Table.IsLoaded
                && HeroDB.IsLoaded
                && HeroSkillDB.IsLoaded
                && ArtifactDB.IsLoaded
                && LevelDB.IsLoaded
                && SewerDB.IsLoaded
                && StallDB.IsLoaded
        );
        Assert.Equal(97, HeroDB.GetAllHeroDataRaw().Length);
        Assert.Single(HeroDB.GetLaunchHeroes());
        Assert.NotNull(HeroDB.GetRawData(HeroName.DroidBoss));
        Assert.Equal(6, LevelDB.GetEnemyTeam(0).Team.Values.Count(HeroData.Exists));
        Assert.Empty(LevelDB.GetEnemyTeam(900).Team);
        Assert.Same(StallDB.GetStoreDataRaw(WeaponType.Pipe)!.GetUpgradeRecipe(0), StallDB.GetStoreDataRaw(1)!.GetUpgradeRecipe(1));

        // Rows that cannot be read leave the table unloaded and throw nothing.
        HeroDB.Init("[\"\", \"\", \"a row that is none\"]");
        Assert.False(HeroDB.IsLoaded);
        TuningDB.Clear();
        Assert.False(TuningDB.Table.IsLoaded);
    }

    [Fact]
    public void A_hero_starts_at_the_rank_of_its_rarity()
    {
        // No rank is passed, so it comes from the hero's row: Smith starts at 0 and Glacio at 4.
        Assert.Equal(
            (0, 4),
            (new HeroData((int)HeroName.Smith, 1).Progress.RankIndex, new HeroData((int)HeroName.Glacio, 1).Progress.RankIndex)
        );
        var best = new HeroData(HeroDB.GetRawData(HeroName.Glacio)!, displayHero: true);
        Assert.Equal((14, 280, true), (best.Progress.RankIndex, best.Progress.Level, best.IsLevelCapped));
        Assert.False(HeroData.Exists(new HeroData(150, 1)));
    }

    [Fact]
    public void A_copy_to_show_does_not_take_the_raised_cap_along()
    {
        // Both heroes share the same progress, yet the one built from row and progress alone has a
        // cap that is 5 lower.
        var hero = new HeroData(HeroDB.GetRawData(HeroName.Glacio), new HeroProgress(2, 300, 14, 7, 5), "id", -1);
        Assert.Equal(hero.LevelCap - 5, new HeroData(hero._raw, hero.Progress).LevelCap);
        Assert.Equal("ascended", hero.RankCappedGMPlus);
    }

    [Theory]
    [InlineData(RankType.Elite, "[C095FFFF]rank_elite")]
    [InlineData(RankType.ElitePlus, "[C095FFFF]rank_elite[-][FFE317]+")]
    [InlineData(RankType.GrandMaster2, "[F5F2FFFF]rank_grandmaster[-][88F4FF]+")]
    public void A_rank_shows_its_colour_and_step(RankType rank, string text) =>
        Assert.Equal(text, new HeroData((int)HeroName.Glacio, 1, (int)rank, 0).GetFormattedRankName());

    [Fact]
    public void Heroes_grow_with_level_and_rank()
    {
        foreach (var raw in HeroDB.GetAllHeroDataRaw())
        {
            // Each step raises the level, the rank or both and never lowers either.
            var powers = new[] { (1, 4), (60, 4), (60, 6), (240, 10), (280, 14) }
                .Select(step => new HeroData(raw._index, step.Item1, step.Item2, 0).Power)
                .ToArray();
            // Sorting and removing duplicates changes nothing only if each power is strictly
            // greater than the one before, so a step without gain fails too.
            Assert.Equal(powers.Order().Distinct(), powers);
        }
    }

    [Fact]
    public void Artifacts_count_stars_and_then_merges()
    {
        // Stars stop at 5 and the rest counts as merges: level 7 is 5 stars and merge 2, which the
        // name shows as S2.
        var dragon = new ArtifactData(13) { level = 7 };
        Assert.Equal((5, 2, false), (dragon.Stars, dragon.MergeIndex, dragon.IsMaxed));
        Assert.EndsWith(" [FFF200]S2", dragon.FullName);
        Assert.Equal(dragon.raw._prefix + "_02_idle_", dragon.Prefix);
        // The highest level depends on the artifact: this one is maxed at 2, the dragon not yet at
        // 7.
        var common = new ArtifactData(0) { level = 2 };
        Assert.True(common.IsMaxed);
        // Solved for the points, this says that the first Super artifact has its Index + 20,300 at
        // level 3.
        Assert.Equal(
            20_314,
            new ArtifactData { raw = ArtifactDB.All.First(raw => raw.RankType == RankType.Super), level = 3 }.TotalRankPoints
                - ArtifactDB.All.First(raw => raw.RankType == RankType.Super).Index
                + 14
        );
    }
}
