using static Rules.Enums;

namespace Backend;

static class SummonFunctions
{
    [ServerFunction, FreeGift]
    static Claims SUMMON_SCROLLS(Player player, SummonScrollsCall request)
    {
        foreach (var size in request.AttemptList)
        {
            if (size is not (SummonRules.Single or SummonRules.Multi or SummonRules.LargeScroll))
                throw new Refusal($"Nobody can summon {size} at once.");
            PayScrolls(player, size);
            var rolls = player.Rolls.Take(MivvoRolls.RecruitScrolls, size);
            Count(player, MivvoStats.Count_Summon, size);
            SummonRules.CountScrolls(player.Records.Get(SummonRules.ScrollCounts), rolls);
            GrantSummoned(player, rolls, rank => rank);
        }
        return player.Claims;
    }

    static void PayScrolls(Player player, int size)
    {
        var isFree =
            SummonRules.IsFreeSummonOpen(player.XpLevel, player.Day - player.Counters[MivvoStats.FirstLoginDay])
            && !player.Today.ContainsKey(GrantBook.Summon);
        switch (SummonRules.PaymentOf(size, player.Wallet[Currency.SummonScrolls], isFree))
        {
            case ScrollPayment.Free:
                player.Today[GrantBook.Summon] = 1;
                break;
            case ScrollPayment.Scrolls:
                player.Charge(Currency.SummonScrolls, size);
                break;
            default:
                player.Charge(Currency.Gems, SummonRules.GemPrice(player.Tuning, size));
                break;
        }
    }

    [ServerFunction]
    static Claims SUMMON_ORBS(Player player, SummonOrbsCall request)
    {
        if (request.Slot is { } factions)
        {
            if (!OrbFactions.IsLegal(factions))
                throw new Refusal("These factions cannot be chosen.");
            player.Counters[MivvoStats.OrbSelection] = factions;
            player.Rolls.Renew(MivvoRolls.RecruitOrbs);
        }
        foreach (var size in request.AttemptList)
        {
            if (size is not (SummonRules.Single or SummonRules.Multi or SummonRules.LargeOrb))
                throw new Refusal($"Nobody can summon {size} at once.");
            player.Charge(Currency.Orbs, size); // counts the orbs too
            GrantSummoned(player, player.Rolls.Take(MivvoRolls.RecruitOrbs, size), SummonRules.OrbRank);
            player.Counters[MivvoStats.Count_Recruit] += size;
        }
        return player.Claims;
    }

    static void Count(Player player, MivvoStats counter, int size)
    {
        player.Counters[counter] += size;
        player.Counters[MivvoStats.Count_Recruit] += size;
    }

    /// <summary>Scrolls and orbs also count for the recruit missions; shards and cards do not.</summary>
    static void GrantSummoned(Player player, List<int> rolls, Func<int, int> rankOf)
    {
        SlotFunctions.RequireRoom(player, rolls.Count);
        foreach (var hero in rolls.Select(roll => (HeroName)roll))
            player.GrantHero(hero, rankOf(player.StartingRank(hero)));
        RecruitMissions.Count(player, rolls.Select(roll => (HeroName)roll));
        CheckHeroQuest(player, rolls);
    }

    static void CheckHeroQuest(Player player, List<int> rolls)
    {
        if (rolls.Any(roll => player.Content.Hero((HeroName)roll)._rarity > RarityType.Base))
            QuestFunctions.Complete(player, QuestDailyType.HeroSpawnBlue);
    }

    [ServerFunction]
    static Claims SUMMON_SHARDS(Player player, SummonShardsCall request)
    {
        if (!Enum.TryParse<Currency>(request.Type, out var currency) || !CurrencyCodes.All.Contains(currency))
            throw new Refusal($"There are no shards '{request.Type}'.");
        if (currency == Currency.HeroCard)
            return HeroCards.Summon(player, request.Index);
        if (request.Attempts < 1)
            throw new Refusal("Nothing was summoned.");
        player.Charge(currency, checked(request.Attempts * SummonRules.ShardCost(player.Tuning, currency)));
        switch (currency)
        {
            case Currency.ShardsHeroBlue when request.Attempts <= SummonRules.MostBlueShardSummons:
                GrantFromShards(
                    player,
                    player.Rolls.Take(MivvoRolls.RecruitShardsBlue, request.Attempts),
                    hero => player.StartingRank(hero)
                );
                break;
            case Currency.ShardsHeroPurple when request.Attempts <= SummonRules.MostPurpleShardSummons:
                GrantFromShards(player, player.Rolls.Take(MivvoRolls.RecruitShardsPurple, request.Attempts), _ => SummonRules.PurpleRank);
                player.Counters[MivvoStats.Count_HeroSpawnPurple] += request.Attempts;
                player.Counters[MivvoStats.Count_PurpleShards] += request.Attempts * SummonRules.ShardCost(player.Tuning, currency);
                break;
            default:
                ShardItems.Open(player, currency, request.Attempts);
                break;
        }
        return player.Claims;
    }

    static void GrantFromShards(Player player, List<int> rolls, Func<HeroName, int> rankOf)
    {
        SlotFunctions.RequireRoom(player, rolls.Count);
        foreach (var roll in rolls)
            player.GrantHero((HeroName)roll, rankOf((HeroName)roll));
        player.Counters[MivvoStats.Count_Recruit] += rolls.Count;
        CheckHeroQuest(player, rolls);
    }

    [ServerFunction, EarnedReward]
    static Claims SUMMON_BONUS_HERO(Player player, SummonBonusCall request)
    {
        if (request.Index < 0 || request.Index >= SummonRules.BonusBars)
            throw new Refusal("There is no such bonus bar.");
        if (!SummonRules.IsBonusBarOpen(player.VipLevel, player.Content.Constant("SummonVipUnlock"), request.Index))
            throw new Refusal("This bonus bar needs a higher VIP level.");
        var (points, claims) = SummonRules.BonusCounters(request.Index);
        var prizes = SummonRules.BonusPrizes(player.Tuning, request.Index, player.Counters[points], player.Counters[claims]);
        if (prizes == 0)
            throw new Refusal("This bonus bar is not full.");
        player.Pay(SummonRules.BonusReward(player.Tuning, request.Index, prizes));
        player.Counters[claims] += prizes;
        return player.Claims;
    }
}
