using static Rules.Enums;

namespace Rules;

/// <param name="AttemptList">In the player's order: a tile that was fired at, or <see cref="BOAT_ADD_ON"/> plus a ship that was collected.</param>
[Call(PlayFabCalls.EVENTS_BATTLESHIP_ACTION, "handleAttempts", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record BattleshipAttemptsCall(int[] AttemptList) : ICall
{
    public const int BOAT_ADD_ON = 1000;

    /// <summary>The tiles of each ship. Comes with the login, and with the answer that begins a new board.</summary>
    public const string Layout = "AntiCheat";
}

[Call(PlayFabCalls.EVENTS_BATTLESHIP_ACTION, "collectMilestone", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record BattleshipMilestonesCall(int Attempts) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "CollectBattleshipDaily", Needs = Unlock.Events)]
public sealed record BattleshipDailyCall : ICall;
