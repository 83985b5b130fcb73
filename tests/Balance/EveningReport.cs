/*
 * Plays a first evening with many machine players, once careless and once attentive, and prints
 * how many of 100 fights each kind wins. Print turns the first bosses into level numbers and lets
 * Play gather the attempts of both kinds from the same luck numbers. Each row then filters these
 * two lists, and Won or WonSoon makes a percentage of what is left.
 */
using Rules;

namespace Balance;

/// <summary>How many of 100 fights beginners win on their first evening, which is the first island.</summary>
static class EveningReport
{
    const int FewTries = 3;

    public static void Print(string content, LevelTable levels, int players)
    {
        var bosses = levels.BossIndexes.Take(LevelTable.STAGE_SIZE).Select(index => index + 1).ToList();
        var (careless, attentive) = (Play(false), Play(true));
        Console.WriteLine($"{"", -38}careless  attentive");
        foreach (var boss in bosses)
            PrintRow($"boss {boss}, first try", attempt => attempt.Level == boss && attempt.Number == 1);
        PrintRow("all five bosses, first try", attempt => bosses.Contains(attempt.Level) && attempt.Number == 1);
        // Each boss is paired with the one before it: bosses 5 and 10 would give levels 1 to 4 and
        // 6 to 9. Repeated tries count here.
        foreach (var (before, boss) in bosses.Prepend(0).Zip(bosses))
            PrintRow($"levels {before + 1} to {boss - 1}", attempt => attempt.Level > before && attempt.Level < boss);
        Console.WriteLine($"{$"lost once, won within {FewTries} tries", -38}{WonSoon(careless), 8}{WonSoon(attentive), 11}");

        List<MachinePlayer.Attempt> Play(bool isAttentive) =>
            [
                .. Enumerable
                    .Range(1, players)
                    .AsParallel()
                    .AsOrdered()
                    .SelectMany(luck =>
                    {
                        using var player = new MachinePlayer(content, luck);
                        return player.PlayFirstEvening(isAttentive, bosses[^1]);
                    }),
            ];

        void PrintRow(string title, Func<MachinePlayer.Attempt, bool> isMeant) =>
            Console.WriteLine($"{title, -38}{Won(careless.Where(isMeant)), 8}{Won(attentive.Where(isMeant)), 11}");
    }

    static string Won(IEnumerable<MachinePlayer.Attempt> attempts) => $"{100 * attempts.Average(attempt => attempt.IsWon ? 1 : 0):0}";

    /// <summary>
    /// A player leaves a level once it is won, so each lost first try can count only once as won:
    /// 10 lost and 6 of them won on try 2 or 3 give 60. Math.Max turns 0 / 0 into 0 when nobody
    /// lost.
    /// </summary>
    static string WonSoon(List<MachinePlayer.Attempt> attempts) =>
        $"{100.0 * attempts.Count(attempt => attempt is { IsWon: true, Number: > 1 and <= FewTries }) / Math.Max(1, attempts.Count(attempt => attempt is { IsWon: false, Number: 1 })):0}";
}
