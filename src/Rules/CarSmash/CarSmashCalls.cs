using static Rules.Enums;

namespace Rules;

/// <param name="Attempts">The hits.</param>
/// <param name="AttemptList">The gifts that were taken after them.</param>
[Call(PlayFabCalls.EVENTS_CAR_SMASH_ACTION, Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record CarSmashAttemptCall(int Attempts, int[]? AttemptList = null) : ICall;

/// <param name="Index">The perk of the car that was picked.</param>
/// <param name="Attempts">No hits: the hits before it were sent with a call of their own.</param>
[Call(PlayFabCalls.EVENTS_CAR_SMASH_ACTION, "renew", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record CarSmashPickCarCall(int Index, [property: AlwaysSent] int Attempts = 0) : ICall
{
    /// <summary>In the answer: the rolls of the car after this one.</summary>
    public const string NextRolls = "CarSmashNextRollData";
}

[Call(PlayFabCalls.EVENTS_CAR_SMASH_ACTION, "collectMilestone", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record CarSmashMilestonesCall(int Attempts) : ICall;

[Call(PlayFabCalls.EVENTS_CAR_SMASH_ACTION, "sendHammers", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record CarSmashSendHammersCall(string[] NameList) : ICall;

[Call(PlayFabCalls.EVENTS_CAR_SMASH_ACTION, "receiveHammers", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record CarSmashReceiveHammersCall(string[] NameList) : ICall;

[Call(PlayFabCalls.EVENTS_CAR_SMASH_ACTION, "collectFriendsMilestone", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record CarSmashFriendsMilestoneCall : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "CollectCarSmashDaily", Needs = Unlock.Events)]
public sealed record CarSmashDailyCall : ICall;
