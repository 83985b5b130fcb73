namespace Game.LiveEvents;

/// <summary>
/// The model of a weekly board game, as far as they are alike: milestones and the daily gift. The state is in the event's record,
/// so one static instance serves every login.
/// </summary>
public abstract class BoardGame
{
    readonly Batch<bool> milestones;

    protected BoardGame() => milestones = new(claims => SendMilestones(claims.Count));

    public abstract EventType Type { get; }
    public abstract StatisticsType Leaderboard { get; }
    public abstract Currency Currency { get; }

    /// <summary>The currency for gems; null where only the value packs sell it.</summary>
    public virtual EventPack? Pack => null;

    public abstract MilestoneTrack Track { get; }

    /// <summary>Over all rounds of the track.</summary>
    public abstract int Points { get; }

    /// <summary>The milestones claimed over all rounds.</summary>
    public virtual int Claimed => EventData.Collections.Count;

    public GameEventData EventData => UserData.Events.GetEventData(Type)!;
    public bool IsMilestoneReady => Track.IsReady(Points, Claimed);
    public bool IsDailyRewardReady => Gift.IsDailyRewardReady(UserData.LastLoginDay);
    public bool IsFirstDayDelivery => Gift.DailyRewardIndex == 0;
    public virtual bool IsNotifiable => IsDailyRewardReady || IsMilestoneReady;

    protected abstract IDailyGift Gift { get; }

    protected abstract void SendDaily();
    protected abstract void SendMilestones(int count);

    protected virtual void MarkMilestone() => EventData.Collections.Add(Claimed % Track.Count);

    /// <summary>Claims the next milestone, and says whether it did.</summary>
    public bool ClaimMilestone()
    {
        if (!IsMilestoneReady || MivvoHelper.CheckForDailyReset())
            return false;
        milestones.Add(true);
        MivvoHelper.ClaimAnyReward(Track.RewardAt(Claimed));
        MarkMilestone();
        if (!IsMilestoneReady)
            milestones.Flush();
        return true;
    }

    /// <summary>Null when today's is taken.</summary>
    public Reward? ClaimDailyGift()
    {
        if (!IsDailyRewardReady || MivvoHelper.CheckForDailyReset())
            return null;
        var gift = Gift.TakeDailyReward(TuningDB.Table, UserData.LastLoginDay);
        SendDaily();
        MivvoHelper.ClaimAnyReward(gift);
        return gift;
    }
}

/// <summary>A board game's card in the hub: the badge, and the next milestone on its bar.</summary>
public abstract class BoardGameEntry(BoardGame game, string title, string info) : EventEntry(title, info)
{
    public override bool IsNotifiable => game.IsNotifiable;

    public override EventGoal? Goal => new(game.Points, game.Track.Needs(game.Claimed), game.Track.RewardAt(game.Claimed));
}
