using Game;
using Saves;

namespace PlayTests;

/// <summary>A player of the first release updates the game and looks at everything, on the day when they last played.</summary>
public sealed class OldSaveJourney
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

    public static TheoryData<string> Features => [.. Samples.Features.Select(static samples => samples.Feature)];

    [Theory, MemberData(nameof(Features))]
    public void Every_sample_opens(string feature)
    {
        var samples = Samples.Features.Single(samples => samples.Feature == feature);
        foreach (var oneGame in samples.All.GroupBy(static sample => sample.Mark.NewGame ? sample.Name : ""))
            WithOldSave(game =>
            {
                game.Play(samples.Given.Split(';'));
                foreach (var sample in oneGame)
                {
                    var stop = Record.Exception(() => game.Play(sample.Steps.Split(';')));
                    Assert.True(stop is null, $"{sample.Name}: {stop}");
                    Assert.True(sample.IsShown, $"{sample.Name} shows {Screens.Top?.Name}.");
                    game.Play(sample.Mark.NoWayBack ? "restart" : "leave");
                }
            });
    }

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
