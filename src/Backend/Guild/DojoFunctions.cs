/*
 * Runs the guild dojo: spins, the prize for full cycles of spins, a weekly market, fighters for
 * sale and boss week bundles. Draw fills the queue that Spin takes from, and Spin raises the
 * counter from which ClaimCycle works out the cycles owed. BuySlots notes what was bought in the
 * market record, which Restock empties when a week begins. Spins, slots and fighters are charged
 * before they are paid out, and require a guild.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>The dojo's spins and shop, and the boss week's bundles.</summary>
static class DojoFunctions
{
    /// <summary>Ten at a time, the last one epic or better: so any ten spins in a row hold one.</summary>
    [Roller(MivvoRolls.DojoSpin, stock: 250)]
    static void Draw(Player player, List<int> queue)
    {
        // Counting from 1 makes the last pass the one with the epic weights. With batches of ten,
        // a run that starts at spin 4 ends with spin 3 of the next batch and still covers spin 10.
        // This holds only while batches are queued whole and taken in order.
        for (var spin = 1; spin <= DojoRules.EpicEvery; spin++)
            queue.Add(player.Random.Pick(DojoRules.Weights(spin == DojoRules.EpicEvery ? DojoRules.EpicTier : 0)));
    }

    /// <summary>Rolls that an older save has drawn ahead lack the guarantee. The login draws new ones.</summary>
    [NewPlayer]
    static void DropOldRolls(Player player) => player.Records.Rolls(MivvoRolls.DojoSpin).Clear();

    /// <summary>
    /// An empty list puts every market slot back on sale; on other days the purchases stand.
    /// </summary>
    [NewDay]
    static void Restock(Player player, NewDay day)
    {
        if (day.IsNewWeek)
            player.Records.Set(DojoRules.MarketRecord.Kind, new JsonArray());
    }

    /// <summary>The day's first spin is free.</summary>
    [ServerFunction, FreeGift]
    static Claims Spin(Player player, DojoSpinCall request)
    {
        Guilds.Require(player);
        foreach (var count in request.AttemptList)
        {
            // Must come before the price: a count of 0 with the free spin would charge for -1
            // spins.
            if (count is < 1 or > DojoRules.MostSpins)
                throw new Refusal($"A pull has 1 to {DojoRules.MostSpins} spins.");
            // TryAdd succeeds once a day, so only the first pull gets the discount. A request of
            // 10 and 10 then pays for 9 and 10 spins, and a single free spin costs 0.
            var isFree = player.Today.TryAdd(GrantBook.GuildRoll, 1);
            player.Charge(Currency.GuildCoins, (isFree ? count - 1 : count) * DojoRules.SpinPrice(player.Tuning));
            player.Pay(player.Rolls.Take(MivvoRolls.DojoSpin, count).Select(roll => DojoRules.Prize(player.Tuning, roll).Reward));
            player.Counters[MivvoStats.Count_GuildRolls] += count;
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimCycle(Player player, DojoCycleCall _)
    {
        var cycle = player.Content.Constant("GuildRotatingBarCycle");
        // Whole division keeps only full cycles: a progress of 25 with a cycle of 10 gives 2. All
        // of them are paid at once, so the collections must rise by the same number.
        var ready =
            DojoRules.Progress(player.Counters[MivvoStats.Count_GuildRolls], player.Counters[MivvoStats.Guild_RotatingCollections], cycle)
            / cycle;
        if (ready == 0)
            return player.Claims; // sent twice: paid once
        player.Pay(DojoRules.CyclePrize(player.Tuning, ready));
        player.Counters[MivvoStats.Guild_RotatingCollections] += ready;
        return player.Claims;
    }

    [ServerFunction]
    static Claims BuySlots(Player player, DojoMarketCall request)
    {
        Guilds.Require(player);
        var bought = player.Records.Get(DojoRules.MarketRecord);
        foreach (var slot in request.AttemptList)
        {
            // Slots run from 0 to MarketSlots - 1. Since each purchase is noted within the loop, a
            // slot named twice in one request is refused the second time.
            if (slot < 0 || slot >= DojoRules.MarketSlots || bought.Contains(slot))
                throw new Refusal("This is not for sale, or was bought this week already.");
            Unlocks.Require(player, DojoRules.LockOf(slot));
            var (goods, price) = DojoRules.Slot(player.Tuning, slot);
            player.Charge(Currency.GuildShekels, price);
            player.Pay(goods);
            bought.Add(slot);
        }
        return player.Claims;
    }

    [ServerFunction]
    static Claims BuyHero(Player player, DojoHeroCall request)
    {
        Guilds.Require(player);
        var hero =
            DojoRules.HeroesOnSale(player.Content.Heroes).FirstOrDefault(one => one._index == request.Index)
            ?? throw new Refusal("This fighter is not for sale.");
        player.Charge(Currency.GuildShekels, DojoRules.HeroPrice(player.Tuning, hero));
        player.GrantHero(hero._name, DojoRules.RankOf(hero));
        return player.Claims;
    }

    /// <summary>
    /// Offers a bundle only to a guild member, during the running boss event, and only if it is the
    /// one Next names after hearing which were bought this week. The offer carries the week as its
    /// index, the same number by which the purchases are counted.
    /// </summary>
    [Sells(PurchaseType.GuildBundle1, PurchaseType.GuildBundle3)]
    static Offer? Bundle(Player player, Order order) =>
        Guilds.Of(player) is not null
        && GuildRules.IsBossWeek(player.Week)
        && GuildClock.IsEventOn(player)
        && order.Product == GuildBundleRules.Next(product => player.Purchases.CountOf(product, player.Week) > 0)
            ? new(GuildBundleRules.Goods(player.Tuning, order.Product)) { Index = player.Week }
            : null;
}
