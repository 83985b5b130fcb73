using System.Globalization;
using Backend;
using Engine;
using Game;
using Game.Store;
using Game.Tutorial;
using Rules;

namespace Script;

/// <summary>
/// The whole game with a player and a backend of its own, on whichever host runs: in a window the backend has its own thread, without
/// one time only moves with the frames.
/// </summary>
public sealed class World : IDisposable
{
    /// <summary>A Wednesday: the week has just begun.</summary>
    public static readonly DateTime FirstEvening = new(2026, 5, 13, 20, 0, 0);

    readonly string folder;
    readonly bool isOwn;
    readonly Random accountIds = new(2);
    EmbeddedBackend? backend;
    string? clockFile;

    /// <param name="folder">The player's, which stays afterwards. Without one the player is new, in a temporary folder.</param>
    /// <param name="start">Where a clock begins that only moves with the frames.</param>
    public World(string? folder = null, DateTime? start = null)
    {
        this.folder = folder ?? Directory.CreateTempSubdirectory("market-").FullName;
        isOwn = folder is null;
        Clock = InWindow ? GameClock.Real() : GameClock.Manual(start ?? FirstEvening);
        Current = this;
        Core.LogSink = (kind, text) =>
        {
            if (kind == LogKind.Error)
                Faults.Add(text);
        };
        Wire.Refused = Faults.Add;
    }

    /// <summary>Set once by a program with a window.</summary>
    public static bool InWindow { get; set; }

    /// <summary>The one that runs now.</summary>
    public static World? Current { get; private set; }

    /// <summary>The first steps are shown, as to every new player. Scripts know the way.</summary>
    public bool IsGuided { get; set; }

    /// <summary>Sales open by themselves in the lobby, as for every player. They would get in the way of most scripts.</summary>
    public bool OpensSales { get; set; }

    public GameClock Clock { get; }
    public EmbeddedBackend Backend => backend ?? throw new InvalidOperationException("The game does not run. Start it first.");

    /// <summary>Between the game and its backend.</summary>
    public Wire Wire { get; } = new();

    public Faults Faults { get; } = new();

    /// <summary>The clock goes on from where the last run in this folder has left it.</summary>
    public void KeepTime()
    {
        clockFile = Path.Combine(folder, "clock.txt");
        var now = File.Exists(clockFile) ? DateTime.Parse(File.ReadAllText(clockFile), null, DateTimeStyles.RoundtripKind) : FirstEvening;
        Clock.Advance(now - Clock.UtcNow);
    }

    /// <summary>Starts the program, as the player does.</summary>
    public void Start()
    {
        TutorialManager.IsOff = !IsGuided;
        SaleGreetings.IsOff = !OpensSales;
        CloudStats.Clock = Clock;
        Settings.Open(Path.Combine(folder, "settings.json"));
        backend = new EmbeddedBackend(
            folder,
            ContentFolder.Find(),
            Clock,
            mode: InWindow ? BackendMode.OwnThread : BackendMode.Inline,
            accountIds: accountIds
        );
        backend.Log = text => Faults.Add("Backend: " + text);
        Stage.FrameBegins += Faults.CheckSprites;
        if (!InWindow)
            Stage.FrameBegins += () => Clock.Advance(TimeSpan.FromSeconds(Time.RealDelta));
        Wire.Connect(backend);
        GameStart.Begin(Wire, static () => Task.FromResult("device-of-a-test"));
    }

    /// <summary>Closes the program, as the player does: nothing that they did may be lost.</summary>
    public void Close()
    {
        if (backend is null)
            return;
        Stage.End();
        Leave();
    }

    /// <summary>The process dies between two frames: nothing can be said or saved any more.</summary>
    public void Kill()
    {
        Settings.Open(null);
        Wire.Connect(null);
        Leave();
    }

    void Leave()
    {
        backend?.Dispose();
        backend = null;
        var height = ScreenX.Height;
        Stage.Reset();
        ScreenX.SetWindow(ScreenX.Width, height);
    }

    /// <summary>Logged in, in the lobby.</summary>
    public static bool IsInLobby =>
        PlayFabLogin.IsLoggedIn && GeneralManager.IsGucci && StateManager.ScreenState == Enums.ScreenState.MainLobby;

    public void Dispose()
    {
        Close();
        if (clockFile is not null)
            File.WriteAllText(clockFile, Clock.UtcNow.ToString("O"));
        Settings.Open(null);
        CloudStats.Clock = GameClock.Real();
        if (isOwn)
            Directory.Delete(folder, recursive: true);
        if (Current == this)
            (Current, Core.LogSink) = (null, null);
    }
}
