using System.Text.Json;
using Engine;
using Game;
using Script;

namespace PlayTests.Storm;

/// <summary>
/// The whole game as a process of its own, played by a monkey until somebody kills it. It says whatever the player sees of his
/// belongings, so that the next start can be held against it.
/// </summary>
static class Victim
{
    /// <summary>All calls are answered and nothing is held back: from here on nothing that was said before may be lost.</summary>
    public const string Settled = "settled";

    /// <summary>The first state after a start.</summary>
    public const string Begun = "begun";

    /// <param name="minutes">How late it is, since the player's first evening.</param>
    public static int Run(string folder, int seed, int minutes)
    {
        using var host = new HeadlessHost { StopsAtFailures = false };
        using var output = new StreamWriter(Console.OpenStandardOutput());
        var isNew = !File.Exists(Path.Combine(folder, "production.db"));
        using var world = new World(folder, World.FirstEvening.AddMinutes(minutes));
        world.Start();
        if (!host.RunUntil(static () => World.IsInLobby, 90))
            return Fail($"The login stands at {PlayFabLogin.State}.");
        if (isNew)
            Player.Play(
                host,
                "roster 25",
                "stalls 3 1 5",
                "give Orbs 400, SummonScrolls 300, Tickets 90, Gems 9000, Progress_Campaign 25, XpLevel 20"
            );

        var said = new Dictionary<string, string>();
        var (frame, isSettled) = (0, false);
        SayChanges();
        Say(Begun);
        Stage.FrameBegins += () =>
        {
            if (++frame % 8 == 0)
                SayChanges();
        };
        world.Wire.Sending = SayChanges; // the process may die right after the backend is done with it
        var monkey = new Monkey(host, new Random(seed));
        while (host.Failures.Count == 0)
            monkey.Act();
        return Fail($"{host.Failures[0].source}: {host.Failures[0].error}\nafter {monkey.Trail}");

        void SayChanges()
        {
            if (!PlayFabLogin.IsLoggedIn || !GeneralManager.IsGucci)
                return;
            foreach (var line in Belongings.Now())
            {
                var name = line[..line.IndexOf(':')];
                if (name.EndsWith(' ') || name == nameof(Rules.Enums.UserDataType.SettingsData))
                    continue; // a fighter who has no number yet; settings go out when their screen closes
                if (said.TryGetValue(name, out var last) && last == line)
                    continue;
                (said[name], isSettled) = (line, false);
                Say(JsonSerializer.Serialize(line));
            }
            if (
                isSettled
                || !PlayFabController.IsSafelyQueuedOut
                || PlayFabController.CallCache is not null
                || UserData.TeamData.HasChanges
            )
                return;
            isSettled = true;
            Say(Settled);
        }

        void Say(string line)
        {
            output.WriteLine(line);
            output.Flush();
        }

        int Fail(string why)
        {
            Console.Error.WriteLine(why);
            return 1;
        }
    }
}
