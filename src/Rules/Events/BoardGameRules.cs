using static Rules.Enums;

namespace Rules;

/// <summary>
/// The milestones of a board game. After the last one they begin again, each needing one round's points more.
/// Points and claims are counted over all rounds.
/// </summary>
/// <param name="kinds">What each milestone of a round pays.</param>
public sealed class MilestoneTrack(TuningDB tuning, TuningStats needs, TuningStats amounts, IReadOnlyList<Currency> kinds)
{
    /// <summary>The milestones in one round.</summary>
    public int Count => tuning.GetCount(needs);

    public IEnumerable<(long Needs, Reward Reward)> Round => Enumerable.Range(0, Count).Select(i => (Needs(i), RewardAt(i)));

    public long Needs(int claimed) => tuning.GetValue(needs, claimed % Count) + (long)(claimed / Count) * tuning.GetValue(needs, Count - 1);

    public Reward RewardAt(int claimed) => new(kinds[claimed % Count], tuning.GetValue(amounts, claimed % Count));

    public bool IsReady(int points, int claimed) => points >= Needs(claimed);

    /// <summary>The rewards that are reached and not claimed.</summary>
    public IEnumerable<Reward> Waiting(int points, int claimed)
    {
        for (; IsReady(points, claimed); claimed++)
            yield return RewardAt(claimed);
    }
}

/// <summary>The record of a board game that gives some of its currency every day.</summary>
public interface IDailyGift
{
    /// <summary>The day of the last gift; 0 before the first.</summary>
    int DailyRewardIndex { get; set; }
}

public static class DailyGifts
{
    public static bool IsDailyRewardReady(this IDailyGift game, int day) => game.DailyRewardIndex < day;

    /// <summary>Marks the day's gift as taken, and returns it.</summary>
    public static Reward TakeDailyReward(this IDailyGift game, TuningDB tuning, int day)
    {
        var reward = EventRules.GetEventFreeDailyReward(tuning, GameCalendar.WeekOfDay(day), isFirstDay: game.DailyRewardIndex == 0);
        game.DailyRewardIndex = day;
        return reward;
    }
}
