using Engine;
using Game;
using Saves;
using Script;

namespace PlayTests;

/// <summary>A player of the first release updates the game and looks at everything, on the day when they last played.</summary>
public sealed class OldSaveJourney(ITestOutputHelper output)
{
    [Fact]
    public void The_save_is_whole_today_and_a_month_later() =>
        WithOldSave(game =>
        {
            Assert.Equal((43, 52, 5), (Inventory.HeroCount, Statistics.CampaignLevel, UserData.Artifacts.All.Count));
            game.Restart();
            game.Play("day +30", "restart", "wait 2", "tap collect welcome", "wait 2");
            game.Restart();
            Assert.Equal(43, Inventory.HeroCount);
        });

    /// <summary>
    /// Samples are written for new players, so some look for a thing that this one is past, such as a padlock. Those stop early.
    /// What fails the test is what the game throws or logs on the way.
    /// </summary>
    [Fact]
    public void The_samples_of_all_features_open()
    {
        var (opened, all) = (0, 0);
        foreach (var feature in Samples.Features)
            WithOldSave(game =>
            {
                Follows(game, feature.Feature, feature.Given);
                foreach (var sample in feature.All.OrderBy(static sample => sample.Mark.NewGame))
                {
                    all++;
                    if (Follows(game, sample.Name, sample.Script + "; wait 0.3"))
                        opened++;
                    game.Play(sample.Mark.NewGame || sample.Mark.NoWayBack ? "restart" : "leave");
                }
            });
        output.WriteLine($"{opened} of {all} samples were followed to their end.");
        Assert.True(opened >= all * 3 / 4, $"Only {opened} of {all} samples open with the old save.");
    }

    bool Follows(Journey game, string name, string script)
    {
        try
        {
            game.Play(script.Split(';'));
            return true;
        }
        catch (ScriptException stop) when (IsOfTheScript(stop.InnerException!))
        {
            output.WriteLine($"{name} stops. {stop.Message}");
            return false;
        }
    }

    static bool IsOfTheScript(Exception error) =>
        error.TargetSite?.DeclaringType is { } thrower && (thrower == typeof(Aim) || thrower.Assembly == typeof(World).Assembly);

    static void WithOldSave(Action<Journey> play)
    {
        var folder = OldSaves.Copy(OldSaves.FirstRelease);
        using (var game = new Journey(start: false, folder))
        {
            game.Host.Frame = 1 / 20f; // nothing is drawn, and longer frames make the walk quicker
            game.World.Clock.Advance(OldSaves.SameMorning - game.World.Clock.UtcNow);
            game.Start();
            play(game);
        }
        Directory.Delete(folder, recursive: true);
    }
}
