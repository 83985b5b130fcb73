namespace Tables.Generator;

public static partial class Cast
{
    static Fighter[] Purples =>
        [
            new(
                12,
                "Alice",
                Purple,
                Mage,
                Base,
                "F",
                Active(
                    "Surprise Inside",
                    "Her box jumps at three enemies for {1}% Attack damage. They are cursed: {2}% of her Attack per round for {2r}.",
                    Hit(3),
                    Harm("Curse").Worth(13, 16, 19, 22, 26)
                ),
                ("Well Behaved", "Two bows, one curtsy, no witnesses.")
            ),
            new(
                18,
                "Lee",
                Purple,
                Support,
                Base,
                "F",
                Active(
                    "Rainy Season",
                    "Spits water at two enemies for {1}% Attack damage and washes away {2} Energy. The weakest ally heals {3}% of his Attack.",
                    Hit(2),
                    Drain(10),
                    Heal("WeakestAlly").Worth(45, 54, 63, 74, 85)
                ),
                ("Herbal Tea", "Bitter. Green. It works, don't ask what is in it.")
            ),
            new(
                29,
                "Rampage",
                Purple,
                Tank,
                Super,
                "D",
                Active(
                    "Wrong Way",
                    "Runs into one enemy for {1}% Attack damage, with a {2%}% chance to stun it for {2r}. He was looking for the exit.",
                    Hit(1),
                    Inflict("Stun")
                ),
                ("Thick Skin", "Jokes about his nose don't get through either."),
                Second(
                    "DamageTaken",
                    "Counting to Ten",
                    "Each hit he takes raises his Attack by {1}% for {1r}. He has never reached ten.",
                    Raise("Attack").Worth(3, 4, 5, 6)
                )
            ),
            new(
                31,
                "Lilith",
                Purple,
                Support,
                Super,
                "C",
                Active(
                    "Candle-Light Dinner",
                    "Three enemies are on the menu: {1}% Attack damage and a curse of {2}% of her Attack per round for {2r}. The weakest ally heals {3}% of it.",
                    Hit(3),
                    Harm("Curse"),
                    Heal("WeakestAlly")
                ),
                ("Up All Night", "She hasn't seen a morning since she was a girl, and doesn't miss it."),
                Second(
                    "FriendlyDeath",
                    "One Seat Is Free",
                    "When an ally falls, all others heal {1}% of her Attack.",
                    Heal("Allies").Worth(35, 42, 50, 60)
                )
            ),
            new(
                52,
                "Necro",
                Purple,
                Mage,
                Super,
                "C",
                Active(
                    "House Call",
                    "Examines three enemies for {1}% Attack damage. The diagnosis is a curse: {2}% of his Attack per round for {2r}.",
                    Hit(3),
                    Harm("Curse")
                ),
                ("Doctor of Something", "The certificate is real. The university isn't."),
                Second("EnemyDeath", "Sadly, We Lost Him", "When an enemy falls, he heals {1}% of his Attack.", Heal("Self"))
            ),
            new(
                53,
                "Lucca",
                Purple,
                Support,
                RareElite,
                "C-F",
                Active(
                    "Happy Hour",
                    "Eight arms, three drinks in three faces: {1}% Attack damage. Three allies get the good ones: a shield of {2}% of her Health for {2r}.",
                    Hit(3),
                    Shield("Ally").Worth(8, 10, 12, 15, 18) with
                    {
                        Count = "3",
                    }
                ),
                ("Shaken, Never Stirred", "She mixes, wipes, pays and waves at the same time."),
                Second(
                    "FriendlySkill",
                    "On the House",
                    "An ally who uses a skill gains {1}% more Attack for {1r}.",
                    Raise("Attack", "Actor")
                ),
                Third(
                    "FriendlyDeath",
                    "Last Round",
                    "When an ally falls, the others get a shield of {1}% of her Health for {1r}.",
                    Shield("Allies").Worth(5, 7, 9, 11)
                )
            ),
            new(
                54,
                "Tseng",
                Purple,
                Mage,
                RareElite,
                "C-F",
                Active(
                    "Form 27 B",
                    "Sticks paper charms on three enemies for {1}% Attack damage. They take {2}% more damage for {2r}, stamped and signed.",
                    Hit(3),
                    Afflict("Vulnerability").Worth(22, 29, 36, 44, 52)
                ),
                ("Dead Punctual", "He died in office and simply came in the next day."),
                Second(
                    "EnemySkillDamage",
                    "Complaint Received",
                    "When an enemy's skill hits him, he heals {1}% of his Attack.",
                    Heal("Self").Worth(50, 62, 74, 88)
                ),
                Third(
                    "EnemyDeath",
                    "Next, Please",
                    "When an enemy falls, all others take {1}% more damage for {1r}.",
                    Afflict("Vulnerability", "AllEnemies")
                )
            ),
            new(
                64,
                "Raja",
                Purple,
                Tank,
                Elite,
                "B-C",
                Active(
                    "The Great Gong",
                    "Strikes the gong at three enemies for {1}% Attack damage and lowers their Attack by {2}% for {2r}.",
                    Hit(3),
                    Lower("Attack")
                ),
                ("Never Forgets", "Not a face, not a debt, not a snack."),
                Second("Block", "Patience", "Each block heals him by {1}% of his Attack.", Heal("Self").Worth(30, 38, 46, 55)),
                Third(
                    "Hp50",
                    "Two Fingers above the Ground",
                    "The first time he falls below half Health, he floats for {1r}: nothing can stun or transform him, and he takes {1}% less damage.",
                    Gain("Transcendence").For(2, 2, 3, 3)
                )
            ),
            new(
                75,
                "Zemus",
                Purple,
                Brawler,
                Elite,
                "A-B",
                Active(
                    "Old Grudge",
                    "Throws his fists at two enemies for {1}% Attack damage. For {2r} they receive {2}% less healing and their arms are heavy.",
                    Hit(2),
                    Afflict("Torment").Worth(30, 40, 50, 60, 70)
                ),
                ("Carved, Not Born", "Four hundred years in the rain build character."),
                Second("EnemyDeath", "Fresh Paint", "When an enemy falls, he heals {1}% of his Attack.", Heal("Self")),
                Third(
                    "OwnDeath",
                    "The Totem Remembers",
                    "If he falls, a totem grows on the one who did it: {1}% of his Attack per round for {1r}.",
                    Harm("VengeanceTotem", "Attacker").Worth(50, 65, 80, 95).For(4)
                )
            ),
            new(
                78,
                "Spekkio",
                Purple,
                Finisher,
                Elite,
                "A-B",
                Active(
                    "Seven Years' Bad Luck",
                    "Cuts one enemy three times with broken mirrors, {1}% Attack damage each. It bleeds for {2}% of his Attack per round for {2r}.",
                    Flurry(3),
                    Harm("Bleed")
                ),
                ("Hall of Mirrors", "The one you are looking at is never the one."),
                Second("Crit", "Good Side", "A critical hit raises his Crit Damage by {1}% for {1r}.", Raise("CritDamage")),
                Third(
                    "EnemyDeath",
                    "Encore",
                    "When an enemy falls, he has a {1%}% chance to attack again at once.",
                    Grant("AttackAgain").For().At(40, 50, 60, 70)
                )
            ),
            new(
                82,
                "Nyx",
                Purple,
                Mage,
                Elite,
                "A-A",
                Active(
                    "Frog Soup",
                    "Splashes three enemies for {1}% Attack damage. Each has a {2%}% chance to be a frog for {2r}. The soup needs two more frogs.",
                    Hit(3),
                    Inflict("Polymorth").At(25, 32, 40, 48, 55)
                ),
                ("Own Recipe", "The book says a pinch. She has never seen a pinch."),
                Second(
                    "EnemyDeath",
                    "Spare Hex",
                    "When an enemy falls, a hex circles her. It swallows one hit of a skill.",
                    Grant("HexShield").For(3)
                ),
                Third(
                    "Crit",
                    "Which One Am I?",
                    "A critical hit has a {1%}% chance to confuse the enemy for {1r}: it may strike its own friends.",
                    Inflict("Confusion")
                )
            ),
            new(
                90,
                "Chancer",
                Purple,
                Brawler,
                Elite,
                "SS-SS",
                Active(
                    "Loaded Dice",
                    "Throws dice at three enemies for {1}% Attack damage, or four times at the last one, {2}% each. Everyone hit has a {3%}% chance to be disabled for {3r}.",
                    Hit(3).If("MoreEnemies"),
                    Flurry(4).If("LastEnemy"),
                    Inflict("RandomParalyze").At(21, 27, 34, 42, 49)
                ),
                ("House Rules", "He changes color when he bluffs. Nobody has told him."),
                Second(
                    "RoundStart",
                    "Roll Them",
                    "He rolls a die at the start of each round: {1}% more Attack for every pip, until the next roll.",
                    new Line("Self")
                    {
                        Effect = "DiceRoll",
                        Values = [2, 3, 4, 5],
                        Rounds = [1],
                    }
                ),
                Third(
                    "RoundStart",
                    "Six Again?",
                    "A six turns him into another elite of the market for {1r}. Ask him how. He doesn't know.",
                    new Line("Self") { Effect = "FactionTransform", Rounds = [1, 1, 2, 2] }.If("Has", "DiceRoll6")
                )
            ),
        ];
}
