/*
 * Shows that a process killed during a fight leaves its save folder in order, and that a failed
 * battle request does not trap the player. For the kill, the test starts its own assembly again as
 * a child process and hands it a folder through an environment variable. The child plays, notes
 * its belongings and kills itself; the parent then opens the same folder and compares.
 */
using System.Diagnostics;
using Game;
using Game.Battle;
using static Rules.Enums;

namespace PlayTests.Battle;

/// <summary>A battery that falls out in the middle of a fight.</summary>
public sealed class KillTests
{
    const string Folder = "MARKET_TEST_VICTIM",
        Notes = "belongings.txt";

    [Fact]
    public void A_process_killed_in_the_middle_of_a_fight_has_lost_nothing()
    {
        // Set only in the child, which ends inside this call and does not reach the rest.
        if (Environment.GetEnvironmentVariable(Folder) is { Length: > 0 } home)
            FightAndDie(home);

        var folder = Directory.CreateTempSubdirectory("market-").FullName;
        var victim = new ProcessStartInfo(
            "dotnet",
            [typeof(KillTests).Assembly.Location, "-noLogo", "-noColor", "-class", typeof(KillTests).FullName!]
        )
        {
            Environment = { [Folder] = folder },
            RedirectStandardOutput = true,
        };
        using (var process = Process.Start(victim)!)
        {
            // Read to the end before waiting: a child with a full output pipe would wait for its
            // reader while the parent waits for its exit.
            var said = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            // The notes are written last, so their presence proves that the child got into the
            // fight. Otherwise its output tells why.
            Assert.True(File.Exists(Path.Combine(folder, Notes)), said);
        }

        using var game = new Journey(folder: folder);
        Assert.Equal((ScreenState.MainLobby, null), (StateManager.ScreenState, BattleManager.Instance));
        // An entry may span several lines, so the list is joined and split again to match the
        // lines of the file.
        Assert.Equal(File.ReadAllLines(Path.Combine(folder, Notes)), string.Join('\n', Belongings.Now()).Split('\n'));
        game.Play("fight Campaign", "wait 5");
        Assert.True(game.Host.RunUntil(() => UI_ResultsPopup.Instance is { IsBottomOn: true }, 600), "the fight does not end.");
        // The broken fight counted for nothing: from 5 one win leads to 6.
        Assert.Equal(6, Statistics.CampaignLevel);
        game.Restart();
    }

    [Theory]
    [InlineData("Anything.")]
    [InlineData("client_feedback_error_disk")]
    public void A_failed_request_for_a_battle_opens_the_gate_and_leads_on(string reason)
    {
        using var game = new Journey();
        game.Play("give Joe 60");
        // The wire gives this answer to the battle request. One reason is a plain sentence, the
        // other a text key.
        game.World.Wire.Answers["BATTLE"] = $$$"""{"data":{"result":"MIVVO_ERROR{{{reason}}}"}}""";
        GameManager.SendBattleRequest(FightMode.Create(BattleMode.Campaign));
        game.Play("wait 3", "tap yes");
        game.ToLobby();
    }

    static void FightAndDie(string folder)
    {
        var game = new Journey(folder: folder);
        game.Play("give Joe 60, Ash 60, Okami 60, Pixie 60, King 60, Raja 60, Progress_Campaign 5, Gold 777", "fight Campaign", "wait 6");
        Assert.NotNull(BattleManager.Instance!.CurrentAttack);
        File.WriteAllText(Path.Combine(folder, Notes), string.Join('\n', Belongings.Now()));
        // Kill leaves no time for disposing or saving, as a dead battery would. The sleep keeps
        // the method from returning before the end comes.
        Process.GetCurrentProcess().Kill();
        Thread.Sleep(Timeout.Infinite);
    }
}
