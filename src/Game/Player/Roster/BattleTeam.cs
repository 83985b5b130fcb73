using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>Up to six heroes by slot, and the key under which the team is stored. A slot may have been emptied.</summary>
public sealed class BattleTeam
{
    public const int Size = 6;
    const int EnemySlots = 6;

    /// <summary>The player's own teams use the slots 0 to 5, other players' teams 6 to 11.</summary>
    public Dictionary<int, HeroData?> Team { get; }
    public string? TeamKey;

    public BattleTeam()
        : this(new Dictionary<int, HeroData?>()) { }

    /// <summary>The map itself, not a copy.</summary>
    public BattleTeam(Dictionary<int, HeroData?> team)
    {
        Team = team;
        CheckTeamErrors();
    }

    public BattleTeam(HeroData[] heroes)
        : this(new Dictionary<int, HeroData?>())
    {
        for (var slot = 0; slot < heroes.Length; slot++)
            Place(heroes[slot], slot);
        CheckTeamErrors();
    }

    public BattleTeam(BattleTeam other)
        : this(new Dictionary<int, HeroData?>(other.Team)) => TeamKey = other.TeamKey;

    void Place(HeroData hero, int slot)
    {
        hero.TeamIndex = slot;
        Team[slot] = hero;
    }

    IEnumerable<HeroData> Heroes => Team.Values.OfType<HeroData>();

    // ---- the forms in which teams travel

    /// <summary>The team of another player. Without a list of heroes a placeholder team is returned.</summary>
    public static BattleTeam LoadServerTeam(JsonNode? record)
    {
        if (record is not JsonObject keys || keys["heroes"] is not JsonArray heroes)
        {
            Core.LogWarning("PHONY TEAM...");
            return GetFakeTeam();
        }
        var team = new BattleTeam();
        foreach (var one in heroes)
        {
            if (LoadServerHero(one) is not { } hero)
                continue;
            // A hero whose slot is taken gets the first free one.
            if (team.Team.ContainsKey(hero.TeamIndex))
                hero.TeamIndex = Enumerable.Range(EnemySlots, Size).FirstOrDefault(slot => !team.Team.ContainsKey(slot), -1);
            if (hero.TeamIndex >= 0)
                team.Team[hero.TeamIndex] = hero;
        }
        foreach (var (id, boosts) in keys["hardboosts"] as JsonObject ?? [])
            if (boosts is JsonArray list && team.Find(id) is { } hero)
                hero.ServerHardBoosts = [.. list.Select(value => Core.TryParseInt(value, true))];
        foreach (var (id, perks) in keys["heroCharmPerks"] as JsonObject ?? [])
            if (perks is JsonObject charms && team.Find(id) is { } hero)
                hero.ServerCharms = [.. charms.Select(charm => Core.TryParseInt(charm.Value, true)).OrderDescending()];
        return team;
    }

    HeroData? Find(string id) => Heroes.FirstOrDefault(hero => hero.InstanceID == id);

    public static HeroData? LoadServerHero(JsonNode? record)
    {
        if (record is not JsonObject keys)
            return null;
        int Read(string key, int missing) => keys.TryGetPropertyValue(key, out var value) ? Core.TryParseInt(value, true) : missing;
        return new HeroData(Read("heroIndex", -1), Read("level", 1), Read("rank", 0), Read("ascension", 0))
        {
            TeamIndex = keys.ContainsKey("battleIndex") ? EnemySlots + Read("battleIndex", 0) : Size - 1,
            InstanceID = keys["id"]?.ToString(),
            ServerHardBoosts = new int[4],
            ServerCharms = new int[4],
        };
    }

    /// <summary>One of the player's own teams: slots and the ids of owned heroes. Whoever is gone leaves the slot empty.</summary>
    public static BattleTeam LoadFromJson(JsonNode? json, string? teamKey)
    {
        var team = new BattleTeam { TeamKey = string.IsNullOrEmpty(teamKey) ? null : teamKey };
        if (json is null)
            return team;
        if (json is not JsonObject slots)
        {
            Core.LogWarning("TeamData is wrong: " + json.GetValueKind());
            return team;
        }
        foreach (var (key, id) in slots)
            if (
                int.TryParse(key, out var slot)
                && id is not null
                && Inventory.Heroes.Find(hero => hero.InstanceID == id.ToString()) is { } hero
            )
                team.Place(hero, slot);
        return team;
    }

    /// <summary>The team in the form in which it is stored: ids by slot.</summary>
    public Dictionary<int, string?> GetListOfIDs() =>
        Team.Where(slot => slot.Value is not null).ToDictionary(slot => slot.Key, slot => slot.Value!.InstanceID);

    /// <summary>Six beginners, for a player whose team did not come along.</summary>
    public static BattleTeam GetFakeTeam() =>
        new(Enumerable.Range(0, Size).ToDictionary(slot => slot, slot => (HeroData?)new HeroData(slot, 1)));

    /// <summary>The strongest copy of each kind: no hero may be in a team twice. Equals keep their order.</summary>
    /// <param name="lift">The common level of a mode that lifts all heroes.</param>
    public static IEnumerable<HeroData> StrongestFirst(IEnumerable<HeroData> heroes, int? lift) =>
        heroes.OrderByDescending(hero => hero.GetPower(lift)).DistinctBy(static hero => hero.HeroIndex);

    /// <summary>A new player's first team.</summary>
    public static Dictionary<int, HeroData?> AutoSaveNewTeam() => new BattleTeam().FilledUp(Inventory.Heroes, null).Team;

    /// <summary>
    /// The same team without doubles, its free places taken by the strongest of those who may come and are missing: the sturdy in front,
    /// as the guide advises.
    /// </summary>
    public BattleTeam FilledUp(IEnumerable<HeroData> pool, int? lift)
    {
        var team = new BattleTeam { TeamKey = TeamKey };
        foreach (var kind in Team.Where(place => place.Value is not null).GroupBy(place => place.Value!.HeroIndex))
            if (kind.MaxBy(place => place.Value!.GetPower(lift)) is var best)
                team.Place(best.Value!, best.Key);
        var kinds = team.Heroes.Select(hero => hero.HeroIndex).ToHashSet();
        var free = Enumerable.Range(0, Size).Where(slot => !team.Team.ContainsKey(slot)).ToList();
        var missing = StrongestFirst(pool.Where(hero => !kinds.Contains(hero.HeroIndex)), lift).Take(free.Count).ToList();
        foreach (var (slot, hero) in free.Zip(missing.OrderBy(static hero => TeamTips.PlaceOf(hero._raw))))
            team.Place(hero, slot);
        // Only the free places may be in the wrong row: then a newcomer changes places with a member.
        while (
            TeamTips.FindWrongPlaces(team.Team, static hero => hero!._raw) is var (back, front)
            && (team.Team[back]!, team.Team[front]!) is var (sturdy, frail)
            && (missing.Contains(sturdy) || missing.Contains(frail))
        )
        {
            team.Place(sturdy, front);
            team.Place(frail, back);
        }
        return team;
    }

    // ---- what is asked of a team

    public bool DiffersFrom([NotNullWhen(false)] BattleTeam? other) =>
        other is null
        || other.Team.Count != Team.Count
        || other.Team.Any(slot => !Team.TryGetValue(slot.Key, out var mine) || mine?.InstanceID != slot.Value?.InstanceID);

    /// <summary>Purple takes White too, but White only its own.</summary>
    public bool IsFactionChecked(ColorType faction) => IsComplete && Team.Values.All(hero => hero?.IsFactionGucci(faction) == true);

    public bool IsComplete => Team.Count == Size;
    public bool HasDuplicatesOrEmpties =>
        Team.Values.Any(hero => string.IsNullOrEmpty(hero?.InstanceID)) || Heroes.DistinctBy(hero => hero.HeroIndex).Count() < Team.Count;

    /// <summary>Ready to fight.</summary>
    public bool IsGucci => IsComplete && !HasDuplicatesOrEmpties;
    public bool IsBossSmashTeam => TeamKey == UserData.TeamData.smashBossTeamKey;
    public int CalculatedTeamPower => GetPower(null);

    /// <param name="lift">The common level of a mode that lifts all heroes.</param>
    public int GetPower(int? lift) => Heroes.Sum(hero => hero.GetPower(lift));

    public void CheckTeamErrors()
    {
        if (Team.Count > Size)
            Core.LogError("TEAM IS TOO BIG: " + Team.Count);
    }
}
