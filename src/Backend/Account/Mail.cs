/*
 * Keeps the inbox as a JSON array in the player's records. Send appends a mail, tells the client
 * of it and trims the list, while MAIL_ACTION pays out the prizes asked for and then deletes
 * mails. Both rely on IsCollected, which guards against a second payout and decides what may be
 * trimmed.
 */
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>The player's inbox: announcements and prizes that wait to be taken.</summary>
static class Mail
{
    /// <summary>The oldest ones make room, unless a prize of theirs was not taken.</summary>
    const int Kept = 50;

    /// <param name="title">A key of the texts, or plain text. The same for the message.</param>
    public static void Send(Player player, string title, string message, params Reward[] rewards)
    {
        var inbox = player.Records.Array(UserDataType.MailData);
        var prizes = new JsonObject();
        foreach (var (currency, amount, _) in rewards)
            prizes[((Currency)currency!).ToString()] = amount;
        // The id is one above the highest in the inbox; an empty inbox counts as 0, so its first
        // mail gets 1.
        var mail = new JsonObject
        {
            ["Id"] = inbox.Select(IdOf).DefaultIfEmpty().Max() + 1,
            ["Title"] = title,
            ["Message"] = message,
            ["TimeStamp"] = Moment.Text(player.Now),
            ["Rewards"] = prizes,
            ["IsCollected"] = false,
        };
        inbox.Add(mail);
        // A JSON node can have only one parent, and this one already belongs to the inbox, so the
        // claim needs a clone.
        player.Claims["newMail"] = mail.DeepClone();
        // Walks from the oldest. The index moves on only when nothing was removed, since a removal
        // shifts the next mail into its place. If no mail may go, the inbox stays above 50.
        for (var i = 0; i < inbox.Count && inbox.Count > Kept; )
            if (IsTaken(inbox[i]!.AsObject()))
                inbox.RemoveAt(i);
            else
                i++;
    }

    static int IdOf(JsonNode? mail) => mail!.AsObject().Int("Id");

    /// <summary>
    /// A mail without prizes counts as taken, so it can make room without ever being collected.
    /// </summary>
    static bool IsTaken(JsonObject mail) => mail.IsSet("IsCollected") || mail["Rewards"] is not JsonObject { Count: > 0 };

    [ServerFunction, EarnedReward]
    static Claims MAIL_ACTION(Player player, MailCall request)
    {
        var inbox = player.Records.Array(UserDataType.MailData);
        foreach (
            var mail in inbox.OfType<JsonObject>().Where(mail => !mail.IsSet("IsCollected") && (request.Indexes ?? []).Contains(IdOf(mail)))
        )
        {
            // Collecting runs before deleting, so one request can take a mail's prizes and remove
            // the mail.
            mail["IsCollected"] = true;
            foreach (var (name, amount) in mail["Rewards"]!.AsObject())
                player.Grant(Enum.Parse<Currency>(name), (int)amount!);
        }
        // The list is copied first, because removing from the inbox while enumerating it would
        // throw.
        foreach (var mail in inbox.Where(mail => (request.DeleteList ?? []).Contains(IdOf(mail))).ToList())
            inbox.Remove(mail);
        return player.Claims;
    }
}
