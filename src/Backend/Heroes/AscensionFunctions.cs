using static Rules.Enums;

namespace Backend;

static class AscensionFunctions
{
    /// <summary>Promotes heroes in their order: all of a batch, or none.</summary>
    [ServerFunction]
    static Claims ASCEND_HEROES(Player player, AscendHeroesCall request)
    {
        if (request.Ascensions.Length is 0 or > AscendHeroesCall.MostAtOnce)
            throw new Refusal("This is no batch of promotions.");
        foreach (var ascension in request.Ascensions)
            Promote(player, player.Heroes.Get(ascension.Hero), [.. ascension.Fodders.Select(player.Heroes.Get)]);
        SavedTeams.RenewPower(player);
        return player.Claims;
    }

    static void Promote(Player player, Hero hero, List<Hero> fodder)
    {
        var raw = player.Content.Hero(hero.Name);
        if (fodder.Contains(hero) || fodder.Distinct().Count() != fodder.Count)
            throw new Refusal("A fighter can be used only once.");
        if (PromotionRules.IsRankMaxedOut(player.Tuning, raw, hero.Standing, Unlocks.IsOpen(player, Unlock.Temple)))
            throw new Refusal($"{hero.Name} cannot rise any further.");
        var unlocks = TempleRules.GetPerkUnlocks(
            raw._type,
            player.Heroes.Select(owned => (player.Content.Hero(owned.Name)._type, owned.Ascension))
        );
        if (TempleRules.IsAscensionPerkLocked(hero.Ascension, unlocks, raw.IsWhiteOrPurple))
            throw new Refusal($"{hero.Name} waits for its faction.");
        CheckRecipe(player, new HeroRecipe(raw, hero.Rank), fodder);

        player.Charge(Currency.Candles, PromotionRules.GetCandleCost(player.Tuning, hero.Standing));
        hero.Standing = PromotionRules.RankUp(hero.Standing);
        foreach (var used in fodder)
        {
            HeroFunctions.RefundLevels(player, used);
            Consume(player, used);
        }
        player.Counters[MivvoStats.Count_Fusions]++;
        if (hero.Rank >= (int)RankType.Elite)
            player.Counters[MivvoStats.Count_FusionsElite]++;
    }

    static void CheckRecipe(Player player, HeroRecipe recipe, List<Hero> fodder)
    {
        var first = fodder.Count(used => recipe.AcceptsAsFirst(player.Content.Hero(used.Name), used.Rank));
        var second = fodder.Count(used => recipe.IsSecond(player.Content.Hero(used.Name), used.Rank));
        if (first != recipe.Amount || second != recipe.Amount2 || fodder.Count != recipe.TotalAmount)
            throw new Refusal("These fighters are not what the promotion asks for.");
    }

    /// <summary>Takes a hero out of the bag, every team, and the hands of its dragons and weapons.</summary>
    internal static void Consume(Player player, Hero hero)
    {
        SavedTeams.Forget(player, hero);
        var weapons = player.Records.Get(WeaponFormation.Key).Values;
        var dragons = player.Records.Get(ArtifactRecord.Key).Select(static dragon => dragon.Owners);
        foreach (var holders in weapons.Concat(dragons))
        foreach (var (held, _) in holders.Where(holder => holder.Value == hero.Id).ToList())
            holders.Remove(held);
        player.Heroes.Remove(hero);
    }

    /// <summary>After the last ascension a copy raises the level cap by one. It is not paid back.</summary>
    [ServerFunction]
    static Claims RaiseLevelCap(Player player, RaiseLevelCapCall request)
    {
        var (hero, copy) = (player.Heroes.Get(request.Id), player.Heroes.Get(request.Id2));
        if (hero.Ascension < TempleRules.ASCENSION_CAP || copy == hero || copy.Name != hero.Name || copy.Rank != (int)RankType.ElitePlus)
            throw new Refusal("This fighter cannot raise the other's cap.");
        hero.MaxLevelBoost++;
        Consume(player, copy);
        player.Grant(Currency.VIP, player.Content.Constant("VipPerPosAscendUpgrade"));
        return player.Claims;
    }

    /// <summary>The temple's first candles, once a player has a Grand Master IV.</summary>
    [ServerFunction, FreeGift]
    static Claims CollectFirstCandles(Player player, FirstCandlesCall _)
    {
        if (player.Counters[MivvoStats.AscensionUnlockDay] != 0)
            throw new Refusal("The first candles are not there to be taken.");
        player.Counters[MivvoStats.AscensionUnlockDay] = player.Day;
        player.Grant(Currency.Candles, player.Content.Constant("CandleFirstReward"));
        return player.Claims;
    }

    /// <summary>Prices in candles were multiplied by twenty. So are the candles that the player holds, is owed or is offered today.</summary>
    [Upgrade(2)]
    static void CountCandlesInTwenties(Player player)
    {
        var held = player.Wallet[Currency.Candles];
        player.Wallet.Add(Currency.Candles, Twentyfold(held) - held);
        foreach (var mail in player.Records.Get(MailRecord.Key).Where(mail => !mail.IsCollected))
            mail.Rewards =
            [
                .. mail.Rewards.Select(reward =>
                    reward.Kind is Currency.Candles ? reward with { Amount = Twentyfold(reward.Amount) } : reward
                ),
            ];
        foreach (var offer in player.Records.Get(MarketOffer.Key).Where(offer => offer.Currency == Currency.Candles))
            offer.Amount = Twentyfold(offer.Amount);

        static int Twentyfold(int amount) => (int)Math.Clamp(20L * amount, 0, int.MaxValue);
    }
}
