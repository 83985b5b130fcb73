using static Rules.Enums;

namespace Backend;

/// <summary>The player's best final rank and score in each ranked event, for the hall of fame.</summary>
public static class BestRanks
{
    /// <param name="place">Among everybody when the event ended, from 0.</param>
    /// <param name="best">The event's Best_… counter.</param>
    public static void Record(Player player, HofEvents ranked, int place, MivvoStats best, int score)
    {
        var places = player.Records.Object(UserDataType.HallOfFame);
        places[ranked.ToString()] = Math.Min(place, places.Int(ranked.ToString(), int.MaxValue));
        player.Counters[best] = Math.Max(player.Counters[best], score);
    }
}
