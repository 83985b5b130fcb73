using static Rules.Enums;

namespace Rules;

[Call(PlayFabCalls.SUMMON_SHARDS, "SaveHeroCardReveal", Kind = CallKind.Saved)]
public sealed record HeroCardRevealedCall : ICall;

/// <param name="AttemptList">The sizes of the summons, in the order in which they were made.</param>
[Call(PlayFabCalls.SUMMON_SCROLLS, Kind = CallKind.Saved)]
public sealed record SummonScrollsCall(int[] AttemptList) : ICall;

/// <param name="Slot">The factions that the player has newly chosen. The client then waits for a new queue.</param>
[Call(PlayFabCalls.SUMMON_ORBS, Kind = CallKind.Saved)]
public sealed record SummonOrbsCall(int[] AttemptList, int? Slot = null) : ICall;

/// <param name="Type">The shard currency.</param>
/// <param name="Index">The place in the offer, for a hero card.</param>
[Call(PlayFabCalls.SUMMON_SHARDS, Kind = CallKind.Saved)]
public sealed record SummonShardsCall(string Type, int Attempts = 0, int Index = -1) : ICall;

/// <param name="Index">The bar: scrolls, orbs, shards.</param>
[Call(PlayFabCalls.SUMMON_BONUS_HERO)]
public sealed record SummonBonusCall(int Index) : ICall;
