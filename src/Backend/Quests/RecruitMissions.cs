using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>The summoning missions. Their record is there once the player has opened them; only from then on summons count.</summary>
static class RecruitMissions
{
    [ServerFunction]
    static Claims Create(Player player, CreateMissionsCall _)
    {
        if (!player.Records.Has(UserDataType.RecruitMissions))
            Begin(player);
        return player.Claims;
    }

    static void Begin(Player player) =>
        player.Records.Set(
            UserDataType.RecruitMissions,
            new JsonObject
            {
                ["WeekIndex"] = player.Week,
                ["Collections"] = new JsonObject(),
                ["History"] = new JsonObject(),
                ["Milestones"] = new JsonArray(),
            }
        );

    [NewDay]
    static void Renew(Player player, NewDay day)
    {
        if (
            player.Records.Has(UserDataType.RecruitMissions)
            && player.Week >= Record(player).Int("WeekIndex") + RecruitMissionRules.DURATION_WEEKS
        )
            Begin(player);
    }

    static JsonObject Record(Player player) => player.Records.Object(UserDataType.RecruitMissions);

    /// <summary>Notes the heroes of a summon with scrolls or orbs.</summary>
    public static void Count(Player player, IEnumerable<HeroName> summoned)
    {
        if (!player.Records.Has(UserDataType.RecruitMissions) || Record(player)["History"] is not JsonObject history)
            return;
        foreach (var hero in summoned.Select(player.Content.Hero))
            history.Object(hero._type.ToString()).Raise(RecruitMissionRules.GetRecordedRank(hero._rarity).ToString(), 1);
    }

    [ServerFunction, EarnedReward]
    static Claims Collect(Player player, CollectMissionsCall request)
    {
        if (!player.Records.Has(UserDataType.RecruitMissions) || Record(player)["Collections"] is not JsonObject collections)
            throw new Refusal("There are no missions yet.");
        foreach (var (page, steps) in request.AttemptDictRaw)
        {
            if (!RecruitMissionRules.Pages.Contains(page))
                throw new Refusal("There is no such page.");
            var collected = collections.Array(page.ToString());
            foreach (var step in steps ?? [])
            {
                if (collected.Ints().Contains(step))
                    continue; // sent twice: paid once
                var current =
                    step == RecruitMissionRules.Steps
                        ? collected.Count
                        : RecruitMissionRules.GetCurrent((faction, rank) => Summoned(player, faction, rank), page, step);
                if (step is < 0 or > RecruitMissionRules.Steps || current < RecruitMissionRules.GetRequirement(player.Tuning, page, step))
                    throw new Refusal("This mission is not finished yet.");
                collected.Add(step);
                player.Pay(RecruitMissionRules.GetReward(player.Tuning, page, step));
            }
        }
        return player.Claims;
    }

    static int Summoned(Player player, ColorType faction, RankType rank) =>
        Record(player)["History"]?[faction.ToString()] is JsonObject ranks ? ranks.Int(rank.ToString()) : 0;

    [ServerFunction, EarnedReward]
    static Claims CollectMilestones(Player player, MissionMilestonesCall request)
    {
        if (!player.Records.Has(UserDataType.RecruitMissions) || Record(player)["Milestones"] is not JsonArray milestones)
            throw new Refusal("There are no missions yet.");
        var points = Record(player)["Collections"]!
            .AsObject()
            .Sum(page => Math.Min(page.Value!.AsArray().Count, RecruitMissionRules.Steps));
        var open = RecruitMissionRules.GetLockIndex(PremiumTiers(player));
        foreach (var milestone in request.AttemptList)
        {
            if (milestones.Ints().Contains(milestone))
                continue; // sent twice: paid once
            if (milestone < 0 || milestone >= open || points < RecruitMissionRules.GetMilestoneReq(milestone))
                throw new Refusal("This milestone is not reached yet.");
            milestones.Add(milestone);
            player.Pay(RecruitMissionRules.GetMilestoneRewards(player.Tuning, milestone));
        }
        return player.Claims;
    }

    /// <summary>Tiers bought in this cycle.</summary>
    static int PremiumTiers(Player player) =>
        new[] { PurchaseType.MissionsSale1, PurchaseType.MissionsSale2, PurchaseType.MissionsSale3 }.Sum(sale =>
            Purchases.Of(player, sale).Count(purchase => purchase.Index >= Record(player).Int("WeekIndex"))
        );
}
