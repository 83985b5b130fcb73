/*
 * Turns one line of text into a letter for the current player. The parts between the bars become
 * title, gifts and expiry; the backend stores the letter, and the client's inbox is given it in
 * the same step.
 */
using System.Globalization;
using Backend;
using Game;
using Game.Mail;
using Rules;
using static Rules.Enums;

namespace Script;

static class MailCommands
{
    /// <summary>"mail Thanks! | Gems 50, Joe 1, Nail 3 | 7": a title, currencies, fighters and materials, and the days until it expires.</summary>
    [Command("mail TITLE [| WHAT AMOUNT, …] [| DAYS]")]
    static void Send(string rest)
    {
        var parts = rest.Split('|', StringSplitOptions.TrimEntries);
        var rewards = parts.Length > 1 ? parts[1].Split(',', StringSplitOptions.TrimEntries).Select(RewardOf).ToList() : [];
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                DateTime? end = parts.Length > 2 ? player.Now.AddDays(int.Parse(parts[2], CultureInfo.InvariantCulture)) : null;
                Mail.Send(player, new Letter(parts[0], "msg_from_the_devs_body", rewards) { Expires = end });
                // The last mail record is taken for the letter just sent, so this has to come
                // after Mail.Send.
                UserData.Mail.AddToInbox(new MailData(player.Records.Get(MailRecord.Key)[^1]));
            }
        );
    }

    static Reward RewardOf(string text)
    {
        var (name, amount) = (text.Split(' ')[0], int.Parse(text.Split(' ')[1], CultureInfo.InvariantCulture));
        // What is neither currency nor fighter has to be a material, or Enum.Parse throws. Upper
        // and lower case count: "Nail 3" gets through to the last branch.
        return Enum.TryParse<Currency>(name, out var currency) ? new(currency, amount)
            : Enum.TryParse<HeroName>(name, out var hero) ? new(hero, amount)
            : new(UserDataType.Materials, amount, (int)Enum.Parse<MaterialType>(name));
    }
}
