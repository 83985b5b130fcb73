using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What raises a player's stall income beside the stall itself.</summary>
/// <param name="VipLevel">0 without VIP.</param>
/// <param name="HasGamePass">The pass covers today.</param>
public readonly record struct StallBonus(int VipLevel, bool HasGamePass);

/// <summary>Costs, times and payments of a weapon stall. Stars: −1 not in reach, 0 waits to be unlocked, 1 to 7 open for business.</summary>
public static class StallRules
{
    public const int SilverFromStars = 6,
        LanternStars = 7,
        StallsPerStage = 5,
        Stalls = 20;

    /// <param name="CollectionsPerLevel">After this many runs a stall can rise.</param>
    /// <param name="BaseTickets">What a run costs on the first level.</param>
    [TuningRow(Stall_Stats)]
    private sealed record Stats(int CollectionsPerLevel, int PercentPerStar, int _2, int XpPerTicket, int BaseTickets, int GoldPerSilver);

    /// <summary>Pizzas that open the stall for one run.</summary>
    public static int TicketCost(TuningDB tuning, int level) => tuning.Read<Stats>().BaseTickets + level - 1;

    public static TimeSpan Duration(TuningDB tuning, int level) => TimeSpan.FromMinutes(tuning.GetValue(Stall_Durations, level - 1));

    /// <summary>
    /// How long a run has been going on. A clock that was set back must not stop the stall for hours. Nor do whole days end the run:
    /// the backend has added them to its clock, and the client learns of it with the next answer.
    /// </summary>
    public static TimeSpan Lapsed(DateTime openedAt, DateTime now)
    {
        var lapsed = now - openedAt;
        return lapsed < TimeSpan.Zero ? (lapsed - TimeSpan.FromDays(Math.Round(lapsed.TotalDays))).Duration() : lapsed;
    }

    public static int LevelCap(TuningDB tuning) => tuning.GetCount(Stall_GoldYield);

    public static int GoldPayout(TuningDB tuning, int stars, int level, StallBonus bonus)
    {
        var pass = bonus.HasGamePass ? 1 + GamePassRules.GoldPercent(tuning) / 100f : 1;
        var value =
            pass * (VipRules.ShopBonus(tuning, bonus.VipLevel) * StarFactor(tuning, stars)) * tuning.GetValue(Stall_GoldYield, level - 1);
        return Core.MivvoRoundDown(value);
    }

    public static int SilverPayout(TuningDB tuning, int stars, int level, StallBonus bonus) =>
        Core.RoundUpBy(GoldPayout(tuning, stars, level, bonus) / SilverGoldRatio(tuning), 10);

    /// <summary>Gold for one silver.</summary>
    public static int SilverGoldRatio(TuningDB tuning) => Math.Max(tuning.Read<Stats>().GoldPerSilver, 1);

    /// <summary>What one run pays. From six stars on the player chooses between silver and gold.</summary>
    public static Reward Payout(TuningDB tuning, int stars, int level, bool isGoldOn, StallBonus bonus) =>
        stars >= SilverFromStars && !isGoldOn
            ? new(Currency.Silver, SilverPayout(tuning, stars, level, bonus))
            : new(Currency.Gold, GoldPayout(tuning, stars, level, bonus));

    public static int XpReward(TuningDB tuning, int stars, int level, StallBonus bonus)
    {
        var pass = bonus.HasGamePass ? 1 + GamePassRules.XpPercent(tuning) / 100f : 1;
        return (int)
            MathF.Round(
                pass * StarFactor(tuning, stars) * (tuning.Read<Stats>().XpPerTicket * TicketCost(tuning, level)),
                MidpointRounding.ToEven
            );
    }

    public static int LevelUpCost(TuningDB tuning) => tuning.Read<Stats>().CollectionsPerLevel;

    /// <summary>Collections of all time that the next level, or the next top prize after the last level, asks for.</summary>
    public static int LevelUpRequirement(TuningDB tuning, int level, int topPrizes) => LevelUpCost(tuning) * (level + topPrizes);

    /// <summary>Zone tokens for a level-up, by the level that is left.</summary>
    public static int LevelUpTokens(TuningDB tuning, int level) => TicketCost(tuning, level) * LevelUpCost(tuning) / 2;

    /// <summary>
    /// The gold pack of the shop, by which many rewards are measured: as many runs of the best stall as a full stock of pizzas pays for.
    /// </summary>
    /// <param name="stalls">Stars and level of the open stalls, in street order.</param>
    public static int GoldPackage(
        TuningDB tuning,
        IEnumerable<(int Stars, int Level)> stalls,
        int ticketMax,
        StallBonus bonus,
        bool isPremium
    )
    {
        var best = stalls
            .Where(stall => stall.Stars > 0)
            .Select(stall => (Gold: GoldPayout(tuning, stall.Stars, stall.Level, bonus), stall.Level))
            .DefaultIfEmpty()
            .MaxBy(stall => stall.Gold);
        if (best.Gold == 0)
            return 1000;
        var pack = tuning.Read<CurrencyPackRules.GrowingPack>(Shop_Gold_Packages_GemPrices);
        var percent = Math.Max(pack.TicketsPercent, 1) / 100f;
        var value = (int)((float)ticketMax / TicketCost(tuning, best.Level) * best.Gold / percent);
        if (isPremium)
            value *= Math.Min(pack.PremiumFactor, tuning.Read<Core.UnitGrowth>(Tuning_Gold_Unit).PremiumFactor);
        return Core.MivvoRoundDownBigTime(value, 2);
    }

    /// <summary>Each star above the first adds its percentage to gold and XP.</summary>
    public static float StarFactor(TuningDB tuning, int stars) => PercentForStar(tuning) * (stars - 1) / 100f + 1;

    public static int PercentForStar(TuningDB tuning) => tuning.Read<Stats>().PercentPerStar;

    /// <summary>What each run of a stall with a lantern pays on top.</summary>
    public static int CandlesPerRun(TuningDB tuning) => tuning.GetValue(AscensionCoins_Tuning, 0);
}
