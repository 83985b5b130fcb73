namespace Backend;

public sealed partial class Population
{
    const string GuildKind = "guild",
        MemberKind = "guild member";

    /// <summary>Guilds that players founded, changed or ended (null), by id.</summary>
    Dictionary<string, GuildInfo?> StoredGuilds => field ??= Store.All<GuildInfo?>(GuildKind);

    /// <summary>The guild of everybody who was moved; null for none.</summary>
    Dictionary<string, string?> Moved => field ??= Store.All<string?>(MemberKind);

    /// <summary>For <see cref="Keep"/>: it differs when a guild was changed or somebody was moved.</summary>
    internal string GuildsStamp => Store.Stamp(GuildKind) + Store.Stamp(MemberKind);

    /// <summary>The generated guilds, the most ambitious first, then those that players founded.</summary>
    public IEnumerable<GuildInfo> Guilds =>
        Town.Guilds.Select(guild => guild.Id).Union(StoredGuilds.Keys).Select(FindGuild).OfType<GuildInfo>();

    public GuildInfo? FindGuild(string? id) =>
        id is null ? null
        : StoredGuilds.TryGetValue(id, out var stored) ? stored
        : Town.Guilds.FirstOrDefault(guild => guild.Id == id);

    /// <summary>Accounts and generated players. Newcomers join and others leave as time passes: a generated guild has up to 26 of its own.</summary>
    public List<Profile> MembersOf(string guildId) =>
        [
            .. Moved
                .Where(moved => moved.Value == guildId)
                .Select(moved => Find(moved.Key))
                .OfType<Profile>()
                .Where(who => GuildOf(who) is not null),
            .. Town.SeatsOf(guildId)
                .Select(seat => new Resident(this, Town.SeatedAt(seat, Minute)))
                .Where(who => !Moved.ContainsKey(who.Id) && GuildOf(who) is not null),
        ];

    /// <summary>Quick: it computes no generated player.</summary>
    internal GuildInfo? GuildOfAccount(string id) => FindGuild(Moved.GetValueOrDefault(id));

    /// <summary>A player has put them into a guild or out of one.</summary>
    internal bool WasMoved(string id) => Moved.ContainsKey(id);

    /// <summary>From 1 for the most ambitious generated guild to 0 for the most relaxed; null for one that a player founded.</summary>
    public double? AmbitionOf(string guildId) => Ambitions.TryGetValue(guildId, out var ambition) ? ambition : null;

    Dictionary<string, double> Ambitions =>
        field ??= Town.Guilds.Index().ToDictionary(guild => guild.Item.Id, guild => Town.Ambition(guild.Index));

    internal GuildInfo? GuildOf(Profile who)
    {
        if (who is Resident { IsSeated: false })
            return null;
        if (Moved.TryGetValue(who.Id, out var id))
            return FindGuild(id);
        if (who is not Resident { Seat.Guild: >= 0 } resident)
            return null;
        var guild = Town.Guilds[resident.Seat.Guild];
        var isIn = resident.Seat.IsOfficer || who.HasUnlocked(XpUnlockRules.XpUnlockType.Guild) && who.XpLevel >= guild.XpRequirement;
        return isIn ? StoredGuilds.GetValueOrDefault(guild.Id, guild) : null;
    }

    /// <summary>Founds a guild or changes one, a generated one too. Checking the player's right to is the caller's job.</summary>
    public void SaveGuild(GuildInfo guild) => Store.Set(GuildKind, guild.Id, StoredGuilds[guild.Id] = guild);

    public void RemoveGuild(string id) => Store.Set(GuildKind, id, StoredGuilds[id] = null);

    /// <summary>Puts an account or a generated player into a guild, or into none.</summary>
    public void MoveToGuild(string playerId, string? guildId) => Store.Set(MemberKind, playerId, Moved[playerId] = guildId);
}
