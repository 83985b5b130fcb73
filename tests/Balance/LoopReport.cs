using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>
/// Looks for purchases that pay for themselves. In each week of the rotation a player gets a large stake of every currency that is played
/// with, and plays it out. That has to end, and where gems buy the currency it has to bring fewer gems than they cost.
/// </summary>
static class LoopReport
{
    // The days of play before each round of stakes: until all is open, on through the rotation, and to a day of the Storybook.
    static readonly int[] daysBefore = [47, 6, 6, 6, 1];

    /// <summary>A currency, the size of its stake, and the lowest price of one piece in gems; 0 where gems do not buy it.</summary>
    static (Currency Currency, int Stake, double Price)[] Stakes(Buyer buyer, FantasyRules storybook)
    {
        var tuning = buyer.Tuning;
        double Market(Currency currency) =>
            GemMarketRules.Prices(buyer).Where(offer => offer.Currency == currency).Min(offer => (double)offer.Price / offer.Amount);
        double Pack(EventPack pack) => (double)pack.Price(tuning) / pack.Amount(tuning);
        double Keys(params int[] packages) =>
            packages.Select(index => BossKeys.Package(tuning, index)).Min(pack => (double)pack.Gems / pack.Keys.Amount);
        double Traded(bool isSwapped, double price) =>
            BossKeys.Trade(tuning, isSwapped) is var trade ? price * trade.Price / trade.Keys.Amount : 0;
        var arena = ArenaRules.TicketOffer(tuning);
        return
        [
            (Currency.SummonScrolls, 200, (double)SummonRules.GemPrice(tuning, SummonRules.Multi) / SummonRules.Multi),
            (Currency.Orbs, 100, Market(Currency.Orbs)),
            (Currency.ShardsHeroPurple, 500, Market(Currency.ShardsHeroPurple)),
            (Currency.PokerChips, 3000, Market(Currency.PokerChips)),
            (Currency.ArenaTicket, 100, (double)arena.Gems / arena.Tickets),
            (Currency.GuildSoloKey, 300, Math.Min(Keys(0, 1), Traded(true, Keys(2, 3)))),
            (Currency.GuildKey, 40, Math.Min(Keys(2, 3), Traded(false, Keys(0, 1)))),
            (Currency.EventRockets, 1000, Pack(EventPack.Rockets)),
            (Currency.EventDiceDust, 3000, Pack(EventPack.Dice)),
            (Currency.TechnoTickets, 20, new TechnoRules(tuning).TICKET_PRICE),
            (
                Currency.FantasyTickets,
                100,
                storybook.TicketOffer(FantasyRules.TicketPack) is var pack ? (double)pack.Gems / pack.Tickets.Amount : 0
            ),
            (
                Currency.SmashTickets,
                100,
                (double)tuning.GetArray(TuningStats.ClubSmash_SmashTicketsGemPrices).Min() / new SmashRules(tuning).BoughtTickets
            ),
            (Currency.EventHammers, 1000, 0),
            (Currency.SlotsTickets, 1000, 0),
            (Currency.GuildCoins, 30_000, 0),
            (Currency.CharmSpins, 100, 0),
        ];
    }

    /// <returns>Whether every stake lost.</returns>
    public static bool Print(string content)
    {
        using var player = new MachinePlayer(content, luck: 1);
        var stakes = player.Look(me =>
            Stakes(new(me.Tuning, me.Content.Constant, me.Day, me.XpLevel, GoldPack: 1000, PremiumGoldPack: 1000), new(me.Tuning, me.Day))
        );
        var results = new (long Used, long Gems)[stakes.Length];
        foreach (var days in daysBefore)
        {
            for (var day = 0; day < days; day++)
                player.PlayDay();
            foreach (var (i, stake) in stakes.Index())
                if (player.PlayOut(stake.Currency, stake.Stake) is (> 0, _) result)
                    results[i] = (results[i].Used + result.Used, results[i].Gems + result.Gems);
            player.SleepUntil(day: 1, hour: 8);
        }

        var holds = true;
        Console.WriteLine($"{"stake", -18}{"used", 8}  gems back   price in gems");
        foreach (var (stake, (used, gems)) in stakes.Zip(results))
        {
            var back = (double)gems / used;
            var fault =
                used == 0 ? "never played"
                : stake.Price > 0 && back >= stake.Price ? "pays for itself"
                : "";
            holds &= fault == "";
            Console.WriteLine(
                $"{stake.Currency, -18}{used, 8}{back, 11:0.00}{(stake.Price > 0 ? $"{stake.Price:0.00}" : "-"), 16}  {fault}"
            );
        }
        return holds;
    }
}
