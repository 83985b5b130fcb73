using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>Pizzas come back by themselves until the stock is full.</summary>
public static class TicketRules
{
    public static int Max(TuningDB tuning, int xpLevel, int vipLevel)
    {
        var start = tuning.GetValue(Profile_MaxTicket_Base, 0, true);
        var most = tuning.GetValue(Xp_LevelUp_MaxTicket, 0, true);
        var step = tuning.GetValue(Xp_LevelUp_MaxTicket, 1, true);
        return Math.Min(start + step * (xpLevel - 1), start + most) + VipRules.TicketBonus(tuning, vipLevel);
    }

    /// <summary>The pizzas that are due, at most the room that is left. None before the first period has passed.</summary>
    public static int Due(DateTime now, DateTime lastCollection, int minutesPerRefill, int perRefill, int room)
    {
        var periods = Math.Floor((now - lastCollection).TotalMinutes / Math.Max(minutesPerRefill, 1));
        return periods < 1 || room < 1 ? 0 : (int)Math.Min(periods * perRefill, room);
    }
}
