using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>Numbers of the weekly events and sales.</summary>
public static class EventRules
{
    /// <summary>The number of weeks that an ascension card runs. Its premium card is sold in the first.</summary>
    public const int AscensionWeeks = 4;

    const int LastPackageVipLevel = 6;

    static readonly Currency[] bountyPrizes = [ShardsHeroBlue, PokerChips, SummonScrolls, Orbs, ShardsArtifactUltra];

    /// <summary>The counter that a monthly task list reads; none for the medley, which counts claimed tasks.</summary>
    public static MivvoStats CounterOf(EventType type) =>
        type switch
        {
            EventType.MonthlyOrbs => MivvoStats.Count_Orbs,
            EventType.MonthlySummons => MivvoStats.Count_Summon,
            EventType.MonthlyPokerChips => MivvoStats.Count_Poker,
            EventType.MonthlyMiscArena => MivvoStats.Count_ArenaWins,
            EventType.MonthlyMiscFusion => MivvoStats.Count_FusionsElite,
            EventType.MonthlyMiscShops => MivvoStats.Count_PizzaSpent,
            EventType.MonthlyMiscTavern4Stars => MivvoStats.Count_Tavern4Stars,
            EventType.MonthlyMiscTavern5Stars => MivvoStats.Count_Tavern5Stars,
            _ => MivvoStats.None,
        };

    public static MivvoStats CounterOf(NewCurrencyEventQuestType quest) =>
        quest switch
        {
            NewCurrencyEventQuestType.DailyPoints => MivvoStats.DailyPoints,
            NewCurrencyEventQuestType.ConsumeGems => MivvoStats.GemsSpent,
            NewCurrencyEventQuestType.SummonScrolls => MivvoStats.Count_Summon,
            NewCurrencyEventQuestType.WinArenaBattles => MivvoStats.Count_ArenaWins,
            NewCurrencyEventQuestType.PurchaseMarketItem => MivvoStats.Count_MarketPurchases,
            NewCurrencyEventQuestType.CasinoRolls => MivvoStats.Count_Poker,
            NewCurrencyEventQuestType.SummonOrbs => MivvoStats.Count_Orbs,
            _ => MivvoStats.Count_PizzaSpent,
        };

    /// <summary>The product that opens the paid rewards of a login track; none for other events.</summary>
    public static PurchaseType PassOf(EventType type) =>
        type switch
        {
            EventType.BiWeeklyCard => PurchaseType.GoldenSealPass,
            EventType.CapsuleWeek => PurchaseType.CapsuleWeekPass,
            EventType.HolidayWeek => PurchaseType.HolidayWeekPass,
            _ => PurchaseType.None,
        };

    public static int PassDays(TuningDB tuning, EventType type) =>
        type == EventType.BiWeeklyCard ? tuning.Read<TuningDB.LoginCardDays>().LastDay + 1 : 7;

    /// <summary>The copies of its fighter that an ascension card brings when it is bought.</summary>
    public static List<Reward> AscensionFighters(AscensionCardData card, bool isPremium) =>
        [.. Enumerable.Repeat(new Reward(card.AscensionCardIndex, 1), isPremium ? 2 : 1)];

    public static int BountyRequirement(TuningDB tuning, NewCurrencyEventQuestType quest) =>
        tuning.GetValue(Event_Misc_NewCurrency_QuestsRequirements, (int)quest);

    public static Reward BountyReward(TuningDB tuning, NewCurrencyEventQuestType quest) =>
        new(Gems, tuning.GetValue(Event_Misc_NewCurrency_QuestsRewards, (int)quest));

    public static List<(int Needs, Reward Reward)> BountyMilestones(TuningDB tuning) =>
        [
            .. bountyPrizes.Select(
                (kind, i) =>
                    (
                        tuning.GetValue(Event_Misc_NewCurrency_MilestoneRequirements, i),
                        new Reward(kind, tuning.GetValue(Event_Misc_NewCurrency_MilestoneRewards, i))
                    )
            ),
        ];

    /// <summary>The rewards of the milestones that are reached and not claimed.</summary>
    public static List<Reward> ReadyBountyMilestones(TuningDB tuning, NewCurrencyEventData bounties) =>
        [
            .. BountyMilestones(tuning)
                .Skip(bounties.EventBountiesMilestone)
                .TakeWhile(step => step.Needs <= bounties.EventBounties)
                .Select(step => step.Reward),
        ];

    /// <summary>What the week's minigame gives each day to play with; more on the first visit.</summary>
    public static Reward GetEventFreeDailyReward(TuningDB tuning, int week, bool isFirstDay)
    {
        var (currency, amounts) = (EventCalendar.GetCurrency(week), tuning.ReadEach<DailyCurrency>()[isFirstDay ? 1 : 0]);
        return new(
            currency,
            currency switch
            {
                EventRockets => amounts.Rockets,
                EventDiceDust => amounts.DiceDust,
                EventHammers => amounts.Hammers,
                _ => amounts.SlotsTickets,
            }
        );
    }

    /// <summary>For a usual day, then for the first.</summary>
    [TuningRow(Event_FreeDailyRewards, Repeats = true)]
    sealed record DailyCurrency(int Rockets, int SlotsTickets, int DiceDust, int Hammers);

    public static EventType ValuePackageOf(int week) =>
        EventCalendar.GetWeekType(week) switch
        {
            WeekType.MonopolyOrbs => EventType.ValuePackageOrbs,
            WeekType.BattleshipScrolls => EventType.ValuePackageSummons,
            WeekType.CarSmashPokerChips => EventType.ValuePackagePoker,
            _ => EventType.ValuePackageMisc,
        };

    /// <summary>The goods of each value package that the player may buy.</summary>
    public static List<List<Reward>> ValuePackages(TuningDB tuning, int week, int vipLevel) =>
        [
            .. Enumerable
                .Range(0, tuning.GetCount(Sale_ValuePackage_Gems) - (vipLevel < LastPackageVipLevel ? 1 : 0))
                .Select(i => tuning.GetEventRewards(ValuePackageOf(week), i)!.FindAll(goods => goods.Amount > 0)),
        ];
}
