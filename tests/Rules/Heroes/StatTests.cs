/*
 * Checks how the stat formula turns a hero's base numbers into shown stats, using one small tuning
 * table, one skill table and one hero, Smith, which the tests share and only read. At level 1 and
 * rank 0 Smith has 765 health, 102 attack, 105 armor and 90 speed; most other expectations build
 * on these as rank, gear, weapons or a lifted level come in. The later tests ask the skill table
 * itself which step of a row is reached. Expected numbers follow from the fixtures, so changing
 * one row can move several tests.
 */
using static Rules.Enums;
using static Rules.Enums.BattleStatType;

namespace Rules.Tests.Heroes;

public class StatTests
{
    /// <summary>
    /// Boosts are thousandths: 100 gives the factor 1.1, 80 gives 1.08, and 500 adds 0.5. Level
    /// caps are looked up by rank, so rank 1 ends at level 40.
    /// </summary>
    static readonly TuningDB tuning = Sample.Tuning(
        (TuningStats.Hero_LevelCapsByRank, "20/40/60/80/100/120/140/160/180/200/240/250/260/270/280"),
        (TuningStats.Hero_RankAndTierBoosts, "100/100/80/80/500/500"),
        (TuningStats.Charms_SkillsRequirements_Tier4, "0/5/10")
    );

    /// <summary>
    /// Order matters, as one test takes the first row by index and another needs exactly one
    /// HeroCharm row among the pre-battle ones. Dashes part the steps of a value, so 8-12-16-20 has
    /// steps 0 to 3.
    /// </summary>
    static readonly SkillTable skills = Sample.Skills(
        "Smith,Passive1,PreBattle,,,Self,,8-12-16-20,Hp,,,,,,,,",
        "Smith,Passive1,PreBattle,,,Self,,5-8-11,CritChance,,,,,,,,",
        "Smith,Passive1,PreBattle,OncePerBattle,,Self,,90,Hp,,,,,,,,",
        "Smith,Passive2,Crit,,,Self,,50,Hp,,,,,,,,",
        "Smith,HeroCharm,PreBattle,,,Self,,1-2-3,Block,,,,,,,,",
        "Nunchucks,Weapon,PreBattle,,,Self,,4-50,Attack,,,,,,,,",
        "Sai,Weapon,PreBattle,,,Self,,3-6,Block,,,,,,,,",
        "Kunai,Weapon,PreBattle,,,Self,,20-30,Speed,,,,,,3,",
        "Pipe,Weapon,Crit,,,Self,,20-30,Attack,,,,,,,,"
    );

    static readonly StatFormula formula = new(tuning, skills, new(HpPercent: 25, AttackPercent: 25, SpeedPercent: 100, CritChanceBase: 5));
    static readonly HeroDataRaw smith = Sample.Hero(HeroName.Smith);

    [Fact]
    public void A_new_hero_has_its_bare_stats()
    {
        var stats = formula.GetStats(smith, new(Level: 1, Rank: 0));
        Assert.Equal(765, stats[(int)Hp]); // 3000 / 200 + 25% of 3000
        // 400 / 200 + 25% of 400.
        Assert.Equal(102, stats[(int)Attack]);
        Assert.Equal(105, stats[(int)Armor]); // 200 / 1000 × 25, and 100 for everybody
        Assert.Equal(90, stats[(int)Speed]);
        Assert.Equal(5, stats[(int)CritChance]);
    }

    [Fact]
    public void Rank_tier_and_skills_raise_health()
    {
        // Level 60 is the third tier: 1.08³ × 1.1³, then 12% of the first passive's second step. The conditional row does not count.
        var bare = (3000 * 60 / 200f + 750) * (float)(Math.Pow(1.1, 3) * Math.Pow(1.08, 3));
        // The part from level and rank becomes a whole number before the skill's percent applies:
        // 1650 × 1.6767 is 2766.5, rounded to 2767, and 12% more gives 3099.
        Assert.Equal((int)Math.Round((int)(bare + 0.5) * 1.12), formula.GetStat(Hp, smith, new(60, 3)));
        Assert.Equal(5 + 8, formula.GetStat(CritChance, smith, new(60, 3)));
    }

    [Fact]
    public void Grand_masters_grow_by_steps_and_ascensions()
    {
        var factor = formula.GetMultiplier(Hp, new(1, (int)RankType.GrandMaster), 1);
        // Steps are added to the factor, not multiplied: four steps above GrandMaster bring 2, and
        // two ascensions bring 1 more.
        Assert.Equal(factor + 0.5f * 4, formula.GetMultiplier(Hp, new(1, (int)RankType.GrandMaster4), 1), 4);
        Assert.Equal(factor + 0.5f * 6, formula.GetMultiplier(Hp, new(1, (int)RankType.GrandMaster4, Ascension: 2), 1), 4);
        Assert.Equal(1, formula.GetMultiplier(Speed, new(200, 14), 200));
    }

    [Fact]
    public void Gear_counts_in_percent_and_points()
    {
        var gear = new HeroGear
        {
            Boosts =
            [
                new Dictionary<BattleStatType, float>
                {
                    [Hp] = 0.025f,
                    [Armor] = 0.005f,
                    [Speed] = 0.02f,
                    [Power] = 0.5f,
                },
            ],
            Artifacts =
            [
                new(Hp, 8, IsAddon: false),
                new(Hp, 100, IsAddon: true),
                new(Block, 3, IsAddon: false),
                new(Block, 4, IsAddon: true),
            ],
        };
        int Stat(BattleStatType stat) => formula.GetStat(stat, smith, new(1, 0), new(Gear: gear));
        // The gear's 2 and the artifact's 8 make one sum of 10%; the add-on's 100 comes
        // afterwards, untouched by the percent.
        Assert.Equal(842 + 100, Stat(Hp)); // 2.5 points round to the even 2: 765 × 1.10 = 841.5
        Assert.Equal(105, Stat(Armor)); // half a point rounds to nothing
        Assert.Equal(92, Stat(Speed));
        // Block takes both kinds of artifact as points, 3 + 4, on top of what Smith has without
        // gear.
        Assert.Equal(7, Stat(Block) - formula.GetStat(Block, smith, new(1, 0)));
        Assert.Equal(formula.GetStat(Power, smith, new(1, 0)), Stat(Power));
    }

    [Fact]
    public void Weapons_raise_what_the_page_shows_if_it_lasts_the_whole_battle()
    {
        HeldWeapon[] weapons =
        [
            new(WeaponType.Nunchucks, 2, 0),
            new(WeaponType.Sai, 1, 1),
            new(WeaponType.Kunai, 2, 2),
            new(WeaponType.Pipe, 2, 0),
        ];
        var stats = formula.GetStats(smith, new(1, 0), new(Gear: new() { Weapons = weapons }));
        // Nunchucks take their second step, 50% of 102, and Sai their first, 3, beside the 1 from
        // the charm row. Kunai's row carries a 3 in a late column and Pipe's starts on a crit, so
        // speed and attack get nothing from them.
        Assert.Equal((102 + 51, 1 + 3, 90), (stats[(int)Attack], stats[(int)Block], stats[(int)Speed]));
    }

    [Fact]
    public void Modes_lift_heroes_up_to_their_cap()
    {
        Assert.Equal(40, HeroLevels.GetAutoLevel(tuning, new(25, (int)RankType.BasePlus), 90));
        // A lift below the hero's own level leaves that level as it is.
        Assert.Equal(25, HeroLevels.GetAutoLevel(tuning, new(25, (int)RankType.BasePlus), 10));
        // The formula applies the same cap itself, so a lift to 90 counts as level 40 at rank 1.
        Assert.Equal(formula.GetStat(Armor, smith, new(40, 1)), formula.GetStat(Armor, smith, new(25, 1), new(LiftedLevel: 90)));
    }

    /// <summary>
    /// The result is an index into the row's steps; -1 below level 20 means that no step is reached
    /// yet.
    /// </summary>
    [Theory]
    [InlineData(19, -1)]
    [InlineData(20, 0)]
    [InlineData(59, 0)]
    [InlineData(60, 1)]
    [InlineData(280, 3)]
    public void Skills_grow_with_the_level(int level, int step) =>
        Assert.Equal(step, skills.PreBattleSkills[0].GetArrayTier(level, 0, tuning));

    /// <summary>
    /// Charm rows follow the thresholds 0/5/10 and not the hero's level, which stays at 1 here,
    /// where a passive would have no step.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(9, 1)]
    [InlineData(99, 2)]
    public void Charm_skills_grow_with_the_charm(int charmLevel, int step) =>
        Assert.Equal(
            step,
            skills.PreBattleSkills.Single(row => row.Type == SkillDataRaw.SkillType.HeroCharm).GetArrayTier(1, charmLevel, tuning)
        );

    [Fact]
    public void A_skill_row_that_waits_for_something_in_battle_belongs_to_no_hero() =>
        Assert.Equal(4, skills.GetHeroSkills(HeroName.Smith, 280, 0, tuning).Count());
}
