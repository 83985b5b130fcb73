using System.Text.Json.Nodes;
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
        player.Records.Set(
            UserDataType.RelicData,
            new JsonObject { ["PromoHeroes"] = others.Take(Offered).ToJsonArray(), ["Purchases"] = new JsonArray() }
        );
    }

    public static Claims Buy(Player player, int index)
    {
        var record = player.Records.Object(UserDataType.RelicData);
        var (promoted, bought) = (record["PromoHeroes"]!.AsArray().Ints(), record["Purchases"]!.AsArray());
        var isNewer = RelicShopRules.GetNewerHeroes(player.Content.Heroes).Contains(index);
        if (
            !isNewer && !promoted.Contains(index)
            || bought.Ints().Count(hero => hero == index)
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
                promoted.Take(RelicShopRules.Promoted).Contains(index),
                player.Content.Constant("Relic_PromoDiscount")
            )
        );
        player.GrantHero(hero._name, (int)RankType.Elite);
        bought.Add(index);
        return player.Claims;
    }
}
