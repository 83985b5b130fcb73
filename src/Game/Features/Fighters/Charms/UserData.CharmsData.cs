using Game.Progression;

namespace Game;

public static partial class UserData
{
    static CharmsData? myCharms;

    /// <summary>The player's charms and pendants. Before the login they are empty.</summary>
    public static CharmsData MyCharmsData => myCharms ?? (IsLoaded ? myCharms = new CharmsData() : CharmsData.None);

    /// <summary>
    /// Charms of Grand Masters, the pendants that raise them, the perks of classes, and what the player has chosen for their spins. Read
    /// from three records after the login; from then on this counts.
    /// </summary>
    public sealed partial class CharmsData : CharmRules
    {
        internal static readonly CharmsData None = new(isEmpty: true);

        /// <summary>The levels of a charm's four perks, by the charm's level: every card asks for them.</summary>
        static readonly Dictionary<int, int[]> tiersByLevel = [];

        readonly Dictionary<int, int> classPerkCaps = [];
        readonly CharmsRecord record = new();

        /// <summary>By hero number.</summary>
        public Dictionary<int, int> HeroCharmLevels { get; } = [];
        public Dictionary<int, int> ClassPerks { get; } = [];

        /// <summary>By the pendant's number; see <see cref="PendantData"/>.</summary>
        public Dictionary<int, int> Pendants { get; } = [];
        public Dictionary<int, int> AchievementCollections => record.AchievementCollections;
        public int MilestonePoints => record.MilestonePoints;
        public int MilestoneCollections => record.MilestoneCollections;
        public int SpinCount => record.SpinCount;

        CharmsData(bool isEmpty) { }

        internal CharmsData()
        {
            (record, Pendants) = (Read(CharmsRecord.Key), Read(CharmsRecord.Pendants));
            foreach (var (key, level) in Read(CharmsRecord.Levels))
                if (key >= CLASS_PERK_KEY)
                    ClassPerks[key - CLASS_PERK_KEY] = level;
                else if (key >= 0)
                    HeroCharmLevels[key] = level;
            for (var slot = 0; slot < HeroPicks.Length; slot++)
                if (IsHeroPendantCollected(HeroPicks[slot]))
                    HeroPicks[slot] = -1;

            for (var key = 0; key < (int)HeroClass.None * TierLeng; key++)
                classPerkCaps[key] = GetClassPerkMaxLevel(
                    TuningDB.Table,
                    key,
                    HeroDB.GetAllHeroDataRaw((HeroClass)(key / TierLeng), eliteOnly: true).Count
                );
        }

        [Reset]
        public static void Clear()
        {
            myCharms = null;
            tiersByLevel.Clear();
        }

        // ---------- pendants ----------

        public int GetPendants(int rawIndex) => Pendants.GetValueOrDefault(rawIndex);

        public void AddToPendants(int rawIndex, int count) => Pendants.Raise(rawIndex, count);

        [Pays(UserDataType.PendantsData)]
        static void PayPendants(Reward reward) => MyCharmsData.AddToPendants(reward.Index, reward.Amount);

        public static void GrantPendantsLocally(IEnumerable<PendantData> pendants)
        {
            foreach (var pendant in pendants)
                MyCharmsData.AddToPendants(pendant.rawIndex, 1);
        }

        // ---------- charms ----------

        public static int MaxUpgradeLevel => GetMaxUpgradeLevel(TuningDB.Table);

        public int GetCharmLevel(HeroData hero) => HeroCharmLevels.GetValueOrDefault(hero.HeroIndex);

        /// <summary>What the next level costs, by pendant; nothing at the last one.</summary>
        public static Dictionary<int, int>? GetPendantRequirements(HeroData hero, int level) =>
            GetPendantRequirements(TuningDB.Table, hero._raw, level);

        public bool IsCharmReadyToUpgrade(HeroData hero) =>
            GetPendantRequirements(hero, GetCharmLevel(hero)) is { } needed
            && needed.All(pendant => GetPendants(pendant.Key) >= pendant.Value);

        /// <summary>The caller has checked that the pendants are there.</summary>
        public void LevelUpCharm(HeroData hero)
        {
            if (GetPendantRequirements(hero, GetCharmLevel(hero)) is not { } needed)
                return;
            foreach (var (pendant, count) in needed)
                if (GetPendants(pendant) >= count)
                    AddToPendants(pendant, -count);
                else
                    Core.LogError("There are not {0} of the pendant {1}.", count, pendant);
            HeroCharmLevels.Raise(hero.HeroIndex, 1);
        }

        public static Dictionary<BattleStatType, float> GetBoosts(int charmLevel) => GetBoosts(TuningDB.Table, charmLevel);

        public static int[] GetCharmTiers(HeroData hero)
        {
            var level = MyCharmsData.GetCharmLevel(hero);
            return tiersByLevel.TryGetValue(level, out var tiers) ? tiers : tiersByLevel[level] = GetCharmTiers(TuningDB.Table, level);
        }

        /// <summary>How many of the four perks are open at a level.</summary>
        public static int GetTier(int level) => GetCharmTiers(TuningDB.Table, level).Count(static tier => tier > 0);

        /// <summary>Which of the six pictures shows it: the last one is for the highest level.</summary>
        public static int GetSpriteTier(int level) => GetTier(level) + (level >= MaxUpgradeLevel ? 1 : 0);

        // ---------- gates ----------

        public static bool IsUnlocked => !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Charms);
        public static int UnlockXpLevel => XpUnlocksManager.GetUnlocksAtLevel(XpUnlockRules.XpUnlockType.Charms);
        public static bool IsWelcomeReady => !CollectionData.IsCollected(CollectionType.WelcomeCharms, -1);
    }
}
