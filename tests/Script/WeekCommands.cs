using System.Collections;
using System.Globalization;
using Game;
using Game.Lobby;
using Game.Progression;

namespace Script;

/// <summary>For following one player over several days.</summary>
public static class WeekCommands
{
    /// <summary>
    /// "resume FOLDER 9": plays the save in a folder, this many hours after its last run, with the tutorial and with sales that open
    /// by themselves. An empty folder begins a new player.
    /// </summary>
    [Command("resume FOLDER [HOURS]")]
    static IEnumerator Resume(string rest)
    {
        var words = rest.Split(' ');
        var (folder, hours) = (words[0], words is [_, var number] ? double.Parse(number, CultureInfo.InvariantCulture) : 0);
        World.Current?.Dispose();
        Directory.CreateDirectory(folder);
        var world = new World(folder) { IsGuided = true, OpensSales = true };
        world.KeepTime();
        world.Clock.Advance(TimeSpan.FromHours(hours));
        world.Start();
        return GameCommands.ToLobby();
    }

    /// <summary>The places of the lobby that are unlocked and have a badge.</summary>
    public static List<LobbySpot> Lit =>
        [
            .. from spot in Enum.GetValues<LobbySpot>()
            where !LobbyDoor.All.Any(door => door.Spot == spot && XpUnlocksManager.IsLocked(door.Lock)) && Notices.IsOn(spot)
            select spot,
        ];

    /// <summary>Prints the open windows and the lit badges.</summary>
    [Command("badges")]
    static void Badges(string rest) =>
        Console.WriteLine(
            $"Level {Statistics.XpLevel}. Open: {string.Join(", ", PopupHelper.PopupNest!.Children.Select(static window => window.Name))}. Lit: {string.Join(", ", Lit)}."
        );
}
