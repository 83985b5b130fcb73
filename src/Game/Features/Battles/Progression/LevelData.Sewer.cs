using Game.Sewers;

namespace Game.Progression;

public sealed partial class LevelData
{
    /// <summary>A level of the main sewer or of a faction's.</summary>
    public sealed class SewerData
    {
        public const int MAX_DAILY_ATTEMPTS = SewerRules.MAX_DAILY_ATTEMPTS;

        /// <summary>None for the main sewer.</summary>
        public readonly ColorType sewerType;

        /// <summary>The player's level in this sewer.</summary>
        public readonly int Level;

        /// <summary>The row of the sewers' table.</summary>
        public readonly int IndexDB;

        /// <param name="gi">The row; left out, that of the player's level.</param>
        /// <param name="sewerType">Left out, the sewer that is open on the screen.</param>
        public SewerData(int? gi = null, ColorType? sewerType = null)
        {
            this.sewerType = sewerType ?? UI_SewerPopup.SewerType ?? ColorType.None;
            Level = GetSewerLevel(this.sewerType);
            IndexDB = gi ?? SewerRules.GetRow(TuningDB.Table, this.sewerType, Level);
        }

        public static StatisticsType GetStatType(ColorType sewerType) => SewerRules.GetStatType(sewerType);

        public static int GetSewerLevel(ColorType sewerType) => Statistics.GetValue(GetStatType(sewerType));

        public HeroClass BonusClass => SewerRules.GetBonus(IndexDB).Class;
        public ColorType BonusFaction => SewerRules.GetBonus(IndexDB).Faction;
        public bool IsMain => sewerType == ColorType.None;
        public bool IsLocked => !IsMain && !IsFactionSewerUnlocked(StringX.IsPurpleOrWhite(sewerType));

        public static bool IsFactionSewerUnlocked(bool purpleAndWhite) =>
            XpUnlockRules.IsOpen(
                TuningDB.Table,
                purpleAndWhite ? XpUnlockRules.XpUnlockType.FactionSewerPurple : XpUnlockRules.XpUnlockType.FactionSewer,
                Statistics.SewerLevel_Main,
                XpUnlocksManager.Kept
            );

        /// <summary>The four first factions wait for each other: all of them together must have come far enough.</summary>
        public bool IsFactionProgressLocked =>
            sewerType is >= ColorType.Red and <= ColorType.Blue && GetTotalUnlockPoints() < RequiredUnlockPoints;
        public int RequiredUnlockPoints => SewerRules.GetRequiredUnlockPoints(TuningDB.Table, Level);

        public static int GetTotalUnlockPoints() =>
            Enumerable.Range((int)ColorType.Red, 5).Sum(faction => GetSewerLevel((ColorType)faction));

        public static bool IsAnyTutorialReady => IsTutorialReady(false) || IsTutorialReady(true);

        public static bool IsTutorialReady(bool isPurple) =>
            XpUnlocksManager.IsReadyToUnlock(
                isPurple ? XpUnlocksManager.XpUnlockType.FactionSewerPurple : XpUnlocksManager.XpUnlockType.FactionSewer
            );

        /// <summary>XP first, then ooze.</summary>
        public List<Reward> GetRewards() => SewerRules.GetRewards(TuningDB.Table, sewerType, IndexDB, Statistics.XpLevel);

        /// <summary>Wins that are left today. The main sewer has no limit.</summary>
        public int DailyLimit => IsMain ? 1 : MAX_DAILY_ATTEMPTS - UserData.Read(GrantBook.Key).CountOf(SewerRules.GetDailyKey(sewerType));
        public bool IsInCooldown => DailyLimit < 1;
        public bool IsMaxed => IndexDB >= SewerDB.TotalLevelCount;

        public bool IsPlayable => !IsLocked && !IsFactionProgressLocked && !IsInCooldown && !IsMaxed;

        /// <summary>The floor of the main sewer that opens this one.</summary>
        public int UnlockLevel => SewerRules.GetUnlockLevel(TuningDB.Table, StringX.IsPurpleOrWhite(sewerType));

        public BattleTeam GetBattleTeam() => SewerDB.GetSewerTeam(IndexDB);
    }
}
