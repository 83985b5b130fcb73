using static Rules.Enums;

namespace Backend;

/// <summary>Fighters for relics.</summary>
static class RelicShop
{
    /// <summary>Fighters of a week beside the newest.</summary>
    const int Offered = 6;

    [NewDay]
    static void Deal(Player player, NewDay day)
    {
        if (!day.IsNewWeek && player.Records.Has(UserDataType.RelicData))
            return;
        var newer = RelicShopRules.GetNewerHeroes(player.Content.Heroes);
        var others = player
            .Content.Heroes.Where(hero => hero.IsElite && !newer.Contains(hero._index))
            .Select(hero => hero._index)
            .ToArray();
        player.Random.Shuffle(others);
        var relics = player.Records.Get(RelicRecord.Key);
        (relics.PromoHeroes, relics.Purchases) = ([.. others.Take(Offered)], []);
    }

    public static Claims Buy(Player player, int index)
    {
        var relics = player.Records.Get(RelicRecord.Key);
        var isNewer = RelicShopRules.GetNewerHeroes(player.Content.Heroes).Contains(index);
        if (
            !isNewer && !relics.PromoHeroes.Contains(index)
            || relics.Purchases.Count(hero => hero == index)
                >= RelicShopRules.GetLimit(player.Content.Constant("Relic_PurchaseLimit"), isNewer)
        )
            throw new Refusal("This fighter is not for sale.");
        var hero = player.Content.Hero((HeroName)index);
        player.Charge(
            Currency.Relics,
            RelicShopRules.GetPrice(
                player.Tuning,
                hero._type,
                isNewer,
                relics.PromoHeroes.Take(RelicShopRules.Promoted).Contains(index),
                player.Content.Constant("Relic_PromoDiscount")
            )
        );
        player.GrantHero(hero._name, (int)RankType.Elite);
        relics.Purchases.Add(index);
        return player.Claims;
    }
}
