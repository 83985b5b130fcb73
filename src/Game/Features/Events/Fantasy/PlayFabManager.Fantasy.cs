/*
 * Reports Fantasy actions to the backend, one call object per action, handed to Send. The local
 * record is changed by the caller, so these methods return nothing to wait for.
 */
namespace Game;

// The Storybook. What these calls report is paid already.
public static partial class PlayFabManager
{
    public static void FantasyCollectDailyTickets() => Send(new FantasyTicketsCall());

    public static void FantasyCollectTierRewards() => Send(new FantasyTierCall());

    /// <param name="boxes">Opened after the milestones were claimed.</param>
    public static void SendFantasyMilestoneCollection(int boxes) => Send(new FantasyMilestonesCall(boxes));

    public static void CollectFantasyPerks() => Send(new FantasyPerksCall());

    /// <summary>
    /// Sends the whole list of choices, copied into the call, rather than the one that changed.
    /// </summary>
    public static void UpdateFantasyPerkSelections() => Send(new FantasyPerkChoicesCall([.. UserData.MyFantasyData.Record.PerkSelections]));

    /// <summary>
    /// The flag picks between the two closing claims, that of the whole event and that of a single
    /// week.
    /// </summary>
    public static void CollectFantasyFinale(bool isFinale) => Send(isFinale ? new FantasyFinaleCall() : new FantasyWeekCall());

    /// <param name="attempts">Batches, or <see cref="FantasyRules.TicketPack"/>.</param>
    public static void FantasyPurchaseTickets(int attempts) => Send(new MarketBuyCall(FantasyShops.Tickets, Attempts: attempts));

    public static void BuyFantasyHero(int index) => Send(new MarketBuyCall(FantasyShops.Heroes, index));

    /// <summary>
    /// Copies the list into the call, so the caller may clear or refill its own.
    /// </summary>
    public static void SendFantasyMarketAttempts(List<int> attemptList) =>
        Send(new MarketBuyCall(FantasyShops.Offers, AttemptList: [.. attemptList]));
}
