/*
 * Ties the MyFriendsData key of a server answer to a receiving method.
 */
using System.Text.Json.Nodes;

namespace Game.Friends;

static class FriendsAnswers
{
    [StandIn("friends: read the list; the receiver takes the whole answer")]
    [OnAnswerKey("MyFriendsData")]
    static void Receive(JsonNode? value, ServerAnswer answer) { }
}
