using static Rules.Enums;

namespace Rules;

/// <param name="Id">The shop, or the currency of a pack in lower case.</param>
/// <param name="Index">A pack, or a fighter.</param>
/// <param name="MarketAttempts">Places of the daily market, as a JSON text.</param>
[Call(PlayFabCalls.MARKET_BUY)]
public sealed record MarketBuyCall(string? Id = null, int Index = 0, string? MarketAttempts = null) : ICall;
