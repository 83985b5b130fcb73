using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <param name="Data">The <see cref="StallTaps"/> by stall, as text.</param>
[Call(PlayFabCalls.STALL_ACTION)]
public sealed record StallTapsCall([property: JsonPropertyName("Data")] string Data) : ICall;

/// <param name="Index">The stall.</param>
[Call(PlayFabCalls.STALL_ACTION, "stallSilverTrue")]
public sealed record StallSilverCall(int Index) : ICall;

/// <param name="Index">The stall.</param>
[Call(PlayFabCalls.STALL_ACTION, "stallSilverFalse")]
public sealed record StallGoldCall(int Index) : ICall;

/// <param name="Index">The stall.</param>
[Call(PlayFabCalls.STALL_UPGRADE)]
public sealed record UpgradeStallCall([property: JsonPropertyName("Index")] int Index) : ICall;

/// <param name="Index">The stall.</param>
[Call(PlayFabCalls.STALL_UPGRADE, "LevelUp")]
public sealed record LevelUpStallCall([property: JsonPropertyName("Index")] int Index) : ICall;

/// <param name="Slot">The item's place in the shop.</param>
/// <param name="Index">The zone whose shop it is.</param>
[Call(PlayFabCalls.ZONESHOP_BUY)]
public sealed record ZoneShopBuyCall(int Slot, int Index) : ICall;
