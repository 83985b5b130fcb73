using static Rules.Enums;

namespace Rules;

/// <summary>A quest as it was dealt. Its place in the list says which quest it is.</summary>
public sealed class QuestEntry
{
    /// <summary>The sum of its counters when it was dealt.</summary>
    public int StartedWith { get; set; }

    /// <summary>The sum that completes it.</summary>
    public int Requirement { get; set; }
    public bool IsCollected { get; set; }
}

/// <summary>One cycle of the recruit missions. The record is missing until the player opens them.</summary>
public sealed class MissionsRecord
{
    public static readonly RecordKey<MissionsRecord> Key = new(UserDataType.RecruitMissions);

    /// <summary>The week in which the cycle began.</summary>
    public int WeekIndex { get; set; }

    /// <summary>The claimed steps by page.</summary>
    public Dictionary<string, List<int>> Collections { get; set; } = [];

    /// <summary>Summons by faction and rank.</summary>
    public Dictionary<string, Dictionary<string, int>> History { get; set; } = [];
    public List<int> Milestones { get; set; } = [];

    public void Begin(int week) => (WeekIndex, Collections, History, Milestones) = (week, [], [], []);

    public int LastWeek() => WeekIndex + RecruitMissionRules.DURATION_WEEKS - 1;

    public void CountSummon(ColorType faction, RarityType rarity)
    {
        History.TryAdd(faction.ToString(), []);
        var (ranks, rank) = (History[faction.ToString()], RecruitMissionRules.GetRecordedRank(rarity).ToString());
        ranks.Raise(rank, 1);
    }

    /// <summary>Summons that count for a step; for the top reward, the claimed steps of the page.</summary>
    public int GetCurrent(ColorType page, int step) =>
        step >= RecruitMissionRules.Steps
            ? Math.Min(Collections.GetValueOrDefault(page.ToString())?.Count ?? 0, RecruitMissionRules.Steps)
            : RecruitMissionRules.GetCurrent(
                (faction, rank) => History.GetValueOrDefault(faction.ToString())?.GetValueOrDefault(rank.ToString()) ?? 0,
                page,
                step
            );

    public bool IsCollected(ColorType page, int step) => Collections.GetValueOrDefault(page.ToString())?.Contains(step) == true;

    public bool IsReady(TuningDB tuning, ColorType page, int step) =>
        step is >= 0 and <= RecruitMissionRules.Steps
        && !IsCollected(page, step)
        && GetCurrent(page, step) >= RecruitMissionRules.GetRequirement(tuning, page, step);

    public void Collect(ColorType page, int step)
    {
        Collections.TryAdd(page.ToString(), []);
        Collections[page.ToString()].Add(step);
    }

    /// <summary>Claims what is left when the cycle ends, milestones of the bought tiers included.</summary>
    public List<Reward> ClaimRest(TuningDB tuning, int tiers)
    {
        var rest = new List<Reward>();
        foreach (var page in RecruitMissionRules.Pages)
            for (var step = 0; step <= RecruitMissionRules.Steps; step++)
                if (IsReady(tuning, page, step))
                {
                    Collect(page, step);
                    rest.Add(RecruitMissionRules.GetReward(tuning, page, step));
                }
        for (var milestone = 0; milestone < RecruitMissionRules.Milestones; milestone++)
            if (IsMilestoneReady(milestone, tiers))
            {
                Milestones.Add(milestone);
                rest.AddRange(RecruitMissionRules.GetMilestoneRewards(tuning, milestone));
            }
        return rest;
    }

    /// <summary>The medals: one for each claimed step.</summary>
    public int GetTotalMissionsCurrent() => RecruitMissionRules.Pages.Sum(page => GetCurrent(page, RecruitMissionRules.Steps));

    /// <param name="tiers">Premium tiers bought in this cycle.</param>
    public bool IsMilestoneReady(int milestone, int tiers) =>
        milestone >= 0
        && milestone < RecruitMissionRules.GetLockIndex(tiers)
        && !Milestones.Contains(milestone)
        && GetTotalMissionsCurrent() >= RecruitMissionRules.GetMilestoneReq(milestone);
}
