using System.Text.Json.Nodes;

namespace Backend;

/// <summary>The week's settings that are the same for every player.</summary>
public static class EventPayload
{
    const int ClubSmashHeroes = 6;

    [EachLogin]
    static void Tell(Player player) =>
        player.Claims[LoginCheckCall.EventSettings] = new JsonObject
        {
            ["TechnoHeroes"] = TechnoHeroesOf(player).ToJsonArray(),
            ["ClubSmashHeroes"] = DrawForSmash(player),
        };

    /// <summary>The Herodome's fighters, for the event's week and the one after it.</summary>
    public static List<int> TechnoHeroesOf(Player player) =>
        [.. Draw(player.Content.Heroes, TechnoRules.LastEventWeek(player.Week), TechnoRules.HerodomeHeroes).Ints()];

    /// <summary>The fighters that may face the daily boss of Club Smash.</summary>
    public static int[] SmashHeroes(Player player) => [.. DrawForSmash(player).Ints()];

    /// <summary>The same in the event's week and the one after it.</summary>
    static JsonArray DrawForSmash(Player player) => Draw(player.Content.Heroes, (player.Week + 1) / 2, ClubSmashHeroes);

    /// <summary>Other elite heroes for each seed, the same for everybody.</summary>
    static JsonArray Draw(IEnumerable<HeroDataRaw> heroes, int seed, int count)
    {
        var elites = heroes.Where(hero => hero.IsElite).Select(hero => hero._index).ToArray();
        new Random(seed).Shuffle(elites);
        return elites.Take(count).ToJsonArray();
    }
}
