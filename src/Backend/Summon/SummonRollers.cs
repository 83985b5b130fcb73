using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace Backend;

/// <summary>Draws the fighters of all summons ahead of their use.</summary>
static class SummonRollers
{
    /// <summary>The first summon of a new player shows him five different fighters.</summary>
    const int FirstSummon = 5;

    [Roller(MivvoRolls.RecruitScrolls, stock: 300)]
    static void Scroll(Player player, List<int> queue)
    {
        var odds = SummonOdds.Scroll(player.Content.SummonHeroes, player.Tuning.GetValue(TuningStats.Summon_ScrollPurpleWhiteOdds, 0, true));
        // The client counts at the place of the queue that it has reached, this record at the queue's end.
        var counts = player.Records.Object(UserDataType.ScrollRecords_Internal);
        foreach (var featured in player.Content.FeaturedHeroes)
            if (odds.TryGetValue(featured.Name, out var chance))
                odds[featured.Name] = chance * SummonRules.OddsBoost(player.Tuning, featured.IsWhiteOrPurple, counts.Int(((int)featured.Name).ToString()));
        if (player.Counters[MivvoStats.Count_Recruit] == 0 && queue.Count < FirstSummon)
            foreach (var drawn in queue)
                odds.Remove((HeroName)drawn);
        var hero = Draw(player.Random, odds);
        queue.Add((int)hero);
        foreach (var featured in player.Content.FeaturedHeroes)
            counts[((int)featured.Name).ToString()] = featured.Name == hero ? 0 : counts.Int(((int)featured.Name).ToString()) + 1;
    }

    [Roller(MivvoRolls.RecruitOrbs, stock: 150)]
    static void Orb(Player player, List<int> queue)
    {
        var wanted = player.Counters[MivvoStats.OrbSelection];
        var heroes = player.Content.SummonHeroes.Where(hero => OrbFactions.Holds(wanted, hero.Faction)).ToList();
        queue.Add((int)Draw(player.Random, SummonOdds.Orb(heroes, WhiteOrPurple(player))));
    }

    [Roller(MivvoRolls.RecruitShardsBlue, stock: 150)]
    static void BlueShards(Player player, List<int> queue) =>
        queue.Add((int)Draw(player.Random, SummonOdds.BlueShards(player.Content.SummonHeroes, WhiteOrPurple(player))));

    [Roller(MivvoRolls.RecruitShardsPurple, stock: 40)]
    static void PurpleShards(Player player, List<int> queue) => queue.Add((int)Draw(player.Random,
        SummonOdds.PurpleShards(player.Content.SummonHeroes, player.Tuning.GetValue(TuningStats.Summon_PurpleShardsEliteOdds, 0, true), WhiteOrPurple(player))));

    static int WhiteOrPurple(Player player) => player.Tuning.GetValue(TuningStats.Summon_ScrollPurpleWhiteOdds, 0, true);

    /// <summary>By weight: what a missing group leaves over goes to the others.</summary>
    static HeroName Draw(Random random, Dictionary<HeroName, double> odds)
    {
        var place = random.NextDouble() * odds.Values.Sum();
        foreach (var (hero, chance) in odds)
            if ((place -= chance) < 0)
                return hero;
        return odds.Keys.Last();
    }

    /// <summary>
    /// A week has its own featured fighters. The queues are drawn anew for them, which only the login check may do:
    /// the client reads its queues right after it.
    /// </summary>
    [NewDay]
    static void FeatureHeroes(Player player, NewDay day)
    {
        if (!day.IsNewWeek && player.Records.Has(UserDataType.ScrollRecords))
            return;
        var records = new JsonObject();
        foreach (var hero in player.Content.FeaturedHeroes)
            records[((int)hero.Name).ToString()] = 0;
        player.Records.Set(UserDataType.ScrollRecords, records);
        player.Records.Set(UserDataType.ScrollRecords_Internal, records.DeepClone());
        if (player.Counters[MivvoStats.Count_Recruit] > 0)
            player.Rolls.Renew(MivvoRolls.RecruitScrolls);
    }
}
