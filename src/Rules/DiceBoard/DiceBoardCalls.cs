using static Rules.Enums;

namespace Rules;

/// <param name="AttemptList">The dice, in the order in which they were rolled.</param>
[Call(PlayFabCalls.EVENTS_MONOPOLY_ACTION, "rollTheDice", Needs = Unlock.Events, Kind = CallKind.Saved)]
public sealed record RollTheDiceCall(MonopolyBoardConsts.DiceType[] AttemptList) : ICall;

[Call(PlayFabCalls.EVENTS_MONOPOLY_ACTION, "collectSetMilestones", Needs = Unlock.Events, Kind = CallKind.Saved)]
public sealed record MonopolySetsCall : ICall;

/// <param name="Attempts">Milestones.</param>
[Call(PlayFabCalls.EVENTS_MONOPOLY_ACTION, "collectStarMilestone", Needs = Unlock.Events, Kind = CallKind.Saved)]
public sealed record MonopolyMilestonesCall(int Attempts) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "CollectMonopolyDaily", Needs = Unlock.Events)]
public sealed record MonopolyDailyCall : ICall;
