using static Rules.Enums;

namespace Backend;

/// <summary>Sells the mutagen cards and sends their daily rewards by mail, also for days on which the player was away.</summary>
static class MutagenCards
{
    [Sells(PurchaseType.MutagenCard, PurchaseType.MutagenCard2)]
    static Offer? Card(Player player, Order order)
    {
        var card = MutagenCardRules.All[order.Product - PurchaseType.MutagenCard];
        if (!HardMode.IsUnlocked(player) || player.Day < player.Counters[card.LastDay])
            return null;
        return new(card.Bonus(player.Tuning))
        {
            Limit = 0,
            Then = () =>
            {
                SendDue(player, card);
                player.Counters[card.LastDay] = player.Day + card.Days(player.Tuning) - 1;
                player.Counters[card.PaidDay] = player.Day - 1;
                SendDue(player, card);
            },
        };
    }

    [NewDay]
    static void PayCards(Player player, NewDay day)
    {
        foreach (var card in MutagenCardRules.All)
            SendDue(player, card);
    }

    static void SendDue(Player player, MutagenCardRules card)
    {
        var until = Math.Min(player.Day, player.Counters[card.LastDay]);
        if (until - player.Counters[card.PaidDay] is not (> 0 and var days))
            return;
        player.Counters[card.PaidDay] = until;
        Mail.Send(player, "hardmode_card_mail_title", "hardmode_card_mail_msg", card.Daily(player.Tuning, days));
    }
}
