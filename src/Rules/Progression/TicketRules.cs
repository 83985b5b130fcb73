using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>Pizzas come back by themselves until the stock is full.</summary>
public static class TicketRules
{
    public static int Max(TuningDB tuning, int xpLevel, int vipLevel)
    {
        var start = tuning.GetValue(Profile_MaxTicket_Base, 0);
        var growth = tuning.Read<Growth>();
        return Math.Min(start + growth.PerLevel * (xpLevel - 1), start + growth.Most) + VipRules.TicketBonus(tuning, vipLevel);
    }

    [TuningRow(Xp_LevelUp_MaxTicket)]
    sealed record Growth(int Most, int PerLevel);

    /// <summary>The pizzas that are due, at most the room that is left. None before the first period has passed.</summary>
    public static int Due(DateTime now, DateTime lastCollection, int minutesPerRefill, int perRefill, int room)
    {
        var periods = Math.Floor((now - lastCollection).TotalMinutes / Math.Max(minutesPerRefill, 1));
        return periods < 1 || room < 1 ? 0 : (int)Math.Min(periods * perRefill, room);
    }
}
