using Game.Progression;

namespace Game;

public static partial class PlayFabManager
{
    public static void FetchLeaderboard(StatisticsType lbType) => Send(new LeaderboardCall(Leaderboards.NameOf(lbType)));

    public static void GetUserProfileData(string playfabId) =>
        Send(new ProfileCall(playfabId, XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.HallOfFame) ? null : "fetchHoF"));
}
