namespace Game;

public static partial class UserData
{
    /// <summary>A gift every now and then. What it is, and how long the next one takes, follows from how many were taken before.</summary>
    public static class Hourly
    {
        static HourlyGiftRecord? record;

        static HourlyGiftRecord Record => record ??= Read(HourlyGiftRecord.Key);

        public static DateTime CollectTime => Record.CollectTime ?? DateTime.MinValue;
        public static int Streak => Math.Max(0, Record.Streak);

        static Reward Reward => GiftRules.Hourly(TuningDB.Table, CloudStats.HourlyRewardsOrder!, Streak);
        public static int RewardAmount => Reward.Amount;
        public static object? RewardType => Reward.Kind;

        public static int RemainingTime => (int)(CollectTime - CloudStats.MivvoNow).TotalSeconds + 1;
        public static bool IsReady => Streak == 0 || RemainingTime < 1;

        /// <summary>Hidden at account level 1.</summary>
        public static bool IsAvailable => Statistics.XpLevel > 1 && CloudStats.HourlyRewardsOrder is { Length: > 0 };

        [OnRecord(UserDataType.HourlyGiftData), Reset]
        public static void Clear() => record = null;

        /// <summary>Reports and pays the gift, and begins the wait for the next one.</summary>
        public static void CollectLocally()
        {
            PlayFabManager.CollectHourly();
            MivvoHelper.ClaimAnyReward(Reward);
            Record.Collect(TuningDB.Table, CloudStats.MivvoNow);
        }
    }
}
