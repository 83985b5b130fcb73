namespace Backend;

/// <summary>Generated players find the guild that a player leads: they join an open one and apply to a private one.</summary>
static class GuildGrowth
{
    const int FullEnough = 25,
        MostApplicants = 8,
        StepsPerDay = 24 * 60 / GuildClock.StepMinutes;

    const double NewcomersPerDay = 2;

    public static void Advance(Player player, GuildInfo guild)
    {
        var world = player.World;
        if (world.Find(guild.LeaderId) is not AccountProfile)
            return;
        List<Resident>? seekers = null;
        foreach (var (at, luck) in GuildClock.Steps(player, guild.Id, "newcomers", guild.Founded))
        {
            // The first one comes while the founder is still playing.
            var isFirst = (at - guild.Founded).TotalMinutes <= GuildClock.StepMinutes;
            if (!isFirst && !luck.Chance(NewcomersPerDay / StepsPerDay))
                continue;
            var waiting = GuildApplications.Applicants(world, guild);
            if (waiting.Count >= MostApplicants || world.MembersOf(guild.Id).Count >= FullEnough)
                break;
            seekers ??= Seekers(player, guild);
            var free = seekers.FindAll(who => who.Joined < at && who.Guild is null && !waiting.Exists(other => other.Id == who.Id));
            if (free.Count == 0)
                continue;
            var newcomer = free[luck.About("who").Below(Math.Min(free.Count, 60))];
            world.MarkSeen(newcomer.Id, at);
            if (guild.IsPrivate)
                GuildApplications.Add(world, guild.Id, newcomer.Id, at);
            else
                Guilds.Admit(player, newcomer.Id, guild, at);
        }
    }

    /// <summary>Active players who have never been in or out of a player's guild, those nearest to the player's level first.</summary>
    static List<Resident> Seekers(Player player, GuildInfo guild) =>
        [
            .. from who in player.World.Residents
            where who.Guild is null && !player.World.WasMoved(who.Id) && !who.Habits.HasStopped(player.Now)
            where who.HasUnlocked(XpUnlockRules.XpUnlockType.Guild) && who.XpLevel >= guild.XpRequirement
            orderby Math.Abs(who.XpLevel - player.XpLevel)
            select who,
        ];
}
