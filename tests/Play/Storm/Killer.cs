using System.Diagnostics;
using Engine;
using Game;
using Script;

namespace PlayTests.Storm;

/// <summary>
/// Rehearses a session, has a process of its own play the same session up to a chosen moment and kills it there, starts the game again,
/// and holds what the player finds against the rehearsal.
/// </summary>
sealed class Killer(Samples feature, int seed) : IDisposable
{
    /// <summary>A player is killed this many times in a row. Then another sample makes a new one.</summary>
    const int Lives = 4;

    /// <summary>In place of a kill's delay: the player closes the window, and everything that they have seen must be there.</summary>
    public const int Closes = -1;

    readonly Random random = new(seed);
    readonly string root = Directory.CreateTempSubdirectory("killed-").FullName;
    readonly Dictionary<string, int> killedAt = [];
    DateTime now;
    string way = "";
    int kills;

    string Save => Path.Combine(root, "save");

    public List<string> Faults { get; } = [];

    /// <summary>How many kills were of each kind.</summary>
    public SortedDictionary<string, int> Counts { get; init; } = [];

    /// <summary>In place of chance: the script from the lobby on, and the moment of the kill.</summary>
    public string? Way { get; init; }
    public Func<Moment, string, bool>? Aim { get; init; }

    /// <summary>
    /// Kills only while a saved call is on its way, and also starts the game a week later: the call must then do the same as if it had
    /// been sent at once.
    /// </summary>
    public bool IsLate { get; init; }

    /// <summary>Changes the save after the kill: a test shows with it that faults are noticed.</summary>
    public Action<Backend.Player>? Tamper { get; init; }

    /// <summary>By hand: "kills 30 1" kills this many times in each feature; "kills 30 1 Boss Mail" in some. "late" in place of "kills": see <see cref="IsLate"/>.</summary>
    public static int Run(int count, int seed, string[] names, bool isLate = false)
    {
        var (faults, counts) = (0, new SortedDictionary<string, int>());
        foreach (var feature in Samples.Named(names))
        {
            using var killer = new Killer(feature, feature.Feature.Aggregate(seed, static (hash, letter) => hash * 31 + letter))
            {
                Counts = counts,
                IsLate = isLate,
            };
            for (var round = 1; round <= count; round++)
            {
                killer.Round();
                foreach (var fault in killer.Faults)
                    Console.WriteLine($"{feature.Feature}, round {round}: {fault}");
                faults += killer.Faults.Count;
                killer.Faults.Clear();
            }
            Console.WriteLine(
                $"{feature.Feature}: {string.Join(", ", counts.Select(static kind => $"{kind.Value} {kind.Key}"))}, {faults} faults so far"
            );
        }
        return faults == 0 ? 0 : 1;
    }

    public void Round()
    {
        if (kills++ % Lives == 0)
            MakePlayer();
        var (sessionSeed, microseconds) = (random.Next(), 0);
        var isKill = Aim ?? (IsLate ? BeforeSavedCall() : ChooseMoment(out microseconds));
        Rehearsal rehearsal;
        using (var session = new Session(Copy(Save, "rehearsal"), now, sessionSeed))
        {
            rehearsal = new Rehearsal(session, way, isKill, isClosed: microseconds == Closes);
            Faults.AddRange(session.Faults.Select(fault => $"{fault}\n   after {session.Monkey.Trail}"));
        }

        var killed = Copy(Save, "killed");
        var said = RunVictim(killed, $"{now.Ticks}", $"{sessionSeed}", way, $"{rehearsal.Moment}", $"{microseconds}");
        if (said != rehearsal.Fingerprint)
        {
            Faults.Add($"The process took another course than its rehearsal, killed at {rehearsal.Place}\n{said}");
            return;
        }
        var wrong = rehearsal.Compare(LookAt(Copy(killed, "next start"), rehearsal.Time), out var isWhole);
        if (wrong.Count > 0)
            Faults.Add($"Killed at {rehearsal.Place}\n   {string.Join("\n   ", wrong)}");
        if (IsLate)
            CompareLate(killed, rehearsal);
        Count("kills", true);
        Count("in a battle", rehearsal.IsInBattle);
        Count("aimed inside the backend", microseconds > 0);
        Count("closed by the player", microseconds == Closes);
        Count("compared line by line", !isWhole);
        if (microseconds > 0)
            return; // the call may be stored or not, and the next round must not depend on that
        Copy(killed, "save");
        now = rehearsal.Time;
    }

    void Count(string kind, bool applies) => Counts[kind] = Counts.GetValueOrDefault(kind) + (applies ? 1 : 0);

    /// <summary>A sample's first lines prepare the player, and the rest is the way into the feature.</summary>
    void MakePlayer()
    {
        var samples = feature
            .All.Select(static sample => sample.Steps.Split(';', StringSplitOptions.TrimEntries))
            .Select(static lines => (Lines: lines, Prepared: Array.FindLastIndex(lines, static line => !Storming.IsWalking(line)) + 1))
            .ToList();
        var (lines, prepared) = Way is null ? samples[random.Next(samples.Count)] : (Way.Split(';'), 0);
        way = string.Join(';', lines[prepared..]);
        if (Directory.Exists(Save))
            Directory.Delete(Save, recursive: true);
        using var host = new HeadlessHost { Frame = Storming.LongFrame };
        using var world = new World(Directory.CreateDirectory(Save).FullName, Storming.Begin);
        world.Start();
        host.RunUntil(static () => World.IsInLobby);
        Player.Play(host, [.. feature.Given.Split(';'), "wealth 3000"]);
        Storming.Follows(host, string.Join(';', lines[..prepared]));
        world.Close();
        now = world.Clock.UtcNow;
    }

    /// <summary>Most kills fall around a call, and rather one that has not had many: at any other time little can go wrong.</summary>
    Func<Moment, string, bool> ChooseMoment(out int microseconds)
    {
        const int Patience = 900;
        var (kind, frames, wait) = (random.Next(10), 0, random.Next(60, 400));
        var (chance, countdown) = (new Random(random.Next()), -1);
        microseconds =
            kind is 3 or 4 ? 1 << random.Next(7, 16)
            : kind is 1 or 8 && random.Next(4) > 0 ? Closes
            : 0;
        bool IsFresh(string request)
        {
            if (!Session.IsLoggedIn || chance.Next(1 + 4 * killedAt.GetValueOrDefault(request)) > 0)
                return false;
            killedAt[request] = killedAt.GetValueOrDefault(request) + 1;
            return true;
        }
        return (moment, request) =>
        {
            frames += moment == Moment.BetweenFrames ? 1 : 0;
            if (kind == 0) // during the login, which may be sending the saved calls of the last kill
                return Session.IsLoggedIn || moment != Moment.BetweenFrames && chance.Next(10) == 0;
            if (frames < wait)
                return false;
            if (frames > wait + Patience && moment == Moment.BetweenFrames)
                return true;
            if (kind is 8 or 9 && countdown < 0 && moment == Moment.AfterBackend && IsFresh(request))
                countdown = chance.Next(3, 60); // while its answer is shown
            return kind switch
            {
                1 => true,
                2 or 3 or 4 => moment == Moment.BeforeBackend && IsFresh(request),
                5 or 6 or 7 => moment == Moment.AfterBackend && IsFresh(request),
                _ => countdown > 0 && moment == Moment.BetweenFrames && --countdown == 0,
            };
        };
    }

    Func<Moment, string, bool> BeforeSavedCall()
    {
        const int Patience = 3000;
        var (frames, chance) = (0, new Random(random.Next()));
        return (moment, request) =>
            moment == Moment.BetweenFrames
                ? ++frames > Patience
                : moment == Moment.BeforeBackend
                    && Session.IsLoggedIn
                    && PlayFabController.CallCache.Count > 0
                    && chance.Next(1 + 4 * killedAt.GetValueOrDefault(request)) == 0
                    && (killedAt[request] = killedAt.GetValueOrDefault(request) + 1) > 0;
    }

    /// <summary>What the first login of a week draws by chance, and what depends on the logins before it.</summary>
    static readonly string[] dealt =
    [
        "Tavern",
        "MarketData",
        "RelicData",
        "DailyGiftData",
        "EventsData",
        "VipDailyRoll",
        "GuildSoloBoss",
        "Bingo",
        "BingoData",
        "Team ClubSmashBoss",
        "ArenaPoints",
        "Best_ArenaPoints",
        "ArenaData_v2",
        "ArenaLogDefense",
        "ArenaMatches",
        "car",
    ];

    void CompareLate(string killed, Rehearsal rehearsal)
    {
        var inTime = Copy(killed, "in time");
        var friends = LookAt(inTime, rehearsal.Time).Where(IsOfFriend).Select(IdIn).ToHashSet();
        var (wanted, found) = (AWeekLater(inTime), AWeekLater(Copy(killed, "late")));
        Count("compared a week later", true);
        if (!wanted.SequenceEqual(found))
            Faults.Add(
                $"A week after the kill at {rehearsal.Place}\n   found {string.Join("\n   found ", found.Except(wanted))}\n   instead of {string.Join("\n   instead of ", wanted.Except(found))}"
            );

        List<string> AWeekLater(string folder) =>
            [
                .. Rehearsal
                    .WithoutIds(
                        LookAt(folder, rehearsal.Time.AddDays(7))
                            .Where(static line => !dealt.Contains(line.Split(':')[0]))
                            .Where(line => !IsOfFriend(line) || friends.Contains(IdIn(line)))
                    )
                    .Order(),
            ];

        // Others answer a friend request after they get it. Whoever gets it a week late is not a friend yet, and has sent no Donut.
        static bool IsOfFriend(string line) =>
            line.StartsWith("Friend ", StringComparison.Ordinal) || line.StartsWith("Donut of ", StringComparison.Ordinal);
        static string IdIn(string line) => line.Split(' ')[^1];
    }

    static string RunVictim(params string[] arguments)
    {
        using var victim = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Killer).Assembly.Location, "victim", .. arguments]) { RedirectStandardOutput = true }
        )!;
        var said = victim.StandardOutput.ReadToEnd();
        victim.WaitForExit();
        return said.Trim();
    }

    List<string> LookAt(string folder, DateTime time)
    {
        using var session = new Session(folder, time, seed: 0);
        if (!session.Host.RunUntil(static () => World.IsInLobby, 90))
            Faults.Add($"The next login stands at {PlayFabLogin.State}.");
        if (Tamper is not null)
        {
            session.World.Backend.Edit(PlayFabLogin.PlayFabID!, Tamper);
            Player.Play(session.Host, "restart");
        }
        session.Host.RunUntil(static () => PlayFabController.QueueCount == 0);
        Faults.AddRange(session.Faults.Select(static fault => "At the next start: " + fault));
        return Belongings.Now();
    }

    string Copy(string from, string name)
    {
        var to = Path.Combine(root, name);
        if (Directory.Exists(to))
            Directory.Delete(to, recursive: true);
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        return to;
    }

    public void Dispose() => Directory.Delete(root, recursive: true);
}
