using Rules.Tests.Tables;
using static Rules.Enums;
using static Rules.Enums.HeroName;

namespace Rules.Tests.Teams;

public class TeamTipsTests
{
    static readonly GameTables tables = GameTables.FromFiles(Path.Combine(Assets.Folder, "tables"));
    static readonly StatFormula formula = new(tables.Tuning, tables.Skills, new StatConstants(25, 25, 100, 5));

    /// <summary>Two Tanks and a Brawler in front, all at the lowest rank.</summary>
    static readonly HeroName[] sound = [Joe, Stone, Smith, Sarah, Mohawk, Pixie];

    /// <summary>What the first tip of a player with nothing but this team and these belongings is.</summary>
    [Theory]
    [InlineData(TipKind.Level, "Joe 3", 3600, 0)] // 300 for each of the first levels: all six rise by two
    [InlineData(TipKind.Level, "Joe 2", 300, 0)]
    [InlineData(TipKind.Summon, "", 0, 5)]
    [InlineData(TipKind.Level, "Joe 6", 12000, 5)]
    [InlineData(TipKind.Save, "Joe 300", 0, 0)]
    public void Gold_and_scrolls_are_named_only_when_they_are_there(TipKind kind, string about, int gold, int summons)
    {
        var first = Advise(sound, gold: gold, summons: summons)[0];
        Assert.Equal((kind, about), (first.Kind, first.Fighter is null ? "" : $"{first.Fighter.Raw._name} {first.Amount}"));
    }

    [Fact]
    public void Whoever_stands_wrong_or_sits_at_home_is_named()
    {
        var mixed = Advise([Pixie, Stone, Smith, Sarah, Mohawk, Joe])[0];
        Assert.Equal((TipKind.Front, Joe, Pixie), (mixed.Kind, mixed.Fighter!.Raw._name, mixed.Other!.Raw._name));

        var stronger = Advise(sound, home: [Ash, Natsu, Joe])[0];
        Assert.Equal((TipKind.Join, Ash, Smith), (stronger.Kind, stronger.Fighter!.Raw._name, stronger.Other!.Raw._name));
    }

    [Fact]
    public void Nobody_is_moved_and_replaced_at_once()
    {
        var shown = Advise([Pixie, Stone, Joe, Sarah, Mohawk, Smith], home: [Ash]).Take(TeamTips.Shown);
        Assert.Single(shown, static tip => tip.Fighter?.Raw._name == Smith || tip.Other?.Raw._name == Smith);
    }

    /// <summary>The only one without levels is the first that Gold would go to.</summary>
    [Theory]
    [InlineData(300)]
    [InlineData(20000)]
    public void Nobody_is_raised_and_replaced_at_once(int gold)
    {
        var owned = Company([.. sound, Ash]);
        for (var i = 0; i < sound.Length; i++)
            owned[i] = owned[i] with { Standing = new(sound[i] == Smith ? 1 : 5, 0) };
        var shown = Advise(owned, [.. owned.Take(6)], gold).Take(TeamTips.Shown);
        Assert.Equal(
            TipKind.Join,
            Assert.Single(shown, static tip => tip.Fighter?.Raw._name == Smith || tip.Other?.Raw._name == Smith).Kind
        );
    }

    /// <summary>Somebody better has no levels yet. Below level 20 they cost nothing to move.</summary>
    [Theory]
    [InlineData(19, TipKind.Join)]
    [InlineData(20, TipKind.Gather)]
    public void Whoever_is_better_gets_the_levels_while_a_reset_is_free(int level, TipKind kind)
    {
        var owned = Company([.. sound, Ash]);
        owned[^1] = owned[^1] with { Standing = new(1, 2) };
        for (var i = 0; i < sound.Length; i++)
            owned[i] = owned[i] with { Standing = new(level, 0) };
        var first = Advise(owned, [.. owned.Take(6)], gold: 0)[0];
        Assert.Equal((kind, kind == TipKind.Join ? level : 0), (first.Kind, first.Amount));
    }

    [Fact]
    public void Promotions_use_up_nobody_of_the_team()
    {
        HeroName[] allRed = [Joe, Smith, Roxy, Hado, Mohawk, Pixie];
        Assert.DoesNotContain(Advise(allRed), static tip => tip.Kind == TipKind.Promote);
        var first = Advise(allRed, home: [Roxy, Roxy])[0];
        Assert.Equal((TipKind.Promote, ColorType.Red), (first.Kind, first.Fighter!.Raw._type));
    }

    /// <summary>Where everybody fights at one level, that of the lowest of the six highest is the one to raise.</summary>
    [Fact]
    public void Common_levels_grow_with_the_lowest_of_the_highest()
    {
        var owned = Company([Joe, Smith, Roxy, Hado, Mohawk, Pixie, Zen]);
        for (var i = 1; i < owned.Count; i++)
            owned[i] = owned[i] with { Standing = new(i == 4 ? 18 : 19, 0) };
        var first = Advise(owned, [.. owned.Take(6)], gold: 5000, lifts: true)[0];
        Assert.Equal((TipKind.CommonLevel, Mohawk, 19), (first.Kind, first.Fighter!.Raw._name, first.Amount));
    }

    [Fact]
    public void Levels_above_the_common_one_do_nothing_for_those_who_stay_below()
    {
        var owned = Company([Joe, Smith, Roxy, Hado, Mohawk, Pixie, Zen]);
        var cap = HeroLevels.GetLevelCap(tables.Tuning, new(1, 0));
        for (var i = 0; i < 6; i++)
            owned[i] = owned[i] with { Standing = i == 5 ? new(cap, 0) : new(cap + 1, 3) };
        foreach (var gold in (int[])[0, 900_000])
            Assert.DoesNotContain(Advise(owned, [owned[6]], gold, lifts: true), IsAboutLevels);
    }

    /// <summary>The six highest stay at home. Their lowest level lifts the others, unless these stand at their own caps.</summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(3, false)]
    public void The_common_level_is_worth_its_gold_only_if_most_of_the_team_rises(int rising, bool isNamed)
    {
        var owned = Company([Joe, Smith, Roxy, Hado, Mohawk, Pixie, Zen, Stone, Sarah, Ash, Natsu, Jade]);
        var cap = HeroLevels.CapOfRank(tables.Tuning, 0);
        for (var i = 0; i < owned.Count; i++)
            owned[i] = owned[i] with { Standing = i < 6 ? new(cap, 3) : new(1, i < 6 + rising ? 1 : 0) };
        Assert.Equal(isNamed, Advise(owned, owned[6..], gold: 900_000, lifts: true).Exists(IsAboutLevels));
    }

    static bool IsAboutLevels(TeamTip tip) => tip.Kind is TipKind.Level or TipKind.CommonLevel or TipKind.Save;

    /// <summary>To equip is free, but levels for which the Gold is there may win more.</summary>
    [Theory]
    [InlineData(300, TipKind.Equip)]
    [InlineData(20000, TipKind.Level)]
    public void Unused_gear_is_named_by_what_it_is_worth(int gold, TipKind first)
    {
        var tips = Advise(Company(sound), Company(sound), gold, gear: 8);
        Assert.Equal((first, true), (tips[0].Kind, tips.Take(TeamTips.Shown).Any(static tip => tip.Kind == TipKind.Equip)));
    }

    [Fact]
    public void There_are_always_three()
    {
        Assert.Equal(3, Advise([Joe]).DistinctBy(static tip => (tip.Kind, tip.Fighter)).Take(TeamTips.Shown).Count());
    }

    /// <summary>Without any scrolls the way to summon leads to the Gem Shop.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(3, true)]
    public void A_team_with_an_empty_place_is_told_to_summon_if_it_can(int summons, bool isTold) =>
        Assert.Equal(
            isTold,
            Advise([Joe, Stone, Smith], summons: summons).Exists(static tip => tip.Kind is TipKind.Summon or TipKind.Gather)
        );

    static List<TeamMember> Company(IEnumerable<HeroName> names) =>
        [.. names.Select(static (name, i) => new TeamMember($"{i}", tables.Heroes.Find(name)!, new HeroStanding(1, 0), 0))];

    static List<TeamTip> Advise(HeroName[] team, HeroName[]? home = null, int gold = 0, int summons = 0)
    {
        var owned = Company([.. team, .. home ?? []]);
        return Advise(owned, [.. owned.Take(team.Length)], gold, summons);
    }

    static List<TeamTip> Advise(
        List<TeamMember> owned,
        List<TeamMember> team,
        int gold,
        int summons = 0,
        bool lifts = false,
        int gear = 0
    ) =>
        new TeamTips(tables.Tuning, static (hero, standing) => formula.GetPower(hero, standing, standing.Level))
        {
            Owned = owned,
            Team = team.Index().ToDictionary(static place => place.Index, static place => place.Item),
            Balance = currency => currency == Currency.Gold ? gold : 0,
            Summons = summons,
            LiftsHeroes = lifts,
            UnusedGear = gear,
        }.Find();
}
