using static Rules.Enums;

namespace Backend;

/// <summary>One guild's boss week.</summary>
public sealed class Hunt
{
    const int LastShown = 20;

    public int Week { get; set; }

    /// <summary>The generated members have played up to this moment.</summary>
    public DateTime Until { get; set; }

    /// <summary>The first of them who plays after this moment finds a boss.</summary>
    public DateTime NextFind { get; set; }
    public int Points { get; set; }

    /// <summary>Those of them that generated members have won. Nothing in a hunt that began before they were counted.</summary>
    public int? PointsOfMates { get; set; }

    /// <summary>The oldest first. Finished ones go when nobody can claim or look at them any more.</summary>
    public List<GuildBossData> Bosses { get; set; } = [];

    public Dictionary<string, long> Damage { get; set; } = [];
    public Dictionary<string, long> Kills { get; set; } = [];
    public Dictionary<string, long> Finds { get; set; } = [];

    /// <summary>The accounts that have taken part, until the week's end is settled with them.</summary>
    public HashSet<string> Accounts { get; set; } = [];

    /// <summary>"boss account" for each claim.</summary>
    public HashSet<string> Claimed { get; set; } = [];

    /// <summary>The bosses for which an account has called for help.</summary>
    public HashSet<string> Called { get; set; } = [];

    /// <summary>The guild's place, from 0, once the week is over.</summary>
    public int? Position { get; set; }

    public GuildBossData? Find(string id) => Bosses.Find(boss => boss.BossId == id);

    public bool Owes(GuildBossData boss, string account) =>
        boss.IsSlayed && boss.Holds(account, BossRole.Participant) && !Claimed.Contains($"{boss.BossId} {account}");

    /// <summary>Marks the boss as claimed, counts the player's roles and returns what is to be paid, at once or by mail.</summary>
    public List<Reward> Claim(Player player, GuildBossData boss)
    {
        Claimed.Add($"{boss.BossId} {player.Id}");
        new Scores(player).CountClaim(boss, player.Id);
        return boss.GetRewardsSummary(player.Tuning, player.Id);
    }

    /// <summary>The bosses that are still around, and those whose rewards wait for the player.</summary>
    public IEnumerable<GuildBossData> ListedFor(Player player) =>
        Bosses.Where(boss => boss.IsAround(player.Tuning, player.Now) || Owes(boss, player.Id));

    /// <summary>The other ones, the newest first.</summary>
    public IEnumerable<GuildBossData> FinishedFor(Player player) => Bosses.Except(ListedFor(player)).Reverse().Take(LastShown);

    public GuildBossSeasonResults? Results() => Position is { } position ? new(Week, Points, position, Damage) : null;

    /// <param name="roll">From 0 to just below 1.</param>
    internal static HeroDataRaw MinionOf(Player player, int level, double roll)
    {
        var minions = GuildBossRules.MinionsOf(player.Tuning, level);
        return player.Content.Hero((HeroName)minions[(int)(roll * minions.Count)]);
    }

    public GuildBossData Spawn(Player player, string finder, int level, DateTime at, Luck luck)
    {
        var (minion, health) = (
            MinionOf(player, level, luck.About("minion").Share),
            GuildBossRules.HealthOf(player.Tuning, level, isSolo: false)
        );
        Add(Finds, finder, 1);
        Bosses.Add(
            new()
            {
                BossId = $"{Week}-{Finds.Values.Sum()}-{luck.About("id").Below(0x10000):x4}",
                Finder = finder,
                StartTime = at,
                WeekId = Week,
                Level = level,
                Tier = GuildBossRules.TierOf(level),
                IsLucky = luck.About("lucky").Chance(GuildBossRules.LuckyChance(player.Tuning)),
                TypeIndex = (int)minion._type,
                MinionIndex = minion._index,
                Hp = health,
                HpCap = health,
                Logs = [],
            }
        );
        return Bosses[^1];
    }

    public void Hit(TuningDB tuning, GuildBossData boss, string attacker, long damage, DateTime at)
    {
        // The latest attack is the finishing one, so no two share a moment.
        if (boss.Logs is [.., var last] && last.AttackTime >= at)
            at = last.AttackTime.AddTicks(1);
        boss.Logs!.Add(new(attacker, damage, at));
        boss.Hp -= damage;
        Add(Damage, attacker, damage);
        if (!boss.IsSlayed)
            return;
        Count(attacker, 1, boss.GuildPointsValue(tuning));
    }

    void Count(string slayer, int kills, int points)
    {
        Add(Kills, slayer, kills);
        PointsOfMates ??= Points;
        Points += points;
        if (!Accounts.Contains(slayer))
            PointsOfMates += points;
    }

    /// <summary>The list shows only some of the bosses that a guild hunts. This member found and slew the others that make up the score.</summary>
    internal void CountUnlisted(string mate, GuildScore score, long damage)
    {
        var kills = score.Kills - (int)Kills.Where(slain => !Accounts.Contains(slain.Key)).Sum(slain => slain.Value);
        if (kills > 0)
            Add(Finds, mate, kills);
        Count(mate, Math.Max(0, kills), Math.Max(0, score.Points - (PointsOfMates ?? Points)));
        Damage[mate] = Math.Max(damage, Damage.GetValueOrDefault(mate));
    }

    internal void Tidy(Player player)
    {
        var done = Bosses.FindAll(boss => !boss.IsAround(player.Tuning, player.Now) && !Accounts.Any(account => Owes(boss, account)));
        Bosses.RemoveAll(done.SkipLast(LastShown).Contains);
    }

    static void Add(Dictionary<string, long> board, string id, long amount) => board[id] = board.GetValueOrDefault(id) + amount;
}

/// <summary>A guild's stored boss weeks, brought up to now: the running one, the last one, and any that an absent account has not been paid for.</summary>
public sealed class Hunts
{
    const string Kind = "boss hunts";

    readonly Player player;
    readonly GuildInfo guild;
    readonly List<Hunt> all;

    Hunts(Player player, GuildInfo guild) =>
        (this.player, this.guild, all) = (player, guild, player.World.Store.Get<List<Hunt>>(Kind, guild.Id) ?? []);

    /// <summary>Null while the event is off.</summary>
    public Hunt? Running => all.Find(hunt => hunt.Week == player.Week);

    /// <summary>The running one, or in the week after it the finished one.</summary>
    public Hunt? Shown => Running ?? all.Find(hunt => hunt.Week == player.Week - 1);

    public static bool IsEventOn(Player player) => GuildRules.IsBossWeek(player.Week) && GuildClock.IsEventOn(player);

    /// <summary>The player's guild, or the one that has put them out since they hunted there.</summary>
    public static GuildInfo? GuildOf(Player player) =>
        Guilds.Of(player)
        ?? player.World.FindGuild(
            player.World.Store.All<List<Hunt>>(Kind).FirstOrDefault(own => own.Value.Exists(hunt => hunt.Accounts.Contains(player.Id))).Key
        );

    public static Hunts Of(Player player, GuildInfo guild)
    {
        var hunts = new Hunts(player, guild);
        if (hunts.Advance())
            hunts.Save();
        return hunts;
    }

    /// <returns>Something has changed.</returns>
    bool Advance()
    {
        var hasChanged = IsEventOn(player) && Running is null;
        if (hasChanged)
            all.Add(new() { Week = player.Week, Until = GuildClock.EventStart(player, player.Week) });
        foreach (var hunt in all)
        {
            hasChanged |= hunt.Position is null && Guildmates.Play(player, guild, hunt);
            if (hunt.Week >= player.Week)
                continue;
            if (hunt.Position is null)
            {
                Publish(hunt);
                (hunt.Position, hasChanged) = (GuildBoard.PlaceOf(player, guild.Id, hunt.Week), true);
            }
            if (hunt.Accounts.Remove(player.Id))
            {
                Settle(hunt);
                hasChanged = true;
            }
        }
        return all.RemoveAll(hunt => hunt.Week < player.Week - 1 && hunt.Accounts.Count == 0) > 0 || hasChanged;
    }

    public void Save()
    {
        if (Running is { } hunt)
        {
            hunt.Tidy(player);
            Publish(hunt);
        }
        player.World.Store.Set(Kind, guild.Id, all);
    }

    /// <summary>The rankings of guilds and of players say the same as the hunt.</summary>
    void Publish(Hunt hunt)
    {
        GuildBoard.SetScore(player, guild.Id, hunt.Week, new(hunt.Points, (int)hunt.Kills.Values.Sum()));
        const StatisticsType total = StatisticsType.GuildBossDamageTotal;
        var world = hunt.Week == player.Week ? player.World : player.World.At(GameCalendar.LastMinuteOf(hunt.Week));
        foreach (var mate in world.MembersOf(guild.Id).OfType<Resident>())
            if ((int)(hunt.Damage.GetValueOrDefault(mate.Id) / StatisticsRules.RounderOf(total)) - mate[total] is not 0 and var more)
                world.ChangeScore(mate.Id, total, more);
    }

    /// <summary>Unclaimed bosses and the reward for the guild's rank come by mail. The season's reward waits in its finale.</summary>
    void Settle(Hunt hunt)
    {
        var left = hunt.Bosses.FindAll(boss => hunt.Owes(boss, player.Id));
        GuildSeasons.Mail(player, "boss_mail_unclaimed", left.SelectMany(boss => hunt.Claim(player, boss)));
        var results = hunt.Results()!;
        if (!results.IsElegible(player.Id))
            return;
        const StatisticsType total = StatisticsType.GuildBossDamageTotal;
        var score = hunt.Damage[player.Id] / StatisticsRules.RounderOf(total);
        BestRanks.RecordWeek(player, HofEvents.GuildBoss, hunt.Week, (int)Math.Min(score, int.MaxValue));
        GuildSeasons.Owe(player, MivvoStats.Guild_LastCollectedWeek, hunt.Week, results.GetGuildSeasonRewards(player.Tuning, player.Id));
        if (Array.FindIndex(GuildBossRules.RANK_FINALE_INDEXES, last => results.GuildPosition < last) is >= 0 and var bracket)
        {
            var rewards = Reward.Sum(GuildBossRules.RankRewards(player.Tuning, bracket));
            Mail.Send(
                player,
                new Letter("boss_mail_rank_title", "guild_rank_finalemail_msg", rewards) { ExtraData = $"{results.GuildPosition + 1}" }
            );
        }
    }
}
