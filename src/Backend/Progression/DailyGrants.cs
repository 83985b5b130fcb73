using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>What can be had once a day. A grant whose key exists is used up, so a new day removes the keys instead of setting them to 0.</summary>
static class DailyGrants
{
    public const string Summon = "DailySummon",
        GuildRoll = "DailyGuildRoll",
        VipDaily = "VipDailyCollection";

    public static bool IsUsed(Player player, string grant) => Today(player).ContainsKey(grant);

    /// <summary>Uses the grant, or refuses the call when it was used today.</summary>
    public static void Use(Player player, string grant)
    {
        if (IsUsed(player, grant))
            throw new Refusal("Today's gift was collected already.");
        Today(player)[grant] = 1;
    }

    public static int Count(Player player, string grant) => Today(player).Int(grant);

    public static void Add(Player player, string grant, int count = 1) => Today(player).Raise(grant, count);

    public static void GiveBack(Player player, string grant) => Today(player).Remove(grant);

    static JsonObject Today(Player player) => player.Records.Object(UserDataType.DailyGrants);

    [NewDay]
    static void Renew(Player player, NewDay day) => player.Records.Set(UserDataType.DailyGrants, new JsonObject());
}
