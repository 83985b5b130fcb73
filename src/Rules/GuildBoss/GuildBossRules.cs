using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>The numbers of the boss weeks. A boss's level is its step on the solo ladder, from 0.</summary>
public static class GuildBossRules
{
    /// <summary>The size of the guild's list of live bosses. While it is full, no further boss is found.</summary>
    public const int MAX_LIVE_BOSSES = 6;

    /// <summary>The keys of a super attack, and the factor of its damage.</summary>
    public const int SuperAttack = 3;

    const int LevelsPerTier = 6,
        TopGrowthTier = 12,
        LeastAutoLevel = 2;

    /// <summary>The limit of a boss's health: far more than any team deals, and small enough that sums never overflow.</summary>
    const double MostHealth = 1e14;

    /// <summary>The last place of each bracket of the guilds' ranking that is rewarded.</summary>
    public static readonly int[] RANK_FINALE_INDEXES = [1, 2, 3, 10, 25, 50];

    public static Currency KeyOf(bool isSolo) => isSolo ? GuildSoloKey : GuildKey;

    // ---------- the bosses ----------

    /// <summary>The level at which a boss or its minions fight.</summary>
    public static int GetBossDataLevel(TuningDB tuning, int level, bool isMinion)
    {
        var (first, growth) = (tuning.Read<FirstLevels>(), tuning.Read<LevelGrowth>());
        return Math.Min((isMinion ? first.Minion : first.Boss) + level * growth.PerSoloLevel, growth.HighestLevel);
    }

    [TuningRow(Guild_Bosses_BaseLevel)]
    sealed record FirstLevels(int Minion, int Boss);

    [TuningRow(Guild_Bosses_LevelAddOn)]
    sealed record LevelGrowth(int PerSoloLevel, int HighestLevel);

    /// <param name="Thousands">At the first level.</param>
    /// <param name="GrowthPercent">Each level in percent of the last.</param>
    [TuningRow(Guild_Bosses_HPValuesSolo, Guild_Bosses_HPValuesGuildBoss)]
    sealed record Health(int Thousands, int GrowthPercent);

    [TuningRow(Guild_SoloBoss_Odds)]
    sealed record SoloWinPercents(int GuildBossFound, int Lucky);

    /// <param name="Coins">Of the MVP's a tenth is paid, in shekels.</param>
    [TuningRow(
        Guild_Boss_Kill_Rewards_Finder,
        Guild_Boss_Kill_Rewards_Finisher,
        Guild_Boss_Kill_Rewards_MVP,
        Guild_Boss_Kill_Rewards_Participant
    )]
    sealed record KillAmounts(int Coins, int Keys);

    /// <summary>Roughly the highest solo level that fighters of this level can beat.</summary>
    public static int ReachOf(TuningDB tuning, int heroLevel) => 4 + heroLevel / tuning.Read<LevelGrowth>().PerSoloLevel;

    public static long HealthOf(TuningDB tuning, int level, bool isSolo)
    {
        var health = tuning.Read<Health>(isSolo ? Guild_Bosses_HPValuesSolo : Guild_Bosses_HPValuesGuildBoss);
        var thousands = health.Thousands * Math.Pow(health.GrowthPercent / 100.0, level);
        return (long)Math.Min(MostHealth, Math.Round(thousands * 10) * 100);
    }

    public static int TierOf(int level) => 1 + level / LevelsPerTier;

    /// <summary>The fighters whose skills a boss of this level may have, and whom its minions look like.</summary>
    public static IReadOnlyList<int> MinionsOf(TuningDB tuning, int level) =>
        tuning.GetArray(
            level switch
            {
                < 15 => Guild_Boss_Minions_1_LowAndElite,
                < 40 => Guild_Boss_Minions_2_MidTierElite,
                < 70 => Guild_Boss_Minions_3_HighEndElite,
                _ => Guild_Boss_Minions_4_UltraElite,
            }
        );

    /// <summary>A minion's health and attack, in percent of a fighter's.</summary>
    public static int MinionStrength(TuningDB tuning) => tuning.GetValue(Guild_Bosses_MinionNerf, 0);

    public static double FindChance(TuningDB tuning) => tuning.Read<SoloWinPercents>().GuildBossFound / 100.0;

    public static double LuckyChance(TuningDB tuning) => tuning.Read<SoloWinPercents>().Lucky / 100.0;

    /// <summary>The level of a guild boss that a solo win has found: mostly the same, sometimes a little higher.</summary>
    /// <param name="roll">From 0 to 99.</param>
    public static int FoundLevel(TuningDB tuning, int soloLevel, int roll) =>
        soloLevel + tuning.GetArray(Guild_Boss_Roll_SpawnLevelOddsFromSolo).TakeWhile(odds => (roll -= odds) >= 0).Count();

    public static int RespawnCost(TuningDB tuning) => tuning.GetValue(Guild_Boss_Respawn_Cost, 0);

    public static int RespawnMinutes(TuningDB tuning) => tuning.GetValue(Guild_Boss_Respawn_Duration, 0);

    // ---------- automatic solo battles ----------

    public static int AutoSoloXpUnlock(TuningDB tuning) => tuning.Switches.AutoSoloLevel;

    public static bool IsAutoSoloUnlocked(TuningDB tuning, int xpLevel, int week) =>
        xpLevel >= AutoSoloXpUnlock(tuning) && week >= tuning.Switches.AutoSoloWeek;

    /// <param name="best">The highest level that one key has ever taken from full health.</param>
    public static bool IsAutoPossible(int level, int best) => best >= LeastAutoLevel && level <= best;

    /// <summary>Seconds for which an automatic run is shown climbing before its summary.</summary>
    public static float AutoRunSeconds(TuningDB tuning, int levelsBeat) =>
        Math.Min(tuning.Switches.AutoSoloTenths / 10f + levelsBeat * 0.25f, 5);

    // ---------- rewards ----------

    public static Reward[] GetRewardsSoloBossKillAtLevel(TuningDB tuning, int level) =>
        [
            new(GuildCoins, tuning.GetValue(Guild_SoloBoss_Coins_Rewards, level / 10)),
            new(Gems, tuning.GetValue(Guild_SoloBoss_Keys_Reward, 0)),
        ];

    public static Reward AttemptReward(TuningDB tuning, bool isSolo, int attempts) =>
        new(GuildCoins, attempts * tuning.GetValue(isSolo ? Guild_SoloBoss_Key_AttemptRewards : Guild_Boss_Key_AttemptRewards, 0));

    /// <summary>The rewards of an attack that used this many keys and defeated this many solo bosses, the first of them at this level.</summary>
    public static List<Reward> SoloRewards(TuningDB tuning, int level, int kills, int keys) =>
        Reward.Sum([
            .. Enumerable.Range(level, kills).SelectMany(beaten => GetRewardsSoloBossKillAtLevel(tuning, beaten)),
            AttemptReward(tuning, isSolo: true, keys),
        ]);

    public static Reward[] RoleRewards(TuningDB tuning, BossRole role, int tier, bool isLucky)
    {
        var pay = tuning.Read<KillAmounts>(
            role switch
            {
                BossRole.Finder => Guild_Boss_Kill_Rewards_Finder,
                BossRole.Slayer => Guild_Boss_Kill_Rewards_Finisher,
                BossRole.MVP => Guild_Boss_Kill_Rewards_MVP,
                _ => Guild_Boss_Kill_Rewards_Participant,
            }
        );
        var growth = (tuning.GetValue(Guild_Boss_Kill_Rewards_AddOnPercentages, 0) + 100) / 100f;
        var amount = (int)MathF.Ceiling(MathF.Pow(growth, Math.Min(tier, TopGrowthTier)) * pay.Coins);
        var (factor, keys) = (isLucky ? 2 : 1, pay.Keys);
        if (role == BossRole.MVP)
            return [new(GuildShekels, amount * factor / 10), new(GuildKey, keys * factor + (tier > 10 ? 1 : 0))];
        var step = amount switch
        {
            <= 10 => 5,
            <= 50 => 10,
            _ => 20,
        };
        return [new(GuildCoins, (amount - amount % step) * factor), new(GuildSoloKey, keys * factor)];
    }

    public static List<Reward> SeasonRewards(TuningDB tuning, int position, int tier) =>
        Reward.Sum(RankingRewards.OfGuildEvent(tuning, position, tier).Select(reward => new Reward(reward.Key, reward.Value)));

    /// <param name="bracket">An index of <see cref="RANK_FINALE_INDEXES"/>.</param>
    public static List<Reward> RankRewards(TuningDB tuning, int bracket)
    {
        var amounts = tuning.ReadEach<RankAmounts>()[bracket];
        return [new(Orbs, amounts.Orbs), new(SummonScrolls, amounts.Scrolls), new(ShardsHeroPurple, amounts.PurpleShards)];
    }

    /// <summary>For each bracket.</summary>
    [TuningRow(Guild_Rewards_RankTops, Repeats = true)]
    sealed record RankAmounts(int Orbs, int Scrolls, int PurpleShards);

    /// <summary>The points from which each tier above the lowest begins.</summary>
    public static IReadOnlyList<int> TierThresholds(TuningDB tuning) => tuning.GetArray(Guild_Rewards_Buckets);

    /// <summary>The solo track counts the player's levels, the other the guild's kills.</summary>
    public static List<(int Needs, Reward Reward)> Milestones(TuningDB tuning, bool isSolo) =>
        [
            .. tuning
                .GetArray(isSolo ? Guild_Milestones_Rewards_Solo : Guild_Milestones_Rewards_GuildBoss)
                .Select(
                    (amount, i) =>
                        (
                            tuning.GetValue(isSolo ? Guild_Milestones_Requirements_Solo : Guild_Milestones_Requirements_GuildBoss, i),
                            new Reward(MilestoneKind(i, isSolo), amount)
                        )
                ),
        ];

    static Currency MilestoneKind(int index, bool isSolo) =>
        (index % 4) switch
        {
            0 => isSolo ? Gems : GuildCoins,
            1 => isSolo ? GuildSoloKey : GuildShekels,
            2 => isSolo ? PokerChips : ShardsHeroPurple,
            _ when index == 19 => isSolo ? Orbs : HeroCard,
            _ => isSolo ? SummonScrolls
            : index % 8 == 3 ? Relics
            : Orbs,
        };
}
