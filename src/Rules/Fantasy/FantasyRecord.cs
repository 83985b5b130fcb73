using static Rules.Enums;

namespace Rules;

/// <summary>The player's Storybook. A method that claims something marks it here and returns what the caller has to pay.</summary>
public sealed class FantasyRecord
{
    public static readonly RecordKey<FantasyRecord> Key = new(UserDataType.FantasyData);

    public int WeekId { get; set; }

    /// <summary>Chapters cleared this week.</summary>
    public int Level { get; set; }
    public int TiersCollected { get; set; }
    public int TicketsUsed { get; set; }

    /// <summary>Over all rounds of the track.</summary>
    public int MilestonesCollected { get; set; }

    /// <summary>The day on which the free tickets were last claimed.</summary>
    public int TicketCollection { get; set; }

    /// <summary>The day on which the ticket pack was last bought.</summary>
    public int TicketPurchase { get; set; }
    public int BundlePurchases { get; set; }
    public int BoxesPurchases { get; set; }
    public int BoxesCollected { get; set; }
    public int BoxesOpened { get; set; }
    public int PerkPoints { get; set; }
    public int PerksCollected { get; set; }

    /// <summary>The chosen option of each perk; -1 for none.</summary>
    public List<int> PerkSelections { get; set; } = [];

    /// <summary>Ranks count from 0; -1 is none.</summary>
    public int FinalePosition { get; set; } = -1;

    /// <summary>One for each week of the season whose event is over.</summary>
    public List<int> WeekPositions { get; set; } = [];

    /// <summary>The chapters cleared in each earlier week of the season.</summary>
    public List<int> WeekResults { get; set; } = [];
    public List<int> HeroItems { get; set; } = [];
    public List<int> HeroPurchases { get; set; } = [];
    public List<int> MarketItemsHard { get; set; } = [0, 1, 2, 3];
    public List<int> MarketItemsPendants { get; set; } = [];
    public List<int> MarketPurchases { get; set; } = [];

    public int MonthlyScore(FantasyRules rules) => (WeekResults.Sum() + Level) * rules.FinalPointsPerLevel;

    /// <summary>The rank of this week or of the season.</summary>
    public int Position(FantasyRules rules, bool isFinale) =>
        isFinale ? FinalePosition
        : rules.WeekIndex >= 0 && rules.WeekIndex < WeekPositions.Count ? WeekPositions[rules.WeekIndex]
        : -1;

    /// <summary>The counter that holds the week whose rank reward was claimed last.</summary>
    public static MivvoStats Ledger(bool isFinale) => isFinale ? MivvoStats.FantasyFinaleCollection : MivvoStats.FantasyWeeklyCollection;

    /// <summary>Moves on to a later week. Weeks that were missed count as played without a score.</summary>
    public void BeginWeek(FantasyRules week)
    {
        if (WeekId < week.StartingWeekIndex)
        {
            (WeekResults, WeekPositions, FinalePosition) = ([], [], -1);
            if (WeekId > 0)
                (PerkPoints, PerksCollected, PerkSelections) = (0, 0, []);
        }
        else
            WeekResults.Add(Level);
        while (WeekResults.Count < week.WeekIndex)
            WeekResults.Add(0);
        while (WeekPositions.Count < week.WeekIndex)
            WeekPositions.Add(-1);
        (WeekId, Level, TiersCollected, TicketsUsed, MilestonesCollected) = (week.Week, 0, 0, 0, 0);
        (MarketPurchases, HeroPurchases) = ([], []);
    }

    /// <summary>Counts a battle, and returns the new values of the counters that it has changed.</summary>
    public (MivvoStats Counter, int Value)[] CountBattle(FantasyRules rules, int levelsBeat, Func<MivvoStats, int> counters)
    {
        TicketsUsed++;
        Level += levelsBeat;
        return
        [
            Add(MivvoStats.FantasyLevelsBeaten, levelsBeat),
            Add(MivvoStats.FantasyTicketsSpent, 1),
            Best(MivvoStats.FantasyMaxStageReached, rules.TierOf(Level)),
            Best(MivvoStats.Best_FantasyWeekly, Level),
            Best(MivvoStats.Best_FantasyMonthly, MonthlyScore(rules)),
        ];

        (MivvoStats, int) Add(MivvoStats counter, int more) => (counter, counters(counter) + more);
        (MivvoStats, int) Best(MivvoStats counter, int value) => (counter, Math.Max(counters(counter), value));
    }

    /// <summary>The values of the two boards. Each carries its first week.</summary>
    public (StatisticsType Board, int Score)[] Scores(FantasyRules rules) =>
        [
            (StatisticsType.FantasyWeekly, StatisticsRules.FormatWeekly(rules.Week, Level)),
            (StatisticsType.FantasyMonthly, StatisticsRules.FormatWeekly(rules.StartingWeekIndex, MonthlyScore(rules))),
        ];

    public bool IsTierReached(FantasyRules rules) => TiersCollected < rules.TierOf(Level);

    // ---------- the ticket track and its boxes ----------

    /// <summary>Tickets spent in the round of the track that is being claimed.</summary>
    public int TrackProgress(FantasyRules rules) => TicketsUsed - MilestonesCollected / rules.Milestones.Count * rules.Milestones[^1].Needs;

    public bool IsMilestoneReached(FantasyRules rules) =>
        TrackProgress(rules) >= rules.Milestones[MilestonesCollected % rules.Milestones.Count].Needs;

    public List<Reward> ClaimMilestones(FantasyRules rules)
    {
        List<Reward> rewards = [];
        while (rules.IsEventOn && IsMilestoneReached(rules))
            rewards.Add(rules.Milestones[MilestonesCollected++ % rules.Milestones.Count].Reward);
        return rewards;
    }

    public int SpinBoxes() => BoxesCollected - BoxesOpened;

    public List<FantasySpinData> OpenBoxes(FantasyRules rules, List<int> rolls)
    {
        BoxesOpened += rolls.Count;
        return rolls.ConvertAll(rules.Spin);
    }

    // ---------- perks ----------

    public IEnumerable<FantasyStep> ReadySteps(FantasyRules rules) =>
        rules.Ladder.Skip(PerksCollected).TakeWhile(step => PerkPoints >= step.Needs);

    public List<Reward> ClaimPerks(FantasyRules rules)
    {
        var rewards = ReadySteps(rules).Select(static step => step.Reward).ToList();
        PerksCollected += rewards.Count;
        return rewards;
    }

    /// <summary>Claims what is left when a week ends. Steps of the perk ladder wait until the season ends.</summary>
    public List<Reward> ClaimRest(FantasyRules rules)
    {
        var rewards = ClaimMilestones(rules);
        for (; IsTierReached(rules); TiersCollected++)
            rewards.AddRange(rules.GetStageCompletionRewards());
        // Perk points end with the season, and the letter may be opened after it.
        PerkPoints += rewards.Where(static reward => Equals(reward.Kind, LocalPrize.FantasyPerkPoints)).Sum(static reward => reward.Amount);
        rewards.RemoveAll(static reward => Equals(reward.Kind, LocalPrize.FantasyPerkPoints));
        if (rules.IsFinalWeek && PerkPoints > 0)
            rewards.AddRange(ClaimPerks(rules));
        return rewards;
    }

    /// <summary>In percent.</summary>
    public int GetTotalPerkStatBoost(FantasyRules rules, BattleStatType stat) =>
        rules.Ladder.Take(PerksCollected).Where(step => step.Stat == stat).Sum(static step => step.Boost);

    public bool HasPerk(int perkIndex) => perkIndex < PerksCollected / FantasyRules.WIDGETS_PER_PERK;

    public bool HasPerkToChoose() =>
        Enumerable.Range(0, PerksCollected / FantasyRules.WIDGETS_PER_PERK).Any(perk => GetPerkSelection(perk) < 0);

    public int GetPerkSelection(int perkIndex) => perkIndex < PerkSelections.Count ? PerkSelections[perkIndex] : -1;

    /// <summary>Returns whether the choice has changed.</summary>
    public bool SetPerkSelection(int perkIndex, int selectionIndex)
    {
        while (PerkSelections.Count <= perkIndex)
            PerkSelections.Add(-1);
        var isNew = PerkSelections[perkIndex] != selectionIndex;
        PerkSelections[perkIndex] = selectionIndex;
        return isNew;
    }

    public int Bought(FantasyOffer offer) => MarketPurchases.Count(index => index == offer.Index);
}
