using System.Collections;
using Game;
using Rules;

namespace Script;

/// <summary>Stalls as a player may own them.</summary>
static class StallCommands
{
    /// <summary>"stalls 7 3 5" gives seven stalls of three stars and level 5; the eighth can be seen. A fourth number is how often each was collected.</summary>
    [Command("stalls COUNT STARS LEVEL COLLECTIONS")]
    static IEnumerator Stalls(string rest)
    {
        var numbers = rest.Split(' ').Select(int.Parse).ToArray();
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var stalls = player.Records.Get(StallRecord.Key);
                for (var i = 0; i < numbers[0]; i++)
                    stalls[i] = new()
                    {
                        Stars = numbers.ElementAtOrDefault(1),
                        Level = Math.Max(numbers.ElementAtOrDefault(2), 1),
                        OpenCount = numbers.ElementAtOrDefault(3),
                    };
            }
        );
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }
}
