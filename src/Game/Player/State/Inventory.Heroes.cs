using System.Text.Json.Nodes;

namespace Game;

// The owned heroes. A summoned hero is the player's at once; its item follows with the backend's answer.
public static partial class Inventory
{
    /// <summary>In the order in which they came. A hero whose item is still on its way has no instance id.</summary>
    public static List<HeroData> Heroes { get; } = [];

    /// <summary>Heroes that were granted as rewards and that the backend has not delivered yet.</summary>
    public static List<HeroName> LocalGrants { get; } = [];

    public static void ClearHeroes() => Heroes.Clear();

    public static void AddHeroToInventory(HeroData heroData, bool isSummon) => AddHeroToInventory([heroData], isSummon);

    public static void AddHeroToInventory(IReadOnlyCollection<HeroData> heroes, bool isSummon)
    {
        if (isSummon)
            Statistics.Quests.CheckForSummonQuests([.. heroes.Select(static hero => hero.HeroIndex)]);
        foreach (var hero in heroes)
            if (string.IsNullOrEmpty(hero.InstanceID) || GetHeroFromInstanceID(hero.InstanceID) is null)
                Heroes.Add(hero);
    }

    /// <summary>Takes away exactly these: heroes are used up by promotions.</summary>
    public static void RevokeHeroes(HeroData[] heroDatas) => Heroes.RemoveAll(heroDatas.Contains);

    public static HeroData? GetHeroFromInstanceID(string? id) => Heroes.Find(hero => hero.InstanceID == id);

    [OnAnswerKey(AnswerKeys.Heroes)]
    static void ReceiveGrants(JsonNode? value, ServerAnswer answer) => LoadHeroGrants(value);

    /// <summary>Gives the heroes that were added here the items that the backend has made for them, and adds those that are new.</summary>
    public static List<HeroData> LoadHeroGrants(JsonNode? data)
    {
        List<HeroData> granted = [],
            waiting = Heroes.FindAll(static hero => string.IsNullOrEmpty(hero.InstanceID));
        foreach (var entry in data as JsonArray ?? [])
        {
            if (
                entry is not JsonObject item
                || item["itemInstanceId"]?.ToString() is not { Length: > 0 } id
                || HeroDB.GetRawDataByItemID(item["itemId"]?.ToString() ?? "") is not { } raw
            )
                continue;
            LocalGrants.Remove(raw._name);
            if (GetHeroFromInstanceID(id) is not null)
                continue;
            var rank = item["customData"]?["Rank"] is { } given && Core.TryParseInt(given) is var index and > 0 ? index : -1;
            var hero = waiting.Find(hero => hero.Name == raw._name && (rank < 0 || hero.Progress.RankIndex == rank));
            if (hero is not null)
            {
                waiting.Remove(hero);
                hero.InstanceID = id;
            }
            else
                Heroes.Add(hero = new HeroData(id, raw._name, rank));
            granted.Add(hero);
        }
        return granted;
    }

    /// <summary>Heroes that are gone on the backend, and whose items still came with the login.</summary>
    public static void CheckForLateRevokes()
    {
        var revoked = UserData.Read(new RecordKey<List<string?>>(UserDataType.RevokedHeroes));
        if (revoked.Count > 0 && Heroes.RemoveAll(hero => revoked.Contains(hero.InstanceID)) is var removed and > 0)
            Core.LogWarning("{0} revoked heroes were left out.", removed);
    }

    /// <summary>The player owns a Grand Master. The backend asks this anew at each use, too.</summary>
    public static bool HasGm => Heroes.Exists(static hero => hero.Progress.IsGrandMaster);

    /// <summary>The best of each kind, highest first, among those who may wear charms.</summary>
    public static List<HeroData> GetCharmHeroes() =>
        [
            .. Best(Heroes.Where(static hero => hero.Progress.IsGrandMaster))
                .OrderByDescending(static hero => hero.Progress.RankScore)
                .ThenByDescending(static hero => hero.Progress.Level),
        ];

    /// <summary>The best of each kind that this club smash asks for.</summary>
    public static List<HeroData> GetClubSmashHeroes(IReadOnlyCollection<int> wanted) =>
        [.. Best(Heroes.Where(hero => wanted.Contains(hero.HeroIndex)))];

    static IEnumerable<HeroData> Best(IEnumerable<HeroData> heroes) =>
        heroes
            .GroupBy(static hero => hero.HeroIndex)
            .Select(static kind =>
                kind.OrderByDescending(static hero => hero.Progress.RankScore).ThenByDescending(static hero => hero.Progress.Level).First()
            );

    /// <summary>The lowest level among the six highest heroes.</summary>
    public static int HeroAutoLevelUp => HeroLevels.GetLiftedLevel(Heroes.Select(static hero => hero.Progress.Level));

    public static int HeroCount => Heroes.Count;
    public static int HeroCountUnique => Heroes.Select(static hero => hero.HeroIndex).Distinct().Count();
    public static int HeroLevelLeaderboardScore => Heroes.Select(static hero => hero.MyLeaderboardScore).DefaultIfEmpty().Max();
    public static int HighestRankedHero => Heroes.Select(static hero => hero.Progress.RankIndex).DefaultIfEmpty().Max();
    public static int HighestHeroLevel => Heroes.Select(static hero => hero.Progress.Level).DefaultIfEmpty().Max();
    public static int BagRoom => Math.Max(0, UserData.HeroSlotsAvailable);
}
