/*
 * Tests the guild smash event through a TestClient: raids on rival guilds, attacks on the day's
 * boss, tickets, claims, boards and mail. The constructor runs anew for each test and theory case:
 * it puts the player in a guild, grants and trains the fighters, and leaves the clock at noon of
 * the event's first day, day 0. From there Sleep moves on and logs in again, while a bare move of
 * the clock lets a call arrive late. Raid and Attack only build a call from the first roll on
 * offer; the test has to send it.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public sealed class SmashTests : IDisposable
{
    readonly TestClient client = new TestClient().Enter().Reach(Unlock.Guild, Unlock.Charms).WithLargeBag();
    /// <summary>
    /// Filled once by the constructor, so that Fight can pick a team by kind without asking for the
    /// player's heroes again.
    /// </summary>
    readonly List<(string Id, HeroDataRaw Kind)> fighters = [];
    /// <summary>
    /// The kind indexes that may fight the current boss. Sleep alone refreshes them, so after a
    /// bare move of the clock they are still those of the last login.
    /// </summary>
    int[] wanted = [];

    public SmashTests()
    {
        // The sum is taken before the bitwise or, which gives the first odd week after the current
        // one: week 10 leads to 11, and week 11 to 13.
        var week = GameCalendar.Week(client.Clock.UtcNow) + 1 | 1;
        client.Edit(player =>
        {
            Guilds.Admit(player, player.Id, player.World.Guilds.ElementAt(40), player.Now);
            player.Pay(new(Currency.SmashTickets, 50), new(Currency.SmashBossTickets, 20), new(Currency.Gems, 5000));
            foreach (var kind in player.Content.Heroes.Where(kind => kind.IsElite))
                fighters.Add((player.GrantHero(kind._name, (int)RankType.Master).Id, kind));
        });
        Train(100);
        Sleep((GuildRules.EventStart(week, 5).AddHours(12) - client.Clock.UtcNow).TotalDays);
    }

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Sets every hero the player owns, not just the fighters, and takes the rank from the level so
    /// that the two fit together.
    /// </summary>
    void Train(int level) =>
        client.Edit(player =>
        {
            foreach (var hero in player.Heroes)
                (hero.Level, hero.Rank) = (level, new SmashRules(player.Tuning).RankAt(level));
        });

    /// <summary>
    /// Whole days keep the time of day, so after the constructor each Sleep ends at noon again. The
    /// wanted heroes are read after the login, since they change with the player's day.
    /// </summary>
    void Sleep(double days)
    {
        client.Clock.Advance(TimeSpan.FromDays(days));
        client.Enter();
        client.Edit(player => wanted = EventPayload.SmashHeroes(player));
        Guild();
    }

    JsonNode Guild() => client.Call(new GuildCheckCall())[GuildKeys.Guild]!;

    /// <summary>
    /// The guild's answer holds each part as a string of JSON, so it is unwrapped first and then
    /// deserialized. Each use sends a new GuildCheckCall; a part fetched earlier doesn't follow
    /// later calls.
    /// </summary>
    T Part<T>(string key) => JsonSerializer.Deserialize<T>((string)Guild()[key]!)!;

    /// <summary>
    /// The roll decides both the fight and the faction that may enter, so the team is chosen by
    /// decoding the same roll that is sent.
    /// </summary>
    BattleCall Raid()
    {
        var roll = client.Rolls(MivvoRolls.ClubSmashRolls)[0];
        return Fight(BattleMode.ClubSmash, roll, kind => SmashRules.TeamOf(kind._type) == ClubSmashRollData.Decode(roll).MyFactionRoll);
    }

    BattleCall Attack() =>
        Fight(BattleMode.ClubSmashBoss, client.Rolls(MivvoRolls.SmashBossRolls)[0], kind => wanted.Contains(kind._index));

    /// <summary>
    /// Takes the first six fighters that fit, or fewer if there are not as many, and sends their
    /// ids joined by commas.
    /// </summary>
    BattleCall Fight(BattleMode mode, int roll, Func<HeroDataRaw, bool> fits) =>
        new((int)mode, Value: roll, Id: string.Join(',', fighters.Where(one => fits(one.Kind)).Take(6).Select(one => one.Id)));

    /// <summary>
    /// A count of 55 must survive the step to the next day, but 14 days on, in the next event, the
    /// count is back at the refill amount.
    /// </summary>
    [Fact]
    public void Rerolls_are_kept_overnight_but_not_for_the_next_event()
    {
        client.Edit(player =>
        {
            var (rules, day) = (new SmashRules(player.Tuning), GameCalendar.Day(player.Now));
            var local = new ClubSmashLocal().On(day, rules);
            local.Refreshies = 55;
            Assert.Equal((55, rules.ReSpinsRefillAmount), (local.On(day + 1, rules).Refreshies, local.On(day + 14, rules).Refreshies));
        });
    }

    /// <summary>
    /// Each forged call differs from an acceptable one in one respect, or claims something not yet
    /// reached, and the expected text shows that it was refused for that reason. The save is
    /// compared as a whole before and after, so a refusal that still took a ticket or marked a
    /// claim would show.
    /// </summary>
    [Fact]
    public void What_is_not_earned_or_not_rolled_is_refused_and_costs_nothing()
    {
        var (raid, stranger) = (Raid(), fighters.First(one => !wanted.Contains(one.Kind._index)).Id);
        var outsider = fighters.First(one =>
            !raid.Id!.Contains(one.Id) && SmashRules.TeamOf(one.Kind._type) != ClubSmashRollData.Decode(raid.Value!.Value).MyFactionRoll
        );
        (ICall Call, string Why)[] forged =
        [
            (raid with { Value = raid.Value + 1000 }, "not the fight that was rolled"),
            (raid with { Id = outsider.Id }, "may not enter"),
            (Attack() with { Id = stranger }, "may not enter"),
            (new SmashSpinsCall(6), "rerolls are left"),
            (new SmashBuySpinsCall(), "rerolls left"),
            (new SmashOwnMilestonesCall(1), "reach 0"),
            (new SmashGuildMilestonesCall(17), "more steps"),
            (new SmashPerksCall(-1), "more steps"),
            (new SmashPassCall(1), "needs the Smash Pass"),
            (new SmashDayResultCall(0), "no result"),
            (new SmashGiftsCall(new() { [client.PlayerId] = 1 }), "not sent"),
            (new SmashDamageBoardCall(4), "no boss"),
        ];
        var before = client.Load().ToJsonString();
        Assert.All(forged, one => Assert.Contains(one.Why, client.Refused(one.Call)));
        Assert.Equal(before, client.Load().ToJsonString());

        // Four purchases are accepted in one day, and the fifth must be refused.
        for (var purchase = 0; purchase < 4; purchase++)
            client.Call(new SmashBuyTicketsCall());
        Assert.Contains("all bought", client.Refused(new SmashBuyTicketsCall()));
        // Day 4 is still part of the event but has no boss; one day later raids are refused too.
        Sleep(4);
        Assert.Contains("no boss", client.Refused(Attack()));
        Sleep(1);
        Assert.Contains("not in a running", client.Refused(Raid()));
    }

    /// <summary>
    /// An answer with 1 point is a lost raid. The first win against a target breaks its shield for
    /// 2 points, and each later win against it gives 3.
    /// </summary>
    [Fact]
    public void A_first_win_breaks_the_shield_later_ones_steal_and_all_boards_agree()
    {
        Sleep(1);
        var (broken, wins) = (new HashSet<int>(), 0);
        for (var i = 0; i < 40; i++)
        {
            var raid = Raid();
            var answer = client.Call(raid);
            // A roll of 1234 means target 12, which belongs to the rival guild at index 1.
            var (target, points) = (raid.Value!.Value / 100, (int)answer[SmashKeys.Points]!);
            // The shield is the one met in this raid, so it is checked before the target joins the
            // broken ones. A lost raid leaves it standing.
            Assert.Equal(broken.Contains(target) ? 0 : 1, (int)answer[SmashKeys.Shields]!);
            if (points == 1)
                continue;
            wins++;
            // Add gives true only for a target not yet in the set, so this line both records the
            // win and tells a first win from a later one.
            Assert.Equal(broken.Add(target) ? 2 : 3, points);
            var rival = Part<ClubSmashData>(ClubSmashData.Key).NeighboursGuilds[target / 10];
            client.Edit(player => Assert.Equal(rival.Id, player.World.Find((string?)answer[SmashKeys.Opponent]!["PlayFabId"])!.Guild!.Id));
        }
        Assert.InRange(wins, 14, 38);
        var rivals = Part<ClubSmashData>(ClubSmashData.Key).NeighboursGuilds;
        client.Edit(player =>
        {
            var week = SmashWeek.Of(player.World, player.Week);
            // Only wins beyond the first on a target steal, so the rivals together can't have lost
            // more points than there were such wins.
            Assert.InRange(-rivals.Sum(rival => week[rival.Id]!.Boards.SmashNegativePoints.Values.Sum()), 1, wins - broken.Count);
        });

        var (boards, data) = (Part<SmashLeaderboards>(SmashLeaderboards.Key), Part<ClubSmashData>(ClubSmashData.Key));
        var rows = client.Call(new SmashBoardCall())[SmashKeys.Local]!.AsArray();
        // The local board must hold the own guild's total among the rivals' scores, highest first,
        // and the position in the season results is a zero-based index into the same rows.
        Assert.Equal(
            data.NeighboursGuilds.Select(rival => rival.SmashPoints).Append(boards.TotalPoints).OrderDescending(),
            rows.Select(row => (int)row!["score"]!)
        );
        Assert.Equal(boards.TotalPoints, (int)rows[data.SeasonResults.LocalRivalsPosition]!["score"]!);
        // A member's score can fall below zero when points are stolen, while the statistic stops
        // at zero.
        client.Edit(player =>
            Assert.All(
                boards.SmashPoints,
                one => Assert.Equal(Math.Max(0, one.Value), player.World.Find(one.Key)![StatisticsType.ClubSmashPoints])
            )
        );
    }

    /// <summary>
    /// From noon, twelve hours and a second lead just past midnight. The first call comes without a
    /// new login and so pays for day 0; after Enter the same call pays for day 1.
    /// </summary>
    [Fact]
    public void Tickets_that_arrive_just_after_midnight_are_those_of_the_day_before()
    {
        var (rules, before) = (new SmashRules(client.Tuning), client.Balance(Currency.SmashTickets));
        client.Clock.Advance(TimeSpan.FromHours(12) + TimeSpan.FromSeconds(1));
        client.Call(new SmashTicketsCall());
        client.Enter().Call(new SmashTicketsCall());
        Assert.Equal(before + rules.DailyTickets(0) + rules.DailyTickets(1), client.Balance(Currency.SmashTickets));
    }

    /// <summary>
    /// The last boss stands on day 3. The clock moves on to day 4 without a login, and the damage
    /// must still land at index 3.
    /// </summary>
    [Fact]
    public void An_attack_that_arrives_just_after_the_last_boss_has_left_counts_for_its_day()
    {
        Sleep(3);
        client.Clock.Advance(TimeSpan.FromHours(12)); // without a login: the player's day goes on
        var damage = (long)client.Call(Attack())[SmashKeys.BossDamage]!;
        Assert.Equal(damage, Part<SmashLeaderboards>(SmashLeaderboards.Key).SmashBossDamage[client.PlayerId][3]);
    }

    /// <summary>
    /// The raid is built on day 4, before the clock passes the event's last midnight. Tickets and
    /// raid are still taken as long as the player has not logged in again; after Enter the same
    /// ticket call is refused.
    /// </summary>
    [Fact]
    public void What_arrives_just_after_the_last_midnight_still_counts()
    {
        Sleep(4);
        var (rules, raid, before) = (new SmashRules(client.Tuning), Raid(), client.Balance(Currency.SmashTickets));
        client.Clock.Advance(TimeSpan.FromHours(12) + TimeSpan.FromSeconds(1));
        client.Call(new SmashTicketsCall());
        Assert.Equal(before + rules.DailyTickets(4), client.Balance(Currency.SmashTickets));
        client.Call(raid);
        client.Enter();
        Assert.Contains("not in a running", client.Refused(new SmashTicketsCall()));
        Assert.True(Part<SmashLeaderboards>(SmashLeaderboards.Key).SmashPoints[client.PlayerId] > 0);
    }

    /// <summary>
    /// Boss damage on two days, the pass and the guild's progress leave something unclaimed of each
    /// kind. The player is then put out, stays away for 28 days and returns to the same guild, by
    /// which time a later event is running.
    /// </summary>
    [Fact]
    public void Claims_pay_once_and_what_is_left_comes_by_mail_after_a_month_away_also_for_a_member_who_was_put_out()
    {
        client.Call(Attack());
        Assert.True(client.Buy(PurchaseType.ClubSmashPass));
        Sleep(1);
        client.Call(Attack());
        foreach (var call in (ICall[])[new SmashTicketsCall(), new SmashDayResultCall(0)])
        {
            var before = client.Balance(Currency.SmashTickets);
            client.Call(call);
            var paid = client.Balance(Currency.SmashTickets);
            client.Call(call);
            Assert.True(paid > before && paid == client.Balance(Currency.SmashTickets));
        }

        client.Edit(player => Guilds.Dismiss(player, player.Id, Guilds.Require(player)));
        Sleep(28);
        client.Edit(player => Guilds.Admit(player, player.Id, player.World.Guilds.ElementAt(40), player.Now));
        Sleep(1);
        var letters = client.Record(UserDataType.MailData).AsArray().Select(mail => (string?)mail!["Message"]).ToList();
        // Each message has to be there exactly once: a missing letter loses a reward, and a second
        // one would pay it twice.
        Assert.All(
            ["smash_day_mail_msg", "smash_pass_mail_msg", "guild_season_unclaimed_msg", "guild_milestones_unclaimed_msg"],
            key => Assert.Single(letters, key)
        );
        Assert.Equal(["SmashBoss", "SmashPoints"], client.Record(UserDataType.HallOfFame).AsObject().Select(entry => entry.Key).Order());
        // The damage of the old event must not be carried into the running one.
        Assert.Equal(0, Part<SmashLeaderboards>(SmashLeaderboards.Key).SmashBossDamage.GetValueOrDefault(client.PlayerId)?.Sum() ?? 0);
    }

    /// <summary>
    /// The cases run from a player who raids and attacks down to one who does nothing. Even the
    /// last can claim guild milestones and perks, since those go by the points of the whole guild.
    /// At level 1 the single raid is lost but gives a point, which must still be on the board after
    /// four days.
    /// </summary>
    [Theory]
    [InlineData(6, 2, true)]
    [InlineData(1, 0, false)] // rivals would take the only point
    [InlineData(0, 1, true)]
    [InlineData(0, 0, true)]
    public void However_little_somebody_has_played_what_they_could_have_claimed_comes_by_mail(int raids, int attacks, bool isStrong)
    {
        if (!isStrong)
            Train(1);
        for (var i = 0; i < raids; i++)
            client.Call(Raid());
        for (var i = 0; i < attacks; i++)
            client.Call(Attack());
        Sleep(4);
        var (rules, boards) = (new SmashRules(client.Tuning), Part<SmashLeaderboards>(SmashLeaderboards.Key));
        Assert.Equal(raids > 0, boards.SmashPoints.GetValueOrDefault(client.PlayerId) > 0);
        using var twins = new Twins(client);
        Assert.Equal(attacks > 0, twins.Claim(new SmashDayResultCall(0)));
        // The result is not checked, because the first own milestone may or may not be within
        // reach of so few raids.
        twins.Claim(new SmashOwnMilestonesCall(1));
        Assert.True(twins.Claim(new SmashGuildMilestonesCall(Reached(rules.Milestones(isLocal: false)))));
        Assert.True(twins.Claim(new SmashPerksCall(Reached(rules.Perks))));
        Assert.Empty(twins.Differences());

        // Counts the steps, from the first, that the guild's total has reached; the claims take
        // this count as their argument.
        int Reached(List<SmashStep> ladder) => SmashRules.Ready(ladder, 0, boards.TotalPoints).Count;
    }

    /// <summary>
    /// The guild's total must grow over a day in which the player does nothing, and a member moved
    /// out of the guild must vanish from the damage board.
    /// </summary>
    [Fact]
    public void The_kept_scores_follow_the_clock_and_a_member_who_is_put_out()
    {
        var before = Part<SmashLeaderboards>(SmashLeaderboards.Key).TotalPoints;
        Sleep(1);
        var boards = Part<SmashLeaderboards>(SmashLeaderboards.Key);
        Assert.True(boards.TotalPoints > before);

        var gone = boards.SmashBossDamage.Keys.First();
        client.Edit(player => player.World.MoveToGuild(gone, null));
        Assert.DoesNotContain(gone, Part<SmashLeaderboards>(SmashLeaderboards.Key).SmashBossDamage.Keys);
    }

    /// <summary>
    /// The mean of six attacks evens out single fights. The bounds are wide: typical damage of 900
    /// would allow anything from 300 to 2700.
    /// </summary>
    [Theory]
    [InlineData(80)]
    [InlineData(130)]
    [InlineData(200)]
    [InlineData(280)]
    public void Generated_players_hit_the_boss_about_as_hard_as_a_real_team(int level)
    {
        Train(level);
        var real = Enumerable.Range(0, 6).Average(_ => (long)client.Call(Attack())[SmashKeys.BossDamage]!);
        Assert.InRange(real, SmashWeek.TypicalDamage(level) / 3, SmashWeek.TypicalDamage(level) * 3);
    }
}
