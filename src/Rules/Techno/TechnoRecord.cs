using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>The player's event week in the techno arena. It stays until the next event begins.</summary>
public sealed class TechnoRecord
{
    public static readonly RecordKey<TechnoRecord> Key = new(UserDataType.TechnoArena);

    public int weekId { get; set; }

    // The run in progress. The lists of its squad run side by side.
    public int? currentRun { get; set; }
    public int? division { get; set; }
    public List<int> heroIndexes { get; set; } = [];
    public List<int> heroLevels { get; set; } = [];
    public List<int> heroRanks { get; set; } = [];
    public List<int> heroAscensions { get; set; } = [];
    public List<int> hps { get; set; } = [];
    public List<int> hpMaxs { get; set; } = [];

    /// <summary>The trophies at stake in each fight, negative for a defeat.</summary>
    public List<int> fights { get; set; } = [];

    /// <summary>Profiles as JSON texts.</summary>
    public List<string> opponents { get; set; } = [];

    /// <summary>Who fought last, by slot.</summary>
    public List<int> savedFormation { get; set; } = [];

    // The squad that was registered last: a retry of that run proposes it again.
    public int? teamCacheIndex { get; set; }
    public List<string> teamCache { get; set; } = [];

    // The best attempt at each finished run.
    public List<List<int>> fightsRecord { get; set; } = [];
    public List<int> divisionRecord { get; set; } = [];
    public List<List<string>> opponentsRecord { get; set; } = [];

    /// <summary>Whom the Herodome has given in its present cycle.</summary>
    public List<int> collectedHeroes { get; set; } = [];
    public int topbar { get; set; }
    public int bundle { get; set; }

    /// <summary>The day of the last daily gift.</summary>
    public int gift { get; set; }

    [JsonIgnore]
    public int Wins => fights.Count(static trophies => trophies > 0);

    [JsonIgnore]
    public int Defeats => fights.Count(static trophies => trophies < 0);

    // ---------- runs ----------

    /// <summary>All fights are fought, too many are lost, or nobody is left to fight.</summary>
    public bool IsRunOver(TechnoRules rules) =>
        currentRun is not null
        && (fights.Count >= rules.MAX_RUN_FIGHTS || Defeats >= rules.MAX_DEFEATS || hps.Count > 0 && hps.TrueForAll(static hp => hp <= 0));

    public int CurrentRunTrophies(TechnoRules rules) => rules.GetTrophiesTotal(fights, division ?? 0);

    /// <summary>The trophies of a finished run.</summary>
    public int? GetRunRecord(TechnoRules rules, int run) =>
        run >= 0 && run < fightsRecord.Count ? rules.GetTrophiesTotal(fightsRecord[run], GetMyDivision(run)) : null;

    public int TotalEventTrophies(TechnoRules rules) => Enumerable.Range(0, fightsRecord.Count).Sum(run => GetRunRecord(rules, run) ?? 0);

    public int GetMyDivision(int run) => divisionRecord.ElementAtOrDefault(run);

    public bool IsRunAced(TechnoRules rules, int run) =>
        fightsRecord.ElementAtOrDefault(run)?.Count(static trophies => trophies > 0) >= rules.MAX_RUN_FIGHTS;

    /// <summary>The perfect run that has to be played in its next division before any other.</summary>
    public int? NextDivUnlock(TechnoRules rules)
    {
        for (var run = 0; currentRun is null && run < fightsRecord.Count; run++)
            if (IsRunAced(rules, run) && GetMyDivision(run) < TechnoRules.TopDivision)
                return run;
        return null;
    }

    /// <summary>The next run once its day has come, or a finished one that can still be improved.</summary>
    public bool MayStart(TechnoRules rules, int run, int day) =>
        currentRun is null
        && (
            NextDivUnlock(rules) is { } waiting
                ? run == waiting
                : run >= 0
                    && run <= Math.Min(fightsRecord.Count, rules.TOTAL_RUNS - 1)
                    && rules.GetUnlockDay(run, day) is null
                    && !IsRunAced(rules, run)
        );

    public void Register(TechnoRules rules, int run, IReadOnlyList<(string Id, HeroName Hero, HeroStanding Standing)> squad)
    {
        division = GetMyDivision(run) + (NextDivUnlock(rules) == run ? 1 : 0);
        currentRun = teamCacheIndex = run;
        teamCache = [.. squad.Select(static member => member.Id)];
        heroIndexes = [.. squad.Select(static member => (int)member.Hero)];
        heroLevels = [.. squad.Select(static member => member.Standing.Level)];
        heroRanks = [.. squad.Select(static member => member.Standing.Rank)];
        heroAscensions = [.. squad.Select(static member => member.Standing.Ascension)];
    }

    /// <summary>The share of health that a fighter of the squad has left; 1 while it is not known.</summary>
    public float GetMyHpPercentage(int heroIndex) =>
        heroIndexes.IndexOf(heroIndex) is >= 0 and var place && place < hps.Count && hpMaxs.ElementAtOrDefault(place) > 0
            ? hps[place] / (float)hpMaxs[place]
            : 1;

    /// <summary>Ends the run in progress and keeps the better attempt.</summary>
    /// <param name="raise">Gets each counter of a personal best, with the value that it must have at least.</param>
    /// <returns>What the run pays; nothing without a run.</returns>
    public List<Reward> FinalizeRun(TechnoRules rules, Action<MivvoStats, int> raise)
    {
        if (currentRun is not { } run)
            return [];
        var (trophies, rewards) = (CurrentRunTrophies(rules), rules.RunRewards(Wins, division ?? 0));
        if (GetRunRecord(rules, run) is not { } earlier)
        {
            fightsRecord.Add(fights);
            divisionRecord.Add(division ?? 0);
            opponentsRecord.Add(opponents);
        }
        else if (trophies >= earlier)
            (fightsRecord[run], divisionRecord[run], opponentsRecord[run]) = (fights, division ?? 0, opponents);
        raise(MivvoStats.TechnoRun, trophies);
        raise(MivvoStats.TechnoEvent, TotalEventTrophies(rules));
        raise(MivvoStats.Best_TechnoPoints, TotalEventTrophies(rules));
        (currentRun, division, fights, opponents, savedFormation) = (null, null, [], [], []);
        (heroIndexes, heroLevels, heroRanks, heroAscensions, hps, hpMaxs) = ([], [], [], [], [], []);
        return rewards;
    }

    // ---------- the week ----------

    /// <summary>A new event begins. No run may be in progress.</summary>
    public void Begin(int week)
    {
        (weekId, topbar, bundle, teamCacheIndex, teamCache) = (week, 0, 0, null, []);
        (fightsRecord, divisionRecord, opponentsRecord, collectedHeroes) = ([], [], [], []);
    }

    /// <summary>The prizes of the top bar that are reached and not claimed.</summary>
    public List<Reward> TopBarWaiting(TechnoRules rules)
    {
        var trophies = TotalEventTrophies(rules);
        return [.. rules.TopBar.Skip(topbar).TakeWhile(step => step.Needs <= trophies).Select(static step => step.Reward)];
    }

    /// <param name="lastCollection">The week of the last finale that was claimed.</param>
    public bool IsSeasonFinaleReady(TechnoRules rules, int week, int lastCollection) =>
        weekId < week && lastCollection < weekId && rules.FinaleTier(TotalEventTrophies(rules)) >= 0;

    /// <summary>The event week, the first days after it, and for as long as the finale waits.</summary>
    public bool IsActive(TechnoRules rules, int day, int lastCollection) =>
        GameCalendar.WeekOfDay(day) is var week
        && (week == weekId || week == weekId + 1 && day % 7 <= rules.COOL_OFF_PERIOD || IsSeasonFinaleReady(rules, week, lastCollection));

    public void RaiseBundle() => bundle = Math.Min(bundle + 1, TechnoRules.TopBundle);

    /// <summary>The fighters that the Herodome can give next: those still missing in this cycle, or all when none is.</summary>
    public List<int> Candidates(IReadOnlyList<int> offered) =>
        offered.Except(collectedHeroes).ToList() is { Count: > 0 } left ? left : [.. offered];

    /// <summary>Notes the fighter as given. After the last one the cycle starts over.</summary>
    public void Recruit(IReadOnlyList<int> offered, int hero) =>
        collectedHeroes = Candidates(offered).Count > 1 ? [.. collectedHeroes, hero] : [];
}
