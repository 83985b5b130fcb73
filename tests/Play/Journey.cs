using System.Runtime.InteropServices;
using Engine;
using Game;
using Script;

namespace PlayTests;

/// <summary>
/// A player and their game, from the first start on, without a window.
/// <code>
/// using var game = new Journey();
/// game.Tap("mail", "collect");
/// game.Restart();   // fails by itself when any balance or record differs afterwards
/// </code>
/// A journey also fails on whatever <see cref="Faults"/> collects, unless it says <see cref="Allow"/> first.
/// </summary>
public sealed class Journey : IDisposable
{
    readonly Dictionary<string, string> staticsBefore = Fixtures.Statics.AfterRelaunch();

    public HeadlessHost Host { get; } = new();
    public World World { get; }

    /// <param name="start">Off: the test prepares something first and calls <see cref="Start"/> itself.</param>
    /// <param name="folder">Where another game has played before.</param>
    public Journey(bool start = true, string? folder = null)
    {
        World = new World(folder);
        if (start)
            Start();
    }

    public void Start()
    {
        World.Start();
        ToLobby();
    }

    public void ToLobby(float seconds = 60)
    {
        var isThere = Host.RunUntil(static () => World.IsInLobby, seconds);
        World.Faults.ThrowIfAny(); // the cause, if it did not get there
        Assert.True(isThere, $"The login stands at {PlayFabLogin.State}, the scene is {(Boot.Scenes)Scenes.Current}.");
    }

    /// <summary>Lines of the script language, each an argument of its own; see tests/Script.</summary>
    public void Play(params string[] script)
    {
        Player.Play(Host, script);
        World.Faults.ThrowIfAny();
    }

    /// <summary>The test provokes an error or a refusal that contains this text.</summary>
    public void Allow(string text) => World.Faults.Allow(text);

    public void Tap(params string[] widgets) => Play([.. widgets.Select(widget => "tap " + widget)]);

    /// <summary>Waits until every call is answered.</summary>
    public void Settle()
    {
        Stage.Focus(false); // whatever screens hold back goes out
        Stage.Focus(true);
        Assert.True(Host.RunUntil(static () => PlayFabController.QueueCount == 0));
    }

    /// <summary>Closes the game and starts it again. What the player had must be there, exactly.</summary>
    public void Restart()
    {
        Settle();
        var before = Belongings.Now();
        World.Close();
        World.Start();
        ToLobby();
        Assert.Equal(before, Belongings.Now());
    }

    /// <summary>Kills the game and starts it again, with a working connection. The wallet and a feature's state must be as before.</summary>
    public void Crash(Func<IEnumerable<string>> state)
    {
        List<string> Now() =>
            [.. state(), .. Enum.GetValues<Rules.Enums.Currency>().Select(kind => $"{kind}: {Inventory.GetCurrency(kind)}")];
        var before = Now();
        World.Kill();
        World.Wire.IsCut = false;
        Start();
        Assert.Equal(before, Now());
    }

    public void Dispose()
    {
        World.Dispose();
        Host.Dispose();
        if (Marshal.GetExceptionPointers() != 0)
            return; // the test has failed already, and a second exception would hide the first
        World.Faults.ThrowIfAny();
        Fixtures.Statics.AssertForgotten(
            from now in Fixtures.Statics.AfterRelaunch()
            where now.Value != staticsBefore[now.Key]
            select now.Key
        );
    }
}
