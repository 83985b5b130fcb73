/*
 * Builds the red part of the fighter roster as plain data: an entry gives a fighter's class and
 * tier, one active skill, a title with a joke, and up to two triggered skills. A skill pairs a
 * text with effect lines made by helpers such as Hit, Harm and Shield, which Worth, At, For and
 * Once then adjust. Placeholders count those lines from one: {2} is the second line's value, {2%}
 * its chance, {2r} its rounds. Reordering or inserting a line therefore changes what the text
 * quotes. Triggers, stats and effects are named by strings, so the compiler accepts a misspelt
 * one.
 */
namespace Tables.Generator;

public static partial class Cast
{
    /// <summary>
    /// Each read runs the expression again and builds a new array, so keep the result if identity
    /// matters. The tier sets the shape: Base stops after the joke, Super adds Second, Elite and
    /// RareElite add Third too. Explicit value lists hold five steps in an Active and four in a
    /// Second or Third: Duke's hit climbs from 285 to 475 over five, his counter from 110 to 170
    /// over four. Once() backs the "first time" shields of Horace, Figaro and Flint, while Horace's
    /// Block shield may recur. Flint's "15 Energy" is typed into the text, so no step changes it.
    /// </summary>
    static Fighter[] Reds =>
        [
            new(
                0,
                "Smith",
                Red,
                Brawler,
                Base,
                "F",
                Active(
                    "Free Horseshoe",
                    "Hammers one enemy for {1}% Attack damage and lowers its Attack by {2}% for {2r}. The horseshoe brings luck. To Smith.",
                    Hit(1),
                    Lower("Attack")
                ),
                ("Forge Arms", "Thirty years at the anvil, not one day at the gym.")
            ),
            new(
                5,
                "Mohawk",
                Red,
                Finisher,
                Base,
                "F",
                Active(
                    "Noise Permit",
                    "Throws firecrackers at two enemies for {1}% Attack damage. They burn for {2}% of his Attack per round for {2r}.",
                    Hit(2),
                    Harm("Burn")
                ),
                ("Sharp Hair", "Yes, he did hurt his hand on it.")
            ),
            new(
                11,
                "Roxy",
                Red,
                Brawler,
                Base,
                "F",
                Active(
                    "Power Slide",
                    "Skates through two enemies for {1}% Attack damage. They bleed for {2}% of her Attack per round for {2r}.",
                    Hit(2),
                    Harm("Bleed")
                ),
                ("Loud Is a Skill", "She has never found the other end of the volume knob.")
            ),
            new(
                14,
                "Hado",
                Red,
                Mage,
                Base,
                "F",
                Active(
                    "Paper Sun",
                    "Sends one enemy a ball of lantern fire for {1}% Attack damage. It burns for {2}% of his Attack per round for {2r}.",
                    Hit(1),
                    Harm("Burn")
                ),
                ("Inner Candle", "He meditates. It smells of wax.")
            ),
            new(
                20,
                "Joe",
                Red,
                Tank,
                Base,
                "F",
                Active(
                    "Extra Large",
                    "Serves one enemy a hot peel for {1}% Attack damage and takes {2}% less damage for {2r}. Delivery is free.",
                    Hit(1),
                    Raise("DamageReduce")
                ),
                ("Second Breakfast", "A panda's armor is mostly dough.")
            ),
            new(
                25,
                "Ash",
                Red,
                Brawler,
                Super,
                "C",
                Active(
                    "Chimney Sweep",
                    "Sweeps through two enemies for {1}% Attack damage. They burn for {2}% of his Attack per round for {2r}.",
                    Hit(2),
                    Harm("Burn")
                ),
                ("Soot Lungs", "He coughs once, then it is your turn."),
                Second("Hp50", "Now It Glows", "Below half Health, his Attack rises by {1}% for {1r}.", Raise("Attack").For(3))
            ),
            new(
                26,
                "Rash",
                Red,
                Brawler,
                Super,
                "D",
                Active(
                    "Thirty Minutes or Pain",
                    "Three boxes, three enemies, {1}% Attack damage each. Each has a {2%}% chance to be stunned for {2r}.",
                    Hit(3),
                    Inflict("Stun")
                ),
                ("No Brakes", "The scooter had some. He sold them."),
                Second("Crit", "Green Wave", "After a critical hit his Speed rises by {1} for {1r}.", Raise("Speed"))
            ),
            new(
                28,
                "Natsu",
                Red,
                Mage,
                Super,
                "C",
                Active(
                    "Festival Solo",
                    "Drums a wave of fire at one enemy for {1}% Attack damage. It burns for {2}% of her Attack per round for {2r}.",
                    Hit(1),
                    Harm("Burn")
                ),
                ("Steady Beat", "Her heart keeps time. The neighbors keep complaining."),
                Second(
                    "NormalAttackDamage",
                    "Hot Sticks",
                    "Her normal attacks have a {1%}% chance to set the enemy on fire: {1}% of her Attack per round for {1r}.",
                    Harm("Burn").At(30, 40, 50, 60)
                )
            ),
            new(
                37,
                "Horace",
                Red,
                Tank,
                Elite,
                "B-D",
                Active(
                    "Broadside",
                    "Fires the deck gun at one enemy for {1}% Attack damage. It burns for {2}% of his Attack per round for {2r}.",
                    Hit(1),
                    Harm("Burn")
                ),
                ("Three Horns, One Hat", "An admiral without a ship has a lot of time to train."),
                Second(
                    "Block",
                    "Hull Plates",
                    "Blocking gives him a shield of {1}% of his Health for {1r}.",
                    Shield("Self").Worth(5, 7, 9, 11)
                ),
                Third(
                    "Hp25",
                    "Not My Last Harbour",
                    "The first time he falls below a quarter of his Health, he gets a shield of {1}% of it for {1r}.",
                    Shield("Self").Worth(22, 28, 34, 40).Once()
                )
            ),
            new(
                38,
                "Saban",
                Red,
                Finisher,
                Elite,
                "B-D",
                Active(
                    "Two Hot Rings",
                    "His rings cut two enemies for {1}% Attack damage. They bleed for {2}% of his Attack per round for {2r}.",
                    Hit(2),
                    Harm("Bleed")
                ),
                ("Quiet Feet", "He was behind you while you read this."),
                Second(
                    "PreBattle",
                    "Not Here",
                    "He starts the battle cloaked for {1r}. Enemies target someone else.",
                    Grant("Cloak").For(1, 1, 2, 2)
                ),
                Third(
                    "Crit",
                    "Unfinished Business",
                    "A critical hit marks the enemy. If it falls, it bursts for {1}% of his Attack among its friends.",
                    Mark("MarkKill")
                )
            ),
            new(
                41,
                "Duke",
                Red,
                Tank,
                Super,
                "D",
                Active(
                    "By Appointment",
                    "Rides down one enemy for {1}% Attack damage and breaks its Armor by {2}% for {2r}. He did announce himself.",
                    Hit(1).Worth(285, 327, 370, 422, 475),
                    Lower("Armor")
                ),
                ("Old Money", "The armor was his grandfather's. So is the smell."),
                Second(
                    "Block",
                    "Touché",
                    "After blocking, he strikes back for {1}% Attack damage.",
                    Strike("Attacker").Worth(110, 130, 150, 170)
                )
            ),
            new(
                50,
                "Figaro",
                Red,
                Brawler,
                Super,
                "D",
                Active(
                    "A Little off the Top",
                    "Throws hot scissors at two enemies for {1}% Attack damage. They burn for {2}% of his Attack per round for {2r}.",
                    Hit(2),
                    Harm("Burn")
                ),
                ("Steady Hand", "He has never cut an ear that didn't have it coming."),
                Second(
                    "Hp25",
                    "Hot Towel",
                    "The first time he falls below a quarter of his Health, he gets a shield of {1}% of it for {1r}.",
                    Shield("Self").Worth(14, 18, 22, 26).Once()
                )
            ),
            new(
                58,
                "Pocky",
                Red,
                Brawler,
                RareElite,
                "C-E",
                Active(
                    "Small but Spiky",
                    "Runs over two enemies for {1}% Attack damage. They burn for {2}% of her Attack per round for {2r}.",
                    Hit(2),
                    Harm("Burn")
                ),
                ("Bigger on the Inside", "The rage of a bear in the body of a cushion."),
                Second("Hp50", "Do Not Pet", "Below half Health, her Attack rises by {1}% for {1r}.", Raise("Attack").For(3)),
                Third(
                    "Hp25",
                    "You Petted Her",
                    "The first time she falls below a quarter of her Health, she goes berserk: {1}% more Attack for {1r}.",
                    Gain("BezerkMode").Worth(35, 45, 55, 65)
                )
            ),
            new(
                67,
                "Vex",
                Red,
                Brawler,
                Elite,
                "B-C",
                Active(
                    "Hands Full of Lava",
                    "Punches fire at two enemies for {1}% Attack damage. They burn for {2}% of his Attack per round for {2r}.",
                    Hit(2),
                    Harm("Burn")
                ),
                ("Short Fuse", "An imp is ninety percent temper. The rest is tail."),
                Second(
                    "DamageTaken",
                    "Say That Again",
                    "Each hit he takes raises his Attack by {1}% for {1r}.",
                    Raise("Attack").Worth(3, 4, 5, 6)
                ),
                Third(
                    "Hp50",
                    "Boiling Over",
                    "The first time he falls below half Health, lava clings to all enemies: {1}% of his Attack per round for {1r}, and once more when it bursts.",
                    Harm("MoltenFury", "AllEnemies").Worth(13, 16, 19, 22).For(3)
                )
            ),
            new(
                68,
                "Baron",
                Red,
                Tank,
                Elite,
                "B-C",
                Active(
                    "Rent Is Due",
                    "Breathes on three enemies for {1}% Attack damage. They burn for {2}% of his Attack per round for {2r}.",
                    Hit(3),
                    Harm("Burn")
                ),
                ("Landlord's Belly", "Dragons store gold. Some store it around the waist."),
                Second(
                    "Block",
                    "Hot Handshake",
                    "Enemies he blocks burn for {1}% of his Attack per round for {1r}.",
                    Harm("Burn", "Attacker")
                ),
                Third(
                    "PreBattle",
                    "Eviction Notice",
                    "At the start of battle a ring of fire closes around two enemies: {1}% of his Attack per round for {1r}.",
                    Harm("RingOfFire", "Enemy").For(3) with
                    {
                        Count = "2",
                    }
                )
            ),
            new(
                80,
                "Ruby",
                Red,
                Finisher,
                Elite,
                "A-A",
                Active(
                    "High Noon, Low Fuse",
                    "Shoots three enemies for {1}% Attack damage and sticks dynamite to them. It goes off after {2r} for {2}% of her Attack and doesn't care who stands near.",
                    Hit(3),
                    Mark("DynamiteMark").Worth(20, 24, 28, 33, 38).For(2)
                ),
                ("Fastest in the Market", "She draws faster than the bank, the law and breakfast."),
                Second("PreBattle", "Lucky Poncho", "She starts with a shield of {1}% of her Health for {1r}.", Shield("Self")),
                Third(
                    "Hp50",
                    "Both Barrels",
                    "The first time below half Health, she has a {1%}% chance of an itchy finger: from then on she shoots twice whenever she attacks.",
                    Grant("TriggerHappy").For() with
                    {
                        Chance = [40, 55, 70, 85],
                    }
                )
            ),
            new(
                87,
                "Karma",
                Red,
                Support,
                Elite,
                "A-A",
                Active(
                    "What Goes Around",
                    "Sends three enemies a fox fire for {1}% Attack damage. They burn for {2}% of her Attack per round for {2r}. Two allies heal {3}% of her Attack.",
                    Hit(3),
                    Harm("Burn").Worth(18, 22, 26, 30, 36),
                    Heal(2).Worth(60, 72, 84, 98, 112)
                ),
                ("Nine Tails, No Regrets", "She remembers every kindness. And the other things."),
                Second(
                    "FriendlyDeath",
                    "Written Down",
                    "When an ally falls, the Attack of the others rises by {1}% for {1r}.",
                    Raise("Attack", "Allies").For(3)
                ),
                Third(
                    "EnemySkillDamage",
                    "Comes Around",
                    "Enemies who hit her with a skill have a {1%}% chance to be disabled for {1r}: stunned, frozen, petrified or asleep, as fate likes it.",
                    Inflict("RevengeParalyze", "Attacker").At(18, 24, 30, 37)
                )
            ),
            new(
                93,
                "Flint",
                Red,
                Brawler,
                Elite,
                "S-S",
                Active(
                    "More Coal",
                    "Opens the furnace door at two enemies for {1}% Attack damage. They burn for {2}% of his Attack per round for {2r}.",
                    Hit(2),
                    Harm("Burn")
                ),
                ("Cast Iron", "Built in a week, unstoppable ever since."),
                Second(
                    "Hp50",
                    "Heat Shield",
                    "The first time he falls below half Health, he glows: a shield of {1}% of his Health for {1r}.",
                    Shield("Self").Worth(16, 21, 26, 31).Once()
                ),
                Third(
                    "Hp25",
                    "Needle in the Red",
                    "The first time he falls below a quarter of his Health, every valve opens for {1r}: {1}% more Skill Damage and 15 Energy per round.",
                    Gain("ThermalOverdrive").Worth(30, 40, 50, 60)
                )
            ),
        ];
}
