using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.BountyRules;
using static Rules.Enums;

namespace Backend;

static class BountyFunctions
{
    [ServerFunction, EarnedReward]
    static Claims BOUNTY_COLLECT(Player player, CollectBountiesCall request)
    {
        var page = Check(request.BountyType);
        var claims = player.Records.Get(BountiesRecord.Key).ClaimsOf(page);
        if (Json.TryParse(request.Bounties) is not JsonArray nodes)
            throw new Refusal("This is no list of bounties.");
        foreach (var node in nodes.Ints())
        {
            if (node < 0 || node >= GetCount(player.Tuning, page) || Current(player, page, node) < GetGoal(player.Tuning, page, node))
                throw new Refusal("This bounty is not earned yet.");
            if (claims.Contains(node))
                continue; // sent twice: paid once
            claims.Add(node);
            player.Pay(GetPrize(player.Tuning, page, node));
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims BOUNTY_HERO_COLLECT(Player player, BountyFinalCall request)
    {
        var page = Check(request.BountyType);
        var record = player.Records.Get(BountiesRecord.Key);
        if (!record.IsFinalPrizeReady(player.Tuning, page))
            throw new Refusal("This page's prize is not there to be taken.");
        record.ClaimedFinal.Add((int)page);
        player.Pay(GetFinalPrize(player.Tuning, page));
        return player.Claims;
    }

    static BountyPage Check(BountyPage page) =>
        page is >= BountyPage.Campaign and < BountyPage.None ? page : throw new Refusal("There is no such page.");

    static int Current(Player player, BountyPage page, int node) =>
        (page, node / QUESTS_PER_MISSION) switch
        {
            (BountyPage.Campaign, _) => player.Statistics[StatisticsType.Progress_Campaign],
            (BountyPage.XPLevel, _) => player.XpLevel,
            (_, 0) => player.Counters[MivvoStats.Count_Summon],
            (_, 1) => player.Counters[MivvoStats.Count_Orbs],
            (_, 2) => player.Counters[MivvoStats.Count_Poker],
            _ => player.Heroes.HighestLevel,
        };
}
