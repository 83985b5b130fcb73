using static Rules.Enums;

namespace Backend;

/// <summary>What generated players do in a boss week. They act at their sessions with their own dice, so it does not matter when anybody looks.</summary>
static class Guildmates
{
    /// <summary>The most bosses that generated members put on the list. The rest is room for the player's finds.</summary>
    const int MostBosses = 3;

    /// <summary>Shares of a boss's health: what a guild deals to the lowest tier and to the tenth, the most of one attack, and what is left to the player for a while.</summary>
    const double LowTier = 1.6,
        HighTier = 0.6,
        MostAtOnce = 0.2,
        LeftOver = 0.1;

    /// <summary>The highest boss that they find, as a share of the finder's own reach. So their attacks stay as hard as their rankings say.</summary>
    const double HighestFind = 0.75;

    /// <summary>The factor on their damage after a call for help.</summary>
    const double Helping = 1.25;

    const double BossLifeInDays = 1 / 3.0;

    /// <returns>Somebody has played.</returns>
    public static bool Play(Player player, GuildInfo guild, Hunt hunt)
    {
        var (world, tuning, end) = (player.World, player.Tuning, GameCalendar.EndOfWeek(hunt.Week));
        var mates = world.MembersOf(guild.Id).OfType<Resident>().ToList();
        var until = player.Now < end ? player.Now : end;
        var sessions = (
            from mate in mates
            from at in mate.Habits.Sessions(hunt.Until, until)
            where at >= Guilds.JoinDate(player, guild, mate)
            orderby at, mate.Id
            select (mate, at)
        ).ToList();
        if (sessions.Count == 0)
            return false;
        hunt.Until = until;
        var zeal = Math.Pow(world.AmbitionOf(guild.Id) ?? 0.4, 2);
        var attacks =
            BossLifeInDays * mates.Sum(mate => mate.Habits.HasStopped(end) ? 0 : mate.Habits.SessionsPerDay * mate.Habits.Attendance);
        var start = world.At(GuildClock.EventStart(player, hunt.Week));
        foreach (var (mate, at) in sessions)
        {
            var luck = mate.Luck.About("boss hunt").About(GameCalendar.Minutes(at));
            if (
                at >= hunt.NextFind
                && hunt.Bosses.Count(boss => boss.IsAround(tuning, at) && !hunt.Accounts.Contains(boss.Finder)) < MostBosses
            )
            {
                var level = (int)(ReachOf(start.Find(mate.Id) as Resident ?? mate) * luck.About("level").Between(0.2, HighestFind));
                CallForHelp(player, guild, hunt.Spawn(player, mate.Id, level, at, luck), luck);
                hunt.NextFind = at.AddHours(luck.About("next").Between(4, 6) * (1 - 0.6 * zeal));
            }
            foreach (var boss in hunt.Bosses.FindAll(boss => boss.IsActive(tuning, at)))
            {
                if (boss.Logs!.Exists(log => log.AttackerId == mate.Id && at < log.AttackTime.AddHours(1)))
                    continue;
                var whole = double.Lerp(LowTier, HighTier, Math.Min(1, (boss.Tier - 1) / 9.0)) * (1 + 0.5 * zeal);
                var share = Math.Min(MostAtOnce, whole / attacks) * luck.About(boss.BossId).Between(0.5, 1.5);
                var isLate = boss.EndTime(tuning) - at <= (boss.EndTime(tuning) - boss.StartTime) / 4;
                var damage = Math.Min(
                    (long)(boss.HpCap * share * (hunt.Called.Contains(boss.BossId) ? Helping : 1)),
                    boss.Hp - (isLate ? 0 : (long)(boss.HpCap * LeftOver))
                );
                if (damage > 0)
                    hunt.Hit(tuning, boss, mate.Id, damage, at);
            }
            var total = world.At(at).Find(mate.Id) is Resident then ? DamageTotal(then) : 0;
            hunt.CountUnlisted(
                mate.Id,
                GuildBoard.Curve(player, guild.Id, hunt.Week, at.AddHours(1)),
                (long)total * StatisticsRules.RounderOf(StatisticsType.GuildBossDamageTotal)
            );
        }
        return true;
    }

    /// <summary>The line is dated now, as a client fetches only what is newer than it has.</summary>
    static void CallForHelp(Player player, GuildInfo guild, GuildBossData boss, Luck luck)
    {
        if (boss.IsActive(player.Tuning, player.Now) && luck.About("calls").Chance(0.4))
            ChatLog
                .OfGuild(player.World, guild.Id)
                .Add(
                    new("boss " + boss.BossId, boss.Finder, player.Now)
                    {
                        Text = MivvoEncrypter.Crypt(ChatRules.BOSS_HELP_PREFIX + boss.BossId),
                    }
                );
    }

    // ---------- the rankings of all players ----------

    static int ReachOf(Resident who) => GuildBossRules.ReachOf(who.World.Tuning, who.Grown(Growth.Of.HeroLevel));

    static double EffortOf(Resident who) =>
        GuildRules.IsBossWeek(who.Week) && who.Guild is not null ? who.WeeklyEffort("guild boss", days: 5) : 0;

    /// <summary>Strength sets the limit, and keys how soon it is reached.</summary>
    [ScoreCurve(StatisticsType.GuildSoloLevel)]
    static int SoloLevel(Resident who) =>
        EffortOf(who) is > 0 and var effort ? (int)(ReachOf(who.AtStartOfWeek) * Math.Min(1.1, Math.Sqrt(effort))) : 0;

    /// <summary>A regular player's attacks of a week add up to about one guild boss of their own level.</summary>
    [ScoreCurve(StatisticsType.GuildBossDamageTotal)]
    static int DamageTotal(Resident who) =>
        EffortOf(who) is > 0 and var effort
            ? (int)(
                effort
                * GuildBossRules.HealthOf(who.World.Tuning, ReachOf(who.AtStartOfWeek) * 2 / 3, isSolo: false)
                / StatisticsRules.RounderOf(StatisticsType.GuildBossDamageTotal)
            )
            : 0;
}
