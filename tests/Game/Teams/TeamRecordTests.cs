/*
 * Checks how teams are saved under their keys, written to one record and read back, and which team
 * a mode uses when nothing was chosen for it. Own creates fighters and puts them into the
 * inventory, since both the rule for half teams and the reading of a record work with what the
 * player owns. TeamData, UserData and the inventory are static and are emptied after each test.
 */
using System.Text.Json.Nodes;
using Game.Teams;
using static Game.UserData;
using static Rules.Enums;

namespace Game.Tests.Teams;

public sealed class TeamRecordTests : IDisposable
{
    static readonly HeroName[] six = [HeroName.Alice, HeroName.Lee, HeroName.Necro, HeroName.Kasumi, HeroName.Pixie, HeroName.Shadow];

    public TeamRecordTests()
    {
        Tables.Load();
        Inventory.Heroes.Clear();
    }

    public void Dispose()
    {
        TeamData.Clear(false);
        UserData.Clear();
        Inventory.Heroes.Clear();
    }

    /// <summary>
    /// The id is the name plus the place in this call, so Alice becomes "Alice0". Each call adds to
    /// the inventory, which lets a test raise the number of owned fighters step by step.
    /// </summary>
    static BattleTeam Own(params HeroName[] names)
    {
        var heroes = names.Select((name, i) => new HeroData($"{name}{i}", name, -1)).ToArray();
        Inventory.Heroes.AddRange(heroes);
        return new BattleTeam(heroes);
    }

    [Fact]
    public void Every_team_comes_back_under_its_key_with_the_picks_of_all_modes()
    {
        // The same team object is saved twice with its ends swapped in between. Alice must come
        // back in place 0 of team "1" and in place 5 of "Purple_2", which holds only if the first
        // save kept its own order.
        var team = Own(six);
        TeamData.SaveTeam(team, "1", null);
        (team.Team[0], team.Team[5]) = (team.Team[5], team.Team[0]);
        TeamData.SaveTeam(team, "Purple_2", null);
        TeamData.SaveLoadoutFormation(BattleMode.Campaign, 1);
        TeamData.SaveLoadoutFormation(BattleMode.Sewer, ColorType.Purple, 2);
        TeamData.SetHardBoostSelection("Alice0", 3, 1);
        var sent = TeamData.GetAllTeamsFormatted();

        // Only the teams are forgotten; the fighters stay in the inventory, so the ids in the
        // record still have owners.
        TeamData.Clear(false);
        RegisterUserData(new JsonObject { [nameof(UserDataType.Teams)] = sent });
        TeamData.PopulateTeams(GetStringValue(UserDataType.Teams));
        Assert.Equal(sent, TeamData.GetAllTeamsFormatted());
        Assert.Equal(
            ("Alice0", "Alice0"),
            (TeamData.GetTeam(BattleMode.Campaign).Team[0]!.InstanceID, TeamData.GetTeam("Purple_2")!.Team[5]!.InstanceID)
        );
        Assert.Equal("Purple_2", TeamData.GetTeamFormationFactionKey(BattleMode.Sewer, ColorType.Purple));
        Assert.Equal((1, 0), (TeamData.GetHardBoostSelection("Alice0", 3), TeamData.GetHardBoostSelection("Alice0", 4)));
        Assert.False(TeamData.HasChanges);
    }

    /// <summary>
    /// A choice of -1 falls back to team 0, and an unknown mode does no harm. Text that cannot be
    /// parsed ends the same way, with an empty team and no exception.
    /// </summary>
    [Theory]
    [InlineData("""{"loadouts":{"Campaign":-1,"Moon":2},"loadouts_faction":{"Sewer":7}}""")]
    [InlineData("{damaged")]
    public void A_damaged_record_leaves_the_player_with_new_teams(string record)
    {
        RegisterUserData(new JsonObject { [nameof(UserDataType.Teams)] = record });
        TeamData.PopulateTeams(record);
        Assert.Equal(0, TeamData.GetTeamFormation(BattleMode.Campaign));
        Assert.Empty(TeamData.GetTeam(BattleMode.Campaign).Team);
    }

    /// <summary>
    /// The last pick is 2, but no team stands there yet, so Arena gets 0; once "2" is filled, Arena
    /// follows it.
    /// </summary>
    [Fact]
    public void Modes_without_a_choice_follow_the_last_one_unless_that_team_is_empty()
    {
        TeamData.lastTeamPick = 2;
        Assert.Equal(0, TeamData.GetTeamFormation(BattleMode.Arena));
        TeamData.AllTeams["2"] = BattleTeam.GetFakeTeam();
        Assert.Equal(2, TeamData.GetTeamFormation(BattleMode.Arena));
    }

    /// <summary>
    /// Four fighters make a valid team while only four are owned. With six owned the same team is
    /// refused, and key "1" stays without one.
    /// </summary>
    [Fact]
    public void Half_a_team_can_only_be_saved_while_the_player_has_no_more_fighters()
    {
        var few = Own(six[..4]);
        TeamData.SaveTeam(few, "0", false);
        Assert.True(TeamData.FormationChanged);
        Assert.Contains("\"0\"", TeamData.GetAllTeamsFormatted());
        Own(six[4..]);
        TeamData.SaveTeam(few, "1", false);
        Assert.Null(TeamData.GetTeam("1"));
    }

    /// <summary>
    /// A key is a colour, alone or with an index after the underscore; without one the index is 0.
    /// A bare "2" must not pass for a colour, though parsing an enum would accept a number.
    /// </summary>
    [Theory]
    [InlineData("Blue", ColorType.Blue, 0)]
    [InlineData("Blue_2", ColorType.Blue, 2)]
    [InlineData("2", null, 0)]
    [InlineData("Fantasy", null, 0)]
    [InlineData("None", null, 0)]
    public void A_key_tells_whose_team_it_is(string key, ColorType? faction, int index) =>
        Assert.Equal(faction is { } owner ? (owner, index) : ((ColorType, int)?)null, TeamKeys.GetFactionFromTeamKey(key));
}
