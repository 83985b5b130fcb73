using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>The numbers of the techno arena: its calendar, trophies and rewards.</summary>
public sealed class TechnoRules(TuningDB tuning)
{
    public const int TopDivision = 3,
        TopBundle = 2,
        FightersInBattle = 6,
        HerodomeHeroes = 6;

    /// <summary>In a formation: nobody stands on this slot.</summary>
    public const int Nobody = -1;

    static readonly Currency[] technoTopBarPrizes = [Currency.TechnoCoins, Currency.TechnoCoins, Currency.Orbs, Currency.TechnoCrystal],
        technoMilestoneRewards = [Currency.MasteryScrollClass, Currency.MasteryScrollFaction, Currency.TechnoCrystal, Currency.Orbs];

    static readonly (TuningStats Row, Currency[] Kinds)[] technoArenaRewards =
    [
        (TechnoArena_Bundle1, [Currency.Gems, Currency.SummonScrolls, Currency.TechnoCrystal]),
        (TechnoArena_Bundle2, [Currency.Orbs, Currency.ShardsArtifactPurple, Currency.TechnoCrystal]),
        (TechnoArena_Bundle3, [Currency.ShardsHeroPurple, Currency.HeroCard, Currency.TechnoCrystal]),
    ];

    static readonly (Currency Kind, TuningStats Row, int Unit)[] finaleRewards =
    [
        (Currency.Gems, TechnoArena_EndOfEvent_Rewards_Gems, 250),
        (Currency.TechnoCoins, TechnoArena_EndOfEvent_Rewards_Coins, 500),
        (Currency.ShardsHeroPurple, TechnoArena_EndOfEvent_Rewards_PurpleShards, 5),
        (Currency.TechnoCrystal, TechnoArena_EndOfEvent_Rewards_Crystals, 5),
    ];

    [TuningRow(TechnoArena_Values)]
    sealed record ValuesRow(
        int DefeatCoins,
        int VictoryCoins,
        int MostTickets,
        int FirstTickets,
        int TeamSize,
        int MostDefeats,
        int HealPercent,
        int FightsPerRun,
        int FirstDayRuns,
        int RunsPerDay,
        int TicketGems,
        int HeroCrystals,
        int CoolOffDay,
        int DailyCoins,
        int OpensAtLevel,
        int AutoOpensAtLevel
    );

    ValuesRow Values => tuning.Read<ValuesRow>();

    public int BATTLE_REWARD_DEFEAT => Values.DefeatCoins;
    public int BATTLE_REWARD_VICTORY => Values.VictoryCoins;
    public int MAX_TICKETS => Values.MostTickets;
    public int STARTING_TICKETS => Values.FirstTickets;
    public int TEAM_SIZE => Values.TeamSize;
    public int MAX_DEFEATS => Values.MostDefeats;

    /// <summary>Percent of their health that a resting fighter regains in each fight.</summary>
    public int HERO_HEAL => Values.HealPercent;
    public int MAX_RUN_FIGHTS => Values.FightsPerRun;
    public int FIRST_DAY_RUNS => Values.FirstDayRuns;
    public int ADDED_RUNS_PER_DAY => Math.Max(1, Values.RunsPerDay);
    public int TICKET_PRICE => Values.TicketGems;
    public int HERO_CRYSTAL_COST => Values.HeroCrystals;

    /// <summary>The last day of the following week on which the event is still listed.</summary>
    public int COOL_OFF_PERIOD => Values.CoolOffDay;
    public int FREE_DAILY_COINS => Values.DailyCoins;
    public int XP_LOCK => Values.OpensAtLevel;
    public int XP_AUTO_LOCK => Values.AutoOpensAtLevel;
    public int TOTAL_RUNS => FIRST_DAY_RUNS + 6 * ADDED_RUNS_PER_DAY;

    // ---------- the week ----------

    public static bool IsEventWeek(int week) => week % 2 == 0;

    /// <summary>This week if the event runs in it, otherwise the one before.</summary>
    public static int LastEventWeek(int week) => week - week % 2;

    /// <summary>The day of the week, from 0, on which a run opens; null when it is open on <paramref name="day"/>.</summary>
    public int? GetUnlockDay(int run, int day) =>
        run >= FIRST_DAY_RUNS && Math.Min((run - FIRST_DAY_RUNS) / ADDED_RUNS_PER_DAY + 1, 6) is var opens && day % 7 < opens
            ? opens
            : null;

    /// <summary>Only fighters of these factions may join the run. The draws and their order are fixed, so everybody gets the same.</summary>
    public static ColorType[] GetFactions(int week, int run)
    {
        var dice = new SeededRandom(run + week * 100);
        var count = 2 + dice.Next(3);
        var keys = Enumerable.Range(0, 5).Select(_ => dice.Next()).ToArray();
        ColorType[] drawn = [.. Enumerable.Range(0, 5).OrderBy(faction => keys[faction]).Take(count).Order().Select(i => (ColorType)i)];
        return drawn.Contains(ColorType.Purple) ? [.. drawn, ColorType.White] : drawn;
    }

    // ---------- trophies ----------

    int DivisionPercent(int division) => tuning.GetValue(TechnoArena_Division_TrophyMultiplier, division);

    int Scaled(int amount, int division) => (int)(amount * (DivisionPercent(division) / 100f));

    public int GetFightTrophies(int fight, int division) => Scaled(tuning.GetValue(TechnoArena_Division_Trophies, fight), division);

    public int GetDivisionTrophiesCap(int division) => division < 0 ? 0 : Scaled(PerfectRunTrophies, division);

    int PerfectRunTrophies => tuning.GetArray(TechnoArena_Division_Trophies).Take(MAX_RUN_FIGHTS).Sum();

    /// <summary>What a week of perfect runs in the top division earns.</summary>
    public int MostEventTrophies()
    {
        var (perfect, run) = (PerfectRunTrophies, 0);
        for (var division = 0; division <= TopDivision; division++)
            run += Scaled(perfect, division);
        return TOTAL_RUNS * run;
    }

    /// <summary>A run earns all that the lower divisions are worth, and its wins. Defeats take nothing away.</summary>
    public int GetTrophiesTotal(IEnumerable<int> fights, int division) =>
        Enumerable.Range(0, division).Sum(GetDivisionTrophiesCap) + fights.Sum(static trophies => Math.Max(0, trophies));

    /// <summary>The power of the opponent in a fight, against that of the six strongest of the squad.</summary>
    public int OpponentPower(int squadPower, int fight, int division)
    {
        var (first, last) = (tuning.GetMax(TechnoArena_MatchMaking_Base), tuning.GetMax(TechnoArena_MatchMaking_Top));
        var percent = first + (last - first) * fight / (double)Math.Max(1, MAX_RUN_FIGHTS - 1);
        return (int)(squadPower * percent / 100 * Math.Sqrt(DivisionPercent(division) / 100.0));
    }

    // ---------- rewards ----------

    public Reward FightReward(bool won) => new(Currency.TechnoCoins, won ? BATTLE_REWARD_VICTORY : BATTLE_REWARD_DEFEAT);

    public Reward DailyGift => new(Currency.TechnoCoins, FREE_DAILY_COINS);

    /// <summary>The coins of a run by its wins. Only the highest step that is reached pays.</summary>
    public List<(int Wins, Reward Reward)> RunTiers(int division) =>
        [
            .. tuning
                .GetArray(TechnoArena_PerRun_WinRequirements)
                .Select(
                    (wins, i) => (wins, new Reward(Currency.TechnoCoins, Scaled(tuning.GetValue(TechnoArena_PerRun_Rewards, i), division)))
                ),
        ];

    /// <summary>A perfect run below the top division also pays the ticket for the next one.</summary>
    public List<Reward> RunRewards(int wins, int division)
    {
        List<Reward> rewards = [.. RunTiers(division).Where(tier => tier.Wins <= wins).TakeLast(1).Select(static tier => tier.Reward)];
        if (wins >= MAX_RUN_FIGHTS && division < TopDivision)
            rewards.Add(new(Currency.TechnoTickets, 1));
        return rewards;
    }

    /// <summary>For the week's trophies, claimed in order.</summary>
    public List<(int Needs, Reward Reward)> TopBar =>
        Ladder(TechnoArena_TopBar_Requirements, TechnoArena_TopBar_Prizes, technoTopBarPrizes);

    /// <summary>For the coins held. Claiming the last one spends the highest requirement, and the track starts over.</summary>
    public List<(int Needs, Reward Reward)> Milestones =>
        Ladder(TechnoArena_Milestone_Requirements, TechnoArena_Milestone_Rewards, technoMilestoneRewards);

    List<(int, Reward)> Ladder(TuningStats needs, TuningStats amounts, Currency[] kinds) =>
        [.. tuning.GetArray(needs).Select((need, i) => (need, new Reward(kinds[i % kinds.Length], tuning.GetValue(amounts, i))))];

    public int[] FinaleRequirements => tuning.GetArray(TechnoArena_EndOfEvent_Requirements);

    /// <summary>-1 below the first tier.</summary>
    public int FinaleTier(int trophies) => FinaleRequirements.Count(needs => needs <= trophies) - 1;

    public List<Reward> FinaleRewards(int tier) =>
        [
            .. from reward in finaleRewards
            let range = tuning.Read<RankingRewards.Amounts>(reward.Row)
            let amount = (int)(
                range.Lowest + (range.Highest - range.Lowest) * (double)tier / Math.Max(1, FinaleRequirements.Length - 1) + 0.5
            )
            select new Reward(reward.Kind, amount - amount % reward.Unit),
        ];

    public List<Reward> BundleGoods(int tier) =>
        [.. technoArenaRewards[tier].Kinds.Select((kind, i) => new Reward(kind, tuning.GetValue(technoArenaRewards[tier].Row, i)))];

    /// <summary>The Herodome takes this fighter in exchange.</summary>
    public static bool IsFood(HeroDataRaw kind, int rank) => kind._rarity == RarityType.Super && rank == (int)RankType.ElitePlus;
}
