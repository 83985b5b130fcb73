using System.Reflection;
using Backend.Host;
using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>
/// Takes what is left of a board game that has ended, prizes on the board and milestones, and returns it for a letter with this title:
/// <c>[Unclaimed(EventType.Battleship, HofEvents.Battleship, "event_ship_breaker")] static IEnumerable&lt;Reward&gt; TakeRest(Player player, GameEventData ended)</c>
/// </summary>
/// <param name="ranks">Where the hall of fame keeps the final ranks.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class UnclaimedAttribute(EventType game, HofEvents ranks, string title) : Attribute
{
    public EventType Game => game;
    public HofEvents Ranks => ranks;
    public string Title => title;
}

/// <summary>What the weekly board games share. See docs/events.md.</summary>
public static class BoardGames
{
    static readonly Dictionary<EventType, (UnclaimedAttribute Mark, Func<Player, GameEventData, IEnumerable<Reward>> TakeRest)> rests = (
        from method in ServerFunctions.FindMarked<UnclaimedAttribute>()
        let mark = method.GetCustomAttribute<UnclaimedAttribute>()!
        select (mark.Game, (mark, method.CreateDelegate<Func<Player, GameEventData, IEnumerable<Reward>>>()))
    ).ToDictionary();

    extension(Player player)
    {
        public Claims CollectDailyGift(IDailyGift game)
        {
            if (!game.IsDailyRewardReady(player.Day))
                throw new Refusal("Today's gift was collected already.");
            player.Pay(game.TakeDailyReward(player.Tuning, player.Day));
            return player.Claims;
        }

        /// <summary>Pays the next milestones, or refuses. The caller marks them as claimed.</summary>
        public void PayMilestones(MilestoneTrack track, int points, int claimed, int count)
        {
            if (count < 1 || count > points || !track.IsReady(points, claimed + count - 1))
                throw new Refusal("This reward is not earned yet.");
            player.Pay(Enumerable.Range(claimed, count).Select(track.RewardAt));
        }

        /// <summary>The score of the event's own week, also for a call that arrives just after it.</summary>
        public int EventScore(GameEventData record, StatisticsType board) => player.Statistics.InWeek(board, record.EndingWeekId);

        public void AddEventScore(GameEventData record, StatisticsType board, int points) =>
            player.Statistics[board] = StatisticsRules.FormatWeekly(record.EndingWeekId, player.EventScore(record, board) + points);
    }

    /// <summary>Mails what a board game owes the player at its end, and keeps their final rank if they have scored.</summary>
    internal static void End(Player player, GameEventData ended)
    {
        if (!rests.TryGetValue(ended.EventType, out var game))
            return;
        Mail.SendUnclaimed(player, game.Mark.Title, game.TakeRest(player, ended));
        if (player.EventScore(ended, FameRules.Of(game.Mark.Ranks).Board) is > 0 and var score)
            BestRanks.RecordWeek(player, game.Mark.Ranks, ended.EndingWeekId, score);
    }

    /// <summary>Scores rise fastest at the start, since the first day's gift is the largest.</summary>
    /// <param name="typical">What a regular player has at the end of the game's week.</param>
    public static int BoardGameScore(this Resident who, WeekType game, int typical) =>
        EventCalendar.GetWeekType(who.Week) == game && who.HasUnlocked(XpUnlockType.Events)
            ? (int)(typical * Math.Pow(who.WeeklyEffort(game.ToString()), 0.75))
            : 0;
}
