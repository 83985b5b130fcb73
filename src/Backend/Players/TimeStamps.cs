using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>The player's lasting timers.</summary>
static class TimeStamps
{
    /// <summary>The earliest date when the stamp was never set.</summary>
    public static DateTime Get(Player player, Rules.Enums.TimeStamps stamp) =>
        Moment.Parse(player.Records.Object(UserDataType.TimeStamps).TextOf(stamp.ToString()));

    public static void Set(Player player, Rules.Enums.TimeStamps stamp, DateTime moment) =>
        player.Records.Object(UserDataType.TimeStamps)[stamp.ToString()] = Moment.Text(moment);
}
