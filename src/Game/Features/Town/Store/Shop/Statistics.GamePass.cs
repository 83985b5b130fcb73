namespace Game;

public static partial class Statistics
{
    public static class GamePass
    {
        public static int LastDayIndex => GetValue(MivvoStats.GamePassLastDay);
        public static int DaysGranted => GetValue(MivvoStats.GamePassGranted);
        public static int DaysClaimed => GetValue(MivvoStats.GamePassClaimed);
        public static int DaysLeft => GamePassRules.DaysLeft(LastDayIndex, UserData.LastLoginDay);
        public static int DaysToCollect => DaysGranted - DaysClaimed - DaysLeft;
        public static bool IsReadyToCollect => DaysToCollect > 0;
        public static bool IsCurrentlyValid => UserData.LastLoginDay < LastDayIndex;

        /// <summary>Factors on what the stalls earn.</summary>
        public static float ShopAdditionalBonusXp => GetBonus(GamePassRules.XpPercent(TuningDB.Table));
        public static float GamePassBonusGold => GetBonus(GamePassRules.GoldPercent(TuningDB.Table));

        static float GetBonus(int percent) => IsCurrentlyValid ? 1 + percent / 100f : 1;
    }
}
