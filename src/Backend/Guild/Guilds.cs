using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>Who is in which guild, and the guild object that the client reads. See docs/guilds.md.</summary>
public static class Guilds
{
    const string JoinedKind = "guild joined";

    /// <summary>The player's guild. For a player who never had one, the generated players are not computed.</summary>
    public static GuildInfo? Of(Player player) => player.World.GuildOfAccount(player.Id);

    /// <summary>For calls that the client sends only from inside a guild.</summary>
    public static GuildInfo Require(Player player) => Of(player) ?? throw new Refusal("This needs a guild.");

    public static int MostMembers(Player player) => player.Content.Constant("GuildMax");

    /// <summary>For a generated player in their own guild, the later of their first day and the guild's.</summary>
    public static DateTime JoinDate(Player player, GuildInfo guild, Profile member) =>
        player.World.Store.Get<DateTime?>(JoinedKind, member.Id) ?? (member.Joined > guild.Founded ? member.Joined : guild.Founded);

    /// <summary>When somebody was put into their guild; null for a generated player who is in their own.</summary>
    public static DateTime? MovedIn(Population world, string id) => world.WasMoved(id) ? world.Store.Get<DateTime?>(JoinedKind, id) : null;

    /// <summary>Changes whenever <see cref="MovedIn"/> changes for anybody.</summary>
    internal static string JoinStamp(Population world) => world.Store.Stamp(JoinedKind);

    public static GuildRole RoleOf(GuildInfo guild, Profile? who) =>
        who?.Guild?.Id != guild.Id ? GuildRole.None
        : guild.LeaderId == who.Id ? GuildRole.Leader
        : guild.ModeratorIds.Contains(who.Id) ? GuildRole.Officer
        : GuildRole.Member;

    /// <summary>Puts somebody into a guild without any check.</summary>
    public static void Admit(Player player, string id, GuildInfo guild, DateTime at)
    {
        player.World.MoveToGuild(id, guild.Id);
        player.World.Store.Set(JoinedKind, id, at);
        GuildApplications.Withdraw(player.World, id);
        GuildRoom.Announce(player, guild.Id, "chat_guild_joined", player.World.Find(id), at);
    }

    /// <summary>Takes somebody out of their guild without any check.</summary>
    public static void Dismiss(Player player, string id, GuildInfo guild)
    {
        GuildRoom.Announce(player, guild.Id, "chat_guild_left", player.World.Find(id));
        player.World.MoveToGuild(id, null);
        player.World.Store.Remove(JoinedKind, id);
        FillOffices(player, guild.Id);
    }

    /// <summary>A leader who is gone is followed by an officer, else by the oldest member. An empty guild ends.</summary>
    static void FillOffices(Player player, string guildId)
    {
        var (guild, members) = (player.World.FindGuild(guildId)!, player.World.MembersOf(guildId));
        if (members.Count == 0)
        {
            player.World.RemoveGuild(guildId);
            GuildApplications.Save(player.World, guildId, []);
            return;
        }
        var officers = guild.ModeratorIds.Where(IsMember).ToList();
        var leader = IsMember(guild.LeaderId)
            ? guild.LeaderId
            : officers.FirstOrDefault() ?? members.MinBy(member => JoinDate(player, guild, member))!.Id;
        officers.Remove(leader);
        if (leader != guild.LeaderId || officers.Count != guild.ModeratorIds.Length)
            player.World.SaveGuild(guild with { LeaderId = leader, ModeratorIds = [.. officers] });

        bool IsMember(string id) => members.Exists(member => member.Id == id);
    }

    /// <summary>During an event nobody leaves, except in a boss week before the guild or the player has achieved anything.</summary>
    public static bool IsHeld(Player player, GuildInfo guild) =>
        GuildClock.IsEventOn(player) && (!GuildRules.IsBossWeek(player.Week) || HasHunted(player, guild));

    static bool HasHunted(Player player, GuildInfo guild) =>
        GuildRules.IsBossWeek(player.Week)
        && (
            GuildBoard.ScoreOf(player, guild, player.Week).Kills >= GuildRules.FirstBossMilestone(player.Tuning)
            || player.Statistics[StatisticsType.GuildSoloLevel] > 0
            || new Scores(player)[StatisticsType.GuildBossDamage] > 0
        );

    // ---------- time ----------

    /// <summary>Lets everything happen that is due: answers to applications, newcomers, and both events. Returns the player's guild.</summary>
    public static GuildInfo? Advance(Player player)
    {
        if (Of(player) is null)
            GuildApplications.Decide(player);
        if (Of(player) is not { } before)
            return null;
        FillOffices(player, before.Id);
        var guild = Of(player)!;
        GuildGrowth.Advance(player, guild);
        foreach (var guildEvent in GuildEvent.All)
            guildEvent.Advance(player, guild);
        return guild;
    }

    // ---------- the guild object ----------

    /// <summary>Advances, and puts the player's whole guild into the answer. Every call that changes something in it ends with this.</summary>
    public static Claims Tell(Player player)
    {
        var guild = Advance(player);
        GuildSeasons.MailOverdue(player);
        if (guild is not null)
            player.Claims[GuildKeys.Guild] = Own(player, guild);
        else
        {
            player.Claims[GuildKeys.Guild] = "none";
            player.Claims[GuildKeys.Applied] = new JsonArray([.. GuildApplications.Of(player).Select(id => (JsonNode)id)]);
        }
        return player.Claims;
    }

    /// <summary>A guild for a card or a row: without its members.</summary>
    public static JsonObject Summary(Player player, GuildInfo guild)
    {
        var json = guild.ToJson();
        json["GuildSize"] = player.World.MembersOf(guild.Id).Count.ToString();
        GuildBoard.Describe(player, guild, json);
        foreach (var guildEvent in GuildEvent.All)
            guildEvent.Describe(player, guild, json);
        return json;
    }

    public static JsonObject WithMembers(Player player, GuildInfo guild)
    {
        var json = Summary(player, guild);
        GuildBoard.DescribePlaces(player, guild, json);
        foreach (var member in player.World.MembersOf(guild.Id))
        {
            var profile = member.ToJson();
            profile["IsOnline"] = member.Id == player.Id || member is Resident { IsOnline: true };
            json["_User_" + member.Id] = profile.ToJsonString();
        }
        json["_Admin_" + guild.LeaderId] = "true";
        foreach (var officer in guild.ModeratorIds)
            json["_Mod_" + officer] = "true";
        return json;
    }

    static JsonObject Own(Player player, GuildInfo guild)
    {
        var (json, me) = (WithMembers(player, guild), player.World.Me);
        json["GuildJoinDate"] = Moment.Text(JoinDate(player, guild, me));
        json["HasHunted"] = HasHunted(player, guild) ? "true" : "false";
        if (RoleOf(guild, me) >= GuildRole.Officer)
            json["Applications"] = GuildApplications.Applicants(player.World, guild).Count.ToString();
        foreach (var guildEvent in GuildEvent.All)
            guildEvent.DescribeOwn(player, guild, json);
        return json;
    }
}
