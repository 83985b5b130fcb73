/*
 * Keeps the player's mastery levels and counters in one local dictionary and spends currency on
 * them. Reads go through GetLevel and changes through Set, which also drops the cached hero
 * boosts. LevelUp, ResetLevel and LevelUpMaxLevel take their price from the old state, change the
 * copy and report the change: resets and cap raises at once, levels through a batch that
 * SendLevelUps flushes.
 */
namespace Game;

public static partial class UserData
{
    /// <summary>The player's masteries. The record is read once per login; after that only this copy is used, since upgrades are sent in batches.</summary>
    public sealed class TechTreeData : TechTreeRules
    {
        const string TECHTREE_NOTIS = "TECHTREE_NOTIS";

        /// <summary>
        /// Counts the upgrades of each track, so three on one track go out as one call with
        /// attempts 3.
        /// </summary>
        static readonly Batch<Enum> levelUps = Batch.Counting<Enum>(PlayFabManager.LevelUpTechTree);

        /// <summary>Every stat of every card asks for these.</summary>
        static readonly Dictionary<int, Dictionary<BattleStatType, float>> heroBoosts = [];
        /// <summary>
        /// Null until the first read after loading. Before that, each read gets a fresh empty
        /// dictionary that is not kept, so levels count as 0 and the record is still read later.
        /// </summary>
        static Dictionary<string, int>? upgrades;

        /// <summary>A copy of the record.</summary>
        static Dictionary<string, int> Upgrades => upgrades ?? (IsLoaded ? upgrades = Read(Key) : []);

        [Reset]
        public static void Clear()
        {
            upgrades = null;
            heroBoosts.Clear();
        }

        /// <param name="key">A track or one of the record's counters. What the record lacks is 0.</param>
        public static int GetLevel(object key) => Upgrades.GetValueOrDefault(key.ToString()!);

        /// <summary>
        /// Changes only the copy; callers report to the server themselves. One track can affect
        /// many fighters, so the whole boost cache goes.
        /// </summary>
        static void Set(object key, int level)
        {
            Upgrades[key.ToString()!] = level;
            heroBoosts.Clear();
        }

        /// <summary>
        /// Cached by _index and handed out as the same dictionary each time, so callers must not
        /// change it. Nothing is cached before loading.
        /// </summary>
        public static Dictionary<BattleStatType, float> GetHeroBoosts(HeroDataRaw heroDataRaw) =>
            !IsLoaded ? []
            : heroBoosts.TryGetValue(heroDataRaw._index, out var known) ? known
            : heroBoosts[heroDataRaw._index] = GetHeroBoosts(TuningDB.Table, HeroSkillDB.Table, heroDataRaw, GetLevel);

        // ---------- upgrades ----------

        public static Dictionary<Currency, int> GetUpgradeCosts(Enum track) => GetUpgradeCosts(TuningDB.Table, track, GetLevel(track));

        public static bool IsReadyToLevelUp(Enum track) =>
            GetLevel(track) < CurrentMaxLevel && GetUpgradeCosts(track).All(static cost => Inventory.GetCurrency(cost.Key) >= cost.Value);

        public static void LevelUp(Enum track)
        {
            if (!IsReadyToLevelUp(track))
                return;
            levelUps.Add(track);
            // The costs depend on the level, so they are charged before Set raises it.
            foreach (var (currency, amount) in GetUpgradeCosts(track))
                Inventory.ChargeCurrency(currency, amount);
            Set(track, GetLevel(track) + 1);
        }

        public static void SendLevelUps() => levelUps.Flush();

        public static int GetGemResetCost(Enum track) => GetGemResetCost(TuningDB.Table, GetLevel(track), GetLevel(RESET_KEY));

        /// <summary>Back to level 0, for gems. What the levels cost is paid back.</summary>
        public static void ResetLevel(Enum track)
        {
            // Price and refund depend on the present level, and the price also on the count of
            // resets, so both are settled before the two Set calls.
            Inventory.ChargeCurrency(Currency.Gems, GetGemResetCost(track));
            foreach (var (currency, amount) in GetRefund(TuningDB.Table, track, GetLevel(track)).Where(static paid => paid.Value > 0))
                Inventory.AddToCurrency(currency, amount);
            Set(track, 0);
            Set(RESET_KEY, GetLevel(RESET_KEY) + 1);
            PlayFabManager.ResetTechTree(track);
        }

        // ---------- the level cap ----------

        public static int MaxLevelUpgrades => GetLevel(MAX_LEVELS_KEY);
        public static int CurrentMaxLevel => GetMaxLevel(TuningDB.Table, MaxLevelUpgrades);
        public static Reward[] MaxLevelCosts => GetMaxLevelCosts(TuningDB.Table, MaxLevelUpgrades);
        public static bool IsMaxUpgradeable => Tracks.All(static track => GetLevel(track) >= CurrentMaxLevel);
        /// <summary>
        /// After a raise the masteries can be below the new cap again; the counter keeps the tab
        /// open all the same.
        /// </summary>
        public static bool IsUpgradeUnlocked => IsMaxUpgradeable || MaxLevelUpgrades > 0;
        public static bool IsMaxLevelUpReady =>
            IsMaxUpgradeable && MaxLevelCosts.All(static cost => Inventory.GetCurrency((Currency)cost.Kind!) >= cost.Amount);

        public static void LevelUpMaxLevel()
        {
            if (!IsMaxLevelUpReady)
                return;
            foreach (var cost in MaxLevelCosts)
                Inventory.ChargeCurrency((Currency)cost.Kind!, cost.Amount);
            Set(MAX_LEVELS_KEY, MaxLevelUpgrades + 1);
            PlayFabManager.BoostTechTreeMaxLevel();
        }

        // ---------- the badge ----------

        /// <summary>A track can be upgraded that could not be when the player last left the screen.</summary>
        public static bool IsAnyReadyToLevelUp => Tracks.Any(IsNews);

        /// <summary>
        /// The quotes keep a name from matching inside a longer one.
        /// </summary>
        public static bool IsNews(Enum track) =>
            IsReadyToLevelUp(track) && !Engine.Settings.GetText(TECHTREE_NOTIS, "").Contains($"\"{track}\"");

        /// <summary>
        /// Replaces the whole list, so a track that has dropped out of it counts as news once it is
        /// affordable again.
        /// </summary>
        public static void SaveIgnoreList() =>
            Engine.Settings.SetText(
                TECHTREE_NOTIS,
                $"[{string.Join(',', Tracks.Where(IsReadyToLevelUp).Select(static track => $"\"{track}\""))}]"
            );
    }
}
