using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests;

/// <summary>A second process that changes one player without pause and prints each change that was confirmed, until it is killed.</summary>
static class Victim
{
    public const int InUse = 3;

    public static int Run(string folder)
    {
        try
        {
            using var backend = new EmbeddedBackend(folder, TestClient.Content, GameClock.Real()) { Delay = TimeSpan.Zero };
            string? answer = null;
            backend.Send(new JsonObject
            {
                ["request"] = Requests.LoginDevice,
                ["data"] = new JsonObject { ["deviceId"] = "device-one", ["create"] = true },
            }.ToJsonString(), text => answer = text);
            while (answer is null)
                backend.Pump();
            var player = (string)JsonNode.Parse(answer)!["data"]!["playerId"]!;
            while (true)
            {
                var number = 0;
                backend.Edit(player, change => number = Change(change));
                Console.WriteLine(number);
            }
        }
        catch (DatabaseInUseException inUse)
        {
            Console.WriteLine(inUse.Message);
            return InUse;
        }
    }

    /// <summary>One more in each kind of table: all of them, or none.</summary>
    static int Change(Player player)
    {
        player.Grant(Currency.Orbs, 1);
        player.GrantHero(HeroName.Pyra, 0);
        player.Statistics[StatisticsType.XpLevel]++;
        return ++player.Counters[MivvoStats.Count_Summon];
    }
}
