/*
 * Describes a flash sale and supplies its end as a deadline, null without a sale.
 */
namespace Game.Store;

[StandIn("Flash sale")]
public sealed class FlashSaleData
{
    public DateTime EndingTime { get; init; }

    public static FlashSaleData? GetFlashData() => null;

    [Deadline(RefreshTimer.TimerType.FlashSale)]
    static DateTime? Deadline() => GetFlashData()?.EndingTime;
}
