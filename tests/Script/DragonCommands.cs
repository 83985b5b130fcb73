using System.Collections;
using Game;

namespace Script;

/// <summary>Dragons as a player may own them.</summary>
static class DragonCommands
{
    /// <summary>"dragons 11 0, 6 4": a dragon of kind 11 and one of kind 6, which has grown four times.</summary>
    [Command("dragons KIND LEVEL, …")]
    static IEnumerator Dragons(string rest)
    {
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var nest = player.Records.Get(Rules.ArtifactRecord.Key);
                foreach (var dragon in rest.Split(',', StringSplitOptions.TrimEntries))
                {
                    var numbers = dragon.Split(' ').Select(int.Parse).ToArray();
                    nest.Add(
                        new()
                        {
                            Id = $"dragon {nest.Count}",
                            Index = numbers[0],
                            Level = numbers.ElementAtOrDefault(1),
                        }
                    );
                }
            }
        );
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }
}
