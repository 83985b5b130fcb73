/*
 * Receives the "newMail" key of a server answer; the handler's body is empty.
 */
using System.Text.Json.Nodes;

namespace Game.Mail;

static class MailAnswers
{
    [StandIn("mail: add the new mail, except while the mail screen is open")]
    [OnAnswerKey("newMail")]
    static void Receive(JsonNode? value, ServerAnswer answer) { }
}
