using static Rules.Enums;

namespace Rules;

[Call(PlayFabCalls.EVENTS_COLLECT, "FantasyCollectTickets", Needs = Unlock.Fantasy)]
public sealed record FantasyTicketsCall : ICall;

/// <summary>Claims the reward of one tier.</summary>
[Call(PlayFabCalls.EVENTS_COLLECT, "FantasyCollectTierRewards", Needs = Unlock.Fantasy)]
public sealed record FantasyTierCall : ICall;

/// <summary>Claims all reached milestones, then opens boxes.</summary>
/// <param name="Attempts">Boxes. The client opens no more than it has rolls for.</param>
[Call(PlayFabCalls.EVENTS_COLLECT, "CollectFantasyMilestones", Needs = Unlock.Fantasy)]
public sealed record FantasyMilestonesCall(int Attempts = 0) : ICall;

/// <summary>Claims all reached steps of the perk ladder.</summary>
[Call(PlayFabCalls.EVENTS_COLLECT, "CollectFantasyPerks", Needs = Unlock.Fantasy)]
public sealed record FantasyPerksCall : ICall;

/// <param name="AttemptList">The chosen option of each perk; -1 for none.</param>
[Call(PlayFabCalls.EVENTS_COLLECT, "UpdateFantasyPerkSelections", Needs = Unlock.Fantasy)]
public sealed record FantasyPerkChoicesCall(int[] AttemptList) : ICall;

[Call(PlayFabCalls.EVENTS_COLLECT, "CollectFantasyWeek", Needs = Unlock.Fantasy)]
public sealed record FantasyWeekCall : ICall;

[Call(PlayFabCalls.EVENTS_COLLECT, "CollectFantasyFinale", Needs = Unlock.Fantasy)]
public sealed record FantasyFinaleCall : ICall;

/// <summary>The ids of the Storybook's shops in a <see cref="MarketBuyCall"/>.</summary>
public static class FantasyShops
{
    public const string Offers = "fantasy",
        Heroes = "fantasyHero",
        Tickets = "buyFantasyTickets";
}
