namespace Game;

public static partial class UserData
{
    /// <summary>A gift every now and then. What it is, and how long the next one takes, follows from how many were taken before.</summary>
    public static class Hourly
    {
        /// <summary>From this moment on the next gift is ready.</summary>
        public static DateTime CollectTime { get; private set; } = DateTime.MinValue;

        /// <summary>Gifts taken so far.</summary>
        public static int Streak { get; private set; }

        static Reward Reward => GiftRules.Hourly(TuningDB.Table, CloudStats.HourlyRewardsOrder!, Streak);
        public static int RewardAmount => Reward.Amount;
        public static object? RewardType => Reward.Kind;

        public static int RemainingTime => (int)(CollectTime - CloudStats.MivvoNow).TotalSeconds + 1;
        public static bool IsReady => Streak == 0 || RemainingTime < 1;

        /// <summary>Whoever has just arrived has other things to do first.</summary>
        public static bool IsAvailable => Statistics.XpLevel > 1 && CloudStats.HourlyRewardsOrder is { Length: > 0 };

        [OnRecord(UserDataType.HourlyGiftData)]
        public static void LoadHourlyData()
        {
            Clear();
            var record = GetDictionaryValuesRaw(UserDataType.HourlyGiftData);
            if (record["Streak"] is { } streak)
                Streak = Math.Max(0, Core.TryParseInt(streak, debug: true));
            if (record["CollectTime"] is { } time)
                CollectTime = Core.TryParseDateTimeUTC(time, debug: true);
        }

        [Reset]
        public static void Clear() => (CollectTime, Streak) = (DateTime.MinValue, 0);

        /// <summary>Pays the gift, and begins the wait for the next one.</summary>
        public static void CollectLocally()
        {
            MivvoHelper.ClaimAnyReward(Reward);
            CollectTime = CloudStats.MivvoNow + GiftRules.HourlyWait(TuningDB.Table, Streak);
            Streak++;
        }
    }
}
