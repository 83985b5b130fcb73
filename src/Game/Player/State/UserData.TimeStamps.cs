namespace Game;

public static partial class UserData
{
    /// <summary>
    /// The player's lasting deadlines. What the client moves itself holds until the next login: the record keeps the backend's dates.
    /// </summary>
    public static class TimeStamps
    {
        static TimeStampBook? stamps;

        public static TimeStampBook AllStamps => stamps ??= Read(TimeStampBook.Key);

        /// <summary>The earliest date when it was never set.</summary>
        public static DateTime GetStamp(Enums.TimeStamps type) => AllStamps.Of(type);

        public static bool HasStamp(Enums.TimeStamps type) => AllStamps.ContainsKey(type);

        public static bool IsActive(Enums.TimeStamps type) => GetStamp(type) > CloudStats.MivvoNow;

        public static void SaveStampLocally(Enums.TimeStamps type, DateTime date) => AllStamps[type] = date;

        [Reset, OnRecord(UserDataType.TimeStamps)]
        public static void Clear() => stamps = null;

        /// <summary>When the next server day begins.</summary>
        public static DateTime RefreshTime =>
            HasStamp(Enums.TimeStamps.DailyRefresh) ? GetStamp(Enums.TimeStamps.DailyRefresh) : GameCalendar.StartOfDay(LoginDay + 1);
        public static DateTime MonthlyTime => HasStamp(Enums.TimeStamps.Monthly) ? GetStamp(Enums.TimeStamps.Monthly) : NextMonth;
        static DateTime NextMonth
        {
            get
            {
                var today = GameCalendar.StartOfDay(LoginDay);
                return today.AddDays(1 - today.Day).AddMonths(1);
            }
        }
        public static DateTime DiamondFundTime => GetStamp(Enums.TimeStamps.DiamondFundDeadline);
        public static DateTime BeginnerSaleTime => GetStamp(Enums.TimeStamps.BeginnerSale);
        public static DateTime ArenaTicketTime => GetStamp(Enums.TimeStamps.ArenaTicket);

        // ---------- arena tickets: filled up in one go ----------

        public static bool IsArenaTicketsReady => !IsActive(Enums.TimeStamps.ArenaTicket);

        // ---------- pizzas: one refill after the other ----------

        internal static int MinutesPerRefill => Math.Max(CloudStats.GetValue(CloudStats.StatType.TicketCollectionTime), 1);
        internal static int TicketsPerRefill =>
            Math.Max(CloudStats.GetValue(CloudStats.StatType.TicketPerRefill) + VipRules.GetExtraPizzaYield(TuningDB.Table, VipLevel), 1);

        /// <summary>The next refill; null while the stock is full. Pizzas that are due by now are added on the way.</summary>
        public static DateTime? NextTicketCollection
        {
            get
            {
                var room = GetTicketMax() - Inventory.Tickets;
                if (!GeneralManager.IsGucci || !IsLoaded || room < 1)
                    return null;
                var (last, now) = (GetStamp(Enums.TimeStamps.LastTicketCollection), CloudStats.MivvoNow);
                if (last.AddMinutes(MinutesPerRefill) is var next && next >= now)
                    return next;
                PlayFabManager.CheckForStallAction(); // what was spent makes room: the backend has to hear of it first
                SaveStampLocally(Enums.TimeStamps.LastTicketCollection, now);
                var due = TicketRules.Due(now, last, MinutesPerRefill, TicketsPerRefill, room);
                Inventory.AddToCurrency(Currency.Tickets, due);
                PlayFabManager.CollectTickets(due);
                return now.AddMinutes(MinutesPerRefill);
            }
        }
    }
}
