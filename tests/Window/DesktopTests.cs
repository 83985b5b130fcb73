using System.Diagnostics;
using System.Text.RegularExpressions;

namespace WindowTests;

/// <summary>The built program as a player gets it: a window, the backend on its own thread, a real mouse.</summary>
public sealed class DesktopTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lantern-row-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_new_player_summons_with_the_mouse_closes_the_window_and_finds_the_fighters_again()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The virtual screen is an X server.");
        using var screen = new Screen(folder);
        Assert.False(ShowsAPicture(screen));
        string player;
        using (var game = new RunningGame(screen, folder))
        {
            player = game.WaitFor(@"Logged in as (\w+) with 0 fighters, in German").Groups[1].Value;
            var step = game.WaitFor(Tap);
            AssertShowsAPicture(screen);
            Assert.True(screen.ShowsTheWholeWindow(), "The task bar or the edge of the screen covers a part of the window.");
            FollowTutorial(game, screen, step);
            game.Close();
        }
        // Both damaged: the save says whose it is.
        File.WriteAllText(Path.Combine(folder, "player", "device"), "");
        File.WriteAllText(Path.Combine(folder, "player", "device.copy"), "0123456789");
        using (var game = new RunningGame(screen, folder))
        {
            game.WaitFor($"Logged in as {player} with 5 fighters");
            game.WaitFor(Tap); // the tutorial goes on, in the lobby
            AssertShowsAPicture(screen);
            game.Close();
        }
    }

    /// <summary>X11 says where the mouse is on the desktop only while no button is down.</summary>
    [Fact]
    public void A_list_follows_the_mouse_before_it_is_released()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The virtual screen is an X server.");
        using var screen = new Screen(folder);
        const string script = "new; board Progress_Campaign; wait 1; shot ready; until \"12\"";
        using var look = Process.Start(screen.Command("dotnet", RunningGame.Program("Look"), script, folder))!;
        Assert.True(RunningGame.Eventually(() => File.Exists(Path.Combine(folder, "ready.png"))));
        screen.Pull();
        var log = look.StandardOutput.ReadToEnd() + look.StandardError.ReadToEnd();
        look.WaitForExit();
        Assert.True(look.ExitCode == 0, log);
    }

    const string Tap = @"Waiting for a tap at (?<x>-?\d+) (?<y>-?\d+)";

    /// <summary>Clicks wherever the tutorial asks, until the first summon is paid. Only closing the window sends it.</summary>
    static void FollowTutorial(RunningGame game, Screen screen, Match step)
    {
        for (var clicks = 0; step.Groups["x"].Success; clicks++)
        {
            Assert.True(clicks < 14, $"The clicks lead nowhere.\n{game.Log}");
            screen.Click(int.Parse(step.Groups["x"].Value), int.Parse(step.Groups["y"].Value));
            // A click misses a button that has moved meanwhile; then it is repeated.
            step = game.TryWaitFor(Tap + "|The first summon is done", TimeSpan.FromSeconds(15)) ?? step;
        }
    }

    /// <summary>Flat colours, text and placeholders make a few hundred colours; the painted street makes many thousands.</summary>
    static bool ShowsAPicture(Screen screen) => screen.CountColours() > 3000;

    static void AssertShowsAPicture(Screen screen) =>
        Assert.True(RunningGame.Eventually(() => ShowsAPicture(screen)), $"The window is blank: it shows {screen.CountColours()} colours.");
}
