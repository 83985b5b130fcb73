using Rules;
using static Rules.Enums;

namespace Balance;

// Gifts, stalls, the zone shops and the account's level.
sealed partial class MachinePlayer
{
    void CollectGifts()
    {
        foreach (var gift in (ICall[])[new CollectTicketsCall(), new DailyGiftCall(), new HourlyGiftCall()])
            Send(gift);
    }

    void RaiseAccount()
    {
        while (Look(player => player.Wallet[Currency.XP] >= player.Tuning.GetXpRequired(player.XpLevel)) && Send(new XpLevelUpCall())) { }
    }

    /// <summary>
    /// Its pizzas go to the stalls that lack levels for a lantern, also to the next in line, then to the best. Those that can make silver
    /// do so while it is short.
    /// </summary>
    void TendStalls()
    {
        var (tuning, stalls, wantsSilver) = Look(player =>
            (player.Tuning, player.Records.Get(StallRecord.Key), player.Wallet[Currency.Silver] < 2 * SilverKept)
        );
        var next = stalls.Values.Where(stall => stall.Level < StallRules.LevelCap(tuning)).MaxBy(stall => stall.Level);
        foreach (
            var (index, stall) in stalls
                .OrderByDescending(one => one.Value.Stars == 0)
                .ThenByDescending(one => IsGrowingToLantern(one.Value))
                .ThenByDescending(one => one.Value.Level)
        )
        {
            if (stall.Stars == 0 && Send(new UpgradeStallCall(index)) && index > 0 || stall.Stars < 0)
                continue;
            if (stall.Stars >= StallRules.SilverFromStars && stall.IsGoldOn == wantsSilver)
                Send(wantsSilver ? new StallSilverCall(index) : new StallGoldCall(index));
            if (stall.OpenTime is { } opened)
            {
                if (opened + StallRules.Duration(tuning, stall.Level) > clock.UtcNow || !Tap(index, "Collect"))
                    continue;
                if (stall.OpenCount + 1 >= StallRules.LevelUpRequirement(tuning, stall.Level, stall.TopPrizeCollections))
                    Send(new LevelUpStallCall(index));
            }
            if (Has(Currency.Tickets) >= StallRules.TicketCost(tuning, stall.Level))
                Tap(index, "Open");
        }

        bool IsGrowingToLantern(StallRecord stall) =>
            Diary.Opened.Contains(Unlock.Temple)
            && (stall == next || stall.Stars == StallRules.SilverFromStars && stall.Level < StallRules.LevelCap(tuning));

        bool Tap(int index, string tap) => Send(new StallTapsCall($$$"""{"{{{index}}}":{"{{{tap}}}":1}}"""));
    }

    /// <summary>Once a day: stars for the stalls, and what the tokens buy, the dearest first.</summary>
    void VisitZoneShops()
    {
        if (!IsFirstVisitToday())
            return;
        foreach (var index in Look(player => player.Records.Get(StallRecord.Key).Keys.ToList()))
            Send(new UpgradeStallCall(index));
        for (var zone = 0; zone < ZoneShopRules.Zones; zone++)
        for (var slot = ZoneShopRules.Items - 1; slot >= 0; slot--)
            Send(new ZoneShopBuyCall(slot, zone));
    }
}
