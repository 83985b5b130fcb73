using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>The fighters that a generated player has drawn by now, how far they have trained them, and the teams they make of them.</summary>
sealed class Roster
{
    const int TeamSize = 6,
        // A seventh fighter is trained along with the six, and may stand in the defence.
        Trained = 7;

    /// <summary>Days of play until a player has a given fighter, on average, by rarity.</summary>
    static readonly double[] daysToDraw = [1.2, 5, 55, 90];

    readonly Person person;
    readonly Resident.State state;
    readonly Content content;

    /// <summary>The six of the main team first, then the others by how much the player thinks of them.</summary>
    readonly List<HeroDataRaw> owned;
    readonly double level;

    public Roster(Person person, Resident.State state)
    {
        (this.person, this.state, content) = (person, state, person.Town.Content);
        level = state.Grown(Growth.Of.HeroLevel);
        owned = Draw();
        // Two who can stand in front and one who heals, as far as they have them; then simply the best.
        var picked = 0;
        foreach (
            var wanted in (ReadOnlySpan<Predicate<HeroDataRaw>>)
                [StandsInFront, StandsInFront, static hero => hero._class == HeroClass.Support]
        )
            if (
                owned.FindIndex(picked, wanted) is >= 0 and var place
                && LevelCap(owned[place]) >= Math.Min(level, LevelCap(owned[TeamSize - 1]))
            )
            {
                owned.Insert(picked++, owned[place]);
                owned.RemoveAt(place + 1);
            }
        AttackPower = Attackers.Sum(Power);
        DefencePower = Defenders.Sum(Power);
        TopHero = Enumerable.Range(0, Math.Min(Trained, owned.Count)).Max(place => HeroScore.Of(owned[place]._name, Standing(place).Level));
    }

    public int AttackPower { get; }
    public int DefencePower { get; }
    public int TopHero { get; }

    public IEnumerable<(HeroName, HeroStanding)> Fighters => owned.Select((hero, place) => (hero._name, Standing(place)));

    TuningDB Tuning => content.Tables.Tuning;
    IEnumerable<int> Attackers => Enumerable.Range(0, TeamSize);
    IEnumerable<int> Defenders => owned.Count >= Trained && person.Luck.About("defence").Chance(0.5) ? [0, 1, 2, 3, 4, 6] : Attackers;

    /// <summary>Their avatar, whom they drew on their first day.</summary>
    public static HeroName Favourite(Person person)
    {
        var heroes = person.Town.Content.Heroes;
        var wantsElite = person.Luck.About("avatar").Chance(0.25 + person.Pace / 2);
        for (var attempt = 0; ; attempt++)
            if (person.Luck.About("avatar").About(attempt).Pick(heroes) is var hero && hero.IsElite == wantsElite)
                return hero._name;
    }

    List<HeroDataRaw> Draw()
    {
        var (draws, taste, favourite) = (person.Luck.About("draws"), person.Luck.About("taste"), Favourite(person));
        var all = new List<(HeroDataRaw Hero, double Day)>(100);
        foreach (var hero in content.Heroes)
        {
            var average = daysToDraw[(int)hero._rarity] * (hero.IsWhiteOrPurple ? 2.5 : 1);
            all.Add((hero, hero._name == favourite ? 0 : -average * Math.Log(1 - draws.About(hero._index).Share)));
        }
        var drawn = all.FindAll(draw => draw.Day <= state.Days);
        if (drawn.Count < TeamSize)
            drawn = [.. all.OrderBy(draw => draw.Day).Take(TeamSize)];
        var heroes = new HeroDataRaw[drawn.Count];
        var sortKeys = new double[drawn.Count];
        for (var i = 0; i < heroes.Length; i++)
        {
            var hero = heroes[i] = drawn[i].Hero;
            sortKeys[i] = -(
                (hero.IsElite ? 20 : 5 * (int)hero._rarity) + (int)hero.GetDisplayTier(level > 200) + 6 * taste.About(hero._index).Share
            );
        }
        Array.Sort(sortKeys, heroes);
        return [.. heroes];
    }

    static bool StandsInFront(HeroDataRaw hero) => hero._class is HeroClass.Tank or HeroClass.Brawler;

    int LevelCap(HeroDataRaw hero) =>
        PromotionRules.GetMaxRank(Tuning, hero) is var rank && rank == (int)RankType.GrandMaster4
            ? int.MaxValue
            : HeroLevels.GetLevelCap(Tuning, new(1, rank));

    /// <summary>The lowest rank that allows the level; past the last rank ascensions, and then bought levels.</summary>
    HeroStanding Standing(int place)
    {
        var hero = owned[place];
        var luck = person.Luck.About("training").About(hero._index);
        var share = place < Trained ? luck.Between(0.92, 1.05) : luck.Between(0.45, 0.85);
        var standing = new HeroStanding(Math.Clamp((int)(level * share), 1, LevelCap(hero)), PromotionRules.GetStartingRank(Tuning, hero));
        while (standing.Level - HeroLevels.GetLevelCap(Tuning, standing) is > 0 and var missing)
            standing =
                standing.Ascension < TempleRules.ASCENSION_CAP
                    ? PromotionRules.RankUp(standing)
                    : standing with
                    {
                        MaxLevelBoost = missing,
                    };
        return standing;
    }

    int Power(int place) => content.Muster.Power(owned[place], Standing(place));

    public TeamSnapshot? Team(UserDataType key) =>
        key switch
        {
            UserDataType.AttackTeamData => Field(Attackers),
            UserDataType.ArenaTeamData => Field(Defenders),
            _ => ProfileTeams.FactionOf(key) is { } faction ? OfFaction(faction) : null,
        };

    TeamSnapshot? OfFaction(ColorType faction)
    {
        var places = Enumerable
            .Range(0, owned.Count)
            .Where(place => StringX.WhiteAsPurple(owned[place]._type) == faction)
            .Take(TeamSize)
            .ToList();
        return places.Count == TeamSize ? Field(places) : null;
    }

    /// <summary>The classes are numbered from the toughest to the frailest, which is also the order from front to back.</summary>
    TeamSnapshot Field(IEnumerable<int> places)
    {
        var order = places.OrderBy(place => owned[place]._class).ToList();
        var weapons = Weapons([.. order.Select(place => new TeamMember($"{place}", owned[place], Standing(place), Power(place)))]);
        return new([.. order.Select((place, slot) => Equip(place, slot, weapons[$"{place}"]))]);
    }

    /// <summary>
    /// The stalls of the chapters that the player has cleared. A stall gains about a star for every two chapters after its own, and more
    /// when the campaign is over.
    /// </summary>
    ILookup<string, HeldWeapon> Weapons(List<TeamMember> team)
    {
        var chapter = content.Tables.Levels.GetChapterIndex((int)state.Grown(Growth.Of.Campaign));
        var boost = (int)state.Grown(Growth.Of.Boost);
        var stalls = Enumerable
            .Range(0, (int)WeaponType.None)
            .Select(stall =>
                ((WeaponType)stall, Math.Min(1 + (chapter - stall) / 2 + boost / 3, WeaponRules.MostStars - (boost > 0 ? 0 : 1)))
            );
        return TeamGear.Weapons(Tuning, team, new(), WeaponRules.Usable(stalls, chapter), chapter, autoEquip: true);
    }

    FighterSnapshot Equip(int place, int slot, IEnumerable<HeldWeapon> weapons)
    {
        var hero = owned[place];
        var luck = person.Luck.About("gear").About(hero._index);
        var mastery = (int)state.Grown(Growth.Of.Mastery);
        var charm = hero.IsElite ? (int)(state.Grown(Growth.Of.Charm) * luck.Between(0.6, 1)) : 0;
        return new Outfit
        {
            Weapons = weapons,
            Dragons = Dragons(place, luck),
            Charm = charm,
            Mastery = _ => mastery,
            HardTiers = HardTiers(place, luck.About("boosts")),
            Ascensions = TempleRules.GetPerkUnlocks(
                hero._type,
                owned.Take(Trained).Select((other, i) => (other._type, Standing(i).Ascension))
            ),
        }.Dress(content, hero._name, Standing(place), slot);
    }

    bool IsBoosted(int place) => Standing(place).Rank >= (int)RankType.GrandMaster && state.Grown(Growth.Of.Boost) >= 1;

    /// <summary>The tiers of a Grand Master's four stats.</summary>
    int[] HardTiers(int place, Luck luck) =>
        IsBoosted(place)
            ? [.. HardBoostRules.BoostStats.Select((_, stat) => (int)(state.Grown(Growth.Of.Boost) * luck.About(stat).Between(0.8, 1)))]
            : [];

    IEnumerable<(ArtifactDataRaw, int)> Dragons(int place, Luck luck) =>
        IsBoosted(place) ? Dragon(luck).Concat(Dragon(luck.About("second"))).DistinctBy(static dragon => dragon.Item1) : Dragon(luck);

    /// <summary>The growth table counts ten for each rank of dragon, and its stars in between.</summary>
    List<(ArtifactDataRaw, int)> Dragon(Luck luck)
    {
        var grade = (int)(state.Grown(Growth.Of.Dragon) * luck.About("grade").Between(0.7, 1)) - 1;
        if (grade < 0)
            return [];
        var dragon = luck.About("dragon").Pick([.. content.Tables.Artifacts.Rows.Where(row => row.RankIndex == grade / 10)]);
        return [(dragon, dragon.MaxLevel * (grade % 10) / 9)];
    }
}
