/*
 * Checks when a hero can be promoted, which fodder the game must ask about, and when an ascension
 * perk unlocks. The tests fill the static Inventory.Heroes through Own, because readiness and
 * perks depend on the other heroes a player has. Dispose empties that list after each test, so no
 * roster leaks into the next.
 */
using Game.Ascension;
using static Rules.Enums;

namespace Game.Tests.Heroes;

public sealed class PromotionTests : IDisposable
{
    public PromotionTests() => Tables.Load();

    public void Dispose() => Inventory.Heroes.Clear();

    /// <summary>
    /// Each hero gets its own InstanceID, so two copies of one name stay distinct. TempleData is
    /// cleared after each addition, so that what it tells next fits the new roster.
    /// </summary>
    static HeroData Own(HeroName name, int rank, int ascension = 0)
    {
        var hero = new HeroData((int)name, 1, rank, ascension) { InstanceID = Guid.NewGuid().ToString("N") };
        Inventory.Heroes.Add(hero);
        TempleData.Clear();
        return hero;
    }

    /// <summary>
    /// One other hero at rank 0 is not enough for Smith, but two are.
    /// </summary>
    [Fact]
    public void A_hero_is_ready_when_others_can_pay_for_it()
    {
        var smith = Own(HeroName.Smith, 0);
        Own(HeroName.Joe, 0);
        Assert.False(smith.IsReadyToPromote());
        Own(HeroName.Roxy, 0);
        Assert.True(smith.IsReadyToPromote());
    }

    /// <param name="fodder">Names and ranks.</param>
    /// <param name="precious">Whom the game asks about, if anybody.</param>
    [Theory]
    [InlineData(RankType.ElitePlus, "Vex 5, Ash 5", "Vex")]
    [InlineData(RankType.Ultra, "Ruby 5", null)]
    [InlineData(RankType.UltraPlus, "Vex 7", "Vex")]
    [InlineData(RankType.Master, "Vex 7, Ruby 5", "Vex")]
    [InlineData(RankType.Master, "Ruby 7, Ruby 5", "Ruby")] // any Ultra+ of the faction would do
    [InlineData(RankType.Master, "Ash 7, Ruby 5", null)]
    [InlineData(RankType.MasterPlus, "Ruby 5, Ruby 5", null)]
    [InlineData(RankType.GrandMaster2, "Vex 7, Ruby 5", "Vex")]
    [InlineData(RankType.GrandMaster4, "Vex 7, Ruby 5, Ruby 5", "Vex")]
    [InlineData(RankType.GrandMaster4, "Ash 7, Ruby 5, Ruby 5", null)]
    public void No_elite_is_used_up_unasked_unless_the_recipe_names_it(RankType rank, string fodder, string? precious)
    {
        // The query is lazy, and running it adds heroes to the inventory. It must be enumerated
        // just once, which the spread below does after Ruby has been added.
        var used = fodder
            .Split(", ")
            .Select(static one => one.Split(' '))
            .Select(static one => Own(Enum.Parse<HeroName>(one[0]), int.Parse(one[1])));
        Assert.Equal(precious, new Promotion(Own(HeroName.Ruby, (int)rank), [.. used]).FindPreciousFodder()?.Name.ToString());
    }

    /// <summary>
    /// The same roster that makes the hero ready stops doing so once a higher copy of the same hero
    /// is owned.
    /// </summary>
    [Fact]
    public void The_lesser_copy_of_an_elite_waits()
    {
        var lesser = Own(HeroName.Glacio, (int)RankType.ElitePlus);
        Own(HeroName.Sarah, (int)RankType.ElitePlus);
        Own(HeroName.Cooper, (int)RankType.ElitePlus);
        Assert.True(lesser.IsReadyToPromote());
        Own(HeroName.Glacio, (int)RankType.Ultra);
        Assert.False(lesser.IsReadyToPromote());
    }

    [Fact]
    public void An_ascended_hero_waits_for_its_faction()
    {
        var glacio = Own(HeroName.Glacio, (int)RankType.GrandMaster4, ascension: 1);
        Assert.True(TempleData.IsTempleUnlocked);
        Assert.True(glacio.IsAscensionPerkLocked);
        // Glacio's own ascension of 1 leaves the perk locked, and a second blue hero with
        // ascension 2 opens it. The 3 of 3/6 equals 1 + 2.
        Own(HeroName.Locke, (int)RankType.GrandMaster4, ascension: 2);
        Assert.False(glacio.IsAscensionPerkLocked);
        Assert.Equal("perk A2 [82EBFFFF](3/6)", TempleData.GetNextPerkString(ColorType.Blue));
    }
}
