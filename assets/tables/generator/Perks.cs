/*
 * Defines the perks that fighters can get outside their own skills, each as a pair of texts and
 * the Lines that say what it does. The groups below are joined in All, which Files reads twice:
 * once for the rows of skills.csv and once for the English texts. Small factory methods derive
 * owner and text keys from a slot, tier or number, so those numbers are part of the keys. Effects
 * come from the building blocks in Moves, with their usual ladders replaced through Worth, For and
 * At, or from Own and HealShare at the end.
 */
namespace Tables.Generator;

/// <summary>What masteries, boosts, charms and events add to fighters.</summary>
/// <param name="Key">The text's key; the title's is the same with another ending.</param>
public sealed record Perk(
    string Owner,
    string Type,
    string Trigger,
    string TitleKey,
    string Key,
    string Title,
    string Text,
    params Line[] Lines
)
{
    /// <summary>
    /// Each read builds the whole list anew, so keep the result if you need the same objects twice.
    /// The order of the groups sets the order of rows and texts, and where two perks share an
    /// owner, the earlier one supplies the row in skills.csv. A new group has to be added here, or
    /// it reaches neither table.
    /// </summary>
    public static Perk[] All => [.. Masteries, .. Boosts, .. ClassCharms, .. HeroCharms, .. Temple, .. Smash, .. Story, .. StoryEnemies];

    // Generic0 and Support2 are part of a fighter's stats, all others happen in the fight.
    static Perk[] Masteries =>
        [
            Mastery(
                "Faction0",
                "Faction_Perk_0",
                "RoundStart",
                "Warm-Up",
                "Starts the battle with {1} extra Energy.",
                Energy(15).Worth(15).Once()
            ),
            Mastery(
                "Faction1",
                "Faction_Perk_1",
                "Hp50",
                "Soup from Home",
                "The first time below half Health, {1}% of it is restored.",
                HealShare(8).Once()
            ),
            Mastery(
                "Faction2",
                "Faction_Perk_2",
                "FriendlyDeath",
                "For Our Colors",
                "When an ally falls, Attack rises by {1}% for {1r}.",
                Raise("Attack").Worth(10).For(2)
            ),
            Mastery(
                "Faction3",
                "Faction_Perk_3",
                "Hp25",
                "Not on Our Street",
                "The first time below a quarter of Health: a shield of {1}% of it for {1r}.",
                Shield("Self").Worth(15).For(2).Once()
            ),
            Mastery("Generic0", "Class_Perk_0", "PreBattle", "Good Posture", "Attack rises by {1}%.", Own("Attack", 5)),
            Mastery(
                "Generic1",
                "Class_Perk_1",
                "EnemyDeath",
                "Next Customer",
                "Gains {1} Energy when an enemy falls.",
                Energy(15).Worth(15)
            ),
            Mastery("Tank2", "Tank_Perk_2", "Block", "Tea behind the Shield", "Each block heals {1}% of Health.", HealShare(2)),
            Mastery(
                "Tank3",
                "Tank_Perk_3",
                "Hp50",
                "Everybody behind Me",
                "The first time below half Health, all allies get a shield of {1}% of the tank's Health for {1r}.",
                Shield("Allies").Worth(5).For(2).Once()
            ),
            Mastery("Brawler2", "Brawler_Perk_2", "DamageTaken", "I Felt That", "Gains {1} Energy when hit.", Energy(15).Worth(4)),
            Mastery(
                "Brawler3",
                "Brawler_Perk_3",
                "EnemyDeath",
                "One for the Road",
                "When an enemy falls, there is a {1%}% chance to attack again.",
                Grant("AttackAgain").For().At(30)
            ),
            Mastery(
                "Finisher2",
                "Finisher_Perk_2",
                "Crit",
                "Loose Screws",
                "A critical hit lowers the enemy's Armor by {1}% for {1r}.",
                Lower("Armor").Worth(10).For(2)
            ),
            Mastery(
                "Finisher3",
                "Finisher_Perk_3",
                "EnemyDeath",
                "Clean Desk",
                "When an enemy falls, Crit Damage rises by {1}% for {1r}.",
                Raise("CritDamage").Worth(20).For(3)
            ),
            Mastery(
                "Mage2",
                "Mage_Perk_2",
                "EnemySkillDamage",
                "Borrowed Spark",
                "Gains {1} Energy when hit by a skill.",
                Energy(15).Worth(10)
            ),
            Mastery(
                "Mage3",
                "Mage_Perk_3",
                "NormalAttackDamage",
                "Shush",
                "Normal attacks have a {1%}% chance to silence for {1r}.",
                Inflict("Silence").For(1).At(15)
            ),
            Mastery("Support2", "Support_Perk_2", "PreBattle", "Comfortable Shoes", "Speed rises by {1}.", Own("Speed", 10)),
            Mastery(
                "Support3",
                "Support_Perk_3",
                "RoundEnd",
                "House Calls",
                "At the end of each round the weakest ally heals {1}% of the supporter's Attack.",
                Heal("WeakestAlly").Worth(25)
            ),
        ];

    // The perks of the first two slots are part of a fighter's stats.
    static Perk[] Boosts =>
        [
            Boost(0, 0, "Big Bones", "Health rises by {1}%.", "PreBattle", Own("Hp", 6)),
            Boost(0, 1, "Big Fists", "Attack rises by {1}%.", "PreBattle", Own("Attack", 6)),
            Boost(0, 2, "Big Steps", "Speed rises by {1}.", "PreBattle", Own("Speed", 12)),
            Boost(1, 0, "Sharp Eyes", "Crit Chance rises by {1}%.", "PreBattle", Own("CritChance", 8)),
            Boost(1, 1, "Quick Elbows", "Block rises by {1}%.", "PreBattle", Own("Block", 8)),
            Boost(1, 2, "Loud Voice", "Skill Damage rises by {1}%.", "PreBattle", Own("SkillDamage", 10)),
            Boost(
                2,
                0,
                "Emergency Bubble",
                "The first time below a quarter of Health: a shield of {1}% of it for {1r}.",
                "Hp25",
                Shield("Self").Worth(25).For(2).Once()
            ),
            Boost(
                2,
                1,
                "Green Blood",
                "Critical hits poison for {1}% of Attack per round for {1r}.",
                "Crit",
                Harm("Poison").Worth(25).For(2)
            ),
            Boost(2, 2, "Healthy Appetite", "Each fallen enemy heals {1}% of Attack.", "EnemyDeath", Heal("Self").Worth(80)),
            Boost(3, 0, "Nine Lives, Eight Used", "Once per battle, revives with {1}% Health.", "OwnDeath", HealShare(30).Once()),
            Boost(
                3,
                1,
                "Four Arms",
                "Normal attacks have a {1%}% chance to be followed by another.",
                "NormalAttackDamage",
                Grant("AttackAgain").For().At(25).If("PerRound", "1")
            ),
            Boost(
                3,
                2,
                "Bad Company",
                "Enemies who land a skill on this fighter have a {1%}% chance to be disabled for {1r}.",
                "EnemySkillDamage",
                Inflict("RevengeParalyze", "Attacker").For(1).At(25)
            ),
        ];

    /// <summary>Class perks have five tiers; the first two are the same for every class.</summary>
    static IEnumerable<Perk> ClassCharms =>
        Enum.GetNames<Class>()
            .SelectMany(name =>
                new[]
                {
                    ClassCharm(name, 0, "Strong Together", "All {0}s gain {1}% more Health.", "PreBattle", Own("Hp", 2, 4, 6, 8, 10)),
                    ClassCharm(name, 1, "Angry Together", "All {0}s gain {1}% more Attack.", "PreBattle", Own("Attack", 2, 4, 6, 8, 10)),
                }
            )
            .Concat([
                ClassCharm("Tank", 2, "Wide Shoulders", "All Tanks block {1}% more often.", "PreBattle", Own("Block", 2, 4, 6, 8, 10)),
                ClassCharm("Tank", 3, "Thick Soles", "All Tanks take {1}% less damage.", "PreBattle", Own("DamageReduce", 1, 2, 3, 4, 6)),
                ClassCharm(
                    "Tank",
                    4,
                    "Walking Wall",
                    "All Tanks begin with a shield of {1}% of their Health for {1r}.",
                    "PreBattle",
                    Shield("Self").Worth(5, 7, 9, 12, 15).For(3)
                ),
                ClassCharm("Brawler", 2, "Long Breath", "All Brawlers gain {1} more Speed.", "PreBattle", Own("Speed", 3, 6, 9, 12, 15)),
                ClassCharm(
                    "Brawler",
                    3,
                    "Right in the Ribs",
                    "All Brawlers break {1}% more Armor.",
                    "PreBattle",
                    Own("ArmorBreak", 2, 4, 6, 8, 10)
                ),
                ClassCharm(
                    "Brawler",
                    4,
                    "Bar Fight",
                    "Each hit taken raises a Brawler's Attack by {1}% for {1r}.",
                    "DamageTaken",
                    Raise("Attack").Worth(1, 2, 3, 4, 5).For(2)
                ),
                ClassCharm(
                    "Finisher",
                    2,
                    "Needle Point",
                    "All Finishers gain {1}% more Crit Chance.",
                    "PreBattle",
                    Own("CritChance", 2, 3, 4, 6, 8)
                ),
                ClassCharm(
                    "Finisher",
                    3,
                    "Twist the Blade",
                    "All Finishers gain {1}% more Crit Damage.",
                    "PreBattle",
                    Own("CritDamage", 4, 8, 12, 16, 20)
                ),
                ClassCharm(
                    "Finisher",
                    4,
                    "Already Gone",
                    "When an enemy falls, a Finisher has a {1%}% chance to vanish for {1r}.",
                    "EnemyDeath",
                    Grant("Cloak").For(1).At(15, 20, 25, 30, 40)
                ),
                ClassCharm(
                    "Mage",
                    2,
                    "Long Words",
                    "All Mages gain {1}% more Skill Damage.",
                    "PreBattle",
                    Own("SkillDamage", 3, 6, 9, 12, 15)
                ),
                ClassCharm(
                    "Mage",
                    3,
                    "Longer Words",
                    "All Mages gain {1}% more Control Precision.",
                    "PreBattle",
                    Own("ControlPrecision", 2, 4, 6, 8, 10)
                ),
                ClassCharm(
                    "Mage",
                    4,
                    "Spare Candle",
                    "All Mages begin with {1} extra Energy.",
                    "RoundStart",
                    Energy(15).Worth(5, 10, 15, 20, 25).Once()
                ),
                ClassCharm(
                    "Support",
                    2,
                    "Warm Hands",
                    "All Supports' heals are {1}% stronger.",
                    "PreBattle",
                    Own("HealEffect", 3, 6, 9, 12, 15)
                ),
                ClassCharm(
                    "Support",
                    3,
                    "Cool Head",
                    "All Supports gain {1}% more Control Resist.",
                    "PreBattle",
                    Own("ControlResist", 2, 4, 6, 8, 10)
                ),
                ClassCharm(
                    "Support",
                    4,
                    "Round of Tea",
                    "When an ally uses a skill, the weakest one heals {1}% of the Support's Attack.",
                    "FriendlySkill",
                    Heal("WeakestAlly").Worth(8, 12, 16, 20, 25)
                ),
            ]);

    /// <summary>Three charm perks for each class, a fourth for each elite. Twelve elites have a super form as their fourth.</summary>
    static IEnumerable<Perk> HeroCharms
    {
        // The getter is an iterator, so its body runs again for each loop over it. It yields the
        // perks of the classes first, then one common fourth perk, then one perk for each fighter
        // of elite rarity or above. The class perks have five steps, the fourth ones only four.
        get
        {
            (string Name, string Title, string Text, string Stat, int[] Values)[] byClass =
            [
                ("Tank1", "Iron Charm", "Armor rises by {1}%.", "Armor", [4, 8, 12, 16, 20]),
                ("Tank2", "Gate Charm", "Block rises by {1}%.", "Block", [2, 4, 6, 8, 10]),
                ("Tank3", "Mountain Charm", "Damage taken falls by {1}%.", "DamageReduce", [2, 3, 4, 6, 8]),
                ("Brawler1", "Fist Charm", "Attack rises by {1}%.", "Attack", [4, 8, 12, 16, 20]),
                ("Brawler2", "Boot Charm", "Speed rises by {1}.", "Speed", [4, 8, 12, 16, 20]),
                ("Brawler3", "Hammer Charm", "Armor Break rises by {1}%.", "ArmorBreak", [3, 6, 9, 12, 15]),
                ("Finisher1", "Eye Charm", "Crit Chance rises by {1}%.", "CritChance", [2, 4, 6, 8, 10]),
                ("Finisher2", "Fang Charm", "Crit Damage rises by {1}%.", "CritDamage", [6, 12, 18, 24, 30]),
                ("Finisher3", "Ghost Charm", "True Damage rises by {1}%.", "TrueDamage", [2, 4, 6, 8, 10]),
                ("Mage1", "Ink Charm", "Skill Damage rises by {1}%.", "SkillDamage", [4, 8, 12, 16, 20]),
                ("Mage2", "Star Charm", "Control Precision rises by {1}%.", "ControlPrecision", [3, 6, 9, 12, 15]),
                ("Mage3", "Wind Charm", "Speed rises by {1}.", "Speed", [4, 8, 12, 16, 20]),
                ("Support1", "Heart Charm", "Heals are {1}% stronger.", "HealEffect", [4, 8, 12, 16, 20]),
                ("Support2", "Root Charm", "Health rises by {1}%.", "Hp", [4, 8, 12, 16, 20]),
                ("Support3", "Bell Charm", "Control Resist rises by {1}%.", "ControlResist", [3, 6, 9, 12, 15]),
            ];
            // Each entry becomes a perk with a single line on its bearer, applied at PreBattle.
            // The text can therefore speak of one ladder only, through {1}. The values stand in
            // the table above in the order of their steps, from weakest to strongest.
            foreach (var (name, title, text, stat, values) in byClass)
            {
                // The owner counts from 1 but the text keys count from 0. For Tank1, name[..^1]
                // gives Tank and '1' - '1' gives 0, so the key begins with charmperk_Tank_0 while
                // the owner stays HeroCharm_Tank1. Only the last character is read as the number,
                // so this works for a single digit from 1 upwards.
                var key = $"charmperk_{name[..^1]}_{name[^1] - '1'}";
                yield return new Perk(
                    $"HeroCharm_{name}",
                    "HeroCharm",
                    "PreBattle",
                    $"{key}_title",
                    $"{key}_desc",
                    title,
                    text,
                    Own(stat, values)
                );
            }

            // These are compared with fighter.Name letter by letter, capitals included. A misspelt
            // or renamed entry raises no error: that fighter just gets the ordinary fourth perk.
            // An entry also has no effect unless the fighter is of elite rarity or above, since
            // others never reach the test below.
            string[] withSuperForm =
            [
                "Glacio",
                "Okami",
                "Horace",
                "Saban",
                "Snake",
                "Rex",
                "Xeno",
                "Masamune",
                "Spike",
                "King",
                "Raja",
                "Bishop",
            ];
            // Worth and For replace both ladders that Gain sets. The four steps are 20% for 3
            // rounds, 26% for 3, 33% for 4 and 40% for 4. The 15% more Skill Damage is written out
            // in the text below and does not come from this line, so a change there has to be made
            // by hand.
            var super = Gain("SuperCharm").Worth(20, 26, 33, 40).For(3, 3, 4, 4).Once();
            // Raise would give Attack 10 to 30 percent for 2 rounds; here it is 15, 20, 26 and 33
            // percent for 3 rounds. The one Line serves both the common row and the texts of the
            // fighters without a super form, so the numbers that players read and those in the
            // table change together.
            var last = Raise("Attack").Worth(15, 20, 26, 33).For(3).Once();
            // This perk has an owner but no text keys, so it gives a row to skills.csv and nothing
            // to the texts. It is the counterpart of the perks below with an empty owner, which
            // have texts but no row. Together they let many fighters share one effect under titles
            // of their own.
            yield return new Perk("HeroCharm_Custom4", "HeroCharm", "Hp50", "", "", "", "", last);
            // The comparison goes by the order of the values in the Rarity enum, so a rarity
            // declared after Elite with a higher number is included too. Reordering that enum
            // would change who gets a fourth perk.
            foreach (var fighter in Cast.Fighters.Where(fighter => fighter.Rarity >= Rarity.Elite))
            {
                // The 3 is the fourth place counted from zero, following 0 to 2 that the class
                // perks take. Those have the class in their key, whereas this one has the
                // fighter's prefix, as the texts of the skills do.
                var key = $"charmperk_{fighter.Prefix}_3";
                // The owner decides whether a row is written. With a super form it is the
                // fighter's name, so Rex would get a HeroCharm row of his own, titled Super Rex.
                // Otherwise it is empty: Files.Skills leaves the perk out, Files.Words still
                // writes its title and text, and the effect stands in the HeroCharm_Custom4 row.
                // Both kinds use the same key pattern, so moving a fighter into or out of the list
                // above keeps the keys.
                yield return withSuperForm.Contains(fighter.Name)
                    ? new Perk(
                        fighter.Name,
                        "HeroCharm",
                        "Hp50",
                        $"{key}_title",
                        $"{key}_desc",
                        $"Super {fighter.Name}",
                        "The first time below half Health, the charm breaks open: a super form with {1}% more Attack and 15% more Skill Damage for {1r}.",
                        super
                    )
                    : new Perk(
                        "",
                        "HeroCharm",
                        "Hp50",
                        $"{key}_title",
                        $"{key}_desc",
                        $"{fighter.Name}'s Charm",
                        "The first time below half Health, attack rises by {1}% for {1r}.",
                        last
                    );
            }
        }
    }

    /// <summary>
    /// Owners count from 1 and text keys from 0, so AscensionPerk1 belongs to ascension_perk_0. The
    /// title key is empty, which makes Files.Words write the text alone. Each perk has five steps.
    /// The text speaks of all ascended fighters of the faction, but the line's target is Self, so
    /// the row itself says nothing about who receives it.
    /// </summary>
    static Perk[] Temple =>
        [
            new(
                "AscensionPerk1",
                "AscensionPerk",
                "PreBattle",
                "",
                "ascension_perk_0",
                "",
                "All ascended fighters of the faction gain {1}% more Health.",
                Own("Hp", 3, 6, 9, 12, 15)
            ),
            new(
                "AscensionPerk2",
                "AscensionPerk",
                "PreBattle",
                "",
                "ascension_perk_1",
                "",
                "All ascended fighters of the faction gain {1}% more Attack.",
                Own("Attack", 3, 6, 9, 12, 15)
            ),
            new(
                "AscensionPerk3",
                "AscensionPerk",
                "PreBattle",
                "",
                "ascension_perk_2",
                "",
                "All ascended fighters of the faction take {1}% less damage.",
                Own("DamageReduce", 2, 4, 6, 8, 10)
            ),
        ];

    /// <summary>
    /// These perks have one step each, hence the single numbers. Worth throws away the ladder that
    /// a building block comes with: Energy(15) starts as 10, 15, 20, 25, 30, and Worth(20) leaves
    /// only 20. Attack stands here twice, under numbers 2 and 11; as the owners differ, both rows
    /// are kept. Full Flask needs Once, because its trigger RoundStart would otherwise not be
    /// limited to the first round.
    /// </summary>
    static Perk[] Smash =>
        [
            Club(0, "First One There", "{1} more Speed in every raid.", "PreBattle", Own("Speed", 10)),
            Club(1, "Packed Lunch", "{1}% more Health.", "PreBattle", Own("Hp", 5)),
            Club(2, "Heavier Clubs", "{1}% more Attack.", "PreBattle", Own("Attack", 5)),
            Club(3, "Door Openers", "{1}% more Armor Break.", "PreBattle", Own("ArmorBreak", 8)),
            Club(4, "Team Spirit", "Fallen allies raise attack by {1}% for {1r}.", "FriendlyDeath", Raise("Attack").Worth(10).For(3)),
            Club(5, "Good Aim", "{1}% more Crit Chance.", "PreBattle", Own("CritChance", 6)),
            Club(6, "Full Flask", "Starts the battle with {1} extra Energy.", "RoundStart", Energy(15).Worth(20).Once()),
            Club(7, "Bandages", "Below half Health, {1}% of it is restored, once.", "Hp50", HealShare(10).Once()),
            Club(8, "Loud Drums", "{1}% more Skill Damage.", "PreBattle", Own("SkillDamage", 10)),
            Club(9, "Crash Helmets", "{1}% less damage taken.", "PreBattle", Own("DamageReduce", 6)),
            Club(10, "Souvenirs", "Gains {1} Energy when an enemy falls.", "EnemyDeath", Energy(15).Worth(20)),
            Club(11, "Legends of the Street", "{1}% more Attack, again.", "PreBattle", Own("Attack", 10)),
        ];

    /// <summary>Seven perks of the storybook, three versions of each to choose from.</summary>
    static Perk[] Story =>
        [
            Chapter(0, 0, "Hearty Breakfast", "{1}% more Health.", "PreBattle", Own("Hp", 4, 8, 12, 16)),
            Chapter(0, 1, "Sharpened Pencil", "{1}% more Attack.", "PreBattle", Own("Attack", 4, 8, 12, 16)),
            Chapter(0, 2, "Seven-League Socks", "{1} more Speed.", "PreBattle", Own("Speed", 5, 10, 15, 20)),
            Chapter(1, 0, "Lucky Coin", "{1}% more Crit Chance.", "PreBattle", Own("CritChance", 3, 6, 9, 12)),
            Chapter(1, 1, "Borrowed Shield", "{1}% more Block.", "PreBattle", Own("Block", 3, 6, 9, 12)),
            Chapter(1, 2, "Magic Word", "{1}% more Skill Damage.", "PreBattle", Own("SkillDamage", 5, 10, 15, 20)),
            Chapter(2, 0, "Bookmark", "Starts the battle with {1} extra Energy.", "RoundStart", Energy(15).Worth(8, 16, 24, 32).Once()),
            Chapter(2, 1, "Page Turner", "Gains {1} Energy when an enemy falls.", "EnemyDeath", Energy(15).Worth(6, 12, 18, 24)),
            Chapter(
                2,
                2,
                "Cliffhanger",
                "Below half Health, Attack rises by {1}% for {1r}.",
                "Hp50",
                Raise("Attack").Worth(8, 16, 24, 32).For(3)
            ),
            Chapter(3, 0, "Happy Ending", "Once per battle, revives with {1}% Health.", "OwnDeath", HealShare(10, 20, 30, 40).Once()),
            Chapter(3, 1, "Hard Cover", "{1}% less damage taken.", "PreBattle", Own("DamageReduce", 3, 6, 9, 12)),
            Chapter(3, 2, "Ink Stains", "{1}% more True Damage.", "PreBattle", Own("TrueDamage", 3, 6, 9, 12)),
            Chapter(
                4,
                0,
                "Friendly Dragon",
                "Critical hits burn for {1}% of Attack per round for {1r}.",
                "Crit",
                Harm("Burn").Worth(10, 15, 20, 25).For(2)
            ),
            Chapter(
                4,
                1,
                "Poisoned Apple",
                "Normal attacks poison for {1}% of Attack per round for {1r}.",
                "NormalAttackDamage",
                Harm("Poison").Worth(8, 12, 16, 20).For(2)
            ),
            Chapter(
                4,
                2,
                "Ice Queen's Comb",
                "Enemies who land a skill on this fighter have a {1%}% chance to freeze for {1r}.",
                "EnemySkillDamage",
                Inflict("Freeze", "Attacker").For(1).At(6, 12, 18, 24)
            ),
            Chapter(
                5,
                0,
                "Second Reading",
                "Normal attacks have a {1%}% chance to be followed by another.",
                "NormalAttackDamage",
                Grant("AttackAgain").For().At(5, 10, 15, 20).If("PerRound", "1")
            ),
            Chapter(
                5,
                1,
                "Fairy Godfather",
                "At the end of each round the weakest ally heals {1}% of Attack.",
                "RoundEnd",
                Heal("WeakestAlly").Worth(4, 8, 12, 16)
            ),
            Chapter(5, 2, "Footnotes", "{1}% more Control Precision.", "PreBattle", Own("ControlPrecision", 5, 10, 15, 20)),
            Chapter(
                6,
                0,
                "Crown of Paper",
                "{1}% more Attack and {2}% more Health.",
                "PreBattle",
                Own("Attack", 5, 10, 15, 20),
                Own("Hp", 5, 10, 15, 20)
            ),
            Chapter(6, 1, "Moral of the Story", "{1}% more Crit Damage.", "PreBattle", Own("CritDamage", 10, 20, 30, 40)),
            Chapter(
                6,
                2,
                "Sequel",
                "Starts the battle with a shield of {1}% of Health for {1r}.",
                "PreBattle",
                Shield("Self").Worth(6, 12, 18, 24).For(3)
            ),
        ];

    /// <summary>
    /// Each ladder here has six steps, more than in the other groups, so a new entry needs six
    /// numbers as well. A single number in For holds for all six steps. The first perk has an owner
    /// but no keys, so it gets a row and no text; it is built directly because Villain would always
    /// make a text key.
    /// </summary>
    static Perk[] StoryEnemies =>
        [
            new("FantasyEnemyPerk_Default", "FantasyEnemyPerk", "PreBattle", "", "", "", "", Own("Hp", 5, 10, 15, 20, 25, 30)),
            Villain(1, "They have {1}% more Health.", "PreBattle", Own("Hp", 8, 12, 16, 20, 25, 30)),
            Villain(2, "They have {1}% more Attack.", "PreBattle", Own("Attack", 8, 12, 16, 20, 25, 30)),
            Villain(3, "They are {1} faster.", "PreBattle", Own("Speed", 8, 12, 16, 20, 25, 30)),
            Villain(4, "They block {1}% more often.", "PreBattle", Own("Block", 5, 8, 11, 14, 17, 20)),
            Villain(5, "They land {1}% more critical hits.", "PreBattle", Own("CritChance", 5, 8, 11, 14, 17, 20)),
            Villain(6, "Their skills hit {1}% harder.", "PreBattle", Own("SkillDamage", 8, 12, 16, 20, 25, 30)),
            Villain(7, "They take {1}% less damage.", "PreBattle", Own("DamageReduce", 4, 6, 8, 10, 12, 15)),
            Villain(8, "They begin with {1} extra Energy.", "RoundStart", Energy(15).Worth(10, 15, 20, 25, 30, 35).Once()),
            Villain(9, "They have {1}% more Control Resist.", "PreBattle", Own("ControlResist", 8, 12, 16, 20, 25, 30)),
            Villain(
                10,
                "When one falls, the others attack {1}% harder for {1r}.",
                "FriendlyDeath",
                Raise("Attack").Worth(8, 12, 16, 20, 25, 30).For(2)
            ),
            Villain(
                11,
                "They begin behind shields of {1}% of their Health for {1r}.",
                "PreBattle",
                Shield("Self").Worth(6, 9, 12, 15, 18, 21).For(2)
            ),
            Villain(12, "Below half Health, {1}% of it is restored, once.", "Hp50", HealShare(8, 11, 14, 17, 20, 23).Once()),
        ];

    /// <summary>
    /// Owner and key are passed separately because they follow different patterns: Generic0 goes
    /// with Class_Perk_0, for example. The owner names the row in skills.csv, the key only the
    /// texts, here mastery_Class_Perk_0_title and mastery_Class_Perk_0_info. The trigger comes
    /// before title and text, unlike in the other factory methods; all are strings, so the compiler
    /// does not notice if they are swapped.
    /// </summary>
    static Perk Mastery(string owner, string key, string trigger, string title, string text, Line line) =>
        new(owner, "TechTree", trigger, $"mastery_{key}_title", $"mastery_{key}_info", title, text, line);

    /// <summary>
    /// The slot picks a letter out of CBAS, so 0 is C, 1 is B, 2 is A and 3 is S; any other slot
    /// throws. The owner counts choices from 1, the text keys from 0: slot 2 with choice 1 gives
    /// the owner HardBoostA2 and the key hardperk_2_1. Changing the order of the letters would
    /// attach the effects to other owners while the texts stayed where they are.
    /// </summary>
    static Perk Boost(int slot, int choice, string title, string text, string trigger, Line line) =>
        new(
            $"HardBoost{"CBAS"[slot]}{choice + 1}",
            "HardBoost",
            trigger,
            $"hardperk_{slot}_{choice}_title",
            $"hardperk_{slot}_{choice}",
            title,
            text,
            line
        );

    /// <summary>
    /// Tiers 0 and 1 get the owners CCP_Generic1 and CCP_Generic2 whatever the class, so
    /// Files.Skills writes their row once. Their values must therefore be the same for each class,
    /// or all but the first would be lost. From tier 2 on the class is in the owner: Tank with tier
    /// 2 gives CCP_Tank3, but the key charmClassPerk_Tank_2_desc. The {0} is replaced here, so that
    /// All {0}s becomes All Tanks, while {1} is left for Writing.Fill.
    /// </summary>
    static Perk ClassCharm(string @class, int tier, string title, string text, string trigger, Line line) =>
        new(
            tier < 2 ? $"CCP_Generic{tier + 1}" : $"CCP_{@class}{tier + 1}",
            "CharmClassPerk",
            trigger,
            $"charmClassPerk_{@class}_{tier}_title",
            $"charmClassPerk_{@class}_{tier}_desc",
            title,
            text.Replace("{0}", @class),
            line
        );

    /// <summary>
    /// The number has two digits in the owner as well as in the keys: 4 gives ClubSmash04 and
    /// guild_perks_CS_04. Giving a perk another number moves it to another owner and other keys, so
    /// add new ones at the end.
    /// </summary>
    static Perk Club(int number, string title, string text, string trigger, Line line) =>
        new(
            $"ClubSmash{number:00}",
            "ClubSmash",
            trigger,
            $"guild_perks_CS_{number:00}_title",
            $"guild_perks_CS_{number:00}",
            title,
            text,
            line
        );

    /// <summary>
    /// Row and column go unchanged into owner and keys, both counted from 0: row 6 and column 2
    /// give FantasyPerk_6_2. It takes several lines because a perk can do two things at once. Crown
    /// of Paper has Attack first and Health second, and its text names them as {1} and {2}, so the
    /// order of the lines matters. The perks of this group have four steps.
    /// </summary>
    static Perk Chapter(int row, int column, string title, string text, string trigger, params Line[] lines) =>
        new(
            $"FantasyPerk_{row}_{column}",
            "FantasyPerk",
            trigger,
            $"fantasy_perk_title_{row}_{column}",
            $"fantasy_perk_desc_{row}_{column}",
            title,
            text,
            lines
        );

    /// <summary>
    /// The owner has the plain number but the text key has two digits: 1 gives FantasyEnemyPerk_1
    /// and fantasy_enemyperk_info_01. Title and title key are empty, so only the description
    /// reaches the texts.
    /// </summary>
    static Perk Villain(int number, string text, string trigger, Line line) =>
        new($"FantasyEnemyPerk_{number}", "FantasyEnemyPerk", trigger, "", $"fantasy_enemyperk_info_{number:00}", "", text, line);

    /// <summary>
    /// A lasting change to the bearer's own stat. Unlike Raise it sets no rounds, and it is paired
    /// with the PreBattle trigger throughout. Speed is meant in points and other stats in percent,
    /// so the text has to leave out the percent sign for Speed. One number gives one step, several
    /// give one for each step.
    /// </summary>
    static Line Own(string stat, params int[] values) => new("Self") { Stat = stat, Values = values };

    /// <summary>
    /// Heals by a share of the bearer's full Health, since the multiplier is HpMax, whereas Heal in
    /// Moves counts from Attack. HealShare(8) on a fighter with 1000 Health is worth 80. With the
    /// trigger OwnDeath the same line serves as a revival. It sets no limit itself, so perks that
    /// may work only once per battle have to add Once.
    /// </summary>
    static Line HealShare(params int[] values) =>
        new("Self")
        {
            Stat = "HpHeal",
            Values = values,
            Multiplier = "HpMax",
        };
}
