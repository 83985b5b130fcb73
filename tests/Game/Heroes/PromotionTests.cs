using Game.Ascension;
using static Rules.Enums;

namespace Game.Tests.Heroes;

public sealed class PromotionTests : IDisposable
{
    public PromotionTests() => Tables.Load();

    public void Dispose() => Inventory.Heroes.Clear();

    static HeroData Own(HeroName name, int rank, int ascension = 0)
    {
        var hero = new HeroData((int)name, 1, rank, ascension) { InstanceID = Guid.NewGuid().ToString("N") };
        Inventory.Heroes.Add(hero);
        TempleData.Clear();
        return hero;
    }

    [Fact]
    public void A_hero_is_ready_when_others_can_pay_for_it()
    {
        var smith = Own(HeroName.Smith, 0);
        Own(HeroName.Joe, 0);
        Assert.False(smith.IsReadyToPromote());
        Own(HeroName.Roxy, 0);
        Assert.True(smith.IsReadyToPromote());
    }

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
        Own(HeroName.Locke, (int)RankType.GrandMaster4, ascension: 2);
        Assert.False(glacio.IsAscensionPerkLocked);
        Assert.Equal("perk A2 [82EBFFFF](3/6)", TempleData.GetNextPerkString(ColorType.Blue));
    }
}
