using static Rules.Enums;

namespace Rules;

/// <param name="EventCollections">JSON text: the claimed indexes by the name of their event's type.</param>
/// <param name="Value">The fighter of the ascension card that is meant.</param>
[Call(PlayFabCalls.EVENTS_COLLECT, Needs = Unlock.Events)]
public sealed record CollectFromEventsCall(string EventCollections, int? Value = null) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "eventBountiesMilestone", Needs = Unlock.Events)]
public sealed record EventBountiesMilestoneCall : ICall;

/// <param name="Index">The hiding place's position in <see cref="HolidayRules.HiddenPlaces"/>.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "holidayGift")]
public sealed record HolidayGiftCall(int Index) : ICall;
