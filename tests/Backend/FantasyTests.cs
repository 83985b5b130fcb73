/*
 * Checks the fantasy mode: its seeded weekly requirements, perks and villain, its tickets and
 * shops, and how weeks and seasons are settled. Reader gives a client on the first day of a
 * season, Battle saves a team for the current day and returns the call that fights with it, and
 * Pass moves the clock and logs in. Requirements change with the week, so a team from Battle suits
 * only the week it was made in. Today and Book read the state at the moment of the call and must
 * be asked again after a change.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class FantasyTests
{
    static FantasyRules Today(TestClient client) => new(client.Tuning, GameCalendar.Day(client.Clock.UtcNow));

    static FantasyRecord Book(TestClient client) => FantasyRecord.Key.Read(client.Record(UserDataType.FantasyData));

    static void Pass(TestClient client, int days)
    {
        client.Clock.Advance(TimeSpan.FromDays(days));
        client.Enter();
    }

    /// <summary>On the first day of a season.</summary>
    static TestClient Reader(Title title = Title.Production)
    {
        var client = new TestClient(title: title).Enter().Reach(Unlock.Fantasy);
        var today = Today(client);
        // Goes to the first day after the current season. On day 3 of a week with one more to
        // follow, that is 7 * 2 - 3 = 11 days: four to the end of this week and seven for the
        // next. Even on the first day of a season it moves on to the following one.
        Pass(client, 7 * (today.WeeksLeft + 1) - today.Day % 7);
        return client;
    }

    static BattleCall Battle(TestClient client, bool isLegal = true, int level = 120)
    {
        var team = new JsonObject();
        client.Edit(player =>
        {
            var rolls = new FantasyBattleRolls(new(player.Tuning, player.Day));
            var cast = player.Content.Heroes.Where(static hero => !hero.IsEnemyType).ToList();
            // Picks the team by raw power within the requirements of the day. For an illegal team
            // the first fighter is then replaced by one who meets none of them.
            var heroes = rolls.PickFantasyAutoTeam(cast, static hero => hero, static hero => hero._power_raw);
            if (!isLegal)
                heroes[0] = cast.First(hero => !rolls.TeamRequirements.Any(rule => rule.IsMetBy(hero)));
            foreach (var (slot, raw) in heroes.Index())
            {
                // Grants the fighter at the first rank whose level cap allows the wanted level.
                var hero = player.GrantHero(
                    raw._name,
                    Array.FindIndex(player.Tuning.GetArray(TuningStats.Hero_LevelCapsByRank), cap => cap >= level)
                );
                (hero.Level, team[$"{slot}"]) = (level, hero.Id);
            }
            SavedTeams.Save(player, new JsonObject { ["Fantasy"] = team }.ToJsonString());
        });
        // The call carries only the key under which the team was saved, so both names must be the
        // same.
        return new((int)BattleMode.Fantasy, TeamKey: "Fantasy");
    }

    [Theory]
    [InlineData(0, 1559595546, 1755192844, 1649316166)]
    [InlineData(1, 534011718, 237820880, 1002897798)]
    [InlineData(-42, 1434747710, 302596119, 269548474)]
    public void The_generator_keeps_its_sequence(int seed, params int[] draws)
    {
        // Pins the exact numbers, which are those that .NET's Random gives for the same seeds;
        // there a negative seed counts as its absolute value. A generator that differs in any draw
        // would change what is derived from a seed.
        var random = new SeededRandom(seed);
        Assert.Equal(draws, draws.Select(_ => random.Next()).ToArray());
    }

    [Fact]
    public void A_week_has_its_requirements_perks_and_villain()
    {
        using var client = new TestClient().Enter();
        var week = FantasyRules.OfWeek(client.Tuning, 365);
        Assert.Equal(
            [new(ColorType.Green, 4), new(HeroClass.Support, 3), new(ColorType.Yellow, 2)],
            new FantasyBattleRolls(317, 1).TeamRequirements
        );
        Assert.Equal(
            [new(HeroClass.Brawler, 4), new(ColorType.Red, 3), new(HeroClass.Finisher, 2)],
            new FantasyBattleRolls(1, 1).TeamRequirements
        );
        Assert.Equal([8, 7, 4, 1, 0], new FantasyBattleRolls(week).EnemyPerkRolls);
        // Names the leading enemy of ten weeks in a row from the launch week, so a change in their
        // order shows up here.
        Assert.Equal(
            "Rex Duke Kotaro Toro Laguna Mazu Lily Mogu Lily Laguna",
            string.Join(
                ' ',
                Enumerable
                    .Range(week.LaunchWeek, 10)
                    .Select(w => FantasyTeamHelper.LoadFantasyEnemyTeam(FantasyRules.OfWeek(client.Tuning, w), 0)[0].Hero)
            )
        );
    }

    [Fact]
    public void Every_week_of_the_next_years_has_a_legal_team()
    {
        // A team needs three fighters who meet two requirements at once. With few of them to collect, a player could be locked out for a season.
        const int enough = 6,
            safeWeeks = 2 * 52;
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            for (var week = player.Week; week < player.Week + 52 * 7; week++)
            {
                var rolls = new FantasyBattleRolls(FantasyRules.OfWeek(player.Tuning, week));
                // Only fighters launched by that week count, so later weeks can draw on a larger
                // cast.
                var cast = player.Content.Heroes.Where(hero => !hero.IsEnemyType && hero.IsLaunchedIn(week));
                Assert.False(
                    rolls.IsTeamInvalid(rolls.PickFantasyAutoTeam(cast, static hero => hero, static hero => hero._power_raw)),
                    $"week {week}"
                );
                // In the weeks pinned above, the first and third requirement are of one kind and
                // the second of the other, such as colour, class, colour. A fighter who meets two
                // therefore meets the second and one of the others. The minimum of 6 is demanded
                // for the first 104 weeks; after that a legal team is enough.
                var rules = rolls.TeamRequirements;
                if (week < player.Week + safeWeeks)
                    Assert.True(
                        cast.Count(hero => rules[1].IsMetBy(hero) && (rules[0].IsMetBy(hero) || rules[2].IsMetBy(hero))) >= enough,
                        $"week {week} asks for too rare fighters"
                    );
            }
        });
    }

    [Fact]
    public void What_is_forged_is_refused()
    {
        using var client = Reader();
        Assert.Contains("FantasyTickets", client.Refused(Battle(client)));
        client.Call(new FantasyTicketsCall());
        // The second call is accepted but adds nothing, as the balance of one day's tickets shows.
        client.Call(new FantasyTicketsCall());
        Assert.Equal(Today(client).DailyTicketAmount, client.Balance(Currency.FantasyTickets));
        Assert.Contains("requirements", client.Refused(Battle(client, isLegal: false)));
        // With gems and soft currency at hand, the shop refusals below come from their own rules.
        // The hard currency is left out, which is why the first hero is refused for want of it.
        client.Edit(static player => player.Pay(new Reward(Currency.Gems, 5000), new Reward(Currency.FantasySoft, 5000)));
        // Uses up the pack, so that the same purchase in the list is a second one.
        client.Call(new MarketBuyCall(FantasyShops.Tickets, Attempts: FantasyRules.TicketPack));
        foreach (
            var (call, why) in ((ICall, string)[])
                [
                    (new FantasyTierCall(), "not reached"),
                    (new FantasyMilestonesCall(1), "boxes"),
                    (new FantasyPerkChoicesCall([0]), "cannot be chosen"),
                    (new FantasyWeekCall(), "no reward"),
                    (new FantasyFinaleCall(), "no reward"),
                    (new MarketBuyCall(FantasyShops.Offers, AttemptList: [100, 100]), "not for sale"),
                    (new MarketBuyCall(FantasyShops.Offers, AttemptList: [103]), "locked"),
                    (new MarketBuyCall(FantasyShops.Heroes, 0), "FantasyHard"),
                    (new MarketBuyCall(FantasyShops.Heroes, 99), "not for sale"),
                    (new MarketBuyCall(FantasyShops.Tickets, Attempts: FantasyRules.TicketPack), "not for sale"),
                    (new MarketBuyCall(FantasyShops.Tickets, Attempts: 11), "not for sale"),
                ]
        )
            Assert.Contains(why, client.Refused(call));
        Assert.Equal((true, false), (client.Buy(PurchaseType.FantasyBundle), client.Buy(PurchaseType.FantasyBundle)));
        // The team is made while the battles are open, and two days later the call is refused
        // because they have closed, before any question of the team.
        var battle = Battle(client);
        Pass(client, 2);
        Assert.Contains("closed", client.Refused(battle));
    }

    [Fact]
    public void On_the_development_title_it_runs_all_week()
    {
        using var client = Reader(Title.Development);
        // The sixth day of the week, when the production title has long closed its battles.
        Pass(client, 5);
        client.Call(new FantasyTicketsCall());
        client.Call(Battle(client));
        Assert.Equal(1, Book(client).TicketsUsed);
    }

    [Fact]
    public void A_player_who_stays_away_gets_the_week_and_the_season_by_mail()
    {
        using var client = Reader();
        client.Edit(static player =>
            (player.Records.Get(FantasyRecord.Key).Level, player.Records.Get(FantasyRecord.Key).PerkPoints) = (900, 50)
        );
        client.Edit(static player => player.Records.Get(FantasyRecord.Key).TicketsUsed = 2);
        // Two weeks end in one absence. The first keeps level 900 and place 0; the second, in
        // which nothing was played, gets 0 and the place -1.
        Pass(client, 14);
        Assert.Equal([900, 0], Book(client).WeekResults);
        Assert.Equal([0, -1], Book(client).WeekPositions);
        // 35 days have now passed since the season began: its four weeks and one of the next,
        // hence a single week result. The perk points start again from 0, and the idle weeks must
        // not have sent letters of their own.
        Pass(client, 21);
        Assert.Equal((0, -1, 1), (Book(client).PerkPoints, Book(client).FinalePosition, Book(client).WeekResults.Count));
        Assert.Equal(
            ["fantasy_mail_week", "fantasy_mail_season"],
            client
                .Record(UserDataType.MailData)
                .AsArray()
                .Select(static mail => (string)mail!["Title"]!)
                .Where(static title => title.StartsWith("fantasy_mail"))
        );
        Assert.Equal(0, (int)client.Record(UserDataType.HallOfFame)["Fantasy"]!);
        // Five parts and a milestone of the week, and the perk steps that 50 points and those of the parts had reached when the season ended.
        Assert.Equal(
            [(11, null), (null, 195)],
            MailTests
                .Unclaimed(client, "fantasy_event_title")
                .Select(static mail => ((int?)mail["Rewards"]!["FantasyTickets"], (int?)mail["Rewards"]!["FantasySoft"]))
        );
    }

    [Theory, InlineData(120), InlineData(280)]
    public void A_weeks_tickets_take_a_team_about_as_far_as_the_other_players_of_its_level(int level)
    {
        using var client = Reader();
        var reached = new List<int>();
        for (var week = 0; week < 3; week++, Pass(client, 7))
        {
            // Made anew each week, because the requirements of the last one no longer hold.
            var battle = Battle(client, level: level);
            client.Edit(static player => player.Grant(Currency.FantasyTickets, 20));
            for (var i = 0; i < 20; i++)
                client.Call(battle);
            // Read before the loop passes the week, since the level starts again from 0 in the
            // next one.
            reached.Add(Book(client).Level);
        }
        // The average of three weeks evens out the luck of single ones. A result of 1 means as
        // many chapters as expected for the level, and the bounds allow a fifth less or a quarter
        // more.
        Assert.InRange(reached.Average() / (level * FantasyWeeks.ChaptersPerHeroLevel), 0.8, 1.25);
    }
}
