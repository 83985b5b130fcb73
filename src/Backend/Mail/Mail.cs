using System.Text.Json.Nodes;

namespace Backend;

/// <param name="Title">A key of the texts, or plain text. The same for the message.</param>
/// <param name="Rewards">Of any kind that <see cref="Player.Pay"/> knows.</param>
public sealed record Letter(string Title, string Message, params IReadOnlyList<Reward> Rewards)
{
    /// <summary>Fills the message's _x_.</summary>
    public string ExtraData { get; init; } = "";

    /// <summary>The first login after this moment removes it, claimed or not. Without it the letter waits for good.</summary>
    public DateTime? Expires { get; init; }
}

/// <summary>The player's inbox: announcements, and rewards that wait to be claimed.</summary>
public static class Mail
{
    /// <summary>The oldest ones make room at login, unless they hold unclaimed rewards.</summary>
    const int Kept = 50;

    const string Ledger = "Mail";

    /// <inheritdoc cref="Send(Player, Letter)"/>
    public static int Send(Player player, string title, string message, params IReadOnlyList<Reward> rewards) =>
        Send(player, new Letter(title, message, rewards));

    /// <summary>Puts a letter into the inbox and into the answer of the running call. Returns its id.</summary>
    public static int Send(Player player, Letter letter)
    {
        var (inbox, ledger) = (player.Records.Get(MailRecord.Key), player.Records.Hidden(Ledger));
        // An id is never used again: a repeated claim of a deleted mail must not pay a newer one.
        var id = Math.Max(ledger.Int("lastId"), inbox.Select(static mail => mail.Id).DefaultIfEmpty().Max()) + 1;
        ledger["lastId"] = id;
        inbox.Add(
            new()
            {
                Id = id,
                Title = letter.Title,
                Message = letter.Message,
                TimeStamp = player.Now,
                Rewards = letter.Rewards,
                ExtraData = letter.ExtraData,
                ExpirationDate = letter.Expires,
            }
        );
        var mail = MailRecord.Key.Write([inbox[^1]])[0]!;
        player.Claims[MailCall.NewMail] = player.Claims[MailCall.NewMail] switch
        {
            JsonArray earlier => new JsonArray([.. earlier.Append(mail).Select(static one => one!.DeepClone())]),
            JsonObject first => new JsonArray(first.DeepClone(), mail.DeepClone()),
            _ => mail.DeepClone(),
        };
        return id;
    }

    /// <summary>Hands over what the player had earned and not claimed in time. Without rewards there is no letter.</summary>
    public static void SendUnclaimed(Player player, string title, IEnumerable<Reward> rewards, string message = "event_unclaimed_mail")
    {
        if (Reward.Sum(rewards) is { Count: > 0 } owed)
            Send(player, title, message, owed);
    }

    /// <summary>Mails leave the inbox only here, so whatever a running client shows can still be claimed.</summary>
    [EachLogin]
    static void DeliverAndTidy(Player player)
    {
        foreach (var envelope in player.Content.Envelopes.Where(envelope => envelope.IsFor(player)))
            if (player.Records.Hidden(Ledger).Object("delivered").TryAdd(envelope.Id.ToString(), true))
                Send(player, envelope.Letter);

        var inbox = player.Records.Get(MailRecord.Key);
        inbox.RemoveAll(mail => mail.ExpirationDate <= player.Now);
        foreach (var mail in inbox.Where(static mail => mail.OwesNothing).Take(inbox.Count - Kept).ToList())
            inbox.Remove(mail);
    }

    [ServerFunction, EarnedReward]
    static Claims MAIL_ACTION(Player player, MailCall request)
    {
        var inbox = player.Records.Get(MailRecord.Key);
        foreach (var mail in inbox.ToList())
        {
            if (!mail.IsCollected && (request.Indexes ?? []).Contains(mail.Id))
            {
                mail.IsCollected = true;
                player.Pay(mail.Rewards);
            }
            if (mail.OwesNothing && (request.DeleteList ?? []).Contains(mail.Id))
                inbox.Remove(mail);
        }
        return player.Claims;
    }
}
