namespace Tables.Generator;

/// <summary>The teams that wait in the campaign and in the sewers.</summary>
public static class Enemies
{
    /// <param name="Test">Strength of the boss's team in percent of a usual one's.</param>
    sealed record Chapter(int Last, Faction Theme, string Boss, int Test = 100);

    // The first chapters are short: each boss opens a stall. On the first island it also beats those who have not used their gold and scrolls.
    static readonly Chapter[] Chapters =
    [
        new(10, Faction.Red, "Figaro", 140),
        new(25, Faction.Green, "Teepo", 129),
        new(45, Faction.Yellow, "Abe", 138),
        new(70, Faction.Blue, "Sarge", 114),
        new(100, Faction.Purple, "Rampage", 113),
        new(130, Faction.White, "Shadow"),
        new(165, Faction.Red, "Baron"),
        new(205, Faction.Green, "Snake"),
        new(250, Faction.Yellow, "King"),
        new(300, Faction.Blue, "Okami"),
        new(350, Faction.Purple, "Raja"),
        new(405, Faction.White, "Bishop"),
        new(460, Faction.Red, "Vex"),
        new(520, Faction.Green, "Fenrus"),
        new(580, Faction.Yellow, "Safros"),
        new(640, Faction.Blue, "Mazu"),
        new(700, Faction.Purple, "Nyx"),
        new(765, Faction.White, "Lucius"),
        new(830, Faction.Red, "Flint"),
        new(900, Faction.Green, "Zykan"),
    ];

    // Campaign level and the level of its enemies. Bosses of the later stages end just below a fighter's level cap:
    // the wall that a player meets says "promote your fighters", not "wait".
    static readonly (int Level, double Enemy)[] Slope =
    [
        (1, 1),
        (10, 5),
        (25, 11),
        (45, 17),
        (70, 24),
        (100, 32),
        (200, 54),
        (300, 76),
        (430, 104),
        (580, 133),
        (700, 165),
        (800, 194),
        (900, 228),
    ];

    // Enemies carry no gear. From the middle of the campaign on, the player's weapons, dragons and masteries are answered in percent.
    static readonly (int Level, double Percent)[] AgainstGear =
    [
        (1, 100),
        (450, 100),
        (520, 109),
        (580, 123),
        (700, 280),
        (765, 460),
        (830, 720),
        (900, 1050),
    ];

    // Fights on the first island take less than half a minute, and grow to their full length on the second: so many percent more Attack
    // the enemies have, and so much less Health.
    static readonly (int Level, double Percent)[] Haste = [(1, 280), (20, 350), (100, 350), (300, 100), (900, 100)];

    // In a short fight each blow counts for more. This keeps it as safe as a long one.
    static readonly (int Level, double Percent)[] Ease = [(1, 90), (20, 80), (60, 83), (100, 95), (300, 100), (900, 100)];

    // On the first island so much of the team's Health is the boss's, in percent. With a sixth of it he would fall before he uses his skill.
    const int BossShare = 55;

    // How many of the six are Super and Elite, by chapter.
    static readonly int[] SupersOf = [0, 0, 1, 1, 1, 2, 3, 3, 4, 5, 5, 4, 4, 3, 3, 2, 1, 0, 0, 0];
    static readonly int[] ElitesOf = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 2, 3, 3, 4, 5, 6, 6, 6];

    // What each team from level 701 on is worth against those around it, in percent, as "tests/Balance walls" measures it. Its strength is
    // divided by this: a player gains a few percent a week by then, so one team that is much stronger would stop them for as long.
    // csharpier-ignore
    static readonly int[] Worth =
    [
        99, 100, 105, 96, 95, 103, 102, 94, 94, 100, 101, 103, 100, 99, 97, 100, 100, 104, 109, 104, // 701
        96, 89, 99, 100, 101, 99, 101, 99, 100, 101, 103, 106, 90, 105, 99, 101, 103, 100, 100, 99, // 721
        98, 109, 93, 99, 103, 105, 96, 105, 103, 91, 98, 95, 102, 101, 109, 103, 97, 103, 92, 107, // 741
        100, 97, 94, 96, 109, 100, 98, 97, 106, 97, 95, 101, 98, 105, 100, 95, 100, 100, 106, 100, // 761
        96, 110, 100, 106, 95, 94, 100, 99, 102, 97, 102, 106, 104, 97, 99, 99, 104, 93, 104, 100, // 781
        100, 91, 99, 112, 100, 100, 100, 107, 102, 98, 104, 98, 100, 104, 100, 108, 95, 96, 86, 111, // 801
        98, 100, 99, 107, 93, 102, 95, 97, 99, 96, 109, 98, 100, 103, 92, 96, 107, 97, 102, 100, // 821
        102, 100, 100, 96, 97, 103, 104, 94, 102, 102, 98, 100, 105, 105, 98, 99, 105, 101, 99, 95, // 841
        97, 93, 100, 115, 106, 98, 100, 100, 110, 94, 96, 88, 101, 106, 96, 99, 97, 98, 110, 101, // 861
        99, 100, 101, 96, 100, 106, 102, 97, 94, 102, 100, 106, 108, 102, 94, 104, 92, 100, 93, 100, // 881
    ];
    const int FirstMeasured = 701,
        ChaptersOfIsland = 5;

    static readonly int[] LevelCaps = [20, 40, 60, 80, 100, 120, 140, 160, 180, 200, 240, 250, 260, 270, 280];
    static readonly int[] Tiers = [20, 40, 60, 80, 100, 120, 140, 160, 180, 200, 240];
    static readonly Class[] Places = [Class.Tank, Class.Brawler, Class.Brawler, Class.Mage, Class.Finisher, Class.Support];

    public static IEnumerable<string> Campaign()
    {
        Fighter[][] before = [];
        for (var level = 1; level <= Chapters[^1].Last; level++)
        {
            var chapter = Array.FindIndex(Chapters, c => level <= c.Last);
            var (last, theme, leader, test) = Chapters[chapter];
            var isBoss = level == last;
            var lead =
                !isBoss ? 1
                : level > 800 ? 1.01
                : 1.05;
            var enemy = Round(Along(Slope, level) * lead);
            var rank = Rank(enemy);
            // A new player comes with five fighters against six.
            var bare =
                Math.Min(100, 40 + Round((level - 1) * 60 / 14.0))
                * Smoothness(enemy)
                * Round(Along(Ease, level))
                / 100
                / (level < FirstMeasured ? 100 : Worth[level - FirstMeasured]);
            var againstGear = Round(Along(AgainstGear, level));
            var strength = bare * againstGear / 100 * (isBoss ? test : 100) / 100;
            var isFirstIsland = chapter < ChaptersOfIsland;
            var team = Team(new Chance(level), chapter, theme, isBoss ? leader : null, isFirstIsland ? before : []);
            before = [team, .. before.Take(1)];
            // The player's own power leaves their gear out. With the root, this one is about that of a team that wins.
            var share = level > 450 ? Math.Sqrt(strength / 100.0) : strength / 100.0;
            if (!isBoss)
                share /= Math.Sqrt(Along(Ease, level) / 100); // a short fight is harder than its enemies are strong
            var power = Round(team.Sum(fighter => Power(fighter, enemy, rank)) * share);
            yield return string.Join(
                ",",
                level,
                chapter + 1,
                chapter / ChaptersOfIsland + 1,
                isBoss ? leader : "",
                string.Join(",", team.Select(fighter => fighter.Name)),
                rank,
                strength,
                Round(Along(Haste, level)),
                isBoss && isFirstIsland ? BossShare : "",
                enemy,
                enemy,
                power
            );
        }
    }

    public static IEnumerable<string> Sewers()
    {
        for (var floor = 0; floor < 1000; floor++)
        {
            // Deep down the levels run ahead of the rank. The row Sewer_Modifiers adds strength for the last floors.
            var plain = 10 + floor / 4;
            var level = plain + Round(400 * Math.Pow(Math.Max(0, floor - 200) / 800.0, 2.5));
            var team = Team(new Chance(5000 + floor), Math.Min(19, floor / 40), (Faction)((floor + 3) % 6), null, []);
            // The back row is a little ahead: it has had the longer way down.
            yield return string.Join(
                ",",
                floor + 1,
                string.Join(",", team.Select(fighter => fighter.Name)),
                level,
                level,
                level,
                level + 1,
                level + 1,
                level + 1,
                Rank(plain + 1)
            );
        }
    }

    /// <summary>A straight line from each point to the next.</summary>
    static double Along((int At, double Value)[] points, int at)
    {
        var next = Array.FindIndex(points, 1, point => at <= point.At);
        var (from, to) = (points[next - 1], points[next]);
        return from.Value + (to.Value - from.Value) * (at - from.At) / (to.At - from.At);
    }

    /// <summary>
    /// Fighters grow by leaps, at every twentieth level. Enemies who have just leapt hold back a little and those before a leap
    /// give more, in percent: the campaign then rises like a slope and not like stairs.
    /// </summary>
    static int Smoothness(int enemy)
    {
        var next = Array.FindIndex(Tiers, tier => tier > enemy);
        return next < 1 ? 100 : 88 + 24 * (enemy - Tiers[next - 1]) / (Tiers[next] - Tiers[next - 1]);
    }

    /// <summary>The rank that a player's fighter needs for this level.</summary>
    static int Rank(int level) => Array.FindIndex(LevelCaps, cap => level <= cap);

    /// <param name="before">The last levels' teams. Nobody stands in the same place as there.</param>
    static Fighter[] Team(Chance chance, int chapter, Faction theme, string? leader, Fighter[][] before)
    {
        var (supers, elites) = (SupersOf[chapter], ElitesOf[chapter]);
        var rarities = chance.Shuffle([
            .. Enumerable.Repeat(Rarity.Elite, elites),
            .. Enumerable.Repeat(Rarity.Super, supers),
            .. Enumerable.Repeat(Rarity.Base, 6 - elites - supers),
        ]);

        var team = new Fighter?[6];
        if (leader is not null)
        {
            var boss = Cast.Fighters.Single(fighter => fighter.Name == leader);
            team[Array.IndexOf(Places, boss.Class)] = boss;
        }
        for (var place = 0; place < 6; place++)
        {
            if (team[place] is not null)
                continue;
            var seen = before.Select(earlier => earlier[place]);
            var free = Cast.Fighters.Where(fighter => fighter.Class == Places[place] && !team.Concat(seen).Contains(fighter)).ToArray();
            var ofRarity = free.Where(fighter => fighter.Rarity == rarities[place]).ToArray();
            var ofTheme = ofRarity.Where(fighter => fighter.Faction == theme).ToArray();
            team[place] = chance.Pick(ofTheme.Length > 0 && chance.Next(3) > 0 ? ofTheme : ofRarity);
        }
        return team!;
    }

    /// <summary>The power that the game would show for this fighter, without gear.</summary>
    static int Power(Fighter fighter, int level, int rank)
    {
        var growth = Math.Pow(1.08, Tiers.Count(tier => tier <= level)) * Math.Pow(1.1, Math.Min(rank, 10));
        return Round(fighter.Power * (level / 200.0 + 0.25) * growth);
    }

    static int Round(double value) => (int)Math.Round(value, MidpointRounding.AwayFromZero);
}

/// <summary>Dice that fall the same way for ever, so that a level keeps its enemies when others change.</summary>
public sealed class Chance(int seed)
{
    ulong state = (ulong)seed * 0x9E3779B97F4A7C15;

    public int Next(int below)
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return (int)((mixed ^ (mixed >> 31)) % (ulong)below);
    }

    public T Pick<T>(T[] from) => from[Next(from.Length)];

    public T[] Shuffle<T>(T[] things)
    {
        for (var i = things.Length - 1; i > 0; i--)
        {
            var other = Next(i + 1);
            (things[i], things[other]) = (things[other], things[i]);
        }
        return things;
    }
}
