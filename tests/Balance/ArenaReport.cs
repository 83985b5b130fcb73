namespace Balance;

/// <summary>Where a weak, a middling and a strong team settle when they use their free tickets twice a day and never grow.</summary>
static class ArenaReport
{
    const int Weeks = 4;

    public static void Print(string content)
    {
        foreach (var (name, percentile) in (ReadOnlySpan<(string, int)>)[("weak", 15), ("middling", 50), ("strong", 90)])
        {
            using var player = new MachinePlayer(content, percentile);
            var model = player.CopyTeamAt(percentile);
            Console.WriteLine($"{name}: Power {player.ArenaStanding.Power:N0}, without the gear of its model, who has {model:N0} trophies");
            for (var week = 1; week <= Weeks; week++)
            {
                var before = player.ArenaStanding;
                for (var session = 0; session < 14; session++)
                {
                    player.Login();
                    player.VisitArena();
                    player.SleepUntil(day: session % 2, hour: session % 2 == 0 ? 20 : 8);
                }
                var now = player.ArenaStanding;
                Console.WriteLine(
                    $"  week {week}: {now.Trophies, 5:N0} trophies, won {now.Wins - before.Wins} of {now.Battles - before.Battles}"
                );
            }
        }
    }
}
