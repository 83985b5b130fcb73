using static Rules.Enums;

namespace Backend;

/// <summary>Draws the fighters of all summons ahead of their use.</summary>
static class SummonRollers
{
    /// <summary>The first summon of a new player brings five different fighters.</summary>
    const int FirstSummon = 5;

    /// <summary>Like <see cref="SummonRules.ScrollCounts"/>, but up to the end of the queue: the client counts only as far as it has summoned.</summary>
    static readonly RecordKey<Dictionary<int, int>> countsAhead = new(UserDataType.ScrollRecords_Internal);

    [Roller(MivvoRolls.RecruitScrolls, stock: 300)]
    static void Scroll(Player player, List<int> queue)
    {
        var counts = player.Records.Get(countsAhead);
        HeroName hero;
        do hero = DrawScroll(player, counts);
        while (player.Counters[MivvoStats.Count_Recruit] == 0 && queue.Count < FirstSummon && queue.Contains((int)hero));
        queue.Add((int)hero);
        foreach (var featured in player.Content.FeaturedHeroes)
            counts[featured._index] = featured._name == hero ? 0 : counts.GetValueOrDefault(featured._index) + 1;
    }

    /// <summary>
    /// Draws featured fighters more often than the odds say. They replace only base fighters, so the chance of better ones
    /// stays the same.
    /// </summary>
    static HeroName DrawScroll(Player player, Dictionary<int, int> counts)
    {
        var odds = player.Content.OddsOf(MivvoRolls.RecruitScrolls, OrbFactions.All);
        var hero = odds.Draw(player.Random);
        if (player.Content.Hero(hero)._rarity != RarityType.Base)
            return hero;
        var place = player.Random.NextDouble() * SummonOdds.ScrollBase(player.Tuning);
        foreach (var featured in player.Content.FeaturedHeroes)
        {
            var boost = SummonRules.OddsBoost(player.Tuning, featured.IsWhiteOrPurple, counts.GetValueOrDefault(featured._index));
            if ((place -= odds.Chances.GetValueOrDefault(featured._name) * (boost - 1)) < 0)
                return featured._name;
        }
        return hero;
    }

    [Roller(MivvoRolls.RecruitOrbs, stock: 150)]
    static void Orb(Player player, List<int> queue) =>
        Draw(player, queue, MivvoRolls.RecruitOrbs, player.Counters[MivvoStats.OrbSelection]);

    [Roller(MivvoRolls.RecruitShardsBlue, stock: 150)]
    static void BlueShards(Player player, List<int> queue) => Draw(player, queue, MivvoRolls.RecruitShardsBlue, OrbFactions.All);

    [Roller(MivvoRolls.RecruitShardsPurple, stock: 40)]
    static void PurpleShards(Player player, List<int> queue) => Draw(player, queue, MivvoRolls.RecruitShardsPurple, OrbFactions.All);

    static void Draw(Player player, List<int> queue, MivvoRolls kind, int factions) =>
        queue.Add((int)player.Content.OddsOf(kind, factions).Draw(player.Random));

    /// <summary>
    /// A week has its own featured fighters. The queues are drawn anew for them, which only the login check may do:
    /// the client reads its queues right after it.
    /// </summary>
    [NewDay]
    static void FeatureHeroes(Player player, NewDay day)
    {
        if (!day.IsNewWeek && player.Records.Has(UserDataType.ScrollRecords))
            return;
        var counts = player.Content.FeaturedHeroes.ToDictionary(static hero => hero._index, static _ => 0);
        player.Records.Set(SummonRules.ScrollCounts, counts);
        if (player.Counters[MivvoStats.Count_Recruit] == 0)
            return; // the first summon waits as it was drawn
        player.Records.Set(countsAhead, counts);
        player.Rolls.Renew(MivvoRolls.RecruitScrolls);
    }
}
