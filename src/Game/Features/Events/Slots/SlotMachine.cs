namespace Game.Slots;

/// <summary>The player's actions at the slot machine. Each is paid at once; the screens only show it.</summary>
public static class SlotMachine
{
    static readonly Batch<int> spins = new(static all => PlayFabManager.SendSlotsAttempts(all.Count)) { Limit = 6 };
    static readonly Batch<int> milestones = new(static all => PlayFabManager.SendSlotsMilestoneAttempts(all.Count));

    public static bool IsOn => SlotsRules.IsOn(UserData.LoginWeek);

    public static bool IsNotifiable =>
        UserData.MySlotsData is var slots
        && (slots.IsPointMilestoneReady() || slots.IsDailyRewardReady(UserData.LastLoginDay) || slots.IsMilestoneReady(TuningDB.Table));

    /// <summary>Null, and nothing charged, while the backend has not handed out the next roll. The caller has checked the ticket.</summary>
    public static SlotsSpin? Spin()
    {
        if (!MivvoRolls.IsReady(MivvoRolls.SlotsSpins, 1))
            return null;
        var roll = MivvoRolls.GetRolls(MivvoRolls.SlotsSpins, 1)![0];
        var spin = Change(slots => slots.Spin(TuningDB.Table, roll));
        Inventory.ChargeCurrency(Currency.SlotsTickets, 1);
        Inventory.AddToCurrency(Currency.Gems, spin.Gems);
        ShowScore();
        spins.Add(1);
        return spin;
    }

    public static bool ClaimMilestone()
    {
        if (!UserData.MySlotsData.IsMilestoneReady(TuningDB.Table) || MivvoHelper.CheckForDailyReset())
            return false;
        MivvoHelper.ClaimAnyReward(Change(static slots => slots.ClaimMilestone(TuningDB.Table)));
        milestones.Add(1);
        return true;
    }

    /// <summary>The rewards of a completed board, if this was its last set; null when nothing is ready.</summary>
    public static Reward[]? ClaimSets()
    {
        if (!UserData.MySlotsData.IsPointMilestoneReady() || MivvoHelper.CheckForDailyReset())
            return null;
        var rewards = Change(static slots => slots.ClaimSets(TuningDB.Table));
        MivvoHelper.ClaimRewards(rewards);
        ShowScore();
        PlayFabManager.SendSlotsStarCollection();
        return rewards;
    }

    /// <summary>Null when today's tickets are claimed already.</summary>
    public static Reward? ClaimDaily()
    {
        if (!UserData.MySlotsData.IsDailyRewardReady(UserData.LastLoginDay))
            return null;
        var tickets = Change(static slots => slots.ClaimDaily(TuningDB.Table, UserData.LastLoginDay));
        MivvoHelper.ClaimAnyReward(tickets);
        PlayFabManager.CollectSlotsDaily();
        return tickets;
    }

    public static void CheckForServerAttempts() => spins.Flush();

    static T Change<T>(Func<SlotsData, T> change)
    {
        T result = default!;
        UserData.Change(SlotsData.Key, slots => result = change(slots));
        return result;
    }

    static void ShowScore()
    {
        var points = UserData.MySlotsData.Points;
        Statistics.SetValueLocally(StatisticsType.EventSlots, StatisticsRules.FormatWeekly(UserData.LoginWeek, points));
        Statistics.SetValueLocally(MivvoStats.Best_SlotsPoints, Math.Max(points, Statistics.GetValue(MivvoStats.Best_SlotsPoints)));
    }
}
