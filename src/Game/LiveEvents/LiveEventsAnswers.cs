/*
 * Takes the TitleEventsPayload value of a server answer and leaves all state unchanged.
 */
using System.Text.Json.Nodes;

namespace Game.LiveEvents;

static class LiveEventsAnswers
{
    [StandIn("live events: read the events of the week")]
    [OnAnswerKey("TitleEventsPayload")]
    static void Receive(JsonNode? value, ServerAnswer answer) { }
}
