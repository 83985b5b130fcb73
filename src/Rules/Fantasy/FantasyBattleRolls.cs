using static Rules.Enums;

namespace Rules;

/// <summary>A requirement: how many fighters of a team must be of a faction or a class.</summary>
/// <param name="Kind">A <see cref="ColorType"/> or a <see cref="HeroClass"/>. Purple takes white fighters too.</param>
public sealed record FantasyRequirement(object Kind, int Minimum)
{
    public bool IsMetBy(HeroDataRaw hero) =>
        Kind switch
        {
            ColorType.Purple => hero.IsWhiteOrPurple,
            ColorType faction => hero._type == faction,
            _ => Kind.Equals(hero._class),
        };
}

/// <summary>The season's team requirements and the week's enemy perks. Both sides draw them from the calendar, in exactly this order.</summary>
public sealed class FantasyBattleRolls(int teamSeed, int perkSeed)
{
    public const int ENEMY_PERKS_COUNT = 12,
        TeamSize = 6;

    public FantasyBattleRolls(FantasyRules rules)
        : this(rules.LaunchWeek + rules.MonthlyIndex + 1, rules.Week + 1) { }

    /// <summary>The season's three requirements, for four, three and two fighters. The first and the last name two factions or two classes, the second the other kind.</summary>
    public IReadOnlyList<FantasyRequirement> TeamRequirements { get; } = RollRequirements(new SeededRandom(teamSeed));

    /// <summary>The week's five enemy perks out of twelve. The enemies use as many as the player's tier, each a step stronger than the one before.</summary>
    public IReadOnlyList<int> EnemyPerkRolls { get; } = RollPerks(new SeededRandom(perkSeed));

    static FantasyRequirement[] RollRequirements(SeededRandom random)
    {
        int first = random.Next(5),
            second = random.Next(5),
            third = random.Next(4);
        if (third >= first)
            third++;
        return random.Next(2) == 0
            ? [new((ColorType)first, 4), new((HeroClass)second, 3), new((ColorType)third, 2)]
            : [new((HeroClass)first, 4), new((ColorType)second, 3), new((HeroClass)third, 2)];
    }

    static int[] RollPerks(SeededRandom random)
    {
        var perks = Enumerable.Range(0, ENEMY_PERKS_COUNT).ToArray();
        for (var last = perks.Length - 1; last > 0; last--)
        {
            var other = random.Next(last + 1);
            (perks[other], perks[last]) = (perks[last], perks[other]);
        }
        return perks[..(FantasyRules.FANTASY_TIERS - 1)];
    }

    public bool IsTeamInvalid(IEnumerable<HeroDataRaw> heroes) =>
        heroes.ToList() is var team && (team.Count != TeamSize || TeamRequirements.Any(rule => team.Count(rule.IsMetBy) < rule.Minimum));

    /// <summary>The best copy of each fighter who meets a requirement.</summary>
    public List<T> GetPossibleHeroesForTeam<T>(IEnumerable<T> heroes, Func<T, HeroDataRaw> raw, Func<T, long> strength) =>
        [
            .. heroes
                .GroupBy(hero => raw(hero)._index, (_, copies) => copies.MaxBy(strength)!)
                .Where(hero => TeamRequirements.Any(rule => rule.IsMetBy(raw(hero)))),
        ];

    /// <summary>The strongest legal team, the strongest fighter first. It is not legal only if the player's fighters allow none.</summary>
    public List<T> PickFantasyAutoTeam<T>(IEnumerable<T> heroes, Func<T, HeroDataRaw> raw, Func<T, long> strength)
    {
        var pool = GetPossibleHeroesForTeam(heroes, raw, strength).OrderByDescending(strength).ToList();
        var team = AllMixes().Where(six => !IsTeamInvalid(six.Select(raw))).MaxBy(six => six.Sum(strength)) ?? pool.Take(TeamSize);
        return [.. team.OrderByDescending(strength)];

        bool Meets(T hero, int rule) => TeamRequirements[rule].IsMetBy(raw(hero));
        bool MeetsTwo(T hero) => Meets(hero, 1) && (Meets(hero, 0) || Meets(hero, 2));

        // A legal team is four for the first requirement and two for the last, so it is enough to try how many of each also meet
        // the second.
        IEnumerable<List<T>> AllMixes() => from four in Mixes(0) from two in Mixes(2) select four.Concat(two).ToList();

        IEnumerable<IEnumerable<T>> Mixes(int rule) =>
            from both in Enumerable.Range(0, TeamRequirements[rule].Minimum + 1)
            let fitting = pool.Where(hero => Meets(hero, rule))
            select fitting
                .Where(MeetsTwo)
                .Take(both)
                .Concat(fitting.Where(hero => !MeetsTwo(hero)).Take(TeamRequirements[rule].Minimum - both));
    }
}
