/*
 * Works out what a step of a live event asks for and which rewards it gives. The currencies are
 * fixed in code, while the amounts come from tuning rows. GetEventRewards looks for monthly events
 * in one dictionary and handles the others in a switch. Rows whose places differ in meaning are
 * read as small records through Read, which caches them in the instance; plain lists go through
 * GetValue. Steps and days count from 0.
 */
using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

// What the live events ask for and pay. Steps past the end of a list stay at its first kind and its last amount.
public sealed partial class TuningDB
{
    /// <summary>
    /// Kinds needs at least one entry, because steps without their own fall back to the first.
    /// </summary>
    sealed record MonthlyEvent(TuningStats Requirements, TuningStats Rewards, params Currency[] Kinds);

    /// <summary>
    /// GetEventTaskCount throws KeyNotFoundException for a type that is neither listed here nor the
    /// ascension card. Kinds go by step: MonthlyOrbs has nine, so step 8 pays the ninth and step 9
    /// the first again.
    /// </summary>
    static readonly Dictionary<EventType, MonthlyEvent> monthlyEvents = new()
    {
        [EventType.MonthlyOrbs] = new(
            Event_Orbs_Requirements,
            Event_Orbs_Rewards,
            Gems,
            ShardsHeroPurple,
            Relics,
            Gems,
            ShardsHeroPurple,
            Relics,
            Gems,
            ShardsHeroPurple,
            ShardsHeroPurple
        ),
        [EventType.MonthlySummons] = new(
            Event_Scrolls_Requirements,
            Event_Scrolls_Rewards,
            ShardsMaterialBlue,
            Gems,
            ShardsMaterialBlue,
            Gems,
            ShardsMaterialBlue,
            Gems,
            ShardsHeroPurple,
            Gems,
            ShardsHeroPurple
        ),
        [EventType.MonthlyPokerChips] = new(
            Event_PokerChips_Requirements,
            Event_PokerChips_Rewards,
            ShardsArtifactBlue,
            Gems,
            ShardsArtifactBlue,
            Gems,
            ShardsArtifactBlue,
            Gems,
            ShardsHeroPurple,
            ShardsHeroPurple,
            ShardsArtifactPurple
        ),
        [EventType.MonthlyMiscArena] = new(
            Event_Misc_Arena_Requirements,
            Event_Misc_Arena_Rewards,
            ArtifactDust,
            ArtifactDust,
            ArtifactDust,
            ArtifactDust,
            ShardsArtifactPurple
        ),
        [EventType.MonthlyMiscFusion] = new(Event_Misc_Fusion_Requirements, Event_Misc_Fusion_Rewards, Gems),
        [EventType.MonthlyMiscShops] = new(Event_Misc_Shops_Requirements, Event_Misc_Shops_Rewards, PokerChips),
        [EventType.MonthlyMiscTavern4Stars] = new(Event_Misc_Tavern_4Star_Requirements, Event_Misc_Tavern_4Star_Rewards, SummonScrolls),
        [EventType.MonthlyMiscTavern5Stars] = new(Event_Misc_Tavern_5Star_Requirements, Event_Misc_Tavern_5Star_Rewards, Orbs),
        [EventType.MonthlyMiscAll] = new(
            Event_Misc_Milestone_Requirements,
            Event_Misc_Milestone_Rewards,
            ShardsHeroPurple,
            ShardsHeroPurple,
            ShardsHeroPurple,
            Relics,
            Relics
        ),
    };

    /// <summary>A misc event has five steps, which start again.</summary>
    const int MiscSteps = 5;

    /// <summary>
    /// Each card index takes two neighbouring entries, so the ten cover indexes 0 to 4; index 1
    /// pays Gems twice.
    /// </summary>
    static readonly Currency[] ascensionKinds =
    [
        SummonScrolls,
        SummonScrolls,
        Gems,
        Gems,
        SummonScrolls,
        SummonScrolls,
        Gems,
        Gems,
        SummonScrolls,
        SummonScrolls,
    ];

    /// <summary>
    /// Paired in the same way: index 0 gives SummonScrolls and Relics, index 1 SummonScrolls and
    /// Orbs. Kind and amount meet only by position, so a change of order must match the reward row.
    /// </summary>
    static readonly Currency[] ascensionPremiumKinds =
    [
        SummonScrolls,
        Relics,
        SummonScrolls,
        Orbs,
        SummonScrolls,
        Relics,
        SummonScrolls,
        Orbs,
        SummonScrolls,
        Relics,
    ];

    /// <summary>The tasks of a monthly list or an ascension card.</summary>
    public int GetEventTaskCount(EventType type) =>
        GetCount(type == EventType.AscensionCard ? Event_Orbs_Ascension_Requirements : monthlyEvents[type].Requirements);

    /// <summary>What a task of a live event asks for; each finished loop adds the row's last value.</summary>
    public int GetEventTaskRequirement(EventType type, int index, int loops)
    {
        // The day itself is the requirement, so loops has no effect.
        if (type == EventType.BiWeeklyCard)
            return index;
        // An event without an entry gives null here and so asks for 0, where GetEventTaskCount
        // would throw.
        var row = type == EventType.AscensionCard ? Event_Orbs_Ascension_Requirements : monthlyEvents.GetValueOrDefault(type)?.Requirements;
        if (row is not { } stat)
            return 0;
        // With a row of 10/20/50, index 1 asks for 20 at first and for 20 + 2 × 50 = 120 after two
        // loops. Negative loops count as none.
        return GetValue(stat, index) + Math.Max(loops, 0) * GetMax(stat);
    }

    /// <summary>What a step of a live event pays; nothing for an event that pays in its own way.</summary>
    /// <param name="isPremium">The premium track of the ascension card.</param>
    public List<Reward>? GetEventRewards(EventType type, int index, bool isPremium = false)
    {
        if (monthlyEvents.TryGetValue(type, out var monthly))
        {
            // This rests on the enum's order: misc events must be numbered from MonthlyMiscArena
            // up, the other monthly ones below it. Index 7 of a misc event becomes step 2. A
            // negative step would fail at Kinds.
            var step = type >= EventType.MonthlyMiscArena ? index % MiscSteps : index;
            // MonthlyMiscFusion names only Gems, so its steps 1 to 4 pay Gems too.
            var kind = monthly.Kinds[step < monthly.Kinds.Length ? step : 0];
            return [new(kind, GetValue(monthly.Rewards, step))];
        }
        switch (type)
        {
            case EventType.BiWeeklyCard:
                return GetLoginCardRewards(index);
            case EventType.AscensionCard:
                // Row and kinds are chosen together, so that both belong to the same track.
                var (row, kinds) = isPremium
                    ? (Event_Orbs_Ascension_RewardsPremium, ascensionPremiumKinds)
                    : (Event_Orbs_Ascension_Rewards, ascensionKinds);
                // Index 3 pays steps 6 and 7.
                return [AscensionStep(2 * index), AscensionStep(2 * index + 1)];
                // Past the tenth step the last kind stays, whereas monthly events return to their
                // first.
                Reward AscensionStep(int step) => new(kinds[Math.Min(step, kinds.Length - 1)], GetValue(row, step));
            case EventType.ValuePackageOrbs:
                return GetPackage(index, (Orbs, Sale_ValuePackage_Orbs), (EventDiceDust, Sale_ValuePackage_Dice));
            case EventType.ValuePackageSummons:
                return GetPackage(index, (SummonScrolls, Sale_ValuePackage_Scrolls), (EventRockets, Sale_ValuePackage_Rockets));
            case EventType.ValuePackagePoker:
                return GetPackage(index, (PokerChips, Sale_ValuePackage_PokerChips), (EventHammers, Sale_ValuePackage_Hammers));
            case EventType.ValuePackageMisc:
                return GetPackage(index, (GuildShekels, Sale_ValuePackage_GuildShekels), (SlotsTickets, Sale_ValuePackage_SlotsTickets));
            case EventType.CapsuleWeek:
                var capsules = Read<CapsuleDay>();
                // A row value of 10 pays 10 at indexes 0 to 2, 20 at 3 to 5 and 30 from 6 on.
                var times = index switch
                {
                    <= 2 => 1,
                    <= 5 => 2,
                    _ => 3,
                };
                return
                [
                    new(SummonScrolls, times * capsules.Scrolls),
                    new(Gems, times * capsules.PassGems),
                    new(SummonScrolls, times * capsules.PassScrolls),
                ];
            case EventType.HolidayWeek:
                var holiday = Read<HolidayDay>();
                // Only index 6 pays double.
                var factor = index == 6 ? 2 : 1;
                return
                [
                    new(ShardsHeroPurple, factor * holiday.PurpleShards),
                    new(ShardsHeroPurple, factor * holiday.PassPurpleShards),
                    new(Gems, factor * holiday.PassGems),
                ];
            default:
                // Callers must be ready for null, which is not the same as an empty list.
                Core.LogWarning("The event {0} has no reward list.", type);
                return null;
        }
    }

    List<Reward> GetLoginCardRewards(int day)
    {
        var days = Read<LoginCardDays>();
        // Tested first, because the last day has its own row and would otherwise get the prizes of
        // an ordinary day.
        if (day == days.LastDay)
        {
            var last = Read<LoginCardEnd>();
            return [new(Gems, last.Gems), new(Orbs, last.Orbs), new(SummonScrolls, last.Scrolls)];
        }
        // The record names two rows, so one must be passed; without it Read takes the first, the
        // standard prizes. With Halfway at 15, day 14 reads the standard row and day 15 the other.
        var prizes = Read<LoginCardPrizes>(day < days.Halfway ? Sale_LoginCard_StandardPrizes : Sale_LoginCard_HalfwayPrizes);
        // Days count from 0, so the card opens on an even day, with PokerChips.
        return day % 2 != 0
            ? [new(Gems, prizes.OddGems), new(Gems, prizes.OddMoreGems), new(SummonScrolls, prizes.OddScrolls)]
            : [new(PokerChips, prizes.EvenChips), new(ShardsHeroPurple, prizes.EvenPurpleShards), new(SummonScrolls, prizes.EvenScrolls)];
    }

    /// <summary>
    /// One index reads all the rows, and a shorter row stays at its last value. The caller's own
    /// pairs follow the gems and shards in the order given.
    /// </summary>
    List<Reward> GetPackage(int index, params ReadOnlySpan<(Currency Kind, TuningStats Row)> own)
    {
        var rewards = new List<Reward>
        {
            new(Gems, GetValue(Sale_ValuePackage_Gems, index)),
            new(ShardsHeroPurple, GetValue(Sale_ValuePackage_PurpleShards, index)),
        };
        foreach (var (kind, row) in own)
            rewards.Add(new(kind, GetValue(row, index)));
        return rewards;
    }

    /// <summary>Multiplied by day.</summary>
    [TuningRow(Sale_CapsuleWeek_Rewards)]
    sealed record CapsuleDay(int Scrolls, int PassGems, int PassScrolls);

    /// <summary>
    /// Values meet parameters by position, so swapping two parameters would swap their amounts
    /// without an error.
    /// </summary>
    [TuningRow(Sale_HolidayWeek_Rewards)]
    sealed record HolidayDay(int PurpleShards, int PassPurpleShards, int PassGems);

    /// <summary>From 0.</summary>
    [TuningRow(Sale_LoginCard_Days)]
    internal sealed record LoginCardDays(int Halfway, int LastDay);

    /// <summary>On odd and on even days.</summary>
    [TuningRow(Sale_LoginCard_StandardPrizes, Sale_LoginCard_HalfwayPrizes)]
    sealed record LoginCardPrizes(int OddGems, int OddMoreGems, int OddScrolls, int EvenChips, int EvenPurpleShards, int EvenScrolls);

    /// <summary>
    /// No parameter has a default, so a short row repeats its last value: 500/10 would give 10 orbs
    /// and 10 scrolls.
    /// </summary>
    [TuningRow(Sale_LoginCard_FinalPrizes)]
    sealed record LoginCardEnd(int Gems, int Orbs, int Scrolls);
}
