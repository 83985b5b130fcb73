using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>What the weekly board games share. See docs/events.md.</summary>
public static class BoardGames
{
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

    /// <summary>Keeps the final rank of a board game that has ended for the hall of fame, if the player has scored.</summary>
    internal static void RecordRank(Player player, GameEventData ended)
    {
        var ranked = ended.EventType switch
        {
            EventType.Monopoly => HofEvents.Monopoly,
            EventType.Battleship => HofEvents.Battleship,
            EventType.CarSmash => HofEvents.CarSmash,
            _ => HofEvents.None,
        };
        if (ranked != HofEvents.None && player.EventScore(ended, FameRules.Of(ranked).Board) is > 0 and var score)
            BestRanks.RecordWeek(player, ranked, ended.EndingWeekId, score);
    }

    /// <summary>Mails what a board game held for the player at its end: prizes left on the board, and milestones.</summary>
    internal static void MailRewards(Player player, GameEventData ended)
    {
        var prizes = TakeFromBoard(player, ended);
        var (name, track, points, claimed) = ended.EventType switch
        {
            EventType.Monopoly => (
                "event_dino_dice",
                MonopolyBoardConsts.Track(player.Tuning),
                player.EventScore(ended, StatisticsType.EventMonopoly),
                ended.Collections.Count
            ),
            EventType.Battleship when ended.Extra<BattleshipData>() is var board => (
                "event_ship_breaker",
                BattleshipRules.Track(player.Tuning),
                board.Points(ended),
                board.Milestones
            ),
            EventType.CarSmash => (
                "event_car_smash",
                CarSmashRules.Track(player.Tuning),
                ended.Extra<CarSmashData>().Index,
                ended.Collections.Count
            ),
            _ => default,
        };
        if (track is not null)
            Mail.SendUnclaimed(player, name, [.. prizes, .. track.Waiting(points, claimed)]);
    }

    /// <summary>Completed sets, wrecks in the bay and the gifts of a damaged car. Their points count as if the player had taken them.</summary>
    static List<Reward> TakeFromBoard(Player player, GameEventData ended)
    {
        List<Reward> prizes = [];
        switch (ended.EventType)
        {
            case EventType.Monopoly when ended.Extra<MonopolyBoard>() is { IsSetReady: true } board:
                prizes = board.ClaimSets(player.Tuning);
                var stars = prizes.Where(static prize => prize.Kind is StatisticsType.EventMonopoly).Sum(static prize => prize.Amount);
                player.AddEventScore(ended, StatisticsType.EventMonopoly, stars);
                prizes.RemoveAll(static prize => prize.Kind is StatisticsType);
                break;
            case EventType.Battleship when ended.Extra<BattleshipData>() is var bay:
                foreach (var ship in bay.GetKilledBoats(player.Tuning))
                {
                    player.AddEventScore(ended, StatisticsType.EventBattleship, 1);
                    prizes.Add(BattleshipRules.ShipReward(player.Tuning));
                    if (bay.Collect(ended, ship))
                        prizes.AddRange(BattleshipRules.BoardRewards(player.Tuning));
                }
                break;
            case EventType.CarSmash when ended.Extra<CarSmashData>() is var car:
                prizes.AddRange(car.ReadyGifts().Select(gift => car.CollectGift(player.Tuning, gift)));
                break;
        }
        return prizes;
    }

    /// <summary>Scores rise fastest at the start, since the first day's gift is the largest.</summary>
    /// <param name="typical">What a regular player has at the end of the game's week.</param>
    public static int BoardGameScore(this Resident who, WeekType game, int typical) =>
        EventCalendar.GetWeekType(who.Week) == game && who.HasUnlocked(XpUnlockType.Events)
            ? (int)(typical * Math.Pow(who.WeeklyEffort(game.ToString()), 0.75))
            : 0;
}
