using static Rules.Enums;

namespace Backend;

/// <summary>The player's best final rank and score in each ranked event, for the hall of fame.</summary>
public static class BestRanks
{
    public static FameRecord Of(Player player) => new(player.Records.Get(FameCounts.Key), player.Tuning, player.Week);

    /// <summary>Every ranked event calls this when it has ended for a player who scored.</summary>
    /// <param name="week">In which it ended.</param>
    /// <param name="place">Among everybody, from 0.</param>
    /// <param name="score">As its board counts.</param>
    public static void Record(Player player, HofEvents ranked, int week, int place, int score)
    {
        var hall = Of(player);
        hall.KeepBest(ranked, place);
        if (hall.ChatBadge > player.Counters[MivvoStats.ChatBadgeIndex])
            player.Counters[MivvoStats.ChatBadgeIndex] = hall.ChatBadge;
        if (FameRules.Of(ranked) is { IsDamage: false, Best: var best }) // each attack keeps the best damage itself
            player.Counters.Raise(best, score);
        PastBoards.AddAccount(player.World, player.Id, ranked, week, place, score);
    }

    /// <summary>For an event whose place is that among the generated players in the last minute of its week.</summary>
    public static void RecordWeek(Player player, HofEvents ranked, int week, int score)
    {
        var (then, board) = (PastBoards.AtEndOf(player.World, week), FameRules.Of(ranked).Board);
        Record(player, ranked, week, then.Residents.Count(who => who[board] > score), score);
    }
}
