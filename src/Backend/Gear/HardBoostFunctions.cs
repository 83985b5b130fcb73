using static Rules.Enums;

namespace Backend;

/// <summary>Mutagens raise four stats of one hero, each up to the tier that was rolled for it.</summary>
static class HardBoostFunctions
{
    [ServerFunction]
    static Claims Roll(Player player, RollHardBoostsCall request)
    {
        player.Charge(Currency.Mutagens, Price(request.Attempts, player.Content.Constant("MutagensCost")));
        return Roll(player, request.Id, request.Attempts, MivvoRolls.MutagenRolls);
    }

    [ServerFunction]
    static Claims RollSuper(Player player, RollSuperHardBoostsCall request)
    {
        if (Tiers(player, player.Heroes.Get(request.Id).Id).Min() < HardBoostRules.SuperFrom)
            throw new Refusal("This fighter is not ready for super mutagens.");
        player.Charge(Currency.SuperMutagens, Price(request.Attempts, 1));
        return Roll(player, request.Id, request.Attempts, MivvoRolls.SuperMutagenRolls);
    }

    static int Price(int attempts, int price) =>
        attempts is > 0 and <= 100 ? attempts * price : throw new Refusal("This cannot be rolled so often.");

    static Claims Roll(Player player, string hero, int attempts, MivvoRolls kind)
    {
        if (player.Heroes.Get(hero) is not { Rank: >= (int)RankType.GrandMaster, Id: var id })
            throw new Refusal("Only Grand Masters can be boosted.");
        var tiers = Tiers(player, id);
        foreach (var roll in player.Rolls.Take(kind, attempts))
        {
            HardBoostRules.Land(tiers, roll);
            if (HardBoostRules.GetStatTierIndex(roll) is { } grade)
                player.Counters[grade]++;
        }
        player.Records.Get(HardBoostRules.Key)[id] = tiers;
        player.Counters[MivvoStats.HardBoostSpins] += attempts;
        if (player.Counters[MivvoStats.HardBoostTopCollectionsLastDay] == 0)
            StartClock(player);
        return player.Claims;
    }

    /// <summary>The four tiers of a hero, all 0 before the first roll.</summary>
    public static int[] Tiers(Player player, string hero) =>
        player.Records.Get(HardBoostRules.Key).GetValueOrDefault(hero) ?? new int[HardBoostRules.BoostStats.Count];

    [ServerFunction, FreeGift]
    static Claims CollectIntro(Player player, HardBoostIntroCall _)
    {
        if (player.Counters[MivvoStats.HardModeUnlockDay] != 0)
            throw new Refusal("The welcome gift is not there to be taken.");
        Welcome(player);
        return player.Claims;
    }

    /// <summary>The welcome gift. From its day on, hard mode opens one more level a day.</summary>
    public static void Welcome(Player player)
    {
        player.Counters[MivvoStats.HardModeUnlockDay] = player.Day;
        player.Grant(Currency.Mutagens, HardModeRules.WelcomeMutagens(player.Tuning));
    }

    /// <summary>Pays every milestone that was reached. The last one starts the next cycle, which keeps what was rolled beyond it.</summary>
    [ServerFunction, EarnedReward]
    static Claims CollectMilestones(Player player, HardBoostMilestonesCall _)
    {
        player.Pay(TakeMilestones(player));
        return player.Claims;
    }

    /// <summary>A cycle whose last day has passed mails what was reached and starts from nothing; the next roll starts its clock.</summary>
    [NewDay]
    static void EndCycle(Player player, NewDay _)
    {
        if (player.Counters[MivvoStats.HardBoostTopCollectionsLastDay] is var last && (last == 0 || last >= player.Day))
            return;
        List<Reward> rest = [];
        while (TakeMilestones(player) is { Length: > 0 } round) // who never claimed may have rolled through several rounds
            rest.AddRange(round);
        Mail.SendUnclaimed(player, "hard_boost_milestones", rest, "hard_boost_mail");
        player.Counters[MivvoStats.HardBoostTopCollectionsStart] = player.Counters[MivvoStats.HardBoostSpins];
        player.Counters[MivvoStats.HardBoostTopCollections] = player.Counters[MivvoStats.HardBoostTopCollectionsLastDay] = 0;
    }

    static void StartClock(Player player) =>
        player.Counters[MivvoStats.HardBoostTopCollectionsLastDay] = player.Day + HardModeRules.MilestoneCycleDays(player.Tuning);

    /// <summary>Marks the reached milestones as claimed, and returns their rewards for the caller to pay.</summary>
    static Reward[] TakeMilestones(Player player)
    {
        var rewards = new List<Reward>();
        var current = player.Counters[MivvoStats.HardBoostSpins] - player.Counters[MivvoStats.HardBoostTopCollectionsStart];
        while (
            player.Counters[MivvoStats.HardBoostTopCollections] is var next and < HardBoostRules.Milestones
            && current >= HardBoostRules.GetMilestoneRequirement(player.Tuning, next)
        )
        {
            rewards.Add(HardBoostRules.GetMilestoneReward(player.Tuning, next));
            player.Counters[MivvoStats.HardBoostTopCollections] = next + 1;
        }
        if (player.Counters[MivvoStats.HardBoostTopCollections] == HardBoostRules.Milestones)
        {
            StartClock(player);
            player.Counters[MivvoStats.HardBoostTopCollectionsStart] += HardBoostRules.RollsPerRound(player.Tuning);
            player.Counters[MivvoStats.HardBoostTopCollections] = 0;
        }
        return [.. Reward.Sum(rewards)];
    }
}
