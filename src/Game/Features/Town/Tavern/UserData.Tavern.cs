using Game.Progression;

namespace Game;

public static partial class UserData
{
    /// <summary>The day's board of the tavern. It is read once per login and then changed here, in step with the backend.</summary>
    public static class Tavern
    {
        const string RevealKey = "TAVERN_REAL_TIME",
            NEW_UNLOCK_KEY = "NEW_UNLOCK_KEY";

        static readonly Batch<int> serverActions = new(PlayFabManager.TavernAction) { Limit = 5 };
        static readonly List<int> collections = [];
        static List<int>? board;

        /// <summary>A number for each slot; see <see cref="TavernRules"/>.</summary>
        public static List<int> TavernDatas => board ??= Read(TavernRules.Board);

        public static IReadOnlyList<int> Collections => collections;
        public static int TavernSlotsCount => TavernRules.SlotLevels(TuningDB.Table).Length;
        public static bool IsTavernUnlocked => !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Tavern);
        public static bool IsTavernRevealed => Engine.Settings.GetInteger(RevealKey) >= LastLoginDay || collections.Count > 0;

        /// <summary>Slots that are open and not claimed yet.</summary>
        public static int Waiting =>
            Enumerable.Range(0, TavernDatas.Count).Count(static slot => IsOpen(slot) && !collections.Contains(slot));

        /// <summary>The slots that a reroll would deal anew, for one tape each.</summary>
        public static List<int> Rerolled =>
            IsTavernUnlocked ? [.. TavernRules.GetRerolled(TuningDB.Table, TavernDatas, collections, Statistics.XpLevel)] : [];

        public static int UnlocksAt(int slot) => Math.Max(TavernRules.SlotLevels(TuningDB.Table)[slot], TavernLevel);

        /// <summary>An account that had the tavern before its level was raised waits only for the slots.</summary>
        static int TavernLevel =>
            (XpUnlocksManager.Kept & (int)XpUnlockRules.XpUnlockType.Tavern) != 0
                ? 0
                : XpUnlocksManager.GetUnlocksAtLevel(XpUnlockRules.XpUnlockType.Tavern);

        public static bool IsOpen(int slot) => Statistics.XpLevel >= UnlocksAt(slot);

        /// <summary>A level-up has opened it since the board was last revealed.</summary>
        public static bool IsNew(int slot) => Engine.Settings.GetInteger(NEW_UNLOCK_KEY) == UnlocksAt(slot);

        public static Reward PrizeOf(int slot) => TavernRules.GetPrize(TuningDB.Table, TavernDatas[slot], Statistics.XpLevel);

        public static void SaveNewUnlock(int level) => Engine.Settings.SetInteger(NEW_UNLOCK_KEY, level);

        public static void SaveRevealLocally()
        {
            Engine.Settings.SetInteger(RevealKey, LastLoginDay);
            Engine.Settings.Delete(NEW_UNLOCK_KEY);
            PlayFabManager.TavernAction([]); // the next day pays what is not claimed
        }

        public static bool Collect(int slot)
        {
            if (!IsOpen(slot) || collections.Contains(slot) || MivvoHelper.CheckForDailyReset())
                return false;
            collections.Add(slot);
            MivvoHelper.ClaimAnyReward(PrizeOf(slot));
            if (TavernRules.GetCounter(TavernDatas[slot]) is { } counter)
                Statistics.AddToStatisticsLocally(counter, 1);
            serverActions.Add(slot);
            return true;
        }

        /// <summary>False, and nothing charged, while the backend has not handed out enough rolls. The caller has checked the tapes.</summary>
        public static bool Reroll()
        {
            var slots = Rerolled;
            if (!MivvoRolls.IsReady(MivvoRolls.Tavern, slots.Count))
            {
                CheckForServerAttempts();
                return false;
            }
            Inventory.ChargeCurrency(Currency.TavernRolls, slots.Count);
            foreach (var (slot, roll) in slots.Zip(MivvoRolls.GetRolls(MivvoRolls.Tavern, slots.Count)!))
                TavernDatas[slot] = roll;
            serverActions.Add(TavernCall.Reroll);
            return true;
        }

        public static void CheckForServerAttempts() => serverActions.Flush();

        [OnRecord(UserDataType.DailyGrants)]
        static void LoadCollections()
        {
            if (IsLoaded)
                return;
            collections.Clear();
            collections.AddRange(Read(GrantBook.Key).ListOf<int>(TavernRules.CollectionsKey));
        }

        [Reset]
        static void Clear()
        {
            board = null;
            collections.Clear();
        }
    }
}
