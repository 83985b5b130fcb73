using System.Collections;
using System.Globalization;
using Game;
using static Rules.Enums;

namespace Script;

static class CasinoCommands
{
    /// <summary>The next results of a queue, with a new login: "rolls SlotsSpins 111111111".</summary>
    [Command("rolls QUEUE NUMBER …")]
    static IEnumerator Rolls(string rest)
    {
        var words = rest.Split(' ');
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                foreach (var (i, roll) in words[1..].Index())
                    player.Records.Rolls(Enum.Parse<MivvoRolls>(words[0]))[i] = int.Parse(roll, CultureInfo.InvariantCulture);
            }
        );
        return GameCommands.Give("Gems 0");
    }
}
