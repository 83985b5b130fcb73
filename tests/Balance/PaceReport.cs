using static Rules.Enums;

namespace Balance;

/// <summary>How far a regular player comes, day by day.</summary>
static class PaceReport
{
    const int Sessions = 4,
        FirstSession = 60,
        Session = 15;

    /// <param name="luck">Another number, another player's dice.</param>
    public static void Print(string content, int days, int luck)
    {
        using var player = new MachinePlayer(content, luck);
        for (var day = 1; day <= days; day++)
        {
            if (day > 1)
            {
                player.Login();
                // What quests, tavern, casino, arena, guild and events bring in a day.
                player.Grant(
                    (Currency.SummonScrolls, 5),
                    (Currency.Gems, 140),
                    (Currency.Orbs, 1),
                    (Currency.ShardsHeroBlue, 40),
                    (Currency.ShardsHeroPurple, 6),
                    (Currency.ShardsMaterialBlue, 30)
                );
            }
            for (var session = 0; session < Sessions; session++)
            {
                player.Play(day == 1 && session == 0 ? FirstSession : Session);
                player.SleepUntil(day: session < Sessions - 1 ? 0 : 1, hour: session < Sessions - 1 ? 12 + 4 * session : 8);
            }
            if (day <= 7 || day % 5 == 0)
                Console.WriteLine($"day {day, 3}  {player.Describe()}  won {player.Wins} of {player.Fights}");
        }
    }
}
