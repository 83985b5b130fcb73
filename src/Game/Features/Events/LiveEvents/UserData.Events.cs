namespace Game;

public static partial class UserData
{
    /// <summary>The player's live events. Screens change the records at once; the backend's copies count again at the next login.</summary>
    public static partial class Events
    {
        public static EventBook All { get; private set; } = [];

        /// <summary>What can be claimed as things stand. Parses a record, so not for every frame.</summary>
        public static EventProgress Progress =>
            new(
                TuningDB.Table,
                All,
                LastLoginDay,
                Daily.DayStreak,
                CloudStats.GetValue(CloudStats.StatType.EventWeek_MaxLoops),
                Statistics.GetValue,
                Purchases.HasPurchase,
                static name =>
                    Inventory.Heroes.Where(hero => hero.Name == name).Select(static hero => hero.Progress.RankIndex).DefaultIfEmpty().Max()
            );

        /// <summary>A bought holiday pass that is kept into later weeks does not count.</summary>
        public static bool IsHolidayEventOn => GetEventData(EventType.HolidayWeek)?.EndingWeekId >= LoginWeek;

        public static bool HasHolidaySaleAvailable => IsHolidayEventOn && !Purchases.HasPurchase(PurchaseType.HolidayGemBundle2, LoginWeek);

        public static GameEventData? GetEventData(EventType type) => All.Find(type);

        /// <summary>Adds the events that are new. The others keep what the player has done, except the car smash, which the backend leads.</summary>
        [OnRecord(UserDataType.EventsData)]
        public static void LoadEventsData()
        {
            foreach (var (key, record) in Read(EventBook.Key))
                if (!All.TryAdd(key, record) && record.EventType == EventType.CarSmash)
                    (All[key].Collections, All[key].ExtraData) = (record.Collections, record.ExtraData);
        }

        [Reset]
        public static void Clear() => All = [];
    }
}
