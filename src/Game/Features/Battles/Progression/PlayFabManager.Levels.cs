namespace Game;

public static partial class PlayFabManager
{
    public static void LevelUpXP() => Send(new XpLevelUpCall());

    public static void UpgradeVipAndCollectOneTimePrizes() => Send(new VipUpgradeCall());

    /// <summary>The streak and the moment belong to the gift that is taken: call it before the gift is applied here.</summary>
    public static void CollectHourly() => Send(new HourlyGiftCall(UserData.Hourly.Streak, CloudStats.MivvoNow));

    public static void CollectWelcomeBack() => Send(new WelcomeBackCall());
}
