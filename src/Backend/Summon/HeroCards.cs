using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace Backend;

/// <summary>A hero card buys one of four elites. The offer stays until it is used.</summary>
static class HeroCards
{
    const int Offered = 4;

    /// <summary>The flag in <see cref="MivvoStats.MivvoBools"/> that the player has seen the present offer.</summary>
    const int Revealed = 4;

    [NewPlayer]
    static void Offer(Player player)
    {
        var elites = player.Content.Heroes.Where(hero => hero._rarity == RarityType.Elite).Select(hero => (int)hero._name).ToArray();
        player.Random.Shuffle(elites);
        player.Records.Set(UserDataType.HeroCardData, new JsonArray([.. elites.Take(Offered).Select(hero => (JsonNode)hero)]));
    }

    public static Claims Summon(Player player, int index)
    {
        var offer = player.Records.Array(UserDataType.HeroCardData).Ints();
        if (index < 0 || index >= offer.Count)
            throw new Refusal("This fighter is not in the offer.");
        player.Charge(Currency.HeroCard, 1);
        player.GrantHero((HeroName)offer[index], SummonRules.PurpleRank);
        player.Counters[MivvoStats.Count_Recruit]++;
        player.Counters[MivvoStats.MivvoBools] &= ~Revealed;
        Offer(player);
        return player.Claims;
    }

    [ServerFunction("SUMMON_SHARDS", "SaveHeroCardReveal")]
    static Claims SaveReveal(Player player)
    {
        player.Counters[MivvoStats.MivvoBools] |= Revealed;
        return player.Claims;
    }
}
