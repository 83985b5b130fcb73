/*
 * Builds repeatable battle setups from a number. The constructor finds the assets folder and loads
 * the tables, the battle book and the stat constants, from which the muster makes fighters. Make
 * seeds a generator with the number, picks and orders two teams, and takes each fighter from
 * Ready, which keeps them for reuse. The order of the random draws is part of the result: one draw
 * more or less shifts those after it, down to the battle's own seed.
 */
using Backend.Battle;
using Rules;
using static Rules.Enums;

namespace Battles;

/// <summary>Random fights between sensible teams of equal level, for tests, measures and the balance table. Number 7 is always the same fight.</summary>
sealed class RandomBattles
{
    /// <summary>
    /// The position here is the sort key when a team lines up, so reordering changes who stands in
    /// front.
    /// </summary>
    static readonly HeroClass[] FromFrontToBack =
    [
        HeroClass.Tank,
        HeroClass.Brawler,
        HeroClass.Finisher,
        HeroClass.Support,
        HeroClass.Mage,
    ];

    readonly Muster muster;
    readonly Dictionary<(HeroName, int Slot, int Level, int Rank, SkillSet? Perk), Combatant> ready = [];

    public RandomBattles()
    {
        var tables = Path.Combine(Assets(), "tables");
        Tables = GameTables.FromFiles(tables);
        Book = BattleBook.Load(tables);
        var constants = new TableFile(Path.Combine(tables, "constants.csv")).Lines.ToDictionary(
            line => line["name"],
            line => line["value"]
        );
        int Constant(string name) => int.Parse(constants[name]);
        muster = new Muster(
            Tables,
            new StatConstants(
                Constant("Hero_BaseStatPercentage_Hp"),
                Constant("Hero_BaseStatPercentage_Attack"),
                Constant("Hero_BaseStatPercentage_Speed"),
                Constant("CritChanceBase")
            ),
            () => Book.Skills
        );
        Heroes = [.. Tables.Heroes.Rows.Where(hero => !hero.IsEnemyType)];
    }

    public GameTables Tables { get; }
    public BattleBook Book { get; }
    public Muster Muster => muster;
    public HeroDataRaw[] Heroes { get; }

    /// <summary>What every weapon, dragon and perk does at its second step.</summary>
    public IReadOnlyList<SkillSet> Perks =>
        field ??= [
            .. Book.Skills.Owners.Where(owner => !Enum.TryParse<HeroName>(owner, out _)).Select(owner => Book.Skills.OfPerk(owner, 1)),
        ];

    /// <summary>Two teams from the pool: one fighter of each class and a sixth of any.</summary>
    /// <param name="anyhow">Fighters stand anywhere and wear anything; otherwise the tanks are in front and all are bare.</param>
    public BattleSetup Make(
        int number,
        HeroDataRaw[] pool,
        int level,
        int rank = 0,
        BattleMode mode = BattleMode.Campaign,
        bool anyhow = false
    )
    {
        var random = new Random(number);
        var combatants = new List<Combatant>(12);
        for (var side = 0; side < 2; side++)
        {
            // Draws with repeats, then drops the duplicates; a small pool can leave fewer than
            // six.
            var drawn = random.GetItems(pool, 80).Distinct().ToList();
            var team = FromFrontToBack.Select(kind => drawn.Find(hero => hero._class == kind)).OfType<HeroDataRaw>().ToList();
            // A class that was not drawn is missing from the team so far, and this fills its place
            // too: with four classes found, two more join.
            team.AddRange(drawn.Except(team).Take(6 - team.Count));
            // Slots 0 to 5 are the first side, 6 to 11 the second: its third fighter gets 6 * 1 +
            // 2 = 8.
            combatants.AddRange(
                team.OrderBy(hero => anyhow ? random.Next(6) : Array.IndexOf(FromFrontToBack, hero._class))
                    .Select((hero, i) => Ready(hero._name, 6 * side + i, level, rank, anyhow ? Perks[random.Next(Perks.Count)] : null))
            );
        }
        return new BattleSetup
        {
            Mode = mode,
            Combatants = combatants,
            Seed = (ulong)random.NextInt64(),
        };
    }

    /// <summary>
    /// Setups with the same key share one Combatant, so changing its stats would change later
    /// fights. The lock lets several threads make fights at once.
    /// </summary>
    Combatant Ready(HeroName hero, int slot, int level, int rank, SkillSet? perk)
    {
        lock (ready)
        {
            if (!ready.TryGetValue((hero, slot, level, rank, perk), out var combatant))
                ready[(hero, slot, level, rank, perk)] = combatant = muster.Hero(
                    hero,
                    new HeroStanding(level, rank),
                    slot,
                    slot < 6 ? $"{hero}" : null,
                    perks: perk == null ? [] : [perk]
                );
            return combatant;
        }
    }

    public static string Assets()
    {
        // Climbs from the program's folder until one holds assets/tables; above the root there is
        // no parent, and it throws.
        for (
            var folder = AppContext.BaseDirectory;
            ;
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("No assets above the program.")
        )
            if (Directory.Exists(Path.Combine(folder, "assets", "tables")))
                return Path.Combine(folder, "assets");
    }
}
