/*
 * Opens a copy of a save from the first release and checks that nothing in it is lost or locked.
 * Every test goes through WithOldSave, which copies the save, may rewrite level and sewer floor in
 * the database, sets the clock to the morning in OldSaves and only then starts the game. The tests
 * compare the client's view with the backend's, play features that need a higher level today, and
 * walk through the samples of the other test classes.
 */
using Game;
using Game.Progression;
using Microsoft.Data.Sqlite;
using Rules;
using Saves;
using static Rules.XpUnlockRules;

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
            // Thirty days pass between two starts, so the welcome must be collected before the
            // lobby can be used.
            game.Play("day +30", "restart", "wait 2", "tap collect welcome", "wait 2");
            game.Restart();
            Assert.Equal(43, Inventory.HeroCount);
        });

    /// <summary>
    /// The names must stand in the order of the array below, with Purple last. Purple is open at
    /// level 15 with floor 200, but neither at level 9 with floor 199 nor at level 25 with floor 0.
    /// </summary>
    [Theory]
    [InlineData(4, 0, "Tavern")]
    [InlineData(9, 199, "Tavern Guild Sewer")]
    [InlineData(15, 200, "Tavern Events Guild Arena Sewer TechnoArena Purple")]
    [InlineData(25, 0, "Tavern Events Guild Arena Sewer TechTree HallOfFame TechnoArena")]
    public void What_was_open_stays_open_on_both_sides_and_nothing_else_opens(int level, int floor, string open) =>
        WithOldSave(
            game =>
            {
                Unlock[] raised =
                [
                    Unlock.Tavern,
                    Unlock.Events,
                    Unlock.Guild,
                    Unlock.Arena,
                    Unlock.Sewer,
                    Unlock.TechTree,
                    Unlock.HallOfFame,
                    Unlock.TechnoArena,
                ];
                string Names(Func<Unlock, bool> isOpen, bool purple) => string.Join(' ', raised.Where(isOpen)) + (purple ? " Purple" : "");
                Assert.Equal(
                    open,
                    Names(
                        static feature => !XpUnlocksManager.IsLocked((XpUnlockType)feature),
                        LevelData.SewerData.IsFactionSewerUnlocked(true)
                    )
                );
                Assert.True(UserData.Tavern.IsOpen(0));
                // Asks the backend the same question about the same player. If the two sides
                // differed, the client would offer a button that the backend refuses, or hide one
                // that it allows.
                game.World.Backend.Edit(
                    PlayFabLogin.PlayFabID!,
                    player =>
                        Assert.Equal(
                            open,
                            Names(feature => Backend.Unlocks.IsOpen(player, feature), Backend.Unlocks.IsFactionSewerOpen(player, true))
                        )
                );
                game.Restart();
            },
            level,
            floor
        );

    [Fact]
    public void A_player_below_the_new_levels_still_fights_in_the_arena_and_joins_a_guild() =>
        WithOldSave(
            static game =>
            {
                game.Play("arena 0", "open Arena", "wait 0.5");
                ArenaJourney.Attack(game);
                game.Play("leave", "open GuildSearch", "tap join", "tap yes", "until dojo", "tap yes");
                game.Restart();
                Assert.True(UserData.Guild.HasGuild);
                // Proves that the guild was joined below the level that now unlocks it; otherwise
                // the test would show nothing about old players.
                Assert.True(Statistics.XpLevel < XpUnlocksManager.GetUnlocksAtLevel(XpUnlockType.Guild));
            },
            level: 12
        );

    public static TheoryData<string> Features =>
        [.. Samples.Features.Where(static samples => !samples.AreForBeginners).Select(static samples => samples.Feature)];

    [Theory, MemberData(nameof(Features))]
    public void Every_sample_opens(string feature)
    {
        var samples = Samples.Features.Single(samples => samples.Feature == feature);
        // Samples marked NewGame form a group of their own under their name, and the others share
        // the group with the empty key. One old save is thus started per group rather than per
        // sample.
        foreach (var oneGame in samples.All.GroupBy(static sample => sample.Mark.NewGame ? sample.Name : ""))
            WithOldSave(game =>
            {
                game.Play(samples.Given.Split(';'));
                foreach (var sample in oneGame)
                {
                    // The exception is caught so that the failure can name the sample whose steps
                    // stopped.
                    var stop = Record.Exception(() => game.Play(sample.Steps.Split(';')));
                    Assert.True(stop is null, $"{sample.Name}: {stop}");
                    Assert.True(sample.IsShown, $"{sample.Name} shows {Screens.Top?.Name}.");
                    // The next sample of the group has to start from the lobby, and a sample
                    // without a way back gets there by a restart.
                    game.Play(sample.Mark.NoWayBack ? "restart" : "leave");
                }
            });
    }

    /// <param name="level">With <paramref name="floor"/>, replaces the account's progress in the file before the game first reads it.</param>
    static void WithOldSave(Action<Journey> play, int? level = null, int floor = 0)
    {
        var folder = OldSaves.Copy(OldSaves.FirstRelease);
        if (level is not null)
        {
            // Without pooling the file is closed together with the connection, so the game can
            // open it and the folder can be deleted.
            using var save = new SqliteConnection($"Data Source={Path.Combine(folder, "production.db")};Pooling=False");
            save.Open();
            using var change = save.CreateCommand();
            // Writes one row of each statistic per account. Level 9 with floor 199 gives every
            // account XpLevel 9 and Progress_Sewer 199, whatever was there before.
            change.CommandText = $"""
                REPLACE INTO statistics SELECT id, 'XpLevel', {level} FROM accounts;
                REPLACE INTO statistics SELECT id, 'Progress_Sewer', {floor} FROM accounts;
                """;
            change.ExecuteNonQuery();
        }
        // The braces end the game before the folder is deleted, since a running game still holds
        // its database.
        using (var game = new Journey(start: false, folder))
        {
            game.Host.Frame = 1 / 20f; // nothing is drawn, and longer frames make the walk quicker
            // Must come before Start, so that the game's first look at the clock already finds the
            // day of the save.
            game.World.Clock.Advance(OldSaves.SameMorning - game.World.Clock.UtcNow);
            game.Start();
            play(game);
        }
        Directory.Delete(folder, recursive: true);
    }
}
