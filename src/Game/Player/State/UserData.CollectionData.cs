namespace Game;

public static partial class UserData
{
    /// <summary>What can be claimed only once, and has been. The list changes with the claim; the feature tells the backend.</summary>
    public static class CollectionData
    {
        static CollectionBook? all;

        public static CollectionBook Collections => all ??= Read(CollectionBook.Key);

        public static IReadOnlyList<int> GetCollections(CollectionType type) => Collections.Of(type);

        /// <summary>A negative index counts as taken once anything of this type was.</summary>
        public static bool IsCollected(CollectionType type, int index) =>
            Collections.TryGetValue(type, out var taken) && (index < 0 || taken.Contains(index));

        public static void AddCollectionLocally(CollectionType type, int index) => Change(book => book.Add(type, index));

        public static void ClearCollectionLocally(CollectionType type) => Change(book => book.GetValueOrDefault(type)?.Clear());

        static void Change(Action<CollectionBook> change)
        {
            UserData.Change(CollectionBook.Key, change);
            Clear();
        }

        public static bool IsHallOfFameIntroCollected => GetCollections(CollectionType.HallOfFame).Count > 0;

        public static void CollectGlobeLocally(int zone, int index) => AddCollectionLocally(ZoneShopRules.LedgerOf(zone), index);

        public static bool HasCollectedGlobe(int zone, int index) => IsCollected(ZoneShopRules.LedgerOf(zone), index);

        [Reset, OnRecord(UserDataType.CollectionData)]
        public static void Clear() => all = null;
    }
}
