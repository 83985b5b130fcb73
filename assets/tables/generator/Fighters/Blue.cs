/*
 * Describes the blue fighters as data: who they are, what their skills do and what the player
 * reads about them. Each entry is a Fighter, whose skills are put together from small helpers that
 * make a line of effect and then adjust its amounts, chance or rounds. Fighter then works out the
 * numbers of its row from class, rarity, tier letters and index, so a change to one of these here
 * also changes Health, Attack, Armor, Speed and power. Enemies looks up bosses by exact name,
 * among them Sarge, Okami and Mazu, and fails if such a name is missing or there twice.
 */
namespace Tables.Generator;

public static partial class Cast
{
    /// <summary>
    /// Each read builds new fighters. Their passives sit in arrays, which records compare by
    /// reference, so compare fighters from one read only. Base fighters have no extra passive,
    /// Super ones a Second, the others a Third too. Lists of numbers have five steps in an Active
    /// and four in a passive. The numbers in a text follow the order of its lines: swap two lines
    /// and {1} and {2} swap meaning. The index must stay unique and below 100, as it shifts stats
    /// and priority: Sarah's 1 gives 7 % 11 - 5 = 2 percent more, and with "E" a priority of 201.
    /// </summary>
    static Fighter[] Blues =>
        [
            new(
                1,
                "Sarah",
                Blue,
                Mage,
                Base,
                "E",
                Active(
                    "Silence in the Library",
                    "Closes a heavy book on one enemy for {1}% Attack damage, with a {2%}% chance to stun it for {2r}.",
                    Hit(1),
                    Inflict("Stun").At(60, 68, 76, 83, 90)
                ),
                ("Well Read", "She knows how your story ends. She peeked.")
            ),
            new(
                3,
                "Sasuke",
                Blue,
                Finisher,
                Base,
                "F",
                Active(
                    "Where Is My Banana?",
                    "Asks one enemy with two knives: {1}% Attack damage. It bleeds for {2}% of his Attack per round for {2r}.",
                    Hit(1),
                    Harm("Bleed")
                ),
                ("Roof to Roof", "The street is for people without tails.")
            ),
            new(
                13,
                "Cooper",
                Blue,
                Tank,
                Base,
                "E",
                Active(
                    "Roll out the Barrel",
                    "Rolls over two enemies for {1}% Attack damage and gets a shield of {2}% of his Health for {2r}. He's the barrel.",
                    Hit(2),
                    Shield("Self")
                ),
                ("Well Aged", "Oak outside, stubborn inside.")
            ),
            new(
                21,
                "Eve",
                Blue,
                Support,
                Base,
                "F",
                Active(
                    "This May Sting",
                    "Gives two enemies a shot for {1}% Attack damage. Then she cleanses all allies of poison, burns, curses and bleeding, and heals the weakest by {3}% of her Attack.",
                    Hit(2),
                    Clean("PurifyDots", "Allies"),
                    Heal("WeakestAlly")
                ),
                ("Double Shift", "Coffee is a vitamin.")
            ),
            new(
                22,
                "Geno",
                Blue,
                Brawler,
                Base,
                "E",
                Active(
                    "Pocket Money",
                    "Boxes one enemy for {1}% Attack damage, with a {2%}% chance to stun it for {2r}. The tail does the footwork.",
                    Hit(1),
                    Inflict("Stun")
                ),
                ("Twelve Rounds", "He hops rope. The rope is tired.")
            ),
            new(
                24,
                "Zedd",
                Blue,
                Mage,
                Super,
                "D",
                Active(
                    "Perfect Pitch",
                    "Rings a fork at three enemies for {1}% Attack damage and cracks their Armor by {2}% for {2r}.",
                    Hit(3).Worth(122, 139, 156, 178, 200),
                    Lower("Armor")
                ),
                ("Black, White, Loud", "He hears your stripes."),
                Second("EnemyDeath", "Resonance", "When an enemy falls, he gains {1} Energy.", Energy(30))
            ),
            new(
                32,
                "Sarge",
                Blue,
                Tank,
                Super,
                "D",
                Active(
                    "Stand Still",
                    "Shouts at three enemies for {1}% Attack damage. Each has a {2%}% chance to obey, as stone, for {2r}.",
                    Hit(3),
                    Inflict("Petrify").At(25, 32, 40, 48, 55)
                ),
                ("Blubber and Discipline", "Mostly blubber. Very disciplined blubber."),
                Second("Block", "Dig In", "Blocking gives him a shield of {1}% of his Health for {1r}.", Shield("Self").Worth(5, 7, 9, 11))
            ),
            new(
                33,
                "Glacio",
                Blue,
                Mage,
                Elite,
                "B-D",
                Active(
                    "Cold Shoulder",
                    "Hurls ice at three enemies for {1}% Attack damage. Each has a {2%}% chance to freeze for {2r}.",
                    Hit(3),
                    Inflict("Freeze").At(35, 42, 49, 57, 65)
                ),
                ("Dressed for It", "He's always in evening wear. Nature did that."),
                Second(
                    "NormalAttackDamage",
                    "Toes First",
                    "His normal attacks have a {1%}% chance to leave frostbite: {1}% of his Attack per round for {1r}, and slower feet.",
                    Harm("Frostbite").At(30, 40, 50, 60)
                ),
                Third(
                    "EnemySkillDamage",
                    "Freezing Reply",
                    "Enemies who hit him with a skill have a {1%}% chance to freeze for {1r}.",
                    Inflict("Freeze", "Attacker").At(20, 28, 36, 45)
                )
            ),
            new(
                34,
                "Face",
                Blue,
                Finisher,
                Super,
                "C",
                Active(
                    "Bad First Impression",
                    "Shows one enemy another face for {1}% Attack damage and lowers its Armor by {2}% for {2r}.",
                    Hit(1),
                    Lower("Armor")
                ),
                ("Spare Faces", "One for every day, two for Mondays."),
                Second(
                    "EnemyDeath",
                    "Add to Collection",
                    "When an enemy falls, his Crit Chance rises by {1}% for {1r}.",
                    Raise("CritChance").For(3)
                )
            ),
            new(
                35,
                "Okami",
                Blue,
                Finisher,
                Elite,
                "B-D",
                Active(
                    "One Step, One Cut",
                    "Cuts one enemy for {1}% Attack damage. It bleeds for {2}% of his Attack per round for {2r}.",
                    Hit(1),
                    Harm("Bleed").Worth(55, 66, 77, 90, 105)
                ),
                ("Lone Wolf", "He once had a traveling companion. It talked."),
                Second("Crit", "Open Wound", "A critical hit makes the enemy bleed: {1}% of his Attack per round for {1r}.", Harm("Bleed")),
                Third(
                    "EnemyDeath",
                    "Already Behind the Next",
                    "When an enemy falls, he has a {1%}% chance to attack again at once.",
                    Grant("AttackAgain").For().At(40, 50, 60, 70)
                )
            ),
            new(
                42,
                "Magus",
                Blue,
                Mage,
                Super,
                "D",
                Active(
                    "Hush, Stars",
                    "Drops four stars on four enemies for {1}% Attack damage, with a {2%}% chance to silence each for {2r}.",
                    Hit(4),
                    Inflict("Silence").At(20, 26, 32, 38, 45)
                ),
                ("Long Beard, Longer Stories", "The short ones take an hour."),
                Second("EnemySkillDamage", "I Know That One", "When an enemy's skill hits him, he gains {1} Energy.", Energy(20))
            ),
            new(
                55,
                "Cyborg",
                Blue,
                Brawler,
                RareElite,
                "C-F",
                Active(
                    "Low Tide, High Pressure",
                    "Drives a piston into one enemy for {1}% Attack damage and breaks its Armor by {2}% for {2r}.",
                    Hit(1).Worth(265, 305, 345, 390, 440),
                    Lower("Armor").Worth(30, 37, 44, 52, 60)
                ),
                ("Salt-Water Proof", "The warranty says otherwise. He ate it."),
                Second(
                    "Hp50",
                    "Blood in the Water",
                    "Below half Health, his Attack rises by {1}% for {1r}. It's his own blood. It still counts.",
                    Raise("Attack").Worth(35, 45, 55, 65).For(4)
                ),
                Third(
                    "EnemyDeath",
                    "Feeding Time",
                    "When an enemy falls, he has a {1%}% chance to carry the hit on to the next.",
                    Grant("RepeatBlow").For().At(60, 70, 80, 90)
                )
            ),
            new(
                56,
                "Rex",
                Blue,
                Tank,
                Elite,
                "B-D",
                Active(
                    "Catch of the Day",
                    "Hits three enemies with a swordfish for {1}% Attack damage and lowers their Speed by {2} for {2r}.",
                    Hit(3),
                    Lower("Speed")
                ),
                ("Tiny Arms, Big Ship", "He steers with his teeth."),
                Second("DamageTaken", "Sea Legs", "Each hit he takes heals him by {1}% of his Attack.", Heal("Self").Worth(10, 13, 16, 20)),
                Third(
                    "PreBattle",
                    "Slippery When Wet",
                    "For the first {1r} he is too fishy to be stunned, slowed or marked.",
                    Grant("FishyImmunity").For(1, 2, 2, 3)
                )
            ),
            new(
                69,
                "Laguna",
                Blue,
                Support,
                Elite,
                "A-B",
                Active(
                    "Pearl Diver",
                    "Flicks pearls at two enemies for {1}% Attack damage. Three allies heal {2}% of her Attack.",
                    Hit(2),
                    Heal(3).Worth(65, 78, 90, 105, 120)
                ),
                ("Grows Back", "Arms, gills, optimism."),
                Second(
                    "FriendlySkill",
                    "Fresh Water",
                    "An ally who uses a skill is washed clean of poison, burns, curses and bleeding.",
                    Clean("PurifyDots", "Actor")
                ),
                Third(
                    "PreBattle",
                    "Bubble Wrap",
                    "Two allies start inside a bubble. The first deadly hit leaves them with 1 Health. Then it pops.",
                    new Line("Ally") { Effect = "MarkBubble", Count = "2" }
                )
            ),
            new(
                72,
                "Mazu",
                Blue,
                Mage,
                Elite,
                "A-B",
                Active(
                    "Spring Tide",
                    "Floods four enemies for {1}% Attack damage and lowers their Speed by {2} for {2r}.",
                    Hit(4),
                    Afflict("Slow")
                ),
                ("No Bones to Break", "No temper to lose either."),
                Second(
                    "FriendlyDeath",
                    "The Sea Gives Back",
                    "When an ally falls, the others heal {1}% of her Attack.",
                    Heal("Allies").Worth(35, 42, 50, 60)
                ),
                Third(
                    "Hp25",
                    "Second Wind, First Wave",
                    "The first time she falls below a quarter of her Health, the sea promises her one more life, with {1}% of it.",
                    new Line("Self")
                    {
                        Effect = "SecondWind",
                        Values = [20, 28, 36, 45],
                        Multiplier = "HpMax",
                        Uses = "1",
                    }
                )
            ),
            new(
                74,
                "Locke",
                Blue,
                Tank,
                Elite,
                "S-S",
                Active(
                    "Locked In",
                    "Swings the padlock at three enemies for {1}% Attack damage. Frostbite takes {2}% of his Attack per round for {2r}, and slows them.",
                    Hit(3),
                    Harm("Frostbite")
                ),
                ("Keeper of the Key", "He swallowed it. Now nobody can lose it."),
                Second(
                    "DamageTaken",
                    "Cold to the Touch",
                    "Enemies who hit him lose {1} Speed for {1r}.",
                    Afflict("Slow", "Attacker").Worth(10, 14, 18, 22)
                ),
                Third(
                    "OwnDeath",
                    "Under the Ice",
                    "The first time he falls, ice closes over him. At the end of the next round he breaks out with {1}% Health.",
                    new Line("Self")
                    {
                        Effect = "IceTomb",
                        Values = [25, 35, 45, 55],
                        Multiplier = "HpMax",
                        Rounds = [1],
                        Uses = "1",
                    }
                )
            ),
            new(
                79,
                "Gorongo",
                Blue,
                Tank,
                Elite,
                "A-A",
                Active(
                    "Chest Solo",
                    "Drums one enemy into the ground for {1}% Attack damage, with a {2%}% chance to stun it for {2r}.",
                    Hit(1),
                    Inflict("Stun").At(50, 60, 70, 80, 90)
                ),
                ("Mountain of a Friend", "Ask him for a jar. Any jar."),
                Second(
                    "Block",
                    "My Turn",
                    "After blocking, he strikes back for {1}% Attack damage.",
                    Strike("Attacker").Worth(85, 102, 120, 138)
                ),
                Third(
                    "PreBattle",
                    "Behind Me",
                    "For the first {1r} he takes the hits meant for the ally behind or before him.",
                    Grant("GorillaGuard").For(1, 2, 2, 3)
                )
            ),
            new(
                84,
                "Scythe",
                Blue,
                Mage,
                Elite,
                "A-A",
                Active(
                    "Appointment at Midnight",
                    "Mows through three enemies for {1}% Attack damage. Their normal attacks are {2}% weaker until cleansed.",
                    Hit(3).Worth(122, 139, 156, 178, 200),
                    Afflict("Cripple").Worth(18, 25, 32, 39, 46).For()
                ),
                ("Patient Collector", "He's never late. You're early."),
                Second(
                    "InsteadOfAttack",
                    "Not Your Time",
                    "He has a {1%}% chance to spare everybody instead of attacking, and heals {1}% of his Attack.",
                    Heal("Self").Worth(160, 190, 220, 250).At(12, 15, 18, 21)
                ),
                Third(
                    "EnemyDeath",
                    "Pile It There",
                    "When an enemy falls, its bones land on a friend of it: no healing, and its next skill costs it {1}% of his Attack.",
                    Mark("SkullPile", "Enemy").For() with
                    {
                        Count = "1",
                    }
                )
            ),
        ];
}
