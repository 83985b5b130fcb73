namespace Game;

/// <summary>The fighters that exist in the week of the login, and the figures that only fight.</summary>
public static class HeroDB
{
    static readonly Dictionary<HeroName, HeroDataRaw> heroes = [],
        enemies = [];

    public static bool IsLoaded => heroes.Count > 0;

    /// <summary>A faulty table counts as a missing one: nothing is loaded.</summary>
    [TitleTable("HeroDB")]
    public static void Init(string? db)
    {
        Clear();
        if (!TableLoading.TryRead(HeroTable.Parse, db, out var table))
            return;
        foreach (var row in table.Rows)
            if (row.IsLaunched)
                heroes.Add(row._name, row);
            else if (row.IsEnemyType)
                enemies.Add(row._name, row);
    }

    [Reset]
    public static void Clear()
    {
        heroes.Clear();
        enemies.Clear();
    }

    public static HeroDataRaw? GetRawData(HeroName heroName)
    {
        if (heroes.TryGetValue(heroName, out var row) || enemies.TryGetValue(heroName, out row))
            return row;
        Core.LogWarning("There is no fighter {0}.", heroName);
        return null;
    }

    public static HeroDataRaw? GetRawData(int index) => GetRawData((HeroName)index);

    public static HeroDataRaw? GetRawData(string prefix) => heroes.Values.FirstOrDefault(row => row._prefix == prefix);

    public static HeroDataRaw? GetRawDataByItemID(string id)
    {
        if (heroes.Values.FirstOrDefault(row => row._itemID == id) is { } found)
            return found;
        Core.LogWarning("There is no fighter with the item '{0}'.", id);
        return null;
    }

    public static HeroDataRaw[] GetAllHeroDataRaw() => [.. heroes.Values];

    /// <summary>Of exactly this faction: Purple does not include White.</summary>
    public static List<int> GetAllHeroDataRaw(ColorType faction, bool eliteOnly) =>
        Select(row => row._type == faction && (row.IsElite || !eliteOnly));

    public static List<int> GetAllHeroDataRaw(HeroClass @class, bool eliteOnly) =>
        Select(row => row._class == @class && (row.IsElite || !eliteOnly));

    public static List<int> GetAllElites() => Select(row => row.IsElite);

    /// <summary>This week's featured fighters.</summary>
    public static List<int> GetLaunchHeroes() => Select(row => row.IsMyLaunchWeek);

    public static bool IsLaunchHeroWeek => heroes.Values.Any(row => row.IsMyLaunchWeek);

    /// <summary>A name for a player who has not chosen one, such as "Glacio_30719". It ends in digits, so their own name is still free.</summary>
    public static string GetRandomName()
    {
        var name = heroes.Count > 0 ? heroes.Keys.ElementAt(GameRandom.Shared.Next(heroes.Count)).ToString() : "Hero";
        return $"{name}_{GameRandom.Shared.Next(100_000):D5}";
    }

    public static int GetLevelUpGoldCost(int level) => HeroCosts.GetLevelUpGoldCost(TuningDB.Table, level);

    public static int GetLevelUpOozeCost(int level) => HeroCosts.GetLevelUpOozeCost(TuningDB.Table, level);

    static List<int> Select(Func<HeroDataRaw, bool> test) => [.. heroes.Values.Where(test).Select(row => row._index)];

    extension(HeroDataRaw row)
    {
        public bool IsLaunched => row.IsLaunchedIn(MivvoHelper.CurrentWeekIndex);
        public bool IsMyLaunchWeek => row._launchWeek == MivvoHelper.CurrentWeekIndex;
    }
}
