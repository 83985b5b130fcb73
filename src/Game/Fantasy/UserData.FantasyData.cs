namespace Game;

public static partial class UserData
{
    public static FantasyData MyFantasyData { get; } = new();

    [StandIn("Fantasy record")]
    public sealed class FantasyData
    {
        public int PerkPoints, BoxesCollected;

        /// <summary>The week in which the event opens for the first time.</summary>
        public static int LaunchWeek => TuningDB.GetValue(Rules.Enums.TuningStats.Fantasy_TuningAmounts, 7, true);
        public static bool IsLaunched => CurrentWeekIndex >= LaunchWeek;
        public static bool IsUnlocked => IsLaunched && !XpUnlocksManager.IsLocked(XpUnlocksManager.XpUnlockType.Fantasy);

        /// <summary>Weeks of the season after this one.</summary>
        public int WeeksLeft => 0;
    }
}
