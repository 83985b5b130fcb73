using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.BountyRules;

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
        var progress = player.QuestProgress;
        foreach (var node in nodes.Ints())
        {
            if (node < 0 || node >= GetCount(player.Tuning, page) || progress.CountOf(page, node) < GetGoal(player.Tuning, page, node))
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
}
