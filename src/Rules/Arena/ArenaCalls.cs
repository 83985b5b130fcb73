using static Rules.Enums;

namespace Rules;

/// <summary>Brings the arena up to date: attacks on the player, due tickets and the boards. The first one enters the player.</summary>
/// <param name="Type">The board. Type and size never vary, so the backend does not read them.</param>
[Call(PlayFabCalls.PVP_ARENA_CHECKUP, Needs = Unlock.Arena)]
public sealed record ArenaCheckupCall(
    [property: AlwaysSent] string Type = nameof(StatisticsType.ArenaPoints),
    [property: AlwaysSent] int Size = ArenaCheckupCall.BoardSize
) : ICall
{
    public const int BoardSize = 30;

    public const string GlobalRanking = "GlobalRanking",
        Group = "BucketLeaderboard",
        Overall = "OverallLeaderboard";

    /// <summary>An object: "Added" tickets, and the moment of the "Next" refill.</summary>
    public const string Refill = "ArenaRefill";
}

/// <summary>A check-up that also draws new opponents.</summary>
[Call(PlayFabCalls.PVP_ARENA_CHECKUP, "refresh", Needs = Unlock.Arena)]
public sealed record RefreshOpponentsCall(
    [property: AlwaysSent] string Type = nameof(StatisticsType.ArenaPoints),
    [property: AlwaysSent] int Size = ArenaCheckupCall.BoardSize
) : ICall;

[Call(PlayFabCalls.PVP_ARENA_COLLECT, Needs = Unlock.Arena)]
public sealed record CollectArenaResultsCall : ICall;

/// <param name="AttemptList">The milestones, in the order in which they were claimed.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "arenaMilestones", Needs = Unlock.Arena)]
public sealed record CollectArenaMilestonesCall(int[] AttemptList) : ICall;
