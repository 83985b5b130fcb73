/*
 * Prints how the generated players of a fresh world are spread in level, progress, power and
 * activity on days 1, 100 and 1,000. The public Print starts a backend in a temporary folder with
 * a manual clock, creates one account and asks its world for the population on those days. The
 * private Print writes the tables for one day, and Spread makes their percentile rows.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>The generated players as a player meets them on the first day, and much later.</summary>
static class WorldReport
{
    static readonly int[] percentiles = [0, 1, 5, 10, 25, 50, 75, 90, 99, 100];

    public static void Print(string content)
    {
        var folder = Directory.CreateTempSubdirectory("world-").FullName;
        // This block ends before the folder is deleted, so that the backend is disposed of before
        // its files go.
        using (
            var backend = new EmbeddedBackend(
                folder,
                content,
                GameClock.Manual(new DateTime(2026, 5, 4, 18, 0, 0)),
                mode: BackendMode.Inline
            )
        )
        {
            var login = new JsonObject
            {
                ["request"] = Requests.LoginDevice,
                ["data"] = new JsonObject { ["deviceId"] = "world-report", ["create"] = true },
            };
            var id = "";
            // The callback fills in the id that Edit needs below, so the answer must have arrived
            // by the end of Pump.
            backend.Send(login.ToJsonString(), answer => id = (string)JsonNode.Parse(answer)!["data"]!["playerId"]!);
            backend.Pump();
            // Day 1 is the present, hence day - 1: day 100 looks 99 days ahead. The clock itself
            // is not moved.
            foreach (var day in (int[])[1, 100, 1000])
                backend.Edit(id, player => Print(day, player.World.At(player.Now.AddDays(day - 1))));
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Print(int day, Population world)
    {
        var all = world.Residents;
        Console.WriteLine($"\nDay {day:N0}\n{"percentile", -22}{string.Concat(percentiles.Select(share => $"{share, 9}"))}");
        foreach (
            var statistic in (StatisticsType[])
                [
                    StatisticsType.XpLevel,
                    StatisticsType.Progress_Campaign,
                    StatisticsType.Progress_Sewer,
                    StatisticsType.HardModeLevel,
                    StatisticsType.DefenseTeamPower,
                    StatisticsType.ArenaPoints,
                    StatisticsType.EventSlots,
                ]
        )
            Spread(statistic.ToString(), all.Select(who => who[statistic]));
        // The integer division drops the last three digits: 57,999 counts as 57.
        Spread("top fighter's level", all.Select(who => who[StatisticsType.HeroLevel] / 1000));
        Spread("guild size", world.Guilds.Select(guild => world.MembersOf(guild.Id).Count));
        Console.WriteLine(
            "by division: "
                + string.Join(
                    ' ',
                    Enumerable.Range(0, 24).Select(division => all.Count(who => who[StatisticsType.ArenaDivision] == division))
                )
        );
        Console.WriteLine(
            $"online {all.Count(who => who.IsOnline)}, seen within a day {Seen(1)}, 3 days {Seen(3)}, 7 days {Seen(7)}, "
                + $"stopped {all.Count(who => who.Habits.HasStopped(world.Now))}, in a guild {all.Count(who => who.Guild is not null)} of {all.Count}"
        );
        var ranked = world.Ranked(StatisticsType.DefenseTeamPower).All;
        for (var i = 0; i < 20; i++)
        {
            // Twenty players at even steps through the ranking, both ends included: of 400, i = 1
            // takes index 399 / 19 = 21 and i = 19 takes index 399.
            var who = ranked[i * (ranked.Count - 1) / 19];
            var team = who.Defence!.Fighters.Select(fighter => $"{fighter.Hero} {fighter.Standing.Level}");
            Console.WriteLine($"  {who.Name, -17}{who.XpLevel, 4}{who.Power, 9:N0}  {who.Guild?.Name, -17}{string.Join(", ", team)}");
        }

        int Seen(int days) => all.Count(who => who.LastSeen > world.Now.AddDays(-days));
    }

    static void Spread(string title, IEnumerable<int> values)
    {
        var sorted = values.Order().ToList();
        // Picks an existing value and rounds its index down: of 250 values, 1 percent is index 249
        // / 100 = 2 and 100 percent is the largest. The list must not be empty.
        Console.WriteLine($"{title, -22}{string.Concat(percentiles.Select(share => $"{sorted[(sorted.Count - 1) * share / 100], 9:N0}"))}");
    }
}
