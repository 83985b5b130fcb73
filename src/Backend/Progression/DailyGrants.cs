using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>What can be had once a day. Being there is what counts, so a new day drops the keys instead of setting them to 0.</summary>
static class DailyGrants
{
    public const string Summon = "DailySummon",
        GuildRoll = "DailyGuildRoll",
        VipDaily = "VipDailyCollection";

    public static bool IsUsed(Player player, string grant) => player.Records.Object(UserDataType.DailyGrants).ContainsKey(grant);

    /// <summary>Uses the grant, or refuses the call when it was used today.</summary>
    public static void Use(Player player, string grant)
    {
        if (IsUsed(player, grant))
            throw new Refusal("Today's gift was collected already.");
        player.Records.Object(UserDataType.DailyGrants)[grant] = 1;
    }

    [NewDay]
    static void Renew(Player player, NewDay day) => player.Records.Set(UserDataType.DailyGrants, new JsonObject());
}
