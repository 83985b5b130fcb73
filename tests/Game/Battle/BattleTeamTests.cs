/*
 * Checks how teams are chosen, filled up, stored and read from a server, and when they may fight.
 * Own puts heroes into the static Inventory, from which automatic teams are drawn and stored ids
 * are resolved; TeamOf builds a team that bypasses it. In Team the key is the slot: the expected
 * line-ups put the sturdy in 0 to 2 and the rest in 3 to 5, and a server team starts at 6.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Game.Tests.Battle;

public class BattleTeamTests
{
    /// <summary>
    /// xUnit runs this before each test. The inventory is static, so without clearing it the heroes
    /// of one test would join the teams of the next.
    /// </summary>
    public BattleTeamTests()
    {
        Tables.Load();
        Inventory.Heroes.Clear();
    }

    static HeroData Own(HeroName name, string id, int level = 1)
    {
        var hero = new HeroData(id, name, -1) { Progress = { Level = level } };
        Inventory.Heroes.Add(hero);
        return hero;
    }

    /// <summary>
    /// Ids are just the positions, and these heroes aren't in the inventory, so such a team can't
    /// be stored and loaded again by id.
    /// </summary>
    static BattleTeam TeamOf(params HeroName[] names) => new([.. names.Select((name, i) => new HeroData($"{i}", name, -1))]);

    [Fact]
    public void A_first_team_holds_the_best_hero_of_each_kind_and_survives_storing()
    {
        // Two heroes of one kind: level 9 beats level 1, so "b" is taken and "a" stays out.
        Own(HeroName.Smith, "a");
        Own(HeroName.Smith, "b", level: 9);
        Own(HeroName.Sarah, "c", level: 3);
        var team = new BattleTeam(BattleTeam.AutoSaveNewTeam());
        Assert.Equal(["b", "c"], team.Team.Values.Select(hero => hero!.InstanceID));

        // Storing keeps slot and id only; loading looks the ids up in the inventory, which is why
        // removing "b" below empties its slot.
        var stored = new JsonObject([
            .. team.GetListOfIDs().Select(slot => KeyValuePair.Create(slot.Key.ToString(), (JsonNode?)slot.Value)),
        ]);
        Assert.False(BattleTeam.LoadFromJson(stored, "0").DiffersFrom(team));
        Inventory.Heroes.RemoveAll(hero => hero.InstanceID == "b");
        Assert.Equal([1], BattleTeam.LoadFromJson(stored, "0").Team.Keys); // who is gone leaves the slot empty
    }

    [Fact]
    public void Auto_takes_the_strongest_and_puts_the_sturdy_in_front()
    {
        HeroName[] names =
        [
            HeroName.Pixie,
            HeroName.Mortar,
            HeroName.Kasumi,
            HeroName.Sarah,
            HeroName.Smith,
            HeroName.Stone,
            HeroName.Gigi,
        ];
        // Levels fall from 100 to 40 in list order, so Gigi is the weakest of seven and the one
        // left out.
        for (var i = 0; i < names.Length; i++)
            Own(names[i], $"{i}", level: 100 - 10 * i);
        // Sarah is fixed in slot 1 and must still be there after filling up. Stone, at level 50,
        // goes to slot 0 while Pixie, at level 100, goes to slot 5: strength decides who joins,
        // not who stands in front.
        var kept = Inventory.Heroes[3];
        var team = new BattleTeam(new Dictionary<int, HeroData?> { [1] = kept }).FilledUp(Inventory.Heroes, null);
        Assert.Equal(
            [HeroName.Stone, HeroName.Sarah, HeroName.Smith, HeroName.Kasumi, HeroName.Mortar, HeroName.Pixie],
            team.Team.OrderBy(place => place.Key).Select(place => place.Value!.Name)
        );
    }

    /// <summary>The guide would ask for it after a defeat.</summary>
    [Theory]
    [InlineData("Pixie Joe Smith Sarah Mohawk -", "Stone", "Stone Joe Smith Sarah Mohawk Pixie")]
    [InlineData("Joe Smith - Stone Sarah Mohawk", "Pixie", "Joe Smith Stone Pixie Sarah Mohawk")]
    [InlineData("Talon Stone Hiroshi Sarah Mohawk -", "Snake", "Snake Stone Hiroshi Sarah Mohawk Talon")]
    public void A_newcomer_for_whom_only_the_wrong_row_is_free_changes_places(string members, string newcomer, string expected)
    {
        // Slots are numbered before "-" is filtered out, so the others keep their places. In the
        // second row Stone then moves from slot 3 to the free slot 2, and Pixie takes slot 3.
        var team = new BattleTeam(
            members
                .Split(' ')
                .Select(static (name, slot) => (name, slot))
                .Where(static place => place.name != "-")
                .ToDictionary(static place => place.slot, static place => (HeroData?)Own(Enum.Parse<HeroName>(place.name), $"{place.slot}"))
        );
        Own(Enum.Parse<HeroName>(newcomer), "new");
        // Sorted by slot, since a dictionary's own order says nothing about places.
        var filled = team.FilledUp(Inventory.Heroes, null).Team.OrderBy(static place => place.Key);
        Assert.Equal(expected, string.Join(' ', filled.Select(static place => place.Value!.Name)));
    }

    [Fact]
    public void Another_players_team_comes_whole_even_when_two_heroes_share_a_place()
    {
        // The first hero at battleIndex 2 lands in 2 + 6 = 8, the second finds that taken and gets
        // 6. The stray 5 is skipped, numbers may come as strings, and boosts for the unknown id
        // "y" are ignored.
        var team = BattleTeam.LoadServerTeam(
            JsonNode.Parse(
                """
                {"heroes":[{"heroIndex":1,"id":"x","battleIndex":2},{"heroIndex":2,"battleIndex":2,"level":"7"},5],"hardboosts":{"x":[3,"4"],"y":[1]},"heroCharmPerks":{"x":{"a":1,"b":3}}}
                """
            )
        );
        Assert.Equal([8, 6], team.Team.Keys);
        Assert.Equal([3, 4], team.Team[8]!.ServerHardBoosts!);
        Assert.Equal([3, 1], team.Team[8]!.ServerCharms!);
        Assert.Equal(7, team.Team[6]!.Progress.Level);
        Assert.True(BattleTeam.LoadServerTeam(new JsonObject()).IsComplete);
    }

    /// <summary>
    /// IsGucci needs six different heroes; a duplicate, a lone hero or an emptied slot spoils it.
    /// IsComplete stays true with the emptied slot, so it doesn't tell whether a team can fight.
    /// </summary>
    [Fact]
    public void Only_six_different_heroes_are_ready_to_fight()
    {
        var whole = TeamOf(HeroName.Alice, HeroName.Lee, HeroName.Necro, HeroName.Kasumi, HeroName.Pixie, HeroName.Shadow);
        Assert.True(whole.IsGucci && whole.IsFactionChecked(ColorType.Purple));
        Assert.False(whole.IsFactionChecked(ColorType.White));
        Assert.False(TeamOf(HeroName.Alice, HeroName.Alice, HeroName.Necro, HeroName.Kasumi, HeroName.Pixie, HeroName.Shadow).IsGucci);
        Assert.False(TeamOf(HeroName.Alice).IsGucci);
        whole.Team[3] = null;
        Assert.True(whole.IsComplete && !whole.IsGucci);
    }
}
