using System.Text.Json;
using Engine;
using Game;
using Script;

namespace PlayTests.Storm;

/// <summary>
/// The whole game as a process of its own, played by a monkey until somebody kills it. It says whatever the player sees of their
/// belongings, so that the next start can be held against it.
/// </summary>
static class Victim
{
    /// <summary>All calls are answered and nothing is held back: from here on nothing that was said before may be lost.</summary>
    public const string Settled = "settled";

    /// <summary>A call is on its way.</summary>
    public const string Calling = "calling";

    /// <summary>Around the calls that are saved for the next login, after all that they have brought was said.</summary>
    public const string Saved = "<saved>";

    /// <summary>The setting that holds them.</summary>
    public const string SavedCalls = "CALL_CACHE";

    /// <summary>Between these two the backend may have paid a battle whose end the player has not seen.</summary>
    public const string Fighting = "fighting",
        Fought = "fought";

    /// <summary>The value of a thing that the player has given up, such as a deleted letter or a fighter used for a promotion.</summary>
    public const string GivenUp = ": given up";

    /// <summary>The first state after a start.</summary>
    public const string Begun = "begun";

    /// <param name="minutes">How late it is, since the player was made.</param>
    public static int Run(string folder, string feature, int seed, int minutes, bool isThreaded)
    {
        using var host = new HeadlessHost { StopsAtFailures = false };
        using var output = new StreamWriter(Console.OpenStandardOutput());
        var samples = Samples.Features.Single(samples => samples.Feature == feature);
        var madeAt = Path.Combine(folder, "made-at");
        var isNew = !File.Exists(madeAt);
        var start = isNew ? World.FirstEvening : new DateTime(long.Parse(File.ReadAllText(madeAt))).AddMinutes(minutes);
        using var world = new World(folder, start) { IsThreaded = isThreaded };
        world.Start();
        if (isThreaded)
            Stage.FrameBegins += WaitForBackend;
        if (!host.RunUntil(static () => World.IsInLobby, 90))
            return Fail($"The login stands at {PlayFabLogin.State}.");
        if (isNew)
        {
            Player.Play(host, [.. samples.Given.Split(';'), "wealth 3000"]);
            File.WriteAllText(madeAt, $"{world.Clock.UtcNow.Ticks}");
        }
        host.Frame = Storming.LongFrame;

        var said = new Dictionary<string, string>();
        var (frame, isSettled, isFighting, saved) = (0, false, false, PlayFabController.CallCache);
        SayChanges();
        Say(Begun);
        Stage.FrameBegins += () =>
        {
            if (saved != (saved = PlayFabController.CallCache) && saved.Count > 0)
            {
                SayChanges();
                Say(Saved + Settings.GetText(SavedCalls) + Saved);
                isSettled = false;
            }
            else if (++frame % 4 == 0)
                SayChanges();
        };
        world.Wire.Sending = () =>
        {
            SayChanges(); // the process may die right after the backend is done with it
            isSettled = false;
            Say(Calling);
        };
        var account = PlayFabLogin.PlayFabID;
        var random = new Random(seed);
        var monkey = new Monkey(host, random);
        var ways = samples.All.Where(Storming.OnlyWalks).ToList();
        while (host.Failures.Count == 0)
        {
            if (ways.Count > 0 && Storming.IsHome && PlayFabLogin.PlayFabID == account)
                Storming.Follows(host, ways[random.Next(ways.Count)].Script);
            monkey.Act();
        }
        return Fail($"{host.Failures[0].source}: {host.Failures[0].error}\nafter {monkey.Trail}");

        // Frames take no real time here, and the game would give up on a backend that does.
        static void WaitForBackend()
        {
            if (!PlayFabLogin.IsLoggedIn || PlayFabController.QueueCount > 0)
                Thread.Sleep(8);
        }

        void SayChanges()
        {
            if (!PlayFabLogin.IsLoggedIn || !GeneralManager.IsGucci)
                return;
            var isBattleAsked = PlayFabController.QueueCount > 0 && world.Wire.Sent[^1].Contains("BATTLE", StringComparison.Ordinal);
            if (isFighting != (isFighting = isBattleAsked || Game.Battle.BattleManager.Instance is not null))
                Say(isFighting ? Fighting : Fought);
            var now = Belongings.Now();
            now.RemoveAll(Storming.MayComeAtLogin);
            now.AddRange([.. said.Keys.Except(now.Select(static line => line[..line.IndexOf(':')])).Select(static name => name + GivenUp)]);
            foreach (var line in now)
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
                || PlayFabController.CallCache.Count > 0
                || Batch.IsAnyWaiting
                || Game.Store.PurchaseManager.IsBusy
                || isFighting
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
