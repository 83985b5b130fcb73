using Game.Stall;
using Stored = Engine.Settings;

namespace Game;

public static partial class UserData
{
    // Spins, class perks, milestones and achievements.
    public sealed partial class CharmsData
    {
        const string NOTI_CHARMSPINS_CHECK = "CharmSpinsNotiCheck";
        const int MostMilestones = 10;

        public int[] HeroPicks => record.HeroSelections;
        public bool IsSpinSelectionGucci =>
            Array.TrueForAll(record.SlotSelections, static prize => prize >= 0)
            && Array.TrueForAll(record.HeroSelections, static hero => hero >= 0);

        /// <summary>Two heroes, then six prizes.</summary>
        public List<int> GetSelectionAttemptList() => [.. record.HeroSelections, .. record.SlotSelections];

        public void SetSpinHeroPick(int heroIndex, int slot) => record.HeroSelections[slot] = heroIndex;

        /// <summary>The prize of one of the six slots; -1 before the player has selected any.</summary>
        public int GetCurrencySlotSelection(int slot) => record.SlotSelections[slot];

        public void SetCurrencySlotSelections(int[] selections) => selections.CopyTo(record.SlotSelections, 0);

        /// <summary>A prize below <see cref="CharmRules.Prizes"/>, else a pendant.</summary>
        public int GetSpinResultIndex(int roll) => GetSpinResultIndex(TuningDB.Table, roll, record.HeroSelections, record.SlotSelections);

        public static Reward GetSpinPrize(int prize) =>
            GetSpinPrize(TuningDB.Table, prize, StoreManager.GetGoldPackage(false), StoreManager.GetOozePackage(0));

        /// <summary>Send the spins before: they name the choice that this may clear.</summary>
        public void CheckForHeroPendantCollection(int rawIndex) => record.WinPendant(rawIndex);

        public bool IsHeroPendantCollected(int heroIndex) => record.HeroCollections.Contains(heroIndex);

        public void OnSpin() => record.CountSpins(TuningDB.Table, 1);

        // ---------- class perks ----------

        public int GetClassPerkLevel(int key) => ClassPerks.GetValueOrDefault(key);

        public int GetClassPerkMaxLevel(int key) => classPerkCaps.GetValueOrDefault(key);

        public int GetClassPerkRequirement(int key, int? level = null) =>
            GetClassPerkRequirement(TuningDB.Table, key, level ?? GetClassPerkLevel(key));

        /// <summary>The charm levels of its class together.</summary>
        public int GetClassPerkUpgrades(int key) => Sum(HeroDB.GetAllHeroDataRaw((HeroClass)(key / TierLeng), eliteOnly: true));

        public bool IsClassPerkReady(int key) =>
            GetClassPerkLevel(key) < GetClassPerkMaxLevel(key) && GetClassPerkUpgrades(key) >= GetClassPerkRequirement(key);

        public void AddToClassPerkLevel(int key)
        {
            ClassPerks.Raise(key, 1);
            record.MilestonePoints += GetPointsPerUpgrade(TuningDB.Table);
        }

        /// <summary>Classes with something to raise come first, the higher the perk the earlier.</summary>
        public int GetOrderScore(int row) =>
            GetClassPerkUpgrades(row * TierLeng)
            + Enumerable.Range(0, TierLeng).Where(tier => IsClassPerkReady(row * TierLeng + tier)).Sum(static tier => 1000 * (tier + 1));

        int Sum(List<int> heroes) => heroes.Sum(hero => HeroCharmLevels.GetValueOrDefault(hero));

        // ---------- top milestones ----------

        /// <summary>The points that the ready milestones use up, or those that the next one needs; what they pay; how many are ready.</summary>
        public (int Points, int Reward, int Count) TopMilestoneStats
        {
            get
            {
                var (used, count) = (0, 0);
                while (
                    count < MostMilestones
                    && used + GetTopMilestoneCost(TuningDB.Table, MilestoneCollections + count) is var next
                    && next <= MilestonePoints
                )
                    (used, count) = (next, count + 1);
                return (
                    count == 0 ? GetTopMilestoneCost(TuningDB.Table, MilestoneCollections) : used,
                    GetTopMilestoneReward(TuningDB.Table).Amount * Math.Max(count, 1),
                    count
                );
            }
        }

        public void OnMilestoneCollected(int attempts, int points)
        {
            record.MilestonePoints -= points;
            record.MilestoneCollections += attempts;
        }

        // ---------- achievements ----------

        public int GetAchCollections(int achievement) => AchievementCollections.GetValueOrDefault(achievement);

        public static int GetAchievementPoints(int achievement) => GetAchievementPoints(TuningDB.Table, achievement);

        public Reward GetAchievementsRewards(int achievement) =>
            GetAchievementReward(TuningDB.Table, achievement, GetAchCollections(achievement));

        public (int Current, int Requirement) GetAchievementsStats(int achievement) =>
            (
                GetAchievementFaction(achievement) switch
                {
                    null => HeroCharmLevels.Values.Count(level => level >= GetAchievementLevel(TuningDB.Table, achievement)),
                    ColorType.Purple => SumFaction(ColorType.Purple) + SumFaction(ColorType.White),
                    { } faction => SumFaction(faction),
                },
                GetAchievementRequirement(TuningDB.Table, achievement, GetAchCollections(achievement))
            );

        public bool IsAchievementReady(int achievement) =>
            GetAchievementsStats(achievement) is var (current, required) && current >= required;

        int SumFaction(ColorType faction) => Sum(HeroDB.GetAllHeroDataRaw(faction, eliteOnly: true));

        public void ClaimAchievement(int achievement) => record.ClaimAchievement(TuningDB.Table, achievement);

        // ---------- what calls for attention ----------

        /// <summary>Turns the spin badge off after a visit, and re-arms it when the spins run out.</summary>
        public static void CheckCharmSpinNoti(bool on) => Stored.SetInteger(NOTI_CHARMSPINS_CHECK, Core.BoolToInt(on));

        public static bool IsSpinNotiOn =>
            Inventory.CharmSpins > 0 && (!Stored.Has(NOTI_CHARMSPINS_CHECK) || Core.IntToBool(Stored.GetInteger(NOTI_CHARMSPINS_CHECK)));
        public static bool IsAchievementNotiOn => Enumerable.Range(0, Achievements).Any(MyCharmsData.IsAchievementReady);
        public static bool IsClassPerkNotiOn =>
            Enumerable.Range(0, (int)HeroClass.None * TierLeng).Any(static key => MyCharmsData.IsClassPerkReady(key));
        public static bool IsAnyNotiOn =>
            IsUnlocked
            && (IsSpinNotiOn || IsAchievementNotiOn || IsClassPerkNotiOn || MyCharmsData.TopMilestoneStats.Count > 0 || IsWelcomeReady);
    }
}
