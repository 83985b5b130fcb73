using System.Runtime.CompilerServices;
using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>What is stored of a guild's week, once an account of it has taken part.</summary>
sealed class SmashClub
{
    public List<string> Rivals { get; set; } = [];
    public int[] Shields { get; set; } = [.. Enumerable.Repeat(SmashRules.STARTING_SHIELDS, SmashRules.Locations)];

    /// <summary>The rivals' locations whose shield is down today, as rival × 4 + location.</summary>
    public List<int> Broken { get; set; } = [];
    public int BrokenOn { get; set; }
    public List<ClubSmashAttackLog> Log { get; set; } = [];
    public List<SmashBossAttack> BossAttacks { get; set; } = [];

    /// <summary>The points that rivals took from each member.</summary>
    public Dictionary<string, int> Lost { get; set; } = [];
    public Dictionary<string, int> Bundles { get; set; } = [];

    /// <summary>The days whose result each account has claimed.</summary>
    public Dictionary<string, List<int>> Claimed { get; set; } = [];

    /// <summary>The week as it ended. Nobody who joins or leaves afterwards changes it.</summary>
    public ClubSmashData? Final { get; set; }
    public SmashLeaderboards? FinalBoards { get; set; }

    public static string Kind(int week) => $"smash club {week}";

    public static SmashClub? Load(Population world, int week, string guildId) => world.Store.Get<SmashClub>(Kind(week), guildId);

    public void Save(Population world, int week, string guildId)
    {
        world.Store.Set(Kind(week), guildId, this);
        SmashWeek.Forget(world);
    }
}

/// <summary>
/// One Club Smash of all guilds, up to now. What generated players do comes from <see cref="SmashCrowd"/>; what accounts did is
/// stored. Every board, banner and profile reads this one sum, so they agree.
/// </summary>
public sealed class SmashWeek
{
    public sealed class Entry(string guildId, IEnumerable<SmashBossAttack> bossAttacks)
    {
        public string GuildId => guildId;
        public SmashLeaderboards Boards { get; set; } = new();
        public List<SmashBossAttack> BossAttacks => field ??= [.. bossAttacks];

        /// <summary>The guild's places by the damage of each boss day that has begun.</summary>
        public List<int> DayPlaces { get; } = [];
        public int Place { get; set; }
    }

    static readonly ConditionalWeakTable<Population, Dictionary<int, SmashWeek>> computed = [];

    readonly Dictionary<string, Entry> byGuild = [];
    readonly DateTime start;
    readonly int bossDays;

    public int Week { get; }

    /// <summary>The boss days that are over.</summary>
    public int DaysOver { get; }

    /// <summary>The best first.</summary>
    public List<Entry> Ranking { get; }

    public Entry? this[string guildId] => byGuild.GetValueOrDefault(guildId);

    /// <summary>The running event's week, else the last one's.</summary>
    public static int ShownWeek(Population world) =>
        GuildRules.IsBossWeek(world.Week) ? world.Week - 1
        : world.Now >= Start(world, world.Week) ? world.Week
        : world.Week - 2;

    public static DateTime Start(Population world, int week) => GuildRules.EventStart(week, Days(world));

    public static int Days(Population world) => world.Content.Constant("EventsDuration");

    public static SmashWeek Of(Population world, int week)
    {
        var weeks = computed.GetOrCreateValue(world);
        if (weeks.TryGetValue(week, out var known))
            return known;
        // The sum holds for a minute, and for good once the event is over.
        var stamp = $"{(world.Week > week ? 0 : world.Minute)} {world.Store.Stamp(SmashClub.Kind(week))}{SmashCrowd.Stamp(world)}";
        return weeks[week] = world.Keep($"smash week {week}", stamp, () => new SmashWeek(world, week));
    }

    public static void Forget(Population world) => computed.Remove(world);

    public static bool IsQualified(Population world, GuildInfo guild, int members, int withCharms, int week) =>
        new SmashRules(world.Tuning) is var rules
        && guild.Founded <= Start(world, week)
        && members >= rules.NeededMembers
        && withCharms >= rules.NeededWithCharms;

    SmashWeek(Population world, int week)
    {
        (Week, start, bossDays) = (week, Start(world, week), Days(world) - 1);
        var isOver = world.Week > week;
        var until = isOver ? GameCalendar.LastMinuteOf(week) : world.Now;
        DaysOver = Math.Clamp(DayOf(until), 0, bossDays);

        var (clubs, crowds) = (world.Store.All<SmashClub>(SmashClub.Kind(week)), SmashCrowd.Of(world, week));
        foreach (var guild in world.Guilds)
        {
            var (crowd, club) = (crowds[guild.Id], clubs.GetValueOrDefault(guild.Id));
            if (club is null && !IsQualified(world, guild, crowd.Size, crowd.Players.Length, week))
                continue;
            var entry = byGuild[guild.Id] = new(guild.Id, crowd.BossAttacks(until).Concat(club?.BossAttacks ?? []))
            {
                Boards = crowd.Boards(until, bossDays),
            };
            foreach (var raid in club?.Log.Where(static raid => raid.Raider is not null) ?? [])
                AddPoints(entry, raid.Raider!, raid.Points);
            foreach (var attack in club?.BossAttacks ?? [])
                AddAttack(entry, attack);
            foreach (var (id, lost) in club?.Lost ?? [])
                TakePoints(entry, id, lost);
        }
        foreach (var club in clubs.Values)
            StealPoints(club);

        var rules = new SmashRules(world.Tuning);
        for (var day = 0; day <= Math.Min(DaysOver, bossDays - 1); day++)
            foreach (var (place, entry) in ByDamage(day).Index())
            {
                entry.DayPlaces.Add(place);
                if (day < DaysOver)
                    AddDayPoints(entry, day, rules, isOver ? null : clubs.GetValueOrDefault(entry.GuildId));
            }

        foreach (var (guildId, club) in clubs)
            if (club.FinalBoards is { } final)
                this[guildId]?.Boards = final;
        Ranking = [.. byGuild.Values.OrderByDescending(static entry => entry.Boards.TotalPoints)];
        foreach (var (place, entry) in Ranking.Index())
            entry.Place = place;
    }

    Dictionary<string, Entry> ByMember => field ??= ListMembers();

    /// <summary>Somebody who scored for two guilds counts for the one with fewer points.</summary>
    Dictionary<string, Entry> ListMembers()
    {
        Dictionary<string, Entry> members = [];
        foreach (var entry in Ranking)
        foreach (var id in entry.Boards.SmashPoints.Keys)
            members[id] = entry;
        return members;
    }

    /// <summary>A win at a location without a shield takes a point from the defender, but never the last one.</summary>
    void StealPoints(SmashClub club)
    {
        foreach (var raid in club.Log.Where(static raid => raid is { Raider: not null, IsWin: true, BattleShields: 0 }))
            if (
                club
                    .Rivals.Select(id => this[id])
                    .FirstOrDefault(rival => rival?.Boards.SmashPoints.GetValueOrDefault(raid.Opponent.Id) > 1) is
                { } victim
            )
                TakePoints(victim, raid.Opponent.Id, 1);
    }

    /// <param name="club">While the event runs, its accounts get a day's points only once they have claimed it.</param>
    static void AddDayPoints(Entry entry, int day, SmashRules rules, SmashClub? club)
    {
        var (bracket, points) = (rules.GetClubBracketTier(entry.DayPlaces[day]), 0);
        foreach (var (rank, (id, damage)) in entry.Boards.GetBossDamageByDay(day).Index())
        {
            if (rank == 0 || SmashRules.MemberTiers.Contains(rank))
                points = rules.GetSmashPointsReward(SmashRules.GetPlayerBracketTier(rank), bracket, day);
            if (damage > 0 && club?.Claimed.GetValueOrDefault(id)?.Contains(day) != false)
                AddPoints(entry, id, points);
        }
    }

    public List<Entry> ByDamage(int day) => [.. byGuild.Values.OrderByDescending(entry => entry.Boards.Damage(day))];

    int DayOf(DateTime moment) => GameCalendar.Day(moment) - GameCalendar.Day(start);

    /// <summary>What six of the wanted fighters deal in one attack at this level. SmashTests compares it with real fights.</summary>
    public static double TypicalDamage(int level) => 1.3 * Math.Pow(level, 2.45);

    static void AddPoints(Entry entry, string id, int points) => entry.Boards.SmashPoints.Raise(id, points);

    static void TakePoints(Entry entry, string id, int points)
    {
        entry.Boards.SmashNegativePoints.Raise(id, -points);
        AddPoints(entry, id, -points);
    }

    void AddAttack(Entry entry, SmashBossAttack attack)
    {
        var (boards, id, day) = (entry.Boards, attack.PlayFabId, DayOf(attack.Time));
        if (boards.SmashBossDamage.TryAdd(id, new long[bossDays]))
            boards.SmashBossAttacks[id] = new long[bossDays];
        boards.SmashBossDamage[id][day] += attack.Dmg;
        boards.SmashBossAttacks[id][day] = Math.Max(boards.SmashBossAttacks[id][day], attack.Dmg);
        AddPoints(entry, id, 0);
    }

    // ---------- the players' boards ----------

    /// <summary>For accounts and generated players alike.</summary>
    public static int Score(Profile who, StatisticsType statistic) =>
        who.HasUnlocked(XpUnlockType.Charms) && Of(who.World, ShownWeek(who.World)).ByMember.GetValueOrDefault(who.Id) is { } entry
            ? entry.Boards.Statistic(who.Id, statistic)
            : 0;

    [ScoreCurve(StatisticsType.ClubSmashPoints)]
    static int Points(Resident who) => Score(who, StatisticsType.ClubSmashPoints);

    [ScoreCurve(StatisticsType.ClubSmashDamage)]
    static int BestAttack(Resident who) => Score(who, StatisticsType.ClubSmashDamage);

    [ScoreCurve(StatisticsType.ClubSmashDamageTotal)]
    static int TotalDamage(Resident who) => Score(who, StatisticsType.ClubSmashDamageTotal);
}
