/*
 * Answers the client's guild calls by checking the request against the current world, changing it
 * through Guilds, GuildApplications and World, and filling the player's claims. Most calls run
 * Guilds.Advance before they judge anything, since an application may have been answered or an
 * office passed on meanwhile. They end in Guilds.Tell, directly or through Decline, so the client
 * gets its guild even when the wish failed. Create and Edit share Save, which checks, charges and
 * stores in that order. Calls for leaders and officers pass through Led first.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>Finding, joining, founding, leading and leaving a guild. The world moves on by itself, so what is no longer possible is
/// answered with a sentence and the guild as it is now, never with a <see cref="Refusal"/>.</summary>
static class GuildFunctions
{
    /// <summary>
    /// Compared caps the open guilds whose members are looked up in a search. OpenSuggestions is
    /// the number of places that open guilds keep when private ones are plentiful, and Suggestions
    /// is the length of the whole answer.
    /// </summary>
    const int Compared = 24,
        OpenSuggestions = 4,
        Suggestions = 6;

    /// <summary>
    /// The key is set before Tell adds the guild, so both travel in one answer. Nothing is rolled
    /// back: what the call changed before it declined stays changed.
    /// </summary>
    static Claims Decline(Player player, string why)
    {
        player.Claims[GuildKeys.Error] = why;
        return Guilds.Tell(player);
    }

    /// <summary>
    /// Asks for no change of its own, yet Tell lets due applications, newcomers and events happen
    /// and mails overdue rewards.
    /// </summary>
    [ServerFunction]
    static Claims GUILD_CHECK(Player player, GuildCheckCall _) => Guilds.Tell(player);

    // ---------- finding ----------

    /// <summary>Guilds that would take the player, of members near their level, the open ones first. Each search brings others.</summary>
    [ServerFunction]
    static Claims Search(Player player, SearchGuildsCall _)
    {
        var eligible = player.World.Guilds.Where(guild => guild.XpRequirement <= player.XpLevel).ToArray();
        // The shuffle must come before the Take calls below, as it decides which guilds are
        // compared at all; the later sort only orders those picked.
        player.Random.Shuffle(eligible);
        // Empty guilds are dropped before the sort, because Average throws on an empty list. Full
        // ones go too, since nobody could join them. The lookup keeps the order by level within
        // the open and the private guilds.
        var fitting = (
            from guild in eligible
                .Where(guild => !guild.IsPrivate)
                .Take(Compared)
                .Concat(eligible.Where(guild => guild.IsPrivate).Take(Suggestions))
            let members = player.World.MembersOf(guild.Id)
            where members.Count > 0 && members.Count < Guilds.MostMembers(player)
            orderby Math.Abs(members.Average(member => member.XpLevel) - player.XpLevel)
            select guild
        ).ToLookup(guild => guild.IsPrivate);
        // With 5 private guilds, open ones get max(4, 6 - 5) = 4 places and private ones the last
        // 2; with 1 private guild, open ones get 5. If only 2 open guilds fit, up to 4 private
        // ones follow.
        var found = fitting[false].Take(Math.Max(OpenSuggestions, Suggestions - fitting[true].Count())).Concat(fitting[true]);
        player.Claims[GuildKeys.Found] = new JsonArray([.. found.Take(Suggestions).Select(guild => Guilds.Summary(player, guild))]);
        return Guilds.Tell(player);
    }

    [ServerFunction]
    static Claims Fetch(Player player, FetchGuildCall request)
    {
        // An id wins over a name. This call returns the claims without Tell, so it neither
        // advances the player's guild nor sends it again.
        var guild = request.GroupId is { } id ? player.World.FindGuild(id) : Named(player, GuildRules.TidyName(request.GroupName ?? ""));
        player.Claims[GuildKeys.Fetched] = guild is null ? "none" : Guilds.WithMembers(player, guild);
        return player.Claims;
    }

    /// <summary>
    /// Case is ignored, so for Save two names that differ only in case count as the same.
    /// </summary>
    static GuildInfo? Named(Player player, string name) =>
        player.World.Guilds.FirstOrDefault(guild => guild.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    // ---------- joining and leaving ----------

    static string? WhyNotInto(Player player, GuildInfo? guild) =>
        Guilds.Advance(player) is not null ? "guild_already_member"
        : guild is null ? "guild_gone"
        : player.XpLevel < guild.XpRequirement ? "guild_level_too_low"
        : player.World.MembersOf(guild.Id).Count >= Guilds.MostMembers(player) ? "club_maxed"
        : null;

    [ServerFunction]
    static Claims Join(Player player, JoinGuildCall request)
    {
        var guild = player.World.FindGuild(request.GroupId);
        // A null from WhyNotInto means that the guild exists, which is why the right side may read
        // it with "guild!".
        if ((WhyNotInto(player, guild) ?? (guild!.IsPrivate ? "guild_needs_application" : null)) is { } why)
            return Decline(player, why);
        Guilds.Admit(player, player.Id, guild!, player.Now);
        return Guilds.Tell(player);
    }

    [ServerFunction]
    static Claims Apply(Player player, ApplyToGuildCall request)
    {
        var guild = player.World.FindGuild(request.GroupId);
        // The mirror of Join: an open guild takes no applications, and a full one or one above the
        // player's level refuses them as well.
        if ((WhyNotInto(player, guild) ?? (guild!.IsPrivate ? null : "guild_is_open")) is { } why)
            return Decline(player, why);
        GuildApplications.Add(player.World, guild!.Id, player.Id, player.Now);
        return Guilds.Tell(player);
    }

    [ServerFunction]
    static Claims Leave(Player player, LeaveGuildCall _)
    {
        // Leaving without a guild is no error; the answer just says "none", so a repeated call
        // does no harm.
        if (Guilds.Advance(player) is not { } guild)
            return Guilds.Tell(player);
        if (Guilds.IsHeld(player, guild))
            return Decline(player, "feedback_club_leave_nope");
        if (player.Now < Guilds.JoinDate(player, guild, player.World.Me).AddMinutes(player.Content.Constant("GuildQuitCooldownMins")))
            return Decline(player, "guild_just_joined");
        // A leader may leave too: Dismiss hands the lead to an officer, else to the member who
        // joined first, and removes the guild if nobody is left.
        Guilds.Dismiss(player, player.Id, guild);
        return Guilds.Tell(player);
    }

    // ---------- founding and settings ----------

    [ServerFunction]
    static Claims Create(Player player, CreateGuildCall request)
    {
        if (Guilds.Advance(player) is not null)
            return Decline(player, "guild_already_member");
        // The id comes from the world's luck for this player at this tick, written as at least 16
        // hexadecimal digits.
        var id = player.World.Luck.About(player.Id).About(player.Now.Ticks).Seed.ToString("X16", CultureInfo.InvariantCulture);
        return Save(
            player,
            new GuildInfo(
                id,
                request.GuildName,
                request.GuildDescription,
                player.Id,
                [],
                player.Now,
                request.IsPrivate,
                request.XpLock,
                request.Badge,
                request.BadgeSec,
                request.Crest,
                request.Flag
            ),
            isNew: true
        );
    }

    /// <summary>
    /// A field that is null in the request keeps its present value. Leader, officers and founding
    /// date are carried over by "with" and cannot be changed here.
    /// </summary>
    [ServerFunction]
    static Claims Edit(Player player, EditGuildCall request) =>
        Led(player) is { } guild
            ? Save(
                player,
                guild with
                {
                    Name = request.GuildName ?? guild.Name,
                    Description = request.GuildDescription ?? guild.Description,
                    IsPrivate = request.IsPrivate ?? guild.IsPrivate,
                    XpRequirement = request.XpLock ?? guild.XpRequirement,
                    Badge = request.Badge ?? guild.Badge,
                    BadgeSec = request.BadgeSec ?? guild.BadgeSec,
                    Crest = request.Crest ?? guild.Crest,
                    Flag = request.Flag ?? guild.Flag,
                },
                isNew: false
            )
            : Decline(player, "guild_not_allowed");

    static Claims Save(Player player, GuildInfo form, bool isNew)
    {
        var guild = form with { Name = GuildRules.TidyName(form.Name), Description = form.Description.Trim() };
        var isEmblem =
            guild is { Badge: >= 0 and < GuildRules.Badges, BadgeSec: >= 0 and < GuildRules.BadgeColours }
            && guild is { Crest: >= 0 and < GuildRules.Crests, Flag: >= 0 and < GuildRules.Flags };
        // An officer below the guild's present requirement can still save other settings. With 40
        // stored and an officer at level 25, 40 passes and 41 is refused. A new guild has nothing
        // stored, so the founder's own level is the limit.
        var highest = Math.Max(player.XpLevel, player.World.FindGuild(guild.Id)?.XpRequirement ?? 0);
        // The order matters: TryCharge takes the gems, so it stands last and a faulty form or a
        // taken name costs nothing. The guild's own name does not count as taken.
        var why =
            !isEmblem || guild.XpRequirement < 0 || guild.XpRequirement > highest ? "feedback_invalid_input"
            : GuildRules.FaultOf(guild.Name, guild.Description) is { } fault ? fault
            : Named(player, guild.Name) is { } other && other.Id != guild.Id ? "name_taken"
            : player.TryCharge(Currency.Gems, GuildRules.Price(player.Tuning, isNew)) ? null
            : "guild_needs_gems";
        if (why is not null)
            return Decline(player, why);
        // Stored before the founder is admitted, and Open runs after that, so the founder already
        // fills a place when the room is counted.
        player.World.SaveGuild(guild);
        if (isNew)
            Guilds.Admit(player, player.Id, guild, player.Now);
        if (!guild.IsPrivate)
            Open(player, guild);
        return Guilds.Tell(player);
    }

    /// <summary>Nobody applies to an open guild: whoever waits comes in while there is room.</summary>
    static void Open(Player player, GuildInfo guild)
    {
        var room = Guilds.MostMembers(player) - player.World.MembersOf(guild.Id).Count;
        // The requirement is the one just saved. Take brings nobody when room is zero or negative.
        foreach (var who in GuildApplications.Applicants(player.World, guild).Where(who => who.XpLevel >= guild.XpRequirement).Take(room))
            Guilds.Admit(player, who.Id, guild, player.Now);
        // Those below the level or beyond the room are dropped as well: with 3 places and 5
        // fitting applicants, three come in and two lose their application.
        GuildApplications.Save(player.World, guild.Id, []);
    }

    // ---------- leading ----------

    /// <summary>The player's guild, if they are its leader or an officer.</summary>
    static GuildInfo? Led(Player player) =>
        Guilds.Advance(player) is { } guild && Guilds.RoleOf(guild, player.World.Me) >= GuildRole.Officer ? guild : null;

    [ServerFunction]
    static Claims Applicants(Player player, GuildApplicantsCall _) =>
        Led(player) is { } guild ? TellApplicants(player, guild) : Decline(player, "guild_not_allowed");

    static Claims TellApplicants(Player player, GuildInfo guild)
    {
        player.Claims[GuildKeys.Applicants] = new JsonArray([
            .. GuildApplications.Applicants(player.World, guild).Select(who => who.ToJson()),
        ]);
        return Guilds.Tell(player);
    }

    /// <summary>Whoever finds no room stays an applicant.</summary>
    [ServerFunction]
    static Claims Answer(Player player, AnswerApplicantsCall request)
    {
        if (Led(player) is not { } guild)
            return Decline(player, "guild_not_allowed");
        // Only ids that really applied have an effect, and a denial wins if an id is in both
        // lists. Members are counted again for each acceptance, as each one takes a place: with
        // one place and two accepted, the first joins and the second stays. The loop goes on after
        // that, so later denials still count.
        foreach (var who in GuildApplications.Applicants(player.World, guild))
            if (request.DenyList.Contains(who.Id))
                GuildApplications.Remove(player.World, guild.Id, who.Id);
            else if (!request.AcceptList.Contains(who.Id))
                continue;
            else if (player.World.MembersOf(guild.Id).Count < Guilds.MostMembers(player))
                Guilds.Admit(player, who.Id, guild, player.Now);
            else
                player.Claims[GuildKeys.Error] = "club_maxed";
        return TellApplicants(player, guild);
    }

    [ServerFunction]
    static Claims Act(Player player, GuildMemberCall request)
    {
        if (Led(player) is null)
            return Decline(player, "guild_not_allowed");
        // StringList wins over UserId, and a request with neither is refused. The guild is read
        // anew for each id, because Act stores a changed copy; with the old one, a second
        // promotion would overwrite the first. The first failure stops the loop, and members
        // handled before it stay changed.
        foreach (
            var id in (request.StringList ?? [request.UserId ?? throw new Refusal("This names no member.")])
                .Distinct()
                .Take(Guilds.MostMembers(player))
        )
            if (Act(player, Guilds.Of(player)!, request.ActionType, player.World.Find(id)) is { } why)
                return Decline(player, why);
        return Guilds.Tell(player);
    }

    /// <returns>Why it cannot be done; null when it was.</returns>
    static string? Act(Player player, GuildInfo guild, ActionType action, Profile? who)
    {
        // RoleOf gives None for somebody outside this guild, so Allows judges by present
        // membership and not by what the client believed.
        if (who is null || !GuildRules.Allows(Guilds.RoleOf(guild, player.World.Me), action, Guilds.RoleOf(guild, who)))
            return "guild_not_allowed";
        switch (action)
        {
            // This guarded case must stand before the plain Promote, which would otherwise add
            // officers past the limit.
            case ActionType.Promote when guild.ModeratorIds.Length >= player.Content.Constant("GuildModsMax"):
                return "guild_mods_full";
            case ActionType.Promote:
                player.World.SaveGuild(guild with { ModeratorIds = [.. guild.ModeratorIds, who.Id] });
                GuildRoom.Announce(player, guild.Id, "chat_guild_promoted", who);
                break;
            case ActionType.Demote:
                player.World.SaveGuild(guild with { ModeratorIds = [.. guild.ModeratorIds.Except([who.Id])] });
                GuildRoom.Announce(player, guild.Id, "chat_guild_demoted", who);
                break;
            // While the guild is held by an event, only members unseen for at least InactiveDays
            // can be removed; everyone else falls through to the default case when it is not held.
            case ActionType.KickOut when (player.Now - who.LastSeen).TotalDays < GuildRules.InactiveDays && Guilds.IsHeld(player, guild):
                return "guild_remove_held";
            default:
                // No need to edit ModeratorIds here: Dismiss ends in FillOffices, which strikes
                // officers who are no longer members.
                Guilds.Dismiss(player, who.Id, guild);
                break;
        }
        return null;
    }
}
