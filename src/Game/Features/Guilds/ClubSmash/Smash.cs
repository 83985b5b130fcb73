using System.Text.Json;
using Game.Guild;

namespace Game.ClubSmash;

/// <summary>The player's Club Smash: what the guild's last answer said of it, and all that they can claim and buy. Days count from 0.</summary>
public static class Smash
{
    /// <summary>The running event, or in the week after it its final state. Null while the player's guild takes no part.</summary>
    public static ClubSmashData? Data { get; private set; }
    public static SmashLeaderboards Boards { get; private set; } = new();
    public static SmashPayload Payload { get; private set; } = NoPayload;

    static SmashPayload NoPayload => new([], [], [], []);

    public static SmashRules Rules => new(TuningDB.Table);
    public static string Me => UserProfile.PlayFabID ?? "";

    /// <summary>A copy, as of the day of the login.</summary>
    public static ClubSmashLocal MyClubSmashLocal => UserData.Read(ClubSmashLocal.Key).On(Today, Rules);

    static void Change(Action<ClubSmashLocal> change) => UserData.Change(ClubSmashLocal.Key, local => change(local.On(Today, Rules)));

    internal static void Read(GuildData? guild)
    {
        Data = Part<ClubSmashData>(ClubSmashData.Key) is { NeighboursGuilds.Count: > 0, SeasonResults: not null } data ? data : null;
        Boards = Part<SmashLeaderboards>(SmashLeaderboards.Key) ?? new();
        Payload = Part<SmashPayload>(SmashPayload.Key) ?? NoPayload;

        T? Part<T>(string key)
            where T : class
        {
            try
            {
                return guild?[key] is { } text ? JsonSerializer.Deserialize<T>(text) : null;
            }
            catch (JsonException error)
            {
                Core.LogError("{0} cannot be read: {1}", key, error.Message);
                return null;
            }
        }
    }

    [Reset]
    static void Clear() => (Data, Boards, Payload) = (null, new(), NoPayload);

    // ---------- the calendar ----------

    static int Today => UserData.LastLoginDay;

    public static bool IsRunning => Data is { SeasonResults.FinalPosition: null } && Data.WeekId == UserData.LoginWeek;
    public static int BossDays => UserData.EventsDuration - 1;

    /// <summary>After the event it stays at the last one.</summary>
    public static int BossDay =>
        IsRunning ? Today - GameCalendar.Day(GuildRules.EventStart(Data!.WeekId, UserData.EventsDuration)) : BossDays;

    /// <summary>It has no boss, and wins count double.</summary>
    public static bool IsLastEventDay => BossDay == BossDays;

    /// <summary>Today, or the last day that had a boss.</summary>
    public static int LatestBossDay => Math.Min(BossDay, BossDays - 1);

    /// <summary>False when midnight has passed: the player is then asked to load the new day.</summary>
    static bool IsCurrent => !MivvoHelper.CheckForDailyReset() && IsRunning;

    // ---------- standing ----------

    public static int MySmashPoints => Math.Max(0, Boards.SmashPoints.GetValueOrDefault(Me));
    public static int ClubSmashPointsTOTAL => Math.Max(0, Boards.TotalPoints);

    public static int GetShieldStatus(ClubSmashLocation location) => Payload.SmashShields.ElementAtOrDefault((int)location);

    public static float BossAttackBoost => Rules.BossAttackBoost((int)(UserData.MyGuildData?.Number(SmashKeys.BossAttacks) ?? 0));

    /// <summary>The guild's place among all guilds by the damage of a day; for today the present one.</summary>
    public static int? GetClubDayResult(int day) =>
        Data?.SeasonResults.GuildDailyPositions is { } places && day < places.Count
            ? places[day]
            : (int?)UserData.MyGuildData?.Number(SmashKeys.GetSmashBossKey(day));

    public static SmashRival RivalOf(ClubSmashRollData raid) => Data!.NeighboursGuilds[raid.ClubRoll % Data.NeighboursGuilds.Count];

    public static bool IsAnySmashNotiOn =>
        IsSeasonFinaleReady
        || IsRunning
            && (
                IsDailySmashTicketReady
                || ReadyDay is not null
                || ReadyQuests.Count + ReadyPerks.Count > 0
                || IsShopReady
                || HasMilestone(true)
                || HasMilestone(false)
            );

    static bool Pay(IReadOnlyCollection<Reward> rewards, Action<ClubSmashLocal> change, Action report)
    {
        if (rewards.Count == 0 || !IsCurrent)
            return false;
        MivvoHelper.ClaimRewards(rewards);
        Change(change);
        report();
        return true;
    }

    // ---------- tickets and rerolls ----------

    public static bool IsDailySmashTicketReady => MyClubSmashLocal.CollectionDailyTickets < Today;
    public static bool IsWelcomeReady => BossDay == 0 && IsDailySmashTicketReady;
    public static Reward DailyTickets => new(Currency.SmashTickets, Rules.DailyTickets(BossDay));

    public static bool CollectTickets() =>
        IsDailySmashTicketReady
        && Pay([DailyTickets], static local => local.CollectionDailyTickets = Today, PlayFabManager.ClubSmashCollectTickets);

    public static bool BuyTickets()
    {
        var (bought, price) = (MyClubSmashLocal.PurchasedSmashTickets, Rules.SmashTicketsPrice(MyClubSmashLocal.PurchasedSmashTickets));
        if (bought >= Rules.MaxTicketPurchases || Inventory.Gems < price || !IsCurrent)
            return false;
        Inventory.ChargeCurrency(Currency.Gems, price);
        return Pay(
            [new(Currency.SmashTickets, Rules.BoughtTickets)],
            static local => local.PurchasedSmashTickets++,
            PlayFabManager.SubmitClubSmashBuyTickets
        );
    }

    /// <summary>The next raid. Its roll stays at the head of the queue until it is fought or rerolled, also over a restart.</summary>
    public static ClubSmashRollData? NextRaid =>
        MivvoRolls.Peek(MivvoRolls.ClubSmashRolls) is { } roll ? ClubSmashRollData.Decode(roll) : null;

    public static int? NextBoss => MivvoRolls.Peek(MivvoRolls.SmashBossRolls);

    public static bool Reroll()
    {
        if (MyClubSmashLocal.Refreshies < 1 || !MivvoRolls.IsReady(MivvoRolls.ClubSmashRolls, 2) || !IsCurrent)
            return false;
        MivvoRolls.GetRolls(MivvoRolls.ClubSmashRolls, 1);
        Change(static local => local.Refreshies--);
        PlayFabManager.SaveClubSmashSpins(1);
        return true;
    }

    public static bool BuyRerolls()
    {
        if (MyClubSmashLocal.Refreshies > 0 || Inventory.Gems < Rules.ReSpinsPrice || !IsCurrent)
            return false;
        Inventory.ChargeCurrency(Currency.Gems, Rules.ReSpinsPrice);
        Change(static local => local.Refreshies = Rules.ReSpinsRefillAmount);
        PlayFabManager.PurchaseClubSmashRefreshies();
        return true;
    }

    // ---------- fights ----------

    /// <summary>Raises the counters. The record has come with the battle's answer.</summary>
    internal static void OnSmashBattleFinished(ClubSmashRollData raid, bool isWin, int shields, int points)
    {
        foreach (var counter in SmashRules.CountersOfRaid(raid.MyFactionRoll, isWin, shields))
            Statistics.AddToStatisticsLocally(counter, 1);
        Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashTotalEarnPoints, points);
        NoteBestPoints(MySmashPoints);
    }

    static void NoteBestPoints(int points) =>
        Statistics.SetValueLocally(MivvoStats.Best_SmashPoints, Math.Max(points, Statistics.GetValue(MivvoStats.Best_SmashPoints)));

    internal static void OnBossFought()
    {
        Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashTotalBossTickets, 1);
        foreach (var (counter, value) in Boards.Records(Me))
            if (value > Statistics.GetValueLong64(counter))
                Statistics.SetValueLong64(counter, value);
    }

    // ---------- ladders ----------

    public static int RaidsToday => Statistics.GetValue(MivvoStats.ClubSmashDailySmashes);
    public static List<Reward> ReadyQuests =>
        SmashRules.Ready(Rules.Quests(IsLastEventDay), MyClubSmashLocal.CollectionDailyQuests, RaidsToday);
    public static List<Reward> ReadyPerks => SmashRules.Ready(Rules.Perks, MyClubSmashLocal.CollectionPerkTickets, ClubSmashPointsTOTAL);

    static List<Reward> ReadyMilestones(bool isLocal) =>
        SmashRules.Ready(Rules.Milestones(isLocal), MyClubSmashLocal.MilestonesOf(isLocal), isLocal ? MySmashPoints : ClubSmashPointsTOTAL);

    public static bool HasMilestone(bool isLocal) => ReadyMilestones(isLocal).Count > 0;

    // Each of these claims all steps that are reached.

    public static bool CollectDailyQuests() =>
        ReadyQuests is var ready
        && Pay(ready, local => local.CollectionDailyQuests += ready.Count, PlayFabManager.ClubSmashCollectDailyQuests);

    public static bool CollectPerkTickets() =>
        ReadyPerks is var ready
        && Pay(ready, local => local.CollectionPerkTickets += ready.Count, () => PlayFabManager.CollectSmashPerkTickets(ready.Count));

    public static bool CollectMilestones(bool isLocal) =>
        ReadyMilestones(isLocal) is var ready
        && Pay(
            ready,
            local => local.CollectMilestones(isLocal, ready.Count),
            () => PlayFabManager.ClubSmashCollectMilestone(ready.Count, isLocal)
        );

    // ---------- results ----------

    /// <summary>How a day against the boss ended for the player.</summary>
    public sealed record DayResult(int Day, int GuildPlace, int MyPlace)
    {
        public int Points => Rules.DayPoints(MyPlace, GuildPlace, Day);
        public List<Reward> Rewards => Rules.GetSmashDailyRewards(Rules.GetClubBracketTier(GuildPlace));
    }

    /// <summary>The days that are over and on which the player attacked.</summary>
    public static IEnumerable<DayResult> DayResults =>
        (Data?.SeasonResults.GuildDailyPositions ?? [])
            .Select(static (place, day) => new DayResult(day, place, Boards.GetSmashBossDmgPosition(day, Me)))
            .Where(static result => result.MyPlace >= 0);

    public static DayResult? ReadyDay =>
        MyClubSmashLocal.DailyResultCollections is var claimed && IsRunning
            ? DayResults.FirstOrDefault(result => !claimed.Contains(result.Day))
            : null;

    public static bool CollectDay(DayResult result)
    {
        if (
            ReadyDay != result
            || !Pay(
                result.Rewards,
                local => local.DailyResultCollections.Add(result.Day),
                () => PlayFabManager.ClubSmashDailyResutCollect(result.Day)
            )
        )
            return false;
        Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashTotalEarnPoints, result.Points);
        NoteBestPoints(Boards.SmashPoints[Me] += result.Points);
        return true;
    }

    public static bool IsSeasonFinaleReady =>
        Data is { SeasonResults.FinalPosition: not null }
        && MySmashPoints > 0
        && Statistics.GetValue(MivvoStats.ClubSmashFinaleCollection) < Data.WeekId;

    public static void CollectSeason(IEnumerable<Reward> rewards)
    {
        if (!IsSeasonFinaleReady || MivvoHelper.CheckForDailyReset())
            return;
        MivvoHelper.ClaimRewards(rewards);
        Statistics.SetValueLocally(MivvoStats.ClubSmashFinaleCollection, Data!.WeekId);
        PlayFabManager.GuildSmashSeasonCollect();
    }

    // ---------- the shop ----------

    public static bool IsPassPurchased => UserData.Purchases.HasPurchase(PurchaseType.ClubSmashPass, UserData.LoginWeek);
    public static int PassCollectionsReady => IsPassPurchased ? BossDay + 1 - MyClubSmashLocal.CollectionSmashPassDays : 0;
    public static bool IsShopReady => PassCollectionsReady > 0 || GiftsReady.Count > 0;

    public static bool CollectPassDays() =>
        PassCollectionsReady is > 0 and var days
        && Pay(
            Rules.PassDays(days),
            local => local.CollectionSmashPassDays += days,
            () => PlayFabManager.ClubSmashCollectPassRewards(days)
        );

    /// <summary>The bundles of guildmates whose gift is not claimed yet, by buyer.</summary>
    public static Dictionary<string, int> GiftsReady
    {
        get
        {
            var claimed = MyClubSmashLocal.BundleMailCollections;
            return Payload
                .BundlePurchases.Select(bought => (bought.Key, Left: bought.Value - claimed.GetValueOrDefault(bought.Key)))
                .Where(static gift => gift.Left > 0 && UserData.MyGuildData?.IsUser(gift.Key) == true)
                .ToDictionary();
        }
    }

    public static bool CollectGifts(string sender) =>
        GiftsReady.TryGetValue(sender, out var count)
        && Pay(
            [Rules.Gifts(count)],
            local => local.CollectBundleMail(sender, count),
            () => PlayFabManager.CollectSmashBundleMail(new() { [sender] = count })
        );
}
