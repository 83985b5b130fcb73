/*
 * Keeps one dictionary per guild in the world's store, from the applicant's id to the time of
 * applying. Changes load that dictionary, edit it and save it whole. Questions about one player go
 * the other way, so SentBy searches the dictionaries of all guilds. Decide uses that search to
 * settle the player's own applications wherever no account leads the guild.
 */
namespace Backend;

/// <summary>Who has applied to which private guild, and when.</summary>
static class GuildApplications
{
    const string Kind = "guild applicants";

    /// <summary>
    /// The empty dictionary for a guild without applicants is new and not in the store, so
    /// additions to it need Save.
    /// </summary>
    public static Dictionary<string, DateTime> To(Population world, string guildId) =>
        world.Store.Get<Dictionary<string, DateTime>>(Kind, guildId) ?? [];

    /// <summary>
    /// An emptied dictionary is removed, which keeps guilds without applicants out of the search in
    /// SentBy.
    /// </summary>
    public static void Save(Population world, string guildId, Dictionary<string, DateTime> applications)
    {
        if (applications.Count == 0)
            world.Store.Remove(Kind, guildId);
        else
            world.Store.Set(Kind, guildId, applications);
    }

    /// <summary>
    /// Applying again keeps the first time, and with it the place in the queue and the moment from
    /// which the wait is counted.
    /// </summary>
    public static void Add(Population world, string guildId, string playerId, DateTime at)
    {
        var applications = To(world, guildId);
        applications.TryAdd(playerId, at);
        Save(world, guildId, applications);
    }

    public static void Remove(Population world, string guildId, string playerId)
    {
        var applications = To(world, guildId);
        applications.Remove(playerId);
        Save(world, guildId, applications);
    }

    /// <summary>
    /// SentBy returns a finished list, so the store can be changed during the loop.
    /// </summary>
    public static void Withdraw(Population world, string playerId)
    {
        foreach (var (guildId, _) in SentBy(world, playerId))
            Remove(world, guildId, playerId);
    }

    /// <summary>The ids of the guilds whose answer the player waits for.</summary>
    public static IEnumerable<string> Of(Player player) => SentBy(player.World, player.Id).Select(sent => sent.GuildId);

    static List<(string GuildId, DateTime At)> SentBy(Population world, string playerId) =>
        [
            .. from guild in world.Store.All<Dictionary<string, DateTime>>(Kind)
            where guild.Value.ContainsKey(playerId)
            orderby guild.Value[playerId]
            select (guild.Key, guild.Value[playerId]),
        ];

    /// <summary>Those who are still there and still without a guild, the earliest first.</summary>
    public static List<Profile> Applicants(Population world, GuildInfo guild) =>
        [
            .. To(world, guild.Id)
                .OrderBy(application => application.Value)
                .Select(application => world.Find(application.Key))
                .OfType<Profile>()
                .Where(who => who.Guild is null && who is not Resident { IsSeated: false }),
        ];

    /// <summary>A generated leader answers the player after 5 to 30 minutes, mostly with yes.</summary>
    public static void Decide(Player player)
    {
        var world = player.World;
        foreach (var (guildId, sent) in SentBy(world, player.Id))
        {
            // The draws are named after the guild and the day of applying, not the present moment,
            // so a later call asks about the same wait and answer.
            var (guild, luck) = (world.FindGuild(guildId)!, world.Luck.About("application").About(guildId).About(GameCalendar.Day(sent)));
            var answered = sent.AddMinutes(luck.About("wait").Between(5, 30));
            // Applications that are not due, or that an account must answer, stay stored. One sent
            // at 12:00 with a wait of 20 minutes is passed over at 12:10 and settled by a call
            // from 12:20 on.
            if (answered > player.Now || world.Find(guild.LeaderId) is AccountProfile)
                continue;
            // A full guild declines even when the draw says yes.
            if (luck.About("answer").Chance(0.85) && world.MembersOf(guildId).Count < Guilds.MostMembers(player))
            {
                // The time of the answer is passed on, not the time of this call. The oldest
                // application is tried first, and the first yes ends the search.
                Guilds.Admit(player, player.Id, guild, answered);
                player.Claims[GuildKeys.Accepted] = guild.Name;
                return;
            }
            // Without the removal the next call would decline it again. After several refusals in
            // one call the answer names the last guild.
            Remove(world, guildId, player.Id);
            player.Claims[GuildKeys.Declined] = guild.Name;
        }
    }
}
