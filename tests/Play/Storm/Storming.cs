using Engine;
using Game;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests.Storm;

/// <summary>Hours of senseless play through days, weeks and seasons: nothing may fail, be refused, stand still or differ after a restart.</summary>
sealed partial class Storming : IDisposable
{
    const int LongestRestart = 10;

    /// <summary>When long storms begin, instead of their usual day.</summary>
    public static DateTime? Begin { get; set; }

    readonly HeadlessHost host = new() { StopsAtFailures = false };
    readonly World world;
    readonly Monkey monkey;
    readonly Random random;
    readonly HashSet<string> known = [];
    int heard;

    /// <param name="isRich">Otherwise a new player with a few fighters, who keeps meeting locks and empty pockets.</param>
    public Storming(int seed, bool isRich)
        : this(seed, isRich ? Riches : ["give Smith, Sarah, Progress_Campaign 25, XpLevel 8"]) { }

    /// <param name="given">The script that makes the player.</param>
    public Storming(int seed, IEnumerable<string> given, DateTime? start = null)
    {
        random = new Random(seed);
        GameRandom.Seed(seed);
        monkey = new Monkey(host, random);
        world = new World(start: start ?? Begin);
        world.Start();
        Player.Play(host, "wait 8");
        Player.Play(host, given);
    }

    public static readonly string[] Riches =
    [
        "roster 25",
        "give Ruby 200 14, Ruby 1 5, Ruby 1 5, Ash 1 7",
        "stalls 3 1 5",
        "give GuildCoins 6000, GuildShekels 900",
        "give PokerChips 150, TavernRolls 20, SlotsTickets 40, EventRockets 60, EventHammers 60",
        "give EventDiceDust 400, BingoTicket 60",
        "give Orbs 400, SummonScrolls 300, Tickets 90, Gems 9000, Progress_Campaign 25, XpLevel 25",
    ];

    public List<string> Faults { get; } = [];
    public int Taps => monkey.Taps;

    /// <summary>By hand: "hours 24 1" plays so long as a poor player, then as a rich one.</summary>
    public static int Run(int hours, int seed) => Run(hours, seed, isRich: false) | Run(hours, seed, isRich: true);

    static int Run(int hours, int seed, bool isRich)
    {
        using var storm = new Storming(seed, isRich);
        for (var hour = 1; hour <= hours; hour++)
        {
            var told = storm.Faults.Count;
            if (isRich)
                ArenaStorm.Visit(storm);
            storm.Hour();
            foreach (var fault in storm.Faults.Skip(told))
                Console.WriteLine(fault);
            Console.WriteLine(
                $"{(isRich ? "rich" : "poor")}, hour {hour}: {storm.Taps} taps on {storm.monkey.Kinds} things, {storm.Faults.Count} faults, {storm.world.Clock.UtcNow:d MMMM}, {GC.GetTotalMemory(true) / 1e6:0} MB, {Count(Stage.Root)} nodes in the lobby"
            );
        }
        return storm.Faults.Count == 0 ? 0 : 1;
    }

    /// <summary>An hour of play, then some days pass, over midnight on one of them.</summary>
    public void Hour(float minutes = 60)
    {
        const float Stretch = 180;
        for (var left = minutes * 60; left > 0; left -= Stretch) // a restart sets the engine's time back to 0
        {
            for (var pause = Time.RealNow + Math.Min(left, Stretch); Time.RealNow < pause; Listen())
                monkey.Act();
            GoHome();
            if (random.Next(2) == 0 || left <= Stretch)
                RestartAndCompare();
            if (random.Next(4) == 0)
            {
                Stage.Focus(false);
                world.Clock.Advance(TimeSpan.FromMinutes(random.Next(1, 400)));
                Stage.Focus(true);
            }
            if (random.Next(6) == 0)
                SetClock(TimeSpan.FromHours(random.Next(-2000, 300)));
            if (
                random.Next(3) == 0
                && StateManager.ScreenState == ScreenState.MainLobby
                && PlayFabLogin.IsLoggedIn
                && !UserData.IsServerDayChanged
            )
                Try("fight Campaign");
        }
        SetClock(TimeSpan.FromDays(random.Next(1, 12)));
        GoHome();
    }

    /// <summary>
    /// The player sets the device's clock. The backend may go on with its own days then, and the client hears of it with the next answer;
    /// until then it would refuse what looks ready.
    /// </summary>
    void SetClock(TimeSpan by)
    {
        world.Clock.Advance(by);
        if (!Session.IsLoggedIn)
            return;
        PlayFabManager.FriendsCheckup();
        host.RunUntil(static () => PlayFabController.QueueCount == 0, 10);
    }

    /// <summary>Plays in one place: whenever the monkey has strayed into the lobby, a script takes it back. Ends with a restart.</summary>
    /// <param name="favourites">Buttons that it prefers: by chance alone it hardly ever gets to the end of a long way.</param>
    public void Stay(string wayIn, float minutes, params string[] favourites)
    {
        monkey.Favourites = favourites;
        for (var end = Time.RealNow + minutes * 60; Time.RealNow < end; Listen())
        {
            if (IsHome && !MivvoHelper.CheckForDailyReset()) // on a new day every door starts the game anew
                Try(wayIn);
            if (random.Next(150) == 0 && PlayFabController.QueueCount == 0)
                world.Clock.Advance(TimeSpan.FromHours(9)); // timers run out and days turn while a screen is open
            if (Screens.Top?.Get<Game.Profiles.UI_ProfileScreen>() is not null)
                host.Press(Key.Escape); // profiles lead to chat, guilds and friendly battles, and it would not come back
            monkey.Act();
        }
        monkey.Favourites = [];
        GoHome();
        RestartAndCompare();
    }

    void RestartAndCompare()
    {
        Stage.Focus(false); // whatever screens hold back goes out
        Stage.Focus(true);
        for (var waits = 0; waits < 20 && World.IsInLobby && IsSomethingDue(); waits++)
            host.Run(LongestRestart + 1); // or it would come while the game starts
        HearOfOthers();
        if (!host.RunUntil(static () => World.IsInLobby && PlayFabController.QueueCount == 0, 60))
            return; // the next way home finds out whether it is stuck
        var (day, before) = (UserData.LastLoginDay, Belongings.Now());
        var isComparable = !UserData.IsServerDayChanged; // the storm has moved the clock: a new day deals new things, and nobody was asked for news
        world.Close();
        world.Start();
        host.RunUntil(static () => World.IsInLobby, 60);
        var after = Belongings.Now();
        if (isComparable && day == UserData.LastLoginDay && !before.SequenceEqual(after))
            Faults.Add(
                $"A restart turns\n   {string.Join("\n   ", before.Except(after))}\ninto\n   {string.Join("\n   ", after.Except(before))}\n   after {monkey.Trail}"
            );
        Listen();
    }

    /// <summary>A pizza is nearly ready, or somebody is about to accept a friend request.</summary>
    bool IsSomethingDue()
    {
        var isDue = UserData.TimeStamps.NextTicketCollection is { } next && next < CloudStats.MivvoNow.AddSeconds(LongestRestart);
        world.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player => isDue |= Backend.Circle.Of(player.World, player.Id).Asked.Values.Any(at => at < player.Now.AddSeconds(LongestRestart))
        );
        return isDue;
    }

    /// <summary>Asks for what a login would bring: attacks and tickets of the arena, a guild's answer to an application, new friends.</summary>
    public static void HearOfOthers()
    {
        if (!Session.IsLoggedIn || UserData.IsServerDayChanged)
            return;
        if (UserData.PvP.HasJoined)
            UserData.PvP.RefreshLeaderboard();
        Game.Guild.Guilds.CheckUp();
        PlayFabManager.FriendsCheckup();
    }

    public void Try(string line)
    {
        try
        {
            Player.Play(host, line);
        }
        catch (ScriptException error)
        {
            Faults.Add($"{error.Message}\n   after {monkey.Trail}");
        }
        Listen();
    }

    /// <summary>Whatever happened, a player who only goes back and says yes reaches the lobby.</summary>
    void GoHome()
    {
        var level = Statistics.XpLevel;
        for (var end = Time.RealNow + 300; Time.RealNow < end; host.Run(1))
        {
            if (level != (level = Statistics.XpLevel))
                end = Time.RealNow + 300; // a long row of level-ups is no standstill
            if (IsHome)
                return;
            var wayOut = Stage
                .Root.FindAll<Touch>()
                .Select(static touch => touch.Node)
                .Where(static node => Aim.Obstacle(node) is null)
                .ToList();
            if (wayOut.Find(static node => node.Name is "yes" or "skip" or "continue" or "collect level") is { } yes && random.Next(2) == 0)
                host.TapAt(Aim.Centre(yes));
            else if (random.Next(2) == 0)
                host.Press(Key.Escape);
            else if (wayOut.Count > 0)
                host.TapAt(Aim.Centre(wayOut[random.Next(wayOut.Count)]));
            Listen();
        }
        Faults.Add(
            $"Stuck in {StateManager.ScreenState} under {string.Join(" + ", PopupHelper.PopupNest?.Children.Select(static open => open.Name) ?? [])}, login {PlayFabLogin.State}, calls {PlayFabController.QueueCount}, after {monkey.Trail}"
        );
        Player.Play(host, "restart");
    }

    void Listen()
    {
        foreach (var fault in world.Faults.Take().Where(known.Add))
            Faults.Add($"{fault}\n   after {monkey.Trail}");
        for (; heard < host.Failures.Count; heard++)
        {
            var (error, source) = host.Failures[heard];
            var place = error.StackTrace?.Split('\n').FirstOrDefault() ?? "";
            if (known.Add(error.GetType() + place))
                Faults.Add($"{source}: {error}\n   after {monkey.Trail}");
        }
    }

    static int Count(Node node) => 1 + node.ChildrenNow().Sum(Count);

    public void Dispose()
    {
        world.Dispose();
        host.Dispose();
    }
}
