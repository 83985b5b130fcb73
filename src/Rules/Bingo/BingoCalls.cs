/*
 * Declares the requests of the bingo event as records that carry only their arguments, while the
 * Call attribute supplies the PlayFab function, the action name and the unlock.
 */
using static Rules.Enums;

namespace Rules;

/// <param name="Attempts">Balls.</param>
[Call(PlayFabCalls.EVENTS_COLLECT, "bingoAction", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record BingoDrawCall(int Attempts) : ICall;

[Call(PlayFabCalls.EVENTS_COLLECT, "CollectBingoCards", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record BingoCardsCall : ICall;

/// <param name="Attempts">Milestones.</param>
[Call(PlayFabCalls.EVENTS_COLLECT, "CollectBingoMilestones", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record BingoMilestonesCall(int Attempts) : ICall;

[Call(PlayFabCalls.EVENTS_COLLECT, "CollectBingoStars", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record BingoStarsCall : ICall;

/// <summary>
/// Sets no Kind, so the attribute's default applies, unlike the Saved calls above.
/// </summary>
[Call(PlayFabCalls.EVENTS_COLLECT, "CollectBingoDaily", Needs = Unlock.Events)]
public sealed record BingoDailyCall : ICall;
