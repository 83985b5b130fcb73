using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>
/// The three lines of a new player's quests: campaign, recruiting, levelling. One counter holds the collected tiers of each line
/// as a decimal digit.
/// </summary>
public static class BeginnersQuestRules
{
    public const int Campaign = 0,
        Recruit = 1,
        LevelUp = 2,
        Lines = 3;

    /// <summary>The counter's value once the final prize is collected.</summary>
    public const int Finished = 999;

    /// <summary>The account level that ends the quests, whatever is collected.</summary>
    public const int EndsAt = 10;

    /// <summary>Fighters that the very first summon brings; they count for no quest.</summary>
    public const int RecruitsBefore = 5;

    private static readonly TuningStats[] rows = [BeginnersQuest_Campaign, BeginnersQuest_Recruit, BeginnersQuest_LevelUp];

    [TuningRow(BeginnersQuest_Rewards)]
    sealed record Prizes(int Scrolls, int Gold, int Shards, int Gems);

    public static int Digit(int line) =>
        line switch
        {
            Campaign => 1,
            Recruit => 10,
            _ => 100,
        };

    /// <summary>Tiers of the line that are collected.</summary>
    public static int Collected(int counter, int line) => line == LevelUp ? counter / 100 : counter / Digit(line) % 10;

    /// <summary>Tiers that can be collected now, all at once.</summary>
    public static int Ready(TuningDB tuning, int counter, int line, int current) =>
        Goals(tuning, line).Skip(Collected(counter, line)).Count(requirement => current >= requirement);

    public static Reward Reward(TuningDB tuning, int line, int tiers) =>
        line switch
        {
            Campaign => new(Currency.SummonScrolls, tiers * tuning.Read<Prizes>().Scrolls),
            Recruit => new(Currency.Gold, tiers * tuning.Read<Prizes>().Gold),
            _ => new(Currency.ShardsHeroBlue, tiers * tuning.Read<Prizes>().Shards),
        };

    public static Reward FinalReward(TuningDB tuning) => new(Currency.Gems, tuning.Read<Prizes>().Gems);

    /// <summary>The counter when every tier of every line is collected.</summary>
    public static int FinalQuestInteger(TuningDB tuning) =>
        Enumerable.Range(0, Lines).Sum(line => tuning.GetCount(rows[line]) * Digit(line));

    /// <summary>What each tier of the line asks for.</summary>
    public static int[] Goals(TuningDB tuning, int line) => tuning.GetArray(rows[line]);

    /// <summary>Collects all that is ready, the final prize included.</summary>
    /// <param name="current">The value that a line has reached.</param>
    public static (int Counter, List<Reward> Rewards) CollectRest(TuningDB tuning, int counter, Func<int, int> current)
    {
        var rest = new List<Reward>();
        if (counter >= Finished)
            return (counter, rest);
        for (var line = 0; line < Lines; line++)
            if (Ready(tuning, counter, line, current(line)) is > 0 and var tiers)
            {
                rest.Add(Reward(tuning, line, tiers));
                counter += tiers * Digit(line);
            }
        if (counter == FinalQuestInteger(tuning))
        {
            rest.Add(FinalReward(tuning));
            counter = Finished;
        }
        return (counter, rest);
    }
}
