namespace Game.Progression;

public sealed partial class LevelData
{
    /// <summary>The player's present level of hard mode.</summary>
    public sealed class HardModeData
    {
        public int Level => Statistics.HardModeLevel;

        public HeroName[] GetMiniBosses() => HardModeRules.GetMiniBosses(TuningDB.Table, Level);

        /// <param name="isBoss">Whose rewards; left out, those of whoever is next.</param>
        public List<Reward> GetHardModeRewards(bool? isBoss = null) =>
            HardModeRules.GetRewards(TuningDB.Table, isBoss ?? UserData.MyHardModeData.IsBigBossReady);

        public int DaysSinceUnlocked => HardModeRules.GetDaysSinceUnlocked(MivvoHelper.CurrentDayIndex, Statistics.HardModeUnlockDay);

        /// <summary>The level waits for another day.</summary>
        public bool InCooldown => HardModeRules.IsInCooldown(TuningDB.Table, Level, DaysSinceUnlocked);

        /// <summary>How far hard mode must be won before a stall of six stars grows past its level cap.</summary>
        public static int GetHardModeLevelFromStall(WeaponType type) => HardModeRules.GetLevelFromStall(type);
    }
}
