/*
 * Describes the slot machine's requests as plain data: they share one PlayFab call and the events
 * unlock, so the action text alone tells them apart.
 */
using static Rules.Enums;

namespace Rules;

/// <param name="Attempts">Spins.</param>
[Call(PlayFabCalls.EVENTS_COLLECT, "slotsAction", Needs = Unlock.Events)]
public sealed record SlotsSpinsCall(int Attempts) : ICall;

/// <param name="Attempts">Rewards of the points track.</param>
[Call(PlayFabCalls.EVENTS_COLLECT, "CollectSlotsMilestones", Needs = Unlock.Events)]
public sealed record SlotsMilestonesCall(int Attempts) : ICall;

/// <summary>Claims all completed faction sets.</summary>
[Call(PlayFabCalls.EVENTS_COLLECT, "CollectSlotsPointMilestones", Needs = Unlock.Events)]
public sealed record SlotsSetsCall : ICall;

/// <summary>
/// Carries no day; SlotsData counts the reward as ready only while DailyRewardIndex is below the
/// given day.
/// </summary>
[Call(PlayFabCalls.EVENTS_COLLECT, "CollectSlotsDaily", Needs = Unlock.Events)]
public sealed record SlotsDailyCall : ICall;
