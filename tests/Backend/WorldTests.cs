using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public sealed class WorldTests : IDisposable
{
    readonly TestClient client = new TestClient().Enter();

    public void Dispose() => client.Dispose();

    JsonObject Board(string name) => client.Call("GUILD_FETCH_LEADERBOARD", new() { ["name"] = name });

    JsonObject ProfileOf(string id) => client.Call("USER_GET_PROFILE", new() { ["name"] = "full", ["userId"] = id });

    [Fact]
    public void One_look_after_a_week_sees_the_same_world_as_many_looks_during_it()
    {
        for (var hours = 0; hours < 7 * 24; hours += 12)
        {
            Board("HeroLevel");
            client.Clock.Advance(TimeSpan.FromHours(12));
            client.Enter();
        }
        var moment = client.Clock.UtcNow;
        var watched = Everything();
        client.Restart(); // forgets all that was cached
        Assert.Equal(watched, Everything());

        List<string> Everything()
        {
            List<string> all = [];
            client.Edit(player =>
                all = [.. player.World.At(moment).Residents.Select(who => who.ToJson([.. Leaderboards.All]).ToJsonString())]
            );
            return all;
        }
    }

    [Fact]
    public void A_player_on_a_board_is_the_same_in_the_profile_and_in_the_search()
    {
        foreach (var row in Board("Campaign")["local"]!.AsArray().Skip(1).Take(5))
        {
            var profile = ProfileOf((string)row!["PlayFabId"]!);
            Assert.All(row.AsObject(), member => Assert.True(JsonNode.DeepEquals(member.Value, profile[member.Key]), member.Key));
            var found = client.Ask(Requests.FindUser, new() { ["displayName"] = ((string)row["UserName"]!).ToUpperInvariant() });
            Assert.Equal((string?)row["PlayFabId"], (string?)found["playerId"]);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    [InlineData(1800)]
    public void On_any_date_names_are_unique_teams_are_legal_and_every_stage_has_neighbours(int days) =>
        client.Edit(player =>
        {
            var world = player.World.At(player.Now.AddDays(days));
            var all = world.Residents;
            Assert.Equal(all.Count, all.Select(who => who.Name.ToLowerInvariant()).Distinct().Count());
            Assert.All(all, who => Assert.True(DisplayNames.IsAllowed(who.Name) && world.Find(who.Id)?.Name == who.Name, who.Name));
            foreach (var who in all.Where((_, i) => i % 10 == 0))
            {
                foreach (var team in ProfileTeams.All.Select(who.Team).OfType<Backend.Battle.TeamSnapshot>())
                {
                    Assert.Equal(6, team.Fighters.DistinctBy(fighter => fighter.Hero).Count());
                    Assert.All(
                        team.Fighters,
                        fighter =>
                        {
                            var hero = player.Content.Hero(fighter.Hero);
                            Assert.InRange(fighter.Standing.Level, 1, HeroLevels.GetLevelCap(player.Tuning, fighter.Standing));
                            Assert.InRange(
                                fighter.Standing.Rank,
                                player.StartingRank(fighter.Hero),
                                PromotionRules.GetMaxRank(player.Tuning, hero)
                            );
                        }
                    );
                }
                var fought = who.Defence!.Fighters.Select(fighter =>
                    player.Content.Muster.Hero(fighter.Hero, fighter.Standing, 0, gear: fighter.Gear)
                );
                Assert.Equal(who.Power, fought.Sum(fighter => fighter.Stats[(int)BattleStatType.Power]));
            }
            for (var power = 2000; power < all.Max(who => who.Power) * 0.7; power += power / 4)
                Assert.InRange(world.NearPower(power).ElementAt(9).Power, power * 0.9, power * 1.1);
            Assert.All(
                world.Guilds,
                guild =>
                {
                    var members = world.MembersOf(guild.Id);
                    Assert.InRange(members.Count, 10, 26);
                    Assert.Contains(members, member => member.Id == guild.LeaderId);
                    Assert.All(members, member => Assert.Equal(guild.Id, member.Guild?.Id));
                }
            );
        });

    [Fact]
    public void Scores_only_rise_within_a_week_and_only_when_their_owner_plays() =>
        client.Edit(player =>
        {
            var start = GameCalendar.EndOfWeek(player.Week);
            var boards = Leaderboards.All.Where(board => board != StatisticsType.HeroLevel).ToList();
            foreach (var id in player.World.At(start).Residents.Where((_, i) => i % 100 == 0).Select(who => who.Id))
            {
                var before = player.World.At(start).Find(id)!;
                Assert.Equal(0, before[StatisticsType.EventSlots]);
                for (var hour = 3; hour < 7 * 24; hour += 3)
                {
                    var after = player.World.At(start.AddHours(hour)).Find(id)!;
                    Assert.All(boards, board => Assert.True(after[board] >= before[board], $"{board} of {after.Name} fell."));
                    Assert.True(after.LastSeen > before.LastSeen || after[StatisticsType.EventSlots] == before[StatisticsType.EventSlots]);
                    before = after;
                }
            }
        });

    [Theory]
    [InlineData("")]
    [InlineData("nobody")]
    [InlineData("0000000000000000")]
    [InlineData("FFFFFFFFFFFFFFFF")]
    public void An_unknown_id_is_not_found(string id)
    {
        Assert.NotNull(ProfileOf(id)["QuorviError"]);
        Assert.NotNull(client.Call("USER_FIND", new() { ["userId"] = id })["QuorviError"]);
    }

    [Theory]
    [InlineData(false, "ArenaTeamData", "no such team")]
    [InlineData(true, "Stalls", "no such team")]
    [InlineData(true, "_BestTeamBlue", "faction")]
    public void A_friendly_fight_needs_a_real_team_and_for_a_faction_that_faction(bool exists, string team, string reason)
    {
        var red = "";
        client.Edit(player => red = player.GrantHero(HeroName.Smith, 0).Id);
        var call = new BattleCall((int)BattleMode.Spar, "0", $$$"""{"0":{"0":"{{{red}}}"}}""")
        {
            Id = exists ? (string?)Board("Campaign")["global"]![0]!["PlayFabId"] : "nobody",
            Id2 = team,
        };
        Assert.Contains(reason, client.Refused("BATTLE", Calls.Write(call)));
    }

    [Fact]
    public void No_account_can_take_a_generated_name_or_log_in_with_it()
    {
        var name = (string)Board("Campaign")["global"]![0]!["UserName"]!;
        Assert.Equal(
            "Name not available",
            (string?)client.Ask(Requests.SetDisplayName, new() { ["displayName"] = name.ToLowerInvariant() })["message"]
        );
        Assert.Null(client.Ask(Requests.LoginUserName, new() { ["userName"] = name, ["password"] = "" })["ticket"]);
    }

    [Fact]
    public void Another_account_of_the_installation_is_on_the_boards_and_every_board_answers()
    {
        var first = client.PlayerId;
        client.Edit(player => player.Statistics[StatisticsType.Progress_Campaign] = 900);
        client.Device = "device-two";
        client.Enter();
        Assert.Equal(first, (string?)Board("Campaign")["global"]![0]!["PlayFabId"]);
        Assert.Equal(900, (int?)ProfileOf(first)["Progress_Campaign"]);
        Assert.All(
            Leaderboards.All,
            board =>
                Assert.Contains(Board(Leaderboards.NameOf(board))["local"]!.AsArray(), row => (string?)row!["PlayFabId"] == client.PlayerId)
        );
        Assert.Empty(Board("None")["global"]!.AsArray());
        Assert.NotNull(Board("FantasyWeekly")["lb_multiResult_FantasyMonthly"]!["global"]);
    }

    [Fact]
    public void What_a_player_changed_shows_everywhere_after_a_restart()
    {
        var (id, left, trophies) = ("", "", 0);
        client.Edit(player =>
        {
            var who = player.World.Residents[10];
            (id, left, trophies) = (who.Id, who.Guild!.Id, who[StatisticsType.ArenaPoints]);
            player.World.SaveGuild(who.Guild with { Id = "own", Name = "OURS", LeaderId = player.Id });
            player.World.MoveToGuild(player.Id, "own");
            player.World.MoveToGuild(id, "own");
            player.World.ChangeScore(id, StatisticsType.ArenaPoints, -20);
        });
        client.Restart();
        Assert.Equal("OURS", (string?)ProfileOf(id)["guildData"]!["Name"]);
        Assert.Equal(trophies - 20, (int?)ProfileOf(id)["ArenaPoints"]);
        client.Edit(player =>
        {
            Assert.Equal(2, player.World.MembersOf("own").Count);
            Assert.DoesNotContain(player.World.MembersOf(left), member => member.Id == id);
        });
    }
}
