using System.Collections;
using System.Text.Json.Nodes;
using Game;
using static Rules.Enums;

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
                var nest = player.Records.Array(UserDataType.DragonsData);
                foreach (var dragon in rest.Split(',', StringSplitOptions.TrimEntries))
                {
                    var numbers = dragon.Split(' ').Select(int.Parse).ToArray();
                    nest.Add(
                        new JsonObject
                        {
                            ["id"] = $"dragon {nest.Count}",
                            ["index"] = numbers[0],
                            ["level"] = numbers.ElementAtOrDefault(1),
                            ["owner"] = new JsonObject(),
                        }
                    );
                }
            }
        );
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }
}
