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
/// One Club Smash of all guilds, up to now. Generated players raid and attack the boss at their sessions; what accounts did is
/// stored. Every board, banner and profile reads this one sum, so they agree.
/// </summary>
public sealed class SmashWeek
{
    /// <summary>Of a regular player, with the tickets that milestones and perks bring.</summary>
    const double RaidsPerDay = 16,
        BossAttacksPerRaid = 0.25,
        PointsPerRaid = 1.8,
        PointsPerRaidOnLastDay = 3.2;

    public sealed class Entry(string guildId)
    {
        public string GuildId => guildId;
        public SmashLeaderboards Boards { get; set; } = new();
        public List<SmashBossAttack> BossAttacks { get; } = [];

        /// <summary>By the damage of each boss day that has begun.</summary>
        public List<int> DayPlaces { get; } = [];
        public int Place { get; set; }
    }

    static readonly ConditionalWeakTable<Population, Dictionary<int, SmashWeek>> computed = [];

    readonly Dictionary<string, Entry> byGuild = [],
        byMember = [];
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
        return weeks.TryGetValue(week, out var known) ? known : weeks[week] = new(world, week);
    }

    public static void Forget(Population world) => computed.Remove(world);

    public static bool IsQualified(Population world, GuildInfo guild, IReadOnlyCollection<Profile> members, int week) =>
        new SmashRules(world.Tuning) is var rules
        && guild.Founded <= Start(world, week)
        && members.Count >= rules.NeededMembers
        && members.Count(static member => member.HasUnlocked(XpUnlockType.Charms)) >= rules.NeededWithCharms;

    SmashWeek(Population world, int week)
    {
        (Week, start, bossDays) = (week, Start(world, week), Days(world) - 1);
        var isOver = world.Week > week;
        var until = isOver ? GameCalendar.EndOfWeek(week).AddMinutes(-1) : world.Now;
        DaysOver = Math.Clamp(DayOf(until), 0, bossDays);

        var (clubs, atStart) = (world.Store.All<SmashClub>(SmashClub.Kind(week)), world.At(start));
        foreach (var guild in world.Guilds)
        {
            var (members, club) = (atStart.MembersOf(guild.Id), clubs.GetValueOrDefault(guild.Id));
            if (club is null && !IsQualified(world, guild, members, week))
                continue;
            var entry = byGuild[guild.Id] = new(guild.Id);
            foreach (var who in members.OfType<Resident>().Where(static who => who.HasUnlocked(XpUnlockType.Charms)))
                Play(entry, who, Guilds.MovedIn(world, who.Id) is { } joined && joined > start ? joined : start, until);
            foreach (var raid in club?.Log.Where(static raid => raid.Raider is not null) ?? [])
                AddPoints(entry, raid.Raider!, raid.Points);
            foreach (var attack in club?.BossAttacks ?? [])
                AddAttack(entry, attack);
            foreach (var (id, lost) in club?.Lost ?? [])
                AddPoints(entry, id, entry.Boards.SmashNegativePoints[id] = -lost);
        }

        var rules = new SmashRules(world.Tuning);
        for (var day = 0; day <= Math.Min(DaysOver, bossDays - 1); day++)
            foreach (var (place, entry) in ByDamage(day).Index())
            {
                entry.DayPlaces.Add(place);
                var club = clubs.GetValueOrDefault(entry.GuildId);
                foreach (var (rank, (id, damage)) in day < DaysOver ? entry.Boards.ByDamage(day).Index() : [])
                    if (damage > 0 && (isOver || club?.Claimed.GetValueOrDefault(id)?.Contains(day) != false))
                        AddPoints(entry, id, rules.DayPoints(rank, place, day));
            }

        foreach (var (guildId, club) in clubs)
            if (club.FinalBoards is { } final)
                this[guildId]?.Boards = final;
        Ranking = [.. byGuild.Values.OrderByDescending(static entry => entry.Boards.TotalPoints)];
        foreach (var (place, entry) in Ranking.Index())
        {
            entry.Place = place;
            foreach (var id in entry.Boards.SmashPoints.Keys)
                byMember[id] = entry;
        }
    }

    public List<Entry> ByDamage(int day) => [.. byGuild.Values.OrderByDescending(entry => entry.Boards.Damage(day))];

    int DayOf(DateTime moment) => GameCalendar.Day(moment) - GameCalendar.Day(start);

    void Play(Entry entry, Resident who, DateTime from, DateTime until)
    {
        var luck = who.Luck.About("club smash");
        var perSession = RaidsPerDay * who.Pace * luck.Skewed(0.6, 1.4) * luck.About(Week).Skewed(0.7, 1.3) / who.Habits.SessionsPerDay;
        var blow = TypicalDamage(who.Grown(Growth.Of.HeroLevel)) * luck.About(Week).About("team").Skewed(0.35, 1.2);
        foreach (var at in who.Habits.Sessions(from, until))
        {
            var (dice, hasBoss) = (luck.About(GameCalendar.Minutes(at)), DayOf(at) < bossDays);
            var raids = (int)(perSession * dice.Between(0.5, 1.5) + dice.About(0).Share);
            AddPoints(entry, who.Id, (int)Math.Round(raids * (hasBoss ? PointsPerRaid : PointsPerRaidOnLastDay)));
            for (var attack = hasBoss ? (int)(raids * BossAttacksPerRaid + dice.About(1).Share) : 0; attack > 0; attack--)
                AddAttack(entry, new(who.Id, (long)(blow * dice.About(1 + attack).Between(0.8, 1.2)), at));
        }
    }

    /// <summary>What six of the wanted fighters deal in one attack at this level. SmashTests compares it with real fights.</summary>
    public static double TypicalDamage(int level) => 1.3 * Math.Pow(level, 2.45);

    static void AddPoints(Entry entry, string id, int points) =>
        entry.Boards.SmashPoints[id] = entry.Boards.SmashPoints.GetValueOrDefault(id) + points;

    void AddAttack(Entry entry, SmashBossAttack attack)
    {
        var (boards, id, day) = (entry.Boards, attack.PlayFabId, DayOf(attack.Time));
        if (boards.SmashBossDamage.TryAdd(id, new long[bossDays]))
            boards.SmashBossAttacks[id] = new long[bossDays];
        boards.SmashBossDamage[id][day] += attack.Dmg;
        boards.SmashBossAttacks[id][day] = Math.Max(boards.SmashBossAttacks[id][day], attack.Dmg);
        entry.BossAttacks.Add(attack);
        AddPoints(entry, id, 0);
    }

    // ---------- the players' boards ----------

    /// <summary>For accounts and generated players alike.</summary>
    public static int Score(Profile who, StatisticsType statistic) =>
        who.HasUnlocked(XpUnlockType.Charms) && Of(who.World, ShownWeek(who.World)).byMember.GetValueOrDefault(who.Id) is { } entry
            ? entry.Boards.Statistic(who.Id, statistic)
            : 0;

    [ScoreCurve(StatisticsType.ClubSmashPoints)]
    static int Points(Resident who) => Score(who, StatisticsType.ClubSmashPoints);

    [ScoreCurve(StatisticsType.ClubSmashDamage)]
    static int BestAttack(Resident who) => Score(who, StatisticsType.ClubSmashDamage);

    [ScoreCurve(StatisticsType.ClubSmashDamageTotal)]
    static int TotalDamage(Resident who) => Score(who, StatisticsType.ClubSmashDamageTotal);
}
