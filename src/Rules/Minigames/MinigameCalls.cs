using static Rules.Enums;

namespace Rules;

/// <param name="AttemptList">Chips of each pull.</param>
[Call(PlayFabCalls.CASINO_LOOT, Kind = CallKind.Saved, Needs = Unlock.Casino)]
public sealed record CasinoPullsCall(int[] AttemptList) : ICall;

/// <param name="AttemptList">In the player's order: a slot is collected, -1 deals the weak ones anew. None when the board is revealed.</param>
[Call(PlayFabCalls.TAVERN_ACTION, Kind = CallKind.Saved, Needs = Unlock.Tavern)]
public sealed record TavernCall(int[] AttemptList) : ICall
{
    public const int Reroll = -1;
}
