using static Rules.Enums;

namespace Rules.Tests.Heroes;

public class PromotionTests
{
    static readonly TuningDB tuning = Sample.Tuning(
        (TuningStats.Hero_LevelCapsByRank, "20/40/60/80/100/120/140/160/180/200/240/250/260/270/280"),
        (TuningStats.Hero_MaxRanks, "5/7/14/14"),
        (TuningStats.Hero_LevelUpCosts, string.Join('/', Enumerable.Range(1, 56).Select(i => i * 20_000))),
        (TuningStats.Hero_LevelUpCostsSilver, "1/2/3/4"),
        (TuningStats.Hero_TierUpCosts_Ooze, string.Join('/', Enumerable.Range(1, 16))),
        (TuningStats.Hero_LevelUpCostsPost280, "500/60/7/800/90/10"),
        (TuningStats.AscensionCoins_Tuning, "0/10/20/30/40/50/60/70")
    );

    [Theory]
    [InlineData(1, 20_000, 0, 0)]
    [InlineData(19, 80_000, 1, 0)] // the next level is an upgrade
    [InlineData(240, 980_000, 0, 1)]
    [InlineData(249, 0, 13, 1)] // the last level before a Grand Master's next cap costs ooze instead of gold
    [InlineData(279, 0, 16, 4)]
    [InlineData(283, 500, 0, 7)]
    [InlineData(284, 0, 60, 7)]
    [InlineData(314, 0, 60, 7)]
    [InlineData(315, 800, 90, 10)] // past all ascensions every level costs all three
    public void A_level_has_its_price(int level, int gold, int ooze, int silver) =>
        Assert.Equal(
            (gold, ooze, silver),
            (
                HeroCosts.GetLevelUpGoldCost(tuning, level),
                HeroCosts.GetLevelUpOozeCost(tuning, level),
                HeroCosts.GetLevelUpCostSilver(tuning, level)
            )
        );

    [Fact]
    public void A_reset_gives_back_what_the_levels_took()
    {
        Assert.Empty(HeroCosts.GetRefund(tuning, 1));
        var refund = HeroCosts.GetRefund(tuning, 290);
        var levels = Enumerable.Range(1, 289).ToArray();
        Assert.Equal(
            levels.Sum(level => (long)HeroCosts.GetLevelUpGoldCost(tuning, level)),
            refund[Currency.GoldMillions] * 1_000_000L + refund[Currency.Gold]
        );
        Assert.Equal(levels.Sum(level => HeroCosts.GetLevelUpOozeCost(tuning, level)), refund[Currency.Ooze]);
        Assert.Equal(levels.Sum(level => HeroCosts.GetLevelUpCostSilver(tuning, level)), refund[Currency.Silver]);
    }

    static readonly HeroDataRaw smith = Sample.Hero(HeroName.Smith, ColorType.Red);
    static readonly HeroDataRaw joe = Sample.Hero(HeroName.Joe, ColorType.Red, RarityType.Super);
    static readonly HeroDataRaw horace = Sample.Hero(HeroName.Horace, ColorType.Red, RarityType.Elite);
    static readonly HeroDataRaw sarah = Sample.Hero(HeroName.Sarah, ColorType.Blue);

    [Fact]
    public void Heroes_of_the_faction_below_elite_serve_a_young_hero()
    {
        var recipe = new HeroRecipe(smith, 0);
        Assert.True(recipe.CanBePaidBy([(joe, 0), (smith, 0), (sarah, 0)]));
        Assert.False(recipe.CanBePaidBy([(joe, 0), (horace, 0)]));
        Assert.False(recipe.CanBePaidBy([(joe, 0), (joe, 1)]));
    }

    [Theory]
    [InlineData(RankType.Super, 2, 0)]
    [InlineData(RankType.Elite, 1, 0)]
    [InlineData(RankType.Ultra, 1, 0)]
    [InlineData(RankType.Master, 1, 1)]
    [InlineData(RankType.MasterPlus, 2, 0)]
    [InlineData(RankType.GrandMaster3, 1, 1)]
    [InlineData(RankType.GrandMaster4, 1, 2)]
    public void Later_ranks_ask_for_copies(RankType rank, int first, int second)
    {
        var recipe = new HeroRecipe(horace, (int)rank);
        Assert.Equal((first, second), (recipe.Amount, recipe.Amount2));
        var copies = Enumerable.Repeat((horace, rank < RankType.Ultra ? (int)rank : (int)RankType.ElitePlus), second > 0 ? second : first);
        IEnumerable<(HeroDataRaw, int)> helpers = second > 0 ? [(joe, (int)RankType.UltraPlus)] : [];
        Assert.True(recipe.CanBePaidBy([.. copies, .. helpers]));
        Assert.False(recipe.CanBePaidBy([.. copies.Skip(1), .. helpers]));
    }

    [Fact]
    public void Only_the_open_temple_leads_past_grand_master_iv()
    {
        var hero = new HeroStanding(280, (int)RankType.GrandMaster4, Ascension: 2);
        Assert.True(PromotionRules.IsRankMaxedOut(tuning, horace, hero, isTempleOpen: false));
        Assert.False(PromotionRules.IsRankMaxedOut(tuning, horace, hero, isTempleOpen: true));
        Assert.True(PromotionRules.IsRankMaxedOut(tuning, horace, hero with { Ascension = 7 }, isTempleOpen: true));
        Assert.Equal(30, PromotionRules.GetCandleCost(tuning, hero));
        Assert.Equal(hero with { Ascension = 3 }, PromotionRules.RankUp(hero));
        Assert.Equal(280 + 15, HeroLevels.GetLevelCap(tuning, PromotionRules.RankUp(hero)));
    }

    [Fact]
    public void The_temple_counts_purple_and_white_together()
    {
        (ColorType, int)[] owned = [(ColorType.Purple, 3), (ColorType.White, 1), (ColorType.Red, 7), (ColorType.Red, 2)];
        Assert.Equal((4, 9), (TempleRules.GetPerkUnlocks(ColorType.White, owned), TempleRules.GetPerkUnlocks(ColorType.Red, owned)));
        Assert.Equal(
            (2, 1, 0),
            (TempleRules.GetPerkLevel(0, 9, false), TempleRules.GetPerkLevel(1, 9, false), TempleRules.GetPerkLevel(2, 9, false))
        );
        Assert.Equal((0, 2, 12), TempleRules.GetNextPerk(10, false));
        Assert.Null(TempleRules.GetNextPerk(45, false));
        Assert.True(TempleRules.IsAscensionPerkLocked(3, 8, false));
        Assert.False(TempleRules.IsAscensionPerkLocked(3, 9, false));
        Assert.False(TempleRules.IsAscensionPerkLocked(2, 0, false));
    }

    [Theory]
    [InlineData(5, ColorType.Purple, null, 0)]
    [InlineData(61, ColorType.Purple, null, 1)]
    [InlineData(300, ColorType.Yellow, null, 2)]
    [InlineData(12001, null, HeroName.Alice, 4)]
    public void A_pendants_number_says_whose_it_is(int number, ColorType? faction, HeroName? hero, int tier)
    {
        var pendant = new PendantData(number);
        Assert.Equal((faction, hero, tier), (pendant.factionType, pendant.heroType, pendant.tier));
    }
}
