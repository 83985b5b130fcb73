/*
 * Pays out what the Storybook gives away or a player has earned in it, and stores the perk
 * choices. The claims take the player's book, which holds the progress, together with the week's
 * rules, and pay through the player. Rewards in perk points or boxes come back through
 * PayPerkPoints and PayBoxes, which add them to the same book. Both rank claims go through
 * ClaimRank.
 */
using static Rules.Enums;

namespace Backend;

/// <summary>The Storybook's claims.</summary>
static class FantasyFunctions
{
    [Pays(LocalPrize.FantasyPerkPoints)]
    static void PayPerkPoints(Player player, Reward reward) => player.Records.Get(FantasyRecord.Key).PerkPoints += reward.Amount;

    [Pays(LocalPrize.FantasyBox)]
    static void PayBoxes(Player player, Reward reward) => player.Records.Get(FantasyRecord.Key).BoxesCollected += reward.Amount;

    [Roller(MivvoRolls.FantasySpins, stock: 150)]
    static void RollBox(Player player, List<int> queue) => queue.Add(player.Random.Pick(FantasyRules.SpinWeights(player.Tuning)));

    [ServerFunction, FreeGift]
    static Claims ClaimTickets(Player player, FantasyTicketsCall request)
    {
        var (book, rules) = FantasyWeeks.Running(player);
        // A second claim on the same day pays nothing but is not refused. The mark jumps to today,
        // so after a claim on day 3 the next on day 5 pays DailyTickets once, not twice.
        if (book.TicketCollection < rules.Day)
            player.Pay(rules.DailyTickets);
        book.TicketCollection = rules.Day;
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimTier(Player player, FantasyTierCall request)
    {
        var (book, rules) = FantasyWeeks.Running(player);
        if (!book.IsTierReached(rules))
            throw new Refusal("The next part of the Storybook is not reached.");
        book.TiersCollected++;
        player.Pay(rules.GetStageCompletionRewards());
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimMilestones(Player player, FantasyMilestonesCall request)
    {
        var (book, rules) = FantasyWeeks.Of(player);
        // Milestones are paid first, so that any boxes among them are already in the book, through
        // PayBoxes, when SpinBoxes is asked.
        player.Pay(book.ClaimMilestones(rules));
        if (request.Attempts > book.SpinBoxes())
            throw new Refusal("There are not so many boxes to open.");
        player.Pay(book.OpenBoxes(rules, player.Rolls.Take(MivvoRolls.FantasySpins, request.Attempts)).Select(static box => box.Reward));
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimPerks(Player player, FantasyPerksCall request)
    {
        var (book, rules) = FantasyWeeks.Running(player);
        player.Pay(book.ClaimPerks(rules));
        return player.Claims;
    }

    [ServerFunction]
    static Claims ChoosePerks(Player player, FantasyPerkChoicesCall request)
    {
        var (book, _) = FantasyWeeks.Of(player);
        // The position in the list is the perk, and -1 leaves it without an option. The whole list
        // is checked before it replaces the old one, so a refusal keeps the earlier choices.
        foreach (var (perk, option) in request.AttemptList.Index())
            if (!book.HasPerk(perk) || option is < -1 or >= FantasyRules.PERK_SIZE)
                throw new Refusal("This perk cannot be chosen.");
        book.PerkSelections = [.. request.AttemptList];
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimWeek(Player player, FantasyWeekCall request) => ClaimRank(player, isFinale: false);

    [ServerFunction, EarnedReward]
    static Claims ClaimFinale(Player player, FantasyFinaleCall request) => ClaimRank(player, isFinale: true);

    static Claims ClaimRank(Player player, bool isFinale)
    {
        var (book, rules) = FantasyWeeks.Of(player);
        if (rules.RankRewards(isFinale, book.Position(rules, isFinale)).Length == 0)
            throw new Refusal("This rank has no reward.");
        player.Pay(FantasyWeeks.TakeRankRewards(player, book, rules, isFinale));
        return player.Claims;
    }
}
