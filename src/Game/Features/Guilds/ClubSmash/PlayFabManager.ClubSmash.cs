namespace Game;

// Paid and granted already: these calls report it.
public static partial class PlayFabManager
{
    public static void ClubSmashCollectTickets() => Send(new SmashTicketsCall());

    public static void SubmitClubSmashBuyTickets() => Send(new SmashBuyTicketsCall());

    public static void SaveClubSmashSpins(int spins) => Send(new SmashSpinsCall(spins));

    public static void PurchaseClubSmashRefreshies() => Send(new SmashBuySpinsCall());

    public static void ClubSmashCollectDailyQuests() => Send(new SmashQuestsCall());

    public static void CollectSmashPerkTickets(int attempts) => Send(new SmashPerksCall(attempts));

    public static void ClubSmashCollectMilestone(int attempts, bool isLocal) =>
        Send(isLocal ? new SmashOwnMilestonesCall(attempts) : new SmashGuildMilestonesCall(attempts));

    public static void ClubSmashDailyResutCollect(int dayIndex) => Send(new SmashDayResultCall(dayIndex));

    public static void ClubSmashCollectPassRewards(int attempts) => Send(new SmashPassCall(attempts));

    /// <param name="attemptsRaw">How many gifts of each sender.</param>
    public static void CollectSmashBundleMail(Dictionary<string, int> attemptsRaw) => Send(new SmashGiftsCall(new(attemptsRaw)));

    public static void GuildSmashSeasonCollect() => Send(new SmashSeasonCall());
}
