using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>The player's stalls, as their record holds them.</summary>
static class Stalls
{
    /// <summary>Clients have no use for the time of closing, but it tells how many runs can have been since.</summary>
    const string Closings = "StallClosings";

    [NewPlayer(UserDataType.Stalls)]
    static void ShowFirst(Player player) => Add(player, 0, stars: -1);

    public static IEnumerable<StallRecord> All(Player player) => player.Records.Get(StallRecord.Key).Values;

    public static StallRecord Get(Player player, int index) =>
        player.Records.Get(StallRecord.Key).GetValueOrDefault(index) ?? throw new Refusal("This stall is not in reach yet.");

    public static void Add(Player player, int index, int stars) => player.Records.Get(StallRecord.Key)[index] = new() { Stars = stars };

    public static DateTime ClosedAt(Player player, int index) => Moment.Parse(player.Records.Hidden(Closings).TextOf(index.ToString()));

    public static void Close(Player player, int index)
    {
        Get(player, index).OpenTime = null;
        player.Records.Hidden(Closings)[index.ToString()] = Moment.Text(player.Now);
    }

    public static void PayRun(Player player, StallRecord stall, bool isGoldOn)
    {
        var bonus = Bonus(player);
        player.Pay(
            StallRules.Payout(player.Tuning, stall.Stars, stall.Level, isGoldOn, bonus),
            new Reward(Currency.XP, StallRules.XpReward(player.Tuning, stall.Stars, stall.Level, bonus))
        );
        stall.OpenCount++;
    }

    public static StallBonus Bonus(Player player) => new(player.VipLevel, player.Day < player.Counters[MivvoStats.GamePassLastDay]);

    /// <summary>The size of the shop's gold pack, which also measures other rewards.</summary>
    public static int GoldPackage(Player player, bool isPremium) =>
        StallRules.GoldPackage(
            player.Tuning,
            All(player).Select(stall => (stall.Stars, stall.Level)),
            player.TicketMax,
            Bonus(player),
            isPremium
        );
}
