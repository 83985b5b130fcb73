using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>How a scroll summon is paid. It is never sent: client and backend reach the same answer from the same wallet.</summary>
public enum ScrollPayment
{
    Free,
    Scrolls,
    Gems,
}

public static class SummonRules
{
    public const int Single = 1,
        Multi = 5,
        LargeScroll = 100,
        LargeOrb = 50;
    public const int MostBlueShardSummons = 50,
        MostPurpleShardSummons = 10;

    /// <summary>Fighters from purple shards and cards.</summary>
    public const int PurpleRank = (int)RankType.Elite;

    /// <summary>Scroll summons since each featured fighter of the week came last, by the fighter's number.</summary>
    public static readonly RecordKey<Dictionary<int, int>> ScrollCounts = new(UserDataType.ScrollRecords);

    /// <summary>The fighters of whom a hero card buys one.</summary>
    public static readonly RecordKey<List<int>> HeroCardOffer = new(UserDataType.HeroCardData);

    private static readonly (Currency Prize, MivvoStats Points, MivvoStats Claims)[] bonusBars =
    [
        (Currency.Orbs, MivvoStats.Count_Summon, MivvoStats.BonusSummons),
        (Currency.ShardsHeroPurple, MivvoStats.Count_Orbs, MivvoStats.BonusOrbs),
        (Currency.HeroCard, MivvoStats.Count_PurpleShards, MivvoStats.BonusShards),
    ];

    public static ScrollPayment PaymentOf(int size, int scrolls, bool isFreeSummonAvailable) =>
        size == Single && isFreeSummonAvailable ? ScrollPayment.Free
        : scrolls >= size ? ScrollPayment.Scrolls
        : ScrollPayment.Gems;

    [TuningRow(Price_Scrolls)]
    sealed record ScrollGems(int One, int Five);

    /// <param name="Usual">For one use.</param>
    [TuningRow(Tuning_ShardRequirement)]
    sealed record Shards(int Usual, int Elite, int BoxesForBadge);

    /// <summary>Gems for a scroll summon of this size.</summary>
    public static int GemPrice(TuningDB tuning, int size) =>
        size switch
        {
            Single => tuning.Read<ScrollGems>().One,
            LargeScroll => tuning.Read<ScrollGems>().Five * LargeScroll / Multi,
            _ => tuning.Read<ScrollGems>().Five,
        };

    /// <summary>One free scroll summon a day, from account level 2 and the third day on.</summary>
    public static bool IsFreeSummonOpen(int xpLevel, int daysSinceFirstLogin) => xpLevel >= 2 && daysSinceFirstLogin > 1;

    /// <summary>Fighters from orbs are at least one rank above the lowest.</summary>
    public static int OrbRank(int startingRank) => Math.Max(startingRank, 1);

    /// <summary>Shards for one use of this currency.</summary>
    public static int ShardCost(TuningDB tuning, Currency currency) =>
        currency switch
        {
            Currency.HeroCard => 1,
            Currency.ShardsHeroPurple or Currency.ShardsArtifactPurple or Currency.ShardsArtifactUltra or Currency.CharmShards => tuning
                .Read<Shards>()
                .Elite,
            _ => tuning.Read<Shards>().Usual,
        };

    public static int BonusBars => bonusBars.Length;

    /// <summary>The counters of a bonus bar: what fills it, and the prizes claimed so far.</summary>
    public static (MivvoStats Points, MivvoStats Claims) BonusCounters(int bar) => (bonusBars[bar].Points, bonusBars[bar].Claims);

    /// <summary>What fills the bar once.</summary>
    public static int BonusCost(TuningDB tuning, int bar) => Math.Max(tuning.GetValue(Summon_BonusRewardRequirements, bar), 1);

    /// <summary>Prizes that the bar holds now, to be claimed together.</summary>
    public static int BonusPrizes(TuningDB tuning, int bar, int points, int claims)
    {
        var cost = BonusCost(tuning, bar);
        return Math.Max(points - claims * cost, 0) / cost;
    }

    /// <summary>The bars open with three VIP levels in a row, of which the server names the last.</summary>
    public static bool IsBonusBarOpen(int vipLevel, int unlockLevel, int bar) => vipLevel - 1 >= unlockLevel - 2 + bar;

    public static Reward BonusReward(TuningDB tuning, int bar, int prizes) =>
        new(bonusBars[bar].Prize, prizes * tuning.GetValue(Summon_BonusRewards, bar));

    /// <param name="summons">The fighters of one scroll summon, in the order in which they came.</param>
    public static void CountScrolls(Dictionary<int, int> counts, List<int> summons)
    {
        foreach (var hero in counts.Keys.ToList())
            counts[hero] = summons.LastIndexOf(hero) is var last and >= 0 ? summons.Count - 1 - last : counts[hero] + summons.Count;
    }

    /// <summary>How much likelier a featured fighter comes after this number of summons without it.</summary>
    public static int OddsBoost(TuningDB tuning, bool isWhiteOrPurple, int summonsSince)
    {
        var steps = OddsBoostSteps(tuning, isWhiteOrPurple).Count(step => summonsSince >= step);
        return steps == 0 ? 1 : Math.Max(OddsBoostAt(tuning, steps - 1), 1);
    }

    /// <summary>The amount of a bag item from which its badge is shown.</summary>
    public static int BadgeAmount(TuningDB tuning, Currency currency) =>
        currency == Currency.CurrencyBox ? tuning.Read<Shards>().BoxesForBadge : ShardCost(tuning, currency);

    /// <summary>Summons without a featured fighter after which its odds rise.</summary>
    public static int[] OddsBoostSteps(TuningDB tuning, bool isWhiteOrPurple) =>
        tuning.GetArray(isWhiteOrPurple ? Summon_OddsBoost_Requirements_PW : Summon_OddsBoost_Requirements);

    public static int OddsBoostAt(TuningDB tuning, int step) => tuning.GetValue(Summon_OddsBoost_Multiplier, step);
}
