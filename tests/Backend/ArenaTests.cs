using System.Text.Json.Nodes;
using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class ArenaTests
{
    static TestClient Entered(int level)
    {
        var client = new TestClient().Enter().Reach(Unlock.Arena);
        client.Edit(player =>
        {
            var team = new JsonObject();
            for (var slot = 0; slot < 6; slot++)
            {
                var hero = player.GrantHero((HeroName)(20 + slot), 0);
                (hero.Level, team[$"{slot}"]) = (level, hero.Id);
            }
            player.Records.Set(UserDataType.Teams, new JsonObject { ["0"] = team });
        });
        client.Call(new ArenaCheckupCall());
        return client;
    }

    static BattleCall Attack(JsonNode? profile, string? log = null) =>
        new((int)BattleMode.Arena, "0", Id: (string?)profile!["PlayFabId"], Msg: log);

    static JsonNode Match(TestClient client) => client.Record(UserDataType.ArenaMatches)[0]!;

    static void Sleep(TestClient client, double hours)
    {
        client.Clock.Advance(TimeSpan.FromHours(hours));
        client.Enter();
    }

    [JunkExample]
    static CollectArenaResultsCall Season(Player player)
    {
        ArenaSeason.Join(player);
        ArenaSeason.Turn(player);
        return new();
    }

    [JunkExample]
    static CollectArenaMilestonesCall Milestone(Player player)
    {
        player.Grant(Currency.ArenaCoins, 100);
        return new([1, 0]);
    }

    [Theory]
    [InlineData(1000, 1000, 16, -16)]
    [InlineData(0, 0, 16, 0)]
    [InlineData(100, 400, 31, -1)]
    [InlineData(1000, 1400, 29, -3)]
    [InlineData(2000, 100, 1, -32)]
    [InlineData(1200, 1300, 20, -12)]
    [InlineData(10, 10, 16, 0)]
    public void Trophies_are_an_Elo_rating(int mine, int enemy, int win, int defeat) =>
        Assert.Equal((win, defeat), (ArenaRules.CalculateElo(mine, enemy, true), ArenaRules.CalculateElo(mine, enemy, false)));

    [Fact]
    public void What_is_not_on_offer_is_refused()
    {
        using var client = Entered(level: 1);
        var first = Match(client);
        Assert.Contains("no recent defeat", client.Refused(Attack(first, ArenaRules.AttackMode)));
        client.Call(Attack(first));
        client.Call(Attack(first, ArenaRules.AttackMode));
        var second = client
            .Record(UserDataType.ArenaMatches)
            .AsArray()
            .First(match => $"{match!["PlayFabId"]}" != $"{first["PlayFabId"]}")!;
        client.Call(Attack(second));
        client.Edit(player =>
        {
            player.Charge(Currency.ArenaTicket, player.Wallet[Currency.ArenaTicket]);
            player.Charge(Currency.Gems, player.Wallet[Currency.Gems]);
            player.Grant(Currency.ArenaCoins, 30);
        });
        foreach (
            var (call, reason) in (ReadOnlySpan<(ICall, string)>)
                [
                    (new BattleCall((int)BattleMode.Arena, "0", Id: client.PlayerId), "not offered"),
                    (Attack(first, ArenaRules.AttackMode), "taken revenge"),
                    (Attack(second, ArenaRules.DefenseMode), "no recent defeat"),
                    (Attack(Match(client)), "Gems are needed"),
                    (new CollectArenaResultsCall(), "No season"),
                    (new CollectArenaMilestonesCall([0, 0]), "already"),
                    (new CollectArenaMilestonesCall([1]), "not been reached"),
                ]
        )
            Assert.Contains(reason, client.Refused(call));
        Sleep(client, 26);
        Assert.Contains("no recent defeat", client.Refused(Attack(second, ArenaRules.AttackMode)));
    }

    /// <summary>Until the next login the player sees the world of the day before.</summary>
    [Fact]
    public void Opponents_drawn_after_midnight_fight_as_they_are_shown()
    {
        using var client = Entered(level: 1);
        client.Clock.Advance(TimeSpan.FromHours(20)); // the tests begin at noon
        client.Call(new RefreshOpponentsCall());
        client.Edit(static player =>
            Assert.All(
                player.Records.Array(UserDataType.ArenaMatches).OfType<JsonObject>(),
                shown => Assert.True(JsonNode.DeepEquals(shown, Fought(player, shown)))
            )
        );

        static JsonObject Fought(Player player, JsonObject shown) =>
            Opponent.Of(player, shown, ArenaOpponents.OfferedAt(player))!.Who.ToJsonWith([UserDataType.ArenaTeamData]);
    }

    [Fact]
    public void A_revenge_is_against_the_team_that_the_log_shows()
    {
        using var client = Entered(level: 1);
        client.Clock.Advance(TimeSpan.FromHours(10));
        JsonNode shown = null!;
        client.Edit(player =>
            shown = player
                .Records.Array(UserDataType.ArenaMatches)
                .OfType<JsonObject>()
                .First(match => Team(Opponent.Of(player, match, player.World.Now)!) != $"{match["ArenaTeamData"]}") // they have grown since
                .DeepClone()
        );
        client.Call(Attack(shown));
        client.Edit(player =>
            Assert.Equal($"{shown["ArenaTeamData"]}", Team(ArenaLogs.TakeRevenge(player, (string?)shown["PlayFabId"], isAttack: true)))
        );

        static string Team(Opponent opponent) => $"{opponent.Who.ToJsonWith([UserDataType.ArenaTeamData])["ArenaTeamData"]}";
    }

    [Fact]
    public void A_changed_team_has_its_new_power_at_once_where_it_defends()
    {
        using var client = Entered(level: 1);
        client.Edit(player =>
        {
            var before = player.Statistics[StatisticsType.DefenseTeamPower];
            var team = (JsonObject)player.Records.Object(UserDataType.Teams).DeepClone();
            team["0"]!.AsObject().Remove("5");
            SavedTeams.SaveChanges(player, team.ToJsonString(), withDefence: false);
            Assert.InRange(player.Statistics[StatisticsType.DefenseTeamPower], 1, before - 1);
        });
    }

    /// <summary>It counts the present division.</summary>
    [Fact]
    public void An_achievement_is_not_lost_with_the_division_that_reached_it()
    {
        using var client = Entered(level: 1);
        client.Edit(static player => player.Statistics[StatisticsType.ArenaDivision] = 5);
        Sleep(client, 7 * 24);
        var letter = client.Record(UserDataType.MailData).AsArray().Single(static mail => (string?)mail!["Title"] == "achievements");
        Assert.Equal(20 + 30 + 40 + 50 + 75, (int)letter!["Rewards"]!["Gems"]!);
    }

    [Theory, InlineData(7), InlineData(60)]
    public void After_days_away_the_division_fits_the_trophies(int days)
    {
        using var client = Entered(level: 1);
        client.Edit(player => player.Statistics[StatisticsType.ArenaPoints] = 2000);
        Sleep(client, days * 24);
        client.Edit(player =>
        {
            var trophies = player.Statistics[StatisticsType.ArenaPoints];
            Assert.NotEqual(2000, trophies);
            Assert.Equal(player.World.DivisionOf(trophies), player.Statistics[StatisticsType.ArenaDivision]);
        });
    }

    [Fact]
    public void Old_season_results_say_who_is_still_playing()
    {
        using var client = Entered(level: 1);
        Sleep(client, 60 * 24);
        client.Edit(player =>
            Assert.All(
                player.Records.Get(DivisionData.Key).SeasonResults!.Players,
                member =>
                    Assert.Equal(
                        player.World.Find((string)member!["PlayFabId"]!)!.LastSeen,
                        GameCalendar.Zero.AddMinutes((int)member["LastLoginInMinutes"]!)
                    )
            )
        );
    }

    [Fact]
    public void Refreshes_end_until_the_next_battle()
    {
        using var client = Entered(level: 1);
        for (var i = 0; i < 5; i++)
            Assert.False(client.Call(new RefreshOpponentsCall()).ContainsKey("warning"));
        var last = client.Record(UserDataType.ArenaMatches).ToJsonString();
        Assert.True(client.Call(new RefreshOpponentsCall()).ContainsKey("warning"));
        Assert.Equal(last, client.Record(UserDataType.ArenaMatches).ToJsonString());
        client.Call(Attack(Match(client)));
        Assert.False(client.Call(new RefreshOpponentsCall()).ContainsKey("warning"));
    }

    [Fact]
    public void The_log_keeps_twenty_attacks_with_their_replays_and_an_unclaimed_season_comes_by_mail()
    {
        using var client = Entered(level: 1);
        for (var day = 0; day < 10; day++)
            Sleep(client, 24);

        var log = client.Record(UserDataType.ArenaLogDefense).AsArray();
        Assert.Equal(ArenaRules.LogLength, log.Count);
        foreach (var entry in log)
        {
            var replay = JsonNode.Parse(
                MivvoZip.Decompress((string)client.Call(new LoadReplayCall((string)entry!["ReplayId"]!))["ResultsArenaReplay"]!)
            )!;
            Assert.True(JsonNode.DeepEquals(entry["BattleResults"]!["PvpData"], replay["PvpData"]));
        }
        Assert.Empty(client.Call(new LoadReplayCall("1")));
        Assert.Contains("arena_season_mail_title", client.Record(UserDataType.MailData).ToJsonString());
        Assert.InRange((int)client.Record(UserDataType.HallOfFame)["Arena"]!, 1000, 3000);
    }

    [Theory, InlineData(0), InlineData(400)]
    public void Every_division_has_players_for_a_group(int day)
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            var sizes = player
                .World.At(player.Now.AddDays(day))
                .Ranked(StatisticsType.ArenaPoints)
                .All.CountBy(who => who[StatisticsType.ArenaDivision])
                .ToDictionary();
            Assert.All(Enumerable.Range(0, 24), division => Assert.InRange(sizes.GetValueOrDefault(division), 30, 600));
        });
    }
}
