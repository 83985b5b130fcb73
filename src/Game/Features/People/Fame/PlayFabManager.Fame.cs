namespace Game;

public static partial class PlayFabManager
{
    public static void HallOfFameAchievementsAction(List<HofAchievements> attempts) => Send(new FameAchievementsCall(attempts));

    public static void CollectHallOfFameWelcome() => Send(new FameWelcomeCall());

    public static void FetchAllTimeRecords() => Send(new AllTimeRecordsCall());
}
