/*
 * Plays a machine player through a number of days and prints its progress, its droughts, its
 * purse, its events and its fighters. Print drives the player and writes a row for chosen evenings
 * while the days pass. The other methods run after the last day and read the diary that the player
 * has filled by then. They take the diary as a list in order of days, one evening for each day, so
 * positions in it serve as day numbers.
 */
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>What a player who comes daily and pays nothing lives through.</summary>
static class YearReport
{
    const int Month = 30,
        // A balance is a pile when it is more than what these days brought.
        PileDays = 45;

    /// <param name="saves">Where the save of every tenth day is kept.</param>
    public static void Print(string content, int days, int luck, string? saves)
    {
        using var player = new MachinePlayer(content, luck);
        var diary = player.Diary;
        Console.WriteLine(
            "day account campaign sewer factions hard  levels  ranks               power kinds mastery charm dragon trophies place arena  new"
        );
        // shown is the last day that got a row. As evenings are counted from 0, it is also the
        // index of the first evening whose news is still unprinted.
        for (int day = 1, shown = 0; day <= days; day++)
        {
            player.PlayDay();
            // The last day is saved as well, even if it is not a tenth one.
            if (saves is not null && (day % 10 == 0 || day == days))
                player.KeepSave(Path.Combine(saves, $"day{day}"));
            // A row for each day of the first month, then one a week (37, 44, 51 and so on) and
            // one for the last day. Of 365 days, the last two rows are 359 and 365.
            if (day > Month && (day - Month) % 7 != 0 && day != days)
                continue;
            // The row shows the state of this evening but the news since the previous row: on day
            // 37, shown is 30 and the slice holds days 31 to 37.
            PrintRow(diary.Evenings[^1], [.. diary.Evenings[shown..].SelectMany(evening => evening.News)]);
            shown = day;
        }
        PrintEmptyTimes(diary.Evenings);
        PrintStandstills(diary.Evenings);
        PrintCurrencies(diary);
        PrintEvents(diary, player.Look(me => me.Week));
        PrintFighters(diary, player.Look(me => me.Content.Heroes.ToList()));
        Console.WriteLine($"\nsave-year {player.SaveMegabytes():0.0} MB after {days} days");
    }

    /// <summary>
    /// The widths here must match the header line in Print. Of the news, the row gives the full
    /// count but only the first three items.
    /// </summary>
    static void PrintRow(Diary.Evening now, List<string> news) =>
        Console.WriteLine(
            $"{now.Day, 3}{now.Account, 8}{now.Campaign, 9}{now.Sewer, 6}{now.FactionSewers, 9}{now.HardMode, 5} "
                + $"{now.Team.Min(hero => hero.Level), 3}-{now.Team.Max(hero => hero.Level), -3}  "
                + $"{string.Join('/', now.Team.Select(hero => hero.Rank + hero.Ascension)), -17}{now.Power, 8:N0}{now.Kinds, 6}{now.Mastery, 8}"
                + $"{now.Charm, 6}{now.Dragon, 7}{now.Trophies, 9}{now.Place, 6}{now.ArenaPlace, 6}  "
                + $"{news.Count}: {string.Join(", ", news.Take(3))}"
        );

    /// <summary>The days of the first month and the weeks after it, by their last day.</summary>
    static void PrintEmptyTimes(List<Diary.Evening> evenings)
    {
        Console.WriteLine();
        Print("days", [.. evenings.Take(Month).Chunk(1)]);
        // The last chunk may be shorter than a week: 365 days leave 335 after the first month,
        // which make 47 weeks and one of 6 days.
        Print("weeks", [.. evenings.Skip(Month).Chunk(7)]);

        static void Print(string unit, List<Diary.Evening[]> times)
        {
            // A week counts as empty only if none of its evenings brought news.
            var empty = times.FindAll(time => time.All(evening => evening.News.Count == 0));
            Console.WriteLine(
                $"Something new in {times.Count - empty.Count} of {times.Count} {unit}"
                    + string.Concat(empty.Select(time => $", not {time[^1].Day}"))
            );
        }
    }

    /// <summary>
    /// Compares each evening with the one before, so day 1 is never part of a standstill.
    /// </summary>
    static void PrintStandstills(List<Diary.Evening> evenings)
    {
        var steps = evenings.Zip(evenings.Skip(1), (before, now) => (Before: before, Now: now)).ToList();
        Console.WriteLine("\nLongest standstill in days    first month   afterwards");
        Print("nothing new", (_, now) => now.News.Count == 0);
        // Days on which the campaign already stands at its final value are left out. Otherwise the
        // time after the last level won would count as one long standstill.
        Print("no campaign level (until won)", (before, now) => now.Campaign == before.Campaign && now.Campaign < evenings[^1].Campaign);
        Print("no level or floor of any mode", (before, now) => now.Wins == before.Wins);
        Print("no more power", (before, now) => now.Power <= before.Power);
        Print("no higher rank in the team", (before, now) => now.Ranks <= before.Ranks);

        void Print(string title, Func<Diary.Evening, Diary.Evening, bool> isStill)
        {
            var still = steps.Where(step => isStill(step.Before, step.Now)).Select(step => step.Now.Day).ToList();
            // The days are split before runs are sought, so a standstill that crosses the end of
            // the first month is cut in two.
            Console.WriteLine($"  {title, -30}{Longest(still.Where(day => day <= Month)), -14}{Longest(still.Where(day => day > Month))}");
        }

        // Within a run of consecutive days, day minus index stays the same: days 4, 5, 6, 9 give
        // 4, 4, 4, 6, so the longest run is 3 from day 4. Of equal runs the earliest wins. Without
        // any days MaxBy returns null, which prints 0.
        static string Longest(IEnumerable<int> days) =>
            days.Index().GroupBy(day => day.Item - day.Index, day => day.Item).MaxBy(run => run.Count()) is { } run
                ? $"{run.Count()} (from {run.First()})"
                : "0";
    }

    static void PrintCurrencies(Diary diary)
    {
        Console.WriteLine($"\n{"currency", -22}{"earned", 13}{"left", 13}  sources; uses");
        // The evening PileDays before the last, or the first evening if the diary is shorter.
        // Earned is a running total, so the difference between the two is what the days in between
        // brought.
        var (last, earlier) = (diary.Evenings[^1], diary.Evenings[Math.Max(0, diary.Evenings.Count - 1 - PileDays)]);
        foreach (var currency in CurrencyCodes.All.Except([Currency.GoldMillions, Currency.IAPs]))
        {
            var (earned, left) = (last.Earned.GetValueOrDefault(currency), last.Balances.GetValueOrDefault(currency));
            // Both limits must be passed. With 1,000 earned, 150 of it in the last 45 days, a
            // balance of 250 is a pile, while 180 is above 150 but not above a fifth.
            var isPile = currency != Currency.VIP && left > earned - earlier.Earned.GetValueOrDefault(currency) && left > earned / 5;
            Console.WriteLine(
                $"{currency, -22}{earned, 13:N0}{left, 13:N0}{(isPile ? "!" : " ")} {Shares(diary.Earned, currency)}; {Shares(diary.Spent, currency)}"
            );
        }
        Console.WriteLine(
            $"! more than a fifth of all that was earned, and more than the last {PileDays} days brought. VIP points are a level, not money."
        );

        static string Shares(Dictionary<(Currency Currency, string Activity), long> book, Currency currency)
        {
            var entries = book.Where(entry => entry.Key.Currency == currency).OrderByDescending(entry => entry.Value).ToList();
            var sum = entries.Sum(entry => entry.Value);
            // A sum of zero is caught first, as it would be divided by. Percentages are rounded
            // down and only the six largest are listed, so they may add up to less than 100.
            return sum == 0
                ? "none"
                : string.Join(", ", entries.Take(6).Select(entry => $"{entry.Key.Activity} {100 * entry.Value / sum}%"));
        }
    }

    static void PrintEvents(Diary diary, int week)
    {
        Console.WriteLine($"\n{"event", -26}finished   steps reached each time");
        // The current week is left out, because its events are still running. Each run is measured
        // against its own number of steps, while the total at the end of the line is that of the
        // last run.
        foreach (var runs in diary.Events.Where(run => run.Key.Week < week).GroupBy(run => run.Key.Name, run => run.Value))
            Console.WriteLine(
                $"{runs.Key, -26}{runs.Count(run => run.Done >= run.Steps), 2} of {runs.Count(), -2}   "
                    + $"{string.Join(' ', runs.Select(run => run.Done))} of {runs.Last().Steps}"
            );
    }

    static void PrintFighters(Diary diary, List<HeroDataRaw> all)
    {
        var sold = DojoRules.HeroesOnSale(all).ToList();
        // Splits the fighters that were never owned by whether the dojo sells them. A lookup
        // returns an empty sequence for a key that it lacks, so both halves can be read below, and
        // an empty one prints as None.
        var missing = all.Where(hero => !diary.Owned.Contains(hero._name)).ToLookup(sold.Contains, hero => hero._name);
        Console.WriteLine($"\nFighters owned at some time: {diary.Owned.Count} of {all.Count}");
        Console.WriteLine(
            $"  not bought, but always for sale in the dojo: {string.Join(", ", missing[true].DefaultIfEmpty(HeroName.None))}"
        );
        Console.WriteLine($"  never drawn: {string.Join(", ", missing[false].DefaultIfEmpty(HeroName.None))}");
    }
}
