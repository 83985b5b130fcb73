using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>
/// What the generated members of one guild do in one Club Smash, from its first minute to its last. It follows from the world's
/// seed and from who is in the guild, so it is kept between calls until a guild or a membership changes.
/// </summary>
/// <param name="Size">All members when the event began.</param>
/// <param name="Players">The generated ones who had unlocked it.</param>
sealed record SmashCrowd(int Size, SmashCrowd.Member[] Players)
{
    /// <summary>The raids a day of a regular player, including those with the tickets from milestones and perks.</summary>
    const double RaidsPerDay = 16,
        BossAttacksPerRaid = 0.25,
        PointsPerRaid = 1.8,
        PointsPerRaidOnLastDay = 3.2;

    /// <param name="Sessions">The oldest first.</param>
    public sealed record Member(string Id, Session[] Sessions);

    /// <param name="Attacks">The damage of each attack on the boss.</param>
    public readonly record struct Session(DateTime At, int Day, int Points, long[] Attacks);

    public static string Stamp(Population world) => world.GuildsStamp + Guilds.JoinStamp(world);

    public static Dictionary<string, SmashCrowd> Of(Population world, int week) =>
        world.Keep($"smash crowds {week}", Stamp(world), () => PlayAll(world, week));

    static Dictionary<string, SmashCrowd> PlayAll(Population world, int week)
    {
        var start = SmashWeek.Start(world, week);
        var atStart = world.At(start);
        return world.Guilds.ToDictionary(static guild => guild.Id, guild => Play(atStart.MembersOf(guild.Id)));

        SmashCrowd Play(List<Profile> members) =>
            new(
                members.Count,
                [
                    .. from who in members.OfType<Resident>()
                    where who.HasUnlocked(XpUnlockType.Charms)
                    let since = Guilds.MovedIn(world, who.Id) is { } joined && joined > start ? joined : start
                    select new Member(who.Id, [.. Sessions(who, week, since)]),
                ]
            );
    }

    static IEnumerable<Session> Sessions(Resident who, int week, DateTime since)
    {
        var (luck, firstDay) = (who.Luck.About("club smash"), GameCalendar.Day(SmashWeek.Start(who.World, week)));
        var bossDays = SmashWeek.Days(who.World) - 1;
        var perSession = RaidsPerDay * who.Pace * luck.Skewed(0.6, 1.4) * luck.About(week).Skewed(0.7, 1.3) / who.Habits.SessionsPerDay;
        var damage = SmashWeek.TypicalDamage(who.Grown(Growth.Of.HeroLevel)) * luck.About(week).About("team").Skewed(0.35, 1.2);
        foreach (var at in who.Habits.Sessions(since, GameCalendar.LastMinuteOf(week)).Order())
        {
            var (dice, day) = (luck.About(GameCalendar.Minutes(at)), GameCalendar.Day(at) - firstDay);
            var raids = (int)(perSession * dice.Between(0.5, 1.5) + dice.About(0).Share);
            var attacks = new long[day < bossDays ? (int)(raids * BossAttacksPerRaid + dice.About(1).Share) : 0];
            for (var i = 0; i < attacks.Length; i++)
                attacks[i] = (long)(damage * dice.About(2 + i).Between(0.8, 1.2));
            yield return new(at, day, (int)Math.Round(raids * (day < bossDays ? PointsPerRaid : PointsPerRaidOnLastDay)), attacks);
        }
    }

    public IEnumerable<SmashBossAttack> BossAttacks(DateTime until) =>
        from member in Players
        from session in member.Sessions
        where session.At <= until
        from damage in session.Attacks
        select new SmashBossAttack(member.Id, damage, session.At);

    /// <summary>Their scores up to a moment. Who has not played yet is not listed.</summary>
    public SmashLeaderboards Boards(DateTime until, int bossDays)
    {
        var boards = new SmashLeaderboards();
        foreach (var (id, sessions) in Players)
        {
            var (played, points) = (0, 0);
            long[]? sums = null,
                bests = null;
            for (; played < sessions.Length && sessions[played].At <= until; played++)
            {
                var (_, day, gained, attacks) = sessions[played];
                points += gained;
                foreach (var damage in attacks)
                {
                    (sums ??= boards.SmashBossDamage[id] = new long[bossDays])[day] += damage;
                    bests ??= boards.SmashBossAttacks[id] = new long[bossDays];
                    bests[day] = Math.Max(bests[day], damage);
                }
            }
            if (played > 0)
                boards.SmashPoints[id] = points;
        }
        return boards;
    }
}
