using static Rules.Enums;

namespace Rules;

/// <param name="Id">The shop, or the currency of a pack in lower case.</param>
/// <param name="Index">A pack, or a fighter.</param>
/// <param name="MarketAttempts">Places of the daily market, as a JSON text.</param>
/// <param name="MarketAttemptsAmounts">How many of each, as a JSON text: always one, since a place is sold once a day.</param>
/// <param name="AttemptList">Places of an event's market, one for each purchase.</param>
/// <param name="Attempts">Batches of an event's tickets, or packages of guild keys.</param>
/// <param name="Amount">How many keys are traded; negative when guild keys are paid.</param>
/// <param name="Id2">The player's guild, with its keys.</param>
[Call(PlayFabCalls.MARKET_BUY)]
public sealed record MarketBuyCall(
    string? Id = null,
    int? Index = null,
    string? MarketAttempts = null,
    string? MarketAttemptsAmounts = null,
    int[]? AttemptList = null,
    int? Attempts = null,
    int? Amount = null,
    string? Id2 = null
) : ICall;

/// <summary>The store takes the payment: the backend notes the order as paid, if the product is on offer for this player.</summary>
/// <param name="Id">The product's id.</param>
/// <param name="Index">The player's choice, such as a fighter's slot.</param>
/// <param name="AttemptList">Several choices, such as picked rewards.</param>
/// <param name="Value">Which of a series, such as a card.</param>
[Call(PlayFabCalls.ATTEMPT_PURCHASE, "order")]
public sealed record OrderCall(string Id, int? Index = null, int[]? AttemptList = null, int? Value = null) : ICall
{
    /// <summary>The answer's key: true or false.</summary>
    public const string Paid = "orderPaid";
}

/// <summary>Asks for the goods of the paid order. The player's choices travel again; what counts are those of the order.</summary>
/// <inheritdoc cref="OrderCall"/>
[Call(PlayFabCalls.ATTEMPT_PURCHASE)]
public sealed record ClaimPurchaseCall(string Id, int? Index = null, int[]? AttemptList = null, int? Value = null) : ICall
{
    /// <summary>The answer's keys: true or false, what each balance has gained, and the counter PurchaseTier.</summary>
    public const string Result = "playfab_iap_result",
        Gains = "purchaseGains",
        Tier = "purchaseTier";

    /// <summary>In the answer of a login: the id of a paid product that this login has delivered.</summary>
    public const string Delivered = "purchaseDelivered";
}

/// <param name="Index">The player's day streak, which the backend knows itself.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "gamePass")]
public sealed record GamePassCall([property: AlwaysSent] int Index = 0) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "firstPurchase")]
public sealed record FirstPurchaseCall : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "firstPurchasePremium")]
public sealed record FirstPurchasePremiumCall : ICall;

/// <param name="AttemptList">Chapters.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "diamondFund")]
public sealed record DiamondFundCall(int[] AttemptList) : ICall;

/// <param name="AttemptList">Tasks.</param>
[Call(PlayFabCalls.QUESTS_ACTION, "dailySaleCollection")]
public sealed record DailySaleCall(int[] AttemptList) : ICall;

/// <param name="Attempts">Packs.</param>
[Call(PlayFabCalls.EVENTS_BATTLESHIP_ACTION, "buyRockets", Kind = CallKind.Saved, Needs = Unlock.Events)]
public sealed record BuyRocketsCall(int Attempts) : ICall;

/// <param name="Attempts">Packs.</param>
[Call(PlayFabCalls.EVENTS_MONOPOLY_ACTION, "buyDiceDust", Needs = Unlock.Events, Kind = CallKind.Saved)]
public sealed record BuyDiceDustCall(int Attempts) : ICall;
