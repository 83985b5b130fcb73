using System.Text.Json.Nodes;
using Backend;
using Rules;

namespace BackendTests;

/// <summary>A second process that summons fighters without pause and prints the number of each summon that was answered, until it is killed.</summary>
static class Victim
{
    public const int InUse = 3;

    public static int Run(string folder)
    {
        try
        {
            using var backend = new EmbeddedBackend(folder, TestClient.Content, GameClock.Real()) { Delay = TimeSpan.Zero };
            var session = Ask(Requests.LoginDevice, null, new() { ["deviceId"] = "device-one", ["create"] = true });
            var ticket = (string)session["ticket"]!;
            var number = 0;
            backend.Edit((string)session["playerId"]!, player => player.Records.Get(HeroSlotsRecord.Key).Slots = 1_000_000);
            backend.Edit((string)session["playerId"]!, player => number = player.Counters[Enums.MivvoStats.Count_Orbs]);
            while (true)
            {
                var answer = Ask(
                    Requests.ExecuteFunction,
                    ticket,
                    new()
                    {
                        ["function"] = "SUMMON_ORBS",
                        ["parameters"] = new JsonObject { ["attemptList"] = new JsonArray(1) },
                    }
                );
                if (answer["result"] is not JsonObject)
                    throw new InvalidOperationException(answer.ToString());
                Console.WriteLine(++number);
            }

            JsonNode Ask(string request, string? ticket, JsonObject data)
            {
                string? answer = null;
                backend.Send(Requests.Write(request, ticket, data), text => answer = text);
                while (answer is null)
                    backend.Pump();
                return JsonNode.Parse(answer)!["data"]!;
            }
        }
        catch (DatabaseInUseException inUse)
        {
            Console.WriteLine(inUse.Message);
            return InUse;
        }
    }
}
