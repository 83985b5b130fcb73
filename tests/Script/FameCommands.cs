using System.Collections;
using System.Globalization;
using Backend;
using Game;
using static Rules.Enums;

namespace Script;

static class FameCommands
{
    /// <summary>"fame Arena 0, Slots 120": last week's final positions, from 0, with a new login. A first place sets a record.</summary>
    [Command("fame POSITIONS")]
    static IEnumerator Fame(string rest)
    {
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                foreach (var words in rest.Split(", ").Select(static one => one.Split(' ')))
                {
                    var place = int.Parse(words[1], CultureInfo.InvariantCulture);
                    BestRanks.Record(player, Enum.Parse<HofEvents>(words[0]), player.Week - 1, place, 90_000 / (place + 1));
                }
            }
        );
        return GameCommands.Give("Gems 0");
    }
}
