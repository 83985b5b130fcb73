using static Rules.Enums;

namespace Rules;

/// <param name="AttemptList">One entry for each claim.</param>
[Call(PlayFabCalls.ACHIEVEMENTS_ACTION, "HallOfFame", Needs = Unlock.HallOfFame)]
public sealed record FameAchievementsCall(List<HofAchievements> AttemptList) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "hallOfFameWelcome", Needs = Unlock.HallOfFame)]
public sealed record FameWelcomeCall : ICall;

/// <summary>The all-time records with their holders' profiles. A profile that is fetched with its hall of fame brings the records too.</summary>
[Call(PlayFabCalls.GUILD_FETCH_LEADERBOARD, Name, Kind = CallKind.ReadOnly, Needs = Unlock.HallOfFame, TellsGuild = true)]
public sealed record AllTimeRecordsCall : ICall
{
    public const string Name = "AllTimeRecordsLeaderboard",
        Records = "AllTimeRecordsData",
        Profiles = "AllTimeRecordsProfiles";
}
