/*
 * Reads gift codes from table lines and lets an account redeem each one once. RedeemCode refuses a
 * player below the first level, but answers an unknown, used or expired code with a fail claim.
 * Only a code that passes is noted, paid and reported.
 */
using System.Globalization;
using static Rules.Enums;

namespace Backend;

/// <summary>A line of codes.csv.</summary>
sealed record GiftCode(DateTime? Until, Reward[] Rewards)
{
    /// <summary>
    /// "Gems 50/Tickets 5" gives two rewards; an unknown currency or a bad number throws. An empty
    /// date gives null, and null compares as not past, so such a code does not expire.
    /// </summary>
    public static GiftCode Read(TableFile.Line line) =>
        new(
            line["until"].Length > 0 ? Moment.Parse(line["until"]) : null,
            [
                .. from reward in line["rewards"].Split('/')
                let words = reward.Split(' ')
                select new Reward(Enum.Parse<Currency>(words[0]), int.Parse(words[1], CultureInfo.InvariantCulture)),
            ]
        );
}

static class GiftCodes
{
    /// <summary>A bad code is answered and not refused: a typing error must not cost the player a restart.</summary>
    [ServerFunction, FreeGift]
    static Claims RedeemCode(Player player, RedeemCodeCall request)
    {
        if (player.XpLevel < RedeemCodeCall.FirstLevel)
            throw new Refusal($"Gift codes unlock at level {RedeemCodeCall.FirstLevel}.");
        // " abc " is looked up as ABC and noted under the same form, so another spelling does not
        // redeem it again.
        var (name, used) = (request.Id.Trim().ToUpperInvariant(), player.Records.Hidden("GiftCodes"));
        if (!player.Content.Codes.TryGetValue(name, out var code))
            player.Claims[RedeemCodeCall.Fail] = "code_not_found";
        else if (used.ContainsKey(name))
            player.Claims[RedeemCodeCall.Fail] = "code_used";
        else if (code.Until <= player.Now)
            player.Claims[RedeemCodeCall.Fail] = "code_expired";
        else
        {
            used[name] = player.Day;
            player.Pay(code.Rewards);
            player.Claims[RedeemCodeCall.Result] = MailRewards.Write(code.Rewards);
        }
        return player.Claims;
    }
}
