namespace Game;

public static partial class PlayFabManager
{
    public static void LevelUpXP() => PlayFabController.CallFunction(PlayFabCalls.XP_LEVEL_UP);

    public static void UpgradeVipAndCollectOneTimePrizes() =>
        PlayFabController.CallFunction(PlayFabCalls.VIP_ACTION, new() { [NAME] = "upgrade" });

    /// <summary>The streak and the moment belong to the gift that is taken: call it before the gift is applied here.</summary>
    public static void CollectHourly() =>
        PlayFabController.CallFunction(
            PlayFabCalls.HOURLY_COLLECT,
            new() { ["clientStreak"] = UserData.Hourly.Streak, ["clientNow"] = CloudStats.MivvoNow }
        );

    public static void CollectWelcomeBack() =>
        PlayFabController.CallFunction(PlayFabCalls.COLLECT_ACTION, new() { [NAME] = "welcomeBack" });
}
