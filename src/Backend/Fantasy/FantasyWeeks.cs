using static Rules.Enums;

namespace Backend;

/// <summary>Turns the Storybook's weeks and seasons at login: ranks what is over, mails what was left unclaimed, and deals the market.</summary>
static class FantasyWeeks
{
    const string Stamps = "Fantasy";

    /// <summary>How far a week's tickets take a legal team. A test compares it with real battles.</summary>
    internal const double ChaptersPerHeroLevel = 0.23;

    public static FantasyRules On(Player player, int day) => new(player.Tuning, day, player.Content.Title == Title.Development);

    /// <summary>The record, and the rules of the day of the login: a call that arrives just after midnight still means that day.</summary>
    public static (FantasyRecord Book, FantasyRules Rules) Of(Player player)
    {
        Unlocks.Require(player, Unlock.Fantasy);
        var rules = On(player, player.Records.Hidden(Stamps).Int("day"));
        return rules.IsLaunched ? (player.Records.Get(FantasyRecord.Key), rules) : throw new Refusal("The Storybook has not opened yet.");
    }

    public static (FantasyRecord Book, FantasyRules Rules) Running(Player player) =>
        Of(player) is { Rules.IsEventOn: true } running ? running : throw new Refusal("The Storybook is closed today.");

    [NewDay]
    static void Turn(Player player, NewDay day)
    {
        player.Records.Hidden(Stamps)["day"] = player.Day;
        var today = On(player, player.Day);
        if (!today.IsLaunched)
            return;
        var book = player.Records.Get(FantasyRecord.Key);
        if (book.WeekId < today.Week)
        {
            if (book.WeekId > 0)
            {
                var played = FantasyRules.OfWeek(player.Tuning, book.WeekId);
                Close(player, book, played);
                if (played.MonthlyIndex < today.MonthlyIndex && !played.IsFinalWeek)
                {
                    var finale = FantasyRules.OfWeek(player.Tuning, played.Week + played.WeeksLeft);
                    book.BeginWeek(finale);
                    Close(player, book, finale);
                }
            }
            book.BeginWeek(today);
            FantasyMarket.Deal(player, book);
        }
        if (!today.IsEventOn)
            Rank(player, book, today);
    }

    static void Close(Player player, FantasyRecord book, FantasyRules week)
    {
        Rank(player, book, week);
        foreach (var (isFinale, letter) in ((bool, string)[])[(false, "fantasy_mail_week"), (true, "fantasy_mail_season")])
            if (TakeRankRewards(player, book, week, isFinale) is { Length: > 0 } rewards)
                Mail.Send(player, new Letter(letter, letter + "_msg", rewards) { ExtraData = $"{book.Position(week, isFinale) + 1}" });
        Mail.SendUnclaimed(player, "fantasy_event_title", book.ClaimRest(week));
    }

    /// <summary>The rank's rewards, once.</summary>
    public static Reward[] TakeRankRewards(Player player, FantasyRecord book, FantasyRules week, bool isFinale)
    {
        var rewards = week.RankRewards(isFinale, book.Position(week, isFinale));
        if (rewards.Length == 0 || player.Counters[FantasyRecord.Ledger(isFinale)] >= book.WeekId)
            return [];
        player.Counters[FantasyRecord.Ledger(isFinale)] = book.WeekId;
        return rewards;
    }

    static void Rank(Player player, FantasyRecord book, FantasyRules week)
    {
        if (book.WeekPositions.Count > week.WeekIndex)
            return;
        book.WeekPositions.Add(PlaceOf(StatisticsType.FantasyWeekly, book.Level));
        if (!week.IsFinalWeek)
            return;
        book.FinalePosition = PlaceOf(StatisticsType.FantasyMonthly, book.MonthlyScore(week));
        if (book.FinalePosition >= 0)
            BestRanks.Record(player, HofEvents.Fantasy, week.Week, book.FinalePosition, book.MonthlyScore(week));

        // The player wins a tie, as on the board.
        int PlaceOf(StatisticsType board, int score) =>
            score > 0 ? player.World.At(week.End).Everyone.Count(other => other.Id != player.Id && other[board] > score) : -1;
    }

    // ---------- the other players ----------

    [ScoreCurve(StatisticsType.FantasyWeekly)]
    static int Weekly(Resident who) => Chapters(who, FantasyRules.OfWeek(who.World.Tuning, who.Week));

    [ScoreCurve(StatisticsType.FantasyMonthly)]
    static int Monthly(Resident who)
    {
        var now = FantasyRules.OfWeek(who.World.Tuning, who.Week);
        var chapters = 0;
        for (var week = now.StartingWeekIndex; week <= now.Week; week++)
            chapters += Chapters(who, FantasyRules.OfWeek(who.World.Tuning, week));
        return chapters * now.FinalPointsPerLevel;
    }

    /// <summary>
    /// The score approaches a limit set by the team's level with every session. It is the team of the week's first minute, so a
    /// past week's score stays what it was.
    /// </summary>
    static int Chapters(Resident who, FantasyRules week)
    {
        if (!week.IsLaunched || !who.HasUnlocked(XpUnlockRules.XpUnlockType.Fantasy))
            return 0;
        var (start, luck) = (GameCalendar.Minutes(week.Start), who.Luck.About("fantasy"));
        var effort = who.Habits.Effort(start, Math.Min(who.World.Minute, GameCalendar.Minutes(week.End)), luck);
        if (effort == 0 || who.StateAt(start) is var then && then.XpLevel < who.World.UnlockLevel(XpUnlockRules.XpUnlockType.Fantasy))
            return 0;
        var fit = luck.About(week.MonthlyIndex).Between(0.7, 1.05); // how well their fighters suit the season's requirements
        return (int)(ChaptersPerHeroLevel * who.StateAt(start).Grown(Growth.Of.HeroLevel) * fit * (1 - Math.Exp(-1.5 * effort)));
    }
}
