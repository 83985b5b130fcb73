using static Rules.Enums;

namespace Backend;

/// <summary>The summoning missions. Their record is there once the player has opened them; only from then on summons count.</summary>
static class RecruitMissions
{
    static MissionsRecord? Find(Player player) =>
        player.Records.Has(UserDataType.RecruitMissions) ? player.Records.Get(MissionsRecord.Key) : null;

    static MissionsRecord Require(Player player) => Find(player) ?? throw new Refusal("There are no missions yet.");

    [ServerFunction]
    static Claims Create(Player player, CreateMissionsCall _)
    {
        if (Find(player) is { } record)
            Renew(player, record);
        else
            player.Records.Get(MissionsRecord.Key).Begin(player.Week);
        return player.Claims;
    }

    [NewDay]
    static void Renew(Player player, NewDay day)
    {
        if (Find(player) is { } record)
            Renew(player, record);
    }

    /// <summary>Begins the next cycle when the last one is over. What was earned in it and not claimed comes by mail.</summary>
    static void Renew(Player player, MissionsRecord record)
    {
        if (player.Week <= record.LastWeek())
            return;
        Mail.SendUnclaimed(player, "missions_title_full", record.ClaimRest(player.Tuning, PremiumTiers(player, record)));
        record.Begin(player.Week);
    }

    /// <summary>Notes the heroes of a summon with scrolls or orbs.</summary>
    public static void Count(Player player, IEnumerable<HeroName> summoned)
    {
        if (Find(player) is not { } record)
            return;
        foreach (var hero in summoned.Select(player.Content.Hero))
            record.CountSummon(hero._type, hero._rarity);
    }

    [ServerFunction, EarnedReward]
    static Claims Collect(Player player, CollectMissionsCall request)
    {
        var record = Require(player);
        foreach (var (page, steps) in request.AttemptDictRaw)
        {
            if (!RecruitMissionRules.Pages.Contains(page))
                throw new Refusal("There is no such page.");
            foreach (var step in steps ?? [])
            {
                if (record.IsCollected(page, step))
                    continue; // sent twice: paid once
                if (!record.IsReady(player.Tuning, page, step))
                    throw new Refusal("This mission is not finished yet.");
                record.Collect(page, step);
                player.Pay(RecruitMissionRules.GetReward(player.Tuning, page, step));
            }
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectMilestones(Player player, MissionMilestonesCall request)
    {
        var record = Require(player);
        foreach (var milestone in request.AttemptList)
        {
            if (record.Milestones.Contains(milestone))
                continue; // sent twice: paid once
            if (!record.IsMilestoneReady(milestone, PremiumTiers(player, record)))
                throw new Refusal("This milestone is not reached yet.");
            record.Milestones.Add(milestone);
            player.Pay(RecruitMissionRules.GetMilestoneRewards(player.Tuning, milestone));
        }
        return player.Claims;
    }

    /// <summary>A tier brings no goods: its entry in the purchase log opens the track.</summary>
    [Sells(PurchaseType.MissionsSale1, PurchaseType.MissionsSale3)]
    static Offer? Tier(Player player, Order order)
    {
        var tier = order.Product - PurchaseType.MissionsSale1;
        return
            Find(player) is { } record
            && player.Week <= record.LastWeek()
            && PremiumTiers(player, record) == tier
            && record.GetTotalMissionsCurrent() >= RecruitMissionRules.GetTierReq(tier)
            ? new([]) { Index = player.Week, Limit = 1 }
            : null;
    }

    /// <summary>Tiers bought in this cycle.</summary>
    static int PremiumTiers(Player player, MissionsRecord record) =>
        RecruitMissionRules.Tiers.Sum(sale => player.Purchases.Of(sale).Count(purchase => purchase.ItemIndex >= record.WeekIndex));
}
