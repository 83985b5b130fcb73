using System.Text.Json.Nodes;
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

    public static JsonObject? Find(Player player, string stall) => player.Records.Object(UserDataType.Stalls)[stall] as JsonObject;

    public static IEnumerable<JsonObject> All(Player player) =>
        player.Records.Object(UserDataType.Stalls).Select(stall => stall.Value).OfType<JsonObject>();

    public static JsonObject Get(Player player, int stall) =>
        Find(player, stall.ToString()) ?? throw new Refusal("This stall is not in reach yet.");

    /// <summary>−1 shows the stall locked, 0 opens it for play.</summary>
    public static void Add(Player player, int stall, int stars) =>
        player.Records.Object(UserDataType.Stalls)[stall.ToString()] = new JsonObject { ["Stars"] = stars };

    public static int Stars(JsonObject stall) => stall.Int("Stars", missing: 1);

    public static int Level(JsonObject stall) => stall.Int("Level", missing: 1);

    public static bool IsGoldOn(JsonObject stall) => stall.IsSet("IsGoldOn");

    /// <summary>The start of the present run, or nothing while the stall is closed.</summary>
    public static DateTime? OpenedAt(JsonObject stall) => stall.TextOf("OpenTime") is { Length: > 0 } text ? Moment.Parse(text) : null;

    public static DateTime ClosedAt(Player player, string stall) => Moment.Parse(player.Records.Hidden(Closings).TextOf(stall));

    public static void Open(JsonObject stall, DateTime at) => stall["OpenTime"] = Moment.Text(at);

    public static void Close(Player player, string key, JsonObject stall)
    {
        stall["OpenTime"] = "";
        player.Records.Hidden(Closings)[key] = Moment.Text(player.Now);
    }

    public static void PayRun(Player player, JsonObject stall, bool isGoldOn)
    {
        var (stars, level, bonus) = (Stars(stall), Level(stall), Bonus(player));
        player.Pay(
            StallRules.Payout(player.Tuning, stars, level, isGoldOn, bonus),
            new Reward(Currency.XP, StallRules.XpReward(player.Tuning, stars, level, bonus))
        );
        stall.Raise("OpenCount", 1);
    }

    public static StallBonus Bonus(Player player) => new(player.VipLevel, player.Day < player.Counters[MivvoStats.GamePassLastDay]);

    /// <summary>The size of the shop's gold pack, which also measures other rewards.</summary>
    public static int GoldPackage(Player player, bool isPremium) =>
        StallRules.GoldPackage(
            player.Tuning,
            All(player).Select(stall => (Stars(stall), Level(stall))),
            player.TicketMax,
            Bonus(player),
            isPremium
        );
}
