/*
 * Sells items for the tokens that levelling stalls earns, kept apart by zone, and marks each
 * purchase in a ledger per zone that Restock wipes when a new month begins.
 */
using static Rules.Enums;

namespace Backend;

static class ZoneShop
{
    [NewDay]
    static void Restock(Player player, NewDay day)
    {
        if (day.IsNewMonth)
            for (var zone = 0; zone < ZoneShopRules.Zones; zone++)
                Ledger.Forget(player, ZoneShopRules.LedgerOf(zone));
    }

    [ServerFunction]
    static Claims ZONESHOP_BUY(Player player, ZoneShopBuyCall request)
    {
        if (request.Slot is < 0 or >= ZoneShopRules.Items || request.Index is < 0 or >= ZoneShopRules.Zones)
            throw new Refusal("The shop has no such thing.");
        if (request.Slot == ZoneShopRules.HardModeItem && !HardMode.IsUnlocked(player))
            throw new Refusal("This waits for hard mode.");
        var tokens = player.Records.Get(ZoneShopRules.Tokens);
        var price = ZoneShopRules.GetPrice(player.Tuning, request.Slot);
        // A zone without an entry counts as zero tokens. The balance is tested here because the
        // payment below is just a raise by a negative amount.
        if (tokens.GetValueOrDefault(request.Index) < price)
            throw new Refusal($"{price} tokens are needed.");
        Ledger.Collect(player, ZoneShopRules.LedgerOf(request.Index), request.Slot);
        tokens.Raise(request.Index, -price);
        player.Pay(ZoneShopRules.GetReward(player.Tuning, request.Index, request.Slot));
        player.Counters[MivvoStats.Count_GlobePurchases]++;
        return player.Claims;
    }
}
