using Game;
using Game.Lobby;
using Saves;
using Script;

namespace PlayTests;

/// <summary>A player who has played every day for a year, with all that piles up in that time.</summary>
public sealed class LateGameJourney
{
    /// <summary>What stays lit on purpose: marks on what the player has to choose, and more conversations than the hunt reads.</summary>
    static readonly string[] lasting = ["AscendPopup", "CurrencyBox", "ChatScreen"];

    [Fact]
    public void Every_badge_can_be_cleared_and_every_restart_brings_the_same()
    {
        var folder = OldSaves.Copy(OldSaves.FirstYear);
        using (var game = new Journey(start: false, folder))
        {
            game.Host.Frame = 1 / 20f;
            game.World.KeepTime();
            (game.World.IsGuided, game.World.OpensSales) = (true, true);
            List<string> faults = [];
            foreach (var daysAway in (int[])[0, 1, 30])
            {
                game.World.Close();
                game.World.Clock.Advance(TimeSpan.FromDays(daysAway));
                game.Start();
                var hunt = new BadgeHunt();
                Player.Play(game.Host, hunt.Run());
                faults.AddRange(
                    WeekCommands
                        .Lit.Where(static spot => !LobbyDoor.All.Any(door => door.Spot == spot && door.BadgePicture is not null))
                        .Select(static spot => $"{spot}")
                        .Concat(hunt.LitInside.Where(static badge => !lasting.Any(badge.Contains)))
                        .Select(badge => $"After {daysAway} days away, {badge} stays lit.")
                );
                PlayFabManager.ArenaCheckup(false); // attacks that fell due meanwhile are fought now, not at the restart
                game.Restart();
            }
            Assert.True(faults.Count == 0, string.Join('\n', faults));
        }
        Directory.Delete(folder, recursive: true);
    }
}
