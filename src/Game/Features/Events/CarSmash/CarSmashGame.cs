using System.Text.Json;
using System.Text.Json.Nodes;
using Game.LiveEvents;
using Game.Profiles;
using static Rules.CarSmashRules;

namespace Game.CarSmash;

/// <summary>Plays a car from its rolls and pays at once; the backend is told of many hits in one call.</summary>
public sealed class CarSmashGame : BoardGame
{
    /// <summary>Stands for a hit in the batch, whose other entries are indexes of gifts.</summary>
    const int AHit = -1;

    public static readonly CarSmashGame Instance = new();

    static readonly Batch<int> serverAttempts = new(SendAttempts) { Delay = 1, SavesAhead = true };
    static readonly Batch<string> sendQueue = new(PlayFabManager.CarSmashSendHammers) { SavesAhead = true };
    static readonly Batch<string> receiveQueue = new(PlayFabManager.CarSmashReceiveHammers) { SavesAhead = true };

    /// <summary>Answers replace it, so do not keep it.</summary>
    public CarSmashData SmashData => EventData.Extra<CarSmashData>();

    public override EventType Type => EventType.CarSmash;
    public override StatisticsType Leaderboard => StatisticsType.EventCarSmash;
    public override Currency Currency => Currency.EventHammers;
    public override MilestoneTrack Track => CarSmashRules.Track(TuningDB.Table);
    public override int Points => SmashData.Index;
    public override bool IsNotifiable => base.IsNotifiable || IsBonusNotiOn;
    protected override IDailyGift Gift => SmashData;

    /// <summary>Something can be claimed on the friends page.</summary>
    public bool IsBonusNotiOn => WaitingHammers > 0 || SmashData.IsFriendsMilestoneReady(TuningDB.Table);

    public int WaitingHammers => Senders.Count(friend => SmashData.CanReceiveHammer(TuningDB.Table, friend.PlayFabId!));

    /// <summary>The friends that a hammer was or can be sent to.</summary>
    public List<FriendProfile> Receivers =>
        Listed(static friend => friend.HasLoggedIn48hs, SmashData.HammersSentByMe, SendHammersMax(TuningDB.Table));

    /// <summary>The friends whose hammer was or can be collected.</summary>
    public List<FriendProfile> Senders =>
        Listed(static friend => friend.HasLoggedIn4hsBeforeToday, SmashData.HammersCollected, ReceiveHammersMax(TuningDB.Table));

    /// <summary>As many as the limit leaves room for, last seen first; then those that are done.</summary>
    static List<FriendProfile> Listed(Func<FriendProfile, bool> isActive, List<string> done, int limit)
    {
        var friends = UserData
            .Friends.MyFriendsData.Friends.OrderByDescending(static friend => friend.LastLogin)
            .ToLookup(friend => done.Contains(friend.PlayFabId!));
        return [.. friends[false].Where(isActive).Take(limit - done.Count), .. friends[true]];
    }

    protected override void SendDaily() => PlayFabManager.CollectCarSmashDaily();

    protected override void SendMilestones(int count) => PlayFabManager.CarSmashCollectMilestone(count);

    /// <summary>Null: the hit cannot be made, and costs nothing.</summary>
    public (int Damage, bool IsCritical)? Hit()
    {
        if (SmashData.IsWrecked || Inventory.EventHammers < 1 || MivvoHelper.CheckForDailyReset())
            return null;
        serverAttempts.Add(AHit);
        Inventory.ChargeCurrency(Currency, 1);
        return SmashData.Hit();
    }

    /// <summary>Collects all that are ready, and says whether there was one.</summary>
    public bool CollectGifts()
    {
        if (SmashData.ReadyGifts() is not [_, ..] ready || MivvoHelper.CheckForDailyReset())
            return false;
        foreach (var gift in ready)
        {
            serverAttempts.Add(gift);
            MivvoHelper.ClaimAnyReward(SmashData.CollectGift(TuningDB.Table, gift));
        }
        serverAttempts.Flush(); // a gift may hold the hammers of the next hits, and a call pays its gifts last
        return true;
    }

    static void SendAttempts(List<int> attempts)
    {
        List<int> gifts = [.. attempts.Where(static attempt => attempt != AHit)];
        PlayFabManager.CarSmashAttempt(attempts.Count - gifts.Count, gifts);
    }

    public bool PickCar(CarSmashData.PerkTypes perk)
    {
        if (SmashData is not { IsAllCollected: true, NextRollData: not null } || MivvoHelper.CheckForDailyReset())
            return false;
        Statistics.AddToStatisticsLocally(Leaderboard, SmashData.PickCar(perk));
        MivvoHelper.ClaimRewards(InstantRewards(perk));
        PlayFabManager.CarSmashPickCar((int)perk);
        return true;
    }

    [OnAnswerKey(CarSmashPickCarCall.NextRolls)]
    static void LoadNextRollData(JsonNode? value, ServerAnswer answer) =>
        Instance.SmashData.NextRollData ??= value?.Deserialize<CarSmashRolls>();

    public bool SendHammer(string friend)
    {
        if (!SmashData.CanSendHammer(TuningDB.Table, friend) || MivvoHelper.CheckForDailyReset())
            return false;
        sendQueue.Add(friend);
        SmashData.HammersSentByMe.Add(friend);
        return true;
    }

    public bool ReceiveHammer(string friend)
    {
        if (!SmashData.CanReceiveHammer(TuningDB.Table, friend) || MivvoHelper.CheckForDailyReset())
            return false;
        receiveQueue.Add(friend);
        SmashData.HammersCollected.Add(friend);
        MivvoHelper.ClaimAnyReward(ReceivingHammers(TuningDB.Table));
        return true;
    }

    public bool ClaimFriendsMilestone()
    {
        if (!SmashData.IsFriendsMilestoneReady(TuningDB.Table) || MivvoHelper.CheckForDailyReset())
            return false;
        SmashData.MilestoneCollected = true;
        MivvoHelper.ClaimAnyReward(SendAllPrize(TuningDB.Table));
        PlayFabManager.CarSmashCollectFriendsMilestone();
        return true;
    }
}

[EventCard(EventType.CarSmash)]
sealed class CarSmashEntry() : BoardGameEntry(CarSmashGame.Instance, "event_car_smash", "car_smash_card")
{
    public override PopupHelper? Open() => Screens.Open<UI_EventsPopup_CarSmash>();
}
