/*
 * Ties the GuildData key of a server answer to a receiving method.
 */
using System.Text.Json.Nodes;

namespace Game.Guild;

static class GuildAnswers
{
    [StandIn("guilds: read the guild (an object, or a text for none)")]
    [OnAnswerKey("GuildData")]
    static void Receive(JsonNode? value, ServerAnswer answer) { }
}
