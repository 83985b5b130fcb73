using System.Text.Json.Nodes;

namespace Game;

public static partial class UserData
{
    /// <summary>What can be claimed only once, and has been. The list changes with the claim; the feature tells the backend.</summary>
    public static class CollectionData
    {
        public enum CollectionType
        {
            None,
            DailySale,
            DailySalePremium,
            DiamondFunds,
            FirstTimePurchase,
            SewerAchievement,
            CampaignAchievement,
            HardModeAchievement,
            ArenaMilestone,
            GlobeShop1,
            GlobeShop2,
            GlobeShop3,
            GlobeShop4,
            SewerAchievement_Red,
            SewerAchievement_Green,
            SewerAchievement_Yellow,
            SewerAchievement_Blue,
            SewerAchievement_Purple,
            TechnoMilestone,
            HallOfFame,
            WelcomeCharms,
        }

        static Dictionary<CollectionType, List<int>>? all;

        public static Dictionary<CollectionType, List<int>> Collections => all ??= Load();

        static Dictionary<CollectionType, List<int>> Load()
        {
            var lists = new Dictionary<CollectionType, List<int>>();
            foreach (var (key, value) in GetDictionaryValuesRaw(UserDataType.CollectionData))
                if (Core.TryParseEnum(key, CollectionType.None, debug: true) is var type and not CollectionType.None)
                    lists[type] = LoadList(value);
            return lists;
        }

        public static List<int> GetCollections(CollectionType type) => Collections.GetValueOrDefault(type) ?? [];

        /// <summary>A negative index counts as taken once anything of this type was.</summary>
        public static bool IsCollected(CollectionType type, int index) =>
            Collections.TryGetValue(type, out var taken) && (index < 0 || taken.Contains(index));

        public static void AddCollectionLocally(CollectionType type, int index)
        {
            if (!Collections.TryGetValue(type, out var taken))
                Collections[type] = taken = [];
            taken.Add(index);
            Save(type);
        }

        public static void ClearCollectionLocally(CollectionType type)
        {
            if (!Collections.TryGetValue(type, out var taken))
                return;
            taken.Clear();
            Save(type);
        }

        static void Save(CollectionType type) =>
            SaveDictionaryValueLocally(
                UserDataType.CollectionData,
                type.ToString(),
                new JsonArray([.. Collections[type].Select(static index => JsonValue.Create(index))])
            );

        public static bool IsHallOfFameIntroCollected => GetCollections(CollectionType.HallOfFame).Count > 0;

        // Each zone of the street has a shop of its own.
        public static CollectionType GetStat(int zone) =>
            zone switch
            {
                0 => CollectionType.GlobeShop1,
                1 => CollectionType.GlobeShop2,
                2 => CollectionType.GlobeShop3,
                _ => CollectionType.GlobeShop4,
            };

        public static void CollectGlobeLocally(int zone, int index) => AddCollectionLocally(GetStat(zone), index);

        public static bool HasCollectedGlobe(int zone, int index) => IsCollected(GetStat(zone), index);

        [Reset]
        public static void Clear() => all = null;
    }
}
