using static Rules.Enums;

namespace Backend;

/// <summary>The tables as they are in one week: each week features another fighter.</summary>
sealed class WeekTables
{
    readonly Dictionary<(MivvoRolls, int), HeroOdds> odds = [];

    public WeekTables(string folder, int week)
    {
        Number = week;
        Texts = TitleData.FromFiles(folder, week);
        Tables = GameTables.Parse(Texts);
        Heroes = [.. Tables.Heroes.LaunchedIn(week).Where(hero => !hero.IsEnemyType)];
        FeaturedHeroes = [.. Heroes.Where(hero => hero._launchWeek == week)];
    }

    public int Number { get; }
    public Dictionary<string, string> Texts { get; }
    public GameTables Tables { get; }
    public List<HeroDataRaw> Heroes { get; }
    public List<HeroDataRaw> FeaturedHeroes { get; }

    /// <summary>The chances of a kind of summon among these factions.</summary>
    public HeroOdds OddsOf(MivvoRolls kind, int factions)
    {
        if (!odds.TryGetValue((kind, factions), out var found))
        {
            var wanted = Heroes.Where(hero => OrbFactions.Holds(factions, hero._type)).ToList();
            var whiteOrPurple = SummonOdds.WhiteOrPurpleOdds(Tables.Tuning);
            odds[(kind, factions)] = found = new HeroOdds(
                kind switch
                {
                    MivvoRolls.RecruitScrolls => SummonOdds.Scroll(wanted, Tables.Tuning),
                    MivvoRolls.RecruitOrbs => SummonOdds.Orb(wanted, Tables.Tuning),
                    MivvoRolls.RecruitShardsBlue => SummonOdds.BlueShards(wanted, whiteOrPurple),
                    _ => SummonOdds.PurpleShards(wanted, SummonOdds.PurpleShardEliteOdds(Tables.Tuning), whiteOrPurple),
                }
            );
        }
        return found;
    }
}
